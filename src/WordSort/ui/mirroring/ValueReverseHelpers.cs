using Engine;

namespace WordSort;

/// <summary>Lets a text begin at the other side of its box.</summary>
public class TextReverseHelper : ReverseHelper<Anchor>
{
    protected override Anchor Read() => Target<Text>().Anchor;
    protected override Anchor Mirror(Anchor drawn) => drawn.Mirrored();
    protected override void Write(Anchor anchor) => Target<Text>().Anchor = anchor;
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
