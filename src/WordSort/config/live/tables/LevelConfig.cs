using wordmsg.game;

namespace WordSort;

/// <summary>What levels pay, and what help in them costs. All prices are gold.</summary>
public sealed record LevelConfig
{
    /// <summary>Won with a normal level, and with a hard one.</summary>
    public int level { get; set; }
    public int hardLevel { get; set; }

    public int newUser { get; set; }

    /// <summary>After a player's first levels: a chest every so many levels, with so much gold.</summary>
    public int rewardLevelNum { get; set; }
    public int routineCoin { get; set; }

    /// <summary>An advert multiplies the gold of a win.</summary>
    public int winAdvMultiple { get; set; }

    /// <summary>To go on with a failed level, for so many more mistakes.</summary>
    public int failedReviveCoin { get; set; }
    public int coinReviveStep { get; set; }

    /// <summary>The same for an advert, so many times a level.</summary>
    public int adsReviveStep { get; set; }
    public int maxAdsReviveCount { get; set; }

    /// <summary>To have the odd word of a wrong selection marked.</summary>
    public int remindCoin { get; set; }

    /// <summary>Bundles of hints.</summary>
    public int payPropPhrase { get; set; }
    public int propPhraseCount { get; set; }

    /// <summary>Bundles of connects.</summary>
    public int payPropCorrelation { get; set; }
    public int propCorrelationCount { get; set; }

    /// <summary>Bundles of passes.</summary>
    public int payPropClon { get; set; }
    public int propClonCount { get; set; }
}

public sealed class LevelConfigLoader() : GameLoaderBase<LevelConfig>(GameCfgType.LevelType, "Level");
