namespace WordSort;

/// <summary>An offer above the question whether to go on.</summary>
public sealed class GiftLoopItem_LevelContinue : GiftLoopListViewItem
{
    public SetbackItem_Continue m_setbackItem = null!;

    /// <summary>For all others.</summary>
    public GiftGoods m_newUserItem = null!;

    public override void SetData(MallItem item)
    {
        var isSetback = GameGiftHub.SetbackGift.IsGiftPack(item.id);
        (m_setbackItem.Owner.ActiveSelf, m_newUserItem.Owner.ActiveSelf) = (isSetback, !isSetback);
        if (isSetback) m_setbackItem.Show(item);
        else m_newUserItem.Show(item);
    }
}
