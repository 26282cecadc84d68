using Engine;

namespace WordSort;

public sealed partial class ResourcesManager
{
    const string AtlasFolder = "Atlas/";

    /// <typeparam name="T">a <see cref="Template"/>, a <see cref="Sprite"/>, a <see cref="SoundClip"/> or the string of a text</typeparam>
    public T? Load<T>(string path) where T : class
    {
        object? found = typeof(T) switch
        {
            var type when type == typeof(Template) => Assets.Template(path),
            var type when type == typeof(Sprite) => Assets.Sprite(path.StartsWith(AtlasFolder) ? path[AtlasFolder.Length..] : path),
            var type when type == typeof(SoundClip) => World.Current.Sound.Load(path),
            var type when type == typeof(string) => Assets.Text(path),
            var type => throw new NotSupportedException($"{type.Name} is nothing to load"),
        };
        return (T?)found;
    }

    /// <summary>Reads the template on a worker and makes one copy a frame; then gives the first. Calls nobody when there is no such template.</summary>
    public async Task LoadAndInstAsync(string path, int count, SceneObject? parent, Action<SceneObject>? onLoadFinish)
    {
        if (await Assets.InstantiateAsync(path, count, parent) is [var first, ..]) onLoadFinish?.Invoke(first);
    }
}
