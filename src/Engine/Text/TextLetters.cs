using SkiaSharp;

namespace Engine;

/// <summary>
/// A painted text in single letters, each with a <see cref="TextQuad"/> that effects may change. Slower than
/// <see cref="TextPicture"/>, so only for texts that need it.
/// </summary>
public sealed class TextLetters : IDisposable
{
    const int AtlasWidth = 2048;

    // Each letter is a net of four by four points: the edges of what is painted, and of the letter's box inside it.
    const int Net = 4;
    const int MostLetters = ushort.MaxValue / (Net * Net);

    /// <summary>The box of a letter, the pixels painted for it (from the text's origin), and their place in the atlas.</summary>
    readonly record struct Cell(int Letter, SKRect Box, SKRectI Ink, SKPointI Place);

    readonly SKShader?[] atlases = new SKShader?[TextPainter.LayerCount];
    readonly SKVertices?[] meshes = new SKVertices?[TextPainter.LayerCount];
    readonly List<Cell> cells = [];
    readonly SKPaint brush = new() { Color = SKColors.White };
    readonly SKPaint fade = new();

    TextLayout? layout;
    TextPaint? paint;
    Color color;
    DensityWatch watch;
    TextQuad[] quads = [];
    SKRect reach;
    bool changed;

    /// <summary>The letters that show something, each line from left to right. Taking them for a change is what lets the next drawing show it.</summary>
    public Span<TextQuad> Quads
    {
        get
        {
            changed = true;
            return quads;
        }
    }

    /// <summary>Call before each drawing. True when all letters lie flat again, because something about the text is new.</summary>
    public bool Prepare(SKCanvas canvas, TextLayout newLayout, TextPaint newPaint, Color newColor)
    {
        var known = newLayout == layout && newPaint.SameShape(paint!);
        var stale = watch.Stale(PixelGrid.Density(canvas.TotalMatrix), known);
        if (!stale && newColor == color && newPaint == paint) return false;
        (layout, paint, color) = (newLayout, newPaint, newColor);
        if (stale) Paint();
        Flatten();
        return true;
    }

    /// <summary>Lays all letters back to where the layout has them, in the colours of the text.</summary>
    public void Flatten()
    {
        changed = true;
        var opaque = color with { A = 1 };
        for (var i = 0; i < quads.Length; i++)
        {
            var box = cells[i].Box;
            ref var quad = ref quads[i];
            quad.Letter = cells[i].Letter;
            (quad.TopLeft, quad.TopRight) = (new SKPoint(box.Left, box.Top), new SKPoint(box.Right, box.Top));
            (quad.BottomLeft, quad.BottomRight) = (new SKPoint(box.Left, box.Bottom), new SKPoint(box.Right, box.Bottom));
            quad.SetColor(opaque);
            if (paint!.Gradient is not { } gradient) continue;
            var span = gradient.PerLetter ? box : layout!.LetterArea;
            Color At(SKPoint point) => opaque * gradient.At((point.X - span.Left) / span.Width, (point.Y - span.Top) / span.Height);
            (quad.TopLeftColor, quad.TopRightColor) = (At(quad.TopLeft), At(quad.TopRight));
            (quad.BottomLeftColor, quad.BottomRightColor) = (At(quad.BottomLeft), At(quad.BottomRight));
        }
    }

    /// <summary>Draws the letters with the top left corner of the text's box at the canvas's origin.</summary>
    public void Draw(SKCanvas canvas)
    {
        if (quads.Length == 0 || color.A <= 0) return;
        if (changed) BuildMeshes();
        changed = false;

        canvas.Save();
        var matrix = canvas.TotalMatrix;
        if (PixelGrid.Aligned(matrix, watch.Density))
            canvas.SetMatrix(matrix with { TransX = PixelGrid.Snap(matrix.TransX), TransY = PixelGrid.Snap(matrix.TransY) });
        if (color.A < 1)
        {
            fade.Color = SKColors.White.WithAlpha((byte)MathF.Round(color.A * 255));
            canvas.SaveLayer(reach, fade);
        }
        for (var layer = 0; layer < TextPainter.LayerCount; layer++)
        {
            if (atlases[layer] == null) continue;
            brush.Shader = atlases[layer];
            canvas.DrawVertices(meshes[layer]!, SKBlendMode.Modulate, brush);
        }
        if (color.A < 1) canvas.Restore();
        canvas.Restore();
    }

    public void Dispose()
    {
        Clear();
        brush.Dispose();
        fade.Dispose();
    }

    void Clear()
    {
        foreach (var atlas in atlases) atlas?.Dispose();
        foreach (var mesh in meshes) mesh?.Dispose();
        Array.Clear(atlases);
        Array.Clear(meshes);
    }

    void Paint()
    {
        Clear();
        var size = Arrange();
        quads = new TextQuad[cells.Count];
        for (var layer = TextLayer.Shadow; layer <= TextLayer.Coloured; layer++)
        {
            if (cells.Count == 0 || !TextPainter.Has(layout!, paint!, layer)) continue;
            using var surface = PixelGrid.Surface(size);
            var canvas = surface.Canvas;
            foreach (var cell in cells)
            {
                canvas.Save();
                canvas.ClipRect(SKRect.Create(cell.Place.X, cell.Place.Y, cell.Ink.Width, cell.Ink.Height));
                canvas.Translate(cell.Place.X - cell.Ink.Left, cell.Place.Y - cell.Ink.Top);
                canvas.Scale(watch.Density);
                TextPainter.Draw(canvas, layout!, paint!, layer, Color.White, only: cell.Letter);
                canvas.Restore();
            }
            using var image = surface.Snapshot();
            atlases[(int)layer] = image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear));
        }
    }

    // Row by row, as they come: letters of one text are of one height.
    SKSizeI Arrange()
    {
        cells.Clear();
        int x = 0, y = 0, row = 0, width = 0;
        foreach (var (letter, box, ink) in layout!.Boxes(paint!))
        {
            if (cells.Count == MostLetters) break;
            var pixels = PixelGrid.Area(ink, watch.Density);
            if (x > 0 && x + pixels.Width > AtlasWidth) (x, y, row) = (0, y + row, 0);
            cells.Add(new Cell(letter, box, pixels, new SKPointI(x, y)));
            x += pixels.Width;
            width = Math.Max(width, x);
            row = Math.Max(row, pixels.Height);
        }
        return new SKSizeI(width, y + row);
    }

    void BuildMeshes()
    {
        var count = quads.Length * Net * Net;
        var (points, places) = (new SKPoint[count], new SKPoint[count]);
        var colors = new Color[count];
        var corners = new List<ushort>(quads.Length * 6 * (Net - 1) * (Net - 1));
        Span<float> xs = stackalloc float[Net], ys = stackalloc float[Net];
        for (int i = 0, at = 0; i < quads.Length; i++)
        {
            var (_, box, ink, place) = cells[i];
            var density = watch.Density;
            xs[0] = ink.Left / density; xs[1] = box.Left; xs[2] = box.Right; xs[3] = ink.Right / density;
            ys[0] = ink.Top / density; ys[1] = box.Top; ys[2] = box.Bottom; ys[3] = ink.Bottom / density;
            for (var row = 0; row < Net; row++)
            {
                for (var column = 0; column < Net; column++, at++)
                {
                    var (u, v) = ((xs[column] - box.Left) / box.Width, (ys[row] - box.Top) / box.Height);
                    points[at] = quads[i].PointAt(u, v);
                    colors[at] = quads[i].ColorAt(u, v);
                    places[at] = new SKPoint(place.X + xs[column] * density - ink.Left, place.Y + ys[row] * density - ink.Top);
                    if (row == 0 || column == 0) continue;
                    var (above, left) = (at - Net, at - 1);
                    corners.AddRange([(ushort)(above - 1), (ushort)above, (ushort)left, (ushort)above, (ushort)at, (ushort)left]);
                }
            }
        }
        var (lowest, highest) = (points[0], points[0]);
        foreach (var point in points)
        {
            lowest = new SKPoint(Math.Min(lowest.X, point.X), Math.Min(lowest.Y, point.Y));
            highest = new SKPoint(Math.Max(highest.X, point.X), Math.Max(highest.Y, point.Y));
        }
        reach = new SKRect(lowest.X, lowest.Y, highest.X, highest.Y);
        for (var layer = TextLayer.Shadow; layer <= TextLayer.Coloured; layer++)
        {
            meshes[(int)layer]?.Dispose();
            meshes[(int)layer] = null;
            if (atlases[(int)layer] == null) continue;
            var flat = layer switch { TextLayer.Shadow => paint!.ShadowColor, TextLayer.Outline => paint!.OutlineColor, _ => Color.White };
            var mixed = Array.ConvertAll(colors, color => (layer == TextLayer.Face ? color : flat.WithAlpha(flat.A * color.A)).ToSkia());
            meshes[(int)layer] = SKVertices.CreateCopy(SKVertexMode.Triangles, points, places, mixed, [.. corners]);
        }
    }
}
