namespace WordSort;

/// <summary>Says that there is nothing here yet.</summary>
public sealed class EmptyUI : PopupUIBase;

/// <summary>What vouchers are for.</summary>
public sealed class VoucherHelpUI : PopupUIBase
{
    UIDepth? depth;

    /// <summary>It lies over the popup that asks for it.</summary>
    public override void SetBasicInfo()
    {
        base.SetBasicInfo();
        (CurrentUIType.UIForms_ShowMode, CurrentUIType.UIForm_LucencyType) = (UIFormShowMode.Normal, UIFormLucenyType.Lucency);
    }

    /// <param name="arg">the order in which it is drawn; below 0 or nothing = its place among the others</param>
    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        var order = arg.Type == SValue.eType.Nil ? -1 : arg.GetInt();
        if (order >= 0) (depth ??= Owner.Add<UIDepth>()).order = order;
        depth?.SetCanvasOverride(order >= 0);
    }
}

/// <summary>How much room a garage has.</summary>
public sealed class GarageTabHelpUI : PopupUIBase
{
    const int Places = 5;

    public UIText? spaceName;

    /// <summary>It is simply there.</summary>
    protected override void PlayOpenTween() => OnDisPlayFinish();

    protected override void Activated()
    {
        base.Activated();
        if (spaceName != null) spaceName.Content = LangMgr.Instance.GetUIText("garage_space", Places);
    }
}
