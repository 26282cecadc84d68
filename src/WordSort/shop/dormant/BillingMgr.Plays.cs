/*
 * Keeps what is known about played adverts in the billing cache and decides from it whether a
 * place may offer one. QueryAdPlayCount replaces the counts with the server's, while
 * RecordAdPlayed raises them locally, notes the time and writes an offline record that
 * UploadOfflineFiles later hands on. IsAdAllowed and the cooldown read those figures together with
 * the place's settings from GetAdInfo. The offer after a level works apart from that:
 * RandomBillingLevel draws a level and stores it, and IsShowRandomBilling compares the player's
 * progress with it.
 */
namespace WordSort;

public sealed class AdModuleTime
{
    public AdModule AdModule;
    /// <summary>
    /// Server time in milliseconds at which the last play was recorded, not the end of the wait.
    /// GetCooldownEnd adds the place's seconds: a play at 1,000,000 with an adCd of 30 ends at
    /// 1,030,000.
    /// </summary>
    public long CountDownTime;
}

public sealed partial class BillingCacheData
{
    public List<AdModuleTime> AdModuleTimes = [];
    public long QueryAdPlayInfoTime;

    /// <summary>The level after which an advert is offered; 0 until one is drawn.</summary>
    public int RandomLevel;

    public bool IsContinueAdUsed;
}

// How often adverts were played, and where they would be offered.
public sealed partial class BillingMgr
{
    readonly AdRewardUploader records = new();

    /// <summary>Offers every place to every player.</summary>
    public bool gmIngoreFilter { get; set; }

    /// <summary>A level goes on with more steps. The next one begins without.</summary>
    public bool IsShowExtStepInGame { get; set; }

    partial void TakeAll(ref bool takesAll) => takesAll = gmIngoreFilter;

    static int Level => UserAssetHub.LevelAsset.Level;

    public override void Release()
    {
        base.Release();
        EventDefine.AdPlayCallBack.RemoveListener(OnAdPlayCallBack);
    }

    // --- Counts

    public async Task QueryAdPlayCount()
    {
        try
        {
            // A missing or unsuccessful reply leaves the counts and the query time as they were. A
            // good one replaces the whole list, local increments included, but does not touch
            // AdModuleTimes, so cooldowns go on.
            if (await LobbyApi.QueryAdPlayCount(new()).ToTask() is not { success: true } reply) return;
            (Kept.PlayAdInfos, Kept.QueryAdPlayInfoTime) = ([.. reply.result], TimeHelper.GetServerTimeMs());
            BillingCache.Save();
            EventDefine.BillingAdInfoRefresh.Invoke();
            MainNavBar.RefreshHome(RefreshType.All);
        }
        catch (Exception failure) { Debuger.LogError("QueryBillingAdInfo Error:" + failure); }
    }

    public int GetAdCount(AdModule place) => GetAdInfo(place)?.adCount ?? 0;

    /// <summary>In milliseconds of the server's clock; -1 when nothing has to be waited for.</summary>
    public long GetCooldownEnd(AdModule place) => GetAdInfo(place) is { adCd: > 0 } info
        ? (Kept.AdModuleTimes.Find(played => played.AdModule == place)?.CountDownTime ?? 0) + info.adCd * 1000L
        : -1;

    public long GetPlayInfoQueryTime() => Kept.QueryAdPlayInfoTime;

    /// <summary>
    /// Because a failed query leaves the old time in place, the next call on the new day asks
    /// again.
    /// </summary>
    public Task RefreshPlayCountIfNewDay() => TimeHelper.IsNewDaySince(Kept.QueryAdPlayInfoTime) ? QueryAdPlayCount() : Task.CompletedTask;

    public void RecordAdPlayed(AdModule place)
    {
        if (Kept.PlayAdInfos.Find(played => played.adModule == place) is { } known) known.count++;
        else Kept.PlayAdInfos.Add(new() { adModule = place, count = 1 });
        // The older entry goes first, which keeps one time per place; GetCooldownEnd takes the
        // first it finds.
        Kept.AdModuleTimes.RemoveAll(played => played.AdModule == place);
        Kept.AdModuleTimes.Add(new() { AdModule = place, CountDownTime = TimeHelper.GetServerTimeMs() });
        BillingCache.Save();
        RecordPlayOffline(place);
    }

    public void RecordPlayOffline(AdModule place) => records.WriteOfflineData(new() { playAd = new() { adModule = place } });
    public void RecordRewardOffline(AdModule place) => records.WriteOfflineData(new() { adRewards = new() { adModule = (int)place } });

    public Task UploadOfflineFiles() => records.SyncData(isReqData: false);

    // --- Whether to offer one

    public bool CanShowAd(AdModule place, bool track)
    {
        // Returns before the tracking below, so nothing is reported while the filter is off.
        if (gmIngoreFilter) return true;
        var isAllowed = IsAdAllowed(place);
        if (isAllowed && track) CustomLevelEventTracking.TrackAdState(0, place, eAdState.None);
        return isAllowed;
    }

    /// <summary>
    /// A place without settings, or above the player's level, is refused first. Then the shop's
    /// speed-up needs plays left (3 allowed and 2 played passes, 3 played does not), and energy is
    /// offered only to a player without lives.
    /// </summary>
    public bool IsAdAllowed(AdModule place) => GetAdInfo(place) is { } info && Level >= info.level && place switch
    {
        AdModule.AD_MODULE_SHOP_SPEEDUP => info.adCount > GetPlayCount(place),
        AdModule.AD_MODULE_RECOVER_ENERGY => !LifeMgr.Instance.HasLives,
        _ => true,
    };

    // --- Now and then one after a level

    /// <summary>Draws after how many more levels. The place's condition names the least and the most: "3-5".</summary>
    public void RandomBillingLevel()
    {
        if (GetAdInfo(AdModule.AD_MODULE_RESULT_PANEL_RANDOM) is not { } info) return;
        // Anything but two whole numbers around one dash, such as "3" or "3-5-7", is logged and
        // keeps the earlier draw.
        if (info.adCondition.Split('-') is not [var from, var to] || !int.TryParse(from, out var least) || !int.TryParse(to, out var most))
        {
            Debuger.LogError("广告条件格式错误，无法解析为整数范围");
            return;
        }
        // With "3-5" at level 40, a draw of 4 gives 44. Past the last level, the rank level takes
        // the place of the ordinary one.
        var level = Engine.World.Current.Dice.Range(least, most + 1) + (UserAssetHub.LevelAsset.IsMaxLevel ? LevelMgr.Instance.GetRankLevel() : Level);
        // Numbers beyond the built-in levels start over: with a count of 1000, 1003 becomes 3,
        // while 1000 stays.
        Kept.RandomLevel = level > GameDefine.InsideLevelCount ? level - GameDefine.InsideLevelCount : level;
        BillingCache.Save();
    }

    public bool IsShowRandomBilling()
    {
        if (LoginMgr.Instance.IsOffline() || GetAdInfo(AdModule.AD_MODULE_RESULT_PANEL_RANDOM) is not { } info || Level < info.level) return false;
        // 0 means nothing is drawn yet, so this call only draws and the offer waits for a later
        // one.
        if (Kept.RandomLevel == 0)
        {
            RandomBillingLevel();
            return false;
        }
        // Once reached, the offer stays due until another draw moves the level: 44 is due at 44
        // and at 45 alike.
        return Kept.InInterstitialAd || Kept.RandomLevel <= (UserAssetHub.LevelAsset.IsMaxLevel ? LevelMgr.Instance.GetNextRankLevel() : Level);
    }

    public bool IsContinueAdUsed() => Kept.IsContinueAdUsed;

    public void SetContinueAdUsed(bool on)
    {
        Kept.IsContinueAdUsed = on;
        BillingCache.Save();
    }

    public static Task<bool> AsyncCheck() => Task.FromResult(false);

    /// <summary>One that pays steps lets the player go on once.</summary>
    public void ProcessAdReward(AdShowData shown)
    {
        // The random place after a level never marks the continue as used, even if its reward is
        // steps.
        if (shown.AdModule != AdModule.AD_MODULE_RESULT_PANEL_RANDOM && GetAdReward(shown.AdModule).RewardType == ADRewardType.Step) SetContinueAdUsed(true);
    }
}
