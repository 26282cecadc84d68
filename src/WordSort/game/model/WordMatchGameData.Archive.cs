/*
 * Turns a level into its archive and fills a newly loaded level from one. Words are kept as
 * indices into wordWords, so an archive fits only the same word list, which Fits checks before
 * anything changes. Restoring adds to the board, the queue and the solved groups, so it needs a
 * level where these are still empty. The selection is not kept.
 */
namespace WordSort;

public sealed partial class WordMatchGameData
{
    /// <summary>
    /// Despite its name, tolerantUsed holds the mistakes that are left: with 3 left it saves 3.
    /// Queued tiles keep only their word, as they get a colour when they drop. Solved groups and
    /// finishColors are matched by index, so both lists must grow together.
    /// </summary>
    public WordMatchArchiveData ToArchive() => new()
    {
        md5Code = md5Code,
        gameType = enterData.gameType,
        levelType = levelType,
        level = currentLevel,
        dailyDateTicks = dailyDate.Ticks,
        saveTimestamp = TimeHelper.GetLocalTimeMs(),
        tolerantUsed = tolerantCount,
        finishCount = finishCount,
        isValid = true,
        boardSlots = [.. boardSlots.Select(slot => new SlotArchiveData
        {
            pos = slot.pos,
            cfgIndex = slot.cfgIndex,
            colorIndex = slot.colorIndex,
            isHint = slot.isHint,
            isHighlight = slot.isHighlight,
        })],
        dropQueueCfgIndices = [.. dropQueue.Select(slot => slot.cfgIndex)],
        finishedKinds = [.. finishArchiveData.Select(words => words[0].kind)],
        finishEntries = [.. finishArchiveData.Select((words, index) => new FinishArchiveEntry
        {
            index = index,
            displayText = TextOf(words),
            nameType = words[0].name_type,
            colorIndex = finishColors[index],
            wordCfgIndices = [.. words.Select(word => wordWords.IndexOf(word))],
        })],
        propUsedCount = itemCount,
        resCount = resCount,
        curAdReviveCount = curAdReviveCount,
        useMatchStartHint = useMatchStartHint,
        isPassRunning = isPassRunning,
    };

    /// <summary>Goes on where an archive stopped.</summary>
    /// <returns>false when it can't be one of this level</returns>
    public bool RestoreFromArchive(WordMatchArchiveData archive)
    {
        if (!Fits(archive)) return false;
        isResumedFromArchive = true;
        (tolerantCount, itemCount) = (archive.tolerantUsed, archive.propUsedCount);
        (resCount, curAdReviveCount) = (archive.resCount, archive.curAdReviveCount);
        foreach (var kept in archive.boardSlots)
        {
            var slot = new SlotInfo { cfgIndex = kept.cfgIndex, colorIndex = kept.colorIndex, isHint = kept.isHint, isHighlight = kept.isHighlight };
            boardSlots.Place(slot, kept.pos);
            // The colour map is not archived but rebuilt from the tiles; the first tile of a kind
            // decides its colour.
            kindColorMap.TryAdd(GetWordConfig(slot).kind, slot.colorIndex);
        }
        // The order matters, since DropAndRefill takes tiles from the front.
        foreach (var index in archive.dropQueueCfgIndices) dropQueue.Enqueue(new SlotInfo { cfgIndex = index });
        // Sorted so that each group gets its old index again, with its colour at the same index in
        // finishColors.
        foreach (var entry in archive.finishEntries.OrderBy(entry => entry.index))
        {
            finishArchiveData.Add([.. entry.wordCfgIndices.Select(index => wordWords[index])]);
            // Older versions kept none.
            finishColors.Add(entry.colorIndex > 0 ? entry.colorIndex : PickFreeColor());
        }
        return true;
    }

    /// <summary>Each word of the level is in one place, and each tile has its own cell: else the level could never be won.</summary>
    bool Fits(WordMatchArchiveData archive)
    {
        // For 16 words, 8 on the board, 4 queued and 4 solved must sort to exactly 0 to 15. A word
        // that is missing, doubled or -1 (not found by IndexOf) fails, so the lookups while
        // restoring stay in range.
        int[] words = [.. archive.boardSlots.Select(slot => slot.cfgIndex), .. archive.dropQueueCfgIndices, .. archive.finishEntries.SelectMany(entry => entry.wordCfgIndices)];
        // Positions count from 1: with 4 tiles in a row and 5 rows, 20 is the last. A board tile
        // without a valid colour is refused, while a solved group without one gets a free colour.
        return archive.boardSlots.Count > 0
            && words.Order().SequenceEqual(Enumerable.Range(0, wordWords.Count))
            && archive.boardSlots.DistinctBy(slot => slot.pos).Count() == archive.boardSlots.Count
            && archive.boardSlots.TrueForAll(slot => slot.pos >= 1 && slot.pos <= WordsPerRow * GetRowCount()
                && slot.colorIndex is >= 1 and <= WordGameDefine.ColorHintMaxCount);
    }
}
