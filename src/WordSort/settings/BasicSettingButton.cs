/*
 * Drives one on/off switch in a settings page, from the press to the sliding knob. A press runs
 * the flip action, then asks isOn again and shows the answer, so the setting itself stays the one
 * source of truth. AllIn builds the switches of the known kinds from the rows of a template; a
 * page may add others through the constructor that takes its own pair of functions. Pages call
 * Refresh when they open, which sets the knob without a slide.
 */
using Engine;

namespace WordSort;

/// <summary>
/// The member names are part of the row names: AllIn looks for "BtnMusic" for Music. A new member
/// also needs an entry in kinds, or the constructor that takes a kind throws.
/// </summary>
public enum BtnType { Music = 1, Sound, Vibration, Notifications }

/// <summary>A switch of the settings: its knob slides along a track. Its row stands in the template, called "Btn" and its kind.</summary>
public sealed class BasicSettingButton
{
    const string Atlas = "Setting";
    const float OnPosX = 34, OffPosX = -34, moveTime = 0.3f;

    /// <summary>Whether each is on, and what a press does.</summary>
    static readonly Dictionary<BtnType, (Func<bool> IsOn, Action Flip)> kinds = new()
    {
        [BtnType.Music] = (static () => !Sounds.m_BgMusicMute, static () => Sounds.SetBgMusicMute(!Sounds.m_BgMusicMute)),
        [BtnType.Sound] = (static () => !Sounds.m_SoundMute, static () => Sounds.SetSoundMute(!Sounds.m_SoundMute)),
        [BtnType.Vibration] = (static () => Sounds.m_IsVibration, FlipVibration),
        [BtnType.Notifications] = (static () => NotificationMgr.IsOn, NotificationMgr.Toggle),
    };

    readonly Func<bool> isOn;
    readonly Image imgSlidingBg;
    readonly Box slidingRect;
    readonly SceneObject textSwitch_On, textSwitch_Off;
    Sequence? seqFall;

    public BasicSettingButton(BtnType kind, SceneObject root) : this(root, kinds[kind].IsOn, kinds[kind].Flip) { }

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
            // The state is read after the flip and not assumed to be reversed, because a flip may
            // leave it as it was, as when the player must first confirm.
            flip();
            SetOn(isOn(), animate: true);
        };
    }

    static SoundManager Sounds => SoundManager.Instance;

    static void FlipVibration()
    {
        Sounds.SetVibrator(!Sounds.m_IsVibration);
        // Comes after the change, so that the pulse is asked for under the new setting.
        Sounds.Vibrator(1, DButton.ClickHaptic);
    }

    /// <summary>A switch for each kind that has a row there.</summary>
    public static IEnumerable<BasicSettingButton> AllIn(SceneObject rows)
    {
        // Runs lazily, and each pass makes new switches that listen to the same buttons. Go
        // through it once and keep the result, or one press would flip twice.
        foreach (var kind in kinds.Keys)
            if (rows.Find($"Btn{kind}") is { } row) yield return new(kind, row);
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
            // A slide still under way would otherwise move the knob off the place set here.
            seqFall?.Kill();
            slidingRect.AnchoredPosition = new(to, 0);
            return;
        }
        // Quick presses are followed one after the other.
        if (seqFall is not { IsActive: true }) seqFall = new Sequence().TieTo(slidingRect.Owner);
        // Text and background have already changed; only the knob lags. Two quick presses from on
        // slide it to -34 and then back to 34, 0.6 seconds in all.
        seqFall.Append(slidingRect.MoveAnchored(0, to, moveTime).Ease(Ease.OutBack));
    }

    static void SetSprite(Image image, string name)
    {
        if (ResourcesManager.Instance.LoadAltasSprite(Atlas, name) is { } sprite) image.Sprite = sprite;
        else Debug.LogError("Setting图集不存在该元素，iconName:" + name);
    }
}
