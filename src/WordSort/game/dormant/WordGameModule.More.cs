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

public sealed partial class WordMatchGame
{
    public bool HasArchive(WordLevelType type) => WordMatchArchive.HasArchive(type);

    /// <summary>Begins the same level anew.</summary>
    public void RestartGame()
    {
        StartGame(MatchData.enterData);
        SaveArchive();
    }
}
