using System.Globalization;
using System.Text;
using wordmsg;
using wordmsg.game;

namespace WordSort;

/// <summary>What belongs to one month: its word, and the gifts for the days won in it.</summary>
public sealed partial class UserDailyLevelAsset
{
    /// <summary>The word's reward among the claimed gifts of its month, which are known by the days that they take.</summary>
    const int WordGift = 0;

    // --- The word

    /// <summary>The text key of the word that belongs to the present jigsaw.</summary>
    public string CurrentMonthWordKey => CurrentPicture.WordKey;

    public MonthPicture CurrentPicture => new(Calendar.jigsawStr);

    public bool HasUnlockedMonthWord => Calendar.hasUnlockMonthWord;
    public int LeftMonthWordUnlocks => Calendar.leftUnlockMonthWordTimes;

    /// <summary>A new month begins with an empty jigsaw, a new word and all tries.</summary>
    public void SyncMonthWordKey()
    {
        var month = MonthKey(Today);
        if (Calendar.jigsawStr == month) return;
        Calendar.jigsaw.Clear();
        // A clock that was wrong for a while costs no piece: the month goes on with as many as it had days.
        Calendar.jigsaw.AddRange(Enumerable.Range(0, Math.Clamp(MonthWinCount - DailyChallengeMgr.Instance.WaitingBoxes, 0, DailyChallengeDefine.MaxJigsawCount)));
        // The clock may come back to the month that it leaves.
        if (Calendar.hasUnlockMonthWord && DateTime.TryParseExact(Calendar.jigsawStr, MonthFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var last)) NoteGift(last, WordGift);
        Calendar.jigsawStr = month;
        Calendar.hasUnlockMonthWord = IsMonthlyGiftClaimed(Today, WordGift);
        Calendar.leftUnlockMonthWordTimes = Table?.maxUnlockMonthWordTimes ?? Calendar.leftUnlockMonthWordTimes;
        Save();
    }

    /// <summary>Only the letters count, without case and accents: not every keyboard has them. The picture may show one kite or several.</summary>
    public bool IsMonthWord(string text)
    {
        var word = LangMgr.Instance.GetUIText(CurrentMonthWordKey);
        if (string.IsNullOrEmpty(word))
        {
            Debug.LogError("暂未配置月度单词：" + CurrentMonthWordKey);
            return false;
        }
        var (right, guess) = (Letters(word), Letters(text));
        return guess == right || guess == right + "S" || guess + "S" == right;
    }

    static string Letters(string text) =>
        string.Concat(text.Normalize(NormalizationForm.FormKD).Where(char.IsLetterOrDigit)).ToUpperInvariant().Replace("ß", "SS").Replace("Œ", "OE").Replace('ة', 'ه');

    public void UseMonthWordUnlock()
    {
        Calendar.leftUnlockMonthWordTimes--;
        Save();
    }

    /// <returns>the reward, which the player owns now</returns>
    public List<PropParam> UnlockMonthWord()
    {
        if (Table is not { } table)
        {
            Debug.LogError("UnlockMonthWordSuccess.cfg == null ");
            return [];
        }
        using var piece = PlayerPrefsUtils.InOnePiece();
        Calendar.hasUnlockMonthWord = true;
        Save();
        return Give(table.monthReward, "");
    }

    // --- Gifts for so many days won

    static IReadOnlyList<DailyChallengeMonthlyGiftConfig> Gifts => Table?.monthlyReward ?? [];

    DailyChallengeMonthlyGiftConfig? NextGift => Gifts.FirstOrDefault(gift => !IsMonthlyGiftClaimed(Today, gift.winCount));

    public bool HasMonthlyGifts => Gifts.Count > 0;

    public bool IsMonthlyGiftClaimed(DateTime date, int winCount) =>
        Calendar.record.Find(known => known.y == date.Year)?.month_rewards.GetValueOrDefault(date.Month)?.reward.Contains(winCount) == true;

    public bool HasPendingMonthlyGift => NextGift != null;

    /// <summary>Days for the next one; -1 when all are claimed.</summary>
    public int NextMonthlyGiftWinCount => NextGift?.winCount ?? -1;

    public IReadOnlyList<GoodsInfo> NextMonthlyGiftGoods => NextGift?.goods.goodsInfos ?? [];

    /// <summary>Days for the last one.</summary>
    public int MaxMonthlyGiftWinCount => Gifts is [.., var last] ? last.winCount : DailyChallengeDefine.MaxJigsawCount;

    public bool CanClaimMonthlyGift => MonthWinCount is > 0 and var won && NextGift?.winCount <= won;

    public bool CanClaimMonthlyGiftTier(DateTime date, int winCount) =>
        !IsMonthlyGiftClaimed(date, winCount) && GetMonthDays(date.Year, date.Month) is { Count: > 0 and var won } && won >= winCount;

    /// <returns>all that this month has earned and not claimed, which the player owns now</returns>
    public List<PropParam> ClaimMonthlyGifts() => ClaimGifts([Today]);

    /// <returns>what was left lying in the months before, which the player owns now</returns>
    public List<PropParam> ClaimPastGifts()
    {
        var month = new DateTime(Today.Year, Today.Month, 1);
        return ClaimGifts([.. Calendar.calendar.SelectMany(year => year.month_days.Keys.Select(each => new DateTime(year.y, each, 1))).Where(each => each < month)]);
    }

    List<PropParam> ClaimGifts(List<DateTime> months)
    {
        var earned = months.SelectMany(month => Gifts.Where(gift => CanClaimMonthlyGiftTier(month, gift.winCount)).Select(gift => (month, gift))).ToList();
        if (earned.Count == 0) return [];
        using var piece = PlayerPrefsUtils.InOnePiece();
        foreach (var (month, gift) in earned) NoteGift(month, gift.winCount);
        Save();
        return PropAssetHelper.MergeGrantList([.. earned.SelectMany(each => Give(each.gift.goods, $"{each.gift.goods.rewardId}"))]);
    }

    void NoteGift(DateTime month, int winCount)
    {
        var claims = RecordOf(month.Year).month_rewards;
        if (!claims.TryGetValue(month.Month, out var claimed)) claims[month.Month] = claimed = new RecordData.Rewards();
        if (!claimed.reward.Contains(winCount)) claimed.reward.Add(winCount);
    }

    static List<PropParam> Give(ItemPackInfo pack, string what) => UserAssetHub.GainGoods(pack.goodsInfos, eTrackType.DAILY_CHALLENGE_ADD, what);
}
