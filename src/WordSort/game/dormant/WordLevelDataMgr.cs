using System.Runtime.CompilerServices;
using Engine;

namespace WordSort;

/// <summary>A level without its board: its words are picked by themselves, and the rules are the same. Its wins are the player's.</summary>
public sealed class WordLevelDataMgr : Singleton<WordLevelDataMgr>
{
    WordMatchGameData? level;
    LevelCompleteData? levelCompleteData;

    /// <summary>What is picked now.</summary>
    public List<WordsConfigData> WordWords { get; } = [];

    /// <summary>The solved groups, in the order in which they were solved.</summary>
    public List<IReadOnlyList<WordsConfigData>> FinishArchiveData { get; } = [];

    /// <summary>The same as texts.</summary>
    public IReadOnlyList<string> FinishData => [.. FinishArchiveData.Select(group => string.Join(", ", group.Select(word => WordsConfigMgr.GetEnglishText(word.word))))];

    public int FinishCount => FinishArchiveData.Count;
    public int TolerantCount { get; private set; } = WordGameDefine.MaxTolerantCount;

    /// <summary>Tools used, and continues; whoever lets the player have them counts.</summary>
    public int ItemCount { get; set; }
    public int ResCount { get; set; }

    public int CurAdReviveCount { get; private set; }

    public int CurrentLevel => level is { IsDaily: false } ? level.currentLevel : 0;
    public int DailyLevel => level is { IsDaily: true } ? level.currentLevel : 0;
    public WordLevelType LevelType => level?.levelType ?? WordLevelType.Normal;
    public bool UseMatchStartHint => level?.useMatchStartHint ?? false;
    public long StartTime => level?.startTime ?? 0;
    public IReadOnlyList<WordsConfigData> AllWordsData => level?.wordWords ?? [];

    /// <returns>false when there is no such level</returns>
    public bool InitData(WordGameEnterData enterData, bool useMatchStartHint = false)
    {
        Clear();
        var map = enterData.levelType == WordLevelType.Daily
            ? ConfigHub.GetDailyLevelInfoLoader().GetLevelMap(enterData.level)
            : ConfigHub.GetLevelInfoLoader().GetLevelMap(enterData.level);
        if (map == null) return false;
        level = new(enterData, map, "") { useMatchStartHint = useMatchStartHint, startTime = TimeHelper.GetServerTimeMs() };
        TrackMgr.Instance.SendEvent("301011", "level_expo", EventType.Show, "", JsonConvertUtils.ToJson(new { level_type = "Normal", level_id = enterData.level }));
        return true;
    }

    /// <summary>Judges four picked words. Another number is no answer.</summary>
    public void Submit()
    {
        if (level == null || WordWords.Count != WordGameDefine.SubmitWordsCount) return;
        var groups = WordWords.GroupBy(word => word.kind).ToDictionary(group => group.Key, group => group.ToList());
        var isCorrect = groups.Count == 1;
        if (!isCorrect) TolerantCount--;
        else
        {
            FinishArchiveData.Add([.. WordWords]);
            WordWords.Clear();
        }
        var isWin = isCorrect && FinishCount == level.TotalGroupCount;
        if (isWin) Win();
        EventManager.Instance.OnWordSubmitResult.Invoke(new(isCorrect, groups.Values.Any(words => words.Count == WordGameDefine.SubmitWordsCount - 1),
            isWin, !isCorrect && TolerantCount <= 0, groups));
    }

    void Win()
    {
        if (LevelType == WordLevelType.Daily)
        {
            UserAssetHub.DailyLevelAsset.FinishLevel(true);
            return;
        }
        UserAssetHub.LevelAsset.FinishLevel(true);
        if (CurrentLevel is 1 or 3 or 4 or 5 or 10) TrackSDK.TrackLevelReached(CurrentLevel);
    }

    public int GetWinGold() => level == null ? 0 : WordMatchGame.GetWinGold(level);

    public bool CanAdRevive() => CurAdReviveCount < WordGameDefine.MatchAdReviveMaxCount;
    public string AdReviveText() => $"{WordGameDefine.MatchAdReviveMaxCount - CurAdReviveCount} / {WordGameDefine.MatchAdReviveMaxCount}";
    public void CountAdRevive() => CurAdReviveCount++;

    public void Clear()
    {
        (level, TolerantCount, ItemCount, ResCount, CurAdReviveCount) = (null, WordGameDefine.MaxTolerantCount, 0, 0, 0);
        WordWords.Clear();
        FinishArchiveData.Clear();
    }

    /// <summary>The lobby is told of the result, as after a level of the real game.</summary>
    public void BackToLobby(LevelCompleteData result)
    {
        Clear();
        levelCompleteData = result;
        LevelHelper.BackToLobby();
        EventManager.Instance.OnWordBackToLobby.Invoke(result);
        UIManager.GetInstance()?.DestroyUIForms(UIDataDefine.WordMatchUI);
        TrackMgr.Instance.SendEvent("300002", "lobby_first_expo", EventType.Show, "", "");
    }

    /// <summary>How the last level was left.</summary>
    public LevelCompleteData? GetLevelCompleteData() => levelCompleteData;
}

/// <summary>The judgement on four submitted words.</summary>
/// <param name="kindsRwords">the words by their group</param>
public sealed record SubmitResult(
    bool isCorrect, bool isSingleWrong, bool isWin, bool isLose, IReadOnlyDictionary<int, List<WordsConfigData>> kindsRwords);

public static partial class LevelHelper
{
    const string GoToLobbyTimer = "GoToLobby";
    const float LongestSeconds = 3;

    static readonly PerWorld<StrongBox<long>> lastEntry = new(() => new());

    /// <summary>When somebody last wanted to enter a level, by the device's clock.</summary>
    public static long timeStamp { get => lastEntry.Value.Value; private set => lastEntry.Value.Value = value; }

    /// <summary>Enters a level once, whoever else asks until the lobby is back.</summary>
    public static void EnterLevel(WordGameEnterData level)
    {
        timeStamp = TimeHelper.GetLocalTimeMs();
        if (enteringGame) return;
        HttpRequestMgr.Instance.ResetInterruptible();
        ModuleCenter.GetWordGameModule()?.EnterGame(level);
    }

    /// <summary>Who isn't signed in any more signs in on the way; a slow device has a moment for that.</summary>
    public static void ReturnToLobby()
    {
        ModuleCenter.GetWordGameModule()?.LeaveGame();
        if (LoginMgr.Instance.isLogined)
        {
            ClearEnteringAndCache();
            return;
        }
        var isSlow = QualityMgr.Instance.CurrentLevel <= QualityLevel.Medium;
        if (isSlow)
        {
            TimerUtil.Instance.AddOnce(GoToLobbyTimer, LongestSeconds, GoToLobby);
            LoginMgr.Instance.AfterLoginCallback = _ => GoToLobby();
        }
        LoginMgr.Instance.DoLogin().Forget("signing in on the way to the lobby");
        if (!isSlow) GoToLobby();
    }

    static void GoToLobby()
    {
        TimerUtil.Instance.RemoveEvent(GoToLobbyTimer);
        LoginMgr.Instance.AfterLoginCallback = null;
        ClearEnteringAndCache();
    }

    public static void ClearEnteringAndCache()
    {
        enteringGame = false;
        ResourcesManager.Instance.ClearCache();
    }
}
