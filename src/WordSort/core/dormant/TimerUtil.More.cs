namespace WordSort;

public sealed partial class TimerUtil
{
    public void AddEvent(string name, double delay, int runTimes, double interval, Action<SValue[]>? callback, params SValue[] parmas) =>
        AddEvent(name, delay, runTimes, interval, callback == null ? null : () => callback(parmas));

    /// <summary>Calls within a second after the server's clock has reached a time.</summary>
    /// <param name="target">milliseconds since 1970 UTC</param>
    public void DelayTarget(string name, long target, Action? callback)
    {
        if (string.IsNullOrEmpty(name))
        {
            Debuger.LogError("TimerUtil.DelayTarget name is null or empty");
            return;
        }
        AddEvent(name, 1, Endless, 1, () =>
        {
            if (TimeHelper.GetServerTimeMs() < target) return;
            callback?.Invoke();
            RemoveEvent(name);
        });
    }
}
