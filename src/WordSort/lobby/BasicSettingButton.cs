/*
 * Drives one on/off row of the settings from a template: background picture, on and off captions,
 * and the knob. It holds no state of its own about being on; the owner listens to btnThis, changes
 * the setting and then calls SetOn with the result. Pictures and captions change at once, while
 * the knob may still be sliding.
 */
using Engine;

namespace WordSort;

public enum BtnType { Music = 1, Sound, Vibration }

/// <summary>A switch of the settings: its knob slides along a track.</summary>
public sealed class BasicSettingButton
{
    const string Atlas = "Setting";
    const float OnPosX = 34, OffPosX = -34, moveTime = 0.3f;

    static readonly Dictionary<BtnType, string> btnDesc = new()
    {
        [BtnType.Music] = "Setting_Text_Music",
        [BtnType.Sound] = "Setting_Text_SFX",
        [BtnType.Vibration] = "Setting_Text_Haptic",
    };

    readonly Image imgSlidingBg;
    readonly Box slidingRect;
    readonly SceneObject textSwitch_On, textSwitch_Off;
    Sequence? seqFall;

    /// <param name="kind">null = its name stands in the template</param>
    public BasicSettingButton(BtnType? kind, SceneObject root)
    {
        // The template must contain these paths, since the results are used without a null check.
        btnThis = root.Find<Button>("Button")!;
        imgSlidingBg = root.Find<Image>("BtnNode/imgSlidingBg")!;
        slidingRect = root.Find("BtnNode/imgSliding")!.Box;
        textSwitch_On = slidingRect.Owner.Find("TextSwitch_On")!;
        textSwitch_Off = slidingRect.Owner.Find("TextSwitch_Off")!;
        if (kind is { } known) root.Find<TextLocalize>("txtTitle")!.SetTextKey(btnDesc[known], eTranslateType.UI);
    }

    /// <summary>The whole row.</summary>
    public Button btnThis { get; }

    public void SetOn(bool on, bool animate)
    {
        SetSprite(imgSlidingBg, on ? "Setting_BasicBg_ON" : "Setting_BasicBg_OFF");
        (textSwitch_On.ActiveSelf, textSwitch_Off.ActiveSelf) = (on, !on);
        var to = on ? OnPosX : OffPosX;
        if (!animate)
        {
            // A slide still under way would go on moving the knob after it was placed.
            seqFall?.Kill();
            slidingRect.AnchoredPosition = new(to, 0);
            return;
        }
        // Quick presses are followed one after the other.
        if (seqFall is not { IsActive: true }) seqFall = new Sequence().TieTo(slidingRect.Owner);
        // Appended to the running sequence, so three quick presses make three slides of 0.3 s
        // each, ending at the last state.
        seqFall.Append(slidingRect.MoveAnchored(0, to, moveTime).Ease(Ease.OutBack));
    }

    static void SetSprite(Image image, string name)
    {
        // A missing picture leaves the old one in place and is only logged.
        if (ResourcesManager.Instance.LoadAltasSprite(Atlas, name) is { } sprite) image.Sprite = sprite;
        else Debug.LogError("Setting图集不存在该元素，iconName:" + name);
    }
}
