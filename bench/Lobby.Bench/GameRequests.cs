/*
 * Measures what the game's own way of sending a request costs beside a plain HttpClient. After the
 * sign-in, Compare runs both in turns for each kind of request, and Time steps the game until the
 * task is done, whichever client sent it. The first 3,000 pairs only warm up; Quick picks one
 * value from the rest.
 */
using System.Diagnostics;
using Engine;
using Messages;
using ProtoBuf;
using wordmsg.game;
using wordmsg.user;
using WordSort;
using WordSort.Tests;

namespace Lobby.Bench;

/// <summary>Requests from the game's thread and back to it, in turns with those of a plain client.</summary>
static class GameRequests
{
    const int Warm = 3000, Counted = 3000;

    public static void Compare()
    {
        using var kept = new KeptGame();
        var account = kept.SignInAtLobby();
        // A development build would write each request into its log.
        Log.Enabled = false;
        using var http = kept.Game.World.Device.Network.OpenHttp(TimeSpan.FromMinutes(1), MessageBytes.MaxLength);
        // Counts on through both comparisons, so no two plain requests carry the same nonce.
        var nonce = 0;
        var device = new DeviceLoginReq { deviceId = "another", regTime = 1780000000000, seed = DeviceSeed.Compute("another", "1780000000000") };
        Compare<GetCfgResp>("list", LobbyApiDefine.Api_QueryConfigVersion, [0x0A, 0x02, 0x7B, 0x7D], () => LobbyApi.GetCfg().ToTask());
        Compare<LoginReply>("sign-in", LobbyApiDefine.Api_LoginByDevice, MessageBytes.Write(device), () => LobbyApi.LoginByDevice(device).ToTask());
        Log.Enabled = true;

        void Compare<TReply>(string what, string url, byte[] body, Func<Task> ask) where TReply : class, IExtensible, new()
        {
            var (plain, game) = (new List<double>(), new List<double>());
            for (var i = 0; i < Warm + Counted; i++)
            {
                // Signed before the clock runs: the plain client's time covers sending, receiving
                // and parsing, while the game's covers its whole call.
                using var request = new SignedRequest(url, body, $"{nonce++:x32}", TimeHelper.GetServerTimeMs(),
                    account.userId, account.token, GameDefine.GetRequestSignSalt(), false).Create();
                plain.Add(Time(() => Task.Run(async () =>
                {
                    using var reply = await http.SendAsync(request);
                    return MessageBytes.Read<TReply>(await reply.Content.ReadAsByteArrayAsync());
                })));
                game.Add(Time(ask));
            }
            // Drops the warm-up; of the 3,000 sorted times left, Quick takes index 750.
            var (usual, ours) = (Quick(plain[Warm..]), Quick(game[Warm..]));
            Console.WriteLine($"the game's {what,-9} {ours:0.000} ms, a plain client's {usual:0.000} ms  {ours / usual:0.00}x");
        }

        double Time(Func<Task> ask)
        {
            var begin = Stopwatch.GetTimestamp();
            // The game's thread must keep stepping while it waits, since the game's request comes
            // back to it. The plain request waits in the same loop, so both carry the cost of the
            // steps.
            for (var asked = ask(); !asked.IsCompleted;) kept.Game.Step(seconds: Clock.FixedStep);
            return Stopwatch.GetElapsedTime(begin).TotalMilliseconds;
        }
    }

    /// <summary>A quarter is quicker; other programs take their share of the rest.</summary>
    static double Quick(List<double> times) => times.Order().ElementAt(times.Count / 4);
}
