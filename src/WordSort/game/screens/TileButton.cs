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
        var over = pointer.Over;
        while (over != null && over != Owner) over = over.Parent;
        if (over == null && Vector2.Distance(pointer.Position, pointer.PressPosition) < StillHeld) OnClick(pointer);
    }
}
