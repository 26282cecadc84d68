namespace WordSort;

/// <summary>How long to wait between questions that the lobby can't answer yet: ever longer, and not for ever.</summary>
public sealed class RankWaitTime
{
    static readonly float[] waitTimes = [1, 3, 5, 7, 9];

    int curIndex;

    public bool IsExhausted => curIndex == waitTimes.Length;

    /// <summary>In seconds.</summary>
    public float NextWaitTime() => waitTimes[curIndex++];
}
