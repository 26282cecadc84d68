using System.Globalization;

namespace WordSort;

/// <summary>One level for each day of the month. What the player has won of it is in <see cref="UserDailyLevelAsset"/>.</summary>
public sealed class DailyChallengeMgr : Singleton<DailyChallengeMgr>
{
    public readonly DailyChallengeCache cache = new();

    public DailyChallenge Data => cache.Value;

    static DailyChallengeConfig? Table => ConfigHub.GetDailyChallengeConfigLoader().GetConfig();
    static UserDailyLevelAsset Days => UserAssetHub.DailyLevelAsset;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        cache.Reload();
        EventManager.Instance.newDay.RemoveListener(Refresh);
        EventManager.Instance.newDay.AddListener(Refresh);
        Refresh();
    }

    /// <summary>Begins the month that it is.</summary>
    public void Refresh()
    {
        Days.SyncMonthWordKey();
        // Of a month that is long over nobody plays a level any more.
        var old = DateKey(TimeHelper.GetServerDateTime().AddMonths(-1), withDay: true);
        if (Data.begunDays.RemoveAll(day => string.CompareOrdinal(day, old) < 0) > 0) cache.Save();
        EventManager.Instance.WordDailyChallengeRefresh.Invoke();
    }

    /// <summary>"20260316", or "202603" without the day.</summary>
    public static string DateKey(DateTime date, bool withDay) => date.ToString(withDay ? "yyyyMMdd" : "yyyyMM", CultureInfo.InvariantCulture);

    static string Today => DateKey(TimeHelper.GetServerDateTime(), withDay: true);

    // --- From when on the player may enter

    /// <summary>The level to pass.</summary>
    public int UnlockLevel() => Table?.dailyChallengeUnlockLevel ?? 0;

    public bool IsUnlocked() => UserAssetHub.LevelAsset.Level >= UnlockLevel();

    public string UnlockTip() => LangMgr.Instance.GetToastText("dailyChallenge_unlock_tips", UnlockLevel());

    /// <summary>The player hasn't looked in today.</summary>
    public bool IsEntryUnclicked() => Data.clickBtnDate != Today;

    public void MarkEntryClicked()
    {
        if (!IsEntryUnclicked()) return;
        Change(data => data.clickBtnDate = Today);
        EventDefine.DailyChallengeRedDot.Invoke();
    }

    /// <summary>The bubble at the entry has popped up today.</summary>
    public bool HasPlayedAniToday() => Data.playAniDate == Today;

    public void MarkAniPlayed() => Change(data => data.playAniDate = Today);

    public bool ShouldPopHelp() => !Data.hasPopHelp;

    public void MarkHelpShown() => Change(data => data.hasPopHelp = true);

    // --- Days

    /// <summary>The day's level is the player's until it has ended, whatever he plays meanwhile: a missed one is paid for only once.</summary>
    public void BeginDay(DateTime day)
    {
        // Midnight may have passed since he looked in.
        MarkEntryClicked();
        if (!IsDayBegun(day)) Change(data => data.begunDays.Add(DateKey(day, withDay: true)));
    }

    public bool IsDayBegun(DateTime day) => Data.begunDays.Contains(DateKey(day, withDay: true));

    /// <summary>The day's level has ended. Belongs into one piece with all else that this changes.</summary>
    public void EndDay(DateTime day, bool isWin)
    {
        if (isWin) Days.RecordDayWon(day);
        Change(data => data.begunDays.Remove(DateKey(day, withDay: true)));
    }

    // --- Stars

    /// <summary>Rewards that the stars pay for and the player has not yet seen.</summary>
    public int WaitingBoxes => Table is { dailyBoxTotal: > 0 and var price } ? Data.currentStarCount / price : 0;

    public void AddStars(int count) => Change(data => data.currentStarCount += count);

    /// <returns>what the stars have paid for; the player owns it now</returns>
    public List<PropParam> TakeStarRewards()
    {
        using var piece = PlayerPrefsUtils.InOnePiece();
        var reward = Days.AddStarReward(ref Data.currentStarCount);
        cache.Save();
        return reward;
    }

    void Change(Action<DailyChallenge> change)
    {
        change(Data);
        cache.Save();
    }
}

public sealed class DailyChallengeCache : CacheWithKey<DailyChallenge>
{
    protected override string RawKey => PPDefine.WordDailyChallengeCache;
}

/// <summary>Its dates are written as yyyyMMdd.</summary>
public sealed class DailyChallenge
{
    /// <summary>When the player last entered, and when the entry's bubble last popped up.</summary>
    public string clickBtnDate = "", playAniDate = "";

    /// <summary>Stars that have not yet paid for a piece of the jigsaw.</summary>
    public int currentStarCount;

    public bool hasPopHelp;

    /// <summary>Days whose level has begun and not ended.</summary>
    public List<string> begunDays = [];
}
