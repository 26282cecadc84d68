/*
 * Draws a picture, or a plain area where there is none: stretched, with fixed borders, repeated or
 * partly revealed. Setters go through Set, which raises Version and asks for a redraw. Draw
 * measures the area and paints it directly, under a clip for a partial fill. Where a subclass
 * builds vertices or an active IMeshEffect sits on the object, it paints through a mesh instead,
 * kept until Version or the box's size changes. Direct drawing measures y downward from the box's
 * upper left corner, the mesh upward from its pivot; BuildMesh converts.
 */
using System.Numerics;
using SkiaSharp;

namespace Engine;

public enum ImageType { Simple, Sliced, Tiled, Filled }

/// <summary>Radial fills turn around the middle, a half circle around an edge, a quarter around a corner.</summary>
public enum FillMethod { Horizontal, Vertical, Radial90, Radial180, Radial360 }

/// <summary>Draws a sprite, whose body fills the box; without one, a plain area of its colour.</summary>
public class Image : Graphic, ILayoutSize
{
    Sprite? sprite, overrideSprite;
    ImageType type;
    FillMethod fillMethod = FillMethod.Radial360;
    int fillOrigin;
    float fillAmount = 1;
    bool fillClockwise = true, preserveAspect;
    Mesh? mesh;
    /// <summary>
    /// Version starts at 0, so -1 matches none and the first draw builds the mesh.
    /// </summary>
    int meshVersion = -1;
    Vector2 meshSize;

    public Sprite? Sprite
    {
        get => sprite;
        set
        {
            // Set has already asked for a redraw; the layout must hear of it besides, because
            // PreferredSize depends on the sprite.
            if (Set(ref sprite, value)) Box.LayoutChanged();
        }
    }

    /// <summary>Shown in place of the sprite while it is set.</summary>
    public Sprite? OverrideSprite { get => overrideSprite; set => Set(ref overrideSprite, value); }

    public ImageType Type { get => type; set => Set(ref type, value); }
    public FillMethod FillMethod { get => fillMethod; set => Set(ref fillMethod, value); }

    /// <summary>Where the fill begins: 0 = left or bottom, 1 = right or top; radial: 0 bottom, 1 right, 2 top, 3 left, a quarter from the lower left corner on.</summary>
    public int FillOrigin { get => fillOrigin; set => Set(ref fillOrigin, value); }
    /// <summary>
    /// Clamped before it is compared, so 1.5 on a full image changes nothing and causes no redraw.
    /// </summary>
    public float FillAmount { get => fillAmount; set => Set(ref fillAmount, Math.Clamp(value, 0, 1)); }
    public bool FillClockwise { get => fillClockwise; set => Set(ref fillClockwise, value); }
    public bool PreserveAspect { get => preserveAspect; set => Set(ref preserveAspect, value); }

    public Sprite? Shown => overrideSprite ?? sprite;

    public Vector2 NativeSize => Shown is { } shown ? new(shown.Size.Width, shown.Size.Height) : Vector2.Zero;

    public virtual void SetNativeSize()
    {
        if (Shown == null) return;
        // With both anchors at one place the box no longer stretches with its holder, and
        // SizeDelta alone gives its size.
        Box.AnchorMax = Box.AnchorMin;
        Box.SizeDelta = NativeSize;
    }

    /// <summary>
    /// Axis 0 is the width, 1 the height. Without a picture it is -1, where NativeSize would give
    /// 0.
    /// </summary>
    public virtual float PreferredSize(int axis) => Shown == null ? -1 : NativeSize[axis];

    public override void Draw(Painter painter)
    {
        var area = Area();
        if (area.Width <= 0 || area.Height <= 0) return;
        if (DrawsMesh)
        {
            DrawMesh(painter);
            return;
        }
        if (type != ImageType.Filled)
        {
            DrawWhole(painter, area);
            return;
        }
        if (fillAmount <= 0) return;
        var restore = painter.Canvas.Save();
        if (fillAmount < 1) ClipToFill(painter.Canvas, area, Painted(area));
        // The picture is laid out at its full size and the clip hides the rest, so a partial fill
        // reveals it without squeezing it.
        DrawWhole(painter, area);
        painter.Canvas.RestoreToCount(restore);
    }

    void DrawWhole(Painter painter, SKRect area)
    {
        if (Shown is not { } shown) painter.Fill(area);
        else if (type == ImageType.Tiled) DrawTiled(painter, shown, area);
        else painter.Sprite(shown, area, whole: type != ImageType.Sliced);
    }

    /// <summary>The part of the box that is drawn on, from its upper left corner.</summary>
    SKRect Area()
    {
        var size = Box.Size;
        var area = SKRect.Create(size.X, size.Y);
        return preserveAspect && Shown is { } shown && type is ImageType.Simple or ImageType.Filled ? area.AspectFit(shown.Size) : area;
    }

    /// <summary>What one showing of the sprite covers.</summary>
    internal SKRect SpriteArea => type == ImageType.Tiled ? SKRect.Create(NativeSize.X, NativeSize.Y) : Area();

    /// <summary>Where the painting lies when the sprite's body covers an area.</summary>
    SKRect Painted(SKRect area) => Shown?.PaintedAround(area, BorderScale(area)) ?? area;

    /// <summary>
    /// 0 means no slicing, for other types or without a sprite; BuildMesh then adds one quad in
    /// place of nine.
    /// </summary>
    float BorderScale(SKRect area) => type == ImageType.Sliced ? Shown?.BorderScale(area.Size) ?? 0 : 0;

    public override SKRect PaintedArea
    {
        get
        {
            var area = Area();
            // DrawTiled cuts its tiles to the box, so the box is enough for them. Others may paint
            // beyond it, and the union keeps the whole box even where the aspect leaves part of it
            // empty.
            return type == ImageType.Tiled || area.IsEmpty ? base.PaintedArea : SKRect.Union(base.PaintedArea, Painted(area));
        }
    }

    static void DrawTiled(Painter painter, Sprite shown, SKRect area)
    {
        // The last row and column may reach out of the area, and the clip cuts them. In an area
        // 100 high, tiles of 40 have their lower edges at 100, 60 and 20; the last would begin at
        // -20.
        var restore = painter.Canvas.Save();
        painter.Canvas.ClipRect(area);
        // Tiles begin at the lower left corner.
        for (var bottom = area.Bottom; bottom > area.Top; bottom -= shown.Size.Height)
            for (var left = area.Left; left < area.Right; left += shown.Size.Width)
                painter.Sprite(shown, SKRect.Create(left, bottom - shown.Size.Height, shown.Size.Width, shown.Size.Height), whole: true);
        painter.Canvas.RestoreToCount(restore);
    }

    void ClipToFill(SKCanvas canvas, SKRect area, SKRect painted)
    {
        if (fillMethod is FillMethod.Horizontal or FillMethod.Vertical)
        {
            canvas.ClipRect(Filled(area, painted));
            return;
        }
        using var wedge = Wedge(area);
        canvas.ClipPath(wedge, antialias: true);
    }

    /// <summary>The filled part of the painting. The amount is one of the body; what is painted beyond its other edges stays.</summary>
    SKRect Filled(SKRect body, SKRect painted)
    {
        // Changes its own copy of the rectangle, so callers can still use theirs. With a body from
        // 0 to 200, painted from -10 to 210, and an amount of 0.25, origin 0 leaves -10 to 50 and
        // origin 1 leaves 150 to 210.
        switch (fillMethod, fillOrigin)
        {
            case (FillMethod.Horizontal, 1): painted.Left = body.Right - body.Width * fillAmount; break;
            case (FillMethod.Horizontal, _): painted.Right = body.Left + body.Width * fillAmount; break;
            case (_, 1): painted.Bottom = body.Top + body.Height * fillAmount; break;
            default: painted.Top = body.Bottom - body.Height * fillAmount; break;
        }
        return painted;
    }

    SKPath Wedge(SKRect area)
    {
        // Angles in degrees, 0 = right, growing clockwise, as the canvas has them.
        var (full, center, start) = fillMethod switch
        {
            FillMethod.Radial90 => (90f, fillOrigin switch
            {
                0 => new SKPoint(area.Left, area.Bottom),
                1 => new SKPoint(area.Left, area.Top),
                2 => new SKPoint(area.Right, area.Top),
                _ => new SKPoint(area.Right, area.Bottom),
            }, -90f + 90 * fillOrigin),
            FillMethod.Radial180 => (180f, fillOrigin switch
            {
                0 => new SKPoint(area.MidX, area.Bottom),
                1 => new SKPoint(area.Left, area.MidY),
                2 => new SKPoint(area.MidX, area.Top),
                _ => new SKPoint(area.Right, area.MidY),
            }, 180f + 90 * fillOrigin),
            _ => (360f, new SKPoint(area.MidX, area.MidY), 90f - 90 * fillOrigin),
        };
        var sweep = full * fillAmount;
        // Counterclockwise begins at the other end of the same sector. Radial90 with origin 0 and
        // half filled covers -90 to -45 clockwise, but 0 to -45 counterclockwise. A full circle
        // has one start for both.
        if (!fillClockwise) (start, sweep) = (start + (full == 360 ? 0 : full), -sweep);
        // At least as long as the area's diagonal, so the round edge stays beyond the farthest
        // corner from any of these centres, and only the straight sides cut.
        var radius = area.Width + area.Height;
        var circle = new SKRect(center.X - radius, center.Y - radius, center.X + radius, center.Y + radius);
        using var path = new SKPathBuilder();
        path.MoveTo(center);
        path.ArcTo(circle, start, sweep, false);
        path.Close();
        return path.Detach();
    }

    // --- With a mesh: for subclasses and effects that move vertices

    /// <summary>True where a subclass has its own <see cref="BuildMesh"/>.</summary>
    protected virtual bool BuildsMesh => false;

    /// <summary>
    /// Effects count only while active, and this is asked anew at each draw.
    /// </summary>
    internal bool DrawsMesh => BuildsMesh || HasMeshEffect;

    bool HasMeshEffect
    {
        get
        {
            foreach (var component in Owner.Components)
                if (component is IMeshEffect && component.ActiveAndEnabled) return true;
            return false;
        }
    }

    void DrawMesh(Painter painter)
    {
        // Resizing the box doesn't raise Version, so the size is compared too. An effect whose own
        // settings change must call Changed on the graphic, or the old vertices stay.
        if (mesh == null || meshVersion != Version || meshSize != Box.Size)
        {
            (meshVersion, meshSize) = (Version, Box.Size);
            mesh ??= new Mesh();
            mesh.Clear();
            BuildMesh(mesh);
            // Effects run in the order of the components, each on the vertices that the one before
            // left.
            foreach (var component in Owner.Components)
                if (component is IMeshEffect effect && component.ActiveAndEnabled) effect.Change(mesh);
        }
        painter.Mesh(mesh, Shown, Box.Rect);
    }

    /// <summary>Fills the mesh with the picture as its type asks, in the box's own space. It covers all that is painted.</summary>
    protected virtual void BuildMesh(Mesh mesh)
    {
        var (rect, body) = (Box.Rect, Area());
        var painted = Painted(body);
        if (BorderScale(body) is > 0 and var scale)
        {
            AddSlices(mesh, Shown!, FromCanvas(painted.Left, painted.Bottom), FromCanvas(painted.Right, painted.Top), scale);
            return;
        }
        var filled = painted;
        if (type == ImageType.Filled && fillAmount < 1 && fillMethod is FillMethod.Horizontal or FillMethod.Vertical) filled = Filled(body, painted);
        // Texture places are shares of the whole painting, so a fill shows a cut of it: 50 of 200
        // units from the left take 0 to 0.25.
        mesh.AddQuad(FromCanvas(filled.Left, filled.Bottom), FromCanvas(filled.Right, filled.Top),
            new((filled.Left - painted.Left) / painted.Width, (painted.Bottom - filled.Bottom) / painted.Height),
            new((filled.Right - painted.Left) / painted.Width, (painted.Bottom - filled.Top) / painted.Height), Color);

        // A box of 200 by 100 with its pivot in the middle has X = -100 and Top = 50, so its lower
        // left corner, 0,100 on the canvas, becomes -100,-50.
        Vector2 FromCanvas(float x, float y) => new(rect.X + x, rect.Top - y);
    }

    void AddSlices(Mesh mesh, Sprite shown, Vector2 from, Vector2 to, float scale)
    {
        var ((left, top, right, bottom), (width, height)) = (shown.Slices, (shown.Painted.Width, shown.Painted.Height));
        // Four grid lines on each axis; only the middle part stretches. A painting 100 wide with
        // borders of 20, drawn 300 wide from 0 at scale 1, has x at 0, 20, 280, 300 and u at 0,
        // 0.2, 0.8, 1.
        ReadOnlySpan<float> x = [from.X, from.X + left * scale, to.X - right * scale, to.X], u = [0, left / width, 1 - right / width, 1];
        ReadOnlySpan<float> y = [from.Y, from.Y + bottom * scale, to.Y - top * scale, to.Y], v = [0, bottom / height, 1 - top / height, 1];
        // Nine quads with four vertices each. Neighbours share none, so an effect must move those
        // at the same place alike, or the picture tears.
        for (var column = 0; column < 3; column++)
            for (var row = 0; row < 3; row++)
                mesh.AddQuad(new(x[column], y[row]), new(x[column + 1], y[row + 1]), new(u[column], v[row]), new(u[column + 1], v[row + 1]), Color);
    }
}
