using Engine;

namespace WordSort;

/// <summary>Lets a text begin at the other side of its box.</summary>
public class TextReverseHelper : ReverseHelper<Anchor>
{
    protected override Anchor Read() => Target<Text>().Anchor;
    protected override Anchor Mirror(Anchor drawn) => drawn.Mirrored();
    protected override void Write(Anchor anchor) => Target<Text>().Anchor = anchor;
}
