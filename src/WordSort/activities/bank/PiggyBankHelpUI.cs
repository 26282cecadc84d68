/*
 * Explains the bank with the numbers of the current one, read from PiggyBankMgr at each display.
 */
namespace WordSort;

/// <summary>How the bank works. It lies over the bank's window.</summary>
public sealed class PiggyBankHelpUI : PopupUIBase
{
    public DButton btnPlay = null!;
    public UIText txtDesc2 = null!, txtTimes = null!, txtDesc3 = null!, txtMost = null!;

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(btnPlay, OnCloseBtnDown);
    }

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        var bank = PiggyBankMgr.Instance;
        (txtDesc2.Content, txtTimes.Content) = (LangMgr.Instance.GetUIText("activity_piggyBank_help_desc2", bank.GoldMagnification), $"x{bank.GoldMagnification}");
        // The magnification above falls back to 5 without a bank, but the least and most amounts
        // exist only in its terms, so without one these two texts stay as they were.
        if (bank.Bank is not { } terms) return;
        (txtDesc3.Content, txtMost.Content) = (LangMgr.Instance.GetUIText("activity_piggyBank_help_desc3", terms.Least), LangMgr.Instance.GetUIText("activity_piggyBank_help_most", terms.Most));
    }
}
