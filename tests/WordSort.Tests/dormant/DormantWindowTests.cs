/*
 * Calls windows and helpers directly, from a game that has been brought to its home screen. The
 * constructor does that for each test and stops the automatic pop-ups, so that the windows counted
 * are those a test opens. One test goes through DemoDormant.All; the others need no window and
 * check level rules, guides, the home arrows and the emoji helpers by their results.
 */
using Engine;

namespace WordSort.Tests;

/// <summary>What nothing in the game opens works all the same when somebody calls it.</summary>
public sealed class DormantWindowTests : IDisposable
{
    readonly Headless game = new();

    public DormantWindowTests()
    {
        var player = new LevelPlayer(game);
        player.Launch();
        // The level is set after the launch and before home is reached, so home is entered with
        // level 23.
        UserAssetHub.LevelAsset.SetLevel(23);
        player.ReachHome();
        PopUpMgr.Instance.StopPopUp();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Each_window_opens_and_goes_again()
    {
        foreach (var (name, open) in DemoDormant.All)
        {
            // Compared with the count after closing, so windows that were already open don't
            // matter.
            var before = UIManager.Instance.GetShowedUI().Count;
            open();
            game.Run(1.5);
            // A reward may follow a reward.
            for (var presses = 0; presses < 5; presses++)
            {
                // Five presses leave room for windows that follow one another, with two seconds
                // after each for closing.
                game.Send(new KeyInput(Key.Back, Shift: false, Command: false));
                game.Run(2);
            }
            Assert.True(UIManager.Instance.GetShowedUI().Count == before, $"{name} is still there");
            // The errors are checked after each window, so the first name reported is the one that
            // caused them.
            Assert.True(!game.Errors.Any(), $"{name}: {string.Join('\n', game.Errors)}");
        }
    }

    [Fact]
    public void A_level_without_a_board_has_the_same_rules()
    {
        var results = new List<SubmitResult>();
        EventManager.Instance.OnWordSubmitResult.AddListener(results.Add);
        var level = WordLevelDataMgr.Instance;
        Assert.True(level.InitData(WordGameEnterData.CreateNormal(WordGameType.WordMatch, 3)));
        // One array for each kind, so a whole group is a right answer and a mixture is a wrong
        // one.
        var groups = level.AllWordsData.GroupBy(word => word.kind).Select(group => group.ToArray()).ToArray();
        void Submit(params WordsConfigData[] words)
        {
            // The previous choice is cleared first; Submit judges what lies in WordWords.
            level.WordWords.Clear();
            level.WordWords.AddRange(words);
            level.Submit();
        }
        var mistakes = level.TolerantCount;
        // Three words are too few and give no result. A fourth of another kind gives a wrong one,
        // marked as a single miss, and costs one of the tolerated mistakes.
        Submit([.. groups[0][..3]]);
        Assert.Empty(results);
        Submit([.. groups[0][..3], groups[1][0]]);
        Assert.Equal((false, true, mistakes - 1), (results[^1].isCorrect, results[^1].isSingleWrong, level.TolerantCount));
        foreach (var group in groups) Submit(group);
        // Skips the wrong answer; after that the last group alone wins the level.
        Assert.Equal(Enumerable.Repeat(false, groups.Length - 1).Append(true), results.Skip(1).Select(result => result.isWin));
    }

    [Fact]
    public void A_guide_can_be_seen_once_more()
    {
        var guides = GuideMgr.Instance;
        guides.FinishGuide(LocalGuideType.LEVEL_2);
        Assert.False(guides.CanTrigger(LocalGuideType.LEVEL_2));
        guides.ReplayGuide(LocalGuideType.LEVEL_2);
        Assert.False(guides.IsFinished(LocalGuideType.LEVEL_2));
    }

    [Fact]
    public void Arrows_at_the_level_button_take_turns()
    {
        SceneObject first = new("First"), second = new("Second");
        var arrows = new HomeLevelArrow();
        arrows.Register(eHomeArrowType.HomeLevel, new(first, interval: 2, exist: 1));
        arrows.Register(eHomeArrowType.RoundLevel, new(second, interval: 1, exist: 1));
        first.ActiveSelf = second.ActiveSelf = false;
        var seen = "";
        for (var time = 0; time < 10; time++)
        {
            arrows.Tick(1);
            seen += first.ActiveSelf ? '1' : second.ActiveSelf ? '2' : '-';
        }
        // One character for each tick. The first arrow waits 2, shows for 1 and hides; the second
        // then waits 1 and shows for 1; after that it is the first one's turn again. So they
        // appear at ticks 2, 4, 7 and 9, never together.
        Assert.Equal("-1-2--1-2-", seen);
    }

    [Fact]
    public void Emoji_are_found_and_named()
    {
        const string text = "Zoe \U0001F30A at home ❤️";
        Assert.Equal([new("\U0001F30A", 4, 2), new("❤", 15, 1)], EmojiHelper.FindEmoji(text));
        Assert.Equal("Zoe {1f30a} at home {2764}", EmojiHelper.ConvertEmojiToTags(text));
        Assert.Equal(text, EmojiHelper.ConvertTagsToEmoji(EmojiHelper.ConvertEmojiToTags(text)));
        Assert.Equal("Zoe {EmojiTag} at home {EmojiTag}\ufe0f", EmojiHelper.ExtractEmoji(text, out var emoji));
        Assert.Equal(["\U0001F30A", "❤"], emoji);
        Assert.Equal([true, true, false, false], ((string[])[text, "5\u20e3", "\u263b", "Zoe"]).Select(EmojiText.ContainsEmoji));
    }
}
