namespace WordSort;

/// <summary>What an offer asks for when the player presses its price.</summary>
public sealed record BuyParam
{
    public MallItem? itemInfo;

    /// <summary>The lobby is told, and whoever offers the goods gets it back with the result, also after a restart.</summary>
    public string extend = "";

    public WordMallMgr.ItemRecommendPos itemRecommendPos;
    public string enterTypeStr = "";
    public TrackEvent.MallEntranceType enterType;

    public override string ToString() => $"BuyParam = [itemInfoID:{itemInfo?.id ?? 0} enterType:{enterType}]";
}
