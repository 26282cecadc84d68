namespace WordSort;

/// <summary>A paid order that the lobby has yet to confirm.</summary>
public sealed class PostPainInfo
{
    public required StoreProduct product;

    /// <summary>The player doesn't wait for it: it is restored, or late.</summary>
    public bool restoreOrder;
}
