using Engine;

namespace WordSort;

/// <summary>Calls after a time of the game, once or again and again. Names need not be unique; all of one name end together.</summary>
public sealed partial class TimerUtil : Singleton<TimerUtil>
{
    const int Endless = -1;

    sealed class TimerUtilEvent(string name, double dueTime, int runTimes, double interval, Action callback)
    {
        public readonly string name = name;
        public readonly double interval = interval;
        public readonly Action callback = callback;

        /// <summary>By the game's clock.</summary>
        public double dueTime = dueTime;

        /// <summary>Calls still to come; -1 = without end.</summary>
        public int runTimes = runTimes;

        /// <summary>Leaves the list at the next step.</summary>
        public bool isComplete;
    }

    readonly List<TimerUtilEvent> events = [];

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
        var wrong = callback == null ? "callback is null "
            : delay < 0 ? "delay can not less then 0 "
            : interval < 0 ? "interval can not less then 0 "
            : runTimes is <= 0 and not Endless ? "runTimes can not less then 0 "
            : null;
        if (wrong == null) events.Add(new(name, Now + delay, runTimes, interval, callback!));
        else Debug.LogError("TimerUtil.AddEvent() " + wrong);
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
        for (var i = events.Count - 1; i >= 0; i--)
        {
            // A callback may have cleared the list.
            if (i >= events.Count) continue;
            var record = events[i];
            if (!record.isComplete) Step(record);
            if (record.isComplete) events.Remove(record);
        }
    }

    public void Clear() => events.Clear();

    static void Step(TimerUtilEvent record)
    {
        if (Now < record.dueTime) return;
        if (record.runTimes > 0) record.runTimes--;
        if (record.runTimes == 0) record.isComplete = true;
        else record.dueTime = Now + record.interval;
        try { record.callback(); }
        catch (Exception failure)
        {
            Debug.LogError("TimerUtil callBack is null " + failure);
            record.isComplete = true;
        }
    }
}
