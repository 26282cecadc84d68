using System.Numerics;
using Engine;
using SkiaSharp;

namespace WordSort;

/// <summary>How one screen gives way to the next.</summary>
public enum SceneChangeStyle
{
    /// <summary>A coat of glaze runs down, and leaves the new screen above it.</summary>
    GlazeOn,

    /// <summary>It runs up again.</summary>
    GlazeOff,

    /// <summary>Light opens from the sun of the first screen.</summary>
    Sun,

    /// <summary>Light opens from the group that was solved last.</summary>
    Fired,
}

/// <summary>
/// Keeps the picture of the screen that is left over the new one, and takes it away in a fifth of a second. The new screen lives from its
/// first frame on and waits for nothing; only touches do.
/// </summary>
public sealed class SceneChange : Graphic
{
    public const float Seconds = 0.2f;

    const int Order = 30_000;

    /// <summary>A frame that took longer doesn't swallow the motion.</summary>
    const float LongestStep = 1 / 30f;

    /// <summary>Where the coat's sprite, and the ring's circle, give way to the other screen.</summary>
    const float GlazeSeam = 260, RingSeam = 300 / 350f;

    /// <summary>The part of the circle that the ring's light doesn't reach.</summary>
    const float RingHole = 0.77f;

    static readonly PerWorldReference<SceneChange> running = new();

    SKPicture? left;
    SceneChangeStyle style;
    float time;

    public static bool IsRunning => running.Value != null;

    static Sprite Coat => World.Current.Assets.Sprite("parts-desktop/sweep-glaze")!;

    static Sprite Ring => World.Current.Assets.Sprite("parts-desktop/light-ring")!;

    /// <summary>Has workers draw what the first change will need.</summary>
    public static void MakeReady()
    {
        World.Current.PreparePicture(Coat);
        World.Current.PreparePicture(Ring);
    }

    /// <summary>Call it while the old screen is still there. A change within a change begins from what is seen then.</summary>
    public static void Play(SceneChangeStyle style)
    {
        var picture = World.Current.Record();
        running.Value?.Owner.DestroyNow();
        var place = SceneObject.Create(nameof(SceneChange));
        place.Persist();
        place.Add<Canvas>().Order = Order;
        place.Add<TouchReceiver>();
        var change = running.Value = place.Add<SceneChange>();
        (change.left, change.style) = (picture, style);
    }

    protected override void Frame()
    {
        base.Frame();
        // The first frame shows the old screen whole.
        if (time >= Seconds) Owner.Destroy();
        time += Math.Min(World.Current.Clock.Delta, LongestStep);
        Changed();
    }

    protected override void Destroyed()
    {
        left?.Dispose();
        base.Destroyed();
    }

    public override void Draw(Painter painter)
    {
        if (left == null) return;
        var (share, size) = (Math.Min(time / Seconds, 1), Box.Size);
        if (style is SceneChangeStyle.GlazeOn or SceneChangeStyle.GlazeOff) DrawGlaze(painter, style == SceneChangeStyle.GlazeOn ? share : 1 - share, size);
        else DrawLight(painter, share, size);
    }

    void DrawGlaze(Painter painter, float down, Vector2 size)
    {
        var coat = Coat;
        var top = (size.Y + coat.Size.Height) * down - coat.Size.Height;
        var seam = top + GlazeSeam;
        DrawLeft(painter, canvas => canvas.ClipRect(style == SceneChangeStyle.GlazeOn ? new(0, seam, size.X, size.Y) : new(0, 0, size.X, seam)));
        painter.Sprite(coat, SKRect.Create(0, top, size.X, coat.Size.Height), whole: true);
    }

    void DrawLight(Painter painter, float share, Vector2 size)
    {
        var center = style == SceneChangeStyle.Sun ? new Vector2(548, 1040) : new Vector2(540, 424);
        var reach = new Vector2(Math.Max(center.X, size.X - center.X), Math.Max(center.Y, size.Y - center.Y)).Length();
        var radius = share * reach / RingHole;
        using var circle = new SKPathBuilder();
        circle.AddCircle(center.X, center.Y, radius);
        using var opened = circle.Detach();
        DrawLeft(painter, canvas => canvas.ClipPath(opened, SKClipOperation.Difference, antialias: true));
        // One image for all its sizes: it is soft, and a sharp one of each would take a frame's time.
        var (ring, outer) = (painter.Raster.Get(Ring, painter.Density).Image, radius / RingSeam);
        painter.Image(ring, new(center.X - outer, center.Y - outer, center.X + outer, center.Y + outer));
    }

    void DrawLeft(Painter painter, Action<SKCanvas> clip)
    {
        painter.Canvas.Save();
        clip(painter.Canvas);
        painter.Recorded(left!);
        painter.Canvas.Restore();
    }
}
