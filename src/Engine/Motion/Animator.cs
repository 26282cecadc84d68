namespace Engine;

/// <summary>
/// Plays animations on its object and all below it, one at a time on each layer. What the last one moved and the next one doesn't goes
/// back to where it was before. Switching the object or the animator off does so too, and switching it on starts anew.
/// </summary>
public class Animator : Component
{
    readonly List<AnimationLayer> layers = [];

    /// <summary>All that can be played.</summary>
    public List<Animation> Animations { get; set; } = [];

    /// <summary>The name of what plays by itself when the object becomes active, unless something was played before.</summary>
    public string Start { get; set; } = "";

    /// <summary>2 = twice as fast, 0 = stands still, negative = backward.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Goes on while the game's time stands still.</summary>
    public bool RealTime { get; set; }

    /// <summary>An animation by its name; null when it does not exist.</summary>
    public Animation? Find(string name)
    {
        foreach (var animation in Animations)
            if (animation.Name.Equals(name, StringComparison.OrdinalIgnoreCase)) return animation;
        return null;
    }

    /// <summary>In seconds; 0 when it does not exist.</summary>
    public float Length(string name) => Find(name)?.Length ?? 0;

    /// <summary>
    /// Plays an animation, also when it is playing already, in place of what its layer plays and has queued. While the object is inactive
    /// it waits. False when it does not exist.
    /// </summary>
    /// <param name="done">called when it reaches its end, which a looping one does only when another one is queued</param>
    /// <param name="loop">in place of what the animation says itself</param>
    /// <param name="from">where it begins: 0 = its start, 1 = its end</param>
    /// <param name="mix">seconds in which the last pose passes into the new one</param>
    public bool Play(string name, Action? done = null, bool? loop = null, float from = 0, float mix = 0, int layer = 0)
    {
        if (Gone || Find(name) is not { } animation) return false;
        Layer(layer).Play(new(animation, loop ?? animation.Loop, mix, done), from);
        return true;
    }

    /// <summary>Plays an animation when the layer comes to the end of its last one, or of its present round when that loops.</summary>
    public bool Queue(string name, Action? done = null, bool? loop = null, float mix = 0, int layer = 0)
    {
        if (Gone || Find(name) is not { } animation) return false;
        Layer(layer).Queue(new(animation, loop ?? animation.Loop, mix, done));
        return true;
    }

    /// <summary>Lets a layer go back to where all was before it played. Its completion isn't called.</summary>
    public void Stop(float mix = 0, int layer = 0) => Layer(layer).Play(new(new Animation(mix), false, mix, null), 0);

    /// <summary>Whether a layer plays something, or the one of that name.</summary>
    public bool IsPlaying(string? name = null, int layer = 0) =>
        layer < layers.Count && layers[layer].Playing is { } playing && (name == null || playing.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    AnimationLayer Layer(int number)
    {
        while (layers.Count <= number) layers.Add(new AnimationLayer(this));
        return layers[number];
    }

    protected override void Activated()
    {
        base.Activated();
        if (Start != "" && !layers.Exists(static layer => layer.Playing != null) && !Play(Start)) Log.Error($"{this} has no animation {Start}");
    }

    protected override void Frame()
    {
        var clock = World.Current.Clock;
        var seconds = (RealTime ? clock.UnscaledDelta : clock.Delta) * Speed;
        if (seconds == 0) return;
        for (var i = 0; i < layers.Count; i++) layers[i].Step(seconds);
    }

    protected override void Deactivated()
    {
        foreach (var layer in layers) layer.Reset();
        base.Deactivated();
    }

    internal void Call(AnimationCall call)
    {
        if (Target(call.Object, call.Component, call.Place) is Component { ActiveAndEnabled: true } component) call.Invoke(component);
    }

    /// <summary>The object that a path leads to, or its component; null when there is none, which is reported.</summary>
    internal EngineObject? Target(string path, Type? component, string place)
    {
        var node = path == "" ? Owner : Owner.Find(path);
        EngineObject? target = component == null ? node : node?.Get(component);
        if (target == null) Template.Report($"{place}: {Owner.Path} has no {(node == null ? path : $"{component!.Name} {(path == "" ? "" : "at " + path)}".TrimEnd())}");
        return target;
    }

    /// <summary>Reports every track and call that leads nowhere from here.</summary>
    internal void Check()
    {
        if (Start != "" && Find(Start) == null) Template.Report($"{this} has no animation {Start}");
        foreach (var animation in Animations)
        {
            foreach (var track in animation.Tracks) Target(track.Object, track.Access.Component, track.Place);
            foreach (var call in animation.Calls) Target(call.Object, call.Component, call.Place);
        }
    }
}
