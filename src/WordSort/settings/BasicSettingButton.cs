using Engine;

namespace WordSort;

public enum BtnType { Music = 1, Sound, Vibration }

/// <summary>A switch of the settings: its knob slides along a track.</summary>
public sealed class BasicSettingButton
{
    const string Atlas = "Setting";
    const float OnPosX = 34, OffPosX = -34, moveTime = 0.3f;

    readonly Func<bool> isOn;
    readonly Image imgSlidingBg;
    readonly Box slidingRect;
    readonly SceneObject textSwitch_On, textSwitch_Off;
    Sequence? seqFall;

    public BasicSettingButton(BtnType kind, SceneObject root) : this(root, () => IsOn(kind), () => Flip(kind)) =>
        root.Find<TextLocalize>("txtTitle")!.SetTextKey(kind switch { BtnType.Music => "Setting_Text_Music", BtnType.Sound => "Setting_Text_SFX", _ => "Setting_Text_Haptic" });

    /// <summary>One of another kind: its name stands in the template.</summary>
    public BasicSettingButton(SceneObject root, Func<bool> isOn, Action flip)
    {
        this.isOn = isOn;
        btnThis = root.Find<Button>("Button")!;
        imgSlidingBg = root.Find<Image>("BtnNode/imgSlidingBg")!;
        slidingRect = root.Find("BtnNode/imgSliding")!.Box;
        textSwitch_On = slidingRect.Owner.Find("TextSwitch_On")!;
        textSwitch_Off = slidingRect.Owner.Find("TextSwitch_Off")!;
        btnThis.Clicked += () =>
        {
            flip();
            SetOn(isOn(), animate: true);
        };
    }

    static SoundManager Sounds => SoundManager.Instance;

    static bool IsOn(BtnType kind) => kind switch { BtnType.Music => !Sounds.m_BgMusicMute, BtnType.Sound => !Sounds.m_SoundMute, _ => Sounds.m_IsVibration };

    static void Flip(BtnType kind)
    {
        if (kind == BtnType.Music) Sounds.SetBgMusicMute(!Sounds.m_BgMusicMute);
        else if (kind == BtnType.Sound) Sounds.SetSoundMute(!Sounds.m_SoundMute);
        else
        {
            Sounds.SetVibrator(!Sounds.m_IsVibration);
            Sounds.Vibrator(1, DButton.ClickHaptic);
        }
    }

    /// <summary>The whole row.</summary>
    public Button btnThis { get; }

    /// <summary>Shows what is set now.</summary>
    public void Refresh() => SetOn(isOn(), animate: false);

    public void SetOn(bool on, bool animate)
    {
        SetSprite(imgSlidingBg, on ? "Setting_BasicBg_ON" : "Setting_BasicBg_OFF");
        (textSwitch_On.ActiveSelf, textSwitch_Off.ActiveSelf) = (on, !on);
        var to = on ? OnPosX : OffPosX;
        if (!animate)
        {
            seqFall?.Kill();
            slidingRect.AnchoredPosition = new(to, 0);
            return;
        }
        // Quick presses are followed one after the other.
        if (seqFall is not { IsActive: true }) seqFall = new Sequence().TieTo(slidingRect.Owner);
        seqFall.Append(slidingRect.MoveAnchored(0, to, moveTime).Ease(Ease.OutBack));
    }

    static void SetSprite(Image image, string name)
    {
        if (ResourcesManager.Instance.LoadAltasSprite(Atlas, name) is { } sprite) image.Sprite = sprite;
        else Debug.LogError("Setting图集不存在该元素，iconName:" + name);
    }
}
