namespace WordSort;

/// <summary>Tells the attribution service where players come from.</summary>
public sealed class AdjustUtils : Singleton<AdjustUtils>
{
    public void Init() => Unavailable.Note("attribution");
    public void SetCustomerUserId(string userId) { }
    public void TrackAppOpen(string userId) { }
}
