using wordmsg;

namespace WordSort;

/// <summary>
/// Where parts of the game that don't know each other hear of what happens. Main thread only. Who adds a listener removes it before
/// its own end; a listener that fails costs only itself.
/// </summary>
public sealed partial class EventManager : CfgSingleton<EventManager>
{
    public readonly CustomAction<UIData> IsPopUpMaskChanged = new();
    public readonly CustomAction<eUIName> UIHide = new();
    public readonly CustomAction<eUIName> UIShow = new();
    public readonly CustomAction<int> onApplicationResume = new();

    // Told again until every listener has managed.
    public readonly CustomAction haveNet = new() { MustSucceed = true };
    public readonly CustomAction lostNet = new() { MustSucceed = true };

    /// <summary>The server's day is another one, told by <see cref="DayMgr"/>.</summary>
    public readonly CustomAction newDay = new();

    public readonly CustomAction<eLanguageType> languageChanged = new();
    public readonly CustomAction<string> nicknameChanged = new();
    public readonly CustomAction<string, AvatarType> localHeadChanged = new();
    public readonly CustomAction<int, long> localHeadFrameChanged = new();
    public readonly CustomAction<int, long> localNameFacadeChanged = new();
    public readonly CustomAction<int, long> localBadgeChanged = new();
    public readonly CustomAction mainUIStarted = new();
    public readonly CustomAction<bool> IAPInitResult = new();
    public readonly CustomAction onCoinEffectInterrupt = new();
    public readonly CustomAction<SceneType, SceneType> onSceneLoadFinish = new();
    public readonly CustomAction<LocalGuideType> finishGuide = new();
    public readonly CustomAction RefreshWatchADGetLeft = new();
    public readonly CustomAction OnWordItemChange = new();
    public readonly CustomAction OnWordReviveChange = new();
    public readonly CustomAction<PropId, int> OnPropCountChanged = new();
    public readonly CustomAction<LevelCompleteData> OnWordBackToLobby = new();
    public readonly CustomAction WordMallDayLimitRefresh = new();
    public readonly CustomAction WordDailyChallengeRefresh = new();
}
