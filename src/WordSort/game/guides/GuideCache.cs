namespace WordSort;

/// <summary>The step that was shown last; of no guide when the last one has ended.</summary>
public sealed class GuideData
{
    public LocalGuideType currGuideType;
    public int currGuideStep;
}

public sealed class GuideCache : CacheWithKey<GuideData>
{
    protected override string RawKey => PPDefine.GuideProcessData;

    public void SaveProgress(LocalGuideType type, int step) => Value = new() { currGuideType = type, currGuideStep = step };
}
