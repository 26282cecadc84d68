// dotnet run -c Release --project bench/Window.Bench FOLDER OTHER
// What the real window costs: ./play of both folders, built copies of the game, starts in turns on a virtual screen (Debian's xvfb), for a
// player who passed 61 levels. Times count from the command on. Processor time tells more than a clock where other programs run.
using System.Diagnostics;
using Engine;
using Lobby;
using WordSort;

const int Runs = 10, Levels = 61;
TimeSpan atRest = TimeSpan.FromSeconds(12), end = TimeSpan.FromSeconds(17);
var data = Directory.CreateTempSubdirectory("player");
MakePlayer();
var starts = args.ToDictionary(static folder => folder, static _ => new List<Figures>());
for (var run = 0; run < Runs; run++)
{
    foreach (var (folder, all) in starts) all.Add(Start(folder));
}
data.Delete(true);

Tell("first picture, s", static start => start.FirstPicture);
Tell("home page, s", static start => start.HomePage);
Tell("processor until then, s", static start => start.ProcessorUntilHome);
Tell("memory, MB", static start => start.Memory);
Tell("processor at rest, %", static start => start.ProcessorAtRest);
// A machine without time for all of them shows fewer.
Tell("that for a picture, ms", static start => 10 * start.ProcessorAtRest / start.Pictures);

void Tell(string what, Func<Figures, double> figure)
{
    double[] medians = [.. starts.Values.Select(all => all.Select(figure).Order().ElementAt(Runs / 2))];
    Console.WriteLine($"{what,-24}{string.Concat(medians.Select(static median => $"{median,10:0.00}"))}   {medians[^1] / medians[0]:0.00}x");
}

Figures Start(string folder)
{
    using var display = new VirtualDisplay();
    var begun = Stopwatch.GetTimestamp();
    using var game = Process.Start(new ProcessStartInfo(Path.Combine(folder, "play"))
    {
        Environment = { ["DISPLAY"] = display.Name, ["XDG_DATA_HOME"] = data.FullName },
        RedirectStandardError = true,
    })!;
    game.BeginErrorReadLine();

    var looks = new List<(TimeSpan Time, TimeSpan Processor, int[] Picture)>();
    while (Stopwatch.GetElapsedTime(begun) < end)
    {
        game.Refresh();
        looks.Add((Stopwatch.GetElapsedTime(begun), game.TotalProcessorTime, display.Look()));
        Thread.Sleep(5);
    }
    var memory = game.WorkingSet64;
    Process.Start("kill", $"{game.Id}").WaitForExit();
    game.WaitForExit();

    var last = looks[^1];
    var rest = looks.FindIndex(look => look.Time >= atRest);
    var seconds = (last.Time - looks[rest].Time).TotalSeconds;
    // Something always moves on the home page, but not much.
    var home = looks[looks.FindLastIndex(look => VirtualDisplay.Difference(look.Picture, last.Picture) > 0.1) + 1];
    return new(
        looks.First(static look => look.Picture.Distinct().Count() > 8).Time.TotalSeconds,
        home.Time.TotalSeconds,
        home.Processor.TotalSeconds,
        memory / 1e6,
        100 * (last.Processor - looks[rest].Processor).TotalSeconds / seconds,
        looks.Skip(rest).Zip(looks.Skip(rest + 1)).Count(static pair => !pair.First.Picture.AsSpan().SequenceEqual(pair.Second.Picture)) / seconds);
}

// Whoever has seen today's offers finds a quiet home page.
void MakePlayer()
{
    var folder = data.CreateSubdirectory("Word Sort").FullName;
    using var game = new Headless(new WorldSettings { OpenData = () => new DataFolder(folder), Time = new ManualTime(DateTimeOffset.Now) });
    var lobby = Task.Run(() => LobbyHost.Start(LobbyHost.Listen(), new LobbySettings(Path.Combine(folder, "Lobby")) { Clock = game.Time })).GetAwaiter().GetResult();
    GameDefine.Build = new BuildSettings(Servers: new LobbyServers(lobby.Address));
    game.World.Scenes.Load("Launch");
    game.RunUntil(() => GameMain.Inst != null);
    UserAssetHub.LevelAsset.SetLevel(Levels);
    // What is offered at each start he has bought.
    UserAssetHub.PropAsset.AddProp(PropId.REMOVEADPERMANENT, 1);
    var gift = new NewUserGiftCache();
    gift.Value.isPurchase = true;
    gift.Save();
    game.RunUntil(static () => MainNavBar.Instance != null && LoginMgr.Instance.LoginFinish);
    GuideMgr.Instance.FinishAll();
    for (var second = 0; second < 15; second++)
    {
        game.Run(1);
        foreach (var offer in UIManager.Instance.GetShowedUI().OfType<PopupUIBase>().ToList()) offer.OnCloseBtnDown();
    }
    Task.Run(() => lobby.DisposeAsync().AsTask()).Wait();
}

readonly record struct Figures(double FirstPicture, double HomePage, double ProcessorUntilHome, double Memory, double ProcessorAtRest, double Pictures);
