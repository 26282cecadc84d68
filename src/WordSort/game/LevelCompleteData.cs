namespace WordSort;

/// <summary>How a level ended.</summary>
public sealed class LevelCompleteData;

/// <summary>The judgement on four submitted words.</summary>
public sealed class SubmitResult;
