/*
 * Sets the window type in the constructor, so it is there before Created calls SetBasicInfo, which
 * may change it.
 */
namespace WordSort;

/// <summary>A window over the whole screen.</summary>
public abstract partial class FixedUIBase : PageUIBase
{
    protected FixedUIBase() => CurrentUIType = new()
    {
        UIForms_Type = UIFormType.Fixed,
        UIForms_ShowMode = UIFormShowMode.HideOther,
        UIForm_LucencyType = UIFormLucenyType.ImPenetrable,
        UIForm_ExitUIType = ExitUIType.CloseSelf,
    };
}
