namespace WordSort;

/// <summary>The sign of a guild.</summary>
/// <param name="bg">number of the background</param>
/// <param name="icon">number of the picture on it</param>
/// <param name="isRandom">a new guild may get it by chance</param>
public sealed record GuildLogoCfg(int logoId, int sort, int bg, int icon, bool isRandom);

public sealed class GuildLogoCfgLoader : BaseConfigLoader<GuildLogoCfgLoader, List<GuildLogoCfg>>
{
    protected override string GetConfigName() => "GuildLogoCfg";

    public GuildLogoCfg? GetCfg(int logoId) => GetConfig().Find(logo => logo.logoId == logoId);
}
