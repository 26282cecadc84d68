namespace Engine;

/// <summary>While it is active, its pictures fill what a window has beside the screen. The one that came last is seen.</summary>
public sealed class Surround : Component
{
    /// <summary>Stands on the window's lower edge and repeats sideways, a copy's left edge on that of the screen.</summary>
    public Sprite? Picture { get; set; }

    /// <summary>Falls from the screen to the right, and mirrored to the left, as high as the window.</summary>
    public Sprite? Light { get; set; }

    protected override void Activated()
    {
        base.Activated();
        World.Current.Beside.Add(this);
    }

    protected override void Deactivated()
    {
        World.Current.Beside.Remove(this);
        base.Deactivated();
    }
}

/// <summary>On a graphic that dims the whole screen: what lies beside it is dimmed too, and no light falls there.</summary>
public sealed class SurroundDim : Component
{
    /// <summary>How dark it gets, where the graphic itself is <see cref="Full"/>.</summary>
    public float Darkest { get; set; } = 0.8f;

    public float Full { get; set; } = 0.9f;

    /// <summary>From 0 to 1, as the graphic is now.</summary>
    internal float Share
    {
        get
        {
            var alpha = Owner.Graphic?.Color.A ?? 0;
            for (var at = Owner; at != null; at = at.Parent) alpha *= at.Group?.Alpha ?? 1;
            return Math.Clamp(alpha / Full, 0, 1);
        }
    }

    protected override void Activated()
    {
        base.Activated();
        World.Current.Beside.Add(this);
    }

    protected override void Deactivated()
    {
        World.Current.Beside.Remove(this);
        base.Deactivated();
    }
}
