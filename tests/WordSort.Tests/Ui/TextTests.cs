/*
 * Checks how UIText reads an outline colour and that it lets touches through.
 */
using Engine;

namespace WordSort.Tests;

public sealed partial class TextTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    UIText Make(string content)
    {
        var node = SceneObject.Create("Text", stage.Canvas);
        node.Box.SizeDelta = new(300, 60);
        var text = node.Add<UIText>();
        text.Content = content;
        return text;
    }

    [Fact]
    public void An_outline_comes_as_html_and_no_text_is_in_the_way_of_a_finger()
    {
        var text = Make("Gold");
        // With 0 the alpha of the html colour stays at 80; with 1 the outline becomes opaque, and
        // its text form drops the alpha.
        text.SetOutlineColor("#00ff0080", 0);
        Assert.Equal("#00ff0080", text.OutlineColor.ToString());
        text.SetOutlineColor("#00ff0080", 1);
        Assert.Equal("#00ff00", text.OutlineColor.ToString());
        // Even when asked to be touchable, the text must not be found under the finger.
        text.Touchable = true;
        Assert.Empty(stage.Game.World.Touch.At(stage.Game.PointAt("Canvas/Text")));
    }
}
