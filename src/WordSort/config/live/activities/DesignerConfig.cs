namespace WordSort;

/// <summary>A contest of some levels, whose survivors share a pool of gold.</summary>
public sealed record DesignerConfig
{
    public int id { get; set; }
    public bool sMOnstate { get; set; }

    /// <summary>Offered once the player has passed this level.</summary>
    public int sMLevel { get; set; }

    public long startTime { get; set; }
    public long endTime { get; set; }

    /// <summary>The round's number, with so many players and levels.</summary>
    public int period { get; set; }
    public int peopleNum { get; set; }
    public int levelCount { get; set; }

    /// <summary>Its first goods are the pool.</summary>
    public ItemPackInfo reward { get; set; } = new();
}

public sealed class DesignerConfigLoader() : ActivityLoaderBase<DesignerConfig>(ActivityCfgType.ActivityDesigner, "Designer")
{
    protected override void OnParsed()
    {
        if (!DesignerMgr.Instance.HasQueried()) ActivityMgr.Instance.QueryActivity(ActivityCfgType.ActivityDesigner);
    }
}
