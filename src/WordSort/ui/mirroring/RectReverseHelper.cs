using Engine;

namespace WordSort;

/// <summary>Moves its object to the other side of the box above it.</summary>
public class RectReverseHelper : Component
{
    public event Action? OnRectChange { add { } remove { } }
}
