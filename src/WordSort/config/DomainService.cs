using Engine;

namespace WordSort;

/// <summary>Other addresses of the servers, each role with several to choose from.</summary>
public sealed record DomainCfg
{
    public string[] GameApiUrl { get; set; } = [];
    public string[] IMSocketUrl { get; set; } = [];
    public string[] MessageBoxUrl { get; set; } = [];
    public string[] TermsUseUrl { get; set; } = [];
    public string[] PolicyUrl { get; set; } = [];
    public string[] ResServerUrl { get; set; } = [];
    public string[] LocalHeadUrl { get; set; } = [];
    public string[] BrinmoorUrl { get; set; } = [];
}

/// <summary>Fetches the table of addresses and keeps it. The game goes on with those of its build: a downloaded text never moves it to other servers.</summary>
public sealed class DomainService : IBaseService
{
    const string Tag = "DomainService->", Folder = "Domain/", Name = "DomainCfg";

    /// <summary>Null until the table has arrived.</summary>
    public DomainCfg? domainCfg { get; private set; }

    public void Initialize() => Fetch(GameDefine.GetFileCdnUrl() + Folder + Name).Forget("fetching the table of addresses");

    async Task Fetch(string url)
    {
        string text;
        try { text = await TextFiles.Get(url); }
        catch (Exception failure) when (failure is HttpRequestException or TaskCanceledException) { return; }
        try
        {
            text = CryptoUtil.Decrypt(text);
            domainCfg = TableText.Parse<DomainCfg>(text);
            Utils.WriteEncryptedFile(PathDefine.CDNConfigs + Folder, Name, text);
        }
        catch (Exception failure) { Debug.LogError($"{Tag}Download url:{LobbyRoute.PathOf(url)} error:{failure}"); }
    }
}
