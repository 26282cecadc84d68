using System.Numerics;
using Engine;

namespace WordSort;

public sealed partial class UITweenTool
{
    public bool isPlaying => sequence is { IsActive: true };
}

public sealed class UITweenPosition : UITweenBase
{
    public Vector2 startPos, endPos;

    public override void Reset() => Box.AnchoredPosition = startPos;
    public override Tween Start() => Box.MoveAnchored(endPos, duration);
}

public sealed class UITweenRotation : UITweenBase
{
    public Vector3 startEulerAngle, endEulerAngle;
    public int loopTime = 1;

    public override void Reset() => Box.Rotation = startEulerAngle;
    public override Tween Start() => Box.RotateTo(endEulerAngle, duration).Loop(loopTime);
}
