/*
 * Turns names from the command line into picture files. The public Draw takes each name through
 * its local Draw, which splits off size and language, builds a fresh headless game and asks Films,
 * then the private Draw, for the image. The private Draw looks for a prepared state in known, then
 * for a dormant window, a window, a scene and a template, and takes the first that fits. A
 * prepared state only drives the game; drawing comes after it returns. Names that can't be found
 * and errors of the game are counted and decide the exit code.
 */
using System.Numerics;
using Engine;
using SkiaSharp;

namespace WordSort;

/// <summary>
/// Draws screens without a window: "App shot NAME...", to artifacts/NAME.png. Other names are windows, as in <see cref="UIDataDefine"/>,
/// templates or scenes.
/// "NAME-de" draws in German, "NAME@1920" on a screen of that height, "NAME@1280x720" a whole window.
/// </summary>
static partial class Shots
{
    /// <summary>
    /// Names ignore no case and must be unique across the spread lists, since the constructor
    /// throws on a duplicate key. The entries in braces are set by index, so one of them would
    /// silently replace a listed state of the same name.
    /// </summary>
    static readonly Dictionary<string, Action<Headless>> known = new([
        .. LanguageShots.All,
        .. HomeShots.All,
        .. LevelShots.All,
        .. EndingShots.All,
        .. GuideShots.All,
        .. DailyShots.All,
        .. RankingShots.All,
        .. SeasonShots.All,
        .. ContestShots.All,
        .. AccountShots.All,
        .. ProfileShots.All,
        .. SupportShots.All,
        .. ShopShots.All,
        .. GiftShots.All,
        .. AdvertShots.All,
        .. ToolShots.All,
    ])
    {
        ["splash"] = game =>
        {
            game.World.Scenes.Load("Launch");
            game.Run(0.3);
        },
        ["loading"] = game =>
        {
            game.World.Scenes.Load("Launch");
            // "Launch" moves on to "Loading" by itself, so this waits for the change instead of
            // loading the second scene directly.
            game.RunUntil(() => game.World.Scenes.Active.Name == "Loading");
            game.Run(0.3);
        },
        ["demo"] = game => Enter(game, "Demo"),
        ["tips"] = game => Tips(game, 1, 2, 4, 6, 9, 10, 12),
        ["tips-other"] = game => Tips(game, 3, 5, 7, 8, 11),
        ["demo-popup"] = game =>
        {
            Enter(game, "Demo");
            game.Tap("Canvas/Samples/Popups");
            game.Run(1);
        },
        ["popups"] = WindowShots.Popups,
        ["pieces"] = PieceShots.Level,
        ["pieces-ending"] = PieceShots.Ending,
        ["notice"] = WindowShots.Notice,
        ["lives"] = WindowShots.Lives,
        ["coins"] = game => WindowShots.Collect(game, 1.2),
        ["coins-fly"] = game => WindowShots.Collect(game, 1.75),
        ["title"] = WindowShots.Title,
        ["waiting"] = game => WindowShots.Show(game, UIDataDefine.NetLoadingUI),
        ["loading-start"] = game => WindowShots.Show(game, UIDataDefine.LoadingUI, 4),
        ["loading-lobby"] = game => WindowShots.Show(game, UIDataDefine.LoadingUI, 1),
        ["texts"] = TextShots.Show,
        ["widgets"] = game => Enter(game, "Widgets"),
        ["motion"] = game =>
        {
            game.World.Scenes.Load("Motion");
            game.Run(0.2);
            game.Tap("Canvas/Pop");
        },
        ["widgets-in-use"] = game =>
        {
            game.World.Scenes.Load("Widgets");
            game.Step();
            game.Tap("Canvas/Page/Tabs/Region");
            var list = game.World.Find("Canvas/Page/List")!;
            // Jumps to row 4998, close to row 5003, which the next line looks up and clicks
            // without a null check.
            list.Get<RecyclingList>()!.JumpTo(4998, margin: -60);
            list.Get<RecyclingList>()!.Find(5003)!.Get<Button>()!.Click();
            // No release follows, so the button is still held when the picture is drawn.
            game.Press("Canvas/Page/Buttons/Play", finger: 1);
            game.Tap("Canvas/Page/Names/Latin");
            game.Send(new TextInput("Ida سلام عليكم"));
            for (var i = 0; i < 5; i++) game.Send(new KeyInput(Key.Right, Shift: true, Command: false));
        },
        ["controls"] = game =>
        {
            Enter(game, "Controls");
            game.Tap("Canvas/Buttons/Let go");
            game.Press("Canvas/Buttons/Held Play", finger: 1);
            // A finger of its own keeps this button down together with the one pressed before.
            game.Press("Canvas/Buttons/Held Account", finger: 2);
            game.Run(0.1);
        },
        ["controls-arabic"] = game =>
        {
            Enter(game, "Controls");
            // The language changes after the scene is up, so the picture shows how controls that
            // already exist take it on.
            LangMgr.Instance.SetLanguage(eLanguageType.Arabic);
            game.Run(0.2);
        },
    };

    /// <summary>Several at once, which players never see.</summary>
    static void Tips(Headless game, params int[] spots)
    {
        // "tips" and "tips-other" share spots 1 to 12 between them, each spot once. No time passes
        // between the openings, so the tips of one picture are all equally far along.
        Enter(game, "Tips");
        foreach (var spot in spots) game.World.Find($"Canvas/Spots/{spot}")!.Get<DemoTip>()!.Open();
        game.Run(0.5);
    }

    static void Enter(Headless game, string scene)
    {
        // Loading alone shows the first moment of a scene; the second that follows lets it settle.
        game.World.Scenes.Load(scene);
        game.Run(1);
    }

    /// <summary>On a wall of the game's, as most of them stand.</summary>
    static void Show(Headless game, Template template)
    {
        var canvas = SceneObject.Create("Canvas");
        canvas.Add<Canvas>();
        // Anchors from zero to one with no extra size stretch the wall over the whole canvas. It
        // gets its parent before the template does, so it comes first among the children and lies
        // behind.
        var wall = new SceneObject("Wall");
        (wall.Box.AnchorMin, wall.Box.AnchorMax, wall.Box.SizeDelta) = (Vector2.Zero, Vector2.One, Vector2.Zero);
        wall.Add<Image>().Sprite = game.World.Assets.Sprite("scenery/wall");
        wall.SetParent(canvas);
        template.Instantiate(canvas);
        game.Run(1);
    }

    /// <summary>The windows that the game never opens, where they are part of the build.</summary>
    static partial void FindDormant(string screen, ref Action<Headless>? show);

    static SKImage Draw(string screen, Headless game, int[] window)
    {
        // A miss leaves show null, and FindDormant may fill it. In a build without a body for that
        // partial method the call vanishes, show stays null and the search goes on below.
        if (!known.TryGetValue(screen, out var show)) FindDormant(screen, ref show);
        if (show != null) show(game);
        else if (typeof(UIDataDefine).GetField(screen)?.GetValue(null) is UIData data) WindowShots.Show(game, data);
        else if (game.World.Assets.Template("Scenes/" + screen) != null) Enter(game, screen);
        else if (game.World.Assets.Template(screen) is { } template) Show(game, template);
        else throw new FileNotFoundException($"There is no picture, window, scene or template \"{screen}\". Perhaps {string.Join(", ", Near(screen, game.World.Assets))}?");
        // Two numbers ask for the whole window at that size. With one or none the screen alone is
        // drawn, whose height was settled when the game was built.
        return window is [var width, var height] ? game.DrawWindow(width, height) : game.Draw();
    }

    /// <summary>The names that share the most pairs of letters with a wrong one.</summary>
    static IEnumerable<string> Near(string wrong, Assets assets)
    {
        // Scene paths lose their "Scenes/" prefix here because the private Draw puts it back, so
        // each suggestion can be typed as it stands.
        var names = known.Keys.Concat(Films.Names).Concat(typeof(UIDataDefine).GetFields().Select(window => window.Name))
            .Concat(assets.List("Scenes", Template.Kind).Select(path => path["Scenes/".Length..])).Concat(assets.List("Prefabs", Template.Kind));
        // Twice the shared pairs over the sum of both lengths. "cons" and "coins" share "co" and
        // "ns", which gives 4 / 9 or 0.44. Intersect counts a repeated pair once, and the 2f keeps
        // the division from being cut to whole numbers.
        return names.Distinct().OrderByDescending(name => 2f * Pairs(name).Intersect(Pairs(wrong)).Count() / (name.Length + wrong.Length)).Take(4);

        static IEnumerable<string> Pairs(string name) => name.ToLowerInvariant().Zip(name.ToLowerInvariant().Skip(1), (one, next) => $"{one}{next}");
    }

    /// <summary>
    /// Returns 0 when all went well and 1 otherwise. A missing name is reported and the rest are
    /// still drawn; other exceptions end the run. No names at all means "demo".
    /// </summary>
    public static int Draw(IEnumerable<string> names)
    {
        var failures = 0;
        foreach (var name in names.DefaultIfEmpty("demo"))
        {
            try
            {
                // Inside this method Draw means the local function, so the pictures that Gallery
                // asks for also get their own game and add to the same failures.
                using var picture = name == "screens" ? Gallery.Draw(Draw) : Draw(name);
                // A page for browsers wants a smaller file.
                var file = Path.Combine("artifacts", Path.GetFileName(name) + (name == "screens" ? ".webp" : ".png"));
                Headless.Save(picture, file);
                Console.WriteLine(file);
            }
            catch (FileNotFoundException missing)
            {
                Console.Error.WriteLine(missing.Message);
                failures++;
            }
        }
        return failures == 0 ? 0 : 1;

        SKImage Draw(string name)
        {
            // "shop@1280x720" gives "shop" and [1280, 720], "shop@1920" gives [1920], and a plain
            // name an empty array. With more than one "@" the pattern fails and the whole text
            // stays the name.
            var (screen, size) = name.Split('@') is [var first, var second] ? (first, second.Split('x').Select(int.Parse).ToArray()) : (name, []);
            var high = size switch { [var width, var height] => VirtualScreen.HeightFor(width, height), [var height] => height, _ => VirtualScreen.DesignHeight };
            using var game = new Headless(new WorldSettings { Screen = new VirtualScreen(height: high) });
            // FirstOrDefault yields the default value when no code fits, which the next line reads
            // as no language. A state's own name must therefore not end in a dash and a language
            // code.
            var language = Enum.GetValues<eLanguageType>().FirstOrDefault(each => screen.EndsWith('-' + LangMgr.Instance.GetLanguageCode(each).ToLowerInvariant()));
            if (language != default)
            {
                LangMgr.Instance.SetLanguage(language);
                // Cuts the dash and two letters: "shop-de" becomes "shop".
                screen = screen[..^3];
            }
            // A film wins over a state of the same name. The class name is needed because the
            // local Draw hides the other one.
            var picture = Films.Draw(screen, game) ?? Shots.Draw(screen, game, size);
            // Errors count as failures, yet the picture is returned and saved, so that one can see
            // what went wrong.
            foreach (var error in game.Errors)
            {
                Console.Error.WriteLine(error);
                failures++;
            }
            return picture;
        }
    }
}
