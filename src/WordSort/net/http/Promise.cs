namespace WordSort;

/// <summary>
/// The one outcome of something that takes time. The work begins in a later turn of the main thread, so callbacks that are added at
/// once miss nothing; of each kind there is one, the last. What is added after the outcome is not called: then await <see cref="ToTask"/>.
/// </summary>
public partial class Promise<TResolve, TReject> where TReject : notnull
{
    enum State { Pending, Resolved, Rejected }

    readonly TaskCompletionSource<TResolve> outcome = new(TaskCreationOptions.RunContinuationsAsynchronously);
    Action<TResolve>? resolved;
    Action<TReject>? rejected;
    State state;

    public Promise(Action<Action<TResolve>, Action<TReject>> executor) => _ = Run(executor);

    async Task Run(Action<Action<TResolve>, Action<TReject>> executor)
    {
        await Task.Yield();
        try { executor(Resolve, Reject); }
        catch (Exception failure)
        {
            Debug.LogException(failure);
            // Else whoever waits would wait for ever.
            if (failure is TReject reason) Reject(reason);
        }
    }

    public Promise<TResolve, TReject> Then(Action<TResolve> callback)
    {
        resolved = callback;
        return this;
    }

    public Promise<TResolve, TReject> Catch(Action<TReject> callback)
    {
        rejected = callback;
        return this;
    }

    public void Resolve(TResolve value)
    {
        if (state != State.Pending) return;
        state = State.Resolved;
        outcome.SetResult(value);
        resolved?.Invoke(value);
    }

    public void Reject(TReject reason)
    {
        if (state != State.Pending) return;
        state = State.Rejected;
        outcome.SetException(reason as Exception ?? new InvalidOperationException(reason.ToString()));
        // Known to whoever asked for the callback; without an await nobody else need hear of it.
        _ = outcome.Task.Exception;
        rejected?.Invoke(reason);
    }

    /// <summary>Fails with the reason of a rejection.</summary>
    public Task<TResolve> ToTask() => outcome.Task;
}

public sealed class Promise<TResolve>(Action<Action<TResolve>, Action<Exception>> executor) : Promise<TResolve, Exception>(executor);
