using System.Collections;

namespace Engine;

/// <summary>What a step routine may wait for. A plain null waits for the next frame; a task or another routine for its end.</summary>
public abstract class Wait
{
    internal abstract bool IsOver { get; }

    /// <summary>After drawing, before what was destroyed in this frame goes.</summary>
    public static readonly Wait EndOfFrame = new Until(() => true);

    public static Wait Seconds(float seconds)
    {
        var clock = World.Current.Clock;
        var end = clock.Time + seconds;
        return new Until(() => clock.Time >= end);
    }

    public static Wait For(Func<bool> condition) => new Until(condition);

    sealed class Until(Func<bool> condition) : Wait
    {
        internal override bool IsOver => condition();
    }
}

/// <summary>A running step routine: code that goes on over many frames, written as an iterator.</summary>
public sealed class Routine
{
    readonly Stack<IEnumerator> steps = new();
    internal readonly Component Owner;
    object? waiting;

    internal Routine(Component owner, IEnumerator first)
    {
        Owner = owner;
        steps.Push(first);
    }

    public bool IsRunning { get; private set; } = true;

    public void Stop()
    {
        if (!IsRunning) return;
        IsRunning = false;
        // Ends the iterators' using and finally blocks.
        while (steps.TryPop(out var step))
        {
            try { (step as IDisposable)?.Dispose(); }
            catch (Exception failure) { Log.Exception(failure, $"ending a routine of {Owner}"); }
        }
    }

    internal void Step(bool endOfFrame)
    {
        if (!IsRunning || ReferenceEquals(waiting, Wait.EndOfFrame) != endOfFrame) return;
        try
        {
            if (!IsOver(waiting)) return;
            waiting = null;
            while (IsRunning)
            {
                if (!steps.Peek().MoveNext())
                {
                    if (!IsRunning) return;
                    (steps.Pop() as IDisposable)?.Dispose();
                    if (steps.Count > 0) continue;
                    IsRunning = false;
                    return;
                }
                // The step may have stopped its own routine.
                if (!IsRunning) return;
                waiting = steps.Peek().Current;
                if (waiting is not IEnumerator inner) return;
                waiting = null;
                steps.Push(inner);
            }
        }
        catch (Exception failure)
        {
            Log.Exception(failure, $"routine of {Owner}");
            Stop();
        }
    }

    static bool IsOver(object? waiting) => waiting switch
    {
        null => true,
        Wait wait => wait.IsOver,
        Routine other => !other.IsRunning,
        Task task => task.IsCompleted,
        _ => throw new InvalidOperationException($"a routine can't wait for {waiting.GetType().Name}"),
    };
}

/// <summary>Moves all step routines on, once a frame, in the order of their start.</summary>
public sealed class Routines
{
    readonly List<Routine> running = [];

    internal Routine Start(Component owner, IEnumerator steps)
    {
        var routine = new Routine(owner, steps);
        if (!owner.Alive() || !owner.Owner.Active)
        {
            Log.Error($"{owner} is not active and can't run a routine");
            routine.Stop();
            return routine;
        }
        routine.Step(endOfFrame: false);
        if (routine.IsRunning) running.Add(routine);
        return routine;
    }

    internal void StopAll(Component owner)
    {
        foreach (var routine in running.ToArray())
            if (routine.Owner == owner) routine.Stop();
    }

    internal void Step(bool endOfFrame)
    {
        // Routines that start meanwhile have had their first step: they go on in the next frame.
        var count = running.Count;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var routine = running[i];
            if (!routine.Owner.Alive() || !routine.Owner.Owner.Active) routine.Stop();
            routine.Step(endOfFrame);
            if (routine.IsRunning) running[kept++] = routine;
        }
        running.RemoveRange(kept, count - kept);
    }
}
