/*
 * Follows the game from its splash to the lobby, and what must hold around a start: kept data,
 * pauses, network, log, memory and frame rate. The folder belongs to the test and outlives the
 * world, so Restart can close one game and open the next on the same files. Launch chooses the
 * build and loads the first scene; ReachLoading waits until the splash has given way. A test that
 * launches and ends early should pass through Loading first, or its end waits for the workers.
 */
using System.Runtime.CompilerServices;
using Engine;

namespace WordSort.Tests;

public sealed partial class StartTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("start").FullName;
    /// <summary>
    /// Set in the constructor, since an initializer can't call Open, an instance method that reads
    /// folder.
    /// </summary>
    Headless game;

    public StartTests() => game = Open();

    public void Dispose()
    {
        // The world goes first: files it still held open could keep the folder from being deleted.
        game.Dispose();
        Directory.Delete(folder, true);
    }

    /// <summary>
    /// A new DataFolder on the same path each time, which is how a later world finds what an
    /// earlier one wrote.
    /// </summary>
    Headless Open() => new(new WorldSettings { OpenData = () => new DataFolder(folder) });

    /// <summary>
    /// Through IGame the tests play the part of the window and report pauses and low memory. Within
    /// this class the name hides the System namespace.
    /// </summary>
    IGame System => game.World;

    void Launch(BuildSettings? build = null)
    {
        // Must come before the scene is loaded, because a running game refuses another build with
        // an exception.
        GameDefine.Build = build ?? new BuildSettings();
        game.World.Scenes.Load("Launch");
    }

    void Restart(BuildSettings? build = null)
    {
        // The old game must have been launched, or Loading never comes. The new one is left at its
        // splash.
        ReachLoading();
        game.Dispose();
        game = Open();
        Launch(build);
    }

    void ReachLoading()
    {
        game.RunUntil(() => game.World.Scenes.Active.Name == "Loading");
        // What the splash left to workers comes back in these: the test's end would wait for it.
        game.Step(3);
    }

    [Fact]
    public void The_splash_rises_for_half_a_second_and_gives_way_to_Loading()
    {
        Launch();
        var looks = new List<string>();
        for (var i = 0; i < 5; i++)
        {
            // Five steps make 0.625 seconds, and the splash is still the active scene after the
            // last.
            game.Step(seconds: 0.125);
            Assert.Equal("Launch", game.World.Scenes.Active.Name);
            looks.Add(string.Join(" ", new[] { "Dark", "Bright", "Glow" }.Select(name =>
            {
                var layer = game.World.Find("Canvas/Picture/" + name)!;
                return $"{layer.Get<Image>()!.Alpha:0.00}x{layer.Box.Scale.X:0.00}";
            })));
        }
        // One row for each step. Dark and Bright cross over and add up to 1, as 0.17 and 0.83 do,
        // while the three layers grow to 1.06. Glow comes with Bright and is gone in the fifth
        // row.
        Assert.Equal(
        [
            "1.00x1.00 0.00x1.00 0.00x1.00",
            "0.17x1.05 0.83x1.05 0.83x1.05",
            "0.00x1.06 1.00x1.06 1.00x1.06",
            "0.00x1.06 1.00x1.06 0.63x1.06",
            "0.00x1.06 1.00x1.06 0.00x1.06",
        ], looks);

        ReachLoading();
        // Kept to compare: loading the scene a second time must not make a second GameMain.
        var main = GameMain.Inst;
        Assert.NotNull(main);
        game.RunUntil(() => SceneLoadManager.Instance.curScene == SceneType.Lobby);
        // A change of account passes here again.
        game.World.Scenes.Load("Loading");
        game.Run(1);
        Assert.Same(main, GameMain.Inst);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Kept_data_outlive_a_restart_but_not_a_change_of_the_servers()
    {
        Launch();
        PlayerPrefsUtils.SetString("name", "Ada");
        Utils.WriteTextFile(PathDefine.Tracks, "1", "a track");
        Restart();
        Assert.Equal("Ada", PlayerPrefsUtils.GetString("name"));
        Assert.True(File.Exists(PathDefine.Tracks + "1"));
        Assert.Empty(game.Errors);

        // Other servers than at the last start, so both the preferences and the tracks are
        // dropped. Restart has replaced game, so the single error is that of this new world.
        Restart(new BuildSettings(VersionType.TEST));
        Assert.Equal("", PlayerPrefsUtils.GetString("name"));
        Assert.False(Directory.Exists(PathDefine.Tracks));
        Assert.Single(game.Errors);
        Assert.Throws<InvalidOperationException>(() => GameDefine.Build = new BuildSettings(Development: true));

        PlayerPrefsUtils.SetString("name", "Ben");
        // The same servers as at the last start, though not the default ones: the data stay.
        Restart(new BuildSettings(VersionType.TEST));
        Assert.Equal("Ben", PlayerPrefsUtils.GetString("name"));
        // Lets the workers of this last splash finish before Dispose.
        ReachLoading();
    }

    /// <summary>A damaged one ends the process from a thread of the runtime.</summary>
    [Fact]
    public void The_list_of_needed_code_is_there_for_one_start_only()
    {
        using var data = new DataFolder(Path.Combine(folder, "other"));
        var list = data.PathOf("code-needed");
        File.WriteAllText(list, "");
        NeededCode.Ready(data);
        // If the file stayed, a damaged list would end the next start as well.
        Assert.False(File.Exists(list));
    }

    [Fact]
    public void Being_minimised_is_told_with_the_seconds_it_lasted()
    {
        Launch();
        // With its second picture the splash sets up what the lobby needs, should other threads be quick enough to bring it.
        game.Step();
        game.Step();
        game.World.Scenes.Load("Loading");
        // Nobody is asked for the time.
        game.World.Device.Network.Kind = NetworkKind.None;
        var told = new List<string>();
        EventManager.Instance.onApplicationResume.AddListener(seconds => told.Add($"resume {seconds}"));
        // The window's own coming and going at the start means nothing.
        System.Paused(false);
        Assert.Empty(told);
        game.Run(1);
        System.Paused(true);
        // Whole seconds are told and the rest is cut off: 90.7 becomes 90, not 91.
        game.Time.Advance(TimeSpan.FromSeconds(90.7));
        System.Paused(false);
        game.Run(1);
        System.LowMemory();
        Assert.Equal(["resume 90"], told);
        // Low memory is itself logged as an error, so it is expected here, and nothing besides.
        Assert.Equal(["Launcher.OnLowMemory()"], game.Errors);
    }

    [Fact]
    public void The_network_is_told_when_it_comes_and_goes()
    {
        var network = game.World.Device.Network;
        network.Kind = NetworkKind.None;
        SceneObject.Create("watcher").Add<Intel>();
        var told = new List<string>();
        var fails = true;
        EventManager.Instance.haveNet.AddListener(() =>
        {
            // Noted before the failure, so the failed call and its repetition give two entries.
            told.Add("have");
            if (!fails) return;
            fails = false;
            throw new InvalidOperationException("on purpose");
        });
        EventManager.Instance.lostNet.AddListener(() => told.Add("lost"));
        // Three seconds without a network and two with one bring no message yet; three more bring
        // both calls.
        game.Run(3);
        network.Kind = NetworkKind.Local;
        game.Run(2);
        Assert.Empty(told);
        // The listener that failed hears of it again.
        game.Run(3);
        Assert.Equal(["have", "have"], told);
        // From Local to Mobile nothing is told, as there was a network before. The first None
        // gives "lost", the second is no change.
        foreach (var next in new[] { NetworkKind.Mobile, NetworkKind.None, NetworkKind.None })
        {
            network.Kind = next;
            game.Run(5.1);
        }
        Assert.Equal(["have", "have", "lost"], told);
    }

    [Fact]
    public void A_development_build_writes_its_log_to_a_file_and_times_its_start()
    {
        Launch(new BuildSettings(Development: true));
        game.World.Scenes.Load("Loading");
        // A second helper beside the one of the running game; it must remove itself with its
        // object, as the last line checks.
        SceneObject.Create("another").Add<DebugHelper>();
        var worker = new Thread(() => Log.Warning("from a worker"));
        worker.Start();
        worker.Join();
        Log.Error("an error");
        game.Step(3);
        var lines = File.ReadAllText(Assert.Single(Directory.GetFiles(PathDefine.LogFolder)));
        Assert.Contains("-[Warning]from a worker\r\n", lines);
        Assert.Contains("-[Error]an error==>", lines);
        // The dot stops at the end of a line, so the tag, the break point and LangMgr must stand
        // in one entry.
        Assert.Matches(@"\[Warning\].*TimeBreakPoint--->.*LangMgr   Time:\d+", lines);
        Assert.Null(game.World.Find("another"));
    }

    [Fact]
    public void A_game_that_has_ended_leaves_the_memory()
    {
        // The game is played in a method of its own that is not inlined, so that no local or
        // temporary in this frame keeps the world alive.
        var ended = Play();
        // What other threads had begun for it may hold it a moment longer.
        for (var tries = 0; ended.IsAlive && tries < 500; tries++)
        {
            GC.Collect();
            GC.WaitForPendingFinalizers();
            Thread.Sleep(10);
        }
        Assert.False(ended.IsAlive);

        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference Play()
        {
            using var kept = KeptGame.Played();
            kept.ReachHome(passed: 23);
            new LevelPlayer(kept.Game).Enter();
            // The reference is weak and so doesn't hold the world; it is made before using
            // disposes the game.
            return new(kept.Game.World);
        }
    }

    [Fact]
    public void The_average_frame_rate_counts_when_there_are_enough_frames()
    {
        var counter = new FPSCounter(0, 100);
        var averages = new List<float>();
        for (var i = 0; i < 250; i++)
        {
            // Frame 50 takes no time and isn't counted. After i = 99 there are thus 99 frames and
            // the average still stands at 60; i = 100 brings the hundredth, giving 1 / 0.02 = 50.
            // At the end the last hundred frames all took 0.04, giving 25.
            game.Step(seconds: i == 50 ? 0 : i < 120 ? 0.02 : 0.04);
            counter.Update();
            if (i is 99 or 100 or 249) averages.Add(MathF.Round(counter.averageFPS, 2));
        }
        Assert.Equal([60, 50, 25], averages);
    }
}
