using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>Counts a tap also when the tile has fallen away from under the finger meanwhile.</summary>
public sealed class TileButton : DButton
{
    const float StillHeld = 40;

    public override void OnUp(PointerEvent pointer)
    {
        base.OnUp(pointer);
        if (IsUnder(pointer) || Vector2.Distance(pointer.Position, pointer.PressPosition) >= StillHeld) return;
        // What has come over the board since the press, such as the next step of a guide, takes the touch.
        var front = World.Current.Touch.At(pointer.PressPosition).FirstOrDefault();
        if (front?.Owner.GetInParents<WordBoard>() != null) OnClick(pointer);
    }
}
