using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>Tells something above the board, until the player goes on.</summary>
public abstract class StagePanel : Component
{
    const float LeaveTime = 0.12f;

    bool leaving;

    /// <summary>Its present motion: one ends the other.</summary>
    protected Tween? moving;

    protected Group Group => Owner.GetOrAdd<Group>();

    protected void Appear()
    {
        Hide();
        Owner.ActiveSelf = true;
    }

    /// <summary>The player goes on.</summary>
    public void Leave()
    {
        if (!Owner.ActiveSelf || leaving) return;
        moving?.Kill();
        (leaving, Group.BlocksTouches) = (true, false);
        moving = MoveOut().OnComplete(Hide).TieTo(Owner);
    }

    protected virtual Sequence MoveOut() => new Sequence().Append(Box.ScaleTo(0.9f, LeaveTime)).Join(Group.FadeTo(0, LeaveTime));

    /// <summary>At once.</summary>
    public void Hide()
    {
        moving?.Kill();
        Owner.ActiveSelf = leaving = false;
        (Box.Scale, Group.Alpha, Group.BlocksTouches) = (Vector3.One, 1, true);
    }
}
