// dotnet run -c Release --project bench/Lobby.Bench
// What the lobby costs: the game's start beside its own, until its page stands, against one without; a request of the game, against
// a plain HttpClient that sends the same bytes; a signed request, against asking for the time, which the lobby doesn't check; and a page
// of the race, against one of the levels.
using System.Diagnostics;
using Lobby.Bench;
using Lobby.Tests;
using Messages;
using wordmsg;
using wordmsg.activity;
using wordmsg.game;
using wordmsg.rank;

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

await game.SignIn();
var season = (await game.Ask<VoidRequest, GetCfgResp>("api/WordGameService/GetActivityCfg", new())).FileConfigInfos.Single(table => table.fileType == 1).publishVersion;
var page = new PageRequest { page = 1, count = 50 };
var (levels, race, longest) = (new List<double>(), new List<double>(), new List<double>());
for (var round = 0; round < Rounds; round++)
{
    levels.Add(await Time(() => game.Request("api/WordRankService/UserLevelRank", MessageBytes.Write(new PlayerRequest { page = page }))));
    race.Add(await Time(() => game.Request("api/WordWinningService/WinSteakRankPage", MessageBytes.Write(new WinSteakRankPageReq { page = page, activityId = (int)season }))));
    longest.Add(await Time(() => game.Request("api/WordWinningService/WinSteakAllRankPage", MessageBytes.Write(new WinSteakRankPageReq { page = page }))));
}
Console.WriteLine($"a page of the levels {Median(levels):0.000} ms, of the race {Median(race):0.000} ms  {Median(race) / Median(levels):0.00}x, of the longest runs {Median(longest) / Median(levels):0.00}x");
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
