namespace WordSort;

/// <summary>What of the lobby can't be touched for a while.</summary>
public enum eMaskType { All, ExcludeNav, ExcludeLevel }
