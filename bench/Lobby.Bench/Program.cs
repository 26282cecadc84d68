// dotnet run -c Release --project bench/Lobby.Bench
// What the lobby costs: the game's start beside its own, until its page stands, against one without; a request of the game, against
// a plain HttpClient that sends the same bytes; and a signed request, against asking for the time, which the lobby doesn't check.
using System.Diagnostics;
using Lobby.Bench;
using Lobby.Tests;
using Messages;

const int Rounds = 21, Requests = 500;

if (args is ["start", var with]) return GameStart.Play(with == "lobby");

GameStart.Compare(Rounds);
GameRequests.Compare();
var start = Stopwatch.GetTimestamp();
await using var test = await TestLobby.Start();
Console.WriteLine($"the lobby's start    {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0} ms");

using var game = new Game(test);
await game.SignIn();
var (plain, signed, storing) = (new List<double>(), new List<double>(), new List<double>());
for (var round = 0; round < Rounds; round++)
{
    plain.Add(await Time(() => new HttpRequestMessage(HttpMethod.Get, test.Host.Address + "getTime")));
    signed.Add(await Time(() => game.Request("api/WordGameService/GetCfg", [])));
    storing.Add(await Time(() => game.Request("api/WordUserService/loginByDevice", MessageBytes.Write(game.Proof))));
}
Report("the time", plain);
Report("a list", signed);
Report("a sign-in, stored", storing);
return 0;

void Report(string what, List<double> times) =>
    Console.WriteLine($"{what,-20} {Median(times):0.000} ms  {Median(times) / Median(plain):0.00}x");

static double Median(List<double> times) => times.Order().ElementAt(times.Count / 2);

// The requests are ready before the clock runs.
async Task<double> Time(Func<HttpRequestMessage> create)
{
    var requests = Enumerable.Range(0, Requests).Select(_ => create()).ToArray();
    var begin = Stopwatch.GetTimestamp();
    foreach (var request in requests)
    {
        using var reply = await game.Send(request);
        await reply.Content.ReadAsByteArrayAsync();
    }
    return Stopwatch.GetElapsedTime(begin).TotalMilliseconds / Requests;
}
