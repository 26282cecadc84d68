/*
 * Checks text styling and sizing on a single node that starts 600 wide. Each test adds the
 * components it needs next to the Text and reads the result from the Text or its box.
 */
using Engine;

namespace WordSort.Tests;

public sealed partial class TextStyleTests : IDisposable
{
    readonly Stage stage = new();
    readonly SceneObject node;
    readonly Text text;

    public TextStyleTests()
    {
        node = SceneObject.Create("Node", stage.Canvas);
        node.Box.SizeDelta = new(600, 100);
        text = node.Add<Text>();
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_title_of_its_own_outlives_a_change_of_language()
    {
        text.Outline = 3;
        var title = node.Add<ComDoubleText>();
        title.SetText("500 coins", ComDoubleStyle.Default);
        // The Default style leaves the outline set earlier alone and adds no gradient.
        Assert.Equal((3, null), (text.Outline, text.Gradient));
        title.SetTitleStyles(ComDoubleStyle.MallYellowDeepRed);
        Assert.NotNull(text.Gradient);
        Assert.Equal(Color.Parse("#8f3829"), text.OutlineColor);
        LangMgr.Instance.SetLanguage(eLanguageType.Arabic);
        Assert.Equal("500 coins", text.Content);
    }

    [Fact]
    public void A_box_grows_with_its_text_up_to_a_limit()
    {
        node.Add<SizeFitter>().Horizontal = Fit.Preferred;
        node.Add<TextMaxWidth>().maxWidth = 200;
        text.Content = "Ida";
        // The box is fitted during a frame, so its width is right only after a step.
        stage.Game.Step();
        Assert.Equal(text.PreferredSize(0), node.Box.Width);
        text.Content = "Maximilian von Hohenstein";
        stage.Game.Step();
        // The longer name would need more than 200, so maxWidth wins over the preferred width.
        Assert.Equal(200, node.Box.Width);
    }
}
