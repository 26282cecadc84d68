using Engine;

namespace WordSort;

/// <summary>Music, sounds and vibration as the player's settings want them.</summary>
public sealed partial class SoundManager : MonoSingleton<SoundManager>
{
    const string MusicKey = PPDefine.int_Music, SoundKey = PPDefine.int_Sound, VibrationKey = PPDefine.int_Vibration;
    const string OnePlayTimer = "onePlayCallback";

    /// <summary>One pattern is over before the next begins.</summary>
    const double VibrationPause = 0.05;

    SoundVoice? m_BgMusicSource, m_BtnSource;
    float musicVolume = 1;
    int musicRequest;
    double lastVibrateTime = double.NegativeInfinity;

    public bool m_BgMusicMute { get; private set; }
    public bool m_SoundMute { get; private set; }
    public bool m_IsVibration { get; private set; }

    static SoundPlayer Player => World.Current.Sound;

    protected override void Created()
    {
        base.Created();
        Player.MusicMuted = m_BgMusicMute = PlayerPrefsUtils.GetInt(MusicKey) == 1;
        Player.EffectsMuted = m_SoundMute = PlayerPrefsUtils.GetInt(SoundKey) == 1;
        m_IsVibration = VibratorSupport() && PlayerPrefsUtils.GetInt(VibrationKey, 1) == 1;
        // The first press should not wait for its sound.
        Player.Load(SoundDefine.word_button_click);
    }

    // --- Settings

    public void SetBgMusicMute(bool mute)
    {
        if (mute == m_BgMusicMute) return;
        Player.MusicMuted = m_BgMusicMute = mute;
        Save(MusicKey, mute);
    }

    /// <summary>One-shots that sound already may end.</summary>
    public void SetSoundMute(bool mute)
    {
        if (mute == m_SoundMute) return;
        Player.EffectsMuted = m_SoundMute = mute;
        if (m_BtnSource != null) m_BtnSource.Muted = mute;
        Save(SoundKey, mute);
    }

    public void SetVibrator(bool on)
    {
        if (on == m_IsVibration) return;
        m_IsVibration = on;
        Save(VibrationKey, on);
    }

    static void Save(string key, bool on)
    {
        PlayerPrefsUtils.SetInt(key, on ? 1 : 0);
        PlayerPrefsUtils.Save();
    }

    // --- Music

    /// <summary>Goes on when it plays already. Without a path the current music starts anew.</summary>
    /// <param name="onePlayCallback">called when it was heard once</param>
    public void PlayBgMusic(string? path, bool loop = true, Action? onePlayCallback = null)
    {
        if (!string.IsNullOrEmpty(path)) ChangeMusic(path, loop, onePlayCallback).Forget($"playing the music {path}");
        else if (m_BgMusicSource != null) StartMusic(m_BgMusicSource.Clip, m_BgMusicSource.Loops);
    }

    async Task ChangeMusic(string path, bool loop, Action? onePlayCallback)
    {
        var request = ++musicRequest;
        if (m_BgMusicSource is { IsPlaying: true } && m_BgMusicSource.Clip.Path.Equals(path, StringComparison.OrdinalIgnoreCase)) return;
        m_BgMusicSource?.Stop();
        // Whoever asked last is heard, however long the others take to load.
        if (await Player.LoadAsync(path) is not { } clip || request != musicRequest) return;
        StartMusic(clip, loop);
        TimerUtil.Instance.RemoveEvent(OnePlayTimer);
        if (onePlayCallback != null) TimerUtil.Instance.AddOnce(OnePlayTimer, clip.Length, onePlayCallback);
    }

    void StartMusic(SoundClip clip, bool loop)
    {
        m_BgMusicSource?.Stop();
        m_BgMusicSource = Player.PlayMusic(clip, loop, musicVolume);
    }

    /// <summary>Fades the music, also that to come, to a volume from 0 to 1.</summary>
    public void PlayBgMusicEffect(float volume, float duration)
    {
        World.Current.Tweens.Kill(this);
        TweenTargets.To(() => musicVolume, SetMusicVolume, volume, duration).TieTo(this);
    }

    void SetMusicVolume(float volume)
    {
        musicVolume = volume;
        if (m_BgMusicSource != null) m_BgMusicSource.Volume = volume;
    }

    // --- Sounds. One that doesn't exist is silent and gives null.

    /// <summary>The sound of a button cuts off the one before.</summary>
    public void PlayBtnSound(string path)
    {
        StopBtnSound();
        m_BtnSource = Player.Play(path);
    }

    public void StopBtnSound() => m_BtnSource?.Stop();

    public SoundVoice? PlayTempSound(string path) => Player.Play(path);

    /// <summary>All that would end by themselves, but the button's.</summary>
    public void StopAllTempSound()
    {
        foreach (var source in Player.Playing.Where(source => !source.IsMusic && !source.Loops && source != m_BtnSource)) source.Stop();
    }

    // --- Vibration

    public bool VibratorSupport() => World.Current.Haptics.Supported;

    /// <param name="level">every vibration is equally soft, whatever this says</param>
    /// <param name="path">of the pattern: "Haptic/click"</param>
    public void Vibrator(float level, string path)
    {
        var now = World.Current.Clock.RealTime;
        if (!m_IsVibration || now - lastVibrateTime <= VibrationPause) return;
        lastVibrateTime = now;
        World.Current.Haptics.OutputLevel = HapticDefine.AndroidHapticOutputLevel;
        World.Current.Haptics.Play(path);
    }
}
