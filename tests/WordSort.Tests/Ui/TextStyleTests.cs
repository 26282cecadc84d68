using Engine;

namespace WordSort.Tests;

public sealed class TextStyleTests : IDisposable
{
    readonly Headless game = new();
    readonly SceneObject node;
    readonly Text text;

    public TextStyleTests()
    {
        var canvas = SceneObject.Create("Canvas");
        canvas.Add<Canvas>();
        canvas.Add<TouchReceiver>();
        node = SceneObject.Create("Node", canvas);
        node.Box.SizeDelta = new(600, 100);
        text = node.Add<Text>();
    }

    public void Dispose() => game.Dispose();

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
    public void Letters_on_a_circle_stand_upright_in_the_middle_and_lean_outward_at_the_ends()
    {
        text.Content = "IIIII";
        var circle = node.Add<CircleText>();
        circle.radius = 300;
        var letters = new TextQuad[5];
        for (var i = 0; i < 5; i++)
        {
            var box = text.Layout.RectOf(i);
            letters[i] = new TextQuad { TopLeft = new(box.Left, box.Top), TopRight = new(box.Right, box.Top), BottomLeft = new(box.Left, box.Bottom), BottomRight = new(box.Right, box.Bottom) };
        }
        var flat = letters.ToArray();
        ((ITextEffect)circle).Change(letters, text.Layout);
        Assert.Equal(flat[2].TopLeft.Y, letters[2].TopLeft.Y, 0.1f);
        Assert.Equal(letters[0].TopLeft.Y, letters[4].TopRight.Y, 0.1f);
        Assert.True(letters[0].Center.Y > letters[1].Center.Y && letters[1].Center.Y > letters[2].Center.Y);
        Assert.True(letters[0].TopLeft.X < letters[0].BottomLeft.X && letters[4].TopRight.X > letters[4].BottomRight.X);
        circle.radius = 0;
        letters = flat.ToArray();
        ((ITextEffect)circle).Change(letters, text.Layout);
        Assert.Equal(flat, letters);
    }

    [Fact]
    public void A_link_tells_its_number()
    {
        text.Content = "<link>IIII</link>";
        var heard = new List<int>();
        node.Add<TextClick>().AddClickCallBack(heard.Add);
        game.Step();
        game.Tap("Canvas/Node");
        text.Content = "IIII";
        game.Tap("Canvas/Node");
        Assert.Equal([0], heard);
    }

    [Fact]
    public void A_box_grows_with_its_text_up_to_a_limit()
    {
        node.Add<SizeFitter>().Horizontal = Fit.Preferred;
        node.Add<TextMaxWidth>().maxWidth = 200;
        text.Content = "Ida";
        game.Step();
        Assert.Equal(text.PreferredSize(0), node.Box.Width);
        text.Content = "Maximilian von Hohenstein";
        game.Step();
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
