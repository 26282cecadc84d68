// dotnet publish -c Release bench/Screens.Bench -o FOLDER && dotnet FOLDER/Screens.Bench.dll
// What a player waits for when a screen comes for the first time: the longest frame of each, drawn by software at 540 x 1202. Frames come
// in real time, because workers ready pictures between them. Each frame is the best of several new games, because other programs take
// their share. The very first game stands apart: it meets all code for the first time, which another thread readies from the second start on.
using System.Diagnostics;
using System.Runtime;
using Engine;
using SkiaSharp;
using WordSort;
using WordSort.Tests;

const int Games = 5, LevelWithAFullChest = 24;
const string Play = "Canvas/Layers/Normal/Bg/MainUI/Panel/Pages/Home/Panel/Level/BtnLevel", Win = "Canvas/Layers/Fixed/WordGameOverUI/", Popup = "Canvas/Layers/Popup/GetPropUI";
ProfileOptimization.SetProfileRoot(AppContext.BaseDirectory);
ProfileOptimization.StartProfile("code-needed");
var screens = new Dictionary<string, Screen>();
var taken = new List<long>();
for (var i = 0; i < Games; i++) PlayOnce();

Console.WriteLine($"{"",-24}{"drawing",10}{"mean",10}{"the rest",10}{"first game",14}");
foreach (var (name, screen) in screens)
{
    Console.WriteLine($"{name,-24}{screen.Draws.Max(),7:0.0} ms{screen.Draws.Average(),7:0.0} ms{screen.Steps.Max(),7:0.0} ms{screen.First,11:0.0} ms");
}
Console.WriteLine($"a frame of a still level takes {taken.Order().ElementAt(taken.Count / 2)} bytes");

void PlayOnce()
{
    using var game = new Headless();
    using var surface = SKSurface.Create(new SKImageInfo(540, 1202, SKColorType.Bgra8888, SKAlphaType.Opaque));
    surface.Canvas.Scale(0.5f);
    var player = new LevelPlayer(game);
    player.Launch();
    // As in the window, where the splash tells for which size workers draw.
    game.World.Draw(surface.Canvas, 0.5f);
    UserAssetHub.LevelAsset.SetLevel(LevelWithAFullChest - 1);
    Watch("start", 0);
    while (MainUI.Instance is not { blockOperate: false }) Frame("start", screens["start"]);
    Watch("lobby", 3);

    UIManager.Instance.ShowUIForms(UIDataDefine.ProfileUI, SValue.FromObject(new ProfileUIData(UserMgr.Instance.UserId)));
    Watch("profile", 1);
    UIManager.Instance.ShowUIForms(UIDataDefine.UserInfoUI);
    Watch("editor of the looks", 1);
    foreach (var window in new[] { UIDataDefine.UserInfoUI, UIDataDefine.ProfileUI }) UIManager.Instance.DestroyUIForms(window);
    game.Run(1);

    // Adverts have a line of their own.
    TestAdverts.Instance.Trouble = AdvertTrouble.NoneAvailable;
    var button = game.PointAt(Play);
    game.Press(button);
    game.Send(new PointerInput(0, PointerPhase.Up, button));
    Watch("level", 2);
    Watch("level, standing there", 1);
    foreach (var pos in player.FindGroup()) player.TapWord(pos);
    game.Tap(LevelPlayer.PathOf("Operation/verifyButton"));
    Watch("first group", 1.5);
    while (player.State == WordGameState.Playing)
    {
        foreach (var pos in player.FindGroup()) player.Screen.game.ToggleSlot(pos);
        player.Screen.game.Submit();
    }
    Watch("win screen", 5, Win + "Panel");
    game.Tap(Win + "Panel/Plain/Button");
    Watch("chest", 0.5, Win + "Panel2");
    Watch("reward", 1, Popup);
    Watch("reward, standing there", 1);
    foreach (var scene in (string[])["Wheel", "Glaze", "Kiln", "Boat"])
    {
        var film = TestFilm.Make(scene, isGift: scene != "Boat");
        Watch("loading an advert", 1);
        film.Play(() => { }, () => { });
        Watch("advert " + scene, 3);
        World.Current.Touch.BackTaker!();
    }

    void Watch(string what, double seconds, string? from = null)
    {
        if (!screens.TryGetValue(what, out var screen)) screens[what] = screen = new Screen();
        screen.Begin();
        while (from != null && game.World.Find(from) is not { Active: true }) Frame(what, screen);
        for (var frame = 0; frame < seconds * 60; frame++) Frame(what, screen);
    }

    void Frame(string what, Screen screen)
    {
        var (start, before) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
        game.Step();
        var step = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        if (what == "level, standing there") taken.Add(GC.GetAllocatedBytesForCurrentThread() - before);
        if (game.World.NeedsDraw) game.World.Draw(surface.Canvas, 0.5f);
        var whole = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        screen.Add(step, whole - step);
        if (whole < 16) Thread.Sleep((int)(16 - whole));
    }
}

/// <summary>The best time of each frame since a screen was opened.</summary>
sealed class Screen
{
    public readonly List<double> Steps = [], Draws = [];

    /// <summary>The longest whole frame of the first game.</summary>
    public double First;
    int game, frame;

    public void Begin() => (game, frame) = (game + 1, 0);

    public void Add(double step, double draw)
    {
        if (game == 1)
        {
            First = Math.Max(First, step + draw);
            return;
        }
        if (frame == Steps.Count)
        {
            Steps.Add(step);
            Draws.Add(draw);
        }
        (Steps[frame], Draws[frame]) = (Math.Min(Steps[frame], step), Math.Min(Draws[frame], draw));
        frame++;
    }
}
