namespace WordSort;

/// <summary>A level without its board: its words are picked by themselves, and the rules are the same.</summary>
public sealed class WordLevelDataMgr : Singleton<WordLevelDataMgr>
{
    WordMatchGameData? level;
    int finished;

    /// <summary>What is picked now.</summary>
    public List<WordsConfigData> WordWords { get; } = [];

    public int TolerantCount { get; private set; }
    public int FinishCount => finished;
    public IReadOnlyList<WordsConfigData> AllWordsData => level?.wordWords ?? [];

    /// <returns>false when there is no such level</returns>
    public bool InitData(WordGameEnterData enterData)
    {
        Clear();
        var map = enterData.levelType == WordLevelType.Daily
            ? ConfigHub.GetDailyLevelInfoLoader().GetLevelMap(enterData.level)
            : ConfigHub.GetLevelInfoLoader().GetLevelMap(enterData.level);
        if (map == null) return false;
        level = new(enterData, map, "");
        TolerantCount = level.tolerantCount;
        return true;
    }

    /// <summary>Judges four picked words. Another number is no answer.</summary>
    public void Submit()
    {
        if (level == null || WordWords.Count != WordGameDefine.SubmitWordsCount) return;
        var groups = WordWords.GroupBy(word => word.kind).ToDictionary(group => group.Key, group => group.ToList());
        if (groups.Count > 1) TolerantCount--;
        else
        {
            finished++;
            WordWords.Clear();
        }
        var isCorrect = groups.Count == 1;
        EventManager.Instance.OnWordSubmitResult.Invoke(new(isCorrect, groups.Values.Any(words => words.Count == WordGameDefine.SubmitWordsCount - 1),
            isCorrect && finished == level.TotalGroupCount, !isCorrect && TolerantCount <= 0, groups));
    }

    public void Clear()
    {
        (level, finished, TolerantCount) = (null, 0, 0);
        WordWords.Clear();
    }
}

/// <summary>The judgement on four submitted words.</summary>
/// <param name="kindsRwords">the words by their group</param>
public sealed record SubmitResult(
    bool isCorrect, bool isSingleWrong, bool isWin, bool isLose, IReadOnlyDictionary<int, List<WordsConfigData>> kindsRwords);

public static partial class LevelHelper
{
    /// <summary>Enters a level once, whoever else asks until the lobby is back.</summary>
    public static void EnterLevel(WordGameEnterData level)
    {
        if (enteringGame) return;
        ModuleCenter.GetWordGameModule()?.EnterGame(level);
    }

    public static void ReturnToLobby()
    {
        ModuleCenter.GetWordGameModule()?.LeaveGame();
        ClearEnteringAndCache();
    }

    public static void ClearEnteringAndCache()
    {
        enteringGame = false;
        ResourcesManager.Instance.ClearCache();
    }
}
