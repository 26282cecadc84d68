/*
 * Plays the daily challenge through the page itself: choosing days, winning levels, uncovering the
 * picture, taking gifts and guessing the month's word. The constructor leaves the player on the
 * open page on 2 March 2026 with its help closed. Win plays the chosen day and ends with the
 * reward window open, so most callers close that next, and GoTo moves the clock to a midnight.
 * Many checks set what UserAssetHub has recorded against what the page shows, since the page
 * follows later.
 */
using Engine;

namespace WordSort.Tests;

/// <summary>The daily challenge on the real page, from 2 March 2026 on, with the clock stepped from day to day.</summary>
public sealed class DailyPageTests : IDisposable
{
    const string Panel = "Canvas/Layers/Normal/Bg/MainUI/Panel/", Page = Panel + "Pages/DailyChallenge/Panel/", Popups = "Canvas/Layers/Popup/";
    const string Play = Page + "part4/playBtn", Box = Page + "part1/schedule/Touch";

    /// <summary>
    /// A bare Headless and not a KeptGame: nothing here restarts the game.
    /// </summary>
    readonly Headless game = new();
    readonly LevelPlayer player;

    public DailyPageTests()
    {
        player = new(game);
        player.Launch();
        // Set between launch and home page, so that the page is built for this level.
        UserAssetHub.LevelAsset.SetLevel(23);
        player.ReachHome();
        // Pop-ups would lie over the buttons that the tests tap.
        PopUpMgr.Instance.StopPopUp();
        game.Tap(Panel + "NavBar/btns/DailyChallenge");
        game.Run(1);
        Close("DailyChallengeHelpUI/Panel/PopBg/Close");
    }

    public void Dispose()
    {
        // The errors are copied before the game is gone and checked after, so a failed check
        // cannot leave the game undisposed.
        var errors = game.Errors.ToList();
        game.Dispose();
        Assert.Empty(errors);
    }

    static UserDailyLevelAsset Days => UserAssetHub.DailyLevelAsset;
    static DailyChallengeUI Daily => DailyChallengeUI.Instance!;
    /// <summary>
    /// The pieces that the page shows as uncovered, found by their hidden covers. The recorded ones
    /// may be ahead of this while a show runs.
    /// </summary>
    static int[] Open => [.. Daily.jigsaw.Covers.Where(cover => !cover.icon.Owner.ActiveSelf).Select(cover => cover.index)];
    static DateTime Today => TimeHelper.GetServerDateTime().Date;
    static int CountOf(PropId prop) => UserAssetHub.PropAsset.GetPropCount(prop);

    bool IsShown(string window) => game.IsShown(Popups + window);

    void Close(string button)
    {
        game.Tap(Popups + button);
        game.Run(0.5);
    }

    /// <summary>To the first moments of a day, and so many seconds further for the page to notice.</summary>
    void GoTo(DateTime day)
    {
        // Lands exactly on 00:00 if day is a bare date, whatever the time was before.
        game.Time.Advance(day - TimeHelper.GetServerDateTime());
        game.Run(6);
    }

    /// <summary>
    /// Single throws unless exactly one visible item has this day. The click goes straight to the
    /// button, so it also works while a window covers the page.
    /// </summary>
    void Choose(DateTime day) => game.World.Find(Page + "part3/dailyScroll/Days")!.GetInChildren<CDailyItem>().Single(item => item.dateTime == day && item.Owner.Active).dailyBtn.Click();

    /// <summary>The chosen day, from the press on the button to the reward.</summary>
    void Win()
    {
        game.Tap(Play);
        Assert.Equal(WordGameState.Playing, player.State);
        // ForceWin only wins; LeaveGame leads back to the page, where the reward window then
        // opens.
        ModuleCenter.GetWordGameModule()!.GetGame<WordMatchGame>(WordGameType.WordMatch)!.ForceWin();
        ModuleCenter.GetWordGameModule()!.LeaveGame();
        game.Run(0.6);
    }

    [Fact]
    public void A_month_of_wins_uncovers_its_picture_and_the_next_one_begins_anew()
    {
        var props = new[] { PropId.HINTPROP, PropId.CONNECTPROP, PropId.PASSPROP };
        var before = props.Select(CountOf).ToArray();
        var (pieces, gifts) = (new List<int>(), new List<int>());
        for (var won = 1; won <= 24; won++)
        {
            Win();
            // What the level and its day have paid is still to be seen.
            Assert.Equal(GoldMgr.FormatCompact(GoldMgr.Instance.Gold - WordGameDefine.DailyLevelRewardGold - 100), Daily.homeTop.goldNum.Content);
            // The new piece must stay covered while the reward window is open.
            Assert.Equal(pieces.Order(), Open);
            Close("GetPropUI/BtnClose");
            // Now and then the player doesn't wait for the show.
            if (won % 3 == 0) game.Tap(Page + "part3");
            else game.Run(3);
            // Exactly one piece more per win, and one that was not open before; Single fails on
            // none as well as on two.
            var piece = Assert.Single(Open.Except(pieces));
            Assert.True(Days.HasJigsawPiece(piece));
            pieces.Add(piece);
            Assert.Equal(GoldMgr.FormatCompact(GoldMgr.Instance.Gold), Daily.homeTop.goldNum.Content);
            // If a gift is due, this tap opens it; if not, the box is tapped a second time below.
            game.Tap(Box);
            game.Run(0.5);
            if (IsShown("GetPropUI"))
            {
                gifts.Add(won);
                Close("GetPropUI/BtnClose");
                game.Run(2);
            }
            else game.Tap(Box);
            GoTo(Today.AddDays(1));
        }
        // The numbers of won days at which the box paid: 5, 10, 16 and 24.
        Assert.Equal([5, 10, 16, 24], gifts);
        Assert.Equal([3, 3, 3], props.Select(CountOf).Zip(before, (now, then) => now - then));
        Assert.Equal(["202603"], Days.RecordedMonths);
        game.Tap(Page + "part1/Album");
        game.Run(0.5);
        Assert.Equal("Kite", game.World.Find(Popups + "DailyChallengeAlbumUI")!.GetInChildren<DCAlbumItem>().First(card => card.Owner.Active).txt_name.Content);
        Close("DailyChallengeAlbumUI/Panel/PopBg/Close");

        // The word is unlocked and one guess spent, so that the new month has something to reset:
        // afterwards it must be locked again with 3 guesses.
        Days.UnlockMonthWord();
        Days.UseMonthWordUnlock();
        GoTo(new(2026, 4, 1));
        Assert.Equal(("Apr 2026", "pictures/month-2026-04", 0), (Daily.txt_date.Content, Daily.jigsaw.jigsawPicture.Sprite!.Name, Open.Length));
        Assert.Equal((false, 3, "0/5"), (Days.HasUnlockedMonthWord, Days.LeftMonthWordUnlocks, Daily.schedule.txt_scheduleProgress.Content));
    }

    [Fact]
    public void What_is_won_or_paid_for_across_midnight_belongs_to_its_day()
    {
        // 23 days are recorded as won without being played, so the next win is the 24th and brings
        // the last gift.
        for (var day = 1; day < 24; day++) Days.RecordDayWon(new(2026, 3, day));
        // Takes what these 23 days have earned already, so that only the last gift can appear
        // later.
        DailyChallengeMgr.Instance.TakeStarRewards();
        Days.ClaimMonthlyGifts();
        GoTo(new(2026, 3, 31));
        // Who has bought adverts off needs none.
        Choose(new(2026, 3, 30));
        Assert.Equal(DayState.PlayForAdvert, Daily.play.State);
        // No advert can be shown here, so the past day does not start and the player gets a
        // message.
        game.Tap(Play);
        Assert.Equal((WordGameState.None, "No network. Please try again later."), (player.State, player.Toast));
        UserAssetHub.PropAsset.AddProp(PropId.REMOVEADPERMANENT, 1);
        game.Tap(Play);
        Assert.Equal((WordGameState.Playing, new DateTime(2026, 3, 30)), (player.State, player.Level.dailyDate));
        // Left without a win, yet the day is paid for: it must now offer Play and ask for no
        // advert.
        ModuleCenter.GetWordGameModule()!.LeaveGame();
        game.Run(0.6);
        Choose(new(2026, 3, 30));
        Assert.Equal(DayState.Play, Daily.play.State);

        var passes = CountOf(PropId.PASSPROP);
        game.Tap(Play);
        // Midnight and the change of month pass while the level of 30 March is being played.
        GoTo(new(2026, 4, 1));
        ModuleCenter.GetWordGameModule()!.GetGame<WordMatchGame>(WordGameType.WordMatch)!.ForceWin();
        ModuleCenter.GetWordGameModule()!.LeaveGame();
        game.Run(1);
        Assert.True(Days.IsDayWon(new(2026, 3, 30)));
        // The win was finished on 1 April but belongs to March, so no record for April may appear.
        Assert.Equal(["202603"], Days.RecordedMonths);
        // Its piece belongs to the new picture, and then comes the last gift of the old month, once.
        Close("GetPropUI/BtnClose");
        game.Run(1);
        Assert.True(IsShown("GetPropUI"));
        Close("GetPropUI/BtnClose");
        game.Run(3);
        // One piece on the new picture, no third window, and two pass props more from the gift.
        Assert.Equal((1, false, passes + 2), (Open.Length, IsShown("GetPropUI"), CountOf(PropId.PASSPROP)));
        // Showing the page again must not hand out the gift a second time.
        Daily.Redisplay();
        game.Run(1);
        Assert.False(IsShown("GetPropUI"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Midnight_changes_the_page_also_behind_the_shop(bool isBehind)
    {
        Win();
        Close("GetPropUI/BtnClose");
        game.Run(3);
        Assert.Equal(DayState.WonToday, Daily.play.State);
        // With the shop open, the page is covered at midnight and has to catch up when the shop
        // closes.
        if (isBehind) WordMallUI.Open(TrackEvent.MallEntranceType.DailyChanglle);
        GoTo(Today.AddDays(1));
        if (isBehind) WordMallUI.Close();
        game.Run(0.5);
        Assert.Equal((DayState.Play, Today), (Daily.play.State, Daily.calendar.currentDisplayDate));
    }

    /// <summary>
    /// Three moments after the reward is closed, so that Play interrupts the piece's show at
    /// different stages.
    /// </summary>
    [Theory]
    [InlineData(0.25)]
    [InlineData(0.62)]
    [InlineData(1.5)]
    public void Nobody_waits_for_a_piece(double seconds)
    {
        Win();
        // The reward window is still open here, which does not matter because Choose clicks the
        // button directly.
        Choose(new(2026, 3, 1));
        // Without adverts to watch, the past day starts at the first tap.
        UserAssetHub.PropAsset.AddProp(PropId.REMOVEADPERMANENT, 1);
        game.Tap(Popups + "GetPropUI/BtnClose");
        game.Run(seconds);
        game.Tap(Play);
        Assert.Equal(WordGameState.Playing, player.State);
        // No sound of the page follows into the level, and all is in its place on the return.
        Assert.DoesNotContain(game.World.Sound.Load("Sound/puzzlepiece_break"), game.World.Sound.Playing.Select(voice => voice.Clip));
        ModuleCenter.GetWordGameModule()!.LeaveGame();
        game.Run(0.5);
        // The interrupted show must end in its final state: the piece open, no gold still flying
        // and the progress counted.
        Assert.Equal((1, 0, "1/5"), (Open.Length, HomeMgr.Instance.GoldOnItsWay, Daily.schedule.txt_scheduleProgress.Content));
    }

    [Fact]
    public void Only_the_second_click_on_a_reward_does_not_end_its_show()
    {
        Win();
        // The point is taken once, because the button may be gone when the second click comes.
        var close = game.PointAt(Popups + "GetPropUI/BtnClose");
        for (var click = 0; click < 2; click++)
        {
            game.Press(close);
            game.Release(close);
            game.Run(0.1);
        }
        game.Run(0.25);
        // The first click closed the window and the second came 0.1 seconds later. The piece is
        // still covered, so that second click did not cut the show short.
        Assert.Empty(Open);
        // A later tap does end the show, and the piece is open at once.
        game.Tap(Page + "part3");
        Assert.Single(Open);
    }

    [Fact]
    public void The_word_can_be_guessed_three_times()
    {
        game.Tap(Page + "part1/monthWords");
        game.Run(1);
        // An empty word brings a message and costs no guess.
        Assert.Equal((3, "Type a word first"), Guess(""));
        Assert.Equal((2, null), Guess("dragon"));
        Assert.Equal((1, null), Guess("kit"));
        var gold = GoldMgr.Instance.Gold;
        // Matches "Kite": case, spaces, hyphen, apostrophe and accent do not count. A right word
        // takes no guess, so 1 is left as before.
        Assert.Equal((1, null), Guess("K i-t’é"));
        Assert.False(IsShown("DailyInputUI"));
        // The counter waits until the player has seen the reward.
        Assert.Equal((gold + 200, $"{gold}"), (GoldMgr.Instance.Gold, Daily.homeTop.goldNum.Content));
        game.Run(2);
        // Two seconds later the counter still shows the old gold, because the reward window is
        // open; it moves only after that is closed.
        Assert.Equal((true, "Kite", $"{gold}"), (IsShown("GetPropUI"), Daily.monthWord.word.Content, Daily.homeTop.goldNum.Content));
        Close("GetPropUI/BtnClose");
        game.Run(3);
        Assert.Equal($"{gold + 200}", Daily.homeTop.goldNum.Content);

        (int Left, string? Toast) Guess(string word)
        {
            // A message left from the previous guess would otherwise be taken for the answer to
            // this one.
            UIManager.Instance.CloseToast();
            // From the first word on the keyboard is enough, and a new word takes the place of a wrong one.
            if (word == "") game.Tap(Popups + "DailyInputUI/Panel/btn_submit");
            else game.Send(new TextInput(word));
            game.Send(new KeyInput(Key.Enter, Shift: false, Command: false));
            game.Run(0.3);
            return (Days.LeftMonthWordUnlocks, player.Toast);
        }
    }
}
