using System.Collections;

namespace Engine;

/// <summary>
/// A part of a scene object that does something. Override the hooks that are needed, and call the base first in each.
/// Order: <see cref="Created"/>, <see cref="Activated"/>, from the next frame on <see cref="Started"/> once and <see cref="Frame"/>,
/// later <see cref="Deactivated"/> and <see cref="Destroyed"/>. The first two run inside the call that puts the object into the scene: all
/// creations of the tree, then all activations.
/// </summary>
public abstract class Component : EngineObject
{
    internal bool WasCreated, IsActivated, WasStarted;
    internal HookKinds Listed;
    bool enabled = true;
    List<Action>? atDeactivation, atDestruction;

    /// <summary>Set before any hook runs.</summary>
    public SceneObject Owner { get; internal set; } = null!;

    public Box Box => Owner.Box;

    /// <summary>A disabled component is deactivated while its object stays active.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            World.Current.Lifecycle.Refresh(this);
        }
    }

    /// <summary>Enabled, and its object active with all parents.</summary>
    public bool ActiveAndEnabled => !Gone && enabled && Owner.Active;

    protected virtual void Created() { }
    protected virtual void Activated() { }
    protected virtual void Started() { }
    protected virtual void Frame() { }
    protected virtual void LateFrame() { }
    protected virtual void FixedStep() { }
    protected virtual void Deactivated() { }
    protected virtual void Destroyed() { }

    internal void RunCreated() => Created();
    internal void RunActivated() => Activated();
    internal void RunStarted() => Started();
    internal void RunFrame() => Frame();
    internal void RunLateFrame() => LateFrame();
    internal void RunFixedStep() => FixedStep();

    internal void RunDeactivated()
    {
        try { Deactivated(); }
        finally { Undo(ref atDeactivation); }
    }

    internal void RunDestroyed()
    {
        try { Destroyed(); }
        finally { Undo(ref atDestruction); }
    }

    /// <summary>
    /// For what must be taken back, such as a listener: called after <see cref="Deactivated"/>, or after <see cref="Destroyed"/> for what
    /// was begun in <see cref="Created"/>.
    /// </summary>
    public void TakeBack(Action undo) => ((IsActivated ? ref atDeactivation : ref atDestruction) ??= []).Add(undo);

    /// <summary>It has ended by itself: nothing is left to take back.</summary>
    public void Forget(Action undo)
    {
        if (atDeactivation?.Remove(undo) != true) atDestruction?.Remove(undo);
    }

    static void Undo(ref List<Action>? begun)
    {
        if (begun == null) return;
        // One that fails leaves none of the others behind.
        foreach (var undo in begun) Signal.Raise(undo);
        begun.Clear();
    }

    public T? Get<T>() where T : class => Owner.Get<T>();

    /// <summary>Runs steps until they end, are stopped, or this object becomes inactive. The first step runs inside this call.</summary>
    public Routine Run(IEnumerator steps) => World.Current.Routines.Start(this, steps);

    public void StopRoutines() => World.Current.Routines.StopAll(this);

    public sealed override void Destroy() => World.Current.Lifecycle.Destroy(this, now: false);
    public sealed override void DestroyNow() => World.Current.Lifecycle.Destroy(this, now: true);

    public override string ToString() => $"{GetType().Name} on {(Owner == null ? "no object" : Owner.Path)}";
}
