using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>A word on the board. It looks and moves as it is told; the screen decides.</summary>
public sealed partial class WordTxtItem : Component, IPointerDown, IPointerUp
{
    static readonly Color ink = Color.Parse("#204857"), milk = Color.Parse("#fffbf5"), shade = Color.Parse("#12306f");

    bool selected, pressed, wrong;
    Tween? way, jump;
    Sequence? shakeSequence;

    // --- Parts

    public Image image = null!;
    public TileWord itemText = null!;

    /// <summary>The tile without its place on the board: hops and gives way on its own.</summary>
    public Box body = null!;

    /// <summary>All that lies on the tile: sinks and rises with it.</summary>
    public Box load = null!;

    /// <summary>The dipped edge and the stamp of a hinted group.</summary>
    public SceneObject hint = null!;
    public Image hintImage = null!;

    /// <summary>The rim in the colour of a found group.</summary>
    public Image tipImage = null!;

    /// <summary>The cross on the word that doesn't belong to the others.</summary>
    public SceneObject singleWrongHint = null!;

    public Sprite? ptSpriteFrame, selectedSprite, pressedSprite, wrongSprite;

    TileButton txtBtn => Get<TileButton>()!;

    public SlotView slotData { get; private set; }
    public string word => slotData.word;
    public bool IsSelected => selected;

    /// <summary>Small and untouchable until it is shown.</summary>
    public void Init(SlotView slot, Vector2 size)
    {
        slotData = slot;
        (Box.SizeDelta, Box.Scale) = (size, Vector3.Zero);
        itemText.Content = slot.displayText;
        txtBtn.Interactable = false;
        if (slot.isHint) SetTipHint();
        if (slot.isHighlight) Highlight();
    }

    public void SetClickCallback(Action? action)
    {
        txtBtn.RemoveAllClicked();
        if (action != null) txtBtn.Clicked += action;
    }

    // --- Looks, one over the other

    public void SetState() => Select(true);

    /// <summary>Its cracks are forgotten too, also while it still shakes.</summary>
    public void ClearState()
    {
        wrong = false;
        Select(false);
        HideSingleWrongHint();
    }

    void Select(bool on)
    {
        selected = on;
        // What the next tap sounds like: down, or back to its place.
        txtBtn.soundPath = on ? SoundDefine.word_keytone02 : SoundDefine.word_button_click;
        ShowPlate();
    }

    void ShowPlate()
    {
        var raised = wrong || selected;
        image.Sprite = wrong ? wrongSprite : selected ? selectedSprite : pressed ? pressedSprite : ptSpriteFrame;
        load.AnchoredPosition = new(0, raised ? 6 : pressed ? -8 : 0);
        itemText.Color = raised ? milk : ink;
        (itemText.ShadowColor, itemText.ShadowOffset) = (raised ? shade : Color.Clear, new(0, -3));
    }

    public void SetTipHint()
    {
        hintImage.Sprite = World.Current.Assets.Sprite($"Game/light_{slotData.colorIndex:00}");
        ReplayHintAnim();
    }

    public void ReplayHintAnim() => hint.Restart();

    public void Highlight()
    {
        tipImage.Sprite = World.Current.Assets.Sprite($"Game/wordbtn_{Glaze.Valid(slotData.colorIndex)}");
        tipImage.Owner.ActiveSelf = true;
    }

    public void ShowSingleWrongHint() => singleWrongHint.ActiveSelf = true;
    public void HideSingleWrongHint() => singleWrongHint.ActiveSelf = false;

    // --- Under the finger

    public void OnDown(PointerEvent pointer) => Press(txtBtn.IsInteractable);
    public void OnUp(PointerEvent pointer) => Press(false);

    /// <summary>Gives way, or comes up again.</summary>
    public void Press(bool on)
    {
        pressed = on;
        ShowPlate();
    }

    // Nobody tells of a finger that is lifted while another screen hides the board.
    protected override void Deactivated()
    {
        Press(false);
        base.Deactivated();
    }

    // --- Moving

    /// <summary>Pops in, and can be touched from then on.</summary>
    public Tween DisplayAnim() => Box.ScaleTo(1, 0.48f).Ease(Ease.OutBack).OnComplete(EnableButton);

    public void Show()
    {
        Box.Scale = Vector3.One;
        EnableButton();
    }

    void EnableButton() => txtBtn.Interactable = true;

    /// <summary>One that is falling already goes on at once.</summary>
    public void FallTo(Vector2 place, float delay)
    {
        if (way is { IsActive: true }) delay = 0;
        Go(place, 0.3f, Ease.InQuad).Delay(delay).OnComplete(PlayFallBackAnim);
    }

    public void SlideTo(Vector2 place) => Go(place, 0.4f, Ease.OutQuad);

    Tween Go(Vector2 place, float seconds, Ease ease)
    {
        way?.Kill();
        return way = Box.MoveAnchored(place, seconds).Ease(ease);
    }

    void PlayFallBackAnim() => Get<Animator>()!.Play("Whereabouts");

    public void Jump(float duration, float height)
    {
        if (jump is { IsActive: true }) return;
        jump = new Sequence()
            .Append(body.MoveAnchored(1, height, 0.4f * duration).Ease(Ease.OutQuad))
            .Append(body.MoveAnchored(1, 0, 0.6f * duration).Ease(Ease.OutBounce));
    }

    /// <summary>Shows its cracks as long as it shakes.</summary>
    public void ShakeItem(float duration, float angle)
    {
        shakeSequence?.Complete();
        Crack(true);
        shakeSequence = new Sequence().Append(Box.PunchRotation(new(0, 0, angle), duration)).TieTo(Owner).OnComplete(() =>
        {
            Box.Rotation = Vector3.Zero;
            Crack(false);
        });
    }

    void Crack(bool on)
    {
        wrong = on;
        ShowPlate();
    }

    /// <summary>Its group is solved: leaves the board, and the game.</summary>
    public void MoveTarget(Box target)
    {
        // It flies over others that may be tapped meanwhile.
        Get<Graphic>()!.Touchable = false;
        SetClickCallback(null);
        shakeSequence?.Complete();
        way?.Kill();
        Owner.SetParent(target.Owner, keepWorld: true);
        new Sequence().Append(Box.MoveWorld(target.WorldPosition, 0.48f)).Join(Box.ScaleTo(0.45f, 0.48f).Ease(Ease.InBack)).TieTo(Owner).OnComplete(Owner.Destroy);
    }
}
