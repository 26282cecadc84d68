// dotnet run -c Release --project bench/Hour.Bench [minutes]
// What an hour of play leaves in memory: levels on their real screens, and between them the lobby's pages and some windows. The game runs
// as fast as it can. What counts is the difference between the lines, at home each time.
using System.Diagnostics;
using Engine;
using SkiaSharp;
using WordSort;
using WordSort.Tests;

const int Pause = 10;
var minutes = args is [var asked] ? int.Parse(asked) : 60;
using var game = new Headless();
ShotLobby.Start(game);
using var surface = SKSurface.Create(new SKImageInfo(540, 1202));
surface.Canvas.Scale(0.5f);
var player = new LevelPlayer(game);
player.Launch();
player.ReachHome();
game.RunUntil(() => LoginMgr.Instance.LoginFinish);
var begun = game.Time.GetUtcNow();
var (levels, next) = (0, Pause);
Live(5);
Tell(0);
while (next <= minutes)
{
    PlayALevel();
    LookAround();
    if (game.Time.GetUtcNow() - begun < TimeSpan.FromMinutes(next)) continue;
    Tell(next);
    next += Pause;
}

void PlayALevel()
{
    player.Enter();
    while (player.State == WordGameState.Playing)
    {
        Live(4);
        player.Submit(player.FindGroup());
    }
    Live(8);
    ModuleCenter.GetWordGameModule()!.LeaveGame();
    levels++;
    Live(5);
}

void LookAround()
{
    foreach (var page in (MainNav[])[MainNav.DailyChallenge, MainNav.Rank, MainNav.Home])
    {
        MainNavBar.Instance!.NavTo(page);
        Live(4);
    }
    foreach (var window in (UIData[])[UIDataDefine.CSettingUI, UIDataDefine.MallUI])
    {
        UIManager.Instance.ShowUIForms(window);
        Live(3);
        UIManager.Instance.GetUI(window)!.OnCloseBtnDown();
        Live(1);
    }
}

// Every sixth frame is drawn.
void Live(double seconds)
{
    for (var frame = 0; frame < seconds * 60; frame++)
    {
        game.Step();
        if (frame % 6 == 0) game.World.Draw(surface.Canvas, 0.5f);
    }
}

void Tell(int minute)
{
    var managed = GC.GetTotalMemory(forceFullCollection: true);
    using var process = Process.GetCurrentProcess();
    Console.WriteLine($"{minute,3} min, {levels,3} levels: {process.WorkingSet64 / 1e6:0} MB, of it {managed / 1e6:0.0} MB managed; {CountObjects()} scene objects");
}

int CountObjects() => game.World.Scenes.Loaded.Append(game.World.Scenes.Persistent).SelectMany(static scene => scene.Objects).Sum(Count);
static int Count(SceneObject node) => 1 + node.Children.Sum(Count);
