using System.Runtime.CompilerServices;

namespace WordSort;

/// <summary>
/// What the word game tells its screen. Each call of the game has ended with the board when its events come, one after the other. Their
/// listeners end with the level.
/// </summary>
public static class WordMatchEvents
{
    static readonly PerWorld<Dictionary<string, IGameEvent>> events = new(() => []);

    public static GameEvent<BoardInitEvent> OnBoardInit => Event<BoardInitEvent>();
    public static GameEvent<SelectionChangedEvent> OnSelectionChanged => Event<SelectionChangedEvent>();
    public static GameEvent<SubmitResultEvent> OnSubmitResult => Event<SubmitResultEvent>();
    public static GameEvent<DropFillEvent> OnDropFill => Event<DropFillEvent>();
    public static GameEvent<ProgressEvent> OnProgressChanged => Event<ProgressEvent>();
    public static GameEvent<TolerantEvent> OnTolerantChanged => Event<TolerantEvent>();
    public static GameEvent<HintEvent> OnHintApplied => Event<HintEvent>();
    public static GameEvent<ConnectEvent> OnConnectApplied => Event<ConnectEvent>();
    public static GameEvent<ShuffleEvent> OnShuffle => Event<ShuffleEvent>();

    /// <summary>True when the level is won.</summary>
    public static GameEvent<bool> OnGameEnd => Event<bool>();

    public static void Clear()
    {
        foreach (var each in events.Value.Values) each.Clear();
    }

    static GameEvent<T> Event<T>([CallerMemberName] string name = "")
    {
        if (events.Value.TryGetValue(name, out var known)) return (GameEvent<T>)known;
        var made = new GameEvent<T>();
        events.Value.Add(name, made);
        return made;
    }
}

/// <param name="slots">in the board's order</param>
/// <param name="playShuffleAnim">false for a level that goes on</param>
public sealed record BoardInitEvent(IReadOnlyList<SlotView> slots, int rowCount, bool playShuffleAnim);

/// <param name="selectedSlots">in the order of selection</param>
public sealed record SelectionChangedEvent(IReadOnlyList<SlotView> selectedSlots, int requiredCount, SelectionState state)
{
    public int selectedCount => selectedSlots.Count;
    public bool canSubmit => selectedCount >= requiredCount;
}

/// <param name="kindsRwords">the submitted words by their group</param>
public sealed record SubmitResultEvent(int tolerantCount, int finishCount, int totalGroupCount, IReadOnlyDictionary<int, List<WordsConfigData>> kindsRwords)
{
    public bool isCorrect => kindsRwords.Count == 1;

    /// <summary>Three belong together.</summary>
    public bool isSingleWrong => kindsRwords.Values.Any(words => words.Count == WordGameDefine.SubmitWordsCount - 1);

    public bool isWin => isCorrect && finishCount >= totalGroupCount;

    /// <summary>No mistake is left.</summary>
    public bool isLose => !isCorrect && tolerantCount <= 0;

    // Of a solved group: its category, its words, its colour, and the positions that it left.

    public string finishKind { get; init; } = "";
    public string finishWords { get; init; } = "";
    public int finishColorIdx { get; init; }
    public IReadOnlyList<int> removedPositions { get; init; } = [];
}

/// <param name="newSlots">in the order in which they came</param>
public sealed record DropFillEvent(IReadOnlyList<GravityMoveView> gravityMoves, IReadOnlyList<SlotView> newSlots);

public readonly record struct GravityMoveView(int oldPos, SlotView slotView)
{
    public int newPos => slotView.pos;
}

/// <param name="playAnim">a group was solved just now</param>
public sealed record ProgressEvent(int finishCount, int totalCount, bool playAnim);

/// <param name="tolerantCount">mistakes left</param>
/// <param name="cutIndex">the mistake that was made just now; -1 for none</param>
public sealed record TolerantEvent(int tolerantCount, int maxTolerantCount, int cutIndex);

public sealed record HintEvent(SlotView hintedSlot)
{
    public string nameType => hintedSlot.nameType;
    public int colorIndex => hintedSlot.colorIndex;
}

/// <param name="found">when not, both tiles are empty</param>
/// <param name="highlightSource">the selected tile was not marked before</param>
public sealed record ConnectEvent(SlotView connectedSlot, SlotView sourceSlot, bool found, bool highlightSource);

/// <param name="shuffledSlots">in their new order</param>
public sealed record ShuffleEvent(IReadOnlyList<SlotView> shuffledSlots);
