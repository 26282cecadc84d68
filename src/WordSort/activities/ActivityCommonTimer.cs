using Engine;

namespace WordSort;

/// <summary>Shows the time that is left, by the server's clock.</summary>
public sealed class ActivityCommonTimer : Component
{
    long deadline;
    Action? onFinish;

    public UIText txtTime = null!;

    /// <param name="deadline">in milliseconds since 1970</param>
    public void SetTime(long deadline, Action? onFinish)
    {
        (this.deadline, this.onFinish) = (deadline, onFinish);
        Frame();
    }

    protected override void Frame()
    {
        base.Frame();
        if (deadline == 0) return;
        var left = deadline - TimeHelper.GetServerTimeMs();
        txtTime.Content = TimeHelper.FormatCountdownMs(left);
        if (left > 0) return;
        deadline = 0;
        onFinish?.Invoke();
    }
}
