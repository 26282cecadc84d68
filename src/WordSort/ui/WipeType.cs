namespace WordSort;

/// <summary>What a sweep of light runs over.</summary>
public enum WipeType { Level, Task }
