using Engine;
using SkiaSharp;

namespace WordSort;

/// <summary>Loads what comes with the game, by its path without extension, and pictures from outside. What doesn't exist is null.</summary>
public sealed partial class ResourcesManager : MonoSingleton<ResourcesManager>
{
    readonly Dictionary<(ResourceEnum Kind, string Url), ResCache> resDic = [];

    static Assets Assets => World.Current.Assets;

    // --- Built in

    /// <summary>Puts a copy of a template under a parent and gives its component.</summary>
    /// <param name="name">of the copy; else it is called as the component</param>
    public T? Load<T>(string path, SceneObject? parent, string? name = null) where T : Component
    {
        if (Assets.Instantiate(path, parent) is not { } copy) return null;
        copy.Name = string.IsNullOrEmpty(name) ? typeof(T).Name : name;
        return copy.Get<T>();
    }

    /// <summary>A copy of a template, at the top of the scene when there is no parent.</summary>
    public SceneObject? LoadAndInstUI(string path, SceneObject? parent = null)
    {
        var made = Assets.Instantiate(path, parent);
        if (made == null) Unavailable.Note(path);
        return made;
    }

    public Sprite? LoadAltasSprite(string atlas, string sprite)
    {
        if (Assets.Sprites is { } sprites && sprites.HasAtlas(atlas)) return sprites.Find(atlas, sprite);
        Debug.LogError("cant find target atlas " + atlas);
        return null;
    }

    /// <summary>A text, deciphered when it is enciphered.</summary>
    public string? LoadConfig(string path) => Assets.Text(path) is { } text ? CryptoUtil.Decrypt(text) : null;

    // --- From outside

    /// <summary>A picture from memory, from the device or from its address.</summary>
    public void GetRes(string url, ResourceEnum kind, Action<ResCache>? success, Action? fail) => Find(url, kind, success, fail).Forget($"showing the picture {url}");

    async Task Find(string url, ResourceEnum kind, Action<ResCache>? success, Action? fail)
    {
        // The lobby's word for a player without a picture.
        if (url is "" or "unkown")
        {
            fail?.Invoke();
            return;
        }
        if (!resDic.TryGetValue((kind, url), out var known))
        {
            var file = LocalPath(url, kind);
            var texture = await Read(file);
            var isNew = texture == null;
            try { texture ??= await LoadManager.Instance.StartRequest(url); }
            catch (Exception)
            {
                fail?.Invoke();
                return;
            }
            // Somebody may have asked for it meanwhile.
            if (!resDic.TryGetValue((kind, url), out known))
            {
                resDic[(kind, url)] = known = new ResCache(url, texture);
                if (isNew) World.Current.Workers.Run(() => SaveTexture(texture, file)).Forget("keeping a picture");
            }
        }
        success?.Invoke(known);
    }

    /// <summary>A picture that is in memory already.</summary>
    public ResCache? FindLoaded(string url, ResourceEnum kind) => resDic.GetValueOrDefault((kind, url));

    /// <summary>Forgets the pictures in memory.</summary>
    public void ClearCache() => resDic.Clear();

    /// <summary>By the whole address: many end alike.</summary>
    static string LocalPath(string url, ResourceEnum kind) => $"{World.Current.Data.Root}/{kind}/{PathDefine.FileName(url)}";

    /// <summary>Null when it was never saved, or is damaged: then it is downloaded again.</summary>
    static async Task<SKImage?> Read(string file)
    {
        if (!File.Exists(file)) return null;
        try { return await World.Current.Workers.Run(() => LoadManager.Decode(File.ReadAllBytes(file))); }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Debug.LogWarning($"The saved picture {file} can't be read: {failure.Message}");
            return null;
        }
    }

    static void SaveTexture(SKImage texture, string file)
    {
        using var data = texture.Encode(SKEncodedImageFormat.Png, 100);
        SafeFile.Write(file, data.AsSpan());
    }
}
