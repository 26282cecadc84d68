using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Something drawn in its object's box.</summary>
public abstract class Graphic : Component
{
    Color color = Color.White, shade = Color.White;
    Material? material;

    public Color Color { get => color; set => Set(ref color, value); }
    public float Alpha { get => color.A; set => Color = color.WithAlpha(value); }

    /// <summary>Laid over the colour while a control shows its state, so that neither disturbs the other.</summary>
    public Color Shade { get => shade; set => Set(ref shade, value); }

    /// <summary>Draws through a shader; null = as it is.</summary>
    public Material? Material { get => material; set => Set(ref material, value); }

    /// <summary>Whether it catches touches, also where it is invisible.</summary>
    public virtual bool Touchable { get; set; } = true;

    /// <summary>Grows with every change of how it looks.</summary>
    internal int Version { get; private set; }

    internal Snapshot? Snapshot;

    /// <summary>Draws the graphic. The canvas has its origin at the box's upper left corner, y downward, one unit a unit of the box.</summary>
    public abstract void Draw(Painter painter);

    /// <summary>All that it paints on, from the box's upper left corner: more than the box where a shadow or a rim reaches out of it.</summary>
    public virtual SKRect PaintedArea => SKRect.Create(Box.Size.X, Box.Size.Y);

    /// <summary>Whether a point of the box, seen from its pivot, belongs to the graphic.</summary>
    public virtual bool Covers(Vector2 point) => Box.Rect.Contains(point);

    /// <summary>Call after each change of the look.</summary>
    public void Changed()
    {
        Version++;
        World.Current.Redraw();
    }

    protected bool Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return false;
        field = value;
        Changed();
        return true;
    }

    protected override void Destroyed()
    {
        Snapshot?.Dispose();
        base.Destroyed();
    }
}

/// <summary>An area that catches touches and shows nothing.</summary>
public class TouchArea : Graphic
{
    public override void Draw(Painter painter) { }
}
