namespace WordSort;

/// <summary>A window's name and the path of its template. Two of one name mean the same window.</summary>
public sealed record UIData(eUIName name, string path);
