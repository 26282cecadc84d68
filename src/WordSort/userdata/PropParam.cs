namespace WordSort;

/// <summary>So much of one prop: what is given, spent or shown.</summary>
/// <param name="CountOrDuration">minutes for a prop that runs for a time</param>
/// <param name="PropExpand">more about it, as its table has it</param>
public readonly record struct PropParam(PropId PropId, int CountOrDuration, string PropExpand = "")
{
    public int CountOrDuration { get; } = NotZero(CountOrDuration);

    static int NotZero(int count)
    {
        if (count == 0) Debug.LogError("PropParam count and duration can not both be zero");
        return count;
    }
}
