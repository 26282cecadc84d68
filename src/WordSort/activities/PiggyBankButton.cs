/*
 * Right-hand home button that follows the bank's IsOpen, not IsAvailable, which decides whether
 * won gold is collected.
 */
namespace WordSort;

/// <summary>The way to the bank.</summary>
public sealed class PiggyBankButton() : HomeButton(SidesType.Right, RefreshType.PiggyBank, "parts/icon-piggy")
{
    public override bool IsOpen => PiggyBankMgr.Instance.IsOpen();
    public override void OnClick() => UIManager.Instance.ShowUIForms(UIDataDefine.PiggyBankUI);
}
