/*
 * Connects an IMSocket to the lobby's ChatSocket and checks that it recovers from silence and
 * queues pushes in order. Both tests start with Open, which signs in, stores a token and then
 * creates the component.
 */
using Engine;
using Lobby;

namespace WordSort.Tests;

public sealed class ChatSocketTests : IDisposable
{
    readonly KeptGame kept = new();

    public void Dispose() => kept.Dispose();

    /// <summary>
    /// The sign-in supplies the user id that Admit needs, and the token is in place before IMSocket
    /// exists to use it.
    /// </summary>
    IMSocket Open()
    {
        var account = kept.SignInAtLobby();
        IMMgr.Instance.ImToken = kept.Lobby.Get<ChatSocket>().Admit(account.userId);
        var chat = SceneObject.Create("Chat").Add<IMSocket>();
        kept.Game.RunUntil(chat.IsConnected);
        return chat;
    }

    [Fact]
    public void A_line_whose_server_stays_silent_is_opened_anew()
    {
        const string Heart = "chat/heartbeat";
        var chat = Open();
        // The heartbeat stays unanswered until the client gives the line up. The switch is taken
        // back before waiting for the new connection.
        kept.Lobby.Switches.Set(Heart, new Switch(Trouble.Never));
        kept.Game.RunUntil(() => !chat.IsConnected());
        kept.Lobby.Switches.TakeBack(Heart);
        kept.Game.RunUntil(chat.IsConnected);
    }

    [Fact]
    public void What_is_pushed_is_kept_in_its_order()
    {
        var chat = Open();
        Assert.Equal(kept.Game.World.Clock.UtcNow, IMHelper.ServerNow(), TimeSpan.FromMinutes(1));
        var server = kept.Lobby.Get<ChatSocket>();
        // Awaiting one push before the next fixes the order in which the server sends them.
        for (var number = 1; number <= 3; number++)
            kept.Await(server.Push(LoginMgr.Instance.LoginInfo.Value.userId, number, new PushMessages { pts = number }).ContinueWith(_ => true));
        kept.Game.RunUntil(() => chat.msgQueue.Count == 3);
        Assert.Equal([1, 2, 3], chat.msgQueue.Select(messages => messages.pts));
        Assert.True(chat.IsConnected());
        Assert.Empty(kept.Game.Errors);
    }
}
