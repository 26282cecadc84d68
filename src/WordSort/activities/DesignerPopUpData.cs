namespace WordSort;

/// <summary>The contest of the designers.</summary>
public sealed class DesignerPopUpData() : PopUpData(PopUpType.Designer, PopUpId.Designer, UIDataDefine.DesignerEnableUI)
{
    /// <summary>Not before there is something to show.</summary>
    public override bool CanPopUp() => false;
}
