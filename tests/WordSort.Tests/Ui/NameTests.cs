/*
 * Tests CommonNickText, which shows a player's name in the look of a facade and shortens it to a
 * width. The constructor loads the emoji table and then the prefab; each ShowNick call may switch
 * to another EmojiText below it, so the tests read the current one through Shown every time.
 * Visible gives the part of the text that is really drawn, which the tests compare with the name
 * as typed.
 */
using Engine;

namespace WordSort.Tests;

public sealed class NameTests : IDisposable
{
    /// <summary>
    /// One visible letter of eleven UTF-16 units: four people and three joiners. A cut by units
    /// could tear it apart.
    /// </summary>
    const string Family = "👨‍👩‍👧‍👦";

    readonly Headless game = new();
    readonly CommonNickText nick;
    readonly SceneObject place;

    public NameTests()
    {
        EmojiHelper.Init();
        place = game.World.Assets.Instantiate("Prefabs/Common/TextCommon/CommonNickText")!;
        nick = place.Get<CommonNickText>()!;
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Single also checks that exactly one look is active at a time.
    /// </summary>
    EmojiText Shown => place.GetInChildren<EmojiText>().Single(text => text.Owner.Active);

    /// <summary>
    /// VisibleCount counts letters, not chars, so the lengths of the visible letters are added up
    /// to find where to cut the string.
    /// </summary>
    string Visible => Shown.Layout.Text[..Shown.Layout.Characters[..Shown.Layout.VisibleCount].ToArray().Sum(letter => letter.Length)];

    /// <summary>
    /// Pairs of typed and expected text. Markup stays literal, and only braces with a known code
    /// turn into emoji: {31-20e3} works with or without fe0f, whereas {you}, the unknown pair
    /// {1f600-1f600} and {110000}, beyond the last Unicode code point, stay as typed.
    /// </summary>
    public static TheoryData<string, string> Names => new()
    {
        { "Emilia", "Emilia" },
        { "", "" },
        { "Žofie Ångström", "Žofie Ångström" },
        { "ليلى 2024 Queen", "ليلى 2024 Queen" },
        { $"Zoe {Family} 🇪🇬👩🏽‍🚀", $"Zoe {Family} 🇪🇬👩🏽‍🚀" },
        { "<color=red><size=900>Boss", "<color=red><size=900>Boss" },
        { "<sprite=parts/icon-coin>", "<sprite=parts/icon-coin>" },
        { "<b>{1f600}</b> {1F1FA-1F1F8}", "<b>😀</b> 🇺🇸" },
        { "{2764}{31-20e3}{31-fe0f-20e3}", "❤️1️⃣1️⃣" },
        { "{a{1f600} {} {you} {1f600-1f600} {110000}", "{a😀 {} {you} {1f600-1f600} {110000}" },
        { string.Concat(Enumerable.Repeat(Family + "🇩🇪👍🏿", 9)), string.Concat(Enumerable.Repeat(Family + "🇩🇪👍🏿", 9)) },
        { new string('W', 500), new string('W', 500) },
        { "عبدالرحمن الطويل بن محمد", "عبدالرحمن الطويل بن محمد" },
    };

    [Theory]
    [MemberData(nameof(Names))]
    public void Every_name_is_shown_as_it_was_typed_and_cut_between_letters(string name, string expected)
    {
        foreach (var facade in new[] { 1, 2, 270001 })
        {
            // Without a width limit the full name has to be visible. Its layout is kept as the
            // measure for the narrower ones below.
            nick.ShowNick(name, facade, isText: true);
            Assert.Equal(expected, Visible);
            var whole = Shown.Layout;

            foreach (var width in new[] { 120, 233, 0 })
            {
                nick.ShowNick(name, facade, width);
                var layout = Shown.Layout;
                // A plate takes its share.
                var room = Math.Max(1, (width > 0 ? width : 400) - 2 * ((Shown as GoldName)?.Margin ?? 0));
                // A width of 0 falls back to 400, and a golden name loses its margin on both
                // sides. The lower bound of 40 allows for very small rooms.
                Assert.InRange(layout.Width, 0, Math.Max(room, 40) + 0.1f);
                Assert.Equal(whole.PreferredWidth > room, layout.Truncated);
                // What is left are whole letters of the name, and it is no less than what fits.
                Assert.StartsWith(Visible, expected, StringComparison.Ordinal);
                // The cut has to fall on the start of a letter or at the very end, never inside an
                // emoji.
                Assert.Contains(Visible.Length, whole.Characters.ToArray().Select(letter => letter.Start).Append(expected.Length));
                // A shortened name may leave at most 60 of its room unused.
                if (layout.Truncated) Assert.InRange(layout.Width, room - 60, float.MaxValue);
            }
        }
    }

    [Fact]
    public void A_look_is_made_once_and_an_unknown_one_is_plain()
    {
        nick.ShowNick("Ida", 2);
        var gold = Shown;
        Assert.IsType<GoldName>(gold);
        nick.ShowNick("Ida", 77);
        Assert.Equal("DefaultText", Shown.Owner.Name);
        // A facade whose prefab cannot be found falls back to the plain look and still shows the
        // name.
        nick.ShowNick("Luca", new NameFacadeCfg(5, eNameFacadeType.Activity, 0, "Prefabs/Nowhere"));
        Assert.Equal(("DefaultText", "Luca"), (Shown.Owner.Name, Shown.Content));
        nick.ShowNick("Noor", 2);
        // Going back to facade 2 brings the same object with new text.
        Assert.Same(gold, Shown);
        Assert.Equal("Noor", Shown.Content);
    }

    [Fact]
    public void In_Arabic_names_start_at_the_right()
    {
        nick.ShowNick("Ida", 2);
        LangMgr.Instance.SetLanguage(eLanguageType.Arabic);
        // The anchor changes with the language alone, without another ShowNick.
        Assert.Equal(Anchor.MiddleRight, Shown.Anchor);
        nick.ShowNick("Ida", 1);
        Assert.Equal(Anchor.MiddleRight, Shown.Anchor);
        Assert.Equal(1, Shown.Box.Scale.X);

        // Below a parent that is mirrored, the name is mirrored back into the same place.
        nick.isReverseUI = true;
        Shown.Box.Pivot = new(0.2f, 0.5f);
        nick.ShowNick("Ida", 1);
        // The scale of -1 cancels the parent's mirroring, so the letters read normally. It returns
        // to 1 once the language is no longer mirrored.
        Assert.Equal(-1, Shown.Box.Scale.X);
        LangMgr.Instance.SetLanguage(eLanguageType.German);
        Assert.Equal((Anchor.MiddleLeft, 1), (Shown.Anchor, Shown.Box.Scale.X));
    }

    [Fact]
    public void The_light_runs_over_golden_names_and_rests()
    {
        nick.ShowNick("Ida", 2);
        game.Run(0.5);
        // Half a second in, the light is on its way; at 1.5 s it is at -1, off the text.
        Assert.InRange(Shown.LightPosition, 0.3f, 0.6f);
        game.Run(1);
        Assert.Equal(-1, Shown.LightPosition);
    }
}
