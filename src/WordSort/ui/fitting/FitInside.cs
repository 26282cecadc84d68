using Engine;

namespace WordSort;

/// <summary>Shrinks its object until the box above it has room for it.</summary>
public sealed class FitInside : Component
{
    protected override void Created()
    {
        base.Created();
        var room = Owner.Parent!.Box.Size;
        Box.Scale = new(Math.Min(1, Math.Min(room.X / Box.Width, room.Y / Box.Height)));
    }
}
