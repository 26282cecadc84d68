namespace WordSort;

/// <summary>How long to wait between questions that the lobby can't answer yet: ever longer, and not for ever.</summary>
public sealed class RankWaitTime
{
    static readonly float[] waitTimes = [1, 3, 5, 7, 9];

    int curIndex;

    /// <summary>So often is asked.</summary>
    public static int Count => waitTimes.Length;

    public bool IsExhausted => curIndex >= Count;

    /// <summary>In seconds.</summary>
    public float NextWaitTime() => waitTimes[curIndex++ % Count];

    public void Reset() => curIndex = 0;
}
