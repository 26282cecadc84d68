using Engine;
using Lobby;

namespace WordSort;

/// <summary>A lobby for pictures and measurements of what the game does with one.</summary>
public static class ShotLobby
{
    /// <summary>Before the game. It goes by the game's clock, and ends with the program.</summary>
    public static Lobby.Lobby Start(Headless game)
    {
        var folder = Directory.CreateTempSubdirectory("shot").FullName;
        var lobby = Task.Run(() => LobbyHost.Start(LobbyHost.Listen(), new LobbySettings(folder) { Clock = game.Time })).GetAwaiter().GetResult();
        GameDefine.Build = new BuildSettings(Servers: new LobbyServers(lobby.Address));
        AppDomain.CurrentDomain.ProcessExit += (_, _) =>
        {
            Task.Run(() => lobby.DisposeAsync().AsTask()).Wait();
            Directory.Delete(folder, true);
        };
        return lobby.Lobby;
    }

    /// <summary>The home page, with the player signed in.</summary>
    public static Lobby.Lobby Reach(Headless game)
    {
        var lobby = Start(game);
        HomeShots.Reach(game, 23);
        // It has heard all that the sign-in tells.
        game.RunUntil(() => LoginMgr.Instance.LoginInfo.Value is { nickName: not "", avatar: not "" } && !LoginHelper.IsFirstPush);
        return lobby;
    }
}
