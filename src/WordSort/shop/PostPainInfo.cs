namespace WordSort;

/// <summary>What the store tells of a product that was paid for.</summary>
public sealed class StoreProduct;

/// <summary>A purchase that the lobby has yet to confirm.</summary>
public sealed class PostPainInfo
{
    public required StoreProduct product;

    /// <summary>It came while the player was buying nothing: restored, or late.</summary>
    public bool restoreOrder;
}
