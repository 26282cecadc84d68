namespace WordSort;

public enum eNameFacadeType { Default, Pass, Activity }

/// <summary>A look for the player's name.</summary>
/// <param name="path">the template of the text; empty for the plain one</param>
/// <param name="lockTipsKey">the text that tells how to get it</param>
public sealed record NameFacadeCfg(long nameFacadeId, eNameFacadeType type, int sort, string path = "", string? lockTipsKey = null, int lockValue = 0) : IDecoration
{
    long IDecoration.Id => nameFacadeId;
    int IDecoration.Type => (int)type;
    int IDecoration.Sort => sort;
}

public sealed class NameFacadeCfgLoader : BaseConfigLoader<NameFacadeCfgLoader, List<NameFacadeCfg>>
{
    protected override string GetConfigName() => "NameFacadeCfg";

    /// <summary>Only this build's: others have no templates.</summary>
    public override List<NameFacadeCfg> GetConfig() => nativeCfgs;

    public NameFacadeCfg? GetCfg(long id) => GetConfig().Find(facade => facade.nameFacadeId == id);
}
