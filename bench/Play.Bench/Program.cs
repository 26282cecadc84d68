// dotnet run -c Release --project bench/Play.Bench
// A bot plays every level, saves on disk included. The ratio compares with merely reading the levels' files.
using System.Diagnostics;
using Engine;
using WordSort;
using WordSort.Tests;

using var game = new Headless();
ModuleCenter.Instance.Initialize();
ModuleCenter.Instance.ReloadCache();
var bot = new LevelBot(new Dice(7));

var campaign = Enumerable.Range(1, GameDefine.InsideLevelCount).Select(level => WordGameEnterData.CreateNormal(WordGameType.WordMatch, level)).ToArray();
// Days without a level map drop out, so fewer than 3000 may remain. This lookup runs before
// anything is timed.
var days = Enumerable.Range(0, 3000).Select(day => WordGameEnterData.CreateDaily(WordGameType.WordMatch, new DateTime(2024, 1, 1).AddDays(day)))
    .Where(day => ConfigHub.GetDailyLevelInfoLoader().GetLevelMap(day.level) != null).ToArray();
// One untimed level first, so that compiling the code it shares with the others doesn't count
// against the campaign.
bot.Play(campaign[0]);

Report("levels of the campaign", campaign, level => ConfigHub.GetLevelInfoLoader().GetLevelMap(level));
Report("daily levels", days, level => ConfigHub.GetDailyLevelInfoLoader().GetLevelMap(level));

void Report(string what, WordGameEnterData[] levels, Func<int, WordMapData?> read)
{
    var reading = Time(() => { foreach (var level in levels) read(level.level); });
    // Submits runs on over all levels, so only the difference belongs to this batch.
    var submits = bot.Submits;
    var playing = Time(() => { foreach (var level in levels) bot.Play(level); });
    // Dividing two TimeSpans gives a plain number: 6 s of playing over 0.5 s of reading prints
    // 12.0x.
    Console.WriteLine($"{levels.Length} {what,-24} {bot.Submits - submits} submits  {playing.TotalSeconds:0.00} s  {playing / reading:0.0}x");
}

static TimeSpan Time(Action action)
{
    var start = Stopwatch.GetTimestamp();
    action();
    return Stopwatch.GetElapsedTime(start);
}
