using Engine;

namespace WordSort;

/// <summary>Turns a picture like the hand of a clock while something loads.</summary>
public class LoadingAnim : Component
{
    public Image? point;

    /// <summary>Seconds for a full turn.</summary>
    public float repeatCircle = 1;

    public void PlayAnim()
    {
        if (point.Alive()) point.Box.Rotation = default;
    }

    protected override void Frame()
    {
        base.Frame();
        if (point.Alive()) point.Box.Rotation = new(0, 0, (point.Box.Rotation.Z - 360 * World.Current.Clock.Delta / repeatCircle) % 360);
    }
}
