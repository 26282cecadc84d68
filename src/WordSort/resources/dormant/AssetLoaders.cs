using Engine;
using SkiaSharp;

namespace WordSort;

public sealed class AnimationClipLoader : AssetLoader<Animation>;
public sealed class AudioClipLoader : AssetLoader<SoundClip>;
public sealed class TextLoader : AssetLoader<string>;

public sealed class TextureLoader : AssetLoader<SKImage>
{
    /// <summary>The game's own pictures are drawings.</summary>
    protected override async Task<SKImage?> Find(bool now) => pInfo.loadMethod != LoadMethod.Resources ? await base.Find(now)
        : await Part(ResourceLoadMgr.Instance, new PathInfo(pInfo.path), now) is Sprite sprite ? ImageHelper.Draw(sprite) : null;

    /// <summary>One picture may stand for all that are numbered: "icon" for "icon_3".</summary>
    protected override object? FindIn(AssetBundle bundle) => base.FindIn(bundle) ?? bundle.Load(pInfo.path.Split('_')[0]);
}

/// <summary>The game's own are drawings; from a bundle comes a picture.</summary>
public sealed class SpriteLoader : AssetLoader<Sprite>
{
    protected override async Task<Sprite?> Find(bool now)
    {
        if (pInfo.loadMethod == LoadMethod.Resources) return await base.Find(now);
        return await Part(TextureLoadMgr.Instance, pInfo, now) is { } texture ? new ResCache(pInfo.path, texture).Sprite : null;
    }
}

/// <summary>Any asset, after the bundles that its module's manifest names for it.</summary>
public sealed class EngineObjectLoader : AssetLoader<object>
{
    protected override string? NameInLog => null;

    protected override async Task<object?> Find(bool now)
    {
        if (pInfo.loadMethod == LoadMethod.AssetBundle)
        {
            if (ManifestMgr.Instance.GetManifest(pInfo.module)?.GetDependencies(pInfo.path) is not { } files) return null;
            foreach (var file in files)
                if (await Part(AssetBundleLoadMgr.Instance, PathInfo.OfFile(file), now) == null)
                    Debug.LogError("EngineObjectLoader.LoadDependencies() failed. dependencyPath = " + file);
        }
        return await base.Find(now);
    }
}

/// <summary>A copy of a template, from the pool of its path. Templates come with the game alone.</summary>
public sealed class GameObjectLoader : AssetLoader<SceneObject>
{
    GameObjectPool Pool => GameObjectPoolMgr.GetPool(pInfo.path);

    protected override SceneObject? Held => Pool.Get();

    protected override async Task<SceneObject?> Find(bool now)
    {
        if (pInfo.loadMethod != LoadMethod.Resources) return null;
        if (await Part(ResourceLoadMgr.Instance, new PathInfo(pInfo.path), now) is Template template) Pool.SetOrigin(template.Build());
        else if (!now) Debug.LogError("GameObjectLoader.LoadAsync() obj is null. path = " + pInfo.path);
        return Pool.Get();
    }

    protected override void OnLoaded(SceneObject? copy)
    {
        WhenDisposed(Pool.Clear);
        onLoaded?.Invoke(copy);
    }
}

/// <summary>What comes with the game, as whatever it is.</summary>
public sealed class ResourceLoader : AssetLoader<object>
{
    const string Atlas = "atlas/", Clips = "clips/";

    protected override string NameInLog => "ResourcesLoader";

    protected override async Task<object?> Find(bool now)
    {
        if (!now) await Task.Yield();
        var (assets, path) = (World.Current.Assets, pInfo.path);
        if (path.StartsWith(Atlas, StringComparison.Ordinal)) return assets.Sprite(path[Atlas.Length..]);
        return Path.GetExtension(assets.Find(path)) switch
        {
            ".xml" => path.StartsWith(Clips, StringComparison.Ordinal) ? assets.Animation(path) : assets.Template(path),
            ".sound" => World.Current.Sound.Load(path),
            _ => assets.Text(path),
        };
    }
}

/// <summary>The file of a bundle. One that can't be read is deleted, so that it is fetched again.</summary>
public sealed class AssetBundleLoader : AssetLoader<AssetBundle>
{
    protected override async Task<AssetBundle?> Find(bool now)
    {
        // Names from manifests don't lead out of the folder.
        var file = Path.GetFullPath(pInfo.path);
        if (!file.StartsWith(Path.GetFullPath(PathDefine.Updates), StringComparison.Ordinal) || !File.Exists(file))
        {
            Debug.LogError("Can't find assetbundle " + pInfo.path);
            return null;
        }
        var bundle = now ? Read(file) : await World.Current.Workers.Run(() => Read(file));
        if (bundle != null) return bundle;
        Debug.LogError("AssetBundleLoader.OnFailedReadData() failed to read data from path = " + file);
        FileUtil.DeleteFileIfExists(file);
        onFailedReadData?.Invoke();
        return null;
    }

    static AssetBundle? Read(string file) => FileUtil.ReadAllBytes(file) is { } bytes ? AssetBundle.Read(bytes) : null;
}
