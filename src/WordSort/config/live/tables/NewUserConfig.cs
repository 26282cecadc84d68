using wordmsg.game;

namespace WordSort;

/// <summary>What a new player starts with.</summary>
public sealed record NewUserConfig
{
    public int newCoin { get; set; }

    /// <summary>Hints.</summary>
    public int newPropPhrase { get; set; }

    /// <summary>Connects.</summary>
    public int newPropCorrelation { get; set; }

    /// <summary>Passes.</summary>
    public int newPropClon { get; set; }

    /// <summary>Hints at the start of a level.</summary>
    public int openLevelProp { get; set; }

    /// <summary>Gold in each chest of the first levels.</summary>
    public int newPropCoin { get; set; }
}

public sealed class NewUserConfigLoader() : GameLoaderBase<NewUserConfig>(GameCfgType.NewUserType, "NewUser")
{
    public int GetNewUserPropCount(int propId) => GetConfig() is not { } table ? 0 : (PropId)propId switch
    {
        PropId.GOLD => table.newCoin,
        PropId.LIFE => ConfigHub.GetSystemConfigLoader().GetConfig()?.lifeCap ?? 0,
        PropId.HINTPROP => table.newPropPhrase,
        PropId.CONNECTPROP => table.newPropCorrelation,
        PropId.PASSPROP => table.newPropClon,
        PropId.MATCHSTARTHINTPROP => table.openLevelProp,
        _ => 0,
    };
}
