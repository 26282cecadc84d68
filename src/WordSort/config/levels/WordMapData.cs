namespace WordSort;

/// <summary>A level as its file tells it.</summary>
public sealed class WordMapData
{
    /// <summary>The level's number; of a daily level its date as yyyyMMdd.</summary>
    public int Level;

    /// <summary>Groups that start on the board, a row each.</summary>
    public int r;

    /// <summary>Above 0 for a hard level.</summary>
    public int d;

    public List<WordGroup> g = [];

    /// <summary>The set of levels from which it came.</summary>
    public int scheme;
}

public sealed class WordGroup
{
    public List<string> ws = [];

    /// <summary>Cells that the words ask for, from 1 on; null or 0 = any.</summary>
    public List<int>? p;

    /// <summary>Tells the level's groups apart.</summary>
    public int k;

    /// <summary>The category.</summary>
    public string n = "";
}
