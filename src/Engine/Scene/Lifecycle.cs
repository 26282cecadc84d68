/*
 * Keeps each component's hooks in step with the switches of the scene tree. A change of a switch
 * comes in through Refresh, a removal through Destroy; both set the flags first and then run
 * hooks, which may themselves call back into this code. That is why the steps check the flags
 * again before they act. Activation enters a component into the start queue and the hook lists,
 * which RunStarts and the Run methods work through later. Components destroyed without "now" wait
 * in a queue until RunDestroyed.
 */
using System.Collections.Concurrent;

namespace Engine;

[Flags]
enum HookKinds { None = 0, Frame = 1, LateFrame = 2, FixedStep = 4 }

/// <summary>Calls the hooks of components in their order. A failing hook is logged and ends only itself.</summary>
public sealed class Lifecycle
{
    static readonly ConcurrentDictionary<Type, HookKinds> kindsByType = new();

    /// <summary>
    /// Deactivation doesn't touch these lists: a component that was switched off stays in them
    /// until the next run of that kind drops it.
    /// </summary>
    readonly HookList frame = new(HookKinds.Frame), lateFrame = new(HookKinds.LateFrame), fixedStep = new(HookKinds.FixedStep);
    readonly Stack<List<Component>> spare = new();
    /// <summary>
    /// Two lists that trade places in RunStarts, so that a start hook can activate more components
    /// without changing the list being walked.
    /// </summary>
    List<Component> toStart = [], starting = [];
    readonly List<Component> toDestroy = [];

    /// <summary>Brings an object and all below it to the state that its switches and parents ask for.</summary>
    internal void Refresh(SceneObject node)
    {
        if (node.Gone) return;
        var active = IsActive(node);
        if (active == node.Active) return;
        World.Current.Redraw();
        node.Holder?.Box.LayoutChanged();
        var touched = Borrow();
        // The whole branch gets its new state before the first hook runs, so no hook sees a
        // half-switched tree.
        Mark(node, active, touched);
        if (active)
        {
            // Two passes, so that an activation hook finds the other components of the branch
            // already created. A disabled one is created here too, but Activate passes over it.
            foreach (var component in touched) Create(component);
            foreach (var component in touched) Activate(component);
        }
        else
        {
            foreach (var component in touched) Deactivate(component);
        }
        Return(touched);
    }

    internal void Refresh(Component component)
    {
        if (component.Gone) return;
        if (component.ActiveAndEnabled)
        {
            Create(component);
            Activate(component);
        }
        else if (component.Owner.Active)
        {
            // A disabled component of an active object is created all the same: only its activation waits.
            Create(component);
            Deactivate(component);
        }
        World.Current.Redraw();
    }

    static bool IsActive(SceneObject node) => node.ActiveSelf && (node.IsSceneRoot || node.Holder is { Active: true });

    static void Mark(SceneObject node, bool active, List<Component> touched)
    {
        node.Active = active;
        touched.AddRange(node.components);
        if (active && node.Layout != null) node.Box.LayoutChanged();
        // When switching on, a child that is itself switched off is left out with all below it.
        // When switching off, a child that is already inactive is left out, as its branch is
        // inactive too.
        foreach (var child in node.children)
            if (child.Active != active && (!active || child.ActiveSelf)) Mark(child, active, touched);
    }

    static void Create(Component component)
    {
        // An earlier hook of the same pass may have destroyed the component or switched its object
        // off. It then stays uncreated, and a later activation makes up for it.
        if (component.WasCreated || component.Gone || !component.Owner.Active) return;
        component.WasCreated = true;
        try { component.RunCreated(); }
        catch (Exception failure) { Report(failure, "creating", component); }
    }

    void Activate(Component component)
    {
        if (component.IsActivated || !component.ActiveAndEnabled) return;
        // Set before the hook runs, since TakeBack goes by it: what Activated registers is undone
        // at deactivation, what Created registers only at destruction.
        component.IsActivated = true;
        // One that is switched off and on before its start is queued twice; WasStarted lets only
        // the first entry run.
        if (!component.WasStarted) toStart.Add(component);
        var kinds = kindsByType.GetOrAdd(component.GetType(), FindKinds);
        if ((kinds & HookKinds.Frame) != 0) frame.Add(component);
        if ((kinds & HookKinds.LateFrame) != 0) lateFrame.Add(component);
        if ((kinds & HookKinds.FixedStep) != 0) fixedStep.Add(component);
        EffectChanged(component);
        try { component.RunActivated(); }
        catch (Exception failure) { Report(failure, "activating", component); }
    }

    static void Deactivate(Component component)
    {
        // If an earlier hook has switched it on again, it stays activated and gets neither hook.
        if (!component.IsActivated || component.ActiveAndEnabled) return;
        component.IsActivated = false;
        EffectChanged(component);
        try { component.RunDeactivated(); }
        catch (Exception failure) { Report(failure, "deactivating", component); }
    }

    /// <summary>A graphic keeps what its effects made of it, so it must know when one comes or goes.</summary>
    static void EffectChanged(Component component)
    {
        if (component is IMeshEffect or ITextEffect) component.Owner.Graphic?.Changed();
    }

    /// <summary>First hooks of what was activated in earlier frames.</summary>
    internal void RunStarts()
    {
        (toStart, starting) = (starting, toStart);
        foreach (var component in starting)
        {
            if (component.WasStarted || !component.IsActivated) continue;
            component.WasStarted = true;
            try { component.RunStarted(); }
            catch (Exception failure) { Report(failure, "starting", component); }
        }
        starting.Clear();
    }

    internal void RunFrame() => frame.Run(static component => component.RunFrame());
    internal void RunLateFrame() => lateFrame.Run(static component => component.RunLateFrame());
    internal void RunFixedStep() => fixedStep.Run(static component => component.RunFixedStep());

    internal void Destroy(SceneObject node, bool now)
    {
        if (node.Gone) return;
        if (node.IsSceneRoot) throw new InvalidOperationException("A scene's root goes only with its scene");
        // The deactivation hooks still see the whole tree; then it is gone for everybody, before any other code runs.
        node.ActiveSelf = false;
        // A deactivation hook may have destroyed this same object meanwhile.
        if (node.Gone) return;
        var touched = Borrow();
        Bury(node, touched);
        node.Detach();
        World.Current.Redraw();
        if (now) RunDestroyed(touched);
        else toDestroy.AddRange(touched);
        Return(touched);
    }

    internal void Destroy(Component component, bool now)
    {
        if (component.Gone) return;
        // Runs the deactivation hook while the component still belongs to its object and isn't
        // gone yet.
        component.Enabled = false;
        if (component.Gone) return;
        component.Gone = true;
        component.Owner.Remove(component);
        if (now) RunDestroyed([component]);
        else toDestroy.Add(component);
    }

    static void Bury(SceneObject node, List<Component> touched)
    {
        node.Gone = true;
        foreach (var component in node.components) component.Gone = true;
        touched.AddRange(node.components);
        foreach (var child in node.children) Bury(child, touched);
    }

    /// <summary>The last hooks of what was destroyed in this frame, also by these hooks.</summary>
    internal void RunDestroyed()
    {
        if (toDestroy.Count == 0) return;
        // Counts by index because a hook may destroy more, which is appended to this list and
        // handled in the same loop; a foreach would throw.
        for (var i = 0; i < toDestroy.Count; i++) RunDestroyed(toDestroy[i]);
        toDestroy.Clear();
    }

    static void RunDestroyed(List<Component> components)
    {
        foreach (var component in components) RunDestroyed(component);
    }

    static void RunDestroyed(Component component)
    {
        // What never was active has nothing to clean up.
        if (!component.WasCreated) return;
        try { component.RunDestroyed(); }
        catch (Exception failure) { Report(failure, "destroying", component); }
    }

    static void Report(Exception failure, string doing, Component component) => Log.Exception(failure, $"{doing} {component}");

    static HookKinds FindKinds(Type type) =>
        (Overrides(type, nameof(HookKinds.Frame)) ? HookKinds.Frame : 0)
        | (Overrides(type, nameof(HookKinds.LateFrame)) ? HookKinds.LateFrame : 0)
        | (Overrides(type, nameof(HookKinds.FixedStep)) ? HookKinds.FixedStep : 0);

    static bool Overrides(Type type, string hook)
    {
        const System.Reflection.BindingFlags Hooks = System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic;
        // The lookup finds the most derived override, so a class that only inherits one from a
        // base between it and Component counts as well. Particles declares its own Frame and so
        // gets that kind. The enum's names must match the hook methods' names, or the lookup
        // yields null.
        return type.GetMethod(hook, Hooks, [])!.DeclaringType != typeof(Component);
    }

    // Hooks may switch other objects, so several lists can be in use at once.
    List<Component> Borrow() => spare.TryPop(out var list) ? list : [];

    void Return(List<Component> list)
    {
        list.Clear();
        spare.Push(list);
    }

    /// <summary>Active components that have one kind of hook, in the order of their activation.</summary>
    sealed class HookList(HookKinds kind)
    {
        readonly List<Component> items = [];

        public void Add(Component component)
        {
            // The bit outlasts deactivation until the next run, so one that is switched off and on
            // between two runs isn't listed twice and keeps its old place.
            if ((component.Listed & kind) != 0) return;
            component.Listed |= kind;
            items.Add(component);
        }

        public void Run(Action<Component> hook)
        {
            // What hooks add during the run lies beyond this count and waits for the next one.
            var count = items.Count;
            var kept = 0;
            for (var i = 0; i < count; i++)
            {
                var component = items[i];
                if (!component.IsActivated)
                {
                    component.Listed &= ~kind;
                    continue;
                }
                // Moves the kept ones forward in order: of five with the second inactive, four end
                // up in front and RemoveRange(4, 1) cuts the leftover, while later additions move
                // up. One that hasn't started is kept but not called.
                items[kept++] = component;
                if (!component.WasStarted) continue;
                try { hook(component); }
                catch (Exception failure) { Report(failure, $"{kind} hook of", component); }
            }
            items.RemoveRange(kept, count - kept);
        }
    }
}
