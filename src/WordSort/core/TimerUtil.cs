using Engine;

namespace WordSort;

/// <summary>One named timer. Times are seconds of the game's clock.</summary>
public sealed class TimerUtilEvent
{
    public string name = "";
    public Action? callback0;
    public Action<SValue[]>? callback1;
    public SValue[] parmas = [];
    public double startTime, dueTime, interval;

    /// <summary>Calls still to come; -1 = without end.</summary>
    public int runTimes;

    /// <summary>Leaves the list at the next step.</summary>
    public bool isComplete;

    public void Reset()
    {
        (name, callback0, callback1, parmas) = ("", null, null, []);
        (startTime, dueTime, interval, runTimes, isComplete) = (0, 0, 0, 0, false);
    }
}

/// <summary>Calls after a time of the game, once or again and again. Names need not be unique; all of one name end together.</summary>
public sealed class TimerUtil : Singleton<TimerUtil>
{
    const int Endless = -1;

    readonly List<TimerUtilEvent> events = [];
    readonly ObjectPool<TimerUtilEvent> pool = new(100, onRelease: record => record.Reset());

    static double Now => World.Current.Clock.Time;

    public void AddOnce(double delay, Action? callback) => AddOnce("", delay, callback);
    public void AddOnce(string name, double delay, Action? callback) => AddEvent(name, delay, 1, 1, callback);

    public Task Wait(double seconds)
    {
        var over = new TaskCompletionSource();
        AddOnce(seconds, over.SetResult);
        return over.Task;
    }

    /// <param name="runTimes">-1 = without end</param>
    public void AddEvent(string name, double delay, int runTimes, double interval, Action? callback)
    {
        if (IsValid(delay, runTimes, interval, callback)) Add(name, delay, runTimes, interval).callback0 = callback;
    }

    public void AddEvent(string name, double delay, int runTimes, double interval, Action<SValue[]>? callback, params SValue[] parmas)
    {
        if (!IsValid(delay, runTimes, interval, callback)) return;
        var record = Add(name, delay, runTimes, interval);
        (record.callback1, record.parmas) = (callback, parmas);
    }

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

    public void RemoveEvent(string name) => RemoveEvent(other => other == name);

    public void RemoveEvent(Predicate<string> isMeant)
    {
        for (var i = events.Count - 1; i >= 0; i--)
            if (isMeant(events[i].name)) events[i].isComplete = true;
    }

    /// <summary>Also true for one that ended since the last step.</summary>
    public bool HasEvent(string name) => events.Exists(record => record.name == name);

    /// <summary>Calls what is due, the latest timer first, each at most once: lateness is not made up for.</summary>
    public void Tick()
    {
        // What a callback adds waits for the next step.
        for (var i = events.Count - 1; i >= 0 && events.Count > 0; i--)
        {
            var record = events[i];
            if (!record.isComplete) Step(record);
            // A callback may have cleared the list.
            if (!record.isComplete || i >= events.Count || events[i] != record) continue;
            events.RemoveAt(i);
            pool.Release(ref record!);
        }
    }

    public void Clear() => events.Clear();

    static void Step(TimerUtilEvent record)
    {
        if (Now < record.dueTime) return;
        if (record.runTimes > 0) record.runTimes--;
        if (record.runTimes == 0) record.isComplete = true;
        else record.dueTime = Now + record.interval;
        try
        {
            record.callback0?.Invoke();
            record.callback1?.Invoke(record.parmas);
        }
        catch (Exception failure)
        {
            Debug.LogError("TimerUtil callBack is null " + failure);
            record.isComplete = true;
        }
    }

    TimerUtilEvent Add(string name, double delay, int runTimes, double interval)
    {
        var record = pool.Get();
        (record.name, record.runTimes, record.interval) = (name, runTimes, interval);
        (record.startTime, record.dueTime) = (Now, Now + delay);
        events.Add(record);
        return record;
    }

    static bool IsValid(double delay, int runTimes, double interval, Delegate? callback)
    {
        var wrong = callback == null ? "callback is null "
            : delay < 0 ? "delay can not less then 0 "
            : interval < 0 ? "interval can not less then 0 "
            : runTimes is <= 0 and not Endless ? "runTimes can not less then 0 "
            : null;
        if (wrong != null) Debug.LogError("TimerUtil.AddEvent() " + wrong);
        return wrong == null;
    }
}
