/*
 * Tests when AppRatingMgr asks a player for a rating and how a given rating reaches the lobby.
 * CheckTrigger weighs the lobby's rules and the player's last answer, both held in AppRatingCache,
 * against the present level, first wins and streak. The remaining tests follow ratings given
 * offline: they wait in files, outlast a restart and are sent after a sign-in, and the files go
 * once the lobby has accepted them.
 */
using Lobby;
using static AppRatingTriggerConditionType;

namespace WordSort.Tests;

public sealed class RatingTests : IDisposable
{
    const AppRatingTriggerConditionType Unknown = APP_RATING_TRIGGER_CONDITION_TYPE_UNKNOWN, Level = APP_RATING_TRIGGER_CONDITION_TYPE_CLEAR_LEVEL,
        FirstWin = APP_RATING_TRIGGER_CONDITION_TYPE_FIRST_WIN, Streak = APP_RATING_TRIGGER_CONDITION_TYPE_WIN_STREAK;

    const long Day = 86_400_000;

    readonly KeptGame kept = new();

    public void Dispose() => kept.Dispose();

    static AppRatingMgr Ratings => AppRatingMgr.Instance;

    /// <summary>The lobby's rules. Who gave up to three stars is asked again after a week, then at once; who gave more never.</summary>
    static AppRatingInfo Rules(AppRatingTriggerConditionType condition, int value, int count = 1, bool open = true, int limit = 3)
    {
        // A trigger's count says which question it is for: count 3 applies after two answers. The
        // limit caps the total, so with limit 2 that third question is not asked.
        var rules = new AppRatingInfo { open = open, limit = limit, redirectStar = 4 };
        rules.trigger.Add(new() { count = count, condition = condition, value = value });
        // The ranges overlap at two and three stars. Two stars given a day ago may be asked again,
        // because the second range needs no wait although the first wants seven days. Three stars
        // a day old satisfy neither the first range nor the third.
        rules.popup.Add(new() { starStart = 1, starEnd = 3, duration = 7 });
        rules.popup.Add(new() { starStart = 2, starEnd = 2, duration = 0 });
        // A duration of -1 rules out another question, so five stars stay unasked even after 99
        // days. Zero stars fall into none of the ranges and are not asked again either.
        rules.popup.Add(new() { starStart = 3, starEnd = 5, duration = -1 });
        return rules;
    }

    /// <param name="days">since the last answer</param>
    static UserAppRatingInfo Answered(int times, int star = 1, double days = 7, int level = 0, int firstWins = 0, int streak = 0)
    {
        // Times are in milliseconds: 6.9 days give 596,160,000, just short of the 604,800,000 that
        // a week needs. Without an earlier answer the time is 0.
        var record = new UserAppRatingInfo { totalCount = times, star = star, operateTime = times == 0 ? 0 : TimeHelper.GetServerTimeMs() - (long)(days * Day) };
        // These are the player's values at the last answer; first wins and streaks are measured
        // from them.
        record.schedule.AddRange([new() { condition = Level, value = level }, new() { condition = FirstWin, value = firstWins }, new() { condition = Streak, value = streak }]);
        return record;
    }

    /// <summary>
    /// Without rules or record the question comes at level 20 exactly. First wins count as a
    /// difference: 7 - 4 = 3 meets a value of 3, and 6 - 4 does not. For streaks, from level 10
    /// with 3 wins to level 12 with 5, both grew by 2, so 2 wins are new. At level 14 with 5 wins
    /// the growths differ, so the streak was interrupted and all 5 count.
    /// </summary>
    [Fact]
    public void Players_are_asked_at_the_moments_that_the_lobby_names()
    {
        (AppRatingTriggerConditionType Expected, int Level, int FirstWins, int Streak, AppRatingInfo? Rules, UserAppRatingInfo? Record)[] cases =
        [
            // The lobby has said nothing.
            (Unknown, 19, 0, 0, null, null), (Level, 20, 0, 0, null, null), (Unknown, 21, 0, 0, null, Answered(0)),

            (Unknown, 5, 0, 0, Rules(Level, 5), null),
            (Level, 5, 0, 0, Rules(Level, 5), Answered(0)),
            (Unknown, 4, 0, 0, Rules(Level, 5), Answered(0)),
            (Unknown, 5, 0, 0, Rules(Level, 5, open: false), Answered(0)),

            // How often, and which question it is.
            (Level, 5, 0, 0, Rules(Level, 5, count: 3), Answered(2)),
            (Unknown, 5, 0, 0, Rules(Level, 5, count: 3, limit: 2), Answered(2)),
            (Unknown, 5, 0, 0, Rules(Level, 5, count: 2), Answered(0)),

            // How long ago the last answer was, and its stars.
            (Unknown, 5, 0, 0, Rules(Level, 5, count: 2), Answered(1, days: 6.9)),
            (Level, 5, 0, 0, Rules(Level, 5, count: 2), Answered(1, star: 2, days: 1)),
            (Unknown, 5, 0, 0, Rules(Level, 5, count: 2), Answered(1, star: 3, days: 1)),
            (Unknown, 5, 0, 0, Rules(Level, 5, count: 2), Answered(1, star: 5, days: 99)),
            (Unknown, 5, 0, 0, Rules(Level, 5, count: 2), Answered(1, star: 0, days: 99)),

            // First wins since then.
            (FirstWin, 9, 7, 0, Rules(FirstWin, 3, count: 2), Answered(1, firstWins: 4)),
            (Unknown, 9, 6, 0, Rules(FirstWin, 3, count: 2), Answered(1, firstWins: 4)),

            // Wins in a row since then: the same streak goes on, a level was lost between, it broke, nothing was played.
            (Streak, 12, 0, 5, Rules(Streak, 2, count: 2), Answered(1, level: 10, streak: 3)),
            (Unknown, 12, 0, 5, Rules(Streak, 3, count: 2), Answered(1, level: 10, streak: 3)),
            (Streak, 14, 0, 5, Rules(Streak, 5, count: 2), Answered(1, level: 10, streak: 3)),
            (Streak, 14, 0, 2, Rules(Streak, 2, count: 2), Answered(1, level: 10, streak: 3)),
            (Unknown, 10, 0, 3, Rules(Streak, 1, count: 2), Answered(1, level: 10, streak: 3)),
        ];
        foreach (var (number, (expected, level, firstWins, streak, rules, record)) in cases.Index())
        {
            UserAssetHub.LevelAsset.SetLevel(level);
            UserStatisticsMgr.Instance.SetValue(UserInfoType.FirstTryWin, firstWins);
            LevelMgr.Instance.gameRecordInfo.Value.straightWinCount = streak;
            Ratings.AppRatingCache.Value = new() { AppRatingConfig = rules, UserAppRatingInfo = record };
            // The row number is part of both tuples so that a failure tells which case it was.
            Assert.Equal((number, expected), (number, Ratings.CheckTrigger()));
            // Without rules the redirect star is 5; the rules used here set 4.
            Assert.Equal(rules?.redirectStar ?? 5, Ratings.GetRedirectStar());
        }

        // Who was never asked at a level has answered with no stars.
        Ratings.AppRatingCache.Value = new() { AppRatingConfig = Rules(Level, 5), UserAppRatingInfo = Answered(0) };
        // CheckTrigger also writes. The level is still 10 from the last case, past the 5 of the
        // rule, so the missed question is entered as answered and totalCount goes from 0 to 1.
        Assert.Equal(Unknown, Ratings.CheckTrigger());
        Assert.Equal(1, Ratings.AppRatingCache.Value.UserAppRatingInfo!.totalCount);
    }

    [Fact]
    public void A_rating_given_offline_reaches_the_lobby_with_the_next_sign_in()
    {
        Ratings.SubmitRating(2, "More cats");
        Ratings.SubmitRating(4, "");
        kept.Restart(time: kept.Game.Time.GetUtcNow().AddSeconds(1));
        Assert.Equal(4, Ratings.AppRatingCache.Value.UserAppRatingInfo!.star);

        kept.SignInAtLobby();
        // The waiting records must go first, or the lobby could not yet report them in the query
        // below.
        Ask(Ratings.FlushOfflineRecords);
        // With the local copy deleted, the record that is checked next must come from the lobby.
        Ratings.AppRatingCache.Delete();
        Ask(Ratings.QueryAppRatingInfo);
        var known = Ratings.AppRatingCache.Value.UserAppRatingInfo!;
        // The later rating's four stars stand, and both ratings are counted.
        Assert.Equal((4, 2, 3), (known.star, known.totalCount, known.schedule.Count));
        Ask(Ratings.QueryAppRatingConfig);
        Assert.False(Ratings.AppRatingCache.Value.AppRatingConfig!.open);
    }

    /// <summary>
    /// Reduces a call to whether it succeeded, so a failed one does not throw here but shows in the
    /// assertions that follow.
    /// </summary>
    void Ask(Func<Task> ask) => kept.Await(ask().ContinueWith(done => done.IsCompletedSuccessfully, TaskScheduler.Default));

    [Fact]
    public void A_rating_waits_in_a_file_until_the_lobby_has_it()
    {
        var uploader = new AppRatingUploader();
        // Null input queues nothing, so no file appears.
        uploader.QueueComment(null);
        uploader.QueueSchedule(null);
        Assert.False(uploader.HasFiles);
        uploader.QueueComment(new() { star = 5, content = "Fine" });
        uploader.QueueSchedule([new() { value = 3 }]);
        kept.SignInAtLobby();
        // Both routes are cut, so the requests are made but not accepted, and the files must
        // remain.
        foreach (var route in (string[])["comment", "uploadSchedule"]) kept.Lobby.Switches.Set("api/AppRatingService/" + route, new Switch(Trouble.CutBefore));
        kept.Await(uploader.SyncData(isReqData: true));
        // One attempt per route is expected in a pass, and sorting makes the check independent of
        // which goes first.
        Assert.Equal(["comment", "uploadSchedule"], kept.Sent.Where(route => route is "comment" or "uploadSchedule").Order());
        Assert.True(uploader.HasFiles);
        kept.Lobby.Switches.TakeAllBack();
        kept.Await(uploader.SyncData(isReqData: true));
        Assert.False(uploader.HasFiles);
    }
}
