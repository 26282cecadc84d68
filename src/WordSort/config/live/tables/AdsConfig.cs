using wordmsg.game;

namespace WordSort;

/// <summary>When adverts are shown. Levels are those that the player has passed, chances go from 0 to 1.</summary>
public sealed record AdsConfig
{
    /// <summary>Without it there are no adverts, nor offers to remove them.</summary>
    public bool advOnstate { get; set; }
    public int advOpenLevel { get; set; }
    public bool bannerOnState { get; set; }

    /// <summary>After a level, with more than <see cref="advIntervalLevel"/> levels since the last one.</summary>
    public bool advEndOnstate { get; set; }
    public int advLevelEndOpenLevel { get; set; }
    public int advIntervalLevel { get; set; }
    public float advPlayRate { get; set; }

    /// <summary>On return to the game.</summary>
    public bool advAppOnstate { get; set; }
    public float advAppPlayRate { get; set; }
}

public sealed class AdsConfigLoader() : GameLoaderBase<AdsConfig>(GameCfgType.AdvType, "Ads");
