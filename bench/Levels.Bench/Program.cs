// dotnet run -c Release --project bench/Levels.Bench
// What it costs the main thread to have a level's map. The ratio compares with reading the map's text alone.
using System.Diagnostics;
using Engine;
using WordSort;

const int Levels = GameDefine.InsideLevelCount;
using var game = new Headless();
ModuleCenter.Instance.Initialize();
ModuleCenter.Instance.ReloadCache();
// Off before the first map is asked for, so no download mixes into the times.
game.World.Device.Network.Kind = NetworkKind.None;

// Timed by itself, because what is set up only once would distort the median of the rest.
var start = Stopwatch.GetTimestamp();
var loader = ConfigHub.GetLevelInfoLoader();
loader.GetLevelMap(1);
Console.WriteLine($"the first one, with the table of versions and the start of JSON: {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0} ms");

// All texts are in memory before the clock runs, level n at index n - 1.
var texts = Enumerable.Range(1, Levels).Select(level => game.World.Assets.Text("Level/WordGameLevel/" + level)!).ToArray();
// Parsing alone is the divisor in Report, so it has to be measured before the first call of that.
var (bare, _) = Measure(level => JsonConvertUtils.FromJson<WordMapData>(texts[level - 1]));
Report("built-in", level => loader.GetLevelMap(level));
Report("built-in, of the last day", _ => ConfigHub.GetDailyLevelInfoLoader().GetLevelMap(20311231));
Report("version", level => loader.GetLocalLevelVersion(level));

// As if all of them had been published anew.
Utils.WriteEncryptedFile(PathDefine.CDNConfigs, "Level/LevelVersionDicKey", JsonConvertUtils.ToJson(Enumerable.Range(1, Levels).ToDictionary(level => level, level => "v" + level)));
for (var level = 1; level <= Levels; level++) Utils.WriteEncryptedFile(PathDefine.Levels, level + ".json", texts[level - 1]);
// A new loader, so nothing that the first one holds can answer in place of the files just written.
loader = new LevelInfoLoader();
Report("newer", level => loader.GetLevelMap(level));

void Report(string what, Action<int> load)
{
    var (median, slow) = Measure(load);
    Console.WriteLine($"{what,-26} median {median,6:0.000} ms  99 of 100 within {slow,6:0.000} ms  {median / bare,5:0.0}x");
}

static (double Median, double Slow) Measure(Action<int> load)
{
    var times = new double[Levels];
    // Each round overwrites the times of the one before, so only the third counts and the first
    // two warm up.
    for (var round = 0; round < 3; round++)
    {
        for (var level = 1; level <= Levels; level++)
        {
            var start = Stopwatch.GetTimestamp();
            load(level);
            times[level - 1] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
    }
    Array.Sort(times);
    // Both are indexes into the sorted times: with 200 levels they would be 100 and 198.
    return (times[Levels / 2], times[Levels * 99 / 100]);
}
