using Engine;
using Lobby;

namespace WordSort;

/// <summary>A lobby that is there for one picture.</summary>
static class ShotLobby
{
    /// <param name="show">called on the home page, with the player signed in</param>
    public static void Use(Headless game, Action<Lobby.Lobby> show)
    {
        var folder = Directory.CreateTempSubdirectory("shot").FullName;
        var lobby = Task.Run(() => LobbyHost.Start(LobbyHost.Listen(), new LobbySettings(folder) { Clock = game.Time })).GetAwaiter().GetResult();
        GameDefine.Build = new BuildSettings(Servers: new LobbyServers(lobby.Address));
        HomeShots.Reach(game, 23);
        // The lobby has heard all that the sign-in tells.
        game.RunUntil(() => LoginMgr.Instance.LoginInfo.Value is { nickName: not "", avatar: not "" } && !LoginHelper.IsFirstPush);
        show(lobby.Lobby);
        Task.Run(() => lobby.DisposeAsync().AsTask()).Wait();
        Directory.Delete(folder, true);
    }
}
