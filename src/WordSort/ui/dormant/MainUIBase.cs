using static WordSort.TrackEvent;

namespace WordSort;

/// <summary>The window that a part of the game consists of; leaving it is leaving the game.</summary>
public abstract class MainUIBase : BaseUI
{
    UIDepth[] m_depth = [];

    protected MainUIBase() => CurrentUIType = new()
    {
        UIForms_ShowMode = UIFormShowMode.HideOther,
        UIForm_LucencyType = UIFormLucenyType.ImPenetrable,
        UIForm_ExitUIType = ExitUIType.ExitGame,
    };

    protected override void Created()
    {
        base.Created();
        m_depth = [.. Owner.GetInChildren<UIDepth>()];
    }

    protected override void Activated()
    {
        base.Activated();
        this.Listen(EventManager.Instance.IsMaskOn, IsMaskOn);
    }

    /// <summary>Parts with an order of their own would lie over the mask.</summary>
    protected virtual void IsMaskOn(bool on)
    {
        foreach (var depth in m_depth) depth.SetCanvasOverride(!on);
    }

    protected virtual void ClearInfo() { }
    protected virtual void DisPlayTween() { }

    /// <summary>The first step of hiding.</summary>
    protected virtual void FinalOptBeforeTween() { }

    protected virtual void HideTween(Action? onDone)
    {
        Owner.ActiveSelf = false;
        onDone?.Invoke();
    }

    public override void Display(SValue arg, Action<UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        UpdateInfo();
        DisPlayTween();
    }

    public override void Hiding()
    {
        FinalOptBeforeTween();
        HideTween(ClearInfo);
    }
}
