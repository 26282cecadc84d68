using Engine;
using SkiaSharp;

namespace WordSort;

/// <summary>Where assets of one kind are asked for. Who asks keeps the loader and disposes it when the asset is no longer needed.</summary>
/// <param name="cache">null where everybody gets an own copy</param>
public abstract class LoadMgr<TManager, TLoader, T>(ICache<T>? cache) : Singleton<TManager>
    where TManager : LoadMgr<TManager, TLoader, T>, new() where TLoader : AssetLoader<T>, new() where T : class
{
    readonly Dictionary<string, TaskCompletionSource<T?>> loadings = [];
    bool isDispose;

    /// <param name="onLoaded">gets null when there is no such asset</param>
    /// <param name="onFailedReadData">run when a bundle is there but can't be read</param>
    public TLoader Load(PathInfo info, Action<T?>? onLoaded, Action? onFailedReadData = null)
    {
        var loader = Create(info, onLoaded, onFailedReadData);
        loader.Load();
        return loader;
    }

    /// <summary>Null once this manager was disposed.</summary>
    /// <inheritdoc cref="Load"/>
    public TLoader? LoadAsync(PathInfo info, Action<T?>? onLoaded, Action? onFailedReadData = null)
    {
        if (isDispose) return null;
        var loader = Create(info, onLoaded, onFailedReadData);
        loader.LoadAsync();
        return loader;
    }

    public void Dispose() => isDispose = true;

    TLoader Create(PathInfo info, Action<T?>? onLoaded, Action? onFailedReadData) => new()
    {
        pInfo = info, onLoaded = onLoaded, onFailedReadData = onFailedReadData, cache = cache, loadings = cache == null ? [] : loadings,
    };
}

public sealed class GameObjectLoadMgr() : LoadMgr<GameObjectLoadMgr, GameObjectLoader, SceneObject>(null);
public sealed class EngineObjectLoadMgr() : LoadMgr<EngineObjectLoadMgr, EngineObjectLoader, object>(new EngineObjectCache());
public sealed class TextureLoadMgr() : LoadMgr<TextureLoadMgr, TextureLoader, SKImage>(new TextureCache());
public sealed class SpriteLoadMgr() : LoadMgr<SpriteLoadMgr, SpriteLoader, Sprite>(new SpriteCache());
public sealed class AnimationClipLoadMgr() : LoadMgr<AnimationClipLoadMgr, AnimationClipLoader, Animation>(new AnimationClipCache());
public sealed class AudioClipLoadMgr() : LoadMgr<AudioClipLoadMgr, AudioClipLoader, SoundClip>(new AudioClipCache());
public sealed class TextLoadMgr() : LoadMgr<TextLoadMgr, TextLoader, string>(new TextCache());
public sealed class ResourceLoadMgr() : LoadMgr<ResourceLoadMgr, ResourceLoader, object>(new EngineObjectCache());
public sealed class AssetBundleLoadMgr() : LoadMgr<AssetBundleLoadMgr, AssetBundleLoader, AssetBundle>(new AssetBundleCache());
