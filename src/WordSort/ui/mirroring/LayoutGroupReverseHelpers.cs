/*
 * Mirrors vertical, horizontal and grid groups for Arabic. The base class notes a group's settings
 * through Read while it is unmirrored, then on each language change passes either that note or its
 * Mirror to Write. Since Mirror starts from the note and not from the group's present state,
 * repeated switches do not add up.
 */
using Engine;

namespace WordSort;

public readonly record struct GroupLayout(Anchor ChildAlignment, Padding Padding);

/// <summary>Lets a column hang on the other side.</summary>
public class VerticalLayoutGroupReverseHelper : ReverseHelper<GroupLayout>
{
    VerticalGroup Group => Target<VerticalGroup>();

    protected override GroupLayout Read() => new(Group.Alignment, Group.Padding);

    /// <summary>
    /// Mirrored anchors swap columns within a row of three: 0 becomes 2, 1 stays, 5 becomes 3.
    /// </summary>
    protected override GroupLayout Mirror(GroupLayout drawn) => new(drawn.ChildAlignment.Mirrored(), drawn.Padding.Mirrored());

    protected override void Write(GroupLayout layout) =>
        (Group.Alignment, Group.Padding) = (layout.ChildAlignment, layout.Padding);
}

public readonly record struct RowLayout(Anchor ChildAlignment, Padding Padding, bool ReverseArrangement);

/// <summary>Lets a row begin at the other side.</summary>
public class HorizontalLayoutGroupReverseHelper : ReverseHelper<RowLayout>
{
    HorizontalGroup Group => Target<HorizontalGroup>();

    protected override RowLayout Read() => new(Group.Alignment, Group.Padding, Group.Reversed);

    /// <summary>
    /// The order is toggled, not set to true, so a row drawn reversed runs forward when mirrored.
    /// </summary>
    protected override RowLayout Mirror(RowLayout drawn) => new(drawn.ChildAlignment.Mirrored(), drawn.Padding.Mirrored(), !drawn.ReverseArrangement);

    protected override void Write(RowLayout layout) =>
        (Group.Alignment, Group.Padding, Group.Reversed) = (layout.ChildAlignment, layout.Padding, layout.ReverseArrangement);
}

public readonly record struct GridLayout(Anchor ChildAlignment, Padding Padding, Corner StartCorner);

/// <summary>Lets a grid fill from the other side.</summary>
public class GridLayoutGroupReverseHelper : ReverseHelper<GridLayout>
{
    /// <summary>
    /// Throws InvalidOperationException if the object has no GridGroup.
    /// </summary>
    GridGroup Group => Target<GridGroup>();

    protected override GridLayout Read() => new(Group.Alignment, Group.Padding, Group.StartCorner);

    // Left and right corners are neighbours in pairs.
    protected override GridLayout Mirror(GridLayout drawn) => new(drawn.ChildAlignment.Mirrored(), drawn.Padding.Mirrored(), (Corner)((int)drawn.StartCorner ^ 1));

    /// <summary>
    /// StartCorner arrives with its lowest bit flipped when mirrored: 0 and 1 swap, as do 2 and 3.
    /// </summary>
    protected override void Write(GridLayout layout) =>
        (Group.Alignment, Group.Padding, Group.StartCorner) = (layout.ChildAlignment, layout.Padding, layout.StartCorner);
}
