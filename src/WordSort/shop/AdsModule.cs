namespace WordSort;

/// <summary>Adverts, and what they give.</summary>
public sealed class AdsModule : IBaseModule;
