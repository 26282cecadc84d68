using Engine;
using Lobby;

namespace WordSort;

/// <summary>The lobby of a picture that needs one. It keeps its data in the game's folder and ends with the picture.</summary>
static class ShotLobby
{
    static LobbyHost? host;

    public static Lobby.Lobby Lobby => host!.Lobby;

    /// <summary>Before the game looks for its lobby.</summary>
    public static Lobby.Lobby Start(Headless game)
    {
        host = Task.Run(() => LobbyHost.Start(LobbyHost.Listen(), new LobbySettings(game.World.Data.PathOf("lobby")) { Clock = game.Time })).GetAwaiter().GetResult();
        GameDefine.Build = new BuildSettings(Servers: new LobbyServers(host.Address));
        return host.Lobby;
    }

    /// <summary>On the home page, with the player signed in.</summary>
    public static Lobby.Lobby Reach(Headless game)
    {
        var lobby = Start(game);
        HomeShots.Reach(game, 23);
        // The lobby has heard all that the sign-in tells.
        game.RunUntil(() => LoginMgr.Instance.LoginInfo.Value is { nickName: not "", avatar: not "" } && !LoginHelper.IsFirstPush);
        return lobby;
    }

    public static void End()
    {
        if (host is { } ending) Task.Run(() => ending.DisposeAsync().AsTask()).Wait();
        host = null;
    }
}
