/*
 * Mirrors a horizontal group through the steps its base class calls: Read notes the drawn layout,
 * Mirror derives the opposite one, and Write applies one of the two.
 */
using Engine;

namespace WordSort;

public readonly record struct RowLayout(Anchor ChildAlignment, Padding Padding, bool ReverseArrangement);

/// <summary>Lets a row begin at the other side.</summary>
public class HorizontalLayoutGroupReverseHelper : ReverseHelper<RowLayout>
{
    HorizontalGroup Group => Target<HorizontalGroup>();

    protected override RowLayout Read() => new(Group.Alignment, Group.Padding, Group.Reversed);

    /// <summary>
    /// Works from the noted layout, so mirroring twice gives the same result.
    /// </summary>
    protected override RowLayout Mirror(RowLayout drawn) => new(drawn.ChildAlignment.Mirrored(), drawn.Padding.Mirrored(), !drawn.ReverseArrangement);

    protected override void Write(RowLayout layout) =>
        (Group.Alignment, Group.Padding, Group.Reversed) = (layout.ChildAlignment, layout.Padding, layout.ReverseArrangement);
}
