/*
 * Brings the page of the daily challenge to named moments: days won, missed or unfinished, the
 * month's picture, its gifts and its word. Prepare sets the clock and records the days won before
 * the page exists, Open then goes to the page, and the other helpers build on these two. Days are
 * won by writing to the player's data and not by playing, so a change made while the page is open
 * needs a Redisplay. Reveal and FindWord stop right at a tap, so that a film can begin there.
 */
using Engine;

namespace WordSort;

/// <summary>The page of the daily challenge in a month of a player.</summary>
static class DailyShots
{
    const string Page = HomeShots.Pages + "DailyChallenge/Panel/", Popups = "Canvas/Layers/Popup/";

    /// <summary>
    /// Leaves gaps at 3, 7 and 12, and ends before the 15th and the 16th, which is today. So the
    /// entries find a solved day in 9, a missed one in 12 and one to come in 19.
    /// </summary>
    static readonly int[] aprilDays = [1, 2, 4, 5, 6, 8, 9, 10, 11, 13, 14];

    public static Dictionary<string, Action<Headless>> All { get; } = new()
    {
        ["daily"] = April,
        ["daily-first"] = game => Open(game, new(2026, 7, 1), []),
        ["daily-home"] = game => Prepare(game, new(2026, 4, 16), aprilDays),
        ["daily-won"] = game =>
        {
            Reveal(game, last: false);
            game.Run(4);
        },
        ["daily-reward"] = Win,
        ["daily-missed"] = game => Choose(game, 12),
        ["daily-to-come"] = game => Choose(game, 19),
        ["daily-solved"] = game => Choose(game, 9),
        ["daily-unfinished"] = game =>
        {
            April(game);
            // Yesterday, which isn't among the days won, so it can be left half solved.
            Challenge.BeginDay(new(2026, 4, 15));
            ModuleCenter.GetWordGameModule()!.EnterGame(WordGameEnterData.CreateDaily(WordGameType.WordMatch, new(2026, 4, 15)));
            game.Run(2);
            LevelShots.SolveGroups(game, 3);
            // As when the game was closed in the middle of it.
            var kept = DailyChallengeUI.KeptLevel!;
            // The level was read while the game still ran and is saved only after leaving, so
            // whatever leaving does to the archive, the three solved groups are what the page
            // finds.
            ModuleCenter.GetWordGameModule()!.LeaveGame();
            WordMatchArchive.Save(kept);
            DailyChallengeUI.Instance!.Redisplay();
            game.Run(2);
        },
        ["daily-six-weeks"] = game => Open(game, new(2026, 8, 31), [.. Enumerable.Range(1, 30).Except([3, 9, 10, 16, 22, 23, 28])]),
        ["daily-complete"] = game =>
        {
            WinLast(game);
            game.Run(6);
        },
        ["daily-gift"] = game =>
        {
            WinLast(game);
            // Lets the last piece and what follows it play out before the gift is tapped.
            game.Run(6);
            game.Tap(Page + "part1/schedule/Touch");
            game.Run(1.5);
        },
        ["daily-gift-bubble"] = game =>
        {
            // The eleven days and these five make 1 to 16 without a gap, which reaches the last of
            // the three thresholds in Prepare.
            Open(game, new(2026, 4, 17), [.. aprilDays, 3, 7, 12, 15, 16]);
            Days.ClaimMonthlyGifts();
            DailyChallengeUI.Instance!.Redisplay();
            game.Tap(Page + "part1/schedule/Touch");
            game.Run(0.5);
        },
        ["daily-word"] = game => Guess(game, "ballo", submit: false),
        ["daily-word-wrong"] = game => Guess(game, "parachute", submit: true),
        ["daily-word-found"] = game =>
        {
            Guess(game, null, submit: true);
            game.Run(1);
        },
        ["daily-word-long"] = game =>
        {
            // Only English is replaced; another language stays. It happens before the page is
            // opened, so the page is built in the new language.
            if (LangMgr.Instance.CurLang == eLanguageType.English) LangMgr.Instance.SetLanguage(eLanguageType.Spanish);
            Open(game, new(2026, 7, 16), [1, 2, 3]);
            Days.UnlockMonthWord();
            DailyChallengeUI.Instance!.Redisplay();
            game.Run(1);
        },
        ["daily-album"] = game =>
        {
            // The wins that follow cover the first 24 days of each month from March to December,
            // ten months and 240 days; those of April that are already won are recorded again.
            April(game);
            for (var month = new DateTime(2026, 3, 1); month.Year < 2027; month = month.AddMonths(1))
                for (var day = 0; day < 24; day++) Days.RecordDayWon(month.AddDays(day));
            Challenge.TakeStarRewards();
            Show(game, "part1/Album");
        },
        ["daily-album-empty"] = game =>
        {
            April(game);
            Show(game, "part1/Album");
        },
        ["daily-help"] = game =>
        {
            April(game);
            Show(game, "part1/Help");
        },
        ["daily-banner"] = game =>
        {
            April(game);
            // Sets the flag by hand, with no banner loaded. It comes before the event, so that a
            // listener which reads it finds the new value.
            ModuleCenter.GetAdsModule()!.IsSuccessOpenBanner = true;
            EventDefine.BannerAdStateChange.Invoke();
            game.Run(0.5);
        },
    };

    static UserDailyLevelAsset Days => UserAssetHub.DailyLevelAsset;
    static DailyChallengeMgr Challenge => DailyChallengeMgr.Instance;

    static void April(Headless game) => Open(game, new(2026, 4, 16), aprilDays);

    /// <summary>The lobby at noon of a day, with days won whose pieces have been seen.</summary>
    static void Prepare(Headless game, DateTime day, int[] won)
    {
        // Noon keeps the day well away from midnight while the entries run the clock. The shift is
        // a difference, so it lands there from whatever time it is.
        game.Time.Advance(day.AddHours(12) - TimeHelper.GetServerDateTime());
        HomeShots.Reach(game, 23);
        // Records the wins without a level played. The loop after it takes the star rewards that
        // these wins bring, and it ends only because each taking lowers WaitingBoxes.
        foreach (var each in won) Days.RecordDayWon(new(day.Year, day.Month, each));
        while (won.Length > 0 && Challenge.WaitingBoxes > 0) Challenge.TakeStarRewards();
        // One claim for each threshold reached: 11 days give two claims, for 5 and 10, while 16
        // days or more give three.
        foreach (var gift in (int[])[5, 10, 16])
            if (won.Length >= gift) Days.ClaimMonthlyGifts();
        // With no days won the level stays as it was, as for a player on the first visit.
        if (won.Length > 0) Days.SetLevel(won.Length);
        // Keeps the help from coming up over the page by itself.
        Challenge.MarkHelpShown();
    }

    static void Open(Headless game, DateTime day, int[] won)
    {
        Prepare(game, day, won);
        MainNavBar.Instance!.NavTo(MainNav.DailyChallenge);
        game.Run(1.5);
    }

    static void Choose(Headless game, int day)
    {
        April(game);
        // Inactive items are passed over, and First throws if the day isn't on the page. Click
        // presses the button itself, wherever the list is scrolled to.
        game.World.Find(Page + "part3/dailyScroll/Days")!.GetInChildren<CDailyItem>().First(item => item.dateTime.Day == day && item.Owner.Active).dailyBtn.Click();
        game.Run(0.3);
    }

    static void Show(Headless game, string button)
    {
        game.Tap(Page + button);
        game.Run(1);
    }

    /// <param name="word">null = the right one</param>
    static void Guess(Headless game, string? word, bool submit, double seconds = 0.6)
    {
        April(game);
        Show(game, "part1/monthWords");
        // The tap gives the field the focus, without which the text sent next has nowhere to go.
        game.Tap(Popups + "DailyInputUI/Panel/InputFiled");
        // The right word is looked up in the current language, so null works in each of them.
        game.Send(new TextInput(word ?? LangMgr.Instance.GetUIText(Days.CurrentMonthWordKey)));
        game.Run(0.3);
        if (submit) game.Tap(Popups + "DailyInputUI/Panel/btn_submit");
        game.Run(seconds);
    }

    /// <summary>Today is won, and its reward stands on the screen.</summary>
    static void Win(Headless game)
    {
        April(game);
        // Must be the same day as in April, which is today on the game's clock.
        Finish(game, new(2026, 4, 16));
    }

    static void WinLast(Headless game)
    {
        // Seven of the first 30 days are left out, so 23 are won and the 31st makes 24, the number
        // that the full album has in a month. The 1st of this month is a Saturday, so its 31 days
        // spread over six weeks.
        Open(game, new(2026, 8, 31), [.. Enumerable.Range(1, 30).Except([3, 9, 10, 16, 22, 23, 28])]);
        Finish(game, new(2026, 8, 31));
        game.Tap(Popups + "GetPropUI/BtnClose");
    }

    static void Finish(Headless game, DateTime day)
    {
        // Ends the day as won without playing it. The time run below brings up the reward, whose
        // button the callers then tap.
        Challenge.EndDay(day, isWin: true);
        DailyChallengeUI.Instance!.Redisplay();
        game.Run(1.5);
    }

    /// <summary>To the press on the button that guesses.</summary>
    public static void FindWord(Headless game) => Guess(game, null, submit: true, seconds: 0);

    /// <summary>The player lets go of the reward for today, or for the last piece of the picture.</summary>
    public static void Reveal(Headless game, bool last)
    {
        // Both ways end with the tap that closes the reward and run no time after it; the caller
        // sees the piece from its first moment.
        if (last) WinLast(game);
        else
        {
            Win(game);
            game.Tap(Popups + "GetPropUI/BtnClose");
        }
    }
}
