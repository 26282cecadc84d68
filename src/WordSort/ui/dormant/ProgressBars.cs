using Engine;

namespace WordSort;

/// <summary>A bar whose filling grows from a least to a full length. What is nothing isn't seen.</summary>
public sealed class ProgressCtr : Component
{
    public bool isVertical;
    public float MinProWidth = 19, MaxProWidth = 304, Height = 50;

    /// <summary>The same of an upright one.</summary>
    public float MinProHeight = 19, MaxProHeight = 304, Width = 50;

    public Box rectPro = null!;

    /// <summary>The filling, when it is made of parts.</summary>
    public Image? proLeft, proCenter, proRight;

    public float curPro { get; private set; }

    float Least => isVertical ? MinProHeight : MinProWidth;
    float Most => isVertical ? MaxProHeight : MaxProWidth;

    /// <summary>All of the way from the least to the full length.</summary>
    public void SetPro(float part) => SetLength(part, float.Lerp(Least, Most, Math.Min(part, 1)));

    /// <summary>In true proportion, but never shorter than the least.</summary>
    public void SetRealPro(float part) => SetLength(part, Math.Max(Least, Math.Min(part, 1) * Most));

    void SetLength(float part, float length)
    {
        curPro = part;
        rectPro.Owner.ActiveSelf = part > 0.0001f;
        rectPro.SizeDelta = isVertical ? new(Width, length) : new(length, Height);
    }

    public Tween GetProAni(float from, float to, float duration) => Animate(SetPro, from, to, duration);
    public Tween GetRealProAni(float from, float to, float duration) => Animate(SetRealPro, from, to, duration);

    Tween Animate(Action<float> set, float from, float to, float duration)
    {
        set(from);
        return TweenTargets.To(() => curPro, set, to, duration).TieTo(Owner);
    }

    /// <summary>Both ends; null changes nothing.</summary>
    public void SetLeftImage(Sprite? sprite)
    {
        if (sprite == null) return;
        proLeft?.Sprite = sprite;
        proRight?.Sprite = sprite;
    }

    public void SetCenterImage(Sprite? sprite)
    {
        if (sprite != null) proCenter?.Sprite = sprite;
    }
}

/// <summary>A bar in true proportion, but never shorter than its ends need.</summary>
public class ProgressCtr3 : ProgressBar
{
    public ProgressCtr3() => LeastFill = 52;

    public float fillAmount { get => Share; set => Share = value; }

    public void SetRealPro(float part) => Share = part;
    public float GetPro() => Share;

    public Tween GetRealProAni(float from, float to, float duration)
    {
        Share = from;
        return TweenTargets.To(GetPro, SetRealPro, to, duration).TieTo(Owner);
    }
}

/// <summary>One that shows nothing, where the other shows its least.</summary>
public sealed class ProgressCtr2 : ProgressCtr3
{
    /// <summary>Show it all the same.</summary>
    public bool showMinWidth;

    public Tween GetTweenAni(float from, float to, float duration) => GetRealProAni(from, to, duration);

    protected override void Show()
    {
        base.Show();
        if (Fill?.Owner is not { Parent: { } whole } fill) return;
        var length = Direction is RailDirection.LeftToRight or RailDirection.RightToLeft ? whole.Box.Width : whole.Box.Height;
        fill.ActiveSelf = Share > 0 && (showMinWidth || Share * length >= LeastFill);
    }
}

/// <summary>Lets a bar run faster where there is more to see: each stretch of what is done has its own part of the bar.</summary>
public sealed class NonlinearProgressHelper(ProgressCtr3 progressCtr)
{
    readonly ProgressCtr3 _progressCtr = progressCtr ?? throw new ArgumentNullException(nameof(progressCtr), "ProgressCtr3 cannot be null.");
    float[] _interval = [0, 1], _progress = [0, 1];

    /// <param name="intervals">where one stretch ends and the next begins: between 0 and 1, ascending</param>
    /// <param name="progress">where on the bar each stretch begins and ends: two for each, and there is one more than ends</param>
    public void SetData(IReadOnlyList<float>? intervals, IReadOnlyList<float>? progress)
    {
        if (intervals == null || progress == null || progress.Count != 2 * intervals.Count + 2)
        {
            Debug.LogError("Interval and progress lists must be non-null and of the corresponding length.");
            return;
        }
        (_interval, _progress) = ([0, .. intervals, 1], [.. progress]);
    }

    public void SetPro(float done) => _progressCtr.fillAmount = Map(done);

    public float Map(float done)
    {
        if (done is <= 0 or >= 1) return Math.Clamp(done, 0, 1);
        var end = Array.FindIndex(_interval, each => each > done);
        var (from, to) = (_progress[2 * end - 2], _progress[2 * end - 1]);
        return float.Lerp(from, to, (done - _interval[end - 1]) / (_interval[end] - _interval[end - 1]));
    }
}
