namespace WordSort;

public enum eNameFacadeType { Default, Pass, Activity }

/// <summary>A look for the player's name.</summary>
/// <param name="path">the template of a decorated name</param>
/// <param name="lockTipsKey">tells how to get it</param>
public sealed record NameFacadeCfg(long nameFacadeId, eNameFacadeType type, int sort, string path = "", string? lockTipsKey = null);
