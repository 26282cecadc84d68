using Engine;

namespace WordSort;

/// <summary>Plays the clips that stand as components on an object and below it, by the fixed steps of the game.</summary>
public sealed class Timeline
{
    readonly SceneObject director;
    readonly List<(float Start, PlayableBehaviourBase Behaviour)> behaviours = [];
    double time;
    bool isPlaying, isOver;

    public Timeline(SceneObject director)
    {
        this.director = director;
        foreach (var clip in director.GetInChildren<PlayableAssetBase>())
        {
            var behaviour = clip.CreateBehaviour();
            behaviour.Initialize(clip.duration);
            (behaviour.playerData, behaviour.dependencies) = (clip.playerData, clip.dependencies);
            behaviours.Add((clip.start, behaviour));
            duration = Math.Max(duration, clip.start + clip.duration);
        }
    }

    public float duration { get; }

    /// <summary>Begins anew when it was over.</summary>
    public void Play()
    {
        director.ActiveSelf = true;
        if (isOver)
            foreach (var (_, behaviour) in behaviours) behaviour.Initialize(behaviour.duration);
        isOver = false;
        if (!isPlaying) TickMgr.Instance.AddTick(Tick);
        isPlaying = true;
    }

    public void Stop()
    {
        End();
        foreach (var (_, behaviour) in behaviours) behaviour.Stop();
    }

    public void Finish()
    {
        End();
        foreach (var (_, behaviour) in behaviours) behaviour.Finish();
        director.ActiveSelf = false;
    }

    public void Dispose()
    {
        Pause();
        foreach (var (_, behaviour) in behaviours) behaviour.Dispose();
        behaviours.Clear();
    }

    public void SetTime(double seconds) => time = seconds;

    void End()
    {
        Pause();
        (isOver, time) = (true, 0);
    }

    void Pause()
    {
        isPlaying = false;
        TickMgr.Instance.RemoveTick(Tick);
    }

    void Tick()
    {
        time += Clock.FixedStep;
        foreach (var (start, behaviour) in behaviours.ToArray())
            if (time >= start) behaviour.Tick((float)Clock.FixedStep);
        if (time >= duration) End();
    }
}

/// <summary>A clip: when it begins, how long it lasts, and what it does.</summary>
public abstract class PlayableAssetBase : Component
{
    public float start, duration = 1;

    /// <summary>What it acts on, and what else it needs there.</summary>
    public object? playerData;
    public List<SceneObject> dependencies = [];

    public abstract PlayableBehaviourBase CreateBehaviour();
}

/// <summary>What a clip does. It counts as over a little before its end, so that a late frame doesn't cut it.</summary>
public abstract class PlayableBehaviourBase
{
    const float Over = 0.975f;

    protected internal float accumulatedTime, duration;

    protected internal object? playerData;
    protected internal List<SceneObject> dependencies = [];

    public bool isEntered { get; private set; }
    public bool isExited { get; private set; }
    public bool isInterrupt { get; private set; }
    public float progress => accumulatedTime / duration;

    protected virtual void OnEnter() { }
    protected virtual void OnUpdate() { }
    protected virtual void OnExit() { }

    /// <summary>Broken off, or never begun.</summary>
    protected virtual void OnStopped() { }
    protected virtual void OnFinish() { }
    protected virtual void OnDispose() { }

    /// <summary>As if it had never played.</summary>
    public void Initialize(float duration) =>
        (this.duration, accumulatedTime, isEntered, isExited, isInterrupt) = (duration, 0, false, false, false);

    internal void Tick(float seconds)
    {
        if (isInterrupt || isExited) return;
        accumulatedTime += seconds;
        if (!isEntered)
        {
            isEntered = true;
            OnEnter();
            return;
        }
        OnUpdate();
        if (progress >= Over) Exit();
    }

    public void Stop()
    {
        if (isInterrupt) return;
        Exit();
        OnStopped();
        isInterrupt = true;
    }

    public void Finish()
    {
        if (!isEntered) OnStopped();
        OnFinish();
        if (isEntered) Exit();
    }

    public void Dispose()
    {
        isInterrupt = true;
        OnDispose();
    }

    void Exit()
    {
        if (isExited) return;
        isExited = true;
        OnExit();
    }
}
