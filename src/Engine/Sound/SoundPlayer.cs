using Engine.Synthesis;

namespace Engine;

/// <summary>
/// Plays sounds by the path of their recipe, without extension and in any case. For the main thread; samples are made on others,
/// which also call <paramref name="open"/>. Without a device everything runs as usual and nothing is heard.
/// </summary>
public sealed class SoundPlayer(Func<string, Stream?> open, Clock clock, ISoundDevice? device) : IDisposable
{
    const int MostVoices = 32;

    readonly Dictionary<string, SoundClip?> clips = new(StringComparer.OrdinalIgnoreCase);
    readonly List<SoundVoice> voices = [];
    bool musicMuted, effectsMuted, paused;

    /// <summary>May come later: what plays already is heard from then on. Another one closes it, and goes on with its loops alone.</summary>
    public ISoundDevice? Device
    {
        get;
        set
        {
            foreach (var voice in voices) voice.Leave();
            field?.Dispose();
            field = value;
        }
    } = device;

    internal double Now => clock.RealTime;

    /// <summary>Everything that sounds now.</summary>
    public IEnumerable<SoundVoice> Playing => voices.Where(voice => voice.IsPlaying);

    public bool MusicMuted
    {
        get => musicMuted;
        set
        {
            musicMuted = value;
            foreach (var voice in voices.Where(voice => voice.IsMusic)) voice.Muted = value;
        }
    }

    /// <summary>Holds for loops at once and for other effects from their next start: what already sounds may end.</summary>
    public bool EffectsMuted
    {
        get => effectsMuted;
        set
        {
            effectsMuted = value;
            foreach (var voice in voices.Where(voice => !voice.IsMusic && voice.Loops)) voice.Muted = value;
        }
    }

    /// <summary>While the application is in the background its music is silent, whatever the player chose.</summary>
    public bool Paused
    {
        get => paused;
        set
        {
            paused = value;
            foreach (var voice in voices) voice.ApplyVolume();
        }
    }

    /// <summary>The clip at a path, or null when there is none. Its samples are being made from now on.</summary>
    public SoundClip? Load(string path) => clips.TryGetValue(path, out var clip) ? clip : clips[path] = Read(path);

    /// <summary>The same, but leaves all work to other threads and answers when the clip can be heard without delay.</summary>
    public async Task<SoundClip?> LoadAsync(string path)
    {
        if (!clips.TryGetValue(path, out var clip))
        {
            clip = await Task.Run(() => Read(path));
            // Somebody may have loaded it meanwhile.
            if (!clips.TryAdd(path, clip)) clip = clips[path];
        }
        if (clip is not null && Device is not null) await clip.Render();
        return clip;
    }

    /// <summary>Forgets all clips: the next use reads them again. What sounds already goes on.</summary>
    public void Clear() => clips.Clear();

    SoundClip? Read(string path)
    {
        try
        {
            if (RecipeReader.Read(path, open) is { } recipe)
            {
                var clip = new SoundClip(path, recipe);
                if (Device is not null) clip.Render();
                return clip;
            }
            Log.Warning($"There is no sound '{path}'");
        }
        catch (Exception failure) when (failure is RecipeException or IOException)
        {
            Log.Exception(failure, $"Reading the sound '{path}'");
        }
        return null;
    }

    public SoundVoice? Play(string path, bool loop = false, float volume = 1, float pitch = 1) =>
        Load(path) is { } clip ? Play(clip, loop, volume, pitch) : null;

    public SoundVoice Play(SoundClip clip, bool loop = false, float volume = 1, float pitch = 1) =>
        Start(new SoundVoice(this, clip, loop, isMusic: false, volume, pitch, effectsMuted));

    public SoundVoice PlayMusic(SoundClip clip, bool loop = true, float volume = 1) =>
        Start(new SoundVoice(this, clip, loop, isMusic: true, volume, 1, musicMuted));

    /// <summary>Once a frame: starts what became ready, keeps loops going, drops what is over.</summary>
    public void Update()
    {
        for (var i = voices.Count - 1; i >= 0; i--)
            if (!voices[i].Update(Device)) voices.RemoveAt(i);
    }

    public void Dispose()
    {
        Device = null;
        voices.Clear();
    }

    SoundVoice Start(SoundVoice voice)
    {
        // The oldest short effect gives way: it has nearly faded, and a loop would be missed.
        if (Playing.Count() >= MostVoices) Playing.OrderBy(other => other.IsMusic).ThenBy(other => other.Loops).First().Stop();
        voices.Add(voice);
        voice.Update(Device);
        return voice;
    }
}
