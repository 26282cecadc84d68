using wordmsg.game;

namespace WordSort;

/// <summary>Gifts of each day, the first ones free, the others for adverts.</summary>
public sealed record AdsTowerConfig
{
    public int advFreeNum { get; set; }

    /// <summary>With the free ones.</summary>
    public int advNum { get; set; }

    public bool advEndOnstate { get; set; }

    /// <summary>Given each time.</summary>
    public GoodsInfo rewards { get; set; } = new();
}

public sealed class AdsTowerConfigLoader() : GameLoaderBase<AdsTowerConfig>(GameCfgType.AdvTowerType, "AdsTower");
