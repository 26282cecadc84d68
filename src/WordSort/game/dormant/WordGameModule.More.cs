namespace WordSort;

public partial interface IWordGame
{
    bool HasArchive(WordLevelType type);
    void SaveArchive();
}

public sealed partial class WordGameModule
{
    public WordGameType GetCurrentGameType() => currentGame?.GetGameType() ?? WordGameType.None;

    /// <param name="date">of the daily level that is wanted</param>
    public bool TryResumeGame(IWordGame game, WordLevelType type, DateTime date)
    {
        if (!game.HasArchive(type)) return false;
        LeaveGame();
        currentGame = game;
        if (!game.TryResumeFromArchive(type, date)) currentGame = null;
        return currentGame != null;
    }

    /// <summary>The first level that was broken off, the campaign's before today's.</summary>
    public bool TryResumeAnyGame() => gameRegistry.Values.Any(game =>
        TryResumeGame(game, WordLevelType.Normal, default) || TryResumeGame(game, WordLevelType.Daily, TimeHelper.GetServerDateTime()));

    public bool HasArchive(WordGameType type, WordLevelType level) => gameRegistry.GetValueOrDefault(type)?.HasArchive(level) ?? false;
    public void SaveCurrentGame() => currentGame?.SaveArchive();

    public void Clear()
    {
        LeaveGame();
        gameRegistry.Clear();
    }
}

public static partial class WordMatchArchive
{
    public static bool HasArchive(WordLevelType type) => PlayerPrefsUtils.HasKey(GetArchiveKey(type));
}

public sealed partial record WordGameEnterData
{
    public bool isResumeFromArchive { get; private init; }
    public SValue extraData { get; init; }

    public static WordGameEnterData CreateResume(WordGameType gameType, int level, WordLevelType levelType, DateTime date) =>
        new(gameType, levelType, level, date) { isResumeFromArchive = true };
}

public sealed partial class WordMatchGameData
{
    public int GetCellCount() => WordsPerRow * GetRowCount();

    /// <summary>Up to the last tile; all rows of an empty board.</summary>
    public int GetUsedRowCount() => boardSlots.Count == 0 ? GetRowCount() : (boardSlots.Max(slot => slot.pos) - 1) / WordsPerRow + 1;
}

public sealed partial class WordMatchGame
{
    public bool HasArchive(WordLevelType type) => WordMatchArchive.HasArchive(type);

    public IWordGameLevelProvider GetLevelProvider() => new WordMatchLevelProvider();

    // Only the state: whoever calls these records the end himself.
    public void GameWin() => state = WordGameState.Win;
    public void GameLose() => state = WordGameState.Lose;

    /// <summary>What a win of some level pays, without a streak's multiplier.</summary>
    internal static int GetWinGold(WordMatchGameData level) => new WordMatchGame { MatchData = level }.GetWinGold();

    /// <summary>Begins the same level anew.</summary>
    public void RestartGame()
    {
        StartGame(MatchData.enterData);
        SaveArchive();
    }
}
