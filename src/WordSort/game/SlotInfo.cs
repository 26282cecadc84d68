namespace WordSort;

/// <summary>One word tile on the board. The selection holds the same objects: two tiles with equal members are still two.</summary>
public sealed class SlotInfo
{
    /// <summary>The word's place in the level's list.</summary>
    public int cfgIndex;

    /// <summary>From 1 on.</summary>
    public int pos;

    /// <summary>Names the tile's light.</summary>
    public int colorIndex;

    /// <summary>A hint has shown this tile.</summary>
    public bool isHint;

    /// <summary>Lit as part of a hinted group.</summary>
    public bool isHighlight;
}
