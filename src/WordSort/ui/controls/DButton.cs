using System.Numerics;
using Engine;
using wordmsg.game;

namespace WordSort;

public enum BtnAnimType { Mini = 1, Big = 2 }

/// <param name="downMultiple">scale under the finger</param>
/// <param name="upMultiple">scale at the moment of release</param>
/// <param name="animDuration">seconds for either way</param>
public readonly record struct BtnAnimData(float downMultiple, float upMultiple, float animDuration);

/// <summary>
/// The game's button: gives way under the finger and springs back, clicks and vibrates. Its click waits for the player's answer when
/// the game should be updated.
/// </summary>
public partial class DButton : Button
{
    public const string ClickSound = SoundDefine.word_button_click, ClickHaptic = "Haptic/click";

    static readonly BtnAnimData mini = new(0.94f, 1.1f, 1 / 6f), big = new(0.93f, 1.1f, 1 / 12f);

    static readonly Color clay = Color.Parse("#7a6652");

    Vector3 originScale = Vector3.One;
    Tween? sequence;
    bool isSetOrigin, isDown;

    /// <summary>In place of the common click.</summary>
    public string soundPath = "";
    public bool sound = true, anim = true, vibrator = true;

    /// <summary>Off: clicks also where an update is a must.</summary>
    public bool checkUpdate = true;

    /// <summary>A press that became a drag still clicks.</summary>
    public bool drag;

    /// <summary>A list doesn't scroll by a drag that begins here.</summary>
    public bool disableScroll;

    public BtnAnimType btnAnimType = BtnAnimType.Mini;

    /// <summary>What gives way; null = the button's own object.</summary>
    public SceneObject? animTransform;

    /// <summary>Its rim turns to the colour of clay while the button can't be used.</summary>
    public Text? caption;

    /// <summary>The rim to go back to, for as long. A copy of the button needs it too.</summary>
    public Color? CaptionRim { get; set; }

    BtnAnimData useAnimData => btnAnimType == BtnAnimType.Mini ? mini : big;
    Box Animated => (animTransform.OrNull() ?? Owner).Box;

    protected override void Created()
    {
        base.Created();
        if (disableScroll) Owner.GetOrAdd<DragStop>();
    }

    protected override void Started()
    {
        base.Started();
        EventManager.Instance.languageChanged.AddListener(OnLanguageChanged);
    }

    protected override void ShowState(ControlState state)
    {
        base.ShowState(state);
        if (!caption.Alive()) return;
        if (state == ControlState.Disabled)
        {
            CaptionRim ??= caption.OutlineColor;
            caption.OutlineColor = caption.ShadowColor = clay;
        }
        else if (CaptionRim is { } rim)
        {
            // Somebody may have given it another look meanwhile.
            if (caption.OutlineColor == clay) caption.OutlineColor = caption.ShadowColor = rim;
            CaptionRim = null;
        }
    }

    public override void OnDown(PointerEvent pointer)
    {
        if (!IsInteractable) return;
        base.OnDown(pointer);
        PlayDownAnim();
    }

    public override void OnUp(PointerEvent pointer)
    {
        base.OnUp(pointer);
        // Also when it was switched off under the finger, or it would stay small.
        if (isDown) PlayUpAnim();
        if (drag && pointer.Dragging && IsUnder(pointer)) OnClick(pointer);
    }

    protected bool IsUnder(PointerEvent pointer)
    {
        for (var at = pointer.Over; at != null; at = at.Parent)
            if (at == Owner) return true;
        return false;
    }

    public override void OnClick(PointerEvent pointer)
    {
        if (checkUpdate) SupportMgr.Instance.CheckModuleUpdate(Module.MODULE_ALL, () => PerformClick(pointer));
        else PerformClick(pointer);
    }

    void PerformClick(PointerEvent pointer)
    {
        // The answer about the update may come after the window has gone.
        if (!ActiveAndEnabled) return;
        if (sound && IsInteractable) SoundManager.Instance.PlayBtnSound(soundPath == "" ? ClickSound : soundPath);
        if (vibrator) SoundManager.Instance.Vibrator(0.7f, ClickHaptic);
        base.OnClick(pointer);
    }

    // --- Giving way

    public void PlayDownAnim()
    {
        if (!anim) return;
        CaptureOriginScale();
        isDown = true;
        Play(1, useAnimData.downMultiple);
    }

    void PlayUpAnim()
    {
        CaptureOriginScale();
        isDown = false;
        Play(useAnimData.upMultiple, 1);
    }

    void Play(float from, float to)
    {
        sequence?.Kill();
        Animated.Scale = originScale * from;
        sequence = Animated.ScaleTo(originScale * to, useAnimData.animDuration);
    }

    void CaptureOriginScale()
    {
        if (!isSetOrigin) (isSetOrigin, originScale) = (true, Animated.Scale);
        // Mirrored, or turned back, since then.
        else originScale = Vector3.CopySign(originScale, Animated.Scale);
    }

    void Rest()
    {
        sequence?.Kill();
        isDown = false;
        if (!isSetOrigin || !anim) return;
        CaptureOriginScale();
        Animated.Scale = originScale;
    }

    // What it has in the middle of a press is not its size at rest.
    void OnLanguageChanged(eLanguageType language)
    {
        if (!isDown && sequence is not { IsActive: true }) originScale = Animated.Scale;
    }

    protected override void Deactivated()
    {
        Rest();
        base.Deactivated();
    }

    protected override void Destroyed()
    {
        EventManager.Instance.languageChanged.RemoveListener(OnLanguageChanged);
        RemoveAllClicked();
        base.Destroyed();
    }
}

/// <summary>Takes the drags that would else go to a list.</summary>
sealed class DragStop : Component, IDrag
{
    public void OnDrag(PointerEvent pointer) { }
}
