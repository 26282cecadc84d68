using wordmsg;
using wordmsg.game;

namespace WordSort;

/// <summary>What belongs to one month: its word, and the gifts for the days won in it.</summary>
public sealed partial class UserDailyLevelAsset
{
    // --- The word

    /// <summary>The text key of the word that belongs to the present jigsaw.</summary>
    public string CurrentMonthWordKey => "jigsaw_" + Calendar.jigsawStr;

    public bool HasUnlockedMonthWord => Calendar.hasUnlockMonthWord;
    public int LeftMonthWordUnlocks => Calendar.leftUnlockMonthWordTimes;

    /// <summary>A new month begins with an empty jigsaw, a new word and all tries.</summary>
    public void SyncMonthWordKey()
    {
        var month = MonthKey(Today);
        if (Calendar.jigsawStr == month) return;
        Calendar.jigsaw.Clear();
        Calendar.jigsawStr = month;
        Calendar.hasUnlockMonthWord = false;
        Calendar.leftUnlockMonthWordTimes = Table?.maxUnlockMonthWordTimes ?? Calendar.leftUnlockMonthWordTimes;
        Save();
    }

    public bool IsMonthWord(string text)
    {
        var word = LangMgr.Instance.GetUIText(CurrentMonthWordKey);
        if (!string.IsNullOrEmpty(word)) return word.Equals(text, StringComparison.CurrentCultureIgnoreCase);
        Debug.LogError("暂未配置月度单词：" + CurrentMonthWordKey);
        return false;
    }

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

    public bool IsMonthlyGiftClaimed(DateTime date, int winCount) =>
        Calendar.record.Find(known => known.y == date.Year)?.month_rewards.GetValueOrDefault(date.Month)?.reward.Contains(winCount) == true;

    public bool HasPendingMonthlyGift => NextGift != null;

    /// <summary>Days for the next one; -1 when all are claimed.</summary>
    public int NextMonthlyGiftWinCount => NextGift?.winCount ?? -1;

    public IReadOnlyList<GoodsInfo> NextMonthlyGiftGoods => NextGift?.goods.goodsInfos ?? [];

    /// <summary>Days for the last one.</summary>
    public int MaxMonthlyGiftWinCount => Gifts is [.., var last] ? last.winCount : DailyChallengeDefine.MaxJigsawCount;

    public bool CanClaimMonthlyGift => MonthWinCount is > 0 and var won && NextGift?.winCount <= won;

    public bool CanClaimMonthlyGiftTier(DateTime date, int winCount) => !IsMonthlyGiftClaimed(date, winCount) && MonthWinCount >= winCount;

    /// <returns>all that has been earned and not claimed, which the player owns now</returns>
    public List<PropParam> ClaimMonthlyGifts()
    {
        var today = Today;
        var earned = Gifts.Where(gift => MonthWinCount > 0 && CanClaimMonthlyGiftTier(today, gift.winCount)).ToList();
        if (earned.Count == 0) return [];
        using var piece = PlayerPrefsUtils.InOnePiece();
        var months = RecordOf(today.Year).month_rewards;
        if (!months.TryGetValue(today.Month, out var claimed)) months[today.Month] = claimed = new RecordData.Rewards();
        claimed.reward.AddRange(earned.Select(gift => gift.winCount));
        Save();
        return PropAssetHelper.MergeGrantList([.. earned.SelectMany(gift => Give(gift.goods, $"{gift.goods.rewardId}"))]);
    }

    static List<PropParam> Give(ItemPackInfo goods, string what)
    {
        var props = PropAssetHelper.ToPropParams(goods);
        UserAssetTrack.TrackPropsGain(props, eTrackType.DAILY_CHALLENGE_ADD, what);
        return props;
    }
}
