using System.Numerics;
using Engine;
using static WordSort.TrackEvent;

namespace WordSort;

/// <param name="guideTarget">what the step points at</param>
public sealed record GuideUIData(LocalGuideStep step, SceneObject? guideTarget);

/// <summary>
/// One step of a guide over whatever is open: all is dark and can't be touched, but for what the step is about. That is raised where it
/// stands, by a drawing layer of its own, so that it goes on living as before; all that is shown with it follows it.
/// </summary>
public sealed partial class GuideUI : TransitionsBase
{
    const float FadeIn = 0.3f, FadeOut = 0.2f;

    /// <summary>The width of a hand that comes from the side.</summary>
    const float HandRoom = 240;

    LocalGuideStep guideStep = new();
    SceneObject? targetGo;
    Tween? leaving, finger;

    // --- Parts, from back to front

    public Group all = null!;
    public Button mask = null!;
    public Image img_mask = null!;
    public Box hollow = null!;
    public Button hollowBtn = null!, highLightBtn = null!;
    public GuideDialog dialog = null!;
    public SceneObject talkDialog = null!;
    public Image talkDialogIcon = null!;
    public TextLocalize talkDialogContent = null!;
    public Box arrow = null!, fingerClick = null!, fingerPress = null!;
    public Button skipBtn = null!;

    static float Mirror => LangMgr.Instance.IsArabic() ? -1 : 1;

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(mask, OnMaskClick);
        this.Listen(dialog.dialogBtn, OnDialogClick);
        this.Listen(dialog.btnNext, OnNextClick);
        this.Listen(hollowBtn, OnHollowClick);
        this.Listen(highLightBtn, OnHighLightClick);
        this.Listen(skipBtn, OnSkipClick);
    }

    // --- Presses

    void OnMaskClick()
    {
        if (guideStep is { skippable: true, showNext: false }) LocalGuideMgr.Instance.GotoStep(-1);
    }

    /// <summary>The whole bubble leads on; its arrow only shows it.</summary>
    void OnDialogClick()
    {
        if (guideStep.showNext) SoundManager.Instance.PlayBtnSound(DButton.ClickSound);
        OnMaskClick();
        OnNextClick();
    }

    void OnNextClick()
    {
        if (guideStep.showNext) LocalGuideMgr.Instance.GotoStep(-1);
    }

    void OnHollowClick()
    {
        if (!guideStep.hollowClick) return;
        OnCloseBtnDown();
        guideStep.hollowClickEvent?.Invoke();
    }

    void OnHighLightClick()
    {
        if (guideStep.highLightClick) guideStep.highLightClickEvent?.Invoke();
    }

    void OnSkipClick()
    {
        if (guideStep.skipToStep > 0) LocalGuideMgr.Instance.GotoStep(guideStep.skipToStep);
        else GuideMgr.Instance.EndGuide(guideStep.guideType, false);
    }

    // --- A step

    /// <param name="arg">a <see cref="GuideUIData"/></param>
    public override void Display(SValue arg, Action<UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        leaving?.Kill();
        (all.Alpha, all.BlocksTouches) = (1, true);
        Refresh(arg);
    }

    public override void Refresh(SValue arg)
    {
        base.Refresh(arg);
        RevertWidget();
        if (arg.ToObject() is not GuideUIData data) return;
        (guideStep, targetGo) = (data.step, data.guideTarget);
        var step = guideStep;
        mask.Owner.ActiveSelf = step.showMask;
        img_mask.FadeTo(step.maskAlpha, FadeIn);
        if (targetGo != null && step is { showMask: true, hollowClick: false }) Raise([targetGo]);
        hollow.Owner.ActiveSelf = step.showHollow;
        hollowBtn.Owner.ActiveSelf = step.hollowClick;
        highLightBtn.Owner.ActiveSelf = step.highLightClick;
        dialog.Show(step);
        ShowTalk(step);
        arrow.Owner.ActiveSelf = step.showArrow;
        arrow.Scale = new(step.arrowScale);
        arrow.Rotation = new(0, 0, step.arrowDir switch { ArrowDirection.LEFT => 90, ArrowDirection.RIGHT => -90, _ => 0 });
        fingerClick.Owner.ActiveSelf = false;
        if (step.showFingerClick && targetGo != null) finger = this.After(Math.Max(0, step.showFingerClickDelay), () => fingerClick.Owner.ActiveSelf = true);
        fingerPress.Owner.ActiveSelf = step.showFingerPress && targetGo != null;
        skipBtn.Owner.ActiveSelf = step.showSkipButton;
        skipBtn.Owner.Parent!.Box.AnchoredPosition = step.skipButtonOffset;
        Place();
    }

    void ShowTalk(LocalGuideStep step)
    {
        talkDialog.ActiveSelf = step.showTalkDialog;
        if (!step.showTalkDialog) return;
        talkDialogIcon.Sprite = ResourcesManager.Instance.LoadAltasSprite("Common", step.talkDialogIcon);
        talkDialogIcon.SetNativeSize();
        talkDialogContent.SetTextKey(step.dialogTextKey, eTranslateType.Episodes);
    }

    // --- Places

    protected override void LateFrame()
    {
        base.LateFrame();
        if (leaving is { IsActive: true }) return;
        StepAside(UIManager.Instance.HasPopUp);
        Place();
    }

    /// <summary>All that belongs to the control stays with it, also while it still moves.</summary>
    void Place()
    {
        PlaceSigns();
        var step = guideStep;
        var target = targetGo.OrNull()?.Box;
        var middle = target == null ? Vector2.Zero : PointOf(target);
        var hole = middle + Chosen(step.hollowOffset, step.hollowArabicOffset);
        // What takes the tap is what all else points at.
        var at = step.hollowClick ? hole : middle;
        var box = target == null ? step.dialogPos : At(step.dialogPos, step.dialogOffset, step.dialogArabicOffset, step.dialogScreenMiddle);
        dialog.Place(box, LowestAbove(box.Y));
        arrow.AnchoredPosition = At(step.arrowPos, step.arrowOffset, step.arrowArabicOffset);
        if (target == null) return;
        talkDialog.Box.AnchoredPosition = At(step.talkDialogPos, step.talkDialogOffset, step.talkDialogArabicOffset, centred: true);
        (hollow.AnchoredPosition, hollow.SizeDelta) = (hole, target.Size + step.hollowSize);
        (hollowBtn.Box.AnchoredPosition, hollowBtn.Box.SizeDelta) = (highLightBtn.Box.AnchoredPosition, highLightBtn.Box.SizeDelta) = (middle, target.Size);
        Point(fingerClick, step.fingerClickOffset, step.fingerClickRotate, step.mirrorFingerClick ? -step.fingerClickScale : step.fingerClickScale, step.fingerClickScale);
        Point(fingerPress, step.fingerPressOffset, step.fingerPressRotate, 1, 1);

        Vector2 At(Vector2 fixedPlace, Vector2 offset, Vector2 arabic, bool centred = false)
        {
            var chosen = Chosen(offset, arabic);
            if (chosen.LengthSquared() < 1e-10f) return fixedPlace;
            return centred ? new(0, at.Y + chosen.Y) : at + chosen;
        }

        // The count is on the other side in Arabic, and the hand comes from where it is not.
        void Point(Box finger, Vector2 offset, float turn, float width, float height)
        {
            finger.AnchoredPosition = at + offset;
            // At that edge it would be outside. What stands upright has room.
            if (turn == 0 && at.X * Mirror < HandRoom - Box.Size.X / 2) width = -width;
            finger.Rotation = new(0, 0, turn * Mirror);
            finger.Scale = new(width * Mirror, height, 1);
        }
    }

    static Vector2 Chosen(Vector2 offset, Vector2 arabic) => LangMgr.Instance.IsArabic() && arabic != Vector2.Zero ? arabic : offset;

    /// <summary>From the middle of the screen.</summary>
    Vector2 PointOf(Box thing)
    {
        var middle = thing.Rect;
        var point = Box.PointFromWorld(thing.PointToWorld(new(middle.X + middle.Width / 2, middle.Y + middle.Height / 2, 0)));
        return new(point.X, point.Y);
    }

    // --- Going

    /// <summary>The guide is over, or its next step has to wait.</summary>
    public static void Close()
    {
        if (UIManager.GetInstance() is { } windows && windows.ExistUI(UIDataDefine.GuideUI)) windows.CloseUIForms(UIDataDefine.GuideUI);
    }

    public override void OnCloseBtnDown() => Close();

    /// <summary>The light comes back; what was raised stays so until then, or it would be dark for a moment.</summary>
    public override void Hiding()
    {
        finger?.Kill();
        all.BlocksTouches = false;
        leaving = all.FadeTo(0, FadeOut).OnComplete(EndHiding);
    }

    internal override void EndHiding()
    {
        leaving?.Kill();
        RevertWidget();
        img_mask.Alpha = 0;
        Owner.ActiveSelf = false;
    }

    protected override void Destroyed()
    {
        RevertWidget();
        base.Destroyed();
    }
}
