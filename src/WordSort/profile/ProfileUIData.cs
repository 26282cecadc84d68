namespace WordSort;

/// <summary>Whose profile is opened, and from which list.</summary>
/// <param name="closeUiData">a window that has given way to it</param>
public sealed record ProfileUIData(long userId, long activityId = 0, string batchId = "", UIData? closeUiData = null);
