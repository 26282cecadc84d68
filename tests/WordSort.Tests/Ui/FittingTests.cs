/*
 * Checks on a Stage how interface parts adapt: a panel to the advertising banner, and a popup to
 * its colour and the player's language. Both tests change outside state, by an event or through
 * LangMgr, and then read the component.
 */
using System.Numerics;
using Engine;

namespace WordSort.Tests;

public sealed partial class FittingTests
{
    [Fact]
    public void The_banner_lifts_what_stands_above_it()
    {
        using var stage = new Stage();
        var ads = new AdsModule();
        ModuleCenter.Instance.Register(ads);
        var panel = stage.Add<AdaptADBanner>("Panel", new(5, 10));
        Set(true);
        // The open banner adds 135 to Y, from 10 to 145, and leaves X alone.
        Assert.Equal(new Vector2(5, 145), panel.Box.AnchoredPosition);
        panel.Owner.ActiveSelf = false;
        // The panel sleeps while the banner closes, so it has to come back to its first place on
        // waking.
        Set(false);
        panel.Owner.ActiveSelf = true;
        Assert.Equal(new Vector2(5, 10), panel.Box.AnchoredPosition);

        void Set(bool open)
        {
            ads.IsSuccessOpenBanner = open;
            EventDefine.BannerAdStateChange.Invoke();
        }
    }

    [Theory]
    [InlineData(PopBgColor.Red, true)]
    [InlineData(PopBgColor.Green, false)]
    public void A_popup_has_its_plate_and_a_title_in_the_players_language(PopBgColor color, bool changed)
    {
        using var stage = new Stage();
        var title = stage.Add<UIText>("Title");
        title.Owner.Add<TextLocalize>();
        var popup = stage.Add<PopBg>("Plate", set: made => (made.popBg, made.Title, made.BgColor, made.DefaultTitle) = (made.Get<Image>(), title, color, "Hello"));
        Assert.Equal(("Hello", changed), (title.Content, popup.popBg!.Sprite != null));
        popup.SetTitleKey("quit_title");
        Assert.Equal(LangMgr.Instance.GetUIText("quit_title"), title.Content);
        // The title was set by key, so it has to follow a later change of language without another
        // SetTitleKey.
        LangMgr.Instance.SetLanguage(eLanguageType.German);
        Assert.Equal(LangMgr.Instance.GetUIText("quit_title"), title.Content);
        Assert.NotEqual("", title.Content);
    }
}
