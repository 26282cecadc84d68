namespace WordSort;

/// <summary>How a purchase ended.</summary>
public readonly record struct BuyResultData;
