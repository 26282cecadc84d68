using System.Collections;
using Engine;

namespace WordSort;

/// <summary>Calls after a time by the device's clock, which also goes on while the game is paused or away.</summary>
public sealed class Timer
{
    sealed class TimerEvent(Action<long> callback, long period, bool repeats)
    {
        public readonly Action<long> Callback = callback;
        public readonly long Period = period;
        public readonly bool Repeats = repeats;
        public long Due;
    }

    static readonly PerWorld<Timer> instance = new(() => new Timer());

    // In the order of their start.
    readonly OrderedDictionary<long, TimerEvent> events = [];
    readonly List<long> due = [];
    long lastId;
    Routine? polling;

    public static Timer Instance => instance.Value;

    public bool IsStart => polling is { IsRunning: true };

    /// <summary>From now on timers go off, as long as the owner is active. Without one the first timer starts this.</summary>
    public void StartPolling(Component owner)
    {
        polling?.Stop();
        polling = owner.Run(Poll());
    }

    /// <summary>Ends all timers too.</summary>
    public void Stop()
    {
        polling?.Stop();
        events.Clear();
    }

    /// <returns>the id that the callback is given too; -1 when there is nothing to wait for</returns>
    public long AddTimer(long milliseconds, Action<long>? callback, TimerEventType type)
    {
        if (milliseconds is <= 0 or long.MaxValue || callback == null || type == TimerEventType.None) return -1;
        if (!IsStart) StartPolling(CoroutineMgr.Instance);
        events.Add(++lastId, new TimerEvent(callback, milliseconds, type == TimerEventType.Repeat) { Due = Now + milliseconds });
        return lastId;
    }

    public void RemoveTimer(long id) => events.Remove(id);

    /// <summary>False, with -1, for a timer that has gone off or is due.</summary>
    public bool TryGetRemaining(long id, out long milliseconds)
    {
        milliseconds = events.TryGetValue(id, out var timer) && timer.Due > Now ? timer.Due - Now : -1;
        return milliseconds > 0;
    }

    static long Now => TimeHelper.GetLocalTimeMs();

    IEnumerator Poll()
    {
        for (; ; )
        {
            yield return null;
            FireDue(Now);
        }
    }

    void FireDue(long now)
    {
        // Callbacks start and end timers, so all that are due are noted first.
        due.Clear();
        foreach (var (id, timer) in events)
            if (timer.Due <= now) due.Add(id);
        foreach (var id in due)
        {
            // An earlier callback may have removed it.
            if (!events.TryGetValue(id, out var timer)) continue;
            if (timer.Repeats) timer.Due = now + timer.Period;
            else events.Remove(id);
            try { timer.Callback(id); }
            catch (Exception failure) { Log.Exception(failure, $"timer {id}"); }
        }
    }
}
