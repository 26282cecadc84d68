namespace WordSort;

/// <summary>The invitation to the design contest, once a day.</summary>
public sealed class DesignerPopUpData() : PopUpData(PopUpType.Designer, PopUpId.Designer, UIDataDefine.DesignerEnableUI)
{
    public override bool CanPopUp() => DesignerMgr.Instance.ShouldPopUp;

    public override void ShowPopUp(Action done)
    {
        base.ShowPopUp(done);
        DesignerMgr.Instance.MarkPopupShown();
    }
}
