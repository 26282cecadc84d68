/*
 * Follows the system table from its announcement through download and keeping to the next start,
 * with purchasePrice showing which copy counts. Publish puts a version on the server, Announce
 * tells ConfigMgr of it, and Take does both and runs the game until the price appears. Restart
 * opens the same data folder with a new game, while the server keeps its files and its list of
 * requests. A restart without a network therefore shows only what was kept or built in.
 */
using Engine;

namespace WordSort.Tests;

/// <summary>Tables that are published while the game is out there. The price of lives stands for all that they tell.</summary>
public sealed class PublishedTableTests : IDisposable
{
    /// <summary>
    /// The number by which ConfigMgr knows the system table, and the price in the copy that ships
    /// with the game. BuiltIn must follow if that copy changes.
    /// </summary>
    const int System = 1, BuiltIn = 150;

    readonly string all = Directory.CreateTempSubdirectory("tables").FullName;
    readonly string folder;
    readonly FileServer server = new();
    Headless game;

    /// <summary>
    /// The data sits one level below the temporary folder, which leaves room beside it for the
    /// copies of the kill test; Dispose removes them together.
    /// </summary>
    public PublishedTableTests() => game = Start(folder = all + "/data");

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
        Directory.Delete(all, true);
    }

    Headless Start(string data, NetworkKind network = NetworkKind.Local)
    {
        var started = new Headless(new WorldSettings { OpenData = () => new DataFolder(data) });
        // Network and server are set before ConfigMgr starts, so a game without a network is
        // without it from its first table on.
        started.World.Device.Network.Kind = network;
        GameDefine.Build = new BuildSettings(Servers: server);
        GameDefine.Init();
        ConfigMgr.Instance.Initialize();
        return started;
    }

    void Restart(NetworkKind network = NetworkKind.Local)
    {
        game.Dispose();
        game = Start(folder, network);
    }

    static int Price => ConfigHub.GetSystemConfigLoader().GetConfig()!.purchasePrice;

    static string Kept(string name) => PathDefine.CDNConfigs + name;

    void Publish(long version, int price) => server.Files[$"Config/System/System_{version}"] = $"{{ \"lifeCap\": 5, \"purchasePrice\": {price} }}";

    void Announce(long version)
    {
        // From the first frame on, awaited work comes back to the game and not to the test's runner.
        game.Step();
        ConfigMgr.Instance.CheckVersion(System, version);
    }

    void Take(long version, int price)
    {
        Publish(version, price);
        Announce(version);
        game.RunUntil(() => Price == price);
    }

    [Fact]
    public void Without_a_network_all_tables_are_there_at_once_and_are_read_one_by_one()
    {
        Restart(NetworkKind.None);
        using var free = new ManualResetEventSlim();
        // Occupies each worker, so no table can be read in the background until the event is set.
        for (var i = 0; i < game.World.Workers.MaximumConcurrencyLevel; i++) game.World.Workers.Run(free.Wait);
        // Who asks does not wait for a worker.
        Assert.Equal(BuiltIn, Price);
        game.Run(1);
        Assert.NotEmpty(ConfigHub.GetMallLoader().GetItems());
        // With the workers blocked, only tables that were asked for can be read, so the part stays
        // below 1.
        Assert.InRange(ConfigMgr.Instance.LoadedPart, 0, 0.9f);
        free.Set();
        game.RunUntil(() => ConfigMgr.Instance.LoadedPart == 1);

        Restart(NetworkKind.None);
        var parts = new HashSet<float>();
        // Add is true only for a value not seen before, so the run ends in the frame where 1 first
        // appears, and the set then holds each step on the way.
        game.RunUntil(() => parts.Add(ConfigMgr.Instance.LoadedPart) && parts.Contains(1));
        Assert.True(parts.Count > 8, $"Read in {parts.Count} steps");
        Assert.Empty(game.Errors);
        Assert.Empty(server.Asked);
    }

    [Fact]
    public void A_published_price_counts_at_once_and_after_a_restart()
    {
        Take(43, 77);
        Take(44, 78);
        // The file of version 43 is gone as soon as its successor is kept.
        Assert.Equal(["System_44"], Directory.GetFiles(Kept("System")).Select(Path.GetFileName));
        Restart(NetworkKind.None);
        Assert.Equal(78, Price);

        Restart();
        // The kept version is announced again and asks for nothing: the two requests are those for
        // 43 and 44 before the restart.
        Announce(44);
        game.Run(0.5);
        Assert.Equal(2, server.Asked.Count);
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData("a page", "<html>Please log in</html>")]
    [InlineData("an apology", """{ "code": 401, "message": "Please log in" }""")]
    [InlineData("nothing", "")]
    [InlineData("half a table", """{ "lifeCap": 5, "purchasePr""")]
    [InlineData("another kind", """{ "purchasePrice": { "gold": 5 } }""")]
    [InlineData("too much", null)]
    [InlineData("no file", "missing")]
    [InlineData("half an answer", "broken")]
    public void What_is_no_table_changes_nothing_and_is_asked_for_again(string what, string? text)
    {
        Take(43, 77);
        Publish(44, 78);
        var path = "Config/System/System_44";
        if (text == "missing") server.Files.Clear();
        else if (text == "broken") server.Breaks = true;
        else server.Files[path] = text ?? server.Files[path].PadRight(5 << 20);
        Announce(44);
        game.RunUntil(() => game.Errors.Any());
        Assert.True(Price == 77, what);
        Restart(NetworkKind.None);
        Assert.Equal(77, Price);

        Restart();
        server.Breaks = false;
        // Publishes again because the case above may have cleared or replaced the file. The same
        // version must be asked for anew after its failure.
        Take(44, 78);
    }

    [Fact]
    public void An_older_table_counts_until_the_game_ends()
    {
        Take(43, 77);
        // A lower number that is announced later does count in the running game, but after the
        // restart the kept version 43 is back.
        Take(42, 76);
        Restart();
        Assert.Equal(77, Price);
    }

    [Fact]
    public void Of_two_tables_on_their_way_the_later_one_counts()
    {
        var late = new TaskCompletionSource();
        // The server holds back its answer for 43 until the task completes, so 44 overtakes it.
        server.Held["Config/System/System_43"] = late.Task;
        Publish(43, 77);
        Announce(43);
        Take(44, 78);
        late.SetResult();
        game.RunUntil(() => server.Asked.Count == 2);
        // Checks each of 100 frames, with a short real pause in between, so that the late answer
        // has time to arrive and would be caught even if it counted only briefly.
        for (var i = 0; i < 100; i++)
        {
            game.Step();
            Thread.Sleep(1);
            Assert.Equal(78, Price);
        }
        Restart();
        Assert.Equal(78, Price);
    }

    [Theory]
    [InlineData("System/System_43", null)]
    [InlineData("System/System_43", "")]
    [InlineData("System/System_43", """{ "purchasePr""")]
    [InlineData("CfgVersionInfo", "[{")]
    public void A_damaged_copy_gives_way_to_the_built_in_one_until_the_next_announcement(string file, string? text)
    {
        Take(43, 77);
        if (text == null) File.Delete(Kept(file));
        else File.WriteAllText(Kept(file), text);
        // Here the price is asked for straight after the start, so the damage is met by the one
        // who asks.
        Restart(NetworkKind.None);
        Assert.Equal(BuiltIn, Price);
        Assert.NotEmpty(game.Errors);

        // Also when the worker finds the damage.
        Restart();
        game.RunUntil(() => ConfigMgr.Instance.LoadedPart == 1);
        Assert.Equal(BuiltIn, Price);
        // Version 43 was held before, but a damaged copy must not count as held, or this
        // announcement would fetch nothing.
        Announce(43);
        game.RunUntil(() => Price == 77);
        Restart();
        Assert.Equal(77, Price);
    }

    /// <summary>In place of what the folder held.</summary>
    static void Copy(string folder, string source)
    {
        // Leftovers are removed first, otherwise files of an earlier step would mix with the state
        // that is copied.
        FileUtil.DeleteDirectory(folder);
        foreach (var file in Directory.EnumerateFiles(source, "*", SearchOption.AllDirectories))
            SafeFile.Write(Path.Combine(folder, Path.GetRelativePath(source, file)), File.ReadAllBytes(file));
    }

    [Fact]
    public void Killed_at_any_step_of_keeping_a_table_the_game_finds_the_old_or_the_new_one()
    {
        if (!OperatingSystem.IsLinux()) return;
        var (before, killed) = (all + "/before", all + "/killed");
        Take(43, 77);
        // The game is closed while its folder is copied, so the copy is a settled state with
        // version 43.
        game.Dispose();
        Copy(before, folder);
        game = Start(folder);
        using var changes = new FileChanges(folder + "/NoDelete/");
        Take(44, 78);
        // The old table is deleted last, so its deletion shows that the recording is complete.
        game.RunUntil(() => changes.Seen.Any(change => change.Deleted));

        var prices = new List<int>();
        foreach (var change in changes.Seen)
        {
            // The folder "before" moves on by one recorded change each round. The game runs on a
            // fresh copy, because it may write to its folder and would spoil the later steps.
            change.Repeat(before + "/NoDelete/");
            Copy(killed, before);
            game.Dispose();
            game = Start(killed, NetworkKind.None);
            prices.Add(Price);
            game.World.Device.Network.Kind = NetworkKind.Local;
            // Where the old price was found, the interrupted version must still be obtainable.
            if (Price == 77) Take(44, 78);
        }
        // A file beside, then its name, for the table and for the versions; then the old table goes.
        Assert.Equal([77, 77, 77, 78, 78], prices);
    }

    [Fact]
    public void Copies_of_another_version_of_the_game_are_forgotten()
    {
        Take(43, 77);
        PlayerPrefsUtils.SetInt("ConfigLastVersionKey", GameDefine.IntVersion - 1);
        Restart();
        Assert.Equal(BuiltIn, Price);
        Assert.False(Directory.Exists(PathDefine.CDNConfigs));
        // The folder was removed as a whole, so this also shows that it is made again when needed.
        Take(43, 77);
    }
}
