using Engine;

namespace WordSort.Tests;

/// <summary>
/// Plays levels as a screen and a player do: it knows the board only from the game's events, acts only through public operations, and
/// keeps its own account of all that must come of it.
/// </summary>
sealed class LevelBot
{
    readonly WordGameModule module = ModuleCenter.GetWordGameModule()!;
    readonly WordMatchGame game;
    readonly Dice dice;
    readonly Dictionary<int, SlotView> tiles = [];
    readonly List<LevelCompleteData> left = [];
    IReadOnlyList<SlotView> selected = [];
    SubmitResultEvent? judged;
    ProgressEvent? progress;
    readonly List<bool> ends = [];
    int mistakes, wrong, used;

    public LevelBot(Dice dice)
    {
        this.dice = dice;
        game = module.GetGame<WordMatchGame>(WordGameType.WordMatch)!;
        EventManager.Instance.OnWordBackToLobby.AddListener(left.Add);
    }

    public int Submits { get; private set; }

    /// <summary>Gold of all wins.</summary>
    public int Earned { get; private set; }

    /// <summary>From the door to the lobby.</summary>
    public void Play(WordGameEnterData level)
    {
        module.EnterGame(level);
        Demand(module.IsPlaying() && module.GetCurrentLevel() == level.level, "it is played");
        Watch();
        (wrong, used) = (0, 0);
        while (ends.Count == 0) Act();
        Leave(level);
    }

    void Watch()
    {
        WordMatchEvents.OnBoardInit.AddListener(board =>
        {
            tiles.Clear();
            foreach (var slot in board.slots) tiles.Add(slot.pos, slot);
        });
        WordMatchEvents.OnSelectionChanged.AddListener(change => selected = change.selectedSlots);
        WordMatchEvents.OnSubmitResult.AddListener(result =>
        {
            judged = result;
            foreach (var pos in result.removedPositions) tiles.Remove(pos);
        });
        WordMatchEvents.OnDropFill.AddListener(drop =>
        {
            foreach (var move in drop.gravityMoves) tiles.Remove(move.oldPos);
            foreach (var slot in drop.gravityMoves.Select(move => move.slotView).Concat(drop.newSlots)) tiles.Add(slot.pos, slot);
        });
        WordMatchEvents.OnShuffle.AddListener(shuffle =>
        {
            foreach (var slot in shuffle.shuffledSlots) tiles[slot.pos] = slot;
        });
        WordMatchEvents.OnHintApplied.AddListener(hint => tiles[hint.hintedSlot.pos] = hint.hintedSlot);
        WordMatchEvents.OnConnectApplied.AddListener(connect =>
        {
            if (connect.found) (tiles[connect.sourceSlot.pos], tiles[connect.connectedSlot.pos]) = (connect.sourceSlot, connect.connectedSlot);
        });
        WordMatchEvents.OnProgressChanged.AddListener(told => progress = told);
        WordMatchEvents.OnTolerantChanged.AddListener(told => mistakes = told.tolerantCount);
        WordMatchEvents.OnGameEnd.AddListener(ends.Add);
        game.PublishBoard();
    }

    void Act()
    {
        var groups = tiles.Values.GroupBy(tile => tile.kind).Select(group => group.ToList()).ToList();
        var whole = groups.Find(group => group.Count == 4);
        Demand(whole != null, "there is a group to solve");
        switch (dice.Range(0, 12))
        {
            case 0:
                game.Shuffle();
                break;
            case 1 when groups.Count > 1 && mistakes > 0:
                Submit([.. whole!.Take(3), groups.Find(group => group != whole)![0]]);
                break;
            case 2:
                Spend(PropId.HINTPROP, [whole![0]], game.UseHint, helps: !whole[0].isHint);
                break;
            case 3:
                Spend(PropId.CONNECTPROP, [whole![0]], game.UseConnect, helps: whole.Skip(1).Any(tile => !tile.isHighlight));
                break;
            case 4:
                Spend(PropId.PASSPROP, [], () => selected = game.UsePass()!, helps: true);
                Submit([]);
                break;
            default:
                Submit(whole!);
                break;
        }
        Demand(game.MatchData.boardSlots.Select(game.MatchData.MakeSlotView).ToHashSet().SetEquals(tiles.Values), "the events tell the board");
        if (mistakes <= 0) GoOn();
    }

    void Submit(IEnumerable<SlotView> words)
    {
        if (words.Any()) Select(words);
        var (solved, right) = (game.MatchData.finishCount, selected.DistinctBy(slot => slot.kind).Count() == 1);
        game.Submit();
        Submits++;
        if (right) selected = [];
        else wrong++;
        Demand(judged!.isCorrect == right && judged.finishCount == (right ? solved + 1 : solved), "the judgement is right");
        Demand(progress!.finishCount == judged.finishCount && judged.isWin == ends.Count > 0, "all events agree");
    }

    void Select(IEnumerable<SlotView> words)
    {
        game.ClearSelection();
        foreach (var word in words) game.ToggleSlot(word.pos);
    }

    /// <param name="helps">there is something for it to do; else it must cost nothing</param>
    void Spend(PropId prop, SlotView[] words, Action use, bool helps)
    {
        UserAssetHub.PropAsset.AddProp(prop, 1);
        var before = UserAssetHub.PropAsset.GetPropCount(prop);
        Select(words);
        use();
        var spent = before - UserAssetHub.PropAsset.GetPropCount(prop);
        Demand(spent == (helps ? 1 : 0), "help costs one prop");
        used += spent;
        Demand(game.MatchData.itemCount == used, "props are counted");
    }

    void GoOn()
    {
        var gold = Gold;
        if (dice.Range(0, 2) == 0 && game.CanAdRevive()) game.ContinueForAdvert();
        else
        {
            UserAssetHub.PropAsset.AddProp(PropId.GOLD, WordGameDefine.GetFailedReviveCoin());
            Demand(game.ContinueForGold() && game.ContinueForGold() && Gold == gold, "a continue costs its price, once");
        }
        wrong++;
        mistakes = game.MatchData.tolerantCount;
        Demand(mistakes > 0, "the level goes on");
    }

    void Leave(WordGameEnterData level)
    {
        Demand(tiles.Count == 0 && game.MatchData.dropQueue.Count == 0 && game.MatchData.resCount == wrong, "nothing is left, and mistakes are counted");
        Demand(ends is [true] && WordMatchArchive.LoadArchive(level.levelType) == null, "it is won once, and nothing is kept of it");
        ends.Clear();
        var (before, gold) = (Gold, game.GetStreakWinGold());
        if (dice.Range(0, 2) == 0) WordPlayerDataMgr.Instance.CollectWinGold(gold);
        module.LeaveGame();
        Earned += gold;
        Demand(Gold == before + gold, "its gold is paid, taken or not");
        Demand(left is [{ isWin: true } result] && (result.level, result.levelType, result.gold) == (level.level, level.levelType, gold), "the lobby hears of it once");
        left.Clear();
    }

    static int Gold => UserAssetHub.PropAsset.GetPropCount(PropId.GOLD);

    static void Demand(bool isSo, string what)
    {
        if (!isSo) throw new InvalidOperationException("Not so: " + what);
    }
}
