using System.Numerics;
using Engine;

namespace WordSort.Tests;

/// <summary>Plays on the real screen: reads the words where they stand and taps with a finger.</summary>
sealed class LevelPlayer(Headless game)
{
    public const string Home = "Canvas/Layers/Normal/Bg/MainUI/Panel/Pages/Home/Panel";

    const string Window = "Canvas/Layers/Normal/WordMatchUI";

    public WordMatchUI Screen => game.World.Find(Window)!.Get<WordMatchUI>()!;
    public WordMatchGameData Level => ModuleCenter.GetWordGameModule()!.GetGame<WordMatchGame>(WordGameType.WordMatch)!.MatchData;
    public WordGameState State => ModuleCenter.GetWordGameModule()!.GetCurrentGame()?.GetGameState() ?? WordGameState.None;

    public static string PathOf(string part) => $"{Window}/Content/{part}";

    public SceneObject Part(string part) => game.World.Find(PathOf(part))!;

    /// <summary>The message over everything; null when there is none.</summary>
    public string? Toast => game.World.Find("Canvas/Layers/Toast") is { Active: true } toast ? toast.GetInChildren<Text>()[0].Content : null;

    /// <summary>A whole game, with all that an earlier one has left in the folder.</summary>
    public static (Headless, LevelPlayer) Start(DirectoryInfo folder, bool isNew = false, int height = VirtualScreen.DesignHeight)
    {
        var game = new Headless(new WorldSettings { OpenData = () => new DataFolder(folder.FullName), Screen = new VirtualScreen(height: height) });
        var player = new LevelPlayer(game) { IsNew = isNew };
        player.Launch();
        return (game, player);
    }

    /// <summary>Starts the game until the player's data are there and the lobby is not.</summary>
    public void Launch()
    {
        game.World.Scenes.Load("Launch");
        game.RunUntil(() => GameMain.Inst != null);
        NoOffer.Instead(NoOffer.Sales);
    }

    public void ReachHome() => game.RunUntil(() => MainUI.Instance is { blockOperate: false });

    /// <summary>Presses the lobby's button and waits until the words lie there. A new player finds them by himself.</summary>
    public void Enter()
    {
        ReachHome();
        PassGuides();
        // On the way from a level it takes no touches.
        game.RunUntil(static () => !SceneChange.IsRunning);
        if (game.World.Find(Home)!.Active)
        {
            DeclineOffers();
            game.Tap(Home + "/Level/BtnLevel");
        }
        game.Run(1.2);
        if (IsNew) return;
        // The first level's guide comes to everybody, and again after a while.
        game.RunUntil(() => Level.currentLevel != 1 || GuideMgr.Instance.IsGuideRunning(includeWeak: false));
        PassGuides();
    }

    /// <summary>Guides are for the test to follow; else this player knows the game.</summary>
    public bool IsNew { get; init; }

    /// <summary>Whatever the home page has opened by itself.</summary>
    void DeclineOffers()
    {
        while (UIManager.Instance.GetShowedUI().OfType<PopupUIBase>().FirstOrDefault() is { } offer)
        {
            offer.OnCloseBtnDown();
            game.Run(0.5);
        }
    }

    void PassGuides()
    {
        if (!IsNew) GuideMgr.Instance.FinishAll();
    }

    public void Tap(string part)
    {
        PassGuides();
        game.Tap(PathOf(part));
    }

    // --- The board, as it is seen

    /// <summary>The word at each position that has one, found by looking at the middle of its cell.</summary>
    public Dictionary<int, string> Read()
    {
        var seen = new Dictionary<int, string>();
        for (var pos = 1; pos <= 4 * Level.GetRowCount(); pos++)
            if (game.World.Touch.At(Cell(pos)).FirstOrDefault()?.Owner.Get<WordTxtItem>() is { } tile) seen.Add(pos, tile.itemText.Content);
        return seen;
    }

    /// <summary>Position 1 is at the lower right, and rows count upward.</summary>
    Vector2 Cell(int pos)
    {
        var tray = Part("Board/content").Box;
        var (row, column) = ((pos - 1) / 4, (pos - 1) % 4);
        var cell = new Vector2(264, tray.Size.Y / Level.GetRowCount());
        return game.World.Screen.FromWorld(tray.WorldPosition) + new Vector2((1.5f - column) * cell.X, -tray.Size.Y / 2 + (row + 0.5f) * cell.Y);
    }

    /// <summary>Taps where a tile is just now, however it moves, as soon as it can be seen.</summary>
    public void TapWord(int pos)
    {
        var tile = Screen.board[pos]!;
        game.RunUntil(() => game.World.Touch.At(PlaceOf(tile)).FirstOrDefault()?.Owner == tile.Owner, longest: 1);
        TapAt(PlaceOf(tile));
    }

    public Vector2 PlaceOf(WordTxtItem tile) => game.World.Screen.FromWorld(tile.Box.WorldPosition);

    public void TapAt(Vector2 place)
    {
        game.Press(place);
        game.Release(place);
    }

    /// <summary>Positions of the first whole group that can be seen.</summary>
    public int[] FindGroup() => [.. (Level.FirstCompleteGroup() ?? throw new InvalidOperationException("no group lies whole on the board")).Select(slot => slot.pos)];

    public int[] FindAlmostAGroup()
    {
        var group = FindGroup();
        return [.. group[..3], Level.boardSlots.First(slot => !group.Contains(slot.pos)).pos];
    }

    public void Submit(int[] positions)
    {
        foreach (var pos in positions) TapWord(pos);
        Tap("Operation/verifyButton");
    }
}
