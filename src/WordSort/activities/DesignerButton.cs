/*
 * Left-hand home button that takes its open state from DesignerMgr; a click shows DesignerUI
 * without asking again.
 */
namespace WordSort;

/// <summary>The way to the contest.</summary>
public sealed class DesignerButton() : HomeButton(SidesType.Left, RefreshType.Designer, "parts/icon-designer")
{
    public override bool IsOpen => DesignerMgr.Instance.IsOpen();
    public override void OnClick() => UIManager.Instance.ShowUIForms(UIDataDefine.DesignerUI);
}
