namespace WordSort;

/// <summary>How a purchase has ended, or that it goes on without the player.</summary>
public sealed class BuyResultEventData
{
    /// <summary>The lobby has confirmed the order: whoever offers the goods gives them now, in the piece that is open.</summary>
    public bool isSuccess;

    public MallItem? itemInfo;

    /// <summary>What the player pressed, also before a restart; null when this game didn't begin the order.</summary>
    public BuyParam? buyParam;

    /// <summary>The player doesn't wait for it: it is restored, or late.</summary>
    public bool restoreOrder;

    /// <summary>The lobby's number for it; empty when its answer was lost.</summary>
    public string orderId = "";

    /// <summary>The store's word for it when nothing was paid.</summary>
    public string? failReason;

    /// <summary>Paid, but nothing is given yet: the order comes again.</summary>
    public bool isWaiting;

    /// <summary>What the player has got. While that is nothing, the order stays with the store.</summary>
    public IReadOnlyList<PropParam> goods = [];

    public override string ToString() => $"isSuccess:{isSuccess}  buyParam:{buyParam}  ItemId:{itemInfo?.id ?? 0}";
}
