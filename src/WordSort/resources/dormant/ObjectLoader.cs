/*
 * Turns a module number and a path into a PathInfo and hands it to the load manager for that type
 * of asset. The load methods all go through BuildPathInfo, so the choice between the game's own
 * resources and a bundle is made in one place. That choice rests on the update switch and the list
 * of built-in series. The plain methods call the manager's Load, the Async ones its LoadAsync,
 * whose loader may be null.
 */
using Engine;
using SkiaSharp;

namespace WordSort;

/// <summary>Assets by the number of their module.</summary>
public static class ObjectLoader
{
    /// <summary>
    /// The two special numbers are matched first and are read from the game's resources whatever
    /// the update switch says. Number 0 gets an empty module, so its key is the bare path, while
    /// 1000 gets "miniGame". Other numbers count as car series: 12 becomes "cars/12", from a bundle
    /// if updates are on, and 8 becomes "cars/8", from the resources.
    /// </summary>
    public static PathInfo BuildPathInfo(int moduleId, string path) => moduleId switch
    {
        LoaderDefine.CommonCarResId => new(path),
        LoaderDefine.MiniGameResId => new(LoaderDefine.MiniGameModule, path, LoadMethod.Resources),
        _ => new(LoaderDefine.CarModule(moduleId), path, LoadMethodFor(moduleId)),
    };

    /// <summary>
    /// Both conditions must hold for a bundle, so with updates off the answer is Resources for any
    /// number. It looks at the built-in series alone: 0 and 1000 are not among them, which is why
    /// BuildPathInfo settles those two without asking here.
    /// </summary>
    public static LoadMethod LoadMethodFor(int moduleId) =>
        GameDefine.UpdateEnabled && !LoaderDefine.BuildInCarSeriesIds.Contains(moduleId) ? LoadMethod.AssetBundle : LoadMethod.Resources;

    public static GameObjectLoader LoadTemplate(int moduleId, string path, Action<SceneObject?> loaded) => GameObjectLoadMgr.Instance.Load(BuildPathInfo(moduleId, path), loaded);
    public static GameObjectLoader? LoadTemplateAsync(int moduleId, string path, Action<SceneObject?> loaded) => GameObjectLoadMgr.Instance.LoadAsync(BuildPathInfo(moduleId, path), loaded);
    public static EngineObjectLoader LoadObject(int moduleId, string path, Action<object?> loaded) => EngineObjectLoadMgr.Instance.Load(BuildPathInfo(moduleId, path), loaded);
    public static EngineObjectLoader? LoadObjectAsync(int moduleId, string path, Action<object?> loaded) => EngineObjectLoadMgr.Instance.LoadAsync(BuildPathInfo(moduleId, path), loaded);
    public static TextureLoader LoadTexture(int moduleId, string path, Action<SKImage?> loaded) => TextureLoadMgr.Instance.Load(BuildPathInfo(moduleId, path), loaded);
    public static TextureLoader? LoadTextureAsync(int moduleId, string path, Action<SKImage?> loaded) => TextureLoadMgr.Instance.LoadAsync(BuildPathInfo(moduleId, path), loaded);
    public static SpriteLoader LoadSprite(int moduleId, string path, Action<Sprite?> loaded) => SpriteLoadMgr.Instance.Load(BuildPathInfo(moduleId, path), loaded);
    public static SpriteLoader? LoadSpriteAsync(int moduleId, string path, Action<Sprite?> loaded) => SpriteLoadMgr.Instance.LoadAsync(BuildPathInfo(moduleId, path), loaded);
    public static AnimationClipLoader LoadAnimationClip(int moduleId, string path, Action<Animation?> loaded) => AnimationClipLoadMgr.Instance.Load(BuildPathInfo(moduleId, path), loaded);
    public static AnimationClipLoader? LoadAnimationClipAsync(int moduleId, string path, Action<Animation?> loaded) => AnimationClipLoadMgr.Instance.LoadAsync(BuildPathInfo(moduleId, path), loaded);
    public static AudioClipLoader LoadAudioClip(int moduleId, string path, Action<SoundClip?> loaded) => AudioClipLoadMgr.Instance.Load(BuildPathInfo(moduleId, path), loaded);
    public static AudioClipLoader? LoadAudioClipAsync(int moduleId, string path, Action<SoundClip?> loaded) => AudioClipLoadMgr.Instance.LoadAsync(BuildPathInfo(moduleId, path), loaded);
    public static TextLoader LoadText(int moduleId, string path, Action<string?> loaded) => TextLoadMgr.Instance.Load(BuildPathInfo(moduleId, path), loaded);
    public static TextLoader? LoadTextAsync(int moduleId, string path, Action<string?> loaded) => TextLoadMgr.Instance.LoadAsync(BuildPathInfo(moduleId, path), loaded);
}
