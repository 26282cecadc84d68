namespace WordSort;

/// <summary>Whether the network is weak: it changes after three good or three bad answers in a row.</summary>
sealed class NetStatus
{
    const int netStatusMax = 3;

    /// <summary>Seconds of the slowest good answer.</summary>
    const int latencyMax = 6;

    int strongNetStatusFlag, poolNetStatusFlag;

    public bool isWeakNet { get; private set; }

    /// <param name="took">milliseconds</param>
    public void Update(HttpExchange ended, long took)
    {
        if (ended.State == HttpState.Aborted || ended.State == HttpState.Finished && !ended.IsSuccess) return;
        if (ended.State == HttpState.Finished && took / 1000 <= latencyMax)
        {
            poolNetStatusFlag = 0;
            if (++strongNetStatusFlag == netStatusMax) isWeakNet = false;
        }
        else
        {
            strongNetStatusFlag = 0;
            if (++poolNetStatusFlag == netStatusMax) isWeakNet = true;
        }
    }
}
