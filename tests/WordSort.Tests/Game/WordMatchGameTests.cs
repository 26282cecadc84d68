/*
 * Plays whole levels through the word game module without a screen: a level is entered, slots are
 * selected and submitted, and the saved state, the player's assets and the events are compared.
 * KeptGame stands for the process and its disk; Kill ends the process and Begin sets up the next
 * one, with listeners registered again. The static properties look up the module, game and data at
 * each use, so they follow a restart or a new level. Results of levels that were left gather in
 * one list that outlives the kills. A win is thus tested in steps: the last submit, the collecting
 * of gold, the leaving, and the return to the lobby.
 */
using System.Text.RegularExpressions;
using Kestrow;
using Lobby;
using wordmsg;

namespace WordSort.Tests;

/// <summary>Whole levels between the lobby's door and its way back, also when the process is killed in between.</summary>
public sealed partial class WordMatchGameTests : IDisposable
{
    const string Normal = "WordMatchArchive_normal";

    /// <summary>
    /// Must exist before the constructor's Begin, which already talks to the running game; field
    /// initializers run first.
    /// </summary>
    readonly KeptGame kept = new();
    /// <summary>
    /// Belongs to the test and not to the game, so results told before and after a kill stand in
    /// one list, in order.
    /// </summary>
    readonly List<LevelCompleteData> left = [];

    public WordMatchGameTests() => Begin();

    static WordGameModule Module => ModuleCenter.GetWordGameModule()!;
    static WordMatchGame Game => Module.GetGame<WordMatchGame>(WordGameType.WordMatch)!;
    static WordMatchGameData Data => Game.MatchData;
    static UserLevelAsset Levels => UserAssetHub.LevelAsset;
    static int Gold => UserAssetHub.PropAsset.GetPropCount(PropId.GOLD);
    static int Lives => UserAssetHub.PropAsset.GetPropCount(PropId.LIFE);
    static int Passes => WordPlayerDataMgr.Instance.GetPassCount();

    public void Dispose() => kept.Dispose();

    void Begin()
    {
        // The module cache is loaded anew for each process before the listener is added. Listeners
        // do not outlive a kill, so this runs after each one.
        ModuleCenter.Instance.ReloadCache();
        EventManager.Instance.OnWordBackToLobby.AddListener(left.Add);
    }

    /// <summary>What was not on the disk yet is lost.</summary>
    void Kill()
    {
        kept.Kill();
        Begin();
    }

    /// <summary>
    /// A level that is still open is left by this, and an archive of a broken-off level takes
    /// precedence over the number given here.
    /// </summary>
    static void Enter(int level) => Module.EnterGame(WordGameEnterData.CreateNormal(WordGameType.WordMatch, level));
    static void EnterDay(DateTime day) => Module.EnterGame(WordGameEnterData.CreateDaily(WordGameType.WordMatch, day));

    /// <summary>
    /// Replaces whatever was selected. The slots are copied to an array before the first toggle, so
    /// a lazy query over the board is not evaluated while the toggles change it.
    /// </summary>
    static void Select(IEnumerable<SlotInfo> slots)
    {
        Game.ClearSelection();
        foreach (var slot in slots.ToArray()) Game.ToggleSlot(slot.pos);
    }

    /// <summary>
    /// Needs a group whose words are all on the board. It goes through the same selection and
    /// submit as a player's move, so drops, saves and events happen too.
    /// </summary>
    static void Solve()
    {
        Select(Data.FirstCompleteGroup()!);
        Game.Submit();
    }

    /// <summary>
    /// Three words of one group and one stranger: the mistake that is reported as a single wrong
    /// word. It takes one from the tolerant count and leaves the group on the board, so it can be
    /// repeated.
    /// </summary>
    static void Miss()
    {
        var group = Data.FirstCompleteGroup()!;
        Select([.. group.Take(3), Data.boardSlots.First(slot => !group.Contains(slot))]);
        Game.Submit();
    }

    /// <summary>
    /// Ends with the submit that finishes the last group. The level is then won but not left: its
    /// gold is not paid and the lobby has heard nothing yet.
    /// </summary>
    static void Win()
    {
        while (Data.finishCount < Data.TotalGroupCount) Solve();
    }

    /// <summary>All that a player would miss.</summary>
    static string State() => JsonConvertUtils.ToJson(Data.ToArchive()).Replace($"{Data.ToArchive().saveTimestamp}", "");

    // --- Events

    [Fact]
    public void A_submit_tells_what_happened_in_order()
    {
        Enter(2);
        List<string> told = [];
        WordMatchEvents.OnSubmitResult.AddListener(result => told.Add(
            $"{(result.isCorrect ? "right" : "wrong")} {result.isSingleWrong} {result.isWin} {result.isLose} {result.tolerantCount} {result.finishCount}/{result.totalGroupCount}"));
        WordMatchEvents.OnDropFill.AddListener(drop => told.Add($"drop {drop.newSlots.Count}"));
        WordMatchEvents.OnProgressChanged.AddListener(progress => told.Add($"progress {progress.finishCount} {progress.playAnim}"));
        WordMatchEvents.OnTolerantChanged.AddListener(mistake => told.Add($"mistakes {mistake.tolerantCount} of {mistake.maxTolerantCount} {mistake.cutIndex}"));
        WordMatchEvents.OnGameEnd.AddListener(won => told.Add($"end {won}"));
        // Nothing is selected here, and the expected list has no entry for it: an empty submit
        // neither costs a mistake nor tells anybody.
        Game.Submit();
        var group = Data.FirstCompleteGroup()!;
        // Two and two is wrong but not by a single word, hence the False in the first entry. The
        // four misses that follow take the count from 4 to 0, and the last of them reports the
        // loss.
        Select([.. group.Take(2), .. Data.boardSlots.Except(group).Take(2)]);
        Game.Submit();
        for (var i = 0; i < 4; i++) Miss();
        // A right group still counts after the fifth mistake: the count stays at 0, four new tiles
        // drop and the progress becomes 1 of 3.
        Solve();
        Assert.Equal(
        [
            "wrong False False False 4 0/3", "mistakes 4 of 5 4", "wrong True False False 3 0/3", "mistakes 3 of 5 3",
            "wrong True False False 2 0/3", "mistakes 2 of 5 2", "wrong True False False 1 0/3", "mistakes 1 of 5 1",
            "wrong True False True 0 0/3", "mistakes 0 of 5 0", "right False False False 0 1/3", "drop 4", "progress 1 True",
        ], told);
        // The group was picked before the misses, which left it in place, so the first finished
        // entry must name its four words in the same order.
        Assert.Equal(string.Join(", ", group.Select(slot => Data.GetWordConfig(slot).word)), Data.finishData[0]);
        Win();
        // With the last group the end is told before the result of the submit, and no drop comes
        // between the result and the progress.
        Assert.Equal(["end True", "right False True False 0 3/3", "progress 3 True"], told.TakeLast(3));
    }

    // --- The end

    [Fact]
    public void A_win_stands_whatever_comes_after_it()
    {
        Enter(1);
        Win();
        // Read after the win, so the later comparison shows that leaving a won level by giving up
        // takes no life.
        var lives = Lives;
        Assert.Equal(1, Levels.Level);
        // A loss, a save and a sign-in follow the win. None of them may take it back, write the
        // archive again or leave the level: the list of results is still empty afterwards.
        Game.Lose();
        Game.SaveArchive();
        Module.LoginCompleteQuery();
        Assert.True(Game.IsLevelStillCurrent());
        Assert.Empty(left);
        // Leaves the level, but the result is told as a win, without a failure or a lost life.
        Game.GiveUp();
        Assert.Equal((true, 1, lives, 0), (Assert.Single(left).isWin, Levels.Level, Lives, Levels.FailureCount));
        Assert.False(PlayerPrefsUtils.HasKey(Normal));
    }

    [Fact]
    public void Wherever_a_kill_cuts_a_win_it_is_still_to_be_won_or_paid_and_told_once()
    {
        // Registered before the level and again after each kill, since the new process knows
        // nothing of the old listener.
        CountReturns();
        Enter(1);
        while (Data.finishCount < Data.TotalGroupCount - 1) Solve();
        // The mark is set before the last submit, so the cuts below cover the win, the collecting
        // and the leaving, down to a disk on which the last group is still unsolved.
        var (gold, written) = (Gold, kept.Written);
        Solve();
        WordPlayerDataMgr.Instance.CollectWinGold(30);
        Module.LeaveGame();

        List<(int Level, int Gold, int Counted)> found = [];
        // Goes back from the full disk in steps of 40, keeping a little less each time. What a
        // round writes after its restart lies beyond the next, shorter cut and is lost with it.
        for (var left = kept.Written; left >= written; left -= 40)
        {
            kept.Kill(left);
            CountReturns();
            ReachHome();
            // The second arrival must pay and tell nothing more; a win told twice would be counted
            // as 60 and not as 30.
            ReachHome();
            found.Add((Levels.Level, Gold - gold, PlayerPrefsUtils.GetInt("counted")));
        }
        // Distinct leaves the outcomes in the order of the cuts: the collected 30, then the win
        // with its plain 15 where the collecting is lost, then no win at all. In each of them the
        // gold paid equals the gold counted, so no cut pays without telling or tells without
        // paying.
        Assert.Equal([(1, 30, 30), (1, 15, 15), (0, 0, 0)], found.Distinct());

        // As a part of the game does that goes by the gold of wins.
        static void CountReturns() => EventManager.Instance.OnWordBackToLobby.AddListener(result =>
        {
            // The sum goes to the same disk as the gold and is saved at once, so a cut hits both
            // alike.
            PlayerPrefsUtils.SetInt("counted", PlayerPrefsUtils.GetInt("counted") + result.gold);
            PlayerPrefsUtils.Save();
        });
    }

    [Fact]
    public void Gold_that_waits_is_added_to()
    {
        var gold = Gold;
        Enter(1);
        Win();
        // The first win is on the disk with its 15 gold unpaid, as the lobby was not reached.
        Kill();
        // Before the lobby is reached, a level goes on.
        Enter(2);
        Win();
        // The second level is still open, so the start of the main page pays nothing yet.
        ReachHome();
        Assert.Equal(gold, Gold);
        // Collecting pays the 30 of the second win at once. The 15 of the first come when the
        // level is left, which makes 45, and the older win is told first.
        WordPlayerDataMgr.Instance.CollectWinGold(30);
        Assert.Equal(gold + 30, Gold);
        Module.LeaveGame();
        Assert.Equal(gold + 45, Gold);
        Assert.Equal([(1, 15), (2, 30)], left.Select(result => (result.level, result.gold)));
    }

    [Fact]
    public void A_listener_that_fails_costs_neither_the_win_nor_its_chest()
    {
        // One listener breaks on the change of gold that the chest brings, the other on each
        // submit. Their exceptions end up in the error list and do not reach the test, so Win can
        // finish.
        EventManager.Instance.OnPropCountChanged.AddListener((_, _) => throw new InvalidOperationException("on purpose"));
        WordMatchEvents.OnSubmitResult.AddListener(_ => throw new InvalidOperationException("on purpose"));
        var gold = Gold;
        Enter(4);
        Win();
        Assert.NotEmpty(kept.Game.Errors);
        Kill();
        ReachHome();
        // Level 4 has a chest of 100, and the win brings 15. Both are there after the kill, and no
        // archive is left that would let the level be won again.
        Assert.Equal((1, gold + 100 + 15, false), (Levels.Level, Gold, PlayerPrefsUtils.HasKey(Normal)));
    }

    /// <summary>What a submit has changed is on the disk when others hear of it.</summary>
    [Fact]
    public void A_submit_is_saved_before_it_is_told()
    {
        Enter(12);
        var state = "";
        // Takes the written amount and the state at the moment of telling. Both must be the same
        // after the submit has returned, so a save that came later would change the amount and
        // fail the comparison.
        WordMatchEvents.OnSubmitResult.AddListener(_ => state = $"{kept.Written} {State()}");
        Solve();
        Assert.Equal($"{kept.Written} {State()}", state);
    }

    /// <summary>
    /// Stands for the start of the lobby's main page, the moment at which waiting wins are paid and
    /// told. No page is built for it.
    /// </summary>
    static void ReachHome() => EventManager.Instance.mainUIStarted.Invoke();

    [Fact]
    public void Giving_up_costs_one_life_and_keeps_nothing()
    {
        Enter(5);
        // A mistake writes the archive, so there is something for the giving up to delete.
        Miss();
        Assert.True(PlayerPrefsUtils.HasKey(Normal));
        Game.GiveUp();
        // The second call finds the level already left: there is still a single result, one life
        // gone and one failure.
        Game.GiveUp();
        var result = Assert.Single(left);
        Assert.Equal((false, 5, WordLevelType.Normal, WordGameType.WordMatch), (result.isWin, result.level, result.levelType, result.gameType));
        Assert.Equal((4, 1, 0), (Lives, Levels.FailureCount, Levels.Level));
        Assert.False(PlayerPrefsUtils.HasKey(Normal));
        // The module has no current level any more but still hands out the result of the last one.
        Assert.Equal((0, WordLevelType.Normal, result), (Module.GetCurrentLevel(), Module.GetCurrentLevelType(), Module.GetLevelCompleteData()));
    }

    [Theory]
    [InlineData(3, 0, 0)]
    [InlineData(4, 100, 0)]
    [InlineData(5, 0, 0)]
    [InlineData(9, 50, 1)]
    [InlineData(14, 50, 1)]
    public void Some_levels_bring_a_chest_once(int level, int gold, int startHints)
    {
        var before = (Gold, WordPlayerDataMgr.Instance.GetStartHintCount());
        Enter(level);
        Win();
        // The level is already won, so forcing the win must not open the chest again or add
        // finished groups.
        Game.ForceWin();
        // The expected chest is taken off the new counts, which must then equal the old ones. The
        // gold of the win itself does not disturb this, as it is paid later.
        Assert.Equal(before, (Gold - gold, WordPlayerDataMgr.Instance.GetStartHintCount() - startHints));
        Assert.Equal(Data.TotalGroupCount, Data.finishData.Count);
    }

    /// <summary>
    /// The amounts are 15, 30 and 20, multiplied by 1.2 from the row with streak 3, by 1.5 at 7, by
    /// 2 at 12 and by 3 at 25. A half is rounded up: 15 times 1.5 is 22.5 and gives 23.
    /// </summary>
    [Theory]
    [InlineData(2, 15, 30, 20)]
    [InlineData(3, 18, 36, 24)]
    [InlineData(7, 23, 45, 30)]
    [InlineData(12, 30, 60, 40)]
    [InlineData(25, 45, 90, 60)]
    public void A_streak_raises_the_gold_of_a_win(int streak, int easy, int hard, int daily)
    {
        WordPlayerDataMgr.Instance.GetPlayerData().streaking2 = streak;
        Enter(1);
        Assert.Equal(easy, Game.GetWinGold());
        // Searches levels 11 to 30 for the first one with the higher gold, so the test does not
        // depend on its number.
        Enter(Enumerable.Range(11, 20).First(level => ConfigHub.GetLevelInfoLoader().GetLevelMap(level)!.d > 0));
        Assert.Equal(hard, Game.GetWinGold());
        EnterDay(new DateTime(2026, 3, 2));
        Assert.Equal(daily, Game.GetWinGold());
    }

    // --- Going on

    [Fact]
    public void A_continue_is_paid_once_also_when_the_game_is_killed_after_it()
    {
        Enter(12);
        while (Data.tolerantCount > 0) Miss();
        // The second call succeeds without a payment, as the level can already go on: 100 of the
        // 200 gold are left, and three mistakes are allowed again.
        Assert.True(Game.ContinueForGold() && Game.ContinueForGold());
        var state = State();
        Assert.Equal((100, 3, 6), (Gold, Data.tolerantCount, Data.resCount));
        // Killed without another move, so the payment and the continued level must have been saved
        // together by the continue itself.
        Kill();
        Enter(12);
        Assert.Equal((100, state), (Gold, State()));

        while (Data.tolerantCount > 0) Miss();
        Assert.True(Game.ContinueForGold());
        while (Data.tolerantCount > 0) Miss();
        // The second continue took the last 100. Without gold the call returns false and the
        // tolerant count stays at 0.
        Assert.False(Game.ContinueForGold());
        Assert.Equal((0, 0), (Gold, Data.tolerantCount));
    }

    [Fact]
    public void Adverts_continue_a_level_three_times()
    {
        Enter(12);
        List<string> texts = [];
        for (var i = 0; i < 4; i++)
        {
            while (Data.tolerantCount > 0) Miss();
            texts.Add($"{Game.CanAdRevive()} {Game.AdReviveText()}");
            // The text is read before the advert is used, so it counts down from 3. The fourth
            // call finds none left and changes nothing, which is why the level still stands at 0
            // mistakes.
            Game.ContinueForAdvert();
        }
        Assert.Equal(["True 3 / 3", "True 2 / 3", "True 1 / 3", "False 0 / 3"], texts);
        Assert.Equal(0, Data.tolerantCount);
    }

    // --- The archive

    [Fact]
    public void A_killed_level_goes_on_as_it_was_beside_the_daily_one()
    {
        // The daily level is broken off first and compared last, so whatever the normal level does
        // in between would show if the two shared an archive.
        var day = new DateTime(2026, 3, 2);
        EnterDay(day);
        Miss();
        var daily = State();
        Kill();

        Enter(40);
        Solve();
        Solve();
        Miss();
        // Shuffle, selection, hint and connect change the level without a submit, so each has to
        // save for itself if the state is to survive the kill.
        Game.Shuffle();
        Select([Data.boardSlots.First()]);
        Game.UseHint();
        Game.UseConnect();
        var normal = State();
        Kill();

        // Another level is asked for: the broken one comes first.
        Enter(41);
        Assert.Equal((40, normal), (Module.GetCurrentLevel(), State()));
        Assert.True(Data.isResumedFromArchive);
        Win();
        Kill();
        Assert.Equal(1, Levels.Level);
        EnterDay(day);
        Assert.Equal(daily, State());
        // The win already counts as a passed level, but no lobby was reached since, so nobody has
        // been told.
        Assert.Empty(left);
    }

    [Fact]
    public void A_pass_that_the_end_of_the_process_cut_short_comes_back_once()
    {
        Enter(40);
        var passes = Passes;
        // Takes a pass and selects a group, which is not solved until it is submitted. A kill
        // before that submit must give the pass back.
        Assert.NotNull(Game.UsePass());
        // The second round shows that the refund is itself saved: the same pass must not come back
        // twice.
        for (var start = 0; start < 2; start++)
        {
            Kill();
            Enter(40);
            Assert.Equal((passes, 0), (Passes, Data.finishCount));
        }
        Game.UsePass();
        // Now the pass has solved a group, so it stays spent and the group stays finished.
        Game.Submit();
        Kill();
        Enter(40);
        Assert.Equal((passes - 1, 1), (Passes, Data.finishCount));
    }

    [Fact]
    public void A_kill_leaves_the_start_hint_or_the_words_that_it_has_marked()
    {
        // The switch is taken over into the level's data on entering, so it has to be set before.
        WordPlayerDataMgr.Instance.SetUseMatchStartHint(true);
        Enter(40);
        var (hints, written) = (WordPlayerDataMgr.Instance.GetStartHintCount(), kept.Written);
        var group = Game.UseStartHint()!;
        // The start hint marks two words of one group and leaves the other two to the player.
        Assert.Equal([true, true, false, false], group.Select(slot => slot.isHighlight));

        List<(int Hints, int Marked)> found = [];
        for (var left = kept.Written; left >= written; left -= 100)
        {
            kept.Kill(left);
            Enter(40);
            found.Add((WordPlayerDataMgr.Instance.GetStartHintCount(), Data.boardSlots.Count(slot => slot.isHighlight)));
        }
        // Either the hint is gone and two words are marked, or it is still there and none is. A
        // cut that separated the two would add a third pair here.
        Assert.Equal([(hints - 1, 2), (hints, 0)], found.Distinct());
    }

    /// <summary>
    /// Each entry spoils one thing in an archive that was valid until then, so a failure points to
    /// the check that let it through. The text is shown when the assertion fails.
    /// </summary>
    public static TheoryData<string, Action<WordMatchArchiveData>> Faults => new()
    {
        { "another version", archive => archive.md5Code = "other" },
        { "no version", archive => archive.md5Code = "" },
        { "a level without a file", archive => archive.level = 999_999 },
        { "a word that is not in the level", archive => archive.boardSlots[0].cfgIndex = 999 },
        { "a word twice", archive => archive.boardSlots[0].cfgIndex = archive.boardSlots[1].cfgIndex },
        { "a word less", archive => archive.dropQueueCfgIndices.RemoveAt(0) },
        { "a tile off the board", archive => archive.boardSlots[0].pos = 0 },
        { "two tiles in one cell", archive => archive.boardSlots[0].pos = archive.boardSlots[1].pos },
        { "no such color", archive => archive.boardSlots[0].colorIndex = 12 },
    };

    /// <summary>
    /// The rows hold delegates, which a test runner can't serialize, so they are not listed one by
    /// one at discovery.
    /// </summary>
    [Theory]
    [MemberData(nameof(Faults), DisableDiscoveryEnumeration = true)]
    public void An_archive_that_does_not_fit_is_deleted_and_the_level_starts_fresh(string fault, Action<WordMatchArchiveData> damage)
    {
        Enter(20);
        Miss();
        var passes = Passes;
        Game.UsePass();
        // Taken while the pass is under way, so the damaged archive still records it and the
        // refund can be tested together with the deletion.
        var archive = Data.ToArchive();
        damage(archive);
        var text = JsonConvertUtils.ToJson(archive);
        // The damaged text is put on the disk after the kill and before the level is entered, so
        // it replaces the good archive that the game had saved.
        Kill();
        PlayerPrefsUtils.SetString(Normal, text);
        Enter(20);
        Assert.True(Data is { isResumedFromArchive: false, tolerantCount: 5, currentLevel: 20 }, fault);
        // The pass that was under way has helped nobody.
        Assert.Equal(passes, Passes);
        Assert.False(PlayerPrefsUtils.HasKey(Normal));
    }

    [Fact]
    public void Solved_groups_that_were_kept_without_a_colour_get_one_each()
    {
        Enter(20);
        for (var solved = 0; solved < 3; solved++) Solve();
        var text = JsonConvertUtils.ToJson(Data.ToArchive());
        Kill();
        // Strikes out the color numbers that come after "finishEntries" in the text; the tiles on
        // the board keep theirs. The lookbehind has no fixed length, which .NET allows.
        PlayerPrefsUtils.SetString(Normal, Regex.Replace(text, """(?<="finishEntries".*)"colorIndex":\d+,""", ""));
        Enter(20);
        Assert.Equal(3, Data.finishCount);
        // Tiles with the same color count once. A finished group that was given a color still in
        // use on the board, or that of another finished group, would then appear twice.
        var colors = Data.finishColors.Concat(Data.boardSlots.Select(slot => slot.colorIndex).Distinct()).ToList();
        Assert.Equal(colors.Distinct(), colors);
        Assert.DoesNotContain(0, colors);
    }

    [Fact]
    public void A_replay_is_the_next_level_until_it_has_ended()
    {
        Levels.SetLevel(GameDefine.InsideLevelCount);
        // Each run of a test has the same dice, and would draw the same replay first.
        Levels.NextLevel();
        // Ends the replay that was drawn first, so the next one is a fresh draw.
        Levels.FinishLevel(true);
        ConfigHub.GetLevelInfoLoader().PreLoadLevel();
        // The level that was loaded in advance has to be the one that is entered, also after a
        // kill in which no move had been saved.
        var announced = ConfigHub.GetLevelInfoLoader().CurrentWordLevelMap!.Level;
        Enter(Levels.NextLevel());
        Assert.Equal(announced, Data.currentLevel);
        // Before anything was done in it.
        Kill();
        Enter(Levels.NextLevel());
        Assert.Equal(announced, Data.currentLevel);
        Miss();
        var state = State();
        Kill();
        // The broken-off replay is announced as the next level before it is entered; once it is
        // given up, a different one is drawn.
        Assert.Equal(announced, Levels.NextLevel());
        Enter(announced);
        Assert.Equal(state, State());
        Game.GiveUp();
        Assert.NotEqual(announced, Levels.NextLevel());

        // One that was his next level before he had passed them all on another computer.
        Enter(1234);
        Miss();
        Kill();
        Assert.Equal(1234, Levels.NextLevel());
    }

    [Fact]
    public void Yesterdays_level_and_a_text_that_is_none_are_deleted_too()
    {
        EnterDay(new DateTime(2026, 3, 2));
        Miss();
        var passes = Passes;
        // A pass is under way in the level of the day before. That level can't be resumed, so its
        // deletion has to bring the pass back.
        Game.UsePass();
        Kill();
        PlayerPrefsUtils.SetString(Normal, "{ broken");
        EnterDay(new DateTime(2026, 3, 3));
        // The number of a daily level is its date written as year, month and day.
        Assert.Equal((20260303, 5, passes), (Data.currentLevel, Data.tolerantCount, Passes));
        Enter(20);
        Assert.Equal((20, 5), (Data.currentLevel, Data.tolerantCount));
        Assert.False(PlayerPrefsUtils.HasKey(Normal) || PlayerPrefsUtils.HasKey("WordMatchArchive_daily"));

        // The archive of level 20 is passed off as a daily one whose ticks are negative, from
        // which no DateTime can be made. Entering the day must survive that and start fresh.
        var archive = Data.ToArchive();
        (archive.levelType, archive.dailyDateTicks) = (WordLevelType.Daily, -1);
        WordMatchArchive.Save(archive);
        EnterDay(new DateTime(2026, 3, 3));
        Assert.Equal((20260303, false), (Data.currentLevel, Data.isResumedFromArchive));
    }

    // --- The door

    [Fact]
    public void Entering_leaves_the_level_before_and_stays_outside_without_a_file()
    {
        Enter(3);
        // Entering another level leaves the open one, which is told as not won.
        Enter(4);
        Assert.Equal((3, false), (Assert.Single(left).level, left[0].isWin));
        // The level before is left although the new one can't be opened, so afterwards no game is
        // current.
        Enter(999_999);
        Assert.Null(Module.GetCurrentGame());
        Assert.Equal([3, 4], left.Select(result => result.level));
        Module.EnterGame(null);
        Module.EnterGame(WordGameEnterData.CreateNormal(WordGameType.None, 1));
        // Both calls log an error and do not throw. The last two entries are compared, which are
        // those of these calls.
        Assert.Equal(["[WordGameManager] EnterData is null.", "[WordGameManager] Game None not registered."], kept.Game.Errors.TakeLast(2));
    }

    /// <summary>
    /// With none passed the next level is 1, with 7 passed it is 8. After 2000 the player is
    /// replaying: level 1500 may stay open then, but level 1 may not.
    /// </summary>
    [Theory]
    [InlineData(0, 1, true)]
    [InlineData(7, 1, false)]
    [InlineData(2000, 1, false)]
    [InlineData(2000, 1500, true)]
    public void A_sign_in_leaves_a_level_that_is_not_the_players_next_one(int passed, int level, bool stays)
    {
        Enter(level);
        // Changes the progress under the open level, as a sign-in with another account's data
        // would.
        Levels.SetLevel(passed);
        var passes = Passes;
        Game.UsePass();
        Module.LoginCompleteQuery();
        // A level that is left gives back the pass that was under way; one that stays keeps it in
        // use.
        Assert.Equal((stays, stays ? passes - 1 : passes), (Module.IsPlaying(), Passes));
        // Also one that was broken off.
        if (!stays)
        {
            // The sign-in has closed the level, so it is entered again to leave an archive for the
            // second half, in which the sign-in comes while nothing is played.
            Enter(level);
            Game.UsePass();
        }
        Kill();
        Module.LoginCompleteQuery();
        Assert.Equal((stays, stays ? passes - 1 : passes), (WordMatchArchive.LoadArchive(WordLevelType.Normal) != null, Passes));
    }

    [Fact]
    public void The_last_start_hint_turns_its_switch_off()
    {
        var player = WordPlayerDataMgr.Instance;
        player.SetUseMatchStartHint(true);
        Enter(1);
        Assert.True(Data.useMatchStartHint);
        // The player begins with two start hints. The switch stays on after the first, goes off
        // with the second, and the third call gets null.
        Assert.NotNull(Game.UseStartHint());
        Assert.True(player.IsUseMatchStartHint);
        Assert.NotNull(Game.UseStartHint());
        Assert.Null(Game.UseStartHint());
        Assert.Equal((0, false), (player.GetStartHintCount(), player.IsUseMatchStartHint));
    }

    [Fact]
    public void The_lobby_hears_once_of_all_gold_and_tools_that_come_or_go()
    {
        kept.SignInAtLobby();
        Enter(9);
        Select(Data.FirstCompleteGroup()!.Take(1));
        Game.UseHint();
        // There is gold for two.
        foreach (var paid in new[] { true, true, false })
        {
            while (Data.tolerantCount > 0) Miss();
            Assert.Equal(paid, Game.ContinueForGold());
        }
        // The gold is used up, so the advert helps the level on. It appears in none of the
        // expected records.
        Game.ContinueForAdvert();
        Win();
        WordPlayerDataMgr.Instance.CollectWinGold(15);
        WordMallMgr.Instance.GrantPurchase(10002);
        // Who can't pay keeps what he has.
        UserAssetHub.SpendGold(Gold + 1, eTrackType.BUY_COIN_DEDUCT);
        UserAssetHub.SpendProp(PropId.HINTPROP, 2, eTrackType.LEVEL_USE);
        // 200 gold, less 200 for two continues, and then 50 from the chest, 15 for the win and 600
        // bought make 665. Both refused spendings leave the counts alone and must not be reported.
        Assert.Equal((665, 1), (Gold, WordPlayerDataMgr.Instance.GetHintCount()));

        var told = kept.Lobby.Get<Tracking>();
        // Waits for the first record and then compares the whole list, so the changes have to
        // arrive together.
        kept.Game.RunUntil(() => told.Records.Count > 0);
        Assert.Equal(
            [
                (PropId.HINTPROP, -1, 1, eTrackType.LEVEL_USE),
                (PropId.GOLD, -100, 100, eTrackType.BUY_LIFE_DEDUCT),
                (PropId.GOLD, -100, 0, eTrackType.BUY_LIFE_DEDUCT),
                (PropId.MATCHSTARTHINTPROP, 1, 3, eTrackType.LEVEL_REWARD),
                (PropId.GOLD, 50, 50, eTrackType.LEVEL_REWARD),
                (PropId.GOLD, 15, 65, eTrackType.PASS_Level_ADD),
                (PropId.GOLD, 500, 565, eTrackType.BUY_ADD),
                (PropId.GOLD, 100, 665, eTrackType.BUY_ADD),
            ],
            told.Records.Select(record => (record.event_name == "gold_change" ? PropId.GOLD : (PropId)Of(record, "prop_id"), Of(record, "num"), Of(record, "after_num"), (eTrackType)Of(record, "flow_type"))));

        static int Of(Buried record, string name) => (int)record.ext_info[name].intValue;
    }
}
