namespace WordSort;

public enum eHeadType { Default, Activity }

/// <summary>A portrait that comes with the game.</summary>
public sealed record HeadCfg(int headId, int sort, eHeadType headType);

public sealed class HeadCfgLoader : BaseConfigLoader<HeadCfgLoader, List<HeadCfg>>
{
    protected override string GetConfigName() => "HeadCfg";

    /// <summary>Only this build's: others have no pictures.</summary>
    public override List<HeadCfg> GetConfig() => nativeCfgs;
}
