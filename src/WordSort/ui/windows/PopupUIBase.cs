using Engine;
using static WordSort.TrackEvent;

namespace WordSort;

/// <summary>A window over the dim mask. It grows in and shrinks out; while it shrinks it is closed already, and an opening ends that first.</summary>
public abstract partial class PopupUIBase : BaseUI
{
    /// <summary>Null: the button "Close" of the panel or of its background.</summary>
    public Button? m_close;

    protected PopBg? popBg;
    protected Group m_canvas = null!;
    UIDepth[] m_depth = [];
    Sequence? sequence;
    bool isHiding;

    /// <summary>It moves out, and <see cref="ClearInfo"/> is still to come.</summary>
    bool isLeaving;

    /// <summary>Run once when the window is gone, and not only covered. Whoever opens it may give it such an action as its argument.</summary>
    protected Action? WhenGone { get; set; }

    protected PopupUIBase() => CurrentUIType = new()
    {
        UIForms_Type = UIFormType.PopUp,
        UIForms_ShowMode = UIFormShowMode.ReverseChange,
        UIForm_LucencyType = UIFormLucenyType.ImPenetrable,
        UIForm_ExitUIType = ExitUIType.CloseSelf,
    };

    protected override void Created()
    {
        base.Created();
        popBg = m_panel?.Find<PopBg>("PopBg");
        m_close ??= m_panel?.Find<Button>("Close") ?? popBg?.Owner.Find<Button>("Close");
        m_canvas = (m_panel ?? Owner).GetOrAdd<Group>();
        m_depth = [.. Owner.GetInChildren<UIDepth>()];
        OnAwake();
    }

    protected override void Activated()
    {
        base.Activated();
        if (m_close != null) this.Listen(m_close, OnCloseBtnDown);
    }

    protected override void Deactivated()
    {
        EventManager.Instance.IsPopUpMaskChanged.RemoveListener(OnPopUpMaskChanged);
        base.Deactivated();
    }

    // --- Hooks

    protected virtual void OnAwake() { }
    protected virtual void OnDisPlayFinish() { }

    /// <summary>The first step of hiding.</summary>
    protected virtual void FinalOptBeforeTween() { }

    /// <summary>It is hidden: what it shows can go.</summary>
    protected virtual void ClearInfo() { }

    protected virtual void OnPopUpTop() { }
    protected virtual void OnPopUpCovered() { }

    protected virtual void IsMaskOn(bool on)
    {
        foreach (var depth in m_depth) depth.SetCanvasOverride(!on);
    }

    // --- Showing

    public override void PushedUI()
    {
        base.PushedUI();
        // Opened again before it was hidden, it still listens.
        EventManager.Instance.IsPopUpMaskChanged.RemoveListener(OnPopUpMaskChanged);
        EventManager.Instance.IsPopUpMaskChanged.AddListener(OnPopUpMaskChanged);
    }

    void OnPopUpMaskChanged(UIData top)
    {
        if (top == OwnerUIData) OnPopUpTop();
        else OnPopUpCovered();
    }

    public override void Display(SValue arg, Action<UIHandleType>? handle = null)
    {
        isHiding = false;
        WhenGone = arg.Type == SValue.eType.Object ? arg.ToObject() as Action : null;
        base.Display(arg, handle);
        UpdateInfo();
        // It may have found nothing to show and closed itself, or opened another one over itself.
        if (!isHiding) Appear();
    }

    public override void Redisplay()
    {
        // What covered it is gone so soon that it never was: it goes on with what it shows.
        isHiding = isLeaving = false;
        base.Redisplay();
        if (isHiding) return;
        Appear();
        IsMaskOn(false);
    }

    /// <summary>An effect that hides it may still run, also where a window has another way to come.</summary>
    void Appear()
    {
        sequence?.Kill();
        (m_canvas.Alpha, m_canvas.BlocksTouches, Box.Scale) = (1, true, new(1));
        DisPlayTween();
    }

    protected virtual void DisPlayTween()
    {
        if (m_isPreload) OnDisPlayFinish();
        else PlayOpenTween();
    }

    protected virtual void PlayOpenTween()
    {
        // The second click of two, meant for what was here before, presses nothing of it.
        (m_canvas.Alpha, m_canvas.BlocksTouches, Box.Scale) = (0.2f, false, new(0.3f));
        ResetSequence()
            .Append(Box.ScaleTo(1.08f, 0.15f)).Join(m_canvas.FadeTo(1, 0.15f))
            .Append(Box.ScaleTo(1, 0.08f))
            .OnComplete(() =>
            {
                m_canvas.BlocksTouches = true;
                OnDisPlayFinish();
            });
    }

    // --- Hiding

    /// <summary>The player closes it. What closes it for another reason calls <see cref="BaseUI.CloseSelf"/>.</summary>
    public override void OnCloseBtnDown()
    {
        Report(UIHandleType.Colse);
        CloseSelf();
    }

    /// <summary>Who can't close it with a finger can't with the key.</summary>
    public override void OnVirtualReturnButtonClick()
    {
        if (m_close is { ActiveAndEnabled: true, IsInteractable: true }) base.OnVirtualReturnButtonClick();
    }

    public override void Hiding()
    {
        isHiding = isLeaving = true;
        // Nobody has seen a window that was only made ready, so nobody hears it go.
        if (!m_isPreload) FinalOptBeforeTween();
        HideTween(EndHiding);
    }

    internal override void EndHiding()
    {
        if (!isLeaving) return;
        isLeaving = false;
        sequence?.Kill();
        Owner.ActiveSelf = false;
        ClearInfo();
        if (IsCovered || WhenGone is not { } next) return;
        WhenGone = null;
        next();
    }

    protected virtual void HideTween(Action? onDone)
    {
        if (!m_isPreload)
        {
            PlayCloseTween(onDone);
            return;
        }
        Owner.ActiveSelf = false;
        onDone?.Invoke();
    }

    protected virtual void PlayCloseTween(Action? onDone)
    {
        // Its buttons are not pressed twice, and in nobody's way.
        (m_canvas.Alpha, m_canvas.BlocksTouches, Box.Scale) = (1, false, new(1));
        ResetSequence()
            .Append(Box.ScaleTo(1.08f, 0.08f)).Join(m_canvas.FadeTo(0.1f, 0.15f))
            .Insert(0.08f, Box.ScaleTo(0.3f, 0.12f))
            .OnComplete(() =>
            {
                Owner.ActiveSelf = false;
                onDone?.Invoke();
            });
    }

    Sequence ResetSequence()
    {
        sequence?.Kill();
        return sequence = new Sequence().TieTo(Owner);
    }
}
