using Engine;

namespace WordSort;

/// <summary>Shows the time that is left, by the server's clock, for as long as it is seen.</summary>
public sealed class ActivityCommonTimer : Component
{
    long deadline;
    Action? onFinish;

    public UIText txtTime = null!;

    /// <summary>Runs while time is left.</summary>
    public TimeAnim? timeAnim;

    string timeTaskName => $"{txtTime.Id}";

    /// <param name="deadline">in milliseconds since 1970</param>
    /// <param name="onFinish">not called when that is over already</param>
    public void SetTime(long deadline, Action? onFinish)
    {
        (this.deadline, this.onFinish) = (deadline, onFinish);
        if (ActivityHelper.Left(deadline) <= 0) SetFinishTime();
        else if (ActiveAndEnabled) Start();
    }

    /// <summary>Says that the time is over, without calling anybody.</summary>
    public void SetFinishTime()
    {
        ClearTimeTask();
        txtTime.Content = LangMgr.Instance.GetUIText(ActivityHelper.Finished);
    }

    public void ClearTimeTask()
    {
        deadline = 0;
        ActivityHelper.CancelTask(timeTaskName);
        timeAnim?.StopSeconds();
    }

    // Hidden it rests, and what ended meanwhile ends when it is seen again.
    protected override void Activated()
    {
        base.Activated();
        TakeBack(() => ActivityHelper.CancelTask(timeTaskName));
        if (deadline == 0) return;
        if (ActivityHelper.Left(deadline) > 0) Start();
        else End();
    }

    void Start()
    {
        ActivityHelper.StartCountdown(timeTaskName, txtTime, deadline, End);
        timeAnim?.SetMillionSeconds(ActivityHelper.Left(deadline));
    }

    void End()
    {
        var ending = onFinish;
        SetFinishTime();
        onFinish = null;
        ending?.Invoke();
    }
}
