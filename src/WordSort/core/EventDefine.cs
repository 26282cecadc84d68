using System.Runtime.CompilerServices;
using static WordSort.EventManager;

namespace WordSort;

/// <summary>More events of the kind that <see cref="EventManager"/> has.</summary>
public static class EventDefine
{
    static readonly PerWorld<Dictionary<string, object>> events = new(() => []);

    public static CustomAction<bool> TestEvent => Event<bool>();
    public static CustomAction<bool> ShowGridId => Event<bool>();
    public static CustomAction<PropId, bool> PropRefresh => Event<PropId, bool>();
    public static CustomAction GamePropRefresh => Event();
    public static CustomAction RefreshBringProp => Event();
    public static CustomAction RefreshUnlockReward => Event();
    public static CustomAction RefreshLevelArrow => Event();
    public static CustomAction StopLevelArrow => Event();
    public static CustomAction RefreshCanvas => Event();
    public static CustomAction RefreshShield => Event();
    public static CustomAction RefreshRoomHand => Event();
    public static CustomAction<bool> OnGMFloat => Event<bool>();
    public static CustomAction<PropId, bool> PropUsing => Event<PropId, bool>();
    public static CustomAction<PropId> PropUsingSuccess => Event<PropId>();
    public static CustomAction PolicyOK => Event();
    public static CustomAction<long> GuildHelp => Event<long>();
    public static CustomAction<bool> SigninFacebook => Event<bool>();
    public static CustomAction<bool> SigninApple => Event<bool>();
    public static CustomAction<bool> VisitSteal => Event<bool>();
    public static CustomAction VisitRefresh => Event();
    public static CustomAction ShakePhone => Event();
    public static CustomAction MainNavFinish => Event();
    public static CustomAction LoadingFinish => Event();
    public static CustomAction TryAgain => Event();
    public static CustomAction<int> ComboChange => Event<int>();
    public static CustomAction<int> ComboAward => Event<int>();
    public static CustomAction<bool> MatchStepChange => Event<bool>();
    public static CustomAction<int> SpLevelStageChange => Event<int>();
    public static CustomAction<bool> RefreshIM => Event<bool>();
    public static CustomAction RefreshIMRed => Event();
    public static CustomAction GuildKicked => Event();
    public static CustomAction GuildAllow => Event();
    public static CustomAction RefreshLifeGift => Event();
    public static CustomAction PhotoAlbumRedDot => Event();
    public static CustomAction<string, string> LabelChange => Event<string, string>();
    public static CustomAction LevelContinueGiftBuyingBehavior => Event();
    public static CustomAction<LocalGuideStep> OnTriggerGuide => Event<LocalGuideStep>();
    public static CustomAction<LocalGuideStep> OnCurrentGuide => Event<LocalGuideStep>();
    public static CustomAction OnGuideUIRefresh => Event();
    public static CustomAction AcquisitionTriggerAction => Event();
    public static CustomAction<LocalGuideStep> OnGuideUIOpened => Event<LocalGuideStep>();
    public static CustomAction OnSocialGuide => Event();
    public static CustomAction<bool> OnSetVisitMask => Event<bool>();
    public static CustomAction<WipeType> OnStartWipe => Event<WipeType>();
    public static CustomAction<WipeType> OnStopWipe => Event<WipeType>();
    public static CustomAction<LocalGuideStep> OnNextStep => Event<LocalGuideStep>();
    public static CustomAction RefreshHomeHead => Event();
    public static CustomAction LoginByFBState => Event();
    public static CustomAction LoginByAppleState => Event();
    public static CustomAction<float> GameSpeedChange => Event<float>();
    public static CustomAction StackingGameRestart => Event();
    public static CustomAction<bool> StackingGamePause => Event<bool>();
    public static CustomAction<int> StackingGameEverySecondCallBack => Event<int>();
    public static CustomAction StackingGameEndCallBack => Event();
    public static CustomAction UserInfoRedDotRefresh => Event();
    public static CustomAction MallRedDotRefresh => Event();
    public static CustomAction RefreshHomeTask => Event();
    public static CustomAction<int, long> TimeIntervalCarRefresh => Event<int, long>();
    public static CustomAction RankRedDot => Event();

    /// <summary>The season that the player sees is another one, or the lobby has told more about it: its list is to be asked for anew.</summary>
    public static CustomAction OnWinSteakSeasonChange => Event();

    public static CustomAction<bool> RankTips => Event<bool>();
    public static CustomAction StartGuideFinished => Event();
    public static CustomAction OnStarChange => Event();
    public static CustomAction OnGoldChange => Event();
    public static CustomAction OnStarTotalChange => Event();
    public static CustomAction OnCashRankChange => Event();
    public static CustomAction OnRankTopThreeChange => Event();
    public static CustomAction OnRankTabClose => Event();
    public static CustomAction<RankingTab, RankingType, bool> OnRankPageRefresh => Event<RankingTab, RankingType, bool>();
    public static CustomAction OnRankLastTop3 => Event();
    public static CustomAction OnRepairCarChange => Event();
    public static CustomAction OnLevelCloseTipChange => Event();
    public static CustomAction GuideSchemeBack => Event();
    public static CustomAction<string> NicknameRefresh => Event<string>();
    public static CustomAction<int> ActivityIngPopContinue => Event<int>();
    public static CustomAction<bool> NoticeEffControl => Event<bool>();
    public static CustomAction OnLoadingUIDestroy => Event();
    public static CustomAction OnDovrelBindInfoUpdate => Event();
    public static CustomAction OnGoldPotV2ItemBuy => Event();
    public static CustomAction<long> OnUserInfoUpdate => Event<long>();
    public static CustomAction MoreLifeBuyResult => Event();
    public static CustomAction<eAdState, BillingMgr.AdShowData> AdPlayCallBack => Event<eAdState, BillingMgr.AdShowData>();
    public static CustomAction BillingAdInfoRefresh => Event();
    public static CustomAction<MainNav> PlayNavItemUnLockAnim => Event<MainNav>();

    /// <summary>Its listeners hand out what was bought: whoever raises it must know when one can't.</summary>
    public static CustomAction<BuyResultEventData> BuyResultEvent => Find(nameof(BuyResultEvent), static () => new CustomAction<BuyResultEventData> { MustSucceed = true });

    public static CustomAction<int> PropNumberChange => Event<int>();
    public static CustomAction DailyChallengeRedDot => Event();
    public static CustomAction BannerAdStateChange => Event();
    public static CustomAction BannerLoadedAndShow => Event();
    public static CustomAction LevelContinueGift => Event();
    public static CustomAction NewUserGiftBuy => Event();
    public static CustomAction RefreshAdsTowerRed => Event();

    static CustomAction Event([CallerMemberName] string name = "") => Find<CustomAction>(name);
    static CustomAction<T> Event<T>([CallerMemberName] string name = "") => Find<CustomAction<T>>(name);
    static CustomAction<T1, T2> Event<T1, T2>([CallerMemberName] string name = "") => Find<CustomAction<T1, T2>>(name);
    static CustomAction<T1, T2, T3> Event<T1, T2, T3>([CallerMemberName] string name = "") => Find<CustomAction<T1, T2, T3>>(name);

    static T Find<T>(string name) where T : class, new() => Find(name, static () => new T());

    static T Find<T>(string name, Func<T> make) where T : class
    {
        if (!events.Value.TryGetValue(name, out var known)) events.Value[name] = known = make();
        return (T)known;
    }
}
