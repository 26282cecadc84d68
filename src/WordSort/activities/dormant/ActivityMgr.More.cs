namespace WordSort;

/// <summary>Places on the home page that belong to groups of activities, by their <see cref="RefreshType"/>.</summary>
public enum ActivityGroupArea { HotAir = 3, Trophy, GuildRank, Season = 8, RoundMatch = 12, Lava = 18, AdoptPets = 22 }

public sealed class CacheActivityGroupInfo : CacheWithKey<List<ActivityGroupInfo>>
{
    protected override string RawKey => PPDefine.ActivityGroupInfo;
    protected override string DefaultJson => "[]";
}

// Groups of activities, and other rewards than their own: no activity here has either.
public sealed partial class ActivityMgr
{
    CacheActivityGroupInfo GroupInfo => field ??= new();

    public async Task QueryActivityGroup()
    {
        try
        {
            if (await ActivityApi.QueryActivityGroup().ToTask() is { success: true } told) GroupInfo.Value = told.result;
        }
        catch (LobbyFailure failure) { Debuger.LogError("ActivityGroupQuery Exception:" + failure.Message); }
    }

    /// <summary>Those of groups close once the lobby has told of any.</summary>
    public bool IsGroupAreaOpen(RefreshType area) => GroupInfo.Value.Count == 0 || !Enum.IsDefined((ActivityGroupArea)area);

    /// <param name="kind">none for all</param>
    public Task QueryReplaceRewardFor(ActivityCfgType kind) => Task.CompletedTask;

    public static bool GetReplaceTarget(out ActivityTypeBg type, out int period)
    {
        (type, period) = (default, -1);
        return false;
    }

    public static bool GetRecoverTarget(out ActivityTypeBg type, out int period, out bool recover)
    {
        (type, period, recover) = (default, -1, true);
        return true;
    }
}

public static partial class ActivityUtils
{
    /// <summary>What is held goes to its activities, though nobody has seen it arrive.</summary>
    public static void FlushHeldCollects()
    {
        foreach (var share in HomeMgr.Instance.HeldActivities.ToArray()) HomeMgr.Instance.Release(share);
    }

    /// <summary>The activity behind a ranking; -1 for none.</summary>
    public static void GetRankActivity(ActivityTypeBg type, out long activityId, out int period)
    {
        IActivityShowInfo? shown = type == ActivityTypeBg.RANK_TYPE_WIN_STREAK ? WinSteakActivityMgr.Instance : null;
        (activityId, period) = (shown?.ActivityId ?? -1, shown?.SeasonPeriodId ?? -1);
    }

    // No activity multiplies by wins in a row.
    public static int WinMultiplier(ActivityCfgType kind, int wins) => 1;
    public static int WinStreak(ActivityCfgType kind) => 0;
    public static IReadOnlyList<ActivityInfo.WinningMultiplesConfigInfo> WinMultiplesConfig(ActivityCfgType kind) => [];
    public static bool HasWinMultiples() => false;

    public static bool IsNpcId(long userId) => userId < 100_000;

    public static void GetRecordFrame(ActivityUserRecord? record, out int type, out long id)
    {
        if (record == null || IsNpcId(record.userId) && record.actNpcUserInfo != null) HeadHelper.GetDefaultHeadFrame(out type, out id);
        else (type, id) = (record.avatarFrameType, record.avatarFrame);
    }

    /// <summary>Whether a player would see another activity.</summary>
    public static bool CacheDiffers(ActivityCacheDataBase? one, ActivityCacheDataBase? other)
    {
        if (one == null || other == null) return one != other;
        return one.activityData?.accessDetailTime != other.activityData?.accessDetailTime || one.redInfo?.isShow != other.redInfo?.isShow
            || one.startInfo?.isPopup != other.startInfo?.isPopup || one.resultInfo?.isPopup != other.resultInfo?.isPopup
            || one.replaceRewardInfo?.hasReplaceReward != other.replaceRewardInfo?.hasReplaceReward;
    }

    /// <summary>A press on a button at the side opens its window at once: none is ever held.</summary>
    public static bool AnyActivityButtonClicked() => false;
}

public sealed partial class ActivityTimeHelp
{
    /// <summary>Nothing that was scheduled happens any more.</summary>
    /// <param name="destroyHost">the next timer makes a new one</param>
    public static void StopAll(bool destroyHost)
    {
        Instance.running.Clear();
        if (destroyHost) Instance.Owner.Destroy();
    }
}
