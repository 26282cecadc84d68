namespace WordSort;

public partial class Promise<TResolve, TReject>
{
    /// <summary>0 = pending, 1 = resolved, 2 = rejected.</summary>
    public int GetState() => (int)state;

    Action? done;

    /// <summary>For who doesn't need the value; after the callback that gets it.</summary>
    public Promise<TResolve, TReject> Then(Action callback)
    {
        if (done == null) Finally(() =>
        {
            if (state == State.Resolved) done!();
        });
        done = callback;
        return this;
    }

    /// <summary>After the callback of the outcome, whichever it was.</summary>
    public Promise<TResolve, TReject> Finally(Action callback)
    {
        if (state == State.Pending) outcome.Task.GetAwaiter().OnCompleted(callback);
        return this;
    }
}

/// <summary>Only tells that something has ended.</summary>
public sealed class Promise(Action<Action, Action<Exception>> executor) : Promise<Promise.Void, Exception>((resolve, reject) => executor(() => resolve(new()), reject))
{
    public sealed class Void;

    /// <summary>Settles it, as if its work had: 1 = resolved, 2 = rejected.</summary>
    public void SetState(int state)
    {
        if (state == 1) Resolve(new());
        else if (state == 2) Reject(new OperationCanceledException());
    }
}
