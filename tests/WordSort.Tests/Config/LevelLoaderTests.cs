/*
 * Checks how the campaign and daily loaders choose between a built-in map and a published one.
 * Publish puts a map on the server and announces its version to a loader, Take also runs the game
 * until that map counts, and Look reduces the loader's answer to one string. Restart starts
 * another game on the same data folder, so what it shows comes from kept files or from the
 * built-in maps. The server outlives a restart, so server.Asked counts the requests of the whole
 * test.
 */
using Engine;
using wordmsg.game;

namespace WordSort.Tests;

/// <summary>Levels from the game's own files, and newer ones that are published while it is out there.</summary>
public sealed class LevelLoaderTests : PublishedTests
{
    const int Day = 20260214;

    /// <summary>
    /// Runs inside the base constructor and again on each Restart, before the new game is assigned
    /// to the game field; code here must not use that field.
    /// </summary>
    protected override void Begin()
    {
        ConfigMgr.Instance.Initialize();
        ModuleCenter.Instance.Initialize();
        ModuleCenter.Instance.ReloadCache();
    }

    static LevelLoadBase Campaign => ConfigHub.GetLevelInfoLoader();
    static LevelLoadBase Daily => ConfigHub.GetDailyLevelInfoLoader();

    /// <summary>A level's version and the first word that a player meets: both are the published ones or neither is.</summary>
    static string Look(LevelLoadBase loader, int level)
    {
        // A built-in map has a version of 32 characters and a first word without "of ". A mix such
        // as version "v1" with a built-in word gives "v1 word", which matches neither expected
        // form. A level without a map also falls to the second form, because a null word is not
        // equal to false.
        var (version, word) = (loader.GetLocalLevelVersion(level), loader.GetLevelMap(level)?.g[0].ws[0]);
        return version.Length == 32 && word?.StartsWith("of ") == false ? "built-in" : $"{version} {word}";
    }

    void Publish(LevelLoadBase loader, int level, string version, string? text = null)
    {
        // The first word repeats the version, so Look can tell from the map itself which
        // publication it came from.
        server.Files[$"level/{version}.json"] = text ?? $$"""{ "r": 1, "d": 0, "g": [{ "ws": ["of {{version}}", "b", "c", "d"], "k": 1, "n": "Letters" }] }""";
        loader.TakePublished(new() { data = { new LevelInfo { level = level, md5Code = version } } });
    }

    void Take(LevelLoadBase loader, int level, string version)
    {
        // The announcement alone is not enough: the map has to arrive from the server, so frames
        // run until version and word agree.
        Publish(loader, level, version);
        game.RunUntil(() => Look(loader, level) == $"{version} of {version}");
    }

    [Fact]
    public void Every_level_and_every_day_is_there_without_a_network_and_has_a_version()
    {
        game.World.Device.Network.Kind = NetworkKind.None;
        var today = TimeHelper.GetServerDateTime();
        // Days are numbered as year, month and day in one figure: 14 February 2026 is 2026 * 10000
        // + 2 * 100 + 14 = 20260214.
        var levels = Enumerable.Range(1, GameDefine.InsideLevelCount).Select(level => (Campaign, level))
            .Append((Daily, today.Year * 10000 + today.Month * 100 + today.Day));
        Assert.All(levels, each =>
        {
            var map = each.Item1.GetLevelMap(each.Item2);
            Assert.Equal((each.Item2, 0), (map!.Level, map.scheme));
            Assert.Equal(32, each.Item1.GetLocalLevelVersion(each.Item2).Length);
        });
        // The daily map was asked for last, but from the other loader, so the campaign loader
        // still holds its highest level.
        Assert.Equal(GameDefine.InsideLevelCount, ConfigHub.GetLevelInfoLoader().CurrentWordLevelMap?.Level);
        Assert.Empty(game.Errors);

        // One past the end gives no map and an empty version. Only the request for the map reports
        // an error, as Assert.Single shows after both calls.
        Assert.Null(Campaign.GetLevelMap(GameDefine.InsideLevelCount + 1));
        Assert.Equal("", Campaign.GetLocalLevelVersion(GameDefine.InsideLevelCount + 1));
        Assert.Contains("level:2001的关卡配置2001.json", Assert.Single(game.Errors));
    }

    [Fact]
    public void A_newer_map_comes_ahead_and_stays_until_the_game_is_updated()
    {
        Take(Campaign, 12, "v1");
        Take(Campaign, 12, "v2");
        Take(Daily, Day, "d1");
        Restart();
        game.World.Device.Network.Kind = NetworkKind.None;
        Assert.Equal("v2 of v2", Look(Campaign, 12));
        Assert.Equal("d1 of d1", Look(Daily, Day));
        Assert.Equal("built-in", Look(Campaign, 13));
        game.World.Device.Network.Kind = NetworkKind.Local;
        // This version is already kept, so announcing it again asks for nothing: the three
        // requests are v1, v2 and d1 from before the restart.
        Publish(Campaign, 12, "v2");
        game.Run(0.5);
        Assert.Equal(3, server.Asked.Count);

        // Makes the folder look as if another build had used it last. The next start then drops
        // the kept maps of both loaders.
        PlayerPrefsUtils.SetInt("ConfigLastVersionKey", GameDefine.IntVersion - 1);
        PlayerPrefsUtils.Save();
        Restart();
        Assert.Equal("built-in", Look(Campaign, 12));
        Assert.Equal("built-in", Look(Daily, Day));
        Assert.Empty(Directory.GetFiles(PathDefine.Levels, "*", SearchOption.AllDirectories));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void The_next_level_is_announced_as_hard_as_the_map_that_came_for_it()
    {
        var levels = ConfigHub.GetLevelInfoLoader();
        // The level is loaded ahead before anything is published, so the later change to 2 shows
        // that a newer map replaces one that was already prepared.
        levels.PreLoadLevel();
        game.Step();
        Assert.Equal(0, levels.GetCurrentDifficulty());
        Publish(Campaign, 1, "v1", """{ "r": 1, "d": 2, "g": [{ "ws": ["a", "b", "c", "d"], "k": 1, "n": "Letters" }] }""");
        game.RunUntil(() => levels.GetCurrentDifficulty() == 2);
    }

    [Theory]
    [InlineData(0, "(1, 20)")]
    [InlineData(1990, "(1991, 2000)")]
    [InlineData(2000, "")]
    public void It_looks_twenty_levels_ahead_and_not_beyond_the_last(int passed, string upcoming)
    {
        UserAssetHub.LevelAsset.SetLevel(passed);
        // From 1990 the range would run to 2010 and is cut at 2000. From 2000 it would start
        // beyond the last level, so there is no range, and null prints as an empty string.
        Assert.Equal(upcoming, $"{Campaign.GetUpcoming()}");
    }

    [Theory]
    [InlineData("2026-03-01", "(20260301, 20260301)")]
    [InlineData("2026-03-03", "(20260301, 20260303)")]
    [InlineData("2026-03-20", "(20260315, 20260320)")]
    public void It_looks_back_at_days_of_this_month(string today, string upcoming)
    {
        // The clock stands at the first moment of the day at UTC-5. The range reaches five days
        // back, 15 to 20 March, but stops at the first of the month: on 3 March it starts at the
        // 1st.
        TimeHelper.SetServerTime(new DateTimeOffset(DateTime.Parse(today), TimeSpan.FromHours(-5)).ToUnixTimeMilliseconds(), 0);
        Assert.Equal(upcoming, $"{Daily.GetUpcoming()}");
    }

    [Theory]
    [InlineData(WordLevelType.Normal, 12)]
    [InlineData(WordLevelType.Daily, Day)]
    public void Nobodys_words_change_during_a_level(WordLevelType type, int level)
    {
        var loader = type == WordLevelType.Normal ? Campaign : Daily;
        var module = ModuleCenter.GetWordGameModule()!;
        module.EnterGame(new WordGameEnterData(WordGameType.WordMatch, type, level, new DateTime(2026, 2, 14)));
        Assert.True(module.IsPlaying());
        Publish(loader, level, "v1");
        game.RunUntil(() => server.Asked.Count == 1);
        // The request has been made by now; the extra half second gives its answer time to arrive,
        // so that a change of words would show.
        game.Run(0.5);
        Assert.Equal("built-in", Look(loader, level));

        // The same number of the other kind is another level.
        Take(type == WordLevelType.Normal ? Daily : Campaign, level, "other");
        module.LeaveGame();
        // The same version counts once the level is left and it is announced again, so holding it
        // back did not mark it as taken.
        Take(loader, level, "v1");
    }

    [Theory]
    [InlineData("a page", "<html>Please log in</html>")]
    [InlineData("an apology", """{ "code": 401, "message": "Please log in" }""")]
    [InlineData("nothing", "")]
    [InlineData("half a map", """{ "r": 1, "g": [{ "ws": ["a", "b" """)]
    [InlineData("no groups", """{ "r": 1, "g": [null] }""")]
    [InlineData("three words", """{ "r": 1, "g": [{ "ws": ["a", "b", "c"], "k": 1, "n": "Letters" }] }""")]
    public void What_nobody_could_play_replaces_nothing(string what, string text)
    {
        // With v1 in place first, the check below tells keeping the current map from falling back
        // to the built-in one.
        Take(Campaign, 12, "v1");
        Publish(Campaign, 12, "v2", text);
        game.RunUntil(() => game.Errors.Any());
        Assert.True(Look(Campaign, 12) == "v1 of v1", what);
        // The refused version is accepted when it is announced again with a proper map, so a
        // failure does not rule out its number.
        Take(Campaign, 12, "v2");
    }

    [Fact]
    public void A_version_that_would_lead_an_address_astray_is_not_asked_for()
    {
        string[] versions = ["", "../Config/System/System_1", "v1?x=", "v1#", "%2e%2e", "//example.com/v1", "v 1", "v1\r\nHost: x", "é", new('a', 65)];
        foreach (var version in versions) Publish(Campaign, 12, version);
        // There is no level 0. Its version is well formed, so the level number alone must stop the
        // request.
        Publish(Campaign, 0, "v1");
        game.Run(0.5);
        Assert.Empty(server.Asked);
        // The errors match the bad versions in number, so the announcement for level 0 adds none.
        Assert.Equal(versions.Length, game.Errors.Count());
    }

    [Theory]
    [InlineData("NoDelete/Levels/12.json", null)]
    [InlineData("NoDelete/Levels/12.json", "{")]
    [InlineData("NoDelete/Levels/12.json", "AAAA")]
    [InlineData("NoDelete/CDNConfigs/Level/LevelVersionDicKey", null)]
    [InlineData("NoDelete/CDNConfigs/Level/LevelVersionDicKey", "[{")]
    [InlineData("NoDelete/CDNConfigs/Level/LevelVersionDicKey", "null")]
    [InlineData("NoDelete/CDNConfigs/Level/LevelVersionDicKey", """{ "12": null }""")]
    public void A_damaged_copy_gives_way_to_the_built_in_map_until_the_next_look_out(string file, string? text)
    {
        Take(Campaign, 12, "v1");
        Take(Daily, Day, "d1");
        file = Path.Combine(folder, file);
        if (text == null) File.Delete(file);
        else File.WriteAllText(file, text);
        Restart();
        Assert.Equal("built-in", Look(Campaign, 12));
        // Damage to the campaign's map or its list of versions must not reach the daily maps,
        // whose versions are kept apart.
        Assert.Equal("d1 of d1", Look(Daily, Day));
        // The version is the one that was kept before, yet it has to be fetched again; a leftover
        // entry in the list must not pass for a usable map.
        Take(Campaign, 12, "v1");
        Restart();
        Assert.Equal("v1 of v1", Look(Campaign, 12));
    }

    [Fact]
    public void Killed_while_it_keeps_a_map_the_game_never_takes_its_version_for_that_of_another()
    {
        // On other systems this test passes without checking anything.
        if (!OperatingSystem.IsLinux()) return;
        const string Map = "Levels/12.json", Versions = "CDNConfigs/Level/LevelVersionDicKey";
        Take(Campaign, 12, "v1");
        using (var changes = new FileChanges(folder + "/NoDelete/"))
        {
            Take(Campaign, 12, "v2");
            game.RunUntil(() => changes.Seen.Count(change => change.Before != null) == 3);
            // The list of versions is replaced before the map and again after it. Between the two,
            // no version is on record for the map, so an old map cannot pass for v2 nor a new one
            // for v1.
            Assert.Equal([Versions, Map, Versions], changes.Seen.Where(change => change.Before != null).Select(change => change.Name));
        }
        // After the first of these steps and after the second one; after the third all is well.
        foreach (var kept in (string[])["v1", "v2"])
        {
            // Rebuilds the folder of a killed game: an empty list beside the old map v1 stands for
            // the first step, beside the new map v2 for the second.
            Take(Campaign, 12, kept);
            Utils.WriteEncryptedFile(PathDefine.CDNConfigs, "Level/LevelVersionDicKey", "{}");
            Restart();
            Assert.Equal("built-in", Look(Campaign, 12));
        }
    }
}
