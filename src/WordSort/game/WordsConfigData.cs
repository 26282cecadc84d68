namespace WordSort;

/// <summary>One word of a level.</summary>
public sealed class WordsConfigData
{
    /// <summary>Its group's number, and the key of its category.</summary>
    public int kind;
    public string name_type = "";

    public string word = "";

    /// <summary>The cell that it asks for; 0 = any.</summary>
    public int pos;
}
