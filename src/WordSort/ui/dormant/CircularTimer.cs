using Engine;

namespace WordSort;

public enum CountDirection { CountUp, CountDown }
public enum FillDirection { FillUp, FillDown }
public enum FillType { Tick, Smooth }

/// <summary>A ring that fills, or empties, while time passes, and the seconds that are left.</summary>
public sealed class CircularTimer : Component
{
    float duration, currProgress, startProgress, targetProgress, progressOffset;
    bool isRun, isEndClear;

    public Image fillImage = null!;
    public Text? text;

    /// <summary>At both ends of what is filled.</summary>
    public Image? headCapImage, tailCapImage;

    /// <summary>Down: it fills as time passes. Up: it empties.</summary>
    public FillDirection fillDirection = FillDirection.FillDown;

    /// <summary>Tick: in tenths.</summary>
    public FillType fillType = FillType.Smooth;
    public CountDirection countType = CountDirection.CountDown;

    /// <summary>With two decimals.</summary>
    public bool millisecond;

    public Action? didFinishedTimerTime;

    /// <summary>Seconds since the start.</summary>
    public float CurrentTime { get; private set; }

    /// <summary>From where the ring stands.</summary>
    /// <param name="startTime">seconds that have passed already</param>
    public void StartTimer(float duration, float target = 1, bool clearsAtEnd = false, float startTime = 0) =>
        (this.duration, targetProgress, isEndClear, CurrentTime, startProgress, isRun) = (duration, target, clearsAtEnd, startTime, currProgress, true);

    public void SetProgress(float part)
    {
        (isRun, currProgress) = (false, part);
        UpdateProgress();
    }

    public void PauseTimer() => isRun = false;

    public void StopTimer()
    {
        CurrentTime = 0;
        SetProgress(0);
    }

    /// <summary>The part of the ring that stays free at each end of its way.</summary>
    public void SetOffset(float offset) => progressOffset = offset;

    protected override void Frame()
    {
        base.Frame();
        if (!isRun) return;
        CurrentTime = Math.Min(duration, CurrentTime + World.Current.Clock.Delta);
        var isOver = CurrentTime >= duration;
        currProgress = isOver ? targetProgress : float.Lerp(startProgress, targetProgress, CurrentTime / duration);
        UpdateProgress();
        if (!isOver) return;
        isRun = false;
        didFinishedTimerTime?.Invoke();
        // Whoever heard of it may have started it again.
        if (isEndClear && !isRun) SetProgress(0);
    }

    public void UpdateProgress()
    {
        currProgress = Math.Clamp(currProgress, 0, 1);
        var part = progressOffset + currProgress * (1 - 2 * progressOffset);
        if (fillDirection == FillDirection.FillUp) part = 1 - part;
        fillImage.FillAmount = fillType == FillType.Tick ? MathF.Round(part, 1) : part;
        headCapImage?.Enabled = part > 0;
        tailCapImage?.Enabled = part > 0;
        tailCapImage?.Box.Rotation = new(0, 0, (1 - fillImage.FillAmount) * 360);
        if (text == null) return;
        var seconds = countType == CountDirection.CountUp ? CurrentTime : duration - CurrentTime;
        text.Content = millisecond ? $"{seconds:F2}" : $"{(countType == CountDirection.CountUp ? MathF.Floor(seconds) : MathF.Ceiling(seconds))}";
    }
}

/// <summary>Shows the timer on its object anew in each frame, for who tries out its looks in a development build.</summary>
public sealed class EditMode : Component
{
    protected override void Frame()
    {
        base.Frame();
        if (GameDefine.LogEnabled) Get<CircularTimer>()?.UpdateProgress();
    }
}
