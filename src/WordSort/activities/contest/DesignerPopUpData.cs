namespace WordSort;

/// <summary>The invitation to the design contest, once a day.</summary>
public sealed class DesignerPopUpData() : PopUpData(PopUpType.Designer, PopUpId.Designer, UIDataDefine.DesignerEnableUI)
{
    /// <summary>Without the lobby nobody can join.</summary>
    public override bool CanPopUp() => LoginMgr.Instance.IsOnline() && DesignerMgr.Instance.ShouldPopUp;

    public override void ShowPopUp(Action done)
    {
        base.ShowPopUp(done);
        DesignerMgr.Instance.MarkPopupShown();
    }
}
