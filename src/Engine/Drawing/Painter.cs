using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Draws the scene, canvas after canvas, and hands each graphic what it needs to draw itself.</summary>
public sealed class Painter(Workers workers) : IDisposable
{
    /// <summary>So many times the screen's pixels the kept pictures may have: of an evening's pictures one in twelve is drawn twice.</summary>
    const long KeptScreens = 25;

    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);

    readonly SKPaint paint = new() { IsAntialias = true }, tinted = new() { IsAntialias = true }, layer = new();
    readonly Dictionary<uint, SKColorFilter> tints = [];
    readonly List<Canvas> canvases = [];
    Vector2 screen;
    SKMatrix toDisplay;
    float displayDensity, alpha;
    Color overlay;
    SKRectI screenPixels;
    Graphic drawn = null!;
    int layers;

    /// <summary>The last graphic of a frame that left nothing to be seen of what lies behind it.</summary>
    (Graphic Graphic, int Version, SKMatrix Place)? cover;

    /// <summary>That of the last frame, until it is reached in this one.</summary>
    (Graphic Graphic, int Version, SKMatrix Place)? awaited;

    public SpriteRaster Raster { get; } = new(workers);

    public SKCanvas Canvas { get; private set; } = null!;

    /// <summary>Display pixels for each unit of the graphic that is being drawn.</summary>
    public float Density { get; private set; }

    /// <summary>The graphic's colour with the alpha of all groups above it.</summary>
    public Color Tint { get; private set; }

    internal void Draw(World world, SKCanvas canvas, float density)
    {
        Canvas = canvas;
        toDisplay = canvas.TotalMatrix;
        screen = new(world.Screen.Width, world.Screen.Height);
        if (displayDensity != density) Raster.Trim();
        displayDensity = Raster.WindowDensity = density;
        Raster.KeepsColors = canvas.Context == null;
        Raster.Missing ??= DrawMissing;
        if (screenPixels != canvas.DeviceClipBounds) cover = null;
        screenPixels = canvas.DeviceClipBounds;
        Raster.Budget = KeptScreens * screenPixels.Width * screenPixels.Height * sizeof(int);
        InOrder(world, canvases);
        // Whole screens lie behind others. Where the cover of the last frame is gone or moved, nothing was drawn yet.
        awaited = cover;
        DrawCanvases();
        if (awaited != null)
        {
            awaited = null;
            DrawCanvases();
        }
        canvas.SetMatrix(toDisplay);
        Raster.EndFrame();
    }

    void DrawCanvases()
    {
        cover = null;
        foreach (var each in canvases)
        {
            alpha = AlphaAbove(each.Owner);
            Draw(each.Owner, first: true);
        }
    }

    /// <summary>Has workers draw the pictures of a tree, also of what is hidden in it, for the size at which it will be shown.</summary>
    internal void Prepare(SceneObject node)
    {
        // Nothing was drawn yet: nobody knows for which screen.
        if (displayDensity == 0) return;
        if (node.Graphic is Image { Shown: { } sprite } image && FitOf(image, sprite, AtRest(PlaceOf(image.Box))) is { IsEmpty: false } fit) Raster.Prepare(fit.Look);
        foreach (var child in node.children) Prepare(child);
    }

    SpriteFit FitOf(Image image, Sprite sprite, SKMatrix place)
    {
        SetTint(image, 1);
        return new(place, sprite, image.SpriteArea, image.Type != ImageType.Sliced, OpaqueTint);
    }

    /// <summary>A new screen lacks many pictures and texts at once: painted one after the other, they would keep all processors but one waiting.</summary>
    void DrawMissing()
    {
        var (before, images, work, isBehind) = ((Tint, overlay), new HashSet<SpriteImage>(), new List<Action>(), true);
        foreach (var canvas in canvases) Collect(canvas.Owner, first: true);
        (Tint, overlay) = before;
        Parallel.ForEach(work, static paint =>
        {
            // What fails is tried again, and told, when its own graphic is drawn.
            try { paint(); }
            catch (Exception) { }
        });

        void Collect(SceneObject node, bool first = false)
        {
            if (!node.Active || !first && node.Canvas is { DrawsAlone: true } || node.Group is { Enabled: true, Alpha: 0 }) return;
            // What comes before is drawn, or is covered and needs nothing.
            if (node.Graphic == drawn) isBehind = false;
            if (!isBehind && node.Graphic is { Enabled: true, Color.A: > 0 } graphic && !IsFlat(graphic.Box)) Add(graphic, PlaceOf(graphic.Box));
            foreach (var child in node.children) Collect(child);
        }

        void Add(Graphic graphic, SKMatrix place)
        {
            if (graphic is Image { DrawsMesh: false, Shown: { } sprite } image)
            {
                var fit = FitOf(image, sprite, place);
                if (!fit.IsEmpty && Raster.FindMissing(fit.Look) is { } missing && images.Add(missing)) work.Add(() => _ = missing.Image);
            }
            else if (graphic is Text { Material: null } text)
            {
                SetTint(text, 1);
                if (text.FirstPainting(Tint, PixelGrid.Density(place)) is { } painting) work.Add(painting);
            }
        }
    }

    internal void Prepare(Sprite sprite)
    {
        if (displayDensity != 0) Raster.Prepare(new(sprite, SpriteRaster.PixelSize(sprite.Size.Width * displayDensity, sprite.Size.Height * displayDensity), SKColors.White));
    }

    /// <summary>What is small now, or has no size, is about to pop up.</summary>
    SKMatrix AtRest(SKMatrix matrix)
    {
        var scale = PixelGrid.Density(matrix) / displayDensity;
        return scale >= 1 ? matrix : scale < 0.05f ? SKMatrix.CreateScale(displayDensity, displayDensity) : matrix.PreConcat(SKMatrix.CreateScale(1 / scale, 1 / scale));
    }

    internal SKPicture? Record(World world)
    {
        if (displayDensity == 0) return null;
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(SKRect.Create(world.Screen.Width * displayDensity, world.Screen.Height * displayDensity));
        // Memory still holds the last frame: copying it costs a tenth of drawing all anew.
        if (Canvas.Handle != 0 && Canvas is { Context: null, Surface: { } surface })
        {
            using var last = surface.Snapshot(screenPixels);
            canvas.DrawImage(last, screenPixels.Left - toDisplay.TransX, screenPixels.Top - toDisplay.TransY, new SKSamplingOptions(SKFilterMode.Nearest));
            return recorder.EndRecording();
        }
        canvas.Scale(displayDensity);
        Draw(world, canvas, displayDensity);
        return recorder.EndRecording();
    }

    /// <summary>Canvases that draw by their own order, the hindmost first.</summary>
    internal static void InOrder(World world, List<Canvas> found)
    {
        found.Clear();
        foreach (var scene in world.Scenes.All) Collect(scene.Root, found);
        // A stable insertion sort: canvases of one order keep the order of the tree. There are few, and they are nearly sorted.
        for (var i = 1; i < found.Count; i++)
        {
            var canvas = found[i];
            var at = i;
            for (; at > 0 && found[at - 1].Order > canvas.Order; at--) found[at] = found[at - 1];
            found[at] = canvas;
        }
    }

    static void Collect(SceneObject node, List<Canvas> found)
    {
        if (!node.Active) return;
        if (node.Canvas is { DrawsAlone: true } canvas) found.Add(canvas);
        foreach (var child in node.children) Collect(child, found);
    }

    static float AlphaAbove(SceneObject node)
    {
        var alpha = 1f;
        if (node.Group is { Enabled: true, IgnoreParents: true }) return alpha;
        for (var at = node.Holder; at != null; at = at.Holder)
        {
            if (at.Group is not { Enabled: true } group) continue;
            alpha *= group.Alpha;
            if (group.IgnoreParents) break;
        }
        return alpha;
    }

    void Draw(SceneObject node, bool first = false)
    {
        if (!node.Active || !first && node.Canvas is { DrawsAlone: true }) return;
        var before = alpha;
        if (node.Group is { Enabled: true } group) alpha = group.IgnoreParents ? group.Alpha : alpha * group.Alpha;
        var clip = node.Clip is { Enabled: true } ? node.Clip : null;
        var graphic = node.Graphic is { Enabled: true } ? node.Graphic : null;
        if (alpha > 0)
        {
            if (graphic != null && clip is not { ByGraphic: true, ShowGraphic: false }) Draw(graphic);
            if (clip == null) DrawChildren(node);
            else DrawClipped(node, clip, graphic);
        }
        alpha = before;
    }

    void DrawChildren(SceneObject node)
    {
        var children = node.children;
        for (var i = 0; i < children.Count; i++) Draw(children[i]);
    }

    void DrawClipped(SceneObject node, Clip clip, Graphic? graphic)
    {
        if (!Enter(node.Box)) return;
        var area = clip.Area;
        var restore = Canvas.Save();
        if (!clip.ByGraphic || graphic == null)
        {
            var rect = node.Box.Rect;
            if (area.Width > 0 && area.Height > 0)
            {
                Canvas.ClipRect(SKRect.Create(area.X - rect.X, rect.Top - area.Top, area.Width, area.Height), antialias: true);
                DrawChildren(node);
            }
        }
        else
        {
            // All that is below goes on a layer, from which the graphic then cuts its own shape.
            layers++;
            layer.BlendMode = SKBlendMode.SrcOver;
            Canvas.SaveLayer(layer);
            DrawChildren(node);
            layer.BlendMode = SKBlendMode.DstIn;
            Canvas.SaveLayer(layer);
            var before = alpha;
            alpha = 1;
            Draw(graphic);
            alpha = before;
            layers--;
        }
        Canvas.RestoreToCount(restore);
    }

    static bool IsFlat(Box box) => box.World is var world && MathF.Abs(world.M11 * world.M22 - world.M12 * world.M21) < 1e-8f;

    /// <summary>Puts the canvas's origin on the box's upper left corner. False when nothing of the box can be seen.</summary>
    bool Enter(Box box)
    {
        if (IsFlat(box)) return false;
        var world = box.World;
        Canvas.SetMatrix(PlaceOf(box));
        Density = displayDensity * MathF.Sqrt(Math.Max(world.M11 * world.M11 + world.M12 * world.M12, world.M21 * world.M21 + world.M22 * world.M22));
        return true;
    }

    SKMatrix PlaceOf(Box box)
    {
        var (world, rect) = (box.World, box.Rect);
        var (left, top) = (rect.X, rect.Top);
        return toDisplay.PreConcat(new SKMatrix(
            world.M11, -world.M21, world.M11 * left + world.M21 * top + world.M41 + screen.X / 2,
            -world.M12, world.M22, screen.Y / 2 - (world.M12 * left + world.M22 * top + world.M42),
            0, 0, 1));
    }

    void Draw(Graphic graphic)
    {
        SetTint(graphic, alpha);
        if (awaited != null && awaited.Value.Graphic != graphic || Tint.A <= 0 || !Enter(graphic.Box)) return;
        if (awaited != null)
        {
            if (awaited != (graphic, graphic.Version, Canvas.TotalMatrix) || Tint.A < 1 || layers > 0) return;
            awaited = null;
        }
        var (canvas, saved) = (Canvas, Canvas.SaveCount);
        try
        {
            drawn = graphic;
            if (graphic.Material == null) graphic.Draw(this);
            else DrawThroughMaterial(graphic, graphic.Material);
        }
        catch (Exception failure)
        {
            Log.Exception(failure, $"drawing {graphic}");
            graphic.Enabled = false;
            // It may have left off in the middle of a clip, or on its own picture.
            Canvas = canvas;
            canvas.RestoreToCount(saved);
        }
    }

    // Meshes bring the graphic's own colour in their vertices: they take only what lies over it.
    void SetTint(Graphic graphic, float alpha)
    {
        overlay = graphic.Shade.WithAlpha(graphic.Shade.A * alpha);
        Tint = graphic.Color * overlay;
    }

    void DrawThroughMaterial(Graphic graphic, Material material)
    {
        var size = graphic.Box.Size;
        if (size.X <= 0 || size.Y <= 0) return;
        var snapshot = graphic.Snapshot ??= new Snapshot();
        if (snapshot.Update(graphic, graphic.PaintedArea, Density) is { } fresh)
        {
            // The shader sees the graphic in its own colours; the groups' alpha comes after it.
            var display = Canvas;
            Canvas = fresh;
            SetTint(graphic, 1);
            graphic.Draw(this);
            Canvas = display;
        }
        using var picture = snapshot.ToShader();
        using var shader = material.Make(picture, size);
        paint.Shader = shader ?? picture;
        paint.Color = SKColors.White.WithAlpha((byte)(alpha * 255));
        Canvas.DrawRect(snapshot.Area, paint);
        paint.Shader = null;
    }

    // --- What graphics draw with

    /// <summary>Fills an area with the graphic's colour.</summary>
    public void Fill(SKRect area)
    {
        paint.ColorF = Tint;
        Canvas.DrawRect(area, paint);
    }

    /// <summary>Lays a sprite's body over an area, in the graphic's colour.</summary>
    /// <param name="whole">stretch its borders too</param>
    public void Sprite(Sprite sprite, SKRect area, bool whole)
    {
        var hidden = Canvas.DrawSprite(Raster, sprite, area, TintPaint(), whole, OpaqueTint);
        if (hidden.IsEmpty || Tint.A < 1 || layers > 0 || drawn.Material != null) return;
        hidden.Inflate(0.01f, 0.01f);
        if (hidden.Contains(screenPixels) && Canvas.IsClipRect && Canvas.DeviceClipBounds == screenPixels) cover = (drawn, drawn.Version, Canvas.TotalMatrix);
    }

    /// <summary>Shows what the whole screen showed before, pixel by pixel; enlarged or reduced with the window.</summary>
    public void Recorded(SKPicture screen)
    {
        var matrix = Canvas.TotalMatrix;
        var scale = World.Current.Screen.Width * displayDensity / screen.CullRect.Width;
        Canvas.SetMatrix(SKMatrix.CreateScaleTranslation(scale, scale, toDisplay.TransX, toDisplay.TransY));
        Canvas.DrawPicture(screen);
        Canvas.SetMatrix(matrix);
    }

    public void Image(SKImage image, SKRect area) => Canvas.DrawImage(image, area, smooth, TintPaint());

    /// <summary>Draws triangles with a sprite on them; their colours hold the graphic's colour already.</summary>
    public void Mesh(Mesh mesh, Sprite? sprite, Rect box)
    {
        if (sprite == null)
        {
            Mesh(mesh, null, default, box);
            return;
        }
        var (image, body) = Raster.Get(sprite, Density);
        var (x, y) = (body.Width / sprite.Size.Width, body.Height / sprite.Size.Height);
        Mesh(mesh, image, SKRect.Create(body.Left - sprite.Bleed.Left * x, body.Top - sprite.Bleed.Top * y, sprite.Painted.Width * x, sprite.Painted.Height * y), box);
    }

    /// <param name="painted">the part of the image that lies between the texture places 0,0 and 1,1</param>
    public void Mesh(Mesh mesh, SKImage? image, SKRect painted, Rect box)
    {
        if (mesh.Triangles.Count == 0) return;
        using var vertices = mesh.ToSkia(box, painted, overlay);
        using var texture = image?.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, smooth);
        paint.Shader = texture;
        paint.Color = SKColors.White;
        Canvas.DrawVertices(vertices, texture == null ? SKBlendMode.Dst : SKBlendMode.Modulate, paint);
        paint.Shader = null;
    }

    SKColor OpaqueTint => Tint.WithAlpha(1).ToSkia();

    /// <summary>The paint that gives a picture the graphic's colour and alpha.</summary>
    public SKPaint TintPaint()
    {
        var color = (uint)OpaqueTint;
        SKColorFilter? filter = null;
        if (color != 0xffffffff && !tints.TryGetValue(color, out filter))
        {
            // A colour that is faded through hundreds of tones must not be kept in all of them.
            if (tints.Count > 200) ForgetTints();
            tints[color] = filter = SKColorFilter.CreateBlendMode(color, SKBlendMode.Modulate);
        }
        tinted.ColorFilter = filter;
        tinted.ColorF = new SKColorF(1, 1, 1, Tint.A);
        return tinted;
    }

    void ForgetTints()
    {
        foreach (var filter in tints.Values) filter.Dispose();
        tints.Clear();
    }

    public void Dispose()
    {
        ForgetTints();
        Raster.Dispose();
        paint.Dispose();
        tinted.Dispose();
        layer.Dispose();
    }
}
