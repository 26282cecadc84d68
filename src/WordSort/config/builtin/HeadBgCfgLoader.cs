namespace WordSort;

public enum eHeadFrameType { Default, Operation, Pass, Activity }

/// <summary>A frame around a player's portrait.</summary>
/// <param name="path">its picture in the atlas "Head"</param>
/// <param name="effectsPath">a template that plays over it</param>
/// <param name="lockTipsKey">the text that tells how to get it</param>
public sealed record HeadFrameCfg(int headFrameId, eHeadFrameType type, int lockValue, int sort, string path, string? effectsPath, string? lockTipsKey) : IDecoration
{
    long IDecoration.Id => headFrameId;
    int IDecoration.Type => (int)type;
    int IDecoration.Sort => sort;
}

public sealed class HeadBgCfgLoader : BaseConfigLoader<HeadBgCfgLoader, List<HeadFrameCfg>>
{
    protected override string GetConfigName() => "HeadFrameCfg";

    /// <summary>Only this build's: others have no pictures.</summary>
    public override List<HeadFrameCfg> GetConfig() => nativeCfgs;

    public HeadFrameCfg? GetCfg(int id) => GetConfig().Find(frame => frame.headFrameId == id);
}
