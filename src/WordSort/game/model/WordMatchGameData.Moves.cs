using Engine;

namespace WordSort;

public enum SelectionState
{
    None,
    Add,
    Remove,

    /// <summary>There was no room for one more.</summary>
    OverSelection,

    ClearAll,
}

/// <summary>A tile that moved up.</summary>
public readonly record struct GravityMove(int oldPos, SlotInfo slot);

/// <summary>What moved and what came in when a group left the board.</summary>
public readonly record struct DropResult(IReadOnlyList<GravityMove> gravityMoves, IReadOnlyList<SlotInfo> newDropSlots);

public sealed partial class WordMatchGameData
{
    // --- Selecting

    /// <returns>None for a free position</returns>
    public SelectionState ToggleSlot(int pos)
    {
        if (boardSlots[pos] is not { } slot) return SelectionState.None;
        if (seletedWords.Remove(slot)) return SelectionState.Remove;
        if (seletedWords.Count >= WordGameDefine.SubmitWordsCount) return SelectionState.OverSelection;
        seletedWords.Add(slot);
        return SelectionState.Add;
    }

    /// <summary>The selected words by their group.</summary>
    public Dictionary<int, List<WordsConfigData>> GroupSelection() =>
        seletedWords.Select(GetWordConfig).GroupBy(word => word.kind).ToDictionary(group => group.Key, group => group.ToList());

    // --- Submitting

    /// <summary>The selected words are one group: writes it down with its colour. The tiles stay until <see cref="DropAndRefill"/>.</summary>
    /// <returns>its words as a text</returns>
    public string RecordSolvedGroup()
    {
        WordsConfigData[] words = [.. seletedWords.Select(GetWordConfig)];
        AddSolved(words);
        return TextOf(words);
    }

    /// <summary>Writes down all groups, in the level's order, as if the player had solved them so.</summary>
    public void SolveAll()
    {
        finishArchiveData.Clear();
        finishColors.Clear();
        foreach (var group in wordWords.Chunk(WordsPerGroup)) AddSolved(group);
    }

    void AddSolved(IReadOnlyList<WordsConfigData> words)
    {
        finishArchiveData.Add(words);
        finishColors.Add(ColorOf(words[0].kind));
        kindColorMap.Remove(words[0].kind);
    }

    public void CountMistake()
    {
        tolerantCount--;
        resCount++;
    }

    /// <summary>The player goes on after the last mistake.</summary>
    public void Continue(int mistakes, bool forAdvert)
    {
        tolerantCount = mistakes;
        resCount++;
        if (forAdvert) curAdReviveCount++;
    }

    /// <summary>Takes tiles off the board. The others close up towards the first row, and hidden ones fill their columns, one after the other.</summary>
    public DropResult DropAndRefill(IEnumerable<int> removedPositions)
    {
        foreach (var pos in removedPositions) boardSlots.Take(pos);
        AssignColors(dropQueue.Take(WordsPerRow * GetRowCount() - boardSlots.Count));
        var (moves, drops) = (new List<GravityMove>(), new List<SlotInfo>());
        for (var column = 1; column <= WordsPerRow; column++)
        {
            int[] places = [.. Enumerable.Range(0, GetRowCount()).Select(row => column + WordsPerRow * row)];
            SlotInfo[] tiles = [.. places.Select(boardSlots.Take).OfType<SlotInfo>()];
            foreach (var (slot, pos) in tiles.Zip(places))
            {
                if (slot.pos != pos) moves.Add(new(slot.pos, slot));
                boardSlots.Place(slot, pos);
            }
            foreach (var pos in places.Skip(tiles.Length))
            {
                if (!dropQueue.TryDequeue(out var slot)) break;
                boardSlots.Place(slot, pos);
                drops.Add(slot);
            }
        }
        return new(moves, drops);
    }

    // --- Help

    /// <summary>Shows the category of the tile that was selected last and has not shown it yet.</summary>
    public SlotInfo? Hint()
    {
        if (seletedWords.FindLast(slot => !slot.isHint) is not { } slot) return null;
        slot.isHint = true;
        itemCount++;
        return slot;
    }

    /// <summary>Marks a tile of the same group as a selected one; the latest selected one that has such a tile counts.</summary>
    /// <returns>both tiles, and whether the selected one was not marked before</returns>
    public (SlotInfo Source, SlotInfo Partner, bool SourceIsNew)? Connect()
    {
        foreach (var source in Enumerable.Reverse(seletedWords))
        {
            if (boardSlots.FirstOrDefault(slot => IsPartner(source, slot)) is not { } partner) continue;
            var sourceIsNew = !source.isHighlight;
            source.isHighlight = partner.isHighlight = true;
            itemCount++;
            return (source, partner, sourceIsNew);
        }
        return null;

        bool IsPartner(SlotInfo source, SlotInfo slot) =>
            !slot.isHighlight && GetWordConfig(slot).kind == GetWordConfig(source).kind && !seletedWords.Contains(slot);
    }

    /// <summary>Marks the first words of the first whole group.</summary>
    /// <returns>the group; null when there is none</returns>
    public IReadOnlyList<SlotInfo>? StartHint()
    {
        if (FirstCompleteGroup() is not { } group) return null;
        // Hinted, too: choosing one of them tells the name again.
        foreach (var slot in group.Take(WordGameDefine.MatchStartHintWordCount)) slot.isHighlight = slot.isHint = true;
        itemCount++;
        return group;
    }

    /// <summary>Selects the first whole group.</summary>
    /// <returns>false when there is none</returns>
    public bool Pass()
    {
        if (FirstCompleteGroup() is not { } group) return false;
        seletedWords.Clear();
        seletedWords.AddRange(group);
        isPassRunning = true;
        itemCount++;
        return true;
    }

    /// <summary>Four tiles of the first group, in the board's order, that lies whole on the board; null when there is none.</summary>
    public IReadOnlyList<SlotInfo>? FirstCompleteGroup() =>
        boardSlots.GroupBy(slot => GetWordConfig(slot).kind, (_, slots) => slots.ToArray()).FirstOrDefault(slots => slots.Length >= WordsPerGroup);

    /// <summary>Deals the tiles anew to the places that they take.</summary>
    /// <returns>the tiles in their new order</returns>
    public IReadOnlyList<SlotInfo> Shuffle(Dice dice)
    {
        SlotInfo[] slots = [.. boardSlots];
        int[] places = [.. slots.Select(slot => slot.pos)];
        dice.Shuffle(slots);
        boardSlots.Clear();
        foreach (var (slot, pos) in slots.Zip(places)) boardSlots.Place(slot, pos);
        return slots;
    }
}
