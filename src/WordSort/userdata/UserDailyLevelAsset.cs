using System.Globalization;
using Engine;
using wordmsg;
using wordmsg.game;

namespace WordSort;

/// <summary>
/// The daily levels and their calendar: the days won, a jigsaw for each month that their stars pay for, a word to guess and gifts for
/// many days. A day is one of the server's.
/// </summary>
public sealed partial class UserDailyLevelAsset : BaseUserAsset<DailyLevelArchive>
{
    /// <summary>Those that come again for who has passed them all.</summary>
    const int Replays = 60;

    protected override string CacheKey => "UserDailyLevelAssetCache";

    static DateTime Today => TimeHelper.GetServerDateTime();
    static DailyChallengeConfig? Table => ConfigHub.GetDailyChallengeConfigLoader().GetConfig();

    DailyLevel Data => Archive.data!;
    CalendarData Calendar => Data.calendarData!;

    // --- Levels

    /// <summary>The last one passed.</summary>
    public int Level => Data.level;

    public bool IsMaxLevel => Level >= GameDefine.InsideDailyLevelCount;

    /// <summary>The one to play. After the last one it is any at each call.</summary>
    public int NextLevel() => IsMaxLevel ? World.Current.Dice.Range(1, Replays + 1) : Level + 1;

    public void SetLevel(int level)
    {
        if (level == Level) return;
        Data.level = level;
        Save();
    }

    /// <summary>Records how a level ended, and tells the lobby at once. The day is recorded by <see cref="RecordDayWon"/>.</summary>
    public void FinishLevel(bool isWin)
    {
        if (isWin && IsMaxLevel)
        {
            Debug.LogError("已经是最高关卡了，不应该再调用WinGame(true)方法了");
            return;
        }
        if (isWin) SetLevel(Level + 1);
        Upload();
    }

    // --- Days

    /// <summary>The first time a day is won it brings the stars of one box.</summary>
    public void RecordDayWon(DateTime date)
    {
        if (IsDayWon(date))
        {
            Debug.Log($"已经添加过了 recordDate:{date}");
            return;
        }
        using var piece = PlayerPrefsUtils.InOnePiece();
        DailyChallengeMgr.Instance.AddStars(Math.Max(0, Table?.dailyBoxTotal ?? 0));
        var year = Calendar.calendar.Find(known => known.y == date.Year);
        if (year == null) Calendar.calendar.Add(year = new YearData { y = date.Year });
        if (!year.month_days.TryGetValue(date.Month, out var month)) year.month_days[date.Month] = month = new Days();
        month.days.Add(date.Day);
        Save();
    }

    public bool IsDayWon(DateTime date) => GetMonthDays(date.Year, date.Month).Contains(date.Day);

    public IReadOnlyList<int> GetMonthDays(int year, int month) =>
        Calendar.calendar.Find(known => known.y == year)?.month_days.GetValueOrDefault(month)?.days ?? [];

    /// <summary>Days won this month.</summary>
    public int MonthWinCount => GetMonthDays(Today.Year, Today.Month).Count;

    bool IsMonthComplete(int year, int month) => GetMonthDays(year, month).Count >= DailyChallengeDefine.MaxJigsawCount;

    // --- The jigsaw

    public bool HasJigsawPiece(int index) => Calendar.jigsaw.Contains(index);

    /// <summary>Months whose jigsaw is done, as "202602".</summary>
    public List<string> RecordedMonths => [.. Calendar.record.SelectMany(year => year.jigsawStr.Select(month => $"{year.y}{month:00}"))];

    /// <summary>Opens a box for as many stars as it costs: a piece that is missing and gold, or more gold when none is missing.</summary>
    /// <param name="stars">afterwards those that are left</param>
    /// <returns>the gold, and how many pieces came</returns>
    public List<PropParam> AddStarReward(ref int stars)
    {
        if (Table is not { } table)
        {
            Debug.LogError("LoaclAddStarReward.cfg == null ");
            return [];
        }
        using var piece = PlayerPrefsUtils.InOnePiece();
        SyncMonthWordKey();
        var (gold, pieces) = (0, 0);
        for (; table.dailyBoxTotal > 0 && stars >= table.dailyBoxTotal; stars -= table.dailyBoxTotal)
        {
            var missing = Enumerable.Range(0, DailyChallengeDefine.MaxJigsawCount).Except(Calendar.jigsaw).ToList();
            gold += missing.Count > 0 ? table.starGoldConfig : 2 * table.starGoldConfig;
            if (missing.Count == 0) continue;
            Calendar.jigsaw.Add(World.Current.Dice.Pick(missing));
            pieces++;
        }
        // All months: the last day of one may have been won across midnight.
        foreach (var (year, month) in Calendar.calendar.SelectMany(each => each.month_days.Keys.Select(month => (each.y, month))))
            if (IsMonthComplete(year, month) && !RecordOf(year).jigsawStr.Contains(month)) RecordOf(year).jigsawStr.Add(month);
        Save();
        UserAssetHub.GainGold(gold, eTrackType.DAILY_CHALLENGE_ADD);
        List<PropParam> reward = [new(PropId.GOLD, gold)];
        if (pieces > 0) reward.Add(new(PropId.Jigsaw, pieces));
        return reward;
    }

    // --- The archive

    RecordData RecordOf(int year)
    {
        var record = Calendar.record.Find(known => known.y == year);
        if (record == null) Calendar.record.Add(record = new RecordData { y = year });
        return record;
    }

    const string MonthFormat = "yyyyMM";

    static string MonthKey(DateTime date) => date.ToString(MonthFormat, CultureInfo.InvariantCulture);

    public override void MergeFromServer(DailyLevelArchive? server, bool isServerRight = false)
    {
        base.MergeFromServer(server, isServerRight);
        SyncMonthWordKey();
    }

    protected override bool Complete(DailyLevelArchive archive)
    {
        if (archive.data?.calendarData != null) return false;
        archive.data ??= new DailyLevel();
        archive.data.calendarData = new CalendarData { jigsawStr = MonthKey(Today), leftUnlockMonthWordTimes = Table?.maxUnlockMonthWordTimes ?? 0 };
        return true;
    }

    protected override Task SendToLobby() =>
        LobbyClient.Request<UploadDailyLevelResp>(new UploadDailyLevelReq { archive = Archive }, LobbyRoute.At("api/WordGameService/UploadDailyLevel")).ToTask();
}
