using static WordSort.TrackEvent;

namespace WordSort;

/// <summary>A window that comes and goes at once.</summary>
public abstract partial class PageUIBase : BaseUI
{
    protected override void Created()
    {
        base.Created();
        OnAwake();
    }

    protected virtual void OnAwake() { }
    protected virtual void DisPlayTween() => OnDisPlayFinish();
    protected virtual void OnDisPlayFinish() { }

    /// <summary>The first step after its close button was pressed.</summary>
    protected virtual void FinalOptBeforeTween() { }

    /// <summary>The player closed it: what it shows can go.</summary>
    protected virtual void ClearInfo() { }

    public override void Display(SValue arg, Action<UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        UpdateInfo();
        DisPlayTween();
    }

    public override void OnCloseBtnDown()
    {
        FinalOptBeforeTween();
        Owner.ActiveSelf = false;
        CloseSelf();
        ClearInfo();
    }
}
