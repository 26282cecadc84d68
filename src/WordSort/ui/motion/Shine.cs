using Engine;

namespace WordSort;

/// <summary>Lets a light run over a picture from time to time. Those of one group do it together, others at moments of their own.</summary>
public sealed class Shine : Component
{
    const double SweepTime = 0.8, Period = 4;

    /// <summary>Far apart for neighbouring numbers.</summary>
    const double Apart = 0.618034;

    public Image picture = null!;

    /// <summary>The light: its colour, width and slope.</summary>
    public Material light = null!;

    public long Group { get; set; }

    protected override void Created()
    {
        base.Created();
        light = light.Copy();
    }

    protected override void Frame()
    {
        base.Frame();
        var since = (World.Current.Clock.Time + Group * Apart % 1 * Period) % Period;
        if (since < SweepTime) light["place"] = (float)(since / SweepTime);
        picture.Material = since < SweepTime ? light : null;
    }

    protected override void Deactivated()
    {
        picture.Material = null;
        base.Deactivated();
    }
}
