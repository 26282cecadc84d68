namespace WordSort;

public enum WordGameState { None, Loading, Playing, Paused, Win, Lose }

/// <summary>A game with words, as the lobby sees it: it plays one level at a time.</summary>
public partial interface IWordGame
{
    WordGameType GetGameType();
    WordGameState GetGameState();

    /// <summary>The level that is played, or 0.</summary>
    int GetCurrentLevel();
    WordLevelType GetCurrentLevelType();

    /// <summary>False when this player would not be given this level now.</summary>
    bool IsLevelStillCurrent();

    /// <summary>False while the level's file is missing.</summary>
    bool CanEnter(WordGameEnterData enterData);

    void StartGame(WordGameEnterData enterData);

    /// <summary>Closes the game's windows and forgets the level.</summary>
    void LeaveGame();

    /// <summary>Wins at once; for people at work on the game.</summary>
    void ForceWin();

    /// <summary>Forgets a level that was broken off and that this player would not be given now.</summary>
    void DropOldArchive();

    /// <summary>Goes on with the level that was in progress when the process ended.</summary>
    /// <param name="date">of the daily level that is wanted</param>
    /// <returns>false when there is none</returns>
    bool TryResumeFromArchive(WordLevelType type, DateTime date);
}
