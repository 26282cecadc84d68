namespace WordSort;

/// <summary>Settings for people at work on the game.</summary>
public sealed class GMMgr : Singleton<GMMgr>;
