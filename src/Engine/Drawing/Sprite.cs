using SkiaSharp;

namespace Engine;

/// <summary>A picture that can be drawn at any size. Its drawing is read when it is first needed.</summary>
public sealed class Sprite
{
    readonly Func<SKPicture> load;
    SKPicture? picture;

    public Sprite(string name, SKSize size, SKPicture picture, Borders borders = default)
        : this(name, size, borders, () => picture) { }

    internal Sprite(string name, SKSize size, Borders borders, Func<SKPicture> load) =>
        (Name, Size, Borders, this.load) = (name, size, borders, load);

    /// <summary>Atlas and name, "parts/tile-normal".</summary>
    public string Name { get; }

    /// <summary>Its natural size in units.</summary>
    public SKSize Size { get; }

    public Borders Borders { get; }

    /// <summary>The drawing, from (0, 0) to <see cref="Size"/>.</summary>
    public SKPicture Picture => picture ??= load();

    public override string ToString() => Name;
}
