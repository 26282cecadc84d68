using SkiaSharp;

namespace Engine;

/// <summary>
/// A picture that can be drawn at any size. It is placed by its body: the thing itself, without the shadow, rim or
/// ornaments that are painted around it. Its drawing is read when it is first needed.
/// </summary>
public sealed class Sprite
{
    readonly Func<SKPicture> load;
    SKPicture? picture;

    /// <param name="painted">size of the drawing</param>
    /// <param name="slices">edges of the drawing that keep their size</param>
    /// <param name="bleed">how far the drawing reaches beyond the body</param>
    public Sprite(string name, SKSize painted, SKPicture picture, Borders slices = default, Borders bleed = default)
        : this(name, painted, slices, bleed, () => picture) { }

    internal Sprite(string name, SKSize painted, Borders slices, Borders bleed, Func<SKPicture> load)
    {
        (Name, Painted, Slices, Bleed, this.load) = (name, painted, slices, bleed, load);
        Size = new SKSize(painted.Width - bleed.Left - bleed.Right, painted.Height - bleed.Top - bleed.Bottom);
        Borders = new Borders(Inside(slices.Left, bleed.Left), Inside(slices.Top, bleed.Top), Inside(slices.Right, bleed.Right), Inside(slices.Bottom, bleed.Bottom));

        static float Inside(float slice, float bleed) => slice == 0 ? 0 : Math.Max(0, slice - bleed);
    }

    /// <summary>Atlas and name, "parts/tile-normal".</summary>
    public string Name { get; }

    /// <summary>The body's natural size in units.</summary>
    public SKSize Size { get; }

    /// <summary>How far the painting reaches beyond each edge of the body; negative where it is smaller.</summary>
    public Borders Bleed { get; }

    /// <summary>The edges of the body that keep their size when it is stretched.</summary>
    public Borders Borders { get; }

    /// <summary>The size of all that is painted.</summary>
    internal SKSize Painted { get; }

    /// <summary>As <see cref="Borders"/>, but measured in the painting.</summary>
    internal Borders Slices { get; }

    /// <summary>The drawing, from (0, 0) to <see cref="Painted"/>.</summary>
    /// <remarks>Two threads may both read it, to the same end.</remarks>
    internal SKPicture Picture => picture ??= load();

    /// <summary>
    /// The scale of the edges when the body fills a rectangle: 1 where they fit; else the whole picture shrinks, so that
    /// round corners stay round. 0 = there are none, everything stretches.
    /// </summary>
    internal float BorderScale(SKSize body)
    {
        if (Slices.None) return 0;
        var scale = Slices.WidthOnly ? body.Height / Size.Height : Math.Min(1, body.Height / (Borders.Top + Borders.Bottom));
        return Math.Min(scale, body.Width / (Borders.Left + Borders.Right));
    }

    /// <summary>
    /// Where the painting lies when the body fills a rectangle. Beside edges that keep their size (at
    /// <paramref name="borderScale"/>, 0 = whole) the bleed does so too.
    /// </summary>
    public SKRect PaintedAround(SKRect body, float borderScale)
    {
        if (Bleed == default) return body;
        var x = borderScale == 0 || Slices.Left + Slices.Right == 0 ? body.Width / Size.Width : borderScale;
        var y = borderScale == 0 || Slices.Top + Slices.Bottom == 0 ? body.Height / Size.Height : borderScale;
        return new SKRect(body.Left - Bleed.Left * x, body.Top - Bleed.Top * y, body.Right + Bleed.Right * x, body.Bottom + Bleed.Bottom * y);
    }

    public override string ToString() => Name;
}
