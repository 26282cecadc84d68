namespace WordSort;

/// <summary>One word tile. The selection holds the same objects as the board: two tiles with equal members are still two.</summary>
public sealed class SlotInfo
{
    /// <summary>The word's place in the level's list.</summary>
    public int cfgIndex;

    /// <summary>From 1 on, row by row; 0 while the tile waits to come in.</summary>
    public int pos;

    /// <summary>That of its group, from 1 on; 0 while the tile waits to come in.</summary>
    public int colorIndex;

    /// <summary>A hint has shown this tile's category.</summary>
    public bool isHint;

    /// <summary>Marked as one of a group.</summary>
    public bool isHighlight;
}

/// <summary>A tile as it was at one moment, with its words.</summary>
/// <param name="word">as the level names it</param>
/// <param name="nameType">the key of its category</param>
public readonly record struct SlotView(
    int pos, int cfgIndex, string word, string displayText, string nameType, int kind, int colorIndex, bool isHint, bool isHighlight);
