using Engine;
using SkiaSharp;

namespace WordSort;

public interface IRefCounter
{
    int references { get; }
    void Retain();
    void Release();
    void DisposeAsset();
}

/// <summary>An asset and how many hold it. The last one who lets it go ends it.</summary>
public class RefCounter<T> : IRefCounter where T : class
{
    public T? Asset { get; set; }
    public int references { get; set; }

    public void Retain() => references++;

    public void Release()
    {
        if (--references <= 0) DisposeAsset();
    }

    /// <summary>Pictures and sounds are the runtime's to clear away once nobody has them.</summary>
    public void DisposeAsset() => Asset = null;
}

public interface ICache<T> where T : class
{
    bool Contains(string path);
    T? Get(string path);

    /// <summary>One more holder. A path that is there already keeps its asset.</summary>
    void Add(string path, T asset);
    void Release(string path);
}

/// <summary>The assets of one kind that somebody holds, by path.</summary>
public class AssetCache<T> : ICache<T> where T : class
{
    /// <summary>Whoever takes something out here forgets its holders, too.</summary>
    public DictionaryBase<RefCounter<T>> counters { get; } = new();

    public bool Contains(string path) => counters.Get(path) is { references: > 0 };
    public T? Get(string path) => counters.Get(path)?.Asset;

    public void Add(string path, T asset)
    {
        counters.Add(path, new RefCounter<T> { Asset = asset });
        counters.Get(path)!.Retain();
    }

    public void Release(string path)
    {
        if (counters.Get(path) is not { } counter) return;
        counter.Release();
        if (counter.references == 0) counters.Remove(path);
    }
}

public sealed class TextureCache : AssetCache<SKImage>;
public sealed class SpriteCache : AssetCache<Sprite>;
public sealed class AssetBundleCache : AssetCache<AssetBundle>;
public sealed class TextCache : AssetCache<string>;
public sealed class EngineObjectCache : AssetCache<object>;
public sealed class AudioClipCache : AssetCache<SoundClip>;
public sealed class AnimationClipCache : AssetCache<Animation>;
