using Engine;

namespace WordSort.Tests;

public sealed class TextStyleTests : IDisposable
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
        Assert.Equal((3, null), (text.Outline, text.Gradient));
        title.SetTitleStyles(ComDoubleStyle.MallYellowDeepRed);
        Assert.NotNull(text.Gradient);
        Assert.Equal(Color.Parse("#8f3829"), text.OutlineColor);
        LangMgr.Instance.SetLanguage(eLanguageType.Arabic);
        Assert.Equal("500 coins", text.Content);
    }

    [Fact]
    public void A_link_tells_its_number()
    {
        text.Content = "<link>IIII</link>";
        var heard = new List<int>();
        node.Add<TextClick>().AddClickCallBack(heard.Add);
        stage.Game.Step();
        stage.Game.Tap("Canvas/Node");
        text.Content = "IIII";
        stage.Game.Tap("Canvas/Node");
        Assert.Equal([0], heard);
    }

    [Fact]
    public void A_link_opens_its_address_and_not_again_with_the_second_click_of_two()
    {
        node.Add<LinkOpener>();
        var opened = new[] { ("https://a.example/", 1), ("https://b.example/", 0.2), ("https://c.example/", 0.2) }.Select(link =>
        {
            text.Content = $"<link={link.Item1}>IIII</link>";
            stage.Game.Run(link.Item2);
            stage.Game.Tap("Canvas/Node");
            return stage.Game.World.Device.OpenedAddress?.Host;
        }).ToList();
        Assert.Equal(["a.example", "a.example", "c.example"], opened);
    }

    [Fact]
    public void A_box_grows_with_its_text_up_to_a_limit()
    {
        node.Add<SizeFitter>().Horizontal = Fit.Preferred;
        node.Add<TextMaxWidth>().maxWidth = 200;
        text.Content = "Ida";
        stage.Game.Step();
        Assert.Equal(text.PreferredSize(0), node.Box.Width);
        text.Content = "Maximilian von Hohenstein";
        stage.Game.Step();
        Assert.Equal(200, node.Box.Width);
    }

    [Fact]
    public void Only_a_text_with_a_shadow_colour_takes_another()
    {
        var shadow = node.Add<CommonShadowText>();
        text.ShadowColor = Color.White;
        shadow.ChangeColor(CommonShadowColor.GameRed);
        Assert.Equal(Color.White, text.ShadowColor);
        shadow.DefaultShadow = CommonShadowColor.TitleBlue;
        shadow.ChangeColor(CommonShadowColor.GameRed);
        Assert.Equal(Color.Parse("#7f1119"), text.ShadowColor);
    }
}
