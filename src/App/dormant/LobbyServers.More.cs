/*
 * Forms the update and chat addresses by appending lobby paths.
 */
using Lobby;

namespace WordSort;

public sealed partial class LobbyServers
{
    public override string GetUpdatesCdnUrl() => address + LobbyPaths.Files;
    public override string GetImSocketUrl() => Sockets + LobbyPaths.Chat;
}
