namespace WordSort;

/// <summary>The one door into a level.</summary>
public sealed class WordGameModule : IBaseModule;
