using Lobby;

namespace WordSort;

/// <summary>The addresses of a lobby of our own kind, which does the work of all servers.</summary>
public sealed partial class LobbyServers(string lobby) : GameDefineRelease
{
    readonly string address = lobby.TrimEnd('/') + "/";

    /// <summary>Where a browser finds the lobby's pages: without its key, for a browser's command line can be read by all.</summary>
    readonly string pages = new Uri(new Uri(lobby), "/").AbsoluteUri;

    /// <summary>With "ws" in place of "http".</summary>
    string Sockets => "ws" + address["http".Length..];

    public override string GetApiBaseUrl() => address;
    public override string GetFileCdnUrl() => address + LobbyPaths.Files;
    public override string GetMessageBoxSocketUrl() => Sockets + LobbyPaths.Push;
    public override string GetTrackGatewayUrl() => address + LobbyPaths.Tracking;

    // In the game's language, which the browser doesn't know.
    public override string GetPrivacyPolicyUrl() => $"{pages}{LobbyPaths.Privacy}?language={(int)LangMgr.Instance.CurLang}";
    public override string GetServiceTermsUrl() => $"{pages}{LobbyPaths.Terms}?language={(int)LangMgr.Instance.CurLang}";
    public override string GetCustomerServiceUrl() => pages + LobbyPaths.Help;
    public override string GetAccountDeletionUrl() => pages + LobbyPaths.Deletion;
}
