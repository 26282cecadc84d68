using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>Gives the particles of its object shadows, which appear softly.</summary>
public sealed class AutoShadowParticles : Component
{
    float passTime;
    bool isActive;

    public float maxAlpha = 0.25f;

    /// <summary>Seconds until they are there.</summary>
    public float alphaChangeTime = 0.1f;
    public Vector2 offset = new(6, -6);

    /// <summary>Lets them come, from nothing.</summary>
    public void ResetData() => (passTime, isActive) = (0, true);

    /// <summary>They stay as they are.</summary>
    public void Stop() => isActive = false;

    protected override void Deactivated()
    {
        passTime = 0;
        base.Deactivated();
    }

    protected override void Frame()
    {
        base.Frame();
        if (!isActive || Get<Particles>() is not { } particles) return;
        passTime += World.Current.Clock.Delta;
        (particles.ShadowOffset, particles.Shadow) = (offset, Color.Black.WithAlpha(maxAlpha * Math.Min(1, passTime / Math.Max(alphaChangeTime, 0.001f))));
    }
}
