namespace WordSort;

/// <summary>Small rewards for adverts, so many a day.</summary>
public sealed class AdsTowerData
{
    public int RemainingAds => 0;
    public bool IsOpen => false;
}
