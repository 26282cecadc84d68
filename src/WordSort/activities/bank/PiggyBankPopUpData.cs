namespace WordSort;

/// <summary>The bank shows itself when it is new, and when it is full.</summary>
public sealed class PiggyBankPopUpData() : PopUpData(PopUpType.PiggyBank, PopUpId.PiggyBank, UIDataDefine.PiggyBankUI)
{
    public override bool CanPopUp() => PiggyBankMgr.Instance.ShouldPopUp();

    public override void ShowPopUp(Action done)
    {
        PiggyBankMgr.Instance.MarkPopupShown();
        base.ShowPopUp(done);
    }
}
