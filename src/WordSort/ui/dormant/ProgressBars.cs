using Engine;

namespace WordSort;

/// <summary>A bar whose filling grows from a least to a full length. What is nothing isn't seen.</summary>
public sealed class ProgressCtr : Component
{
    public bool isVertical;
    public float MinProWidth = 19, MaxProWidth = 304;
    public Box rectPro = null!;

    public float curPro { get; private set; }

    /// <summary>All of the way from the least to the full length.</summary>
    public void SetPro(float part) => SetLength(part, float.Lerp(MinProWidth, MaxProWidth, Math.Min(part, 1)));

    /// <summary>In true proportion, but never shorter than the least.</summary>
    public void SetRealPro(float part) => SetLength(part, Math.Max(MinProWidth, Math.Min(part, 1) * MaxProWidth));

    void SetLength(float part, float length)
    {
        curPro = part;
        rectPro.Owner.ActiveSelf = part > 0.0001f;
        rectPro.SizeDelta = isVertical ? new(rectPro.SizeDelta.X, length) : new(length, rectPro.SizeDelta.Y);
    }

    public Tween GetProAni(float from, float to, float duration)
    {
        SetPro(from);
        return TweenTargets.To(() => curPro, SetPro, to, duration).TieTo(Owner);
    }
}

/// <summary>Lets a bar run faster where there is more to see: each stretch of what is done has its own part of the bar.</summary>
/// <param name="breaks">between 0 and 1, ascending</param>
/// <param name="shown">where on the bar each of them is, and no more</param>
public sealed class NonlinearProgressHelper(IReadOnlyList<float> breaks, IReadOnlyList<float> shown)
{
    readonly float[] from = [0, .. breaks, 1], to = breaks.Count == shown.Count ? [0, .. shown, 1]
        : throw new ArgumentException("Interval and progress lists must be non-null and of the corresponding length.", nameof(shown));

    public float Map(float done)
    {
        if (done <= 0) return 0;
        if (done >= 1) return 1;
        var next = Array.FindIndex(from, end => end > done);
        return float.Lerp(to[next - 1], to[next], (done - from[next - 1]) / (from[next] - from[next - 1]));
    }
}

/// <summary>A ring that fills, or empties, while time passes, and the seconds that are left.</summary>
public sealed class CircularTimer : Component
{
    Tween? running;
    double end;
    int shown;

    public Image fillImage = null!;
    public Text? text;
    public Action? didFinishedTimerTime;

    /// <summary>From where the ring stands.</summary>
    public void StartTimer(float duration, float target = 1, bool clearsAtEnd = false)
    {
        running?.Kill();
        (end, shown) = (World.Current.Clock.Time + duration, -1);
        running = fillImage.FillTo(target, duration).Ease(Ease.Linear).OnComplete(() =>
        {
            if (clearsAtEnd) SetProgress(0);
            didFinishedTimerTime?.Invoke();
        });
    }

    public void SetProgress(float part)
    {
        PauseTimer();
        fillImage.FillAmount = part;
    }

    public void PauseTimer() => running?.Kill();

    protected override void Frame()
    {
        base.Frame();
        if (text == null || running is not { IsActive: true }) return;
        var left = (int)Math.Ceiling(end - World.Current.Clock.Time);
        if (left == shown) return;
        shown = left;
        text.Content = $"{left}";
    }
}
