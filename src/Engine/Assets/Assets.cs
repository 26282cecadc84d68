using System.Collections.Concurrent;
using SkiaSharp;

namespace Engine;

/// <summary>
/// The program's built-in files, found by path without extension, ignoring case: "Prefabs/Common/Button". What is missing is null.
/// Later folders come before earlier ones.
/// </summary>
public sealed class Assets(params string[] folders) : IDisposable
{
    readonly Lock indexing = new();
    readonly ConcurrentDictionary<string, Template?> templates = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, Animation?> animations = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, SKRuntimeEffect?> shaders = [];
    Dictionary<string, string>? files;
    SpriteLibrary? sprites;

    /// <summary>The file at a path, of one kind (".json") or of any.</summary>
    public string? Find(string path, string? kind = null)
    {
        lock (indexing)
        {
            files ??= Index();
            return files.GetValueOrDefault(path.Replace('\\', '/') + (kind ?? ""));
        }
    }

    public Stream? Open(string path, string? kind = null) => Find(path, kind) is { } file ? File.OpenRead(file) : null;

    /// <summary>A file of its own, or a line of the pack that stands in place of the folder.</summary>
    public string? Text(string path)
    {
        if (Find(path) is { } file) return File.ReadAllText(file);
        var name = path.LastIndexOf('/') + 1;
        return name > 1 && Find(path[..(name - 1)], TextPack.Extension) is { } pack ? TextPack.Read(pack, path[name..]) : null;
    }

    public byte[]? Bytes(string path) => Find(path) is { } file ? File.ReadAllBytes(file) : null;

    /// <summary>All paths of one kind below a folder, without extension.</summary>
    public IEnumerable<string> List(string folder, string kind)
    {
        lock (indexing)
        {
            files ??= Index();
            return files.Keys.Where(path => path.StartsWith(folder, StringComparison.OrdinalIgnoreCase) && path.EndsWith(kind, StringComparison.OrdinalIgnoreCase))
                .Select(path => path[..^kind.Length]).Order().ToArray();
        }
    }

    public Template? Template(string path) => templates.GetOrAdd(path, static (path, assets) =>
        assets.Find(path, Engine.Template.Kind) is { } file ? new Template(path, file) : null, this);

    public Task<Template?> TemplateAsync(string path) =>
        templates.TryGetValue(path, out var known) ? Task.FromResult(known) : World.Current.Workers.Run(() => Template(path));

    internal TemplateWatch? Watch { get; private set; }

    /// <summary>For development: changed templates show at once. The last folder is the one that people edit.</summary>
    public void WatchTemplates() => Watch ??= new TemplateWatch(folders[^1], () => templates.Values.OfType<Template>());

    /// <summary>Puts a copy of a template under a parent, or at the top of the active scene. Null when there is no such template.</summary>
    public SceneObject? Instantiate(string path, SceneObject? parent = null) => Template(path)?.Instantiate(parent);

    public Animation? Animation(string path)
    {
        if (animations.TryGetValue(path, out var known)) return known;
        return animations[path] = Find(path, Engine.Animation.Kind) is { } file ? new Animation(path, file) : null;
    }

    /// <summary>A sprite by atlas and name: "Common/panel".</summary>
    public Sprite? Sprite(string name) => Sprites?.Find(name);

    public SpriteLibrary? Sprites => sprites ??= OpenSprites();

    static SpriteLibrary? OpenSprites()
    {
        try { return SpriteLibrary.Open(SpriteLibrary.BuiltInFile); }
        catch (Exception failure) when (failure is IOException or InvalidDataException)
        {
            Log.Exception(failure, "opening the pictures");
            return null;
        }
    }

    /// <summary>Several copies, one a frame; none when there is no such template, and no more once the parent is destroyed.</summary>
    public async Task<SceneObject[]> InstantiateAsync(string path, int count, SceneObject? parent = null)
    {
        if (await TemplateAsync(path) is not { } template) return [];
        var copies = new SceneObject[count];
        for (var i = 0; i < count; i++)
        {
            if (i > 0) await Task.Yield();
            if (parent is { Gone: true }) return copies[..i];
            copies[i] = template.Instantiate(parent);
        }
        return copies;
    }

    public SKRuntimeEffect? Shader(string name)
    {
        if (shaders.TryGetValue(name, out var known)) return known;
        string? errors = "there is no such file";
        var effect = Text("Shaders/" + name) is { } code ? SKRuntimeEffect.CreateShader(code, out errors) : null;
        if (effect == null) Log.Error($"Shader {name}: {errors}");
        return shaders[name] = effect;
    }

    /// <summary>Each file under its path with and without its extension.</summary>
    Dictionary<string, string> Index()
    {
        var found = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (var folder in folders.Where(Directory.Exists))
        {
            foreach (var file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
            {
                var path = Path.GetRelativePath(folder, file).Replace('\\', '/');
                found[path] = file;
                found[path[..^Path.GetExtension(path).Length]] = file;
            }
        }
        return found;
    }

    public void Dispose()
    {
        foreach (var shader in shaders.Values) shader?.Dispose();
        sprites?.Dispose();
        Watch?.Dispose();
    }
}
