/*
 * Brings a level to its end, or near it, and opens the windows that belong there: leaving, running
 * out of mistakes, settings, groups and the win. All wraps each entry in Play, which starts the
 * modules, enters the level that LevelOf gives for the name and only then runs the entry. Solve
 * and Fail play the real game through Submit, by choosing tiles of one kind or of four. Game looks
 * up the running level at each use, so the helpers also work after an entry has entered another
 * one.
 */
using Engine;

namespace WordSort;

/// <summary>The windows around a level.</summary>
static class EndingShots
{
    const string Win = "Canvas/Layers/Fixed/WordGameOverUI/";

    /// <summary>
    /// Each action finds a level already entered. A new name is played at level 24 unless it also
    /// gets an arm in LevelOf.
    /// </summary>
    static readonly Dictionary<string, Action<Headless>> windows = new()
    {
        ["quit"] = game => Show(game, UIDataDefine.WordFailUI, 2),
        ["quit-streak"] = game =>
        {
            WinBefore(9);
            Show(game, UIDataDefine.WordFailUI, 2);
            game.Tap("Canvas/Layers/Popup/WordFailUI/Panel/Leave");
            game.Run(1.2);
        },
        ["quit-both"] = game => ShowLosses(game, UIDataDefine.WordFailUI),
        ["continue"] = game => Show(game, UIDataDefine.WordMistakeUI),
        ["continue-both"] = game => ShowLosses(game, UIDataDefine.WordMistakeUI),
        ["continue-no-advert"] = game =>
        {
            // Uses up the revivals by advert: each round makes all mistakes and continues, until
            // no more is allowed. Only then does the window open without that choice.
            while (Game.CanAdRevive())
            {
                Fail();
                Game.ContinueForAdvert();
            }
            Show(game, UIDataDefine.WordMistakeUI);
        },
        ["continue-no-gold"] = game =>
        {
            // Spends exactly what is there, so the tap on the gold button below meets a balance of
            // 0.
            GoldMgr.Instance.SpendGold(GoldMgr.Instance.Gold);
            Fail();
            Show(game, UIDataDefine.WordMistakeUI);
            game.Tap("Canvas/Layers/Popup/WordMistakeUI/Panel/GoldBtn");
            game.Run(0.8);
        },
        ["settings"] = game => Show(game, UIDataDefine.CSettingUI),
        ["settings-level"] = game => Show(game, UIDataDefine.CSettingUI, true),
        ["settings-language"] = game =>
        {
            Show(game, UIDataDefine.CSettingUI, true);
            game.Tap("Canvas/Layers/Popup/CSettingUI/Panel/BasicSetting/BtnLanguage");
            game.Run(0.8);
        },
        ["groups-4"] = game => ShowGroups(game, 0),
        ["groups-8"] = game => ShowGroups(game, 3),
        ["groups-11"] = game => ShowGroups(game, 9),
        ["win"] = game => ShowWin(game, 4.5),
        ["win-start"] = game => ShowWin(game, 0.55),
        ["win-fly"] = game => ShowWin(game, 1.9),
        ["win-first"] = game => ShowWin(game, 3),
        ["win-daily"] = game =>
        {
            // Enters a daily level over the normal one from Play; ShowWin then solves this one,
            // because Game is looked up anew.
            ModuleCenter.GetWordGameModule()!.EnterGame(WordGameEnterData.CreateDaily(WordGameType.WordMatch, new DateTime(2026, 3, 2)));
            game.Run(1.5);
            ShowWin(game, 4.5);
        },
        ["win-no-adverts"] = game =>
        {
            // Has to be owned before the win, since the window comes up on its own once the level
            // is solved.
            UserAssetHub.PropAsset.AddProp(PropId.REMOVEADPERMANENT, 1);
            ShowWin(game, 4.5);
        },
        ["win-11"] = game => ShowWin(game, 4.5),
        ["win-chest"] = game => Collect(game, 1.5),
        ["win-reward"] = game => Collect(game, 2.2),
        ["reward"] = game => Show(game, UIDataDefine.GetPropUI, SValue.FromObject(new GetPropData
        {
            mainTitleKey = "Success_Title",
            subTitle = LangMgr.Instance.GetUIText("reward_fresh"),
            propData = [new(PropId.GOLD, 150), new(PropId.HINTPROP, 2), new(PropId.Jigsaw, 1), new(PropId.CONNECTPROP, 1)],
        })),
    };

    /// <summary>With few or many groups, or with a chest that isn't full.</summary>
    static int LevelOf(string window) => window switch
    {
        "win-first" => 1,
        "groups-4" => 3,
        "groups-8" or "win" or "win-start" or "win-fly" or "win-no-adverts" => 14,
        "win-chest" => 25,
        "groups-11" or "win-11" => 440,
        _ => 24,
    };

    /// <summary>
    /// The name is used twice, as the key and to choose the level. Nothing runs until the action is
    /// called.
    /// </summary>
    public static IEnumerable<KeyValuePair<string, Action<Headless>>> All => windows.Select(window =>
        KeyValuePair.Create<string, Action<Headless>>(window.Key, game => Play(game, LevelOf(window.Key), window.Value)));

    static WordMatchGame Game => ModuleCenter.GetWordGameModule()!.GetGame<WordMatchGame>(WordGameType.WordMatch)!;

    static void Play(Headless game, int level, Action<Headless> show)
    {
        GameDefine.Init();
        ModuleCenter.Instance.Initialize();
        ModuleCenter.Instance.ReloadCache();
        // The saved number is one below the level to be played: for 24 it is 23.
        UserAssetHub.LevelAsset.SetLevel(level - 1);
        game.World.Scenes.Load("Lobby");
        // It makes itself at its first use, and the level opens no window without it.
        _ = UIManager.Instance;
        SceneObject.Create(nameof(Launcher)).Add<Launcher>();
        ModuleCenter.GetWordGameModule()!.EnterGame(WordGameEnterData.CreateNormal(WordGameType.WordMatch, level));
        game.Run(1.5);
        show(game);
    }

    /// <summary>
    /// Finds the window by its name under the popup layer. The result is null for a window on
    /// another layer, which matters only to a caller that uses it.
    /// </summary>
    static SceneObject Show(Headless game, UIData window, SValue arg = default)
    {
        UIManager.Instance.ShowUIForms(window, arg);
        game.Run(1.6);
        return game.World.Find($"Canvas/Layers/Popup/{window.name}")!;
    }

    static void ShowLosses(Headless game, UIData window)
    {
        var shown = Show(game, window, 2);
        // Hides the usual content and shows the tip with numbers given by hand, so no losses have
        // to be played.
        shown.Find("Panel/Content")!.ActiveSelf = false;
        shown.Find<LevelCloseTip>("Panel/LevelCloseTip")!.Show(1.5f, (4, 7));
        game.Run(1.2);
    }

    static void ShowGroups(Headless game, int solved)
    {
        // Solves before the window opens: "groups-8" has 3 groups solved at level 14, "groups-11"
        // has 9 at level 440.
        for (var i = 0; i < solved; i++) Solve();
        Show(game, UIDataDefine.WordTragetUI);
    }

    /// <summary>With the fifth win of the week.</summary>
    static void ShowWin(Headless game, double seconds)
    {
        // Four wins before this one make it the fifth. The level is then solved group by group
        // until the game itself leaves the Playing state.
        WinBefore(4);
        while (Game.GetGameState() == WordGameState.Playing) Solve();
        // The seconds count from the moment the panel is up, so 0.55 is its beginning and 4.5 its
        // rest, however long the board takes to clear.
        game.RunUntil(() => game.IsShown(Win + "Panel"));
        game.Run(seconds);
    }

    static void Collect(Headless game, double seconds)
    {
        // The panel must have come to rest, or its button isn't there to be tapped.
        ShowWin(game, 4.5);
        game.Tap(Win + "Panel/Plain/Button");
        game.Run(seconds);
    }

    internal static void WinBefore(int levels)
    {
        // Read before the wins and put back after them, so that they count for streak and week but
        // the player stays at the same level.
        var level = UserAssetHub.LevelAsset.Level;
        for (var i = 0; i < levels; i++) UserAssetHub.LevelAsset.FinishLevel(isWin: true);
        UserAssetHub.LevelAsset.SetLevel(level);
    }

    /// <summary>
    /// Takes the first kind with exactly four tiles on the board and passes over one whose tiles
    /// aren't all there. First throws when no kind has four.
    /// </summary>
    static void Solve() => Submit(Tiles().First(group => group.Count() == 4));

    /// <summary>All mistakes.</summary>
    static void Fail()
    {
        while (Game.MatchData.tolerantCount > 0) Submit(Tiles().Take(4).Select(group => group.First()));
    }

    /// <summary>
    /// Made anew at each call, as a submit changes the board. Fail takes one tile from each of four
    /// kinds, which can't be a group, and counts on four kinds being there.
    /// </summary>
    static IEnumerable<IGrouping<int, SlotView>> Tiles() => Game.MatchData.MakeSlotViews(Game.MatchData.boardSlots).GroupBy(tile => tile.kind);

    static void Submit(IEnumerable<SlotView> tiles)
    {
        // ToggleSlot would take back a tile that is still selected, so the selection has to be
        // empty first.
        Game.ClearSelection();
        foreach (var tile in tiles) Game.ToggleSlot(tile.pos);
        Game.Submit();
    }
}
