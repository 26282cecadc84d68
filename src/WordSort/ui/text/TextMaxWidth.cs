using Engine;

namespace WordSort;

/// <summary>A limit for the width of a text whose box grows with it (by a <see cref="SizeFitter"/> or a group).</summary>
public sealed class TextMaxWidth : Component, ILayoutSize
{
    float _maxWidth = 500;

    public float maxWidth
    {
        get => _maxWidth;
        set
        {
            _maxWidth = value;
            Box.LayoutChanged();
        }
    }

    public int Priority => 1;

    public float PreferredSize(int axis) => axis == 0 && Get<Text>() is { } text ? Math.Min(maxWidth, text.PreferredSize(0)) : -1;
}
