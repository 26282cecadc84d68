namespace Engine;

public enum LoopKind { Restart, BackAndForth }

/// <summary>
/// Something that changes over time. It plays as soon as it is made, unless it is put into a <see cref="Sequence"/>, and ends silently
/// when what it changes is destroyed. Settings are made before its first frame.
/// </summary>
public abstract class Tween
{
    const int Endless = -1;

    internal object? Target;
    internal EngineObject? Life;
    internal Sequence? Parent;
    internal float Wait, Speed = 1;
    internal bool OnRealTime;
    internal Ease? Easing;
    internal Curve? EasingCurve;
    internal int Loops = 1;
    internal LoopKind LoopKind;
    internal Action? Starting, Cycled, Completing;

    double elapsed;
    int cycle;
    bool started;

    protected Tween() => World.Current.Tweens.Add(this);

    /// <summary>Neither ended nor killed.</summary>
    public bool IsActive => !Killed && !IsComplete;
    public bool IsPlaying => IsActive && !IsPaused;
    public bool IsPaused { get; private set; }
    public bool IsComplete { get; private set; }
    internal bool Killed { get; private set; }

    /// <summary>One cycle without the delay, in seconds.</summary>
    public abstract double Length { get; }

    internal double Total => Wait + Length * Math.Max(1, Loops);

    /// <summary>What it takes of its sequence's time.</summary>
    internal double Span => Total / Speed;

    /// <summary>Stops here: values stay, no completion runs.</summary>
    public void Kill() => Killed = true;

    public void Pause() => IsPaused = true;
    public void Resume() => IsPaused = false;

    /// <summary>Jumps to the end: end values are set and everything left to call is called. Endless loops just end.</summary>
    public void Complete()
    {
        if (!IsActive) return;
        if (Loops != Endless)
        {
            // Completions may append to a running sequence: that is completed too, within reason.
            for (var round = 0; round < 100 && IsActive; round++) Goto(Math.Max(elapsed, Total));
        }
        Killed = true;
    }

    internal void Advance(double seconds)
    {
        if (!IsPaused) Goto(elapsed + seconds * Speed);
    }

    internal void Goto(double to)
    {
        if (!IsActive) return;
        if (Life is { Gone: true })
        {
            Killed = true;
            return;
        }
        elapsed = to;
        var time = to - Wait;
        if (time < 0) return;
        if (!started)
        {
            started = true;
            Begin();
            Call(Starting);
        }
        while (IsActive)
        {
            var length = Length;
            var cycleEnd = length * (cycle + 1);
            if (time < cycleEnd)
            {
                Play(time - length * cycle, length);
                return;
            }
            Play(length, length);
            if (Killed) return;
            // The last step may have made a sequence longer.
            if (Length > length) continue;
            Call(Cycled);
            if (Loops != Endless && cycle + 1 >= Loops)
            {
                IsComplete = true;
                Call(Completing);
                return;
            }
            // An endless loop of no length would never come out of here.
            if (length <= 0) return;
            cycle++;
            if (LoopKind == LoopKind.Restart) Rewind();
        }
    }

    void Play(double time, double length)
    {
        if (LoopKind == LoopKind.BackAndForth && cycle % 2 == 1) time = length - time;
        Update(time, length);
    }

    /// <summary>Shows the state at an earlier time again, without calling anybody. For a sequence that runs backward.</summary>
    internal void GoBack(double to)
    {
        if (!started || Killed || Life is { Gone: true }) return;
        IsComplete = false;
        elapsed = to;
        var time = Math.Max(0, to - Wait);
        cycle = Length > 0 ? Math.Min((int)(time / Length), Math.Max(1, Loops) - 1) : 0;
        Play(Math.Min(time - Length * cycle, Length), Length);
    }

    protected float Eased(float share) => EasingCurve != null ? EasingCurve.At(share * EasingCurve.Length) : (Easing ?? DefaultEase).At(share);

    private protected virtual Ease DefaultEase => Ease.OutQuad;

    /// <summary>Called once, when the delay is over: the place to read the start value.</summary>
    protected abstract void Begin();

    protected abstract void Update(double time, double length);

    private protected virtual void Rewind() { }

    internal static void Call(Action? callback)
    {
        try { callback?.Invoke(); }
        catch (Exception failure) { Log.Exception(failure, "callback of a tween"); }
    }
}

/// <summary>Settings, in the order in which they read best.</summary>
public static class TweenSettings
{
    public static T Delay<T>(this T tween, float seconds) where T : Tween { tween.Wait = seconds; return tween; }

    public static T Ease<T>(this T tween, Ease ease) where T : Tween { tween.Easing = ease; return tween; }

    public static T Ease<T>(this T tween, Curve? curve) where T : Tween { tween.EasingCurve = curve; return tween; }

    /// <param name="times">-1 = without end</param>
    public static T Loop<T>(this T tween, int times, LoopKind kind = LoopKind.Restart) where T : Tween
    {
        (tween.Loops, tween.LoopKind) = (times == 0 ? 1 : Math.Max(-1, times), kind);
        return tween;
    }

    public static T Speed<T>(this T tween, float factor) where T : Tween { tween.Speed = factor; return tween; }

    /// <summary>Goes on while the game stands still.</summary>
    public static T RealTime<T>(this T tween, bool on = true) where T : Tween { tween.OnRealTime = on; return tween; }

    /// <summary>Ends it silently with an object; <see cref="Tweens.Kill"/> finds it by that object.</summary>
    public static T TieTo<T>(this T tween, EngineObject life) where T : Tween { (tween.Life, tween.Target) = (life, life); return tween; }

    public static T OnStart<T>(this T tween, Action? callback) where T : Tween { tween.Starting += callback; return tween; }

    /// <summary>At the end of each cycle of a loop.</summary>
    public static T OnStep<T>(this T tween, Action? callback) where T : Tween { tween.Cycled += callback; return tween; }

    public static T OnComplete<T>(this T tween, Action? callback) where T : Tween { tween.Completing += callback; return tween; }
}
