namespace WordSort;

public enum QualityLevel { None, Low, Medium, High, VeryHigh }

/// <summary>How much the game may ask of this computer.</summary>
public sealed class QualityMgr : Singleton<QualityMgr>
{
    public QualityLevel CurrentLevel => QualityLevel.High;

    public void Init() => Unavailable.Note("levels of quality");

    /// <summary>Called every frame.</summary>
    public void EvaluateQuality() { }
}
