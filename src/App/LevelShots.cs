using Engine;

namespace WordSort;

/// <summary>Moments of a level that is played for real.</summary>
static class LevelShots
{
    public static readonly Dictionary<string, Action<Headless>> All = new()
    {
        ["next-level"] = ToLobby,
        ["level-wave"] = game => Enter(game, 24, 0.35),
        ["level"] = game => Enter(game, 24),
    };

    static WordMatchGame Game => ModuleCenter.GetWordGameModule()!.GetGame<WordMatchGame>(WordGameType.WordMatch)!;

    static void ToLobby(Headless game)
    {
        game.World.Scenes.Load("Launch");
        game.RunUntil(() => game.World.Find("Canvas/Layers/Normal/NextLevel") is { Active: true });
        game.Run(1);
    }

    /// <summary>The way that a player goes, to a level with so many passed before it.</summary>
    static void Enter(Headless game, int level, double seconds = 1.5)
    {
        game.World.Scenes.Load("Launch");
        game.RunUntil(() => game.World.Find("Canvas/Layers/Normal/NextLevel") is { Active: true });
        UserAssetHub.LevelAsset.SetLevel(level - 1);
        game.Run(0.5);
        game.Tap("Canvas/Layers/Normal/NextLevel/Play");
        game.Run(seconds);
    }
}
