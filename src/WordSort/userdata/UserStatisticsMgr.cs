/*
 * Serves the figures of a player's profile from two sources: the player's own level and best
 * streak come from the level asset, the rest from a cached UserStatisticsData. Reading and writing
 * both find the field for a type through Counter, which hands back a reference into the data.
 * RequestStatistics replaces the whole cached object with the lobby's answer, so a number stored
 * by SetValue lasts only until the next good answer. For another player the same mapping runs over
 * a fresh copy of the reply, and the cache stays untouched.
 */
using wordmsg.profile;

namespace WordSort;

public enum UserInfoType { CurrentLevel, RankNum, SingleMaxRankNum, RankFirstNum, FirstTryWin, WinninStreak, HelpNum, BeHelpedNum, SaleCars, AccelerateCount }

public sealed class UserStatisticsData
{
    public int firstTryWin, winStreakTop, helpTotal, helpedTotal, crownTotal, crownTop, rankChampion, saleCars, accelerateCount;
}

public sealed class CacheUserStatisticsInfo : CacheWithKey<UserStatisticsData>
{
    protected override string RawKey => PPDefine.UserStatistics;
}

/// <summary>The numbers in a player's profile. The lobby counts most of them.</summary>
public sealed partial class UserStatisticsMgr : Singleton<UserStatisticsMgr>
{
    readonly CacheUserStatisticsInfo cache = new();

    public int GetValue(UserInfoType type) => type switch
    {
        UserInfoType.CurrentLevel => UserAssetHub.LevelAsset.Level,
        UserInfoType.WinninStreak => UserAssetHub.LevelAsset.MaxStreak,
        _ => Counter(type, cache.Value),
    };

    /// <summary>Of another player.</summary>
    public int GetValue(UserInfoType type, UserProfileDisplayInfo info) => type == UserInfoType.CurrentLevel ? 0 : Counter(type, Read(info));

    public void SetValue(UserInfoType type, int count)
    {
        // The assignment goes through the returned reference into the data object, so Save has to
        // come after it.
        Counter(type, cache.Value) = count;
        cache.Save();
    }

    public void UpdateWinStreakTop(int streak)
    {
        if (GetValue(UserInfoType.WinninStreak) < streak) SetValue(UserInfoType.WinninStreak, streak);
    }

    /// <summary>Without an answer the numbers stay.</summary>
    public async Task RequestStatistics()
    {
        // Remembered before the wait: if another identity has logged in by the time the reply
        // comes, the comparison fails and the old player's numbers are dropped.
        var player = LoginMgr.Instance.deviceId;
        try
        {
            var reply = await LobbyApi.QueryProfile(new() { targetUserId = UserMgr.Instance.UserId }).ToTask();
            if (reply.result != null && player == LoginMgr.Instance.deviceId) cache.Value = Read(reply.result);
        }
        catch (LobbyFailure failure) { Debuger.LogError("ReqStatistics---> Error:" + failure.Message); }
    }

    /// <summary>
    /// A new type needs its case here and its field in Read, or it falls to the default.
    /// </summary>
    static ref int Counter(UserInfoType type, UserStatisticsData data)
    {
        switch (type)
        {
            case UserInfoType.RankNum: return ref data.crownTotal;
            case UserInfoType.SingleMaxRankNum: return ref data.crownTop;
            case UserInfoType.RankFirstNum: return ref data.rankChampion;
            case UserInfoType.FirstTryWin: return ref data.firstTryWin;
            case UserInfoType.WinninStreak: return ref data.winStreakTop;
            case UserInfoType.HelpNum: return ref data.helpTotal;
            case UserInfoType.BeHelpedNum: return ref data.helpedTotal;
            case UserInfoType.SaleCars: return ref data.saleCars;
            case UserInfoType.AccelerateCount: return ref data.accelerateCount;
            // Reads as 0, and nothing is written.
            default: return ref (new int[1])[0];
        }
    }

    static UserStatisticsData Read(UserProfileDisplayInfo info) => new()
    {
        crownTotal = info.crownTotalCount, crownTop = info.crownTopCount, rankChampion = info.rankChampionCount,
        firstTryWin = info.firstTryWinCount, winStreakTop = info.winStreakTopCount, helpTotal = info.helpTotalCount,
        helpedTotal = info.helpedTotalCount, saleCars = info.carSoldCount, accelerateCount = info.helpSpeedUpCount,
    };
}
