using Engine;

namespace WordSort;

// Positions are those of the scroll area: 1 is the top, 0 the end.
public sealed partial class InfiniteListView
{
    /// <summary>Slower than this, in units a second, is no scrolling.</summary>
    const float Still = 0.1f;

    float RowHeight => Templates[0].Box.Height;
    float ViewHeight => ScrollArea.ViewSize.Y;
    float End => ScrollArea.End.Y;

    public float VerticalNormalizedPosition
    {
        get => ScrollArea.NormalizedPosition.Y;
        set => ScrollArea.NormalizedPosition = ScrollArea.NormalizedPosition with { Y = value };
    }

    public bool IsScrollingUp => ScrollArea.Velocity.Y < -Still;

    /// <summary>How many rows are seen as a whole.</summary>
    public int GetMaxShowItemNum() => (int)(ViewHeight / (RowHeight + Spacing));

    /// <summary>The rows don't fill the view.</summary>
    public bool IsMiniScrollView => ViewHeight > ScrollArea.Content!.Height;

    /// <param name="offset">further down</param>
    public void ScrollToRow(int row, RowPlace place, float offset = 0)
    {
        JumpTo(row, place);
        if (offset != 0) ScrollArea.Offset = ScrollArea.Offset with { Y = Math.Clamp(ScrollArea.Offset.Y + offset, 0, End) };
    }

    /// <summary>The position at which a row stands at a place of the view.</summary>
    public float GetRowScrollPosition(int row, RowPlace place, float offset = 0) => End > 0 ? 1 - Math.Clamp(OffsetOf(row, place) + offset, 0, End) / End : 0;

    /// <summary>The same as a way from the top.</summary>
    public float GetRowScrollContentPosition(int row, RowPlace place) => OffsetOf(row, place);

    /// <summary>Whether a row lies so far from one end that it isn't seen there: a pinned copy of it may be needed.</summary>
    public bool IsShowAdsorb(int row, bool fromBottom)
    {
        var seen = (int)MathF.Ceiling(ViewHeight / (RowHeight + Spacing)) - 1;
        return row >= 0 && (fromBottom ? Count - 1 >= seen && Count - row - 1 >= seen : row >= seen);
    }
}
