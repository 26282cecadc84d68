/*
 * Taps on a text node to see what its links report or open, and changes its shadow colour by named
 * colours. The node and its text are shared by all steps of a test, so each step sets the content
 * it needs.
 */
using Engine;

namespace WordSort.Tests;

public sealed partial class TextStyleTests
{
    [Fact]
    public void A_link_tells_its_number()
    {
        text.Content = "<link>IIII</link>";
        var heard = new List<int>();
        node.Add<TextClick>().AddClickCallBack(heard.Add);
        stage.Game.Step();
        stage.Game.Tap("Canvas/Node");
        // The same letters without a link: this tap must add nothing to heard.
        text.Content = "IIII";
        stage.Game.Tap("Canvas/Node");
        Assert.Equal([0], heard);
    }

    [Fact]
    public void A_link_opens_its_address_and_not_again_with_the_second_click_of_two()
    {
        node.Add<LinkOpener>();
        // The second tap comes 0.2 seconds after the first and opens nothing. The third comes 0.2
        // seconds after that and does open, so an ignored tap doesn't hold off the next.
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
    public void Only_a_text_with_a_shadow_colour_takes_another()
    {
        var shadow = node.Add<CommonShadowText>();
        text.ShadowColor = Color.White;
        shadow.ChangeColor(CommonShadowColor.GameRed);
        Assert.Equal(Color.White, text.ShadowColor);
        // With a default shadow set, the same call that did nothing above now takes effect.
        shadow.DefaultShadow = CommonShadowColor.TitleBlue;
        shadow.ChangeColor(CommonShadowColor.GameRed);
        Assert.Equal(Color.Parse("#7f1119"), text.ShadowColor);
    }
}
