using Engine;

namespace WordSort;

/// <summary>
/// Lets its object's image run over another one from time to time, as a light: its material is a "Sweep" that is alone. Those of one group
/// shine together, others at moments of their own.
/// </summary>
public sealed class Shine : Component
{
    const double SweepTime = 0.8, Period = 4;

    /// <summary>Far apart for neighbouring numbers.</summary>
    const double Apart = 0.618034;

    /// <summary>What shines; the light lies over it, in its shape.</summary>
    public Image picture = null!;

    Image light = null!;
    Material stripe = null!;

    public long Group { get; set; }

    protected override void Created()
    {
        base.Created();
        light = Get<Image>()!;
        (light.Sprite, light.Material) = (picture.Sprite, stripe = light.Material!.Copy());
    }

    protected override void Frame()
    {
        base.Frame();
        var since = (World.Current.Clock.Time + Group * Apart % 1 * Period) % Period;
        light.Enabled = since < SweepTime;
        if (light.Enabled) stripe["place"] = (float)(since / SweepTime);
    }
}
