/*
 * Writes the contest's current numbers into the rules on each display, and wires btnPlay to the
 * same handler that closes a popup.
 */
namespace WordSort;

/// <summary>The rules of the design contest.</summary>
public sealed class DesignerHelpUI : PopupUIBase
{
    public DButton btnPlay = null!;
    public UIText txtDes1 = null!, txtGoldDes = null!, txtDes4 = null!;

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(btnPlay, OnCloseBtnDown);
    }

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        // Without the lobby's table these still have values: 100 players, a pool of 0 and 7
        // levels; a levelCount of 9 is also cut to 7.
        var contest = DesignerMgr.Instance;
        txtDes1.Content = LangMgr.Instance.GetUIText("designer_help_desc1", contest.MaxPlayers);
        txtGoldDes.Content = LangMgr.Instance.GetUIText("designer_help_desc3", contest.PoolText);
        txtDes4.Content = LangMgr.Instance.GetUIText("designer_help_desc4", contest.LevelCount);
    }
}
