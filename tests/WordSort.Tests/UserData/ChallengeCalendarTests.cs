/*
 * Follows the daily challenge through wins, rewards and changes of month. UserDailyLevelAsset
 * keeps the days won, the jigsaw, the monthly gifts and the month's word, while DailyChallengeMgr
 * keeps the stars and turns full boxes into gold and pieces when TakeStarRewards is called. Both
 * read the small table below, which KeptGame hands to the game in place of the configured one.
 * Tests move the game's clock or the server time to cross months, and restart or kill the game to
 * see what was stored.
 */
using wordmsg.game;

namespace WordSort.Tests;

/// <summary>Days won, the jigsaw, the month's word and the gifts, from 2 March 2026 on.</summary>
public sealed class ChallengeCalendarTests : IDisposable
{
    /// <summary>
    /// Small numbers that can be checked by hand: a box takes 3 stars and pays 20 gold. In the
    /// rewards, goods 1001 arrive as GOLD and 2001 as HINTPROP.
    /// </summary>
    const string Table = """
        { "dailyBoxTotal": 3, "starGoldConfig": 20, "maxUnlockMonthWordTimes": 2,
          "monthReward": { "goodsInfos": [{ "goodsId": 1001, "count": 200 }] },
          "monthlyReward": [
            { "winCount": 3, "goods": { "goodsInfos": [{ "goodsId": 1001, "count": 5 }] } },
            { "winCount": 7, "goods": { "goodsInfos": [{ "goodsId": 2001, "count": 1 }, { "goodsId": 1001, "count": 7 }] } },
            { "winCount": 15, "goods": { "goodsInfos": [{ "goodsId": 1001, "count": 15 }] } }] }
        """;

    KeptGame kept = new(("DailyChallenge", Table));

    public void Dispose() => kept.Dispose();

    static UserDailyLevelAsset Days => UserAssetHub.DailyLevelAsset;
    static DailyChallengeMgr Challenge => DailyChallengeMgr.Instance;
    /// <summary>
    /// Counts the pieces held out of the 24 that make a whole picture.
    /// </summary>
    static int Pieces => Enumerable.Range(0, 24).Count(Days.HasJigsawPiece);

    static void Win(int from, int to)
    {
        for (var day = from; day <= to; day++) Days.RecordDayWon(new DateTime(2026, 3, day));
    }

    void StartWith(string table)
    {
        // The old game is disposed before the next one starts. What the test did before, including
        // wins and clock changes, was done in the old one.
        kept.Dispose();
        kept = new KeptGame(("DailyChallenge", table));
    }

    [Fact]
    public void Each_day_pays_for_one_piece_until_the_month_is_done()
    {
        Win(1, 2);
        // Day 2 is won a second time and adds nothing. Two days fill two boxes, which pay 2 x 20
        // gold and two pieces, and the single star added by hand remains.
        Win(2, 2);
        Challenge.AddStars(1);
        Assert.Equal([new(PropId.GOLD, 40), new(PropId.Jigsaw, 2)], Challenge.TakeStarRewards());
        Assert.Equal((2, 1), (Pieces, Challenge.cache.Value.currentStarCount));
        Win(3, 24);
        Challenge.TakeStarRewards();
        Assert.Equal(24, Pieces);
        Assert.Equal(["202603"], Days.RecordedMonths);
        // The picture is complete, so the 25th day brings no piece: its box pays 40 gold instead
        // of 20 and a piece. The day still counts as won, and the month is not recorded twice.
        Win(25, 25);
        Assert.Equal([new(PropId.GOLD, 40)], Challenge.TakeStarRewards());
        Assert.Equal(25, Days.MonthWinCount);
        Assert.Single(Days.RecordedMonths);
    }

    [Fact]
    public void A_month_whose_last_day_is_won_across_midnight_is_done_too()
    {
        Win(1, 23);
        // From 2 March, 30 days lead to 1 April. The last win still belongs to March and makes the
        // 24th piece there, while the count for the current month, April, is 0.
        kept.Game.Time.Advance(TimeSpan.FromDays(30));
        Win(31, 31);
        Challenge.TakeStarRewards();
        Assert.Equal(["202603"], Days.RecordedMonths);
        Assert.Equal(0, Days.MonthWinCount);
    }

    [Theory]
    [InlineData("""{ "dailyBoxTotal": 0, "starGoldConfig": 20 }""")]
    [InlineData("""{ "dailyBoxTotal": -3, "starGoldConfig": 20 }""")]
    [InlineData("no table")]
    public void Without_boxes_days_still_count(string table)
    {
        StartWith(table);
        // With no valid box size there is nothing to divide the stars by. They stay at 7, taking
        // rewards gives no piece, and the wins are still stored when the game is killed.
        Challenge.AddStars(7);
        Challenge.TakeStarRewards();
        Win(1, 3);
        kept.Kill();
        Assert.Equal((0, 3, 7), (Pieces, Days.MonthWinCount, Challenge.cache.Value.currentStarCount));
    }

    [Fact]
    public void Gifts_are_claimed_once_each()
    {
        Assert.Equal((3, 15, false), (Days.NextMonthlyGiftWinCount, Days.MaxMonthlyGiftWinCount, Days.CanClaimMonthlyGift));
        // Four wins pass the first step at 3 but not the next at 7, so one gift of 5 gold is due.
        Win(1, 4);
        Assert.Equal([new(PropId.GOLD, 5)], Days.ClaimMonthlyGifts());
        Assert.Equal((7, false), (Days.NextMonthlyGiftWinCount, Days.CanClaimMonthlyGift));
        Win(5, 16);
        Assert.True(Days.CanClaimMonthlyGift);
        // Sixteen wins pass the steps at 7 and 15 together. Their gold is added up, 7 + 15 = 22,
        // and listed before the hint. After that no step is left, which is reported as -1.
        Assert.Equal([new(PropId.GOLD, 22), new(PropId.HINTPROP, 1)], Days.ClaimMonthlyGifts());
        Assert.Equal((-1, false, 0), (Days.NextMonthlyGiftWinCount, Days.HasPendingMonthlyGift, Days.ClaimMonthlyGifts().Count));
        // Another month has all of them again.
        kept.Game.Time.Advance(TimeSpan.FromDays(31));
        Assert.Equal((3, false), (Days.NextMonthlyGiftWinCount, Days.CanClaimMonthlyGift));
    }

    [Fact]
    public void Every_month_has_a_picture_and_a_word_in_all_languages()
    {
        foreach (var language in Enum.GetValues<eLanguageType>())
        {
            LangMgr.Instance.SetLanguage(language);
            var pictures = new Dictionary<string, string>();
            // Runs to December 2031, well past the months that have a picture of their own.
            for (var month = new DateTime(2026, 3, 1); month.Year <= 2031; month = month.AddMonths(1))
            {
                var picture = new MonthPicture(DailyChallengeMgr.DateKey(month, withDay: false));
                Assert.NotEqual("", picture.Word);
                pictures.Add($"{month:yyyy-MM}", picture.Sprite!.Name);
            }
            // A month without its own picture borrows one of the same calendar month from an
            // earlier year: February 2028 shows that of 2027, and March 2031 that of 2027.
            Assert.Equal(["pictures/month-2026-12", "pictures/month-2027-02", "pictures/month-2026-03", "pictures/month-2027-03"],
                new[] { "2026-12", "2028-02", "2028-03", "2031-03" }.Select(month => pictures[month]));
        }
    }

    [Fact]
    public void A_clock_that_was_wrong_for_a_while_costs_no_piece()
    {
        Win(1, 4);
        Challenge.TakeStarRewards();
        // This win is not turned into a piece before the clock jumps, so four pieces are expected
        // back and not five.
        Win(5, 5);
        kept.Game.Time.Advance(TimeSpan.FromDays(40));
        Challenge.Refresh();
        Assert.Equal(0, Pieces);
        // Sets the clock back by the same 40 days, from 11 April to 2 March. The pieces of March
        // must have been kept while April was shown as empty.
        TimeHelper.SetServerTime(TimeHelper.GetServerTimeMs() - (long)TimeSpan.FromDays(40).TotalMilliseconds, 0);
        Challenge.Refresh();
        Assert.Equal(4, Pieces);
    }

    /// <summary>
    /// Case and a plural ending don't matter, but a part of the word or a letter before it makes it
    /// wrong. In Arabic another way to write the last letter is accepted, and a missing one is not.
    /// </summary>
    [Theory]
    [InlineData(eLanguageType.English, 3, "KITE", true)]
    [InlineData(eLanguageType.English, 3, "kites", true)]
    [InlineData(eLanguageType.English, 3, "kit", false)]
    [InlineData(eLanguageType.English, 3, "skite", false)]
    [InlineData(eLanguageType.English, 3, "", false)]
    [InlineData(eLanguageType.English, 9, "Grape", true)]
    [InlineData(eLanguageType.Arabic, 3, "طائره ورقيه", true)]
    [InlineData(eLanguageType.Arabic, 3, "طائر ورقي", false)]
    public void The_word_is_right_as_players_write_it(eLanguageType language, int month, string guess, bool isRight)
    {
        LangMgr.Instance.SetLanguage(language);
        // Moves from 2 March to the second of the month asked for: no time for March, 184 days for
        // September. The sync then takes up the word of that month.
        kept.Game.Time.Advance(new DateTime(2026, month, 2) - new DateTime(2026, 3, 2));
        Days.SyncMonthWordKey();
        Assert.Equal(isRight, Days.IsMonthWord(guess));
    }

    [Fact]
    public void The_word_brings_its_reward_in_the_month_that_it_belongs_to()
    {
        // Uses one of the two tries that the table allows, which leaves one in the check below.
        Days.UseMonthWordUnlock();
        Assert.Equal([new(PropId.GOLD, 200)], Days.UnlockMonthWord());
        Assert.Equal((true, 1), (Days.HasUnlockedMonthWord, Days.LeftMonthWordUnlocks));
        Challenge.AddStars(3);
        Challenge.TakeStarRewards();

        // The first sign-in of a new month begins it, whoever has the newer archive.
        kept.Game.Time.Advance(TimeSpan.FromDays(31));
        // The archive from the server is empty. After the merge the new month must start fresh all
        // the same: word locked, both tries back, no pieces.
        Days.MergeFromServer(new DailyLevelArchive { version = 1, data = new() });
        Assert.Equal((false, 2, 0), (Days.HasUnlockedMonthWord, Days.LeftMonthWordUnlocks, Pieces));
        // And a clock that was wrong doesn't bring the old one back.
        TimeHelper.SetServerTime(TimeHelper.GetServerTimeMs() - (long)TimeSpan.FromDays(31).TotalMilliseconds, 0);
        Days.SyncMonthWordKey();
        Assert.True(Days.HasUnlockedMonthWord);
        kept.Game.Time.Advance(TimeSpan.FromDays(31));

        StartWith("no table");
        // Without a table there is no reward to give, and the word must not be marked as unlocked
        // either.
        Assert.Empty(Days.UnlockMonthWord());
        Assert.False(Days.HasUnlockedMonthWord);
    }

    [Fact]
    public void The_last_daily_level_is_not_passed_twice()
    {
        Days.SetLevel(GameDefine.InsideDailyLevelCount - 1);
        Assert.Equal(GameDefine.InsideDailyLevelCount, Days.NextLevel());
        Days.FinishLevel(true);
        // The second win at the last level is refused with one error, and the level stays where it
        // is.
        Days.FinishLevel(true);
        Assert.Equal(GameDefine.InsideDailyLevelCount, Days.Level);
        Assert.Equal("已经是最高关卡了，不应该再调用WinGame(true)方法了", Assert.Single(kept.Game.Errors));
        // Past the last level, the next one is drawn from 1 to 60. In 2000 draws each comes up
        // about 33 times if the draw is even, so a missing level points to a wrong range.
        Assert.Equal(Enumerable.Range(1, 60), Enumerable.Range(0, 2000).Select(_ => Days.NextLevel()).Distinct().Order());
    }
}
