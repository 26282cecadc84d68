namespace WordSort.WordGame;

/// <summary>One word as the tables describe it.</summary>
public sealed class WordsConfigData;
