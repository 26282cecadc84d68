namespace WordSort;

/// <summary>A window over the whole screen.</summary>
public abstract class FixedUIBase : PageUIBase
{
    protected FixedUIBase() => CurrentUIType = new()
    {
        UIForms_Type = UIFormType.Fixed,
        UIForms_ShowMode = UIFormShowMode.HideOther,
        UIForm_LucencyType = UIFormLucenyType.ImPenetrable,
        UIForm_ExitUIType = ExitUIType.CloseSelf,
    };

    protected override void Activated()
    {
        base.Activated();
        EventManager.Instance.IsMaskOn.AddListener(IsMaskOn);
    }

    protected override void Deactivated()
    {
        EventManager.Instance.IsMaskOn.RemoveListener(IsMaskOn);
        base.Deactivated();
    }

    /// <summary>The mask of the popups came, or went.</summary>
    protected virtual void IsMaskOn(bool on) { }
}
