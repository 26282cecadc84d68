namespace WordSort;

/// <summary>Once the chat has begun, it gets what was pushed.</summary>
public sealed partial class IMSocket
{
    protected override void FixedStep()
    {
        base.FixedStep();
        while (IMMgr.Instance.IsStarted && msgQueue.TryDequeue(out var batch)) IMMgr.Instance.OnPush(batch);
    }
}
