namespace WordSort;

/// <summary>What a won level brings to something that collects.</summary>
public abstract class CollectDataBase
{
    /// <summary>The last level passed or, when all are, the one to play.</summary>
    public int level;

    /// <summary>0 until all levels are passed.</summary>
    public int rankLevel;

    public int collectNum;

    /// <summary>It counts twice.</summary>
    public bool isDouble;
}

/// <summary>A won level's share for an activity. The home page holds it until the player has seen it arrive.</summary>
public sealed class ActivityCollectData : CollectDataBase
{
    public long activityId;
    public ActivityCfgType activityType;
    public string batchId = "";
}
