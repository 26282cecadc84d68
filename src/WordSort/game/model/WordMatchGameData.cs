using Engine;

namespace WordSort;

/// <summary>
/// One level as it stands: its words, the tiles on the board, those that wait to come in, and what the player has done. The rules are
/// here; they know no screen and nothing of what the player owns.
/// </summary>
public sealed partial class WordMatchGameData
{
    public const int WordsPerRow = 4, WordsPerGroup = 4;

    /// <summary>So many hidden groups come in mixed. The next ones follow when all their words have come.</summary>
    const int DropChunkGroupCount = 5;

    /// <param name="md5Code">the version of the level's file</param>
    public WordMatchGameData(WordGameEnterData enterData, WordMapData currentMapdata, string md5Code)
    {
        (this.enterData, this.currentMapdata, this.md5Code) = (enterData, currentMapdata, md5Code);
        wordWords = [.. currentMapdata.g.SelectMany(group => group.ws.Select((word, index) => new WordsConfigData
        {
            kind = group.k,
            name_type = group.n,
            word = word,
            pos = group.p?.ElementAtOrDefault(index) ?? 0,
        }))];
    }

    public WordGameEnterData enterData { get; }
    public WordMapData currentMapdata { get; }
    public string md5Code { get; }

    public WordLevelType levelType => enterData.levelType;
    public bool IsDaily => levelType == WordLevelType.Daily;

    /// <summary>Of a daily level its date as yyyyMMdd.</summary>
    public int currentLevel => enterData.level;

    public DateTime dailyDate => enterData.dailyDate;

    /// <summary>The level starts with a hint.</summary>
    public bool useMatchStartHint { get; init; }

    public bool isResumedFromArchive { get; private set; }

    /// <summary>Since when the level is played, in milliseconds of the server's clock; after a resume since then.</summary>
    public long startTime { get; init; }

    /// <summary>Every word of the level, group by group.</summary>
    public List<WordsConfigData> wordWords { get; }

    public BoardSlots boardSlots { get; } = [];

    /// <summary>The hidden tiles in the order in which they will come in.</summary>
    public Queue<SlotInfo> dropQueue { get; } = [];

    /// <summary>A colour for each group that has tiles on the board.</summary>
    public Dictionary<int, int> kindColorMap { get; } = [];

    /// <summary>In the order of selection.</summary>
    public List<SlotInfo> seletedWords { get; } = [];

    /// <summary>A pass has selected its group, which is not submitted yet.</summary>
    public bool isPassRunning { get; set; }

    /// <summary>The solved groups in the order in which they were solved, their words as they were selected.</summary>
    public List<IReadOnlyList<WordsConfigData>> finishArchiveData { get; } = [];

    /// <summary>Their colours.</summary>
    public List<int> finishColors { get; } = [];

    /// <summary>The same as texts.</summary>
    public IReadOnlyList<string> finishData => [.. finishArchiveData.Select(TextOf)];

    public int finishCount => finishArchiveData.Count;
    public int TotalGroupCount => currentMapdata.g.Count;

    /// <summary>Mistakes left.</summary>
    public int tolerantCount { get; private set; } = WordGameDefine.MaxTolerantCount;

    /// <summary>Props used.</summary>
    public int itemCount { get; private set; }

    /// <summary>Wrong submits and continues.</summary>
    public int resCount { get; private set; }

    /// <summary>The player has gone on after the last mistake: there were more than the mistakes that are missing.</summary>
    public bool IsMended => resCount > WordGameDefine.MaxTolerantCount - tolerantCount;

    /// <summary>Continues for an advert.</summary>
    public int curAdReviveCount { get; private set; }

    public int GetRowCount() => currentMapdata.r;
    public WordsConfigData GetWordConfig(SlotInfo slot) => wordWords[slot.cfgIndex];

    // --- The start

    /// <summary>Lays out a fresh board: the first groups lie open, the others wait.</summary>
    public void BuildBoard(Dice dice)
    {
        var slots = wordWords.Select((word, index) => new SlotInfo { cfgIndex = index }).ToArray();
        var cells = WordsPerGroup * Math.Min(GetRowCount(), TotalGroupCount);
        AssignColors(slots.Take(cells));
        foreach (var chunk in slots.Skip(cells).Chunk(DropChunkGroupCount * WordsPerGroup))
        {
            dice.Shuffle(chunk);
            foreach (var slot in chunk) dropQueue.Enqueue(slot);
        }

        List<SlotInfo> anywhere = [];
        foreach (var slot in slots.Take(cells))
        {
            var wish = GetWordConfig(slot).pos;
            if (wish >= 1 && wish <= cells && boardSlots[wish] == null) boardSlots.Place(slot, wish);
            else anywhere.Add(slot);
        }
        var free = Enumerable.Range(1, cells).Where(pos => boardSlots[pos] == null).ToArray();
        dice.Shuffle(free);
        foreach (var (slot, pos) in anywhere.Zip(free)) boardSlots.Place(slot, pos);
    }

    void AssignColors(IEnumerable<SlotInfo> slots)
    {
        foreach (var slot in slots) slot.colorIndex = ColorOf(GetWordConfig(slot).kind);
    }

    int ColorOf(int kind) => kindColorMap.TryGetValue(kind, out var color) ? color : kindColorMap[kind] = PickFreeColor();

    /// <summary>One that no group of the level has had; when there is none, that of a solved group; the first one when all are on the board.</summary>
    int PickFreeColor()
    {
        int[] free = [.. Enumerable.Range(1, WordGameDefine.ColorHintMaxCount).Except(kindColorMap.Values)];
        return free.Except(finishColors).Concat(free).FirstOrDefault(1);
    }

    // --- What a screen shows

    public SlotView MakeSlotView(SlotInfo slot)
    {
        var word = GetWordConfig(slot);
        return new(slot.pos, slot.cfgIndex, word.word, WordsConfigMgr.GetEnglishText(word.word), word.name_type, word.kind,
            slot.colorIndex, slot.isHint, slot.isHighlight);
    }

    public List<SlotView> MakeSlotViews(IEnumerable<SlotInfo> slots) => [.. slots.Select(MakeSlotView)];

    static string TextOf(IEnumerable<WordsConfigData> words) => string.Join(", ", words.Select(word => WordsConfigMgr.GetEnglishText(word.word)));
}
