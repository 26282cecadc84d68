/*
 * Checks the tables that come with the game: their columns, their loading at the start, and
 * whether the pictures, texts and events they name can be found. Each test has a game of its own
 * whose data lies in a temporary folder. Most tests ask the loaders directly; the one about the
 * start runs the loading itself, as a coroutine that needs some steps of the game.
 */
using Engine;

namespace WordSort.Tests;

public sealed partial class BuiltInTableTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("tables").FullName;
    Headless game;

    public BuiltInTableTests() => game = Open();

    /// <summary>
    /// The game goes first, since it may still hold files in the folder that is deleted next.
    /// </summary>
    public void Dispose()
    {
        game.Dispose();
        Directory.Delete(folder, true);
    }

    Headless Open() => new(new WorldSettings { OpenData = () => new DataFolder(folder) });

    [Fact]
    public void Every_row_has_all_columns_of_its_record_and_no_others()
    {
        // The faults of all five tables are gathered before the check, so one failure names them
        // all.
        List<string> faults =
        [
            .. TableCheck.Run<List<HeadCfg>>("Config/HeadCfg"),
            .. TableCheck.Run<List<HeadFrameCfg>>("Config/HeadFrameCfg"),
            .. TableCheck.Run<List<BadgeCfg>>("Config/BadgeCfg"),
            .. TableCheck.Run<List<NameFacadeCfg>>("Config/NameFacadeCfg"),
            .. TableCheck.Run<List<TrackCfg>>("Config/TrackCfg"),
        ];
        Assert.Empty(faults);
    }

    [Fact]
    public void The_start_reads_them_and_each_row_is_found_by_its_number()
    {
        ConfigLoadMgr.Instance.Init();
        CoroutineMgr.Instance.Invoke(ConfigLoadMgr.Instance.LoadInsideConfigs());
        // Invoke only begins the loading; the coroutine goes on as the game steps.
        game.Step(5);
        Assert.Equal(Enumerable.Range(0, 11), HeadCfgLoader.Instance.GetConfig().Select(head => head.headId));
        Assert.Equal("HeadFrame_2_150010", HeadBgCfgLoader.Instance.GetCfg(101500010)?.path);
        // One zero fewer than the number above. A row is found only by its exact number, and
        // anything else gives null.
        Assert.Null(HeadBgCfgLoader.Instance.GetCfg(10150010));
        Assert.Equal("badge_name_1004", BadgeCfgLoader.Instance.GetCfg(1004)?.nameKey);
        Assert.Equal(eNameFacadeType.Activity, NameFacadeCfgLoader.Instance.GetCfg(270001)?.type);

        // With a number used twice, a search by number could reach only one of the two rows.
        Assert.Distinct(HeadBgCfgLoader.Instance.GetConfig().Select(frame => frame.headFrameId));
        Assert.Distinct(BadgeCfgLoader.Instance.GetConfig().Select(badge => badge.badgeId));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Portraits_frames_and_badges_have_pictures_and_texts()
    {
        var names = HeadCfgLoader.Instance.GetConfig().Select(head => $"Head_{head.headId}")
            .Concat(HeadBgCfgLoader.Instance.GetConfig().Select(frame => frame.path))
            .Concat(BadgeCfgLoader.Instance.GetConfig().Select(badge => badge.iconPath));
        Assert.DoesNotContain(names, name => game.World.Assets.Sprite("Head/" + name) == null);
        // An empty path means that the facade has no template, so it is passed over; any other
        // path must lead to one.
        Assert.DoesNotContain(NameFacadeCfgLoader.Instance.GetConfig(), facade => facade.path != "" && game.World.Assets.Template(facade.path) == null);

        var keys = HeadBgCfgLoader.Instance.GetConfig().Select(frame => frame.lockTipsKey)
            .Concat(NameFacadeCfgLoader.Instance.GetConfig().Select(facade => facade.lockTipsKey))
            .Concat(BadgeCfgLoader.Instance.GetConfig().SelectMany(badge => new[] { badge.nameKey, badge.lockTipsKey }));
        // OfType drops the keys that are null, as a row need not have one. A key that is there
        // must give a text that is not empty.
        Assert.DoesNotContain(keys.OfType<string>(), key => LangMgr.Instance.GetUIText(key) == "");
    }

    [Fact]
    public void Every_event_that_the_game_tracks_is_in_the_catalogue()
    {
        // Range takes a start and a count: 6 to 16 and 53 to 62, with eight single numbers after
        // them, 29 in all. An event newly tracked by the game has to be added here by hand.
        int[] sent = [.. Enumerable.Range(6, 11), .. Enumerable.Range(53, 10), 83, 96, 121, 122, 123, 124, 127, 137];
        var events = sent.Select(id => TrackCfgLoader.Instance.GetCfg(id)).ToList();
        // An unknown number gives null, as the last line shows with -1. This check comes first
        // because those below rely on every row being there.
        Assert.DoesNotContain(null, events);
        Assert.Distinct(events.Select(row => row!.eventId));
        // The page stands twice: for the tracking and for whoever reads the event.
        Assert.All(events, row => Assert.Equal(row!.url, row.jsonData["current_page_name"]?.ToString() ?? ""));
        Assert.All(events, row => Assert.True(Enum.IsDefined((EventType)row!.eventType)));
        Assert.Null(TrackCfgLoader.Instance.GetCfg(-1));
    }

    /// <summary>
    /// Case matters: "UI_Core_level" is a code and becomes "Level", while the same letters in lower
    /// case stay as they are, like an ordinary word.
    /// </summary>
    [Theory]
    [InlineData("UI_Core_level", "Level")]
    [InlineData("ui_core_level", "ui_core_level")]
    [InlineData("Polar bear", "Polar bear")]
    public void A_code_in_a_level_is_shown_as_its_text_and_any_other_word_as_it_is(string word, string shown) =>
        Assert.Equal(shown, WordsConfigMgr.GetEnglishText(word));
}
