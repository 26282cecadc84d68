using Engine;
using wordmsg;
using ItemTypeEnum = wordmsg.pay.ItemTypeEnum;

namespace WordSort;

/// <summary>
/// Where parts of the game that don't know each other hear of what happens. Main thread only. Who adds a listener removes it before
/// its own end; a listener that fails costs only itself.
/// </summary>
public sealed partial class EventManager : CfgSingleton<EventManager>
{
    public readonly CustomAction onAppQuit = new();
    public readonly CustomAction onHotUpdateDiskFull = new();
    public readonly CustomAction<bool> IsMaskOn = new();
    public readonly CustomAction<bool> IsPopUpMaskOn = new();
    public readonly CustomAction<UIData> IsPopUpMaskChanged = new();
    public readonly CustomAction<eUIName> UIHide = new();
    public readonly CustomAction<eUIName> UIShow = new();
    public readonly CustomAction onApplicationPause = new();
    public readonly CustomAction<int> onApplicationResume = new();

    // Told again until every listener has managed.
    public readonly CustomAction haveNet = new() { MustSucceed = true };
    public readonly CustomAction lostNet = new() { MustSucceed = true };
    public readonly CustomAction changeNet = new() { MustSucceed = true };

    public readonly CustomAction onTopped = new();
    public readonly CustomAction<eUIName, object?, object?[]> onUIEvents = new();
    public readonly CustomAction<eLanguageType> languageChanged = new();
    public readonly CustomAction<UserSex> roleChanged = new();
    public readonly CustomAction<int, bool, int> updateRedDot = new();
    public readonly CustomAction<string> commonAniCompplete = new();
    public readonly CustomAction startPlayAni = new();
    public readonly CustomAction finishDressGuide = new();
    public readonly CustomAction<bool> needDontDestroyLoading = new();
    public readonly CustomAction<bool> guideState = new();
    public readonly CustomAction<bool> hideGuideUI = new();
    public readonly CustomAction<bool> controlMainUIPanel = new();
    public readonly CustomAction<string> nicknameChanged = new();
    public readonly CustomAction<string, AvatarType> localHeadChanged = new();
    public readonly CustomAction<int, long> localHeadFrameChanged = new();
    public readonly CustomAction<int, long> localNameFacadeChanged = new();
    public readonly CustomAction<int, long> localBadgeChanged = new();
    public readonly CustomAction<bool, long, string> dailyBoxBuy = new();
    public readonly CustomAction useCurrentInside = new();
    public readonly CustomAction finishQuennet = new();
    public readonly CustomAction<bool> blockQuennet = new();
    public readonly CustomAction<bool> needSmallBg = new();
    public readonly CustomAction mainUIStarted = new();
    public readonly CustomAction phoneShowTaskRefresh = new();
    public readonly CustomAction<int> startPhoneTask = new();
    public readonly CustomAction puzzlePlaySuccessAnim = new();
    public readonly CustomAction homeLevelBtnRefresh = new();
    public readonly CustomAction homeSelectPropsBtnRefresh = new();
    public readonly CustomAction launchVideoFinishedPlay = new();
    public readonly CustomAction<int> signInSuccess = new();
    public readonly CustomAction signInRoleEndCallBack = new();
    public readonly CustomAction refreshHomeSignInState = new();
    public readonly CustomAction closeSevenSign = new();
    public readonly CustomAction sevenDaysSignInRefresh = new();
    public readonly CustomAction sevenDaysSignInBuy = new();
    public readonly CustomAction<Action?> DialogEndAction = new();
    public readonly CustomAction<SValue> BuildDialogEndAction = new();
    public readonly CustomAction GuideTriggerAction = new();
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
    public readonly CustomAction<bool> ResumeForceRefreshInCome = new();
    public readonly CustomAction<int> stackingGameUpdateListWithAni = new();
    public readonly CustomAction<int> VisitRubbishSpaceClick = new();
    public readonly CustomAction GoToVisit = new();
    public readonly CustomAction BackFromVisit = new();
    public readonly CustomAction onForceUpdate = new();
    public readonly CustomAction<bool> IAPInitResult = new();
    public readonly CustomAction onCoinEffectInterrupt = new();
    public readonly CustomAction<bool> OnParkNpcShow = new();
    public readonly CustomAction CarShopGuideClick = new();
    public readonly CustomAction<BuyResultData, ItemTypeEnum> PayResultCallback = new();
    public readonly CustomAction<SceneType, SceneType> onSceneLoadFinish = new();
    public readonly CustomAction ExecuteBatchOpenAllFinish = new();
    public readonly CustomAction<LocalGuideType> finishGuide = new();
    public readonly CustomAction RefreshWatchADGetLeft = new();
    public readonly CustomAction<SceneObject, WordsConfigData> OnWordTxtItemClick = new();
    public readonly CustomAction<SceneObject, WordsConfigData> OnPerMatchPropClick = new();
    public readonly CustomAction OnWordItemChange = new();
    public readonly CustomAction OnWordGoldChange = new();
    public readonly CustomAction OnWordReviveChange = new();
    public readonly CustomAction OnWordPaySuccess = new();
    public readonly CustomAction OnWordGameRestart = new();
    public readonly CustomAction<PropId, int> OnPropCountChanged = new();
    public readonly CustomAction<LevelCompleteData> OnWordBackToLobby = new();
    public readonly CustomAction<SubmitResult> OnWordSubmitResult = new();
    public readonly CustomAction<PropId> OnWordGameBuyProp = new();
    public readonly CustomAction WordMallDayLimitRefresh = new();
    public readonly CustomAction WordDailyChallengeRefresh = new();

    /// <summary>Sends something to one window, when it is open.</summary>
    public void SendUIEvent(UIData window, object? sender, params object?[] arguments) => onUIEvents.Invoke(window.name, sender, arguments);
}
