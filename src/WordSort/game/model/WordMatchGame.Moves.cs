using Engine;
using static WordSort.WordMatchEvents;

namespace WordSort;

public sealed partial class WordMatchGame
{
    /// <summary>Tells the whole state to a screen that begins.</summary>
    public void PublishBoard()
    {
        var data = MatchData;
        Tell(OnBoardInit, new(data.MakeSlotViews(data.boardSlots), data.GetRowCount(), playShuffleAnim: !data.isResumedFromArchive));
        TellProgress(playAnim: false);
        TellMistakes(cutIndex: -1);
    }

    // --- Moves

    public void ToggleSlot(int pos)
    {
        var change = MatchData.ToggleSlot(pos);
        if (change != SelectionState.None) TellSelection(change);
    }

    public void ClearSelection()
    {
        MatchData.seletedWords.Clear();
        TellSelection(SelectionState.ClearAll);
    }

    /// <summary>Judges four selected tiles. The last group wins the level; the last mistake leaves the player the choice to go on.</summary>
    public void Submit()
    {
        if (MatchData.seletedWords.Count != WordGameDefine.SubmitWordsCount) return;
        using var piece = PlayerPrefsUtils.InOnePiece();
        var groups = MatchData.GroupSelection();
        if (groups.Count == 1) Solve(groups);
        else Miss(groups);
        MatchData.isPassRunning = false;
        SaveArchive();
    }

    void Solve(Dictionary<int, List<WordsConfigData>> groups)
    {
        var data = MatchData;
        var first = data.seletedWords[0];
        int[] removed = [.. data.seletedWords.Select(slot => slot.pos)];
        var words = data.RecordSolvedGroup();
        if (data.finishCount >= data.TotalGroupCount) Win();
        data.seletedWords.Clear();
        var (moves, drops) = data.DropAndRefill(removed);
        Tell(OnSubmitResult, ResultOf(groups) with
        {
            finishKind = WordsConfigMgr.GetEnglishText(data.GetWordConfig(first).name_type),
            finishWords = words,
            finishColorIdx = first.colorIndex,
            removedPositions = removed,
        });
        if (moves.Count + drops.Count > 0)
            Tell(OnDropFill, new([.. moves.Select(move => new GravityMoveView(move.oldPos, data.MakeSlotView(move.slot)))], data.MakeSlotViews(drops)));
        TellProgress(playAnim: true);
    }

    void Miss(Dictionary<int, List<WordsConfigData>> groups)
    {
        MatchData.CountMistake();
        Tell(OnSubmitResult, ResultOf(groups));
        TellMistakes(cutIndex: MatchData.tolerantCount);
    }

    SubmitResultEvent ResultOf(Dictionary<int, List<WordsConfigData>> groups) =>
        new(MatchData.tolerantCount, MatchData.finishCount, MatchData.TotalGroupCount, groups);

    // --- Help. Whoever calls asks before whether the player has the prop; what finds nothing to do costs none.

    /// <summary>For a level that begins: marks two words of a group. Null when there is none on the board, or no start hint left.</summary>
    public List<SlotView>? UseStartHint()
    {
        if (Player.GetStartHintCount() == 0 || MatchData.StartHint() is not { } group) return null;
        Pay(PropId.MATCHSTARTHINTPROP, Player.UseStartHint);
        return MatchData.MakeSlotViews(group);
    }

    /// <summary>Shows the category of a selected tile.</summary>
    public void UseHint()
    {
        if (MatchData.Hint() is not { } slot)
        {
            TrackPropUse(PropId.HINTPROP);
            return;
        }
        Pay(PropId.HINTPROP, Player.SpendHint);
        Tell(OnHintApplied, new(MatchData.MakeSlotView(slot)));
    }

    /// <summary>Marks another tile of a selected one's group.</summary>
    public void UseConnect()
    {
        if (MatchData.seletedWords.Count == 0) return;
        if (MatchData.Connect() is not { } marked)
        {
            Tell(OnConnectApplied, new(default, default, found: false, highlightSource: false));
            TrackPropUse(PropId.CONNECTPROP);
            return;
        }
        Pay(PropId.CONNECTPROP, Player.SpendConnect);
        Tell(OnConnectApplied, new(MatchData.MakeSlotView(marked.Partner), MatchData.MakeSlotView(marked.Source), found: true, marked.SourceIsNew));
    }

    /// <summary>Selects a whole group, to be submitted once the player has seen it; null when there is none on the board.</summary>
    public List<SlotView>? UsePass()
    {
        if (!MatchData.Pass()) return null;
        Pay(PropId.PASSPROP, Player.SpendPass);
        return MatchData.MakeSlotViews(MatchData.seletedWords);
    }

    /// <summary>Free.</summary>
    public void Shuffle() => Tell(OnShuffle, new(MatchData.MakeSlotViews(MatchData.Shuffle(World.Current.Dice))));

    /// <summary>Whatever ends the game now, the player has either the prop or its help.</summary>
    void Pay(PropId prop, Action spend)
    {
        using (PlayerPrefsUtils.InOnePiece())
        {
            spend();
            SaveArchive();
        }
        TrackPropUse(prop);
        Player.NotifyItemChange();
    }

    /// <summary>Each press counts, also one that found nothing to do.</summary>
    void TrackPropUse(PropId prop) =>
        Track("use_prop", "301011", EventType.Click, new { level_id = MatchData.currentLevel, prop_id = (int)prop, level_type = $"{MatchData.levelType}" });

    // --- Events

    /// <summary>A submit is saved before anybody hears of it.</summary>
    static void Tell<T>(GameEvent<T> gameEvent, T what) => PlayerPrefsUtils.OnceSaved(() => gameEvent.Invoke(what));

    void TellSelection(SelectionState change) =>
        Tell(OnSelectionChanged, new(MatchData.MakeSlotViews(MatchData.seletedWords), WordGameDefine.SubmitWordsCount, change));

    void TellProgress(bool playAnim) => Tell(OnProgressChanged, new(MatchData.finishCount, MatchData.TotalGroupCount, playAnim));

    void TellMistakes(int cutIndex) => Tell(OnTolerantChanged, new(MatchData.tolerantCount, WordGameDefine.MaxTolerantCount, cutIndex));
}
