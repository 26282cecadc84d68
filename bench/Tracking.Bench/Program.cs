// dotnet run -c Release --project bench/Tracking.Bench
// What players could notice of the tracking: its share of the frame in which a level is won, and how much longer a new process needs to the
// lobby when 50 full files wait there. The starts take turns, because other programs take their share of the computer.
using System.Diagnostics;
using Kestrow;
using SkiaSharp;
using wordmsg;
using WordSort;
using WordSort.Tests;

const int Wins = 40, Starts = 15, Files = 50, RecordsInAFile = 100, LevelWithAChest = 24;

if (args is [var played])
{
    // One start, told to the process that compares them.
    var (child, _) = LevelPlayer.Start(new DirectoryInfo(played));
    child.RunUntil(() => MainUI.Instance is { blockOperate: false });
    Console.WriteLine((DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds);
    Environment.Exit(0);
}

var (full, empty) = (Directory.CreateTempSubdirectory("tracking"), Directory.CreateTempSubdirectory("tracking"));
try
{
    CompareWins();
    CompareStarts();
}
finally
{
    full.Delete(true);
    empty.Delete(true);
}

void CompareWins()
{
    var (game, player) = LevelPlayer.Start(full);
    using (game)
    using (var surface = SKSurface.Create(new SKImageInfo(540, 1202)))
    {
        surface.Canvas.Scale(0.5f);
        player.ReachHome();
        GuideMgr.Instance.FinishAll();
        List<double> frames = [], saving = [], tracking = [];
        for (var win = 0; win < Wins; win++)
        {
            UserAssetHub.LevelAsset.SetLevel(LevelWithAChest - 1);
            ModuleCenter.GetWordGameModule()!.EnterGame(WordGameEnterData.CreateNormal(WordGameType.WordMatch, LevelWithAChest));
            game.Run(1.5);
            var level = player.Screen.game;
            while (player.Level.finishCount < player.Level.TotalGroupCount - 1) Choose(level).Submit();
            game.Run(1);
            Choose(level);
            frames.Add(Time(() =>
            {
                level.Submit();
                game.Step();
                game.World.Draw(surface.Canvas, 0.5f);
            }));
            // A win is saved in one piece, whether it tells of itself or not.
            saving.Add(Time(() => SaveWin(() => { })));
            tracking.Add(Time(() => SaveWin(TellWin)));
            ModuleCenter.GetWordGameModule()!.LeaveGame();
            game.Run(1);
        }
        var (frame, share) = (Median(frames), Median(tracking) - Median(saving));
        Console.WriteLine($"the frame of a win    {frame:0.00} ms, of which tracking {share:0.000} ms   {frame / (frame - share):0.000}x");
    }

    WordMatchGame Choose(WordMatchGame level)
    {
        foreach (var pos in player.FindGroup()) level.ToggleSlot(pos);
        return level;
    }
}

static void SaveWin(Action tell)
{
    using var piece = PlayerPrefsUtils.InOnePiece();
    GoldMgr.Instance.AddGold(1);
    tell();
}

// The same that the win of a level with a chest tells.
static void TellWin()
{
    UserAssetTrack.TrackPropsGain([new(PropId.MATCHSTARTHINTPROP, 1), new(PropId.GOLD, 50)], eTrackType.LEVEL_REWARD, "");
    TrackSDK.TrackLevelReached(LevelWithAChest);
    TrackMgr.Instance.SendEvent("401028", "level_finish", EventType.Composite, "", JsonConvertUtils.ToJson(
        new { level_id = LevelWithAChest, level_type = "Normal", result_type = 1, level_scheme = 1, level_duration = 60_000L }));
}

void CompareStarts()
{
    // Both have played; one has never found a lobby.
    Start(full);
    Start(empty);
    foreach (var left in full.GetDirectories("ServerTrack", SearchOption.AllDirectories)) left.Delete(true);
    var records = Enumerable.Range(0, RecordsInAFile).Select(number => new Buried
    {
        uuid = "somebody", user_id = "1234567", os_version = "A system 12", event_name = "gold_change", url = "coin_flow", data_id = $"{number:x32}",
        ext_info = Enumerable.Range(0, 10).ToDictionary(each => $"attribute {each}", each => new AnyValue { intValue = each }),
    }).ToList();
    var folder = Path.Combine(full.FullName, "NoDelete/ServerTrack/somebody/");
    for (var file = 1; file <= Files; file++) Utils.WriteEncryptedFile(folder, $"GameTrack_{file}", JsonConvertUtils.ToJson(records));

    List<double> waiting = [], none = [];
    for (var start = 0; start < Starts; start++)
    {
        waiting.Add(Start(full));
        none.Add(Start(empty));
    }
    Console.WriteLine($"a start to the lobby  {Median(waiting):0} ms with {Files} waiting files, {Median(none):0} ms with none   {Median(waiting) / Median(none):0.000}x");
}

static double Start(DirectoryInfo folder)
{
    using var process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, folder.FullName) { RedirectStandardOutput = true, RedirectStandardError = true })!;
    var told = process.StandardOutput.ReadToEnd();
    process.WaitForExit();
    return double.Parse(told.Trim().Split('\n')[^1]);
}

static double Time(Action action)
{
    var start = Stopwatch.GetTimestamp();
    action();
    return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
}

static double Median(List<double> times) => times.Order().ElementAt(times.Count / 2);
