/*
 * Checks that layouts, sliders, scales, the order of children and places turn with Arabic and turn
 * back with German. The parts are built first and hold their unmirrored values; Speak then changes
 * the language and the helpers rewrite the components they sit on or point to.
 */
using System.Numerics;
using Engine;

namespace WordSort.Tests;

public sealed partial class MirroringTests
{
    [Fact]
    public void Other_parts_turn_too()
    {
        var grid = stage.Add<GridGroup>("Grid", set: made => (made.StartCorner, made.Alignment, made.Padding) = (Corner.LowerLeft, Anchor.UpperRight, new(1, 2, 3, 4)));
        grid.Owner.Add<GridLayoutGroupReverseHelper>();
        var column = stage.Add<VerticalGroup>("Column", set: made => (made.Alignment, made.Padding) = (Anchor.LowerCenter, new(1, 2, 3, 4)));
        column.Owner.Add<VerticalLayoutGroupReverseHelper>();
        var slider = stage.Add<Slider>("Slider");
        slider.Owner.Add<SliderReverseHelper>();
        var whole = stage.Add<ReverseUI>("Whole", set: made => made.Box.Scale = new(2, 2, 1));
        var (first, second) = (SceneObject.Create("First", whole.Owner), SceneObject.Create("Second", whole.Owner));
        // Names which child stands first in each reading direction; the helper reorders the
        // children of whole to match.
        var order = whole.Owner.Add<HorizontalArabicLayer>();
        (order.englishFirst, order.arabicFirst) = (first, second);

        // One that stands beside what it mirrors.
        var door = stage.Add<UIText>("Door", new(120, 5));
        // The helper moves the box in m_Rect and not its own, so the door goes from 120 to -120
        // while the hinge stays at 50.
        stage.Add<RectReverseHelper>("Hinge", new(50, 0)).m_Rect = door.Box;

        Speak(eLanguageType.Arabic);
        Assert.Equal((new Vector2(-120, 5), new Vector2(50, 0)), (door.Box.AnchoredPosition, stage.Canvas.Find("Hinge")!.Box.AnchoredPosition));
        // Left and right change places in the corner, the alignment and the padding, so (1, 2, 3,
        // 4) becomes (2, 1, 3, 4). Top and bottom stay.
        Assert.Equal((Corner.LowerRight, Anchor.UpperLeft, new Padding(2, 1, 3, 4)), (grid.StartCorner, grid.Alignment, grid.Padding));
        Assert.Equal((Anchor.LowerCenter, new Padding(2, 1, 3, 4)), (column.Alignment, column.Padding));
        Assert.Equal(RailDirection.RightToLeft, slider.Direction);
        Assert.Equal((new Vector3(-2, 2, 1), second), (whole.Box.Scale, whole.Owner.Children[0]));
        // Copied while it is mirrored. The copy must not take -2 for its natural scale, or it
        // would not come back to 2 in German.
        var copy = whole.Owner.Copy(stage.Canvas);
        var words = stage.Add<UIText>("Words", set: made => made.Anchor = Anchor.MiddleLeft);
        words.Owner.Add<TextLocalize>();
        var copiedWords = words.Owner.Copy(stage.Canvas);
        // The words were turned before they were copied, and the copy must not turn them a second
        // time, which would bring back MiddleLeft and 1.
        Assert.Equal((Anchor.MiddleRight, -1), (copiedWords.Get<Text>()!.Anchor, copiedWords.Box.Scale.X));

        Speak(eLanguageType.German);
        Assert.Equal((Corner.LowerLeft, Anchor.UpperRight, RailDirection.LeftToRight), (grid.StartCorner, grid.Alignment, slider.Direction));
        Assert.Equal((new Vector3(2, 2, 1), first), (whole.Box.Scale, whole.Owner.Children[0]));
        Assert.Equal(new Vector3(2, 2, 1), copy.Box.Scale);
    }
}
