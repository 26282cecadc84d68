using Engine;

namespace WordSort;

public sealed partial class EventManager
{
    /// <summary>A bundle that <see cref="AssetBundleManager.LoadBundle"/> was asked for is there.</summary>
    public readonly CustomAction<BaseBundle> onLoadBundle = new();

    public sealed partial class CustomAction
    {
        /// <summary>An event can't be another's listener.</summary>
        public void AddListener(CustomAction slot) => throw new NotImplementedException();
    }

    public sealed partial class CustomAction<T1, T2>
    {
        /// <summary>Empties the event, whatever it is given.</summary>
        public void RemoveAllListeners(Action<T1, T2>? listener) => action = null;
    }

    public sealed class CustomAction<T1, T2, T3, T4>
    {
        Action<T1, T2, T3, T4>? action;

        public void AddListener(Action<T1, T2, T3, T4>? listener) => action += listener;
        public void RemoveListener(Action<T1, T2, T3, T4>? listener) => action -= listener;
        public void Invoke(T1 first, T2 second, T3 third, T4 fourth) => action?.Invoke(first, second, third, fourth);
    }

    public sealed class CustomAction<T1, T2, T3, T4, T5>
    {
        Action<T1, T2, T3, T4, T5>? action;

        public void AddListener(Action<T1, T2, T3, T4, T5>? listener) => action += listener;
        public void RemoveListener(Action<T1, T2, T3, T4, T5>? listener) => action -= listener;
        public void Invoke(T1 first, T2 second, T3 third, T4 fourth, T5 fifth) => action?.Invoke(first, second, third, fourth, fifth);
    }

    public readonly CustomAction onHotUpdateDiskFull = new();
    public readonly CustomAction<UserSex> roleChanged = new();
    public readonly CustomAction<string> commonAniCompplete = new();
    public readonly CustomAction startPlayAni = new();
    public readonly CustomAction finishDressGuide = new();
    public readonly CustomAction<bool> guideState = new();
    public readonly CustomAction<bool> hideGuideUI = new();
    public readonly CustomAction<bool> controlMainUIPanel = new();
    public readonly CustomAction useCurrentInside = new();
    public readonly CustomAction finishQuennet = new();
    public readonly CustomAction<bool> blockQuennet = new();
    public readonly CustomAction<bool> needSmallBg = new();
    public readonly CustomAction phoneShowTaskRefresh = new();
    public readonly CustomAction<int> startPhoneTask = new();
    public readonly CustomAction puzzlePlaySuccessAnim = new();
    public readonly CustomAction launchVideoFinishedPlay = new();
    public readonly CustomAction<int> signInSuccess = new();
    public readonly CustomAction signInRoleEndCallBack = new();
    public readonly CustomAction refreshHomeSignInState = new();
    public readonly CustomAction closeSevenSign = new();
    public readonly CustomAction sevenDaysSignInRefresh = new();
    public readonly CustomAction sevenDaysSignInBuy = new();
    public readonly CustomAction<Action?> DialogEndAction = new();
    public readonly CustomAction<SValue> BuildDialogEndAction = new();
    public readonly CustomAction<int> OnSelectIndexAction = new();
    public readonly CustomAction GuideChangeScene = new();
    public readonly CustomAction GuideClaim = new();
    public readonly CustomAction GuideSelectCar = new();
    public readonly CustomAction GuideRentalCar = new();
    public readonly CustomAction GuideUpgrade = new();
    public readonly CustomAction GuideGetInCome = new();
    public readonly CustomAction GuideTriggerAction_ShowRoom = new();
    public readonly CustomAction<int> GuideTriggerAction_CarShop = new();
    public readonly CustomAction GuideCarPlayShowEnd = new();
    public readonly CustomAction GuideShowRoomInfoBtn = new();
    public readonly CustomAction<bool> GuideShowRoomNextBtn = new();
    public readonly CustomAction<float> GuideArrowScale = new();
    public readonly CustomAction<long> TriggerGetInComeAnim = new();
    public readonly CustomAction<long, long> CarSellTimeUpdate = new();
    public readonly CustomAction<int> stackingGameUpdateListWithAni = new();
    public readonly CustomAction<int> VisitRubbishSpaceClick = new();
    public readonly CustomAction GoToVisit = new();
    public readonly CustomAction BackFromVisit = new();
    public readonly CustomAction<bool> OnParkNpcShow = new();
    public readonly CustomAction CarShopGuideClick = new();
    public readonly CustomAction<BuyResultData, ItemTypeEnum> PayResultCallback = new();
    public readonly CustomAction ExecuteBatchOpenAllFinish = new();
    public readonly CustomAction<SceneObject, WordsConfigData> OnWordTxtItemClick = new();
    public readonly CustomAction<SceneObject, WordsConfigData> OnPerMatchPropClick = new();
    public readonly CustomAction OnWordGoldChange = new();
    public readonly CustomAction OnWordPaySuccess = new();
    public readonly CustomAction<SubmitResult> OnWordSubmitResult = new();

    public readonly CustomAction<bool> IsPopUpMaskOn = new();
    public readonly CustomAction<int, bool, int> updateRedDot = new();
    public readonly CustomAction<bool, long, string> dailyBoxBuy = new();
    public readonly CustomAction homeLevelBtnRefresh = new();
    public readonly CustomAction homeSelectPropsBtnRefresh = new();

    /// <summary>The game is back after a pause, and has asked the lobby anew.</summary>
    public readonly CustomAction<bool> ResumeForceRefreshInCome = new();

    /// <summary>The lobby knows of a newer game.</summary>
    public readonly CustomAction onForceUpdate = new();

    /// <summary>The player goes on with a level that he wanted to leave.</summary>
    public readonly CustomAction OnWordGameRestart = new();

    /// <summary>The player has bought a tool during a level.</summary>
    public readonly CustomAction<PropId> OnWordGameBuyProp = new();

    // --- Events that follow from others; each begins with its first use

    public CustomAction onAppQuit => field ??= Woken<CustomAction>(told => World.Current.Quitting += told.Invoke);

    public CustomAction onApplicationPause => field ??= Woken<CustomAction>(told => World.Current.Paused += paused =>
    {
        if (paused) told.Invoke();
    });

    /// <summary>One network has taken another's place.</summary>
    public CustomAction changeNet => field ??= Woken<CustomAction>(told => Watch(() => Intel.curNetwork, (before, now) =>
    {
        if (before != NetworkKind.None && now != NetworkKind.None) told.Invoke();
    }));

    /// <summary>The account has signed in elsewhere.</summary>
    public CustomAction onTopped => field ??= Woken<CustomAction>(told => Watch(() => LoginMgr.Instance.isTopped, (_, topped) =>
    {
        if (topped) told.Invoke();
    }));

    /// <summary>The dim mask has come or gone.</summary>
    public CustomAction<bool> IsMaskOn => field ??= Woken<CustomAction<bool>>(told =>
        Watch(() => UIMaskManager.GetInstance()?.isMaskOn() == true, (_, on) => told.Invoke(on)));

    /// <summary>A scene has come in which there may be a guide.</summary>
    public CustomAction GuideTriggerAction => field ??= Woken<CustomAction>(told => onSceneLoadFinish.AddListener((_, now) =>
    {
        if (now != SceneType.Loading) told.Invoke();
    }));

    public CustomAction<bool> needDontDestroyLoading => field ??= Woken<CustomAction<bool>>(told => told.AddListener(DontDestroyLoadingAnim.Switch));

    public CustomAction<eUIName, object?, object?[]> onUIEvents => field ??= Woken<CustomAction<eUIName, object?, object?[]>>(told =>
        told.AddListener((window, sender, arguments) => UIManager.GetInstance()?.GetShowedUI(window)?.HandleMsg(sender, arguments)));

    /// <summary>Sends something to one window, when it is open.</summary>
    public void SendUIEvent(UIData window, object? sender, params object?[] arguments) => onUIEvents.Invoke(window.name, sender, arguments);

    internal static TEvent Woken<TEvent>(Action<TEvent> wake) where TEvent : new()
    {
        var woken = new TEvent();
        wake(woken);
        return woken;
    }

    /// <summary>Looks in every frame.</summary>
    internal static void Watch<T>(Func<T> look, Action<T, T> changed)
    {
        var last = look();
        MonoLifeMgr.Instance.AddFrameListener(_ =>
        {
            var before = last;
            last = look();
            if (!Equals(before, last)) changed(before, last);
        });
    }
}
