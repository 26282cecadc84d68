namespace WordSort;

/// <summary>How a purchase ended.</summary>
public readonly record struct BuyResultData;

/// <summary>What is told of it to whoever offers goods.</summary>
public sealed class BuyResultEventData;
