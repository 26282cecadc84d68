namespace Engine;

/// <summary>The four edges of a picture that keep their size when it is stretched, in units.</summary>
public readonly record struct Borders(float Left, float Top, float Right, float Bottom)
{
    public bool None => this == default;

    /// <summary>Only a middle column stretches: another height scales the picture as a whole, so round ends stay round.</summary>
    public bool WidthOnly => Top == 0 && Bottom == 0 && !None;
}
