/*
 * Checks the socket on which the lobby pushes messages: when it opens, when it stays closed, and
 * how it comes back after silence. The first tests use the real lobby and the game's own MBSocket.
 * The last one uses LineToNobody, which brings its own small server that completes the handshake
 * and then says nothing. Game time and real network traffic run side by side, so waits are written
 * as stepping the game until a state is reached.
 */
using Messages;
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;
using Engine;
using Lobby;

namespace WordSort.Tests;

public sealed class SocketTests : IDisposable
{
    readonly KeptGame kept = new();

    public void Dispose() => kept.Dispose();

    Clock Clock => kept.Game.World.Clock;

    MBSocket Push => kept.Game.World.Find("GameMain")!.Get<MBSocket>()!;

    bool IsOpen() => Push.socketStatus == SocketStatus.Connected;

    /// <summary>Lets the network keep up with the game's clock.</summary>
    void Play(double seconds)
    {
        // Stepping alone could run through many game seconds before the network has delivered
        // anything; the short sleep gives it real time.
        for (var end = Clock.Time + seconds; Clock.Time < end; Thread.Sleep(1)) kept.Game.Step();
    }

    [Fact]
    public void The_push_line_opens_with_the_sign_in_and_goes_to_the_next_player()
    {
        _ = kept.Lobby;
        Play(5);
        // The lobby is up, but without a sign-in the line must not open.
        Assert.False(IsOpen());
        var first = kept.SignInAtLobby();
        kept.Game.RunUntil(IsOpen);

        var other = kept.Await(LobbyApi.LoginByDevice(new() { deviceId = "another", regTime = 1780000000000, seed = DeviceSeed.Compute("another", "1780000000000") })).result!;
        KeptGame.SignIn(other);
        // The line must be seen closed first, or the next wait would be content with the first
        // player's connection.
        kept.Game.RunUntil(() => !IsOpen());
        kept.Game.RunUntil(IsOpen);
        // Once the player is known to be signed in elsewhere, a dropped line isn't opened again;
        // ten seconds give it the chance to try.
        LoginMgr.Instance.isTopped = true;
        Push.DisConnect();
        Play(10);
        Assert.False(IsOpen());
        Assert.DoesNotContain(kept.Game.Logged, entry => entry.Text.Contains(first.token) || entry.Text.Contains(other.token));
    }

    [Fact]
    public void A_line_whose_server_stays_silent_is_opened_anew()
    {
        const string Heart = "push/heartbeat";
        kept.SignInAtLobby();
        kept.Game.RunUntil(IsOpen);
        kept.Lobby.Switches.Set(Heart, new Switch(Trouble.Never));
        var start = Clock.Time;
        while (IsOpen()) kept.Game.Step();
        // Measured in game time from the moment the heartbeats go unanswered until the line gives
        // up.
        Assert.InRange(Clock.Time - start, 35, 41);
        kept.Lobby.Switches.TakeBack(Heart);
        kept.Game.RunUntil(IsOpen);
        // It begins anew with its patience.
        Play(45);
        Assert.True(IsOpen());
    }

    /// <summary>A line to a server that takes every connection and never says a word.</summary>
    sealed class LineToNobody : SocketBase
    {
        /// <summary>
        /// Port 0 lets the system choose a free one; the real number can be read only after Start,
        /// so the address is built after it.
        /// </summary>
        readonly TcpListener listener = new(IPAddress.Loopback, 0);

        readonly List<NetworkStream> open = [];

        public int Opened { get; private set; }
        protected override bool MayConnect => true;
        protected override void HandleBinary(byte[] message) { }
        protected override void OnSendHeart() => SendMessage([1]);

        protected override void Created()
        {
            base.Created();
            listener.Start();
            Url = $"ws://{listener.LocalEndpoint}/";
            Task.Run(Listen).Forget("listening");
        }

        protected override void OnConnected()
        {
            base.OnConnected();
            Opened++;
            // Without the heartbeat the silence of the server would go unnoticed, and the line
            // would stay open.
            StartHeart();
        }

        async Task Listen()
        {
            while (true)
            {
                var stream = (await listener.AcceptTcpClientAsync()).GetStream();
                // Forgotten ones are closed.
                open.Add(stream);
                var reader = new StreamReader(stream);
                var key = "";
                // The request's headers end with an empty line; of them only the key is needed.
                while (await reader.ReadLineAsync() is { Length: > 0 } line)
                    if (line.StartsWith("Sec-WebSocket-Key: ", StringComparison.Ordinal)) key = line.Split(' ')[1];
                // The WebSocket standard asks for the SHA-1 of the key plus this fixed GUID, in
                // Base64. The client refuses the connection if it differs.
                var answer = Convert.ToBase64String(SHA1.HashData(Encoding.ASCII.GetBytes(key + "258EAFA5-E914-47DA-95CA-C5AB0DC85B11")));
                await stream.WriteAsync(Encoding.ASCII.GetBytes(
                    $"HTTP/1.1 101 Switching Protocols\r\nUpgrade: websocket\r\nConnection: Upgrade\r\nSec-WebSocket-Accept: {answer}\r\n\r\n"));
            }
        }
    }

    [Fact]
    public void A_server_that_does_not_even_answer_the_close_is_cut_off()
    {
        var line = SceneObject.Create("Line").Add<LineToNobody>();
        kept.Game.RunUntil(() => line.Opened == 1);
        while (line.socketStatus == SocketStatus.Connected) kept.Game.Step();
        // The line has given up and sent its close, but no reply comes, so it stays in Closing.
        // Only cutting it off lets the second connection happen.
        Assert.Equal(SocketStatus.Closing, line.socketStatus);
        kept.Game.RunUntil(() => line.Opened == 2);
        // Switched off and on again it is back, too.
        line.Enabled = false;
        Assert.Equal(SocketStatus.Closed, line.socketStatus);
        line.Enabled = true;
        kept.Game.RunUntil(() => line.Opened == 3);
    }
}
