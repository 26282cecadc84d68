using Engine;

namespace WordSort;

/// <summary>Draws screens without a window: "App shot NAME...", to artifacts/NAME.png. Other names are templates or scenes.</summary>
static class Shots
{
    static readonly Dictionary<string, Action<Headless>> known = new()
    {
        ["demo"] = game => game.World.Scenes.Load("Demo"),
        ["demo-popup"] = game =>
        {
            game.World.Scenes.Load("Demo");
            game.Step();
            game.Tap("Canvas/TopBar/Settings");
        },
        ["widgets"] = game => game.World.Scenes.Load("Widgets"),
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
            list.Get<RecyclingList>()!.JumpTo(4998, margin: -60);
            list.Get<RecyclingList>()!.Find(5003)!.Get<Button>()!.Click();
            game.Press("Canvas/Page/Buttons/Play", finger: 1);
            game.Tap("Canvas/Page/Names/Latin");
            game.Send(new TextInput("Ida سلام عليكم"));
            for (var i = 0; i < 5; i++) game.Send(new KeyInput(Key.Right, Shift: true, Command: false));
        },
    };

    public static int Draw(IEnumerable<string> names)
    {
        var failures = 0;
        foreach (var name in names.DefaultIfEmpty("demo"))
        {
            using var game = new Headless();
            if (known.TryGetValue(name, out var prepare)) prepare(game);
            else if (game.World.Assets.Instantiate(name) == null) game.World.Scenes.Load(name);
            game.Run(1);
            var file = Path.Combine("artifacts", Path.GetFileName(name) + ".png");
            game.Save(file);
            Console.WriteLine(file);
            foreach (var error in game.Errors)
            {
                Console.Error.WriteLine(error);
                failures++;
            }
        }
        return failures == 0 ? 0 : 1;
    }
}
