namespace WordSort;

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

    public void SaveCurrentGame() => currentGame?.SaveArchive();

    public void Clear()
    {
        LeaveGame();
        gameRegistry.Clear();
    }
}

public sealed partial class WordMatchGame
{
    /// <summary>Begins the same level anew.</summary>
    public void RestartGame()
    {
        StartGame(MatchData.enterData);
        SaveArchive();
    }
}
