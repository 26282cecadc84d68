namespace WordSort;

public sealed partial class LifeMgr
{
    public int MaxLife => DefaultMaxLife;

    /// <summary>There is no time in which levels cost none.</summary>
    public bool IsInfiniteLife => false;
    public long InfiniteLifeSeconds => 0;

    /// <summary>Hands out a pack of lives, shows it, and then how the purchase has ended. The shop does so for all that it sells.</summary>
    public static void OnLifePackBought(BuyResultEventData result)
    {
        result.goods = PropAssetHelper.ToPropParams(result.itemInfo?.goods.goodsInfos);
        BuyResultHelper.ShowReward(result, UIDataDefine.GetPropUI);
    }

    /// <summary>Also above the cap.</summary>
    public void Add(int count)
    {
        if (count <= 0) return;
        using var piece = PlayerPrefsUtils.InOnePiece();
        UserAssetHub.PropAsset.AddProp(PropId.LIFE, count);
        if (IsFull) lifeRecovery.Value = 0;
        ScheduleFullNotification();
    }
}
