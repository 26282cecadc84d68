using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>Turns a picture like the hand of a clock while something loads.</summary>
public class LoadingAnim : Component
{
    bool isRun;

    public Image? point;

    /// <summary>Seconds for a full turn.</summary>
    public float repeatCircle = 1;

    /// <summary>Begins anew, upright.</summary>
    public void PlayAnim()
    {
        isRun = true;
        if (point.Alive()) point.Box.Rotation = Vector3.Zero;
    }

    protected override void Activated()
    {
        base.Activated();
        PlayAnim();
    }

    protected override void Frame()
    {
        if (!isRun || !point.Alive() || repeatCircle <= 0) return;
        point.Box.Rotation = new(0, 0, (point.Box.Rotation.Z - 360 * World.Current.Clock.Delta / repeatCircle) % 360);
    }
}
