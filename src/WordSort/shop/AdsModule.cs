namespace WordSort;

/// <summary>Adverts, and what they give.</summary>
public sealed class AdsModule : IBaseModule
{
    /// <summary>The banner is at the bottom of the screen.</summary>
    public bool IsSuccessOpenBanner { get; set; }
}
