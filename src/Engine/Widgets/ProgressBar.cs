namespace Engine;

/// <summary>Shows how far something is.</summary>
public class ProgressBar : Component
{
    float share;
    Box? fill;
    RailDirection direction;
    float leastFill;

    /// <summary>From 0 to 1.</summary>
    public float Share { get => share; set => Set(ref share, Math.Clamp(value, 0, 1)); }

    /// <summary>Stretched along the box above it; a filled image is filled in its place.</summary>
    public Box? Fill { get => fill; set => Set(ref fill, value); }

    /// <summary>How long the fill is at least, unless the share is 0.</summary>
    public float LeastFill { get => leastFill; set => Set(ref leastFill, value); }
    public RailDirection Direction { get => direction; set => Set(ref direction, value); }

    void Set<T>(ref T field, T value)
    {
        field = value;
        Show();
    }

    protected virtual void Show()
    {
        if (fill != null) direction.Fill(fill, share, share > 0 ? leastFill : 0);
    }

    protected override void Activated()
    {
        base.Activated();
        Show();
    }
}
