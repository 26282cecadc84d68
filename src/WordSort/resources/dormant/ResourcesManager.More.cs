using Engine;
using SkiaSharp;

namespace WordSort;

public sealed partial class ResourcesManager
{
    const string AtlasFolder = "Atlas/";

    /// <typeparam name="T">a <see cref="Template"/>, a <see cref="Sprite"/>, a <see cref="SoundClip"/>, an <see cref="Animation"/> or the string of a text; there is nothing else</typeparam>
    public T? Load<T>(string path) where T : class
    {
        object? found = typeof(T) switch
        {
            var type when type == typeof(Template) => Assets.Template(path),
            var type when type == typeof(Sprite) => Assets.Sprite(path.StartsWith(AtlasFolder) ? path[AtlasFolder.Length..] : path),
            var type when type == typeof(SoundClip) => World.Current.Sound.Load(path),
            var type when type == typeof(Animation) => Assets.Animation(path),
            var type when type == typeof(string) => Assets.Text(path),
            _ => null,
        };
        return (T?)found;
    }

    /// <summary>A picture from a file of the game's own: addresses come from other players, and lead nowhere else on the device.</summary>
    public void GetLocalRes(string path, Action<ResCache>? success, Action? fail) => FindLocal(path, success, fail).Forget($"showing the picture {path}");

    static async Task FindLocal(string path, Action<ResCache>? success, Action? fail)
    {
        var file = Path.GetFullPath(path);
        var isOwn = file.StartsWith(Path.GetFullPath(World.Current.Data.Root) + Path.DirectorySeparatorChar, StringComparison.Ordinal);
        if (isOwn && await Read(file) is { } texture) success?.Invoke(new ResCache(path, texture));
        else fail?.Invoke();
    }

    /// <summary>Keeps a picture where <see cref="GetRes"/> finds it.</summary>
    /// <param name="quality">of a JPEG, up to 100; 0 = all of it, as a PNG</param>
    /// <returns>the file</returns>
    public static string SaveTexture(SKImage texture, string url, ResourceEnum kind, int quality)
    {
        var file = LocalPath(url, kind);
        FileUtil.Try("SaveTexture failed. exception = ", () =>
        {
            using var data = quality == 0 ? texture.Encode(SKEncodedImageFormat.Png, 100) : texture.Encode(SKEncodedImageFormat.Jpeg, quality);
            SafeFile.Write(file, data.AsSpan());
        });
        return file;
    }

    /// <summary>Reads the template on a worker and makes one copy a frame; then gives the first. Calls nobody when there is no such template.</summary>
    public async Task LoadAndInstAsync(string path, int count, SceneObject? parent, Action<SceneObject>? onLoadFinish)
    {
        if (await Assets.InstantiateAsync(path, count, parent) is [var first, ..]) onLoadFinish?.Invoke(first);
    }
}
