namespace WordSort;

/// <summary>A downloaded bundle of assets.</summary>
public sealed class BaseBundle;
