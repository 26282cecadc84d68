namespace WordSort;

public partial class Promise<TResolve, TReject>
{
    /// <summary>0 = pending, 1 = resolved, 2 = rejected.</summary>
    public int GetState() => (int)state;

    /// <summary>After the callback of the outcome, whichever it was.</summary>
    public Promise<TResolve, TReject> Finally(Action callback)
    {
        if (state == State.Pending) outcome.Task.GetAwaiter().OnCompleted(callback);
        return this;
    }
}
