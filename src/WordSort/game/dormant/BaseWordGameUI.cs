/*
 * Binds a window to the current word game. Display looks the game up and passes it to AttachGame,
 * and OnStateChanged sends each state to its own hook, which subclasses override as needed.
 */
namespace WordSort;

/// <summary>A window over a running word game that follows each change of its state.</summary>
public abstract class BaseWordGameUI : BaseUI
{
    protected IWordGame? currentGame;

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        // Set before AttachGame, so overrides can already use the field. It stays null when no
        // game runs, and AttachGame is then skipped.
        currentGame = ModuleCenter.GetWordGameModule()?.GetCurrentGame();
        if (currentGame != null) AttachGame(currentGame);
    }

    public virtual void OnPaused() { }
    public virtual void RefreshFromArchive(WordMatchArchiveData archive) { }
    public abstract void AttachGame(IWordGame game);
    /// <summary>
    /// An override must call this base, or the window keeps its reference to the game.
    /// </summary>
    public virtual void DetachGame() => currentGame = null;
    public virtual void OnWin() { }

    public virtual void OnStateChanged(WordGameState state)
    {
        switch (state)
        {
            case WordGameState.Playing: OnPlaying(); break;
            case WordGameState.Paused: OnPaused(); break;
            case WordGameState.Win: OnWin(); break;
            case WordGameState.Lose: OnLose(); break;
        }
    }

    public virtual void OnLose() { }
    public virtual void OnPlaying() { }
}
