using wordmsg.game;

namespace WordSort;

/// <summary>Lives, and how often the game speaks to the lobby.</summary>
public sealed record SystemConfig
{
    /// <summary>Milliseconds between two rounds of uploads; 0 = as the uploader likes.</summary>
    public int uploadTime { get; set; }

    /// <summary>Most lives, and those of a new player.</summary>
    public int lifeCap { get; set; }

    /// <summary>Minutes for one life.</summary>
    public int recoveryTime { get; set; }

    /// <summary>Gold for <see cref="purchaseNum"/> lives.</summary>
    public int purchasePrice { get; set; }
    public int purchaseNum { get; set; }

    /// <summary>Lives for one advert.</summary>
    public int watchAdNum { get; set; }

    /// <summary>Adverts a day that give lives.</summary>
    public int maxWatchAd { get; set; }

    /// <summary>Seconds between two reports of the time played.</summary>
    public int heartInterval { get; set; }
}

public sealed class SystemConfigLoader() : GameLoaderBase<SystemConfig>(GameCfgType.SystemType, "System")
{
    const float UsualHeartInterval = 5;

    /// <summary>Seconds.</summary>
    public float GetHeartInterval() => GetConfig() is { heartInterval: > 0 } table ? table.heartInterval : UsualHeartInterval;
}
