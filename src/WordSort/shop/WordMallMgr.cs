using System.Globalization;
using Engine;
using wordmsg.store;

namespace WordSort;

/// <summary>What the shop sells, what is left of the day's offers, and what a purchase gives.</summary>
public sealed partial class WordMallMgr : Singleton<WordMallMgr>
{
    /// <summary>Where an offer was shown.</summary>
    public enum ItemRecommendPos
    {
        None, GameFail, GameContinueLevel, GameLifeIsZero, CurrencyLifeIsZero, CurrencyLifeOneToFore, CurrencyLifeLessThanFive, MallCarousel, MallNormal, GamePropNotEnough,
    }

    readonly CacheWordMallInfo cache = new();

    /// <summary>When the next day begins, in milliseconds since 1970.</summary>
    public long nextZero => TimeHelper.GetNextDayStartMs();

    /// <summary>The lobby has told what is left of the day.</summary>
    public bool IsLimitShow { get; private set; }

    public CacheWordMallInfo GetCache() => cache;

    WordMallData Data => cache.Value;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        cache.Reload();
        items = null;
        var events = EventManager.Instance;
        events.onApplicationResume.RemoveListener(OnAppResume);
        events.onApplicationResume.AddListener(OnAppResume);
        events.haveNet.RemoveListener(LookAgain);
        events.haveNet.AddListener(LookAgain);
        events.newDay.RemoveListener(OnNewDay);
        events.newDay.AddListener(OnNewDay);
        if (RestoreLimits()) cache.Save();
    }

    void OnAppResume(int seconds) => LookAgain();

    void LookAgain()
    {
        if (LoginMgr.Instance.IsOnline()) QueryPurchaseState();
    }

    // --- What is left of a day

    void OnNewDay()
    {
        if (RestoreLimits())
        {
            cache.Save();
            UploadPurchaseState();
        }
        TellOfChange();
        LookAgain();
    }

    /// <returns>whether they are to be saved</returns>
    bool RestoreLimits() => DayMgr.Renew(ref Data.lastRestTodayLimitedTime, () =>
    {
        if (Data.mallSeverCfg is { } limits) SetLeft(limits, new());
    });

    void SetLeft(TodayLimitedConfig limits, GetPurchaseStateResponse used)
    {
        var data = Data;
        data.leftTime_FreeGold = limits.coin_receive_limit - used.today_limited_coin_received_count;
        data.leftTime_WatchAdGold = limits.coin_ad_receive_limit - used.today_limited_coin_ad_received_count;
        data.leftTime_prop1 = limits.prop_purchase_limit - used.today_limited_prop_purchased_count;
        data.leftTime_prop2 = limits.cash_prop_purchase_limit - used.today_limited_cash_prop_purchased_count;
        data.leftTime_MonthRemoveAdGold = used.today_no_ads_extra_coin_received ? 0 : 1;
    }

    /// <summary>The shop draws its offers anew, and all red dots of the shop.</summary>
    static void TellOfChange() => PlayerPrefsUtils.OnceSaved(() =>
    {
        EventManager.Instance.WordMallDayLimitRefresh.Invoke();
        EventDefine.MallRedDotRefresh.Invoke();
    });

    // --- The lobby's copy

    /// <summary>Of the two copies the one with the higher version stays.</summary>
    public void QueryPurchaseState() => AskForState().Forget("asking what is left in the shop");

    async Task AskForState()
    {
        var player = LoginMgr.Instance.deviceId;
        try
        {
            var answer = await LobbyApi.GetPurchaseState().ToTask();
            if (player != LoginMgr.Instance.deviceId) return;
            Merge(answer);
        }
        catch (Exception failure)
        {
            IsLimitShow = false;
            EventDefine.MallRedDotRefresh.Invoke();
            Debuger.LogError("GetPurchaseState Error:" + failure);
            return;
        }
        // The lobby can be reached: what it has not yet answered is asked again.
        IAPUtils.Instance.Initialize(ConfigHub.GetMallLoader().GetItemsOnSale());
    }

    void Merge(GetPurchaseStateResponse answer)
    {
        var data = Data;
        data.mallSeverCfg = answer.today_limited_config ?? data.mallSeverCfg;
        IsLimitShow = true;
        if (answer.version < data.version) UploadPurchaseState();
        else
        {
            if (data.mallSeverCfg is { } limits) SetLeft(limits, answer);
            (data.purchased_coin_pack_ids, data.version) = ([.. answer.purchased_coin_pack_ids ?? []], answer.version);
            data.lastRestTodayLimitedTime = answer.today_state_reset_time;
        }
        // The lobby may see a day begin a moment later.
        RestoreLimits();
        cache.Save();
        RebuildServerItems();
        TellOfChange();
    }

    /// <summary>After each use of what is limited. Belongs into one piece with what it gives.</summary>
    public void CommitState()
    {
        Data.version++;
        cache.Save();
        PlayerPrefsUtils.OnceSaved(UploadPurchaseState);
        TellOfChange();
    }

    void UploadPurchaseState()
    {
        if (LoginMgr.Instance.IsOffline()) return;
        var data = Data;
        var told = new UpdatePurchaseStateRequest
        {
            version = data.version, purchased_coin_pack_ids = [.. data.purchased_coin_pack_ids], today_state_reset_time = data.lastRestTodayLimitedTime,
        };
        if (data.mallSeverCfg is { } limits)
        {
            told.today_limited_coin_received_count = limits.coin_receive_limit - data.leftTime_FreeGold;
            told.today_limited_coin_ad_received_count = limits.coin_ad_receive_limit - data.leftTime_WatchAdGold;
            told.today_limited_prop_purchased_count = limits.prop_purchase_limit - data.leftTime_prop1;
            told.today_limited_cash_prop_purchased_count = limits.cash_prop_purchase_limit - data.leftTime_prop2;
            told.today_no_ads_extra_coin_received = data.leftTime_MonthRemoveAdGold <= 0;
        }
        Send(told).Forget("telling what is left in the shop");

        static async Task Send(UpdatePurchaseStateRequest told)
        {
            // What is lost now comes with the next question, whose answer has a lower version.
            try { await LobbyApi.UpdatePurchaseState(told).ToTask(); }
            catch (LobbyFailure failure) { Debuger.LogError($"上报商城缓存失败:{failure.Message}"); }
        }
    }

    // --- What waits for free

    public bool HasFreeReward => Data.leftTime_FreeGold > 0 && IsLimitShow || HasMonthlyBonus;

    /// <summary>Adverts are off, and today's gold for that is still there.</summary>
    public bool HasMonthlyBonus => IsWithoutAdverts && Data.leftTime_MonthRemoveAdGold > 0;

    static bool IsWithoutAdverts => UserAssetHub.PropAsset.HasRemoveAds;

    /// <summary>Until when there are no adverts, in milliseconds since 1970; -1 = for ever, 0 = never bought.</summary>
    public static long GetRemoveAdsEnd() =>
        UserAssetHub.PropAsset.GetPropCount(PropId.REMOVEADPERMANENT) > 0 ? -1 : UserAssetHub.PropAsset.GetInfiniteEndTime(PropId.REMOVEADMONTH);

    public void UseMonthlyBonus()
    {
        if (Data.leftTime_MonthRemoveAdGold > 0) Data.leftTime_MonthRemoveAdGold--;
        CommitState();
    }

    // --- Texts

    /// <summary>In the player's language, else in English.</summary>
    public static string GetItemName(IReadOnlyList<ItemNameInfo> names)
    {
        var languages = LangMgr.Instance;
        return In(languages.CurLang) is { Length: > 0 } name ? name : In(eLanguageType.English) ?? "";

        string? In(eLanguageType language) => names.FirstOrDefault(name => name.iso == languages.GetLanguageCode(language))?.content;
    }

    /// <summary>"1,234,567", with points in some languages.</summary>
    public static string FormatNumber(int value)
    {
        var separator = LangMgr.Instance.CurLang is eLanguageType.German or eLanguageType.Italian or eLanguageType.Portuguese or eLanguageType.French ? "." : ",";
        return value.ToString("N0", new NumberFormatInfo { NumberGroupSeparator = separator });
    }
}
