using Engine;

namespace WordSort;

/// <summary>Asks whether the player really wants to leave the level, which costs a life.</summary>
public sealed class WordFailUI : PopupUIBase
{
    int enterType;

    public Button restartGame = null!, quitBtn = null!;
    public LevelCloseTip levelCloseTip = null!;

    /// <summary>What is said before the player has pressed "Leave".</summary>
    public SceneObject content = null!;

    /// <param name="arg">from where it was opened: 2 = the settings</param>
    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        if (m_isPreload) return;
        enterType = arg.GetInt();
        levelCloseTip.ResetNowTip();
        content.ActiveSelf = true;
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(restartGame, CloseSelf);
        this.Listen(quitBtn, QuitGame);
    }

    public override void OnCloseBtnDown()
    {
        base.OnCloseBtnDown();
        if (enterType == 1) Track("101026", "continue_close_click");
    }

    void QuitGame()
    {
        if (levelCloseTip.LeaveOrWarn(content) && enterType == 1) Track("101025", "continue_quit_click");
    }

    static void Track(string id, string name) => TrackMgr.Instance.SendEvent(id, name, EventType.Click, "", "");
}
