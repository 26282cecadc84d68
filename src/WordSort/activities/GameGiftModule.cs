namespace WordSort;

/// <summary>Packs that are offered to new and to unlucky players.</summary>
public sealed class GameGiftModule : IBaseModule;
