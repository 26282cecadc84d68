/*
 * Names further events of the game and the values each one carries. The first group only declares
 * a shape: whoever raises and whoever listens meet through the same property. The last three also
 * have a source: on first use they attach themselves to events of EventManager and pass on those
 * that meet a condition. Nothing here detaches them again, and what happened before that first use
 * is not made up for. A component can hand any of these to Listen to have its subscription ended
 * for it.
 */
using static WordSort.EventManager;

namespace WordSort;

public static partial class EventDefine
{
    /// <summary>
    /// Each read asks Event again instead of a field. The type arguments fix what a handler must
    /// accept, so changing them here stops unadapted callers from compiling.
    /// </summary>
    public static CustomAction<bool> TestEvent => Event<bool>();
    public static CustomAction<bool> ShowGridId => Event<bool>();
    /// <summary>
    /// PropUsing has the same shape, so a handler meant for one also fits the other and the
    /// compiler won't notice a mix-up.
    /// </summary>
    public static CustomAction<PropId, bool> PropRefresh => Event<PropId, bool>();
    /// <summary>
    /// An event without type arguments carries no state; its listeners must look up for themselves
    /// what has changed.
    /// </summary>
    public static CustomAction RefreshBringProp => Event();
    public static CustomAction RefreshLevelArrow => Event();
    public static CustomAction StopLevelArrow => Event();
    public static CustomAction RefreshShield => Event();
    public static CustomAction RefreshRoomHand => Event();
    public static CustomAction<PropId, bool> PropUsing => Event<PropId, bool>();
    public static CustomAction<PropId> PropUsingSuccess => Event<PropId>();
    public static CustomAction<long> GuildHelp => Event<long>();
    public static CustomAction<bool> VisitSteal => Event<bool>();
    public static CustomAction VisitRefresh => Event();
    public static CustomAction ShakePhone => Event();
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
    /// <summary>
    /// Both values are strings, so swapped arguments still compile; sender and listener have to
    /// agree on the order.
    /// </summary>
    public static CustomAction<string, string> LabelChange => Event<string, string>();
    public static CustomAction LevelContinueGiftBuyingBehavior => Event();
    public static CustomAction<LocalGuideStep> OnCurrentGuide => Event<LocalGuideStep>();
    public static CustomAction<LocalGuideStep> OnGuideUIOpened => Event<LocalGuideStep>();
    public static CustomAction OnSocialGuide => Event();
    public static CustomAction<bool> OnSetVisitMask => Event<bool>();
    public static CustomAction<float> GameSpeedChange => Event<float>();
    public static CustomAction StackingGameRestart => Event();
    public static CustomAction<bool> StackingGamePause => Event<bool>();
    public static CustomAction<int> StackingGameEverySecondCallBack => Event<int>();
    public static CustomAction StackingGameEndCallBack => Event();
    public static CustomAction RefreshHomeTask => Event();
    public static CustomAction<int, long> TimeIntervalCarRefresh => Event<int, long>();
    public static CustomAction StartGuideFinished => Event();
    public static CustomAction OnStarChange => Event();
    public static CustomAction OnStarTotalChange => Event();
    public static CustomAction OnCashRankChange => Event();
    public static CustomAction OnRankLastTop3 => Event();
    public static CustomAction OnRepairCarChange => Event();
    public static CustomAction OnLevelCloseTipChange => Event();
    public static CustomAction GuideSchemeBack => Event();
    public static CustomAction<int> ActivityIngPopContinue => Event<int>();
    public static CustomAction<bool> NoticeEffControl => Event<bool>();
    public static CustomAction OnDovrelBindInfoUpdate => Event();
    public static CustomAction OnGoldPotV2ItemBuy => Event();
    public static CustomAction<long> OnUserInfoUpdate => Event<long>();
    public static CustomAction BillingAdInfoRefresh => Event();

    /// <summary>
    /// Carries a plain int, unlike PropRefresh and PropUsing, so handlers that take a PropId don't
    /// fit.
    /// </summary>
    public static CustomAction<int> PropNumberChange => Event<int>();

    /// <summary>The lobby may know that the player has come further.</summary>
    public static CustomAction RefreshUnlockReward => Event();

    public static CustomAction LoginByAppleState => Event();
    public static CustomAction LoadingFinish => Event();
    public static CustomAction OnLoadingUIDestroy => Event();

    // --- Events that follow from others; each begins with its first use

    /// <summary>The home page has come.</summary>
    public static CustomAction AcquisitionTriggerAction => Find(nameof(AcquisitionTriggerAction), static () =>
        Woken<CustomAction>(told => EventManager.Instance.onSceneLoadFinish.AddListener((_, now) =>
        {
            // Only the scene arrived at counts: entering the lobby from any scene is passed on,
            // leaving it is not.
            if (now == SceneType.Lobby) told.Invoke();
        })));

    /// <summary>A window has come to lie over the others, or one has gone.</summary>
    public static CustomAction RefreshCanvas => Find(nameof(RefreshCanvas), static () => Woken<CustomAction>(told =>
    {
        // Hiding is passed on for every window, whatever its show mode, while showing is filtered
        // below. Listeners may therefore be told of a window going whose coming was not reported.
        EventManager.Instance.UIHide.AddListener(_ => told.Invoke());
        EventManager.Instance.UIShow.AddListener(window =>
        {
            // The event brings only the window's key, so its mode is looked up among the shown
            // windows. If none is found, the comparison with null is false and nothing is raised.
            if (UIManager.Instance.GetShowedUI(window)?.CurrentUIType.UIForms_ShowMode == UIFormShowMode.Normal) told.Invoke();
        });
    }));

    /// <summary>
    /// Narrows the general event for prop counts down to gold. The second value is dropped, so
    /// listeners have to read the amount themselves.
    /// </summary>
    public static CustomAction OnGoldChange => Find(nameof(OnGoldChange), static () =>
        Woken<CustomAction>(told => EventManager.Instance.OnPropCountChanged.AddListener((prop, _) =>
        {
            // A change of any other prop ends here, so listeners run once for each report about
            // gold and not for the rest.
            if (prop == PropId.GOLD) told.Invoke();
        })));
}
