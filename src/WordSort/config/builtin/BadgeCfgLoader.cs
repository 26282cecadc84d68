namespace WordSort;

public enum eBadgeType { Default, CardActivity }

/// <summary>A badge that a player wears beside the portrait.</summary>
/// <param name="iconPath">its picture in the atlas "Head"</param>
/// <param name="templatePath">the small badge</param>
/// <param name="modelPath">the large one</param>
/// <param name="lockTipsKey">the text that tells how to get it</param>
public sealed record BadgeCfg(long badgeId, eBadgeType type, int sort, string iconPath, string templatePath, string modelPath, string nameKey, string lockTipsKey) : IDecoration
{
    long IDecoration.Id => badgeId;
    int IDecoration.Type => (int)type;
    int IDecoration.Sort => sort;
}

public sealed class BadgeCfgLoader : BaseConfigLoader<BadgeCfgLoader, List<BadgeCfg>>
{
    protected override string GetConfigName() => "BadgeCfg";

    /// <summary>Only this build's: others have no pictures.</summary>
    public override List<BadgeCfg> GetConfig() => nativeCfgs;

    public BadgeCfg? GetCfg(long id) => GetConfig().Find(badge => badge.badgeId == id);
}
