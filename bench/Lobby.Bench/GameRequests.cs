using System.Diagnostics;
using Engine;
using Messages;
using WordSort;
using WordSort.Tests;

namespace Lobby.Bench;

/// <summary>Requests from the game's thread and back to it, in turns with those of a plain client.</summary>
static class GameRequests
{
    const int Warm = 5000, Counted = 5000;

    public static void Compare()
    {
        using var kept = new KeptGame();
        var account = kept.SignInAtLobby();
        // A development build would write each request into its log.
        Log.Enabled = false;
        using var http = kept.Game.World.Device.Network.OpenHttp(TimeSpan.FromMinutes(1), MessageBytes.MaxLength);
        var (plain, game) = (new List<double>(), new List<double>());
        for (var i = 0; i < Warm + Counted; i++)
        {
            using var request = new SignedRequest(LobbyApiDefine.Api_QueryConfigVersion, [0x0A, 0x02, 0x7B, 0x7D], $"{i:x32}", TimeHelper.GetServerTimeMs(),
                account.userId, account.token, GameDefine.GetRequestSignSalt(), false).Create();
            plain.Add(Time(() => Task.Run(async () =>
            {
                using var reply = await http.SendAsync(request);
                return MessageBytes.Read<wordmsg.game.GetCfgResp>(await reply.Content.ReadAsByteArrayAsync());
            })));
            game.Add(Time(() => LobbyApi.GetCfg().ToTask()));
        }
        Log.Enabled = true;
        var (usual, ours) = (Quick(plain[Warm..]), Quick(game[Warm..]));
        Console.WriteLine($"the game's request   {ours:0.000} ms, a plain client's {usual:0.000} ms  {ours / usual:0.00}x");

        double Time(Func<Task> ask)
        {
            var begin = Stopwatch.GetTimestamp();
            for (var asked = ask(); !asked.IsCompleted;) kept.Game.Step(seconds: Clock.FixedStep);
            return Stopwatch.GetElapsedTime(begin).TotalMilliseconds;
        }
    }

    /// <summary>A quarter is quicker; other programs take their share of the rest.</summary>
    static double Quick(List<double> times) => times.Order().ElementAt(times.Count / 4);
}
