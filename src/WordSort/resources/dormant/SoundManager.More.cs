/*
 * Keeps sounds by key and runs one repeating vibration, beside short calls for single sounds. The
 * first loop of either kind subscribes to scene changes through WaitForEnd, and the arrival of the
 * scene "Loading" then stops both. A keyed sound is started with PlayLoopTempSound and ended with
 * StopLoopTempSound under the same key.
 */
using System.Collections;
using Engine;

namespace WordSort;

/// <summary>Sounds with a key, of which there is one at a time, and vibrations that go on. They end when the game begins anew.</summary>
public sealed partial class SoundManager
{
    readonly Dictionary<string, SoundVoice> m_LoopTempSources = [];
    Routine? vibrationCoroutine;
    bool isWaitingForEnd;

    public void StopBgMusic()
    {
        musicRequest++;
        m_BgMusicSource?.Stop();
    }

    public SoundVoice? PlayTempSound(SoundClip? clip, bool loop = false) => clip == null ? null : Player.Play(clip, loop);
    public SoundVoice? PlayTempSoundEx(string path) => PlayTempSound(path);
    public SoundVoice? PlayTempSoundEx(SoundClip? clip) => PlayTempSound(clip);

    /// <summary>Lets go of all clips.</summary>
    public void Clear() => Player.Clear();

    public void StopTempSound(SoundVoice? source) => source?.Stop();

    /// <summary>Null when a sound of this key plays already, which goes on.</summary>
    public SoundVoice? PlayLoopTempSound(string key, string path, bool loop = true) => PlayLoopTempSound(key, Player.Load(path), loop);

    public SoundVoice? PlayLoopTempSound(string key, SoundClip? clip, bool loop = true)
    {
        if (clip == null)
        {
            Debug.LogError("SoundManager -> 播放音频为空 key = " + key);
            return null;
        }
        // Being in the dictionary is not enough: a sound that ended by itself stays there until
        // its key is used again or stopped. IsPlaying tells the two apart, and a finished one is
        // overwritten below.
        if (m_LoopTempSources.TryGetValue(key, out var playing) && playing.IsPlaying) return null;
        WaitForEnd();
        return m_LoopTempSources[key] = Player.Play(clip, loop);
    }

    public void StopLoopTempSound(string key)
    {
        // Removing and stopping go together, so an unknown key or a second call does nothing.
        if (m_LoopTempSources.Remove(key, out var source)) source.Stop();
    }

    public void StopAllLoopTempSound()
    {
        foreach (var source in m_LoopTempSources.Values) source.Stop();
        m_LoopTempSources.Clear();
    }

    /// <summary>No motor here knows finer shades.</summary>
    public bool HasAmplitudeModulation() => false;

    public void StartLoopVibration(float interval, float level, string path)
    {
        WaitForEnd();
        // While a vibration runs, a further call changes nothing, not even interval or level. Call
        // StopLoopVibration first to start one with other values.
        if (vibrationCoroutine is not { IsRunning: true }) vibrationCoroutine = Run(LoopVibrationRoutine(interval, level, path));
    }

    public void StopLoopVibration() => vibrationCoroutine?.Stop();

    IEnumerator LoopVibrationRoutine(float interval, float level, string path)
    {
        while (true)
        {
            // Vibrates before it waits, so the first pulse does not come an interval late.
            Vibrator(level, path);
            yield return Wait.Seconds(interval);
        }
    }

    void WaitForEnd()
    {
        // The handler stays subscribed for good, so the flag keeps later sounds and vibrations
        // from adding another.
        if (isWaitingForEnd) return;
        isWaitingForEnd = true;
        World.Current.Scenes.ActiveChanged += (_, now) =>
        {
            if (now.Name != "Loading") return;
            StopAllLoopTempSound();
            StopLoopVibration();
        };
    }
}
