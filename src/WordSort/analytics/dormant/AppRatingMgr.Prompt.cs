using Engine;
using static AppRatingTriggerConditionType;

namespace WordSort;

/// <summary>What the lobby says of asking, and the player's last answer.</summary>
public sealed class AppRatingCacheData
{
    public AppRatingInfo? AppRatingConfig { get; set; }
    public UserAppRatingInfo? UserAppRatingInfo { get; set; }
}

// When players would be asked for a rating, and what becomes of their answers.
public sealed partial class AppRatingMgr
{
    /// <summary>The level after which to ask while the lobby has said nothing.</summary>
    const int TriggerPopLevel = 20;

    /// <summary>So many stars lead to the store's page.</summary>
    const int JumpStoreStars = 5;

    const int Never = -1;
    const long Day = 86_400_000;

    public sealed class CacheAppRatingInfo : CacheWithKey<AppRatingCacheData>
    {
        protected override string RawKey => PPDefine.AppRatingInfo;
    }

    public CacheAppRatingInfo AppRatingCache { get; } = new();

    AppRatingInfo? Config => AppRatingCache.Value.AppRatingConfig;
    UserAppRatingInfo? Record => AppRatingCache.Value.UserAppRatingInfo;

    static int LastLevel => UserAssetHub.LevelAsset.Level;
    static int FirstWins => UserStatisticsMgr.Instance.GetValue(UserInfoType.FirstTryWin);
    static int Streak => LevelMgr.Instance.GetStraightWinCount();

    public int GetRedirectStar() => Config?.redirectStar ?? JumpStoreStars;

    // --- The lobby

    public async Task QueryAppRatingConfig()
    {
        try
        {
            if (await LobbyApi.QueryAppRating(new()).ToTask() is not { success: true, result: { } config }) return;
            AppRatingCache.Value.AppRatingConfig = config;
            AppRatingCache.Save();
        }
        catch (Exception failure) { Debuger.LogError("QueryAppRatingConfig Error:" + failure); }
    }

    /// <summary>A rating that still waits is newer than what the lobby knows.</summary>
    public async Task QueryAppRatingInfo()
    {
        try
        {
            if (await LobbyApi.QueryUserAppRating(new()).ToTask() is not { success: true, result: { } record } || _uploader.HasFiles) return;
            AppRatingCache.Value.UserAppRatingInfo = record;
            AppRatingCache.Save();
        }
        catch (Exception failure) { Debuger.LogError("QueryAppRatingInfo Error:" + failure); }
    }

    // --- Whether to ask

    /// <summary>
    /// Why to ask the player now; unknown = not now. A level that he has passed without being asked counts as an answer of no stars, so
    /// this is no question to ask for show.
    /// </summary>
    public AppRatingTriggerConditionType CheckTrigger()
    {
        if (Config is not { } config) return LastLevel == TriggerPopLevel ? APP_RATING_TRIGGER_CONDITION_TYPE_CLEAR_LEVEL : APP_RATING_TRIGGER_CONDITION_TYPE_UNKNOWN;
        if (Record is not { } record || !config.open || record.totalCount >= config.limit) return APP_RATING_TRIGGER_CONDITION_TYPE_UNKNOWN;
        var reason = MatchTrigger(config.trigger, record);
        return IsPromptDue(config, record) ? reason : APP_RATING_TRIGGER_CONDITION_TYPE_UNKNOWN;
    }

    /// <summary>The first entry for this question whose condition holds.</summary>
    AppRatingTriggerConditionType MatchTrigger(List<AppRatingInfo.AppRatingTriggerInfo> triggers, UserAppRatingInfo record)
    {
        var number = record.totalCount + 1;
        foreach (var trigger in triggers.Where(trigger => trigger.count == number))
            if (EvaluateCondition(trigger.condition, record.schedule, trigger.value)) return trigger.condition;
        return APP_RATING_TRIGGER_CONDITION_TYPE_UNKNOWN;
    }

    bool EvaluateCondition(AppRatingTriggerConditionType condition, List<UserAppRatingScheduleInfo> schedule, int value) => condition switch
    {
        APP_RATING_TRIGGER_CONDITION_TYPE_CLEAR_LEVEL => CheckClearLevel(value),
        APP_RATING_TRIGGER_CONDITION_TYPE_FIRST_WIN => FirstWins - Noted(schedule, condition) >= value,
        APP_RATING_TRIGGER_CONDITION_TYPE_WIN_STREAK => CountStreakSince(schedule, Streak, Noted(schedule, condition), LastLevel) >= value,
        _ => false,
    };

    bool CheckClearLevel(int value)
    {
        if (value < LastLevel) SubmitRating(0, "");
        return value == LastLevel;
    }

    static int Noted(List<UserAppRatingScheduleInfo> schedule, AppRatingTriggerConditionType condition) =>
        schedule.Find(entry => entry.condition == condition)?.value ?? 0;

    /// <summary>The wins in a row since the last answer.</summary>
    /// <param name="noted">the streak at that time</param>
    static int CountStreakSince(List<UserAppRatingScheduleInfo> schedule, int streak, int noted, int level)
    {
        var then = schedule.Find(entry => entry.condition == APP_RATING_TRIGGER_CONDITION_TYPE_CLEAR_LEVEL);
        if (streak == noted) return then?.value == level ? 0 : streak;
        // It is the same streak when every level since then was a win.
        return streak > noted && noted + level - (then?.value ?? 0) == streak ? streak - noted : streak;
    }

    /// <summary>Whether enough days have passed since the last answer, which depends on its stars.</summary>
    static bool IsPromptDue(AppRatingInfo config, UserAppRatingInfo record)
    {
        if (record is { totalCount: 0, operateTime: 0 }) return true;
        var passed = TimeHelper.GetServerTimeMs() - record.operateTime;
        foreach (var rule in config.popup.Where(rule => record.star >= rule.starStart && record.star <= rule.starEnd))
        {
            if (rule.duration == Never) return false;
            if (passed >= rule.duration * Day) return true;
        }
        return false;
    }

    // --- Answers

    /// <param name="star">0 = the player closed the question</param>
    public void SubmitRating(int star, string content)
    {
        try
        {
            var schedule = RecordSchedule();
            var record = Record!;
            var request = new UserAppRatingCommentRequest { star = star, lastTotalCount = record.totalCount, content = content, operateTime = TimeHelper.GetServerTimeMs() };
            (record.star, record.totalCount, record.operateTime) = (star, record.totalCount + 1, request.operateTime);
            AppRatingCache.Save();
            _uploader.QueueSchedule(schedule);
            _uploader.QueueComment(request);
            _uploader.SyncData(isReqData: true).Forget("sending a rating");
        }
        catch (Exception failure) { Debuger.LogError("AppRatingComment Error:" + failure); }
    }

    /// <summary>Where the player stands: the next question counts from here.</summary>
    List<UserAppRatingScheduleInfo> RecordSchedule()
    {
        var record = AppRatingCache.Value.UserAppRatingInfo ??= new();
        var now = TimeHelper.GetServerTimeMs();
        record.schedule.Clear();
        record.schedule.AddRange([
            new() { condition = APP_RATING_TRIGGER_CONDITION_TYPE_CLEAR_LEVEL, value = LastLevel, operateTime = now },
            new() { condition = APP_RATING_TRIGGER_CONDITION_TYPE_FIRST_WIN, value = FirstWins, operateTime = now },
            new() { condition = APP_RATING_TRIGGER_CONDITION_TYPE_WIN_STREAK, value = Streak, operateTime = now },
        ]);
        return record.schedule;
    }
}
