namespace WordSort;

/// <summary>The bank that fills with every win.</summary>
public sealed class PiggyBankPopUpData() : PopUpData(PopUpType.PiggyBank, PopUpId.PiggyBank, UIDataDefine.PiggyBankUI)
{
    /// <summary>Not before there is something to show.</summary>
    public override bool CanPopUp() => false;
}
