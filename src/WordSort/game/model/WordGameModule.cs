namespace WordSort;

/// <summary>The one door into a level, and out of it.</summary>
public sealed partial class WordGameModule : IBaseModule
{
    readonly Dictionary<WordGameType, IWordGame> gameRegistry = [];
    IWordGame? currentGame;
    LevelCompleteData? levelCompleteData;

    public void Initialize()
    {
        RegisterGame(WordGameType.WordMatch, new WordMatchGame());
        EventManager.Instance.mainUIStarted.AddListener(OnLobbyStarted);
    }

    /// <summary>Another player may be here, or this one has come further on another computer: a level that was his next one is not any more.</summary>
    public void LoginCompleteQuery()
    {
        if (!IsPlaying())
        {
            foreach (var game in gameRegistry.Values) game.DropOldArchive();
            return;
        }
        if (currentGame!.IsLevelStillCurrent()) return;
        GuideMgr.Instance.FinishCurrentGuide();
        // He has not lost it.
        LeaveGame(new() { level = GetCurrentLevel(), keepWinCount = true });
    }

    public void LevelToHomeQuery()
    {
        ConfigHub.GetLevelInfoLoader().PrepareLevel();
        ConfigHub.GetDailyLevelInfoLoader().PrepareLevel();
    }

    /// <summary>Takes the place of another game of that type.</summary>
    public void RegisterGame(WordGameType type, IWordGame game)
    {
        if (currentGame != null && currentGame == gameRegistry.GetValueOrDefault(type)) LeaveGame();
        gameRegistry[type] = game;
    }

    // --- In

    /// <summary>Goes on with the level of that type that was broken off, whatever its number, or else begins the one that is asked for.</summary>
    public void EnterGame(WordGameEnterData? enterData)
    {
        if (enterData == null)
        {
            Debug.LogError("[WordGameManager] EnterData is null.");
            return;
        }
        if (!gameRegistry.TryGetValue(enterData.gameType, out var game))
        {
            Debug.LogError($"[WordGameManager] Game {enterData.gameType} not registered.");
            return;
        }
        LeaveGame();
        if (!game.CanEnter(enterData))
        {
            UIManager.GetInstance()?.ShowToastForKey("dailyLevel_update_toast");
            return;
        }
        currentGame = game;
        if (!game.TryResumeFromArchive(enterData.levelType, enterData.dailyDate)) game.StartGame(enterData);
    }

    // --- Out

    public void LeaveGame() => LeaveGame(new LevelCompleteData { level = GetCurrentLevel() });

    /// <param name="result">of a level that was not won; a win stands as it was kept, whatever this says</param>
    public void LeaveGame(LevelCompleteData result)
    {
        if (currentGame is not { } game) return;
        (result.gameType, result.levelType) = (game.GetGameType(), game.GetCurrentLevelType());
        var isWon = game.GetGameState() == WordGameState.Win;
        game.LeaveGame();
        currentGame = null;
        // A win was kept when it came, with what the player took for it.
        TellReturns(isWon ? null : result);
        TrackMgr.Instance.SendEvent("300002", "lobby_first_expo", EventType.Show, "", "");
    }

    void OnLobbyStarted()
    {
        if (currentGame == null) TellReturns(null);
    }

    /// <summary>
    /// Tells the lobby how levels ended: wins that were kept, also one whose return a kill has cut short, and then the last result. What
    /// listeners keep is saved in one piece with the wins' removal, so that each counts once, whenever the game is killed.
    /// </summary>
    void TellReturns(LevelCompleteData? last)
    {
        using var piece = PlayerPrefsUtils.InOnePiece();
        var results = WordPlayerDataMgr.Instance.TakeWins();
        if (last != null) results.Add(last);
        foreach (var result in results)
        {
            levelCompleteData = result;
            EventManager.Instance.OnWordBackToLobby.Invoke(result);
        }
    }

    // --- What runs

    public T? GetGame<T>(WordGameType type) where T : class, IWordGame => gameRegistry.GetValueOrDefault(type) as T;
    public IWordGame? GetCurrentGame() => currentGame;
    public bool IsPlaying() => currentGame?.GetGameState() == WordGameState.Playing;

    /// <summary>0 when no game runs.</summary>
    public int GetCurrentLevel() => currentGame?.GetCurrentLevel() ?? 0;

    public WordLevelType GetCurrentLevelType() => currentGame?.GetCurrentLevelType() ?? WordLevelType.Normal;

    /// <summary>How the last level was left.</summary>
    public LevelCompleteData? GetLevelCompleteData() => levelCompleteData;
}
