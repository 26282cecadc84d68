using Lobby;

namespace WordSort;

/// <summary>The addresses of a lobby of our own kind, which does the work of all servers.</summary>
public sealed partial class LobbyServers(string lobby) : GameDefineRelease
{
    readonly string address = lobby.TrimEnd('/') + "/";

    /// <summary>With "ws" in place of "http".</summary>
    string Sockets => "ws" + address["http".Length..];

    public override string GetApiBaseUrl() => address;
    public override string GetFileCdnUrl() => address + LobbyPaths.Files;
    public override string GetMessageBoxSocketUrl() => Sockets + LobbyPaths.Push;
    public override string GetTrackGatewayUrl() => address + LobbyPaths.Tracking;

    // In the game's language, which the browser doesn't know.
    public override string GetPrivacyPolicyUrl() => $"{address}{LobbyPaths.Privacy}?language={(int)LangMgr.Instance.CurLang}";
    public override string GetServiceTermsUrl() => $"{address}{LobbyPaths.Terms}?language={(int)LangMgr.Instance.CurLang}";
    public override string GetCustomerServiceUrl() => address + LobbyPaths.Help;
    public override string GetAccountDeletionUrl() => address + LobbyPaths.Deletion;
}
