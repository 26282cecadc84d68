/*
 * Checks that the interface mirrors for Arabic and returns to its exact former layout for other
 * languages. Speak switches the language and steps one frame so that layouts settle; Numbers then
 * writes each node's placement as text, and whole trees are compared as lists of such lines. One
 * test follows a complete prefab through switching, sleeping and copying, the other checks the
 * arithmetic for a single box.
 */
using System.Numerics;
using Engine;

namespace WordSort.Tests;

public sealed partial class MirroringTests : IDisposable
{
    readonly Stage stage = new();

    Headless Game => stage.Game;

    public void Dispose() => stage.Dispose();

    void Speak(eLanguageType language)
    {
        LangMgr.Instance.SetLanguage(language);
        Game.Step();
    }

    /// <summary>Where everything stands that mirroring may move, and how it is set.</summary>
    static List<string> Numbers(SceneObject root) => [.. root.GetInChildren<Component>().Select(part => part.Owner).Distinct().Select(node =>
    {
        var box = node.Box;
        var extra = node.Get<LayoutGroup>() is { } group ? $"{group.Alignment} {group.Padding} {(group as LineGroup)?.Reversed} {(group as GridGroup)?.StartCorner}" : "";
        // All values go into one line per node, so a comparison that fails shows the node's name
        // beside the numbers that differ.
        return $"{node.Name} {box.WorldPosition} {box.Pivot} {box.AnchorMin} {box.AnchorMax} {box.AnchoredPosition} {box.Scale} {extra} "
            + $"{node.Get<Text>()?.Anchor} {node.Get<Image>()?.FillOrigin} {node.Get<Slider>()?.Direction} {node.Get<ReverseImage>()?.FlipHorizontal}";
    })];

    [Fact]
    public void A_row_goes_to_arabic_and_back_to_the_same_numbers()
    {
        var row = Game.World.Assets.Instantiate("Prefabs/Demo/PlayerRow", stage.Canvas)!;
        Game.Step();
        var drawn = Numbers(row);
        // Keyed by name, so the children of the row need different names.
        var places = row.Children.ToDictionary(part => part.Name, Middle);
        Speak(eLanguageType.Arabic);
        var arabic = Numbers(row);
        // The canvas is centred on zero, so a mirrored middle has the same X with the opposite
        // sign.
        foreach (var part in row.Children) Assert.Equal(-places[part.Name].X, Middle(part).X, 0.01f);
        Assert.Equal(Anchor.MiddleRight, row.Find<Text>("Name")!.Anchor);
        Assert.True(row.Find("Gold/Coin")!.Box.WorldPosition.X > row.Find("Gold/Amount")!.Box.WorldPosition.X);

        Speak(eLanguageType.Spanish);
        // Compared as text without a tolerance: a switch there and back may not leave even a small
        // drift.
        Assert.Equal(drawn, Numbers(row));
        // What sleeps catches up when it wakes.
        row.ActiveSelf = false;
        Speak(eLanguageType.Arabic);
        Assert.Equal(drawn, Numbers(row));
        row.ActiveSelf = true;
        Game.Step();
        Assert.Equal(arabic, Numbers(row));

        // Rows of a list are copies of one that may stand mirrored.
        var copy = row.Copy(stage.Canvas);
        Game.Step();
        // The copy's root gets a second "(Clone)" in its name; that is folded away so that only
        // the placement is compared.
        Assert.Equal(arabic, Numbers(copy).Select(line => line.Replace("(Clone)(Clone)", "(Clone)")));
        Speak(eLanguageType.English);
        // The copy was made while mirrored, yet it has to find the unmirrored numbers and not take
        // its first state for them.
        Assert.Equal(drawn, Numbers(copy).Select(line => line.Replace("(Clone)(Clone)", "(Clone)")));

        static Vector3 Middle(SceneObject part) => part.Box.PointToWorld(new(part.Box.Rect.Center, 0));
    }

    /// <summary>
    /// The anchors swap sides: the new minimum X is 1 minus the old maximum and the reverse, while
    /// Y stays. So 0.25 to 0.5 becomes 0.5 to 0.75.
    /// </summary>
    [Theory]
    [InlineData("0 1", "0 1", "1 1", "1 1")]
    [InlineData("1 0.5", "1 0.5", "0 0.5", "0 0.5")]
    [InlineData("0 0", "0 1", "1 0", "1 1")]
    [InlineData("0 1", "1 1", "0 1", "1 1")]
    [InlineData("0.25 0.3", "0.5 0.3", "0.5 0.3", "0.75 0.3")]
    public void A_box_hangs_on_the_other_side(string min, string max, string mirroredMin, string mirroredMax)
    {
        var changes = 0;
        var helper = stage.Add<RectReverseHelper>("Box", new(120, -40), made =>
        {
            (made.Box.AnchorMin, made.Box.AnchorMax, made.Box.Pivot) = (Read(min), Read(max), new(0.2f, 1));
            made.m_reverseOffset = new(10, 5);
            made.OnRectChange += () => changes++;
        });
        Speak(eLanguageType.Arabic);
        var box = helper.Box;
        // X is negated before the offset is added: -120 + 10 = -110. Y only gets the offset: -40 +
        // 5 = -35. The pivot goes from 0.2 to 1 - 0.2 = 0.8.
        Assert.Equal((Read(mirroredMin), Read(mirroredMax), new Vector2(-110, -35)), (box.AnchorMin, box.AnchorMax, box.AnchoredPosition));
        Assert.Equal(0.8f, box.Pivot.X, 0.0001f);
        Assert.Equal(2, changes);

        static Vector2 Read(string text) => new(float.Parse(text.Split(' ')[0]), float.Parse(text.Split(' ')[1]));
    }
}
