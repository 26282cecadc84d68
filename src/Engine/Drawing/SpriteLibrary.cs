/*
 * Opens the picture pack, reads its index at once and makes a Sprite for each entry, but leaves
 * the drawings in the file. A sprite calls back into ReadDrawing when its Picture is first needed,
 * possibly on a worker thread. So the file must stay open until the last drawing has been read,
 * not just until the index is built.
 */
using SkiaSharp;

namespace Engine;

/// <summary>Every picture of the game by atlas and name, whatever the case. What doesn't exist is null.</summary>
public sealed class SpriteLibrary : IDisposable
{
    readonly FileStream file;
    readonly Dictionary<string, Dictionary<string, Sprite>> atlases = new(StringComparer.OrdinalIgnoreCase);

    SpriteLibrary(FileStream file) => this.file = file;

    /// <summary>The pack that the build lays beside the program.</summary>
    public static string BuiltInFile => Path.Combine(AppContext.BaseDirectory, "pictures.pack");

    public static SpriteLibrary Open(string path)
    {
        var library = new SpriteLibrary(File.OpenRead(path));
        try
        {
            library.ReadIndex();
            return library;
        }
        catch
        {
            // No caller gets the library when the index fails, so the file has to be closed here.
            library.Dispose();
            throw;
        }
    }

    public bool HasAtlas(string atlas) => atlases.ContainsKey(atlas);

    public Sprite? Find(string atlas, string name) =>
        atlases.TryGetValue(atlas, out var sprites) && sprites.TryGetValue(name, out var sprite) ? sprite : null;

    /// <summary>The same in one word: "parts/tile-normal", "Game/panelbg_1".</summary>
    public Sprite? Find(string path) => path.LastIndexOf('/') is >= 0 and var cut ? Find(path[..cut], path[(cut + 1)..]) : null;

    public void Dispose() => file.Dispose();

    void ReadIndex()
    {
        var pack = SpritePack.Read(file);
        // Indexed by the sprite's number in the pack. Names with the same number, even in
        // different atlases, share one Sprite, which is called by the first of them.
        var sprites = new Sprite?[pack.Sprites.Length];
        foreach (var atlas in pack.Atlases)
        {
            var names = atlases[atlas.Name] = new(atlas.Sprites.Length, StringComparer.OrdinalIgnoreCase);
            foreach (var (name, number) in atlas.Sprites)
                names[name] = sprites[number] ??= Create($"{atlas.Name}/{name}", pack.Sprites[number]);
        }
    }

    Sprite Create(string name, PackedSprite packed) =>
        new(name, new SKSize(packed.Width, packed.Height), packed.Slices, packed.Bleed, () => ReadDrawing(name, packed));

    SKPicture ReadDrawing(string name, PackedSprite packed)
    {
        try
        {
            var data = new byte[packed.Length];
            // Workers read too, so there is no common place in the file.
            for (var read = 0; read < data.Length;)
            {
                // One read may bring fewer bytes than asked for, hence the loop.
                var more = RandomAccess.Read(file.SafeFileHandle, data.AsSpan(read), packed.Start + read);
                // At the end of the file reads bring 0 bytes, and the loop would never end. The
                // catch below takes this as an IOException.
                if (more == 0) throw new EndOfStreamException();
                read += more;
            }
            return SKPicture.Deserialize(data) ?? throw new InvalidDataException("its drawing is damaged");
        }
        catch (Exception failure) when (failure is IOException or InvalidDataException)
        {
            Log.Exception(failure, $"reading the picture {name}");
            // The sprite keeps this empty picture: it shows nothing, and the drawing isn't read
            // again.
            using var nothing = new SKPictureRecorder();
            nothing.BeginRecording(SKRect.Empty);
            return nothing.EndRecording();
        }
    }
}
