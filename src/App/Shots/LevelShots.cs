/*
 * Plays levels by pressing real tiles and buttons, and stops at the moments worth a picture. Enter
 * opens a level with its guides finished, Choose selects words by group, and Tap presses a part of
 * the level window. Solve, Miss, BeforeLastMistake and Win are built from these three, and other
 * shots use some of them too. All of them read the running game through Game, so a level has to be
 * entered before words are chosen.
 */
using Engine;

namespace WordSort;

/// <summary>Moments of levels that are played for real.</summary>
static class LevelShots
{
    public static Dictionary<string, Action<Headless>> All { get; } = new()
    {
        ["level-wave"] = game => Enter(game, 24, 0.3),
        ["level-first"] = game => Enter(game, 1),
        ["level"] = game =>
        {
            Enter(game, SixRows);
            Choose(game, 0, 1);
            Tap(game, "prop/hintButton");
            game.Run(1);
        },
        ["level-ready"] = game =>
        {
            Enter(game, SixRows);
            Choose(game, 0, 1);
            Tap(game, "prop/hintButton");
            Tap(game, "prop/connectBtn");
            // Adds only those words of the group that are not selected yet after the first choice
            // and the two props.
            Choose(game, 0, 4);
            game.Run(1);
        },
        ["level-solved"] = game => Solve(game, 0.8),
        ["level-dropping"] = game => Solve(game, 0.25),
        ["level-leaving"] = game =>
        {
            Solve(game, 1.5);
            Choose(game, 0, 1);
            game.Run(0.07);
        },
        ["level-wrong"] = game => Miss(game, 0.2),
        ["level-one-away"] = game => Miss(game, 1.5),
        ["level-odd"] = game =>
        {
            Miss(game, 1.5);
            Tap(game, "Stage/OneAway/btnHintWrong");
            game.Run(0.6);
        },
        ["level-tip"] = game =>
        {
            Enter(game, SixRows);
            Tap(game, "prop/connectBtn");
            game.Run(0.6);
        },
        ["level-connect"] = game =>
        {
            Enter(game, SixRows);
            Choose(game, 0, 1);
            Tap(game, "prop/connectBtn");
            game.Run(0.5);
        },
        ["level-toast"] = game =>
        {
            Enter(game, SixRows);
            UIManager.Instance.ShowToastForKey("Toast_Text_NoNextWord");
            game.Run(1);
        },
        ["level-start-hint"] = game => StartWithHint(game, 1.9),
        ["level-start-hint-done"] = game => StartWithHint(game, 3),
        ["buy-hint"] = game => Buy(game, PropId.HINTPROP, "hintButton"),
        ["buy-connect"] = game => Buy(game, PropId.CONNECTPROP, "connectBtn"),
        ["buy-pass"] = game => Buy(game, PropId.PASSPROP, "passButton"),
        ["level-locked"] = game => Enter(game, 4),
        ["level-resumed"] = game =>
        {
            // One mistake and one solved group come first, so that the resumed level has both to
            // restore.
            Miss(game, 1);
            Tap(game, "Operation/clearButton");
            Choose(game, 0, 4);
            Tap(game, "Operation/verifyButton");
            game.Run(1);
            // As if the process had ended here: nobody said goodbye to the level.
            var kept = WordMatchArchive.LoadArchive(WordLevelType.Normal)!;
            // The archive is read before leaving and written back after it, so whatever leaving
            // does to it is undone. Play then finds the level half done.
            ModuleCenter.GetWordGameModule()!.LeaveGame();
            WordMatchArchive.Save(kept);
            HomeShots.Play(game);
            game.Run(1.2);
        },
        ["level-daily"] = game =>
        {
            HomeShots.Reach(game, 23);
            ModuleCenter.GetWordGameModule()!.EnterGame(WordGameEnterData.CreateDaily(WordGameType.WordMatch, TimeHelper.GetServerDateTime().Date));
            game.Run(1.5);
        },
        ["level-won"] = game =>
        {
            Win(game, level: 1);
            game.Run(3.9);
        },
        ["level-lost"] = game =>
        {
            BeforeLastMistake(game);
            game.Tap(Screen + "Operation/verifyButton");
            game.Run(2.6);
        },
    };

    /// <summary>
    /// A level number, not a count of rows: Enter gets it and passes 43 levels before.
    /// </summary>
    const int SixRows = 44;
    const string Screen = "Canvas/Layers/Normal/WordMatchUI/Content/";

    /// <summary>
    /// Looked up at each use rather than kept, as each shot enters its own level. Without an open
    /// level the unchecked lookups throw.
    /// </summary>
    static WordMatchGame Game => ModuleCenter.GetWordGameModule()!.GetGame<WordMatchGame>(WordGameType.WordMatch)!;

    /// <summary>The way that a player goes, with so many levels passed before. A new one is in the first level at once.</summary>
    public static void Enter(Headless game, int level, double seconds = 1.5)
    {
        HomeShots.Reach(game, level - 1);
        GuideMgr.Instance.FinishAll();
        if (level > 1) HomeShots.Play(game);
        else game.RunUntil(() => GuideMgr.Instance.IsGuideRunning(includeWeak: false));
        // Guides are finished twice. The call before covers what is waiting on the home page; this
        // one ends what the level itself has started, which for level 1 is awaited first, because
        // a guide that begins later would lie over the picture.
        GuideMgr.Instance.FinishAll();
        game.Run(seconds);
    }

    /// <summary>
    /// The part is a path below the window's content. The 0.2 seconds let a press take effect
    /// before the next step, so where the time must count from the press itself, game.Tap is called
    /// directly.
    /// </summary>
    internal static void Tap(Headless game, string part)
    {
        game.Tap(Screen + part);
        game.Run(0.2);
    }

    /// <summary>Lets words of the first groups that lie whole on the board be selected: so many of the group.</summary>
    internal static void Choose(Headless game, int group, int count)
    {
        var data = Game.MatchData;
        // Slots are grouped by kind in the order in which each kind first appears, and only kinds
        // with exactly four slots count. With kinds A B A C A C A C C on the board, A is group 0,
        // B is skipped and C is group 1. ElementAt throws if there are too few whole groups.
        var words = data.boardSlots.GroupBy(slot => data.GetWordConfig(slot).kind, (_, slots) => slots.ToArray()).Where(slots => slots.Length == 4).ElementAt(group);
        var board = game.World.Find(Screen + "Board")!.Get<WordBoard>()!;
        // Words already selected are left out, so a call with 4 after one with 1 presses the other
        // three. ToArray fixes the list before the first press, since the presses change the
        // selection it is compared with.
        foreach (var slot in words.Take(count).Except(data.seletedWords).ToArray())
        {
            var at = game.World.Screen.FromWorld(board[slot.pos]!.Box.WorldPosition);
            game.Press(at);
            game.Release(at);
        }
    }

    static void Buy(Headless game, PropId prop, string button)
    {
        Enter(game, SixRows);
        // Spends the whole stock of the prop, so that the tap on its button finds none left and
        // leads to the offer to buy.
        UserAssetHub.PropAsset.SpendProp(prop, UserAssetHub.PropAsset.GetPropCount(prop));
        Tap(game, "prop/" + button);
        game.Run(0.8);
    }

    static void Solve(Headless game, double seconds)
    {
        Enter(game, SixRows);
        Choose(game, 0, 4);
        game.Run(0.3);
        // Not through Tap, whose own 0.2 seconds would be added: the caller's seconds count from
        // the submit, and "level-dropping" needs just 0.25.
        game.Tap(Screen + "Operation/verifyButton");
        game.Run(seconds);
    }

    static void Miss(Headless game, double seconds)
    {
        Enter(game, SixRows);
        // Three words of one group and one of the next are a mistake by a single word, which the
        // shots of the "one away" hint depend on.
        Choose(game, 0, 3);
        Choose(game, 1, 1);
        game.Run(0.3);
        game.Tap(Screen + "Operation/verifyButton");
        game.Run(seconds);
    }

    /// <summary>Four words are selected, and the player can make no other mistake than this one.</summary>
    internal static void BeforeLastMistake(Headless game)
    {
        Enter(game, SixRows);
        // Counts the mistakes that are left. If MaxTolerantCount were 4, three wrong submits would
        // be made and the fourth selection would stay unsent.
        for (var left = WordGameDefine.MaxTolerantCount; left > 0; left--)
        {
            Choose(game, 0, 3);
            Choose(game, 1, 1);
            // Leaves before the submit, so that the caller makes the losing press and can time
            // what follows.
            if (left == 1) break;
            Tap(game, "Operation/verifyButton");
            game.Run(1.2);
            // The words are still selected after a mistake; cleared, each round starts from an
            // empty selection.
            Tap(game, "Operation/clearButton");
        }
        game.Run(0.5);
    }

    /// <summary>To the submit of the last group.</summary>
    internal static void Win(Headless game, int level, int winsBefore = 0)
    {
        Enter(game, level);
        EndingShots.WinBefore(winsBefore);
        // All groups but one are solved here, 7 of 8 for example. The last is submitted below
        // without a wait afterwards, so the caller's time begins with the winning press.
        SolveGroups(game, Game.MatchData.TotalGroupCount - 1);
        Choose(game, 0, 4);
        game.Run(0.3);
        game.Tap(Screen + "Operation/verifyButton");
    }

    /// <summary>In the level that is open, until so many are solved.</summary>
    internal static void SolveGroups(Headless game, int count)
    {
        // Counts what is solved in the level, not the rounds: with 2 solved and a count of 5,
        // three more follow. The count may not exceed the number of groups in the level, or Choose
        // finds no whole group.
        while (Game.MatchData.finishCount < count)
        {
            Choose(game, 0, 4);
            Tap(game, "Operation/verifyButton");
            // Gives the solved group time to leave the board, because the next Choose takes the
            // first whole group it finds there.
            game.Run(0.9);
        }
    }

    internal static void SelectAfterMistake(Headless game)
    {
        Miss(game, 1.5);
        game.Tap(Screen + "Operation/clearButton");
    }

    static void StartWithHint(Headless game, double seconds)
    {
        // Has to be set before Enter, as the hint belongs to the start of the level. The seconds
        // then pick a moment during it or after it.
        WordPlayerDataMgr.Instance.SetUseMatchStartHint(true);
        Enter(game, SixRows, seconds);
    }
}
