namespace WordSort;

/// <summary>Settings of skills that count double.</summary>
public sealed class GameSkillDoubleInfo
{
    public bool isOpen;
    public int openLevel, openClear, rate, duplicate, mergePropellerRate, mergeRocketRate, mergeBombRate, mergeColorFullRate, rateUp;
}
