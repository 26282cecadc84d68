/*
 * Checks the choice of language and all that depends on it: texts, layout, nicknames, number signs
 * and the language window. Open makes a game on the same folder each time, so a test can close one
 * and open the next to see what was kept. WriteTable puts a table of the test's own before that of
 * the game; it has to be there before the language is first read. Some tests build scene objects
 * under a Canvas and look at how they change when the language does.
 */
using System.Numerics;
using Engine;
using static WordSort.eLanguageType;

namespace WordSort.Tests;

public sealed partial class LanguageTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("languages").FullName;
    Headless game;

    public LanguageTests() => game = Open();

    /// <summary>
    /// The game is closed before its folder is deleted, as it may still hold files there.
    /// </summary>
    public void Dispose()
    {
        game.Dispose();
        Directory.Delete(folder, true);
    }

    /// <summary>A device that speaks German, and a folder whose tables come before the game's.</summary>
    Headless Open() => new(new WorldSettings
    {
        OpenData = () => new DataFolder(Path.Combine(folder, "data")),
        Device = new Device(new DeviceInfo("Game", "game", "0") { Region = "DE" }),
        AssetFolders = [Path.Combine(AppContext.BaseDirectory, "assets"), Path.Combine(folder, "assets")],
    });

    static LangMgr Languages => LangMgr.Instance;

    void WriteTable(string name, string json)
    {
        var path = Path.Combine(folder, "assets", LangMgr.ConfigPath);
        Directory.CreateDirectory(path);
        File.WriteAllText(Path.Combine(path, name + ".json"), json);
    }

    /// <summary>
    /// The receiver is needed for taps to reach the buttons below this canvas.
    /// </summary>
    SceneObject Canvas()
    {
        var canvas = SceneObject.Create("Canvas");
        canvas.Add<Canvas>();
        canvas.Add<TouchReceiver>();
        return canvas;
    }

    [Fact]
    public void The_game_speaks_English_until_the_player_picks_a_language_and_keeps_that()
    {
        var told = new List<eLanguageType>();
        EventManager.Instance.languageChanged.AddListener(told.Add);
        Assert.Equal(English, Languages.CurLang);
        Languages.SetLanguage(English);
        Languages.SetLanguage(Spanish);
        Languages.SetLanguage(Spanish);
        // English was already in use, yet picking it for the first time is told. Picking Spanish a
        // second time is not.
        Assert.Equal([English, Spanish], told);

        game.Dispose();
        game = Open();
        // The new game reads the saved choice: Spanish, with 7 put into the placeholder.
        Assert.Equal("Nivel 7", Languages.GetUIText("Home_Btn_Level", 7));

        // 99 is no language of the enum, so the next start must fall back to English and log no
        // error.
        PlayerPrefsUtils.SetInt("UserLanguage", 99);
        PlayerPrefsUtils.Save();
        game.Dispose();
        game = Open();
        Assert.Equal(English, Languages.CurLang);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_broken_table_or_placeholder_spoils_only_its_own_texts()
    {
        // The first text has a brace that is never closed, so it cannot be formatted and is shown
        // as written. The number 3 is read as a text, and "third", which is not in the table,
        // shows its key.
        WriteTable("GermanUI", """{ "first": "Noch {0} von {1", "second": "Zwei", "number": 3 }""");
        WriteTable("GermanToast", "{ \"cut");
        var canvas = Canvas();
        var texts = new[] { "first", "second", "number", "third" }.Select(key =>
        {
            var node = SceneObject.Create(key, canvas);
            var text = node.Add<UIText>();
            node.Add<TextLocalize>().SetTextKey(key, 5);
            return text;
        }).ToArray();
        Languages.SetLanguage(German);
        Assert.Equal(["Noch {0} von {1", "Zwei", "3", "third"], texts.Select(text => text.Content));
        // The cut table gives empty texts for toasts only; those of the window table above are
        // untouched.
        Assert.Equal("", Languages.GetToastText("no_net_tip"));
        Assert.Equal(2, game.Errors.Count());
        // Asking for this kind of text gives an empty one as well and adds a third error.
        Assert.Equal("", Languages.GetText(eTranslateType.Country, "anything"));
        Assert.Equal(3, game.Errors.Count());
    }

    [Fact]
    public void A_text_is_laid_out_from_the_right_in_Arabic_and_as_designed_in_the_others()
    {
        var node = SceneObject.Create("text", Canvas());
        (node.Box.Pivot, node.Box.AnchoredPosition) = (new(0.2f, 1), new(30, 40));
        var text = node.Add<UIText>();
        text.Anchor = Anchor.LowerLeft;
        // Written on before it was ever active.
        node.ActiveSelf = false;
        var local = node.Add<TextLocalize>();
        local.SetTextKey("Home_Btn_Level", 3);
        node.ActiveSelf = true;
        // Taken in English, after the text has become active, as the measure for the way back from
        // Arabic.
        var designed = Look();
        Assert.Equal("Level 3", text.Content);

        Languages.SetLanguage(Arabic);
        local.SetArgs("Ada");
        local.SetArgs("4");
        // Mirrored: left becomes right, the pivot goes from 0.2 to 1 - 0.2 = 0.8, and the scale
        // turns negative. The position stays. French must undo all of it.
        Assert.Equal((Anchor.LowerRight, new Vector2(0.8f, 1), new Vector2(30, 40), -1f, TextDirection.RightToLeft), Look());
        Languages.SetLanguage(French);
        // The later SetArgs replaces the earlier one, and its value outlives the change of
        // language.
        Assert.Equal(("Niveau 4", designed), (text.Content, Look()));

        local.isForceAlign = true;
        Languages.SetLanguage(Arabic);
        // With isForceAlign the anchor is MiddleRight, not the mirrored LowerRight of before.
        Assert.Equal(Anchor.MiddleRight, text.Anchor);
        node.DestroyNow();
        Languages.SetLanguage(English);
        // The destroyed text keeps its Arabic content, so it no longer listens to changes of
        // language.
        Assert.Equal("المستوى 4", text.Content);

        (Anchor, Vector2, Vector2, float, TextDirection) Look() => (text.Anchor, node.Box.Pivot, node.Box.AnchoredPosition, node.Box.Scale.X, text.Direction);
    }

    [Fact]
    public void Who_has_no_name_gets_a_friendly_one_that_follows_from_the_seed()
    {
        foreach (var lang in Enum.GetValues<eLanguageType>())
        {
            Languages.SetLanguage(lang);
            // The factor makes the seeds larger than 32 bits can hold. 2000 of them share 100 to
            // 200 names, so different players may well have the same one.
            var names = Enumerable.Range(1, 2000).Select(seed => Languages.GetRandomNickname(seed * 10_000_000_007)).ToArray();
            Assert.InRange(names.Distinct().Count(), 100, 200);
            // The range begins at 1, so index 7 belongs to seed 8; the same seed must give the
            // same name again.
            Assert.Equal(names[7], Languages.GetRandomNickname(8 * 10_000_000_007));
            // Seed 0 stands for no seed: the name is drawn anew each time, and 20 draws must bring
            // more than five different ones.
            Assert.True(Enumerable.Range(0, 20).Select(_ => Languages.GetRandomNickname(0)).Distinct().Count() > 5);
        }
        WriteTable("PortugueseEpisodes", "{}");
        game.Dispose();
        game = Open();
        // With an empty table in place before the game opens, seed 1 still gets a name instead of
        // an empty text.
        Assert.Equal("Mechanic", Languages.GetRandomNickname(1));
    }

    /// <summary>
    /// German writes a comma. Arabic keeps the point, because its numbers are shown here with the
    /// digits 0 to 9.
    /// </summary>
    [Theory]
    [InlineData(English, "x1.4")]
    [InlineData(German, "x1,4")]
    [InlineData(Arabic, "x1.4")]
    public void A_multiplier_has_the_sign_that_belongs_to_its_digits(eLanguageType lang, string shown)
    {
        Languages.SetLanguage(lang);
        Assert.Equal(shown, Languages.GetMultiplier(1.4f));
    }

    [Fact]
    public void One_press_in_the_language_window_changes_a_live_screen()
    {
        var canvas = Canvas();
        var title = SceneObject.Create("title", canvas);
        var text = title.Add<UIText>();
        title.Add<TextLocalize>().SetTextKey("quit_title");
        var window = game.World.Assets.Instantiate("Prefabs/Setting/UI/ChangeLanguageUI", canvas)!;
        // The taps below find the window by this name in their path.
        window.Name = "Window";
        window.Get<ChangeLanguageUI>()!.Display(default);
        game.Run(0.5);
        Assert.Equal("English", Marked());
        game.Tap("Canvas/Window/Panel/Buttons/English");
        // Picking the language that is already marked leaves the window open.
        Assert.True(window.Active);
        game.Tap("Canvas/Window/Panel/Buttons/German");
        // One tap moves the mark and rewrites the title, which was on the screen before the
        // window.
        Assert.Equal(("German", "Level verlassen?"), (Marked(), text.Content));
        Assert.Empty(game.Errors);

        // Assert.Single also makes sure that exactly one button bears an active mark.
        string Marked() => Assert.Single(window.Find("Panel/Buttons")!.Children, button => button.Find("Mark")!.ActiveSelf).Name;
    }
}
