// dotnet run -c Release --project bench/Saves.Bench
// What it costs the main thread to keep a changed record, disk included. The ratio compares with the same bytes merely appended to a file.
using System.Diagnostics;
using Engine;
using wordmsg.game;
using WordSort;

const int Rounds = 2000;
using var game = new Headless();
GameDefine.Init();
ModuleCenter.Instance.Initialize();
LoginMgr.Instance.Init();

var level = new Archive<GameLevelArchive>();
level.Value.data = new() { level = 87, straight_win_count = 4, max_streak = 12, week_tick = 1_767_000_000_000 };
// Raising the version before each save makes the record differ from the one saved last.
Report("levels", level, () => level.Value.version++);

var days = new Archive<DailyLevelArchive>();
days.Value.data = new() { calendarData = new() };
for (var y = 2024; y < 2027; y++)
{
    var year = new YearData { y = y };
    // Every month gets 28 days, so the record holds 3 x 12 x 28 = 1008 of them.
    for (var month = 1; month <= 12; month++) year.month_days[month] = new Days { days = [.. Enumerable.Range(1, 28)] };
    days.Value.data.calendarData.calendar.Add(year);
}
Report("three years of daily levels", days, () => days.Value.version++);

var props = new Archive<PropArchive>();
for (var prop = 0; prop < 1000; prop++) props.Value.data.Add(new Prop { prop_id = prop, count = 100_000 });
Report("1,000 props", props, () => props.Value.version++);

// What the end of a level does before the next picture.
LoginMgr.Instance.isLogined = true;
Measured("a level won, with its gold", () =>
{
    // Disposed when the lambda returns, after both changes, so its end is part of the measured
    // time.
    using var piece = PlayerPrefsUtils.InOnePiece();
    UserAssetHub.LevelAsset.FinishLevel(true);
    PropAssetHelper.ToPropModifies([new(PropId.GOLD, 10)]);
});
Measured("a level lost, with its life", () =>
{
    UserAssetHub.LevelAsset.FinishLevel(false);
    UserAssetHub.PropAsset.AddProp(PropId.LIFE, 1);
    LifeMgr.Instance.ConsumeLife();
});

void Report<T>(string what, Archive<T> archive, Action change) where T : notnull => Measured(what, () =>
{
    change();
    archive.Save();
});

// Finds how many bytes one step adds to the preferences file, then times plain writes of that many
// bytes and the step itself. The first, uncounted step lets the file exist and settle before its
// length is taken. The step must not shrink the file, because a negative array length throws.
void Measured(string what, Action step)
{
    var kept = new FileInfo(game.World.Data.PathOf("preferences"));
    step();
    // FileInfo remembers the length it read, so it has to be refreshed before each look.
    kept.Refresh();
    var before = kept.Length;
    step();
    kept.Refresh();
    var bytes = new byte[kept.Length - before];
    // Without a buffer each Write goes straight to the system instead of gathering in memory.
    using var plain = new FileStream(game.World.Data.PathOf("plain"), FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0);
    var (bare, _) = Measure(() => plain.Write(bytes));
    var (median, slow) = Measure(step);
    Console.WriteLine($"{what,-30} {bytes.Length,7:N0} bytes  median {median,6:0.000} ms  99 of 100 within {slow,6:0.000} ms  {median / bare,5:0.0}x");
}

// Calls the step 2500 times: i runs from -500, and the rounds below zero only warm up. After
// sorting, times[1000] is the median and times[1980] the time that 99 of 100 rounds keep within.
static (double Median, double Slow) Measure(Action step)
{
    var times = new double[Rounds];
    for (var i = -Rounds / 4; i < Rounds; i++)
    {
        var start = Stopwatch.GetTimestamp();
        step();
        if (i >= 0) times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
    Array.Sort(times);
    return (times[Rounds / 2], times[Rounds * 99 / 100]);
}

sealed class Archive<T> : CacheWithKey<T> where T : notnull
{
    /// <summary>
    /// The key comes from the type alone, so two archives of the same T share it.
    /// </summary>
    protected override string RawKey => typeof(T).Name;
}
