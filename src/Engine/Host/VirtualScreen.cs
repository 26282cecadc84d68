using System.Drawing;
using System.Numerics;

namespace Engine;

/// <summary>
/// The phone screen that the game sees, whatever the window's size. Its units are virtual pixels, origin bottom left;
/// the window shows it as large as it fits, centred.
/// </summary>
public sealed class VirtualScreen
{
    public const int DesignWidth = 1080;
    public const int DesignHeight = 2405;

    /// <summary>16:9, the shortest phone that the layouts know.</summary>
    public const int Shortest = 1920;

    /// <summary>21:9, the tallest phones; beyond it the layouts would only gain empty space.</summary>
    public const int Tallest = 2520;

    public VirtualScreen(int width = DesignWidth, int height = DesignHeight)
    {
        (Width, Height) = (width, height);
        SafeArea = new Rect(0, 0, width, height);
        Fit(width, height);
    }

    public int Width { get; }

    public int Height { get; }

    /// <summary>The part that no notch or rounded corner covers, origin bottom left.</summary>
    public Rect SafeArea { get; init; }

    public int NotchHeight { get; init; }

    /// <summary>Display pixels for one virtual pixel: the scale at which to draw pictures and text.</summary>
    public float Density { get; private set; }

    /// <summary>Where the screen begins in the window, in display pixels from its top left.</summary>
    public Point Offset { get; private set; }

    /// <summary>The window's inside in display pixels.</summary>
    public Size Display { get; private set; }

    /// <summary>The height that fills a window of this shape, as far as a phone has that shape.</summary>
    public static int HeightFor(int windowWidth, int windowHeight)
    {
        var height = Math.Clamp((double)DesignWidth * windowHeight / Math.Max(1, windowWidth), Shortest, Tallest);
        // A window of the design's shape misses it by its last pixel, and layouts ask whether a screen is taller than the design.
        return Math.Abs(height - DesignHeight) < DesignHeight * 0.01 ? DesignHeight : (int)Math.Round(height);
    }

    public void Fit(int displayWidth, int displayHeight)
    {
        Display = new Size(displayWidth, displayHeight);
        var across = (float)displayWidth / Width;
        var up = (float)displayHeight / Height;
        Density = Math.Max(0.01f, Math.Min(across, up));
        // A window of the screen's own shape loses part of a pixel rather than leaving part of one bare.
        var full = Math.Max(across, up);
        if (Width * full < displayWidth + 1 && Height * full < displayHeight + 1) Density = full;
        // Whole display pixels, or every straight edge would blur.
        Offset = new Point(Middle(displayWidth - Width * Density), Middle(displayHeight - Height * Density));

        static int Middle(float bare) => (int)MathF.Round(Math.Max(0, bare) / 2);
    }

    /// <summary>From display pixels, origin top left, to virtual pixels, origin bottom left.</summary>
    public Vector2 FromDisplay(float x, float y) => new((x - Offset.X) / Density, Height - (y - Offset.Y) / Density);

    /// <summary>From virtual pixels, origin bottom left, to display pixels, origin top left.</summary>
    public Vector2 ToDisplay(Vector2 position) => new(position.X * Density + Offset.X, (Height - position.Y) * Density + Offset.Y);

    /// <summary>From the scene's world, whose origin is the screen's middle, to virtual pixels.</summary>
    public Vector2 FromWorld(Vector3 point) => new(point.X + Width / 2f, point.Y + Height / 2f);

    public Vector3 ToWorld(Vector2 position) => new(position.X - Width / 2f, position.Y - Height / 2f, 0);

    public bool Contains(Vector2 position) =>
        position.X >= 0 && position.X <= Width && position.Y >= 0 && position.Y <= Height;
}
