using Engine;

namespace WordSort;

/// <summary>Makes sounds ready that a level will need.</summary>
public sealed class SoundPreloadHelper
{
    readonly Dictionary<string, SoundClip?> audioClipsCache = [];

    public void PreloadLevelSounds()
    {
        foreach (var path in (string[])[SoundDefine.level_enter_board, SoundDefine.gameWin, SoundDefine.gameWinOpen, SoundDefine.levelPropAppear,
            SoundDefine.newelement_plan, SoundDefine.newelement_unlock, SoundDefine.Rampage, SoundDefine.Unbelievable, SoundDefine.Amazing,
            SoundDefine.continueSuccess, SoundDefine.step_end]) Preload(path);
    }

    public void Preload(string path) => Get(path);

    /// <summary>True when there is such a sound.</summary>
    public bool TryLoad(string path, out SoundClip? clip) => (clip = Get(path)) != null;

    /// <summary>Reads the sound while the game goes on.</summary>
    public async Task PreloadAsync(string path)
    {
        if (audioClipsCache.TryAdd(path, null)) audioClipsCache[path] = await World.Current.Sound.LoadAsync(path);
    }

    public SoundClip? Get(string path)
    {
        if (audioClipsCache.GetValueOrDefault(path) is { } known) return known;
        Debug.LogError("可能需要加入SoundPreloadHelper进行预加载 " + path);
        var clip = audioClipsCache[path] = World.Current.Sound.Load(path);
        if (clip == null) Debug.LogError($"PreLoad clip: [{path}] failed!");
        return clip;
    }

    public void Clear() => audioClipsCache.Clear();
}

/// <summary>A sound that belongs to a template: heard while its object is active, unless the player has sounds off.</summary>
public sealed class AudioSourceCtrl : Component
{
    public string sound = "";
    public bool loop;

    SoundVoice? source;

    protected override void Activated()
    {
        base.Activated();
        source = SoundManager.Instance.PlayTempSound(World.Current.Sound.Load(sound), loop);
    }

    protected override void Deactivated()
    {
        source?.Stop();
        base.Deactivated();
    }
}
