namespace WordSort.WordGame;

/// <summary>The words that levels name by a code.</summary>
public sealed class WordsConfigMgr : Singleton<WordsConfigMgr>
{
    public void Init() { }

    /// <summary>The key itself when it is no code.</summary>
    public static string GetEnglishText(string key) => key;
}
