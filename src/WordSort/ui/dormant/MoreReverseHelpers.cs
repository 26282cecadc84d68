using Engine;

namespace WordSort;

public abstract partial class ReverseHelperBase
{
    Box? target;

    /// <summary>What it mirrors: an object other than its own is noted as it stands now.</summary>
    public Box m_Rect
    {
        get => target ?? base.Box;
        set
        {
            target = value;
            OnRecordRawData();
            CalculateReverse();
        }
    }

    protected new Box Box => m_Rect;
    protected new T? Get<T>() where T : class => m_Rect.Owner.Get<T>();
}

public readonly record struct GroupLayout(Anchor ChildAlignment, Padding Padding);

/// <summary>Lets a column hang on the other side.</summary>
public class VerticalLayoutGroupReverseHelper : ReverseHelper<GroupLayout>
{
    VerticalGroup Group => Target<VerticalGroup>();

    protected override GroupLayout Read() => new(Group.Alignment, Group.Padding);

    protected override GroupLayout Mirror(GroupLayout drawn) => new(drawn.ChildAlignment.Mirrored(), drawn.Padding.Mirrored());

    protected override void Write(GroupLayout layout) =>
        (Group.Alignment, Group.Padding) = (layout.ChildAlignment, layout.Padding);
}

public readonly record struct GridLayout(Anchor ChildAlignment, Padding Padding, Corner StartCorner);

/// <summary>Lets a grid fill from the other side.</summary>
public class GridLayoutGroupReverseHelper : ReverseHelper<GridLayout>
{
    GridGroup Group => Target<GridGroup>();

    protected override GridLayout Read() => new(Group.Alignment, Group.Padding, Group.StartCorner);

    // Left and right corners are neighbours in pairs.
    protected override GridLayout Mirror(GridLayout drawn) => new(drawn.ChildAlignment.Mirrored(), drawn.Padding.Mirrored(), (Corner)((int)drawn.StartCorner ^ 1));

    protected override void Write(GridLayout layout) =>
        (Group.Alignment, Group.Padding, Group.StartCorner) = (layout.ChildAlignment, layout.Padding, layout.StartCorner);
}

/// <summary>Lets a picture fill from the other side.</summary>
public class ImageFillReverseHelper : ReverseHelper<int>
{
    protected override int Read() => Target<Image>().FillOrigin;

    // 2 and 3 belong to round fills.
    protected override int Mirror(int drawn) => drawn is 0 or 1 ? 1 - drawn : drawn;
    protected override void Write(int origin) => Target<Image>().FillOrigin = origin;
}

/// <summary>Lets a slider begin at the other side.</summary>
public class SliderReverseHelper : ReverseHelper<RailDirection>
{
    protected override RailDirection Read() => Target<Slider>().Direction;

    protected override RailDirection Mirror(RailDirection drawn) => drawn switch
    {
        RailDirection.LeftToRight => RailDirection.RightToLeft,
        RailDirection.RightToLeft => RailDirection.LeftToRight,
        _ => drawn,
    };

    protected override void Write(RailDirection direction) => Target<Slider>().Direction = direction;
}
