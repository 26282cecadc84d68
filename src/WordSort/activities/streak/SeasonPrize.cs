using Engine;

namespace WordSort;

/// <summary>A prize of the season in its alcove, above the places that get it.</summary>
public sealed class SeasonPrize : Component
{
    IReadOnlyList<GoodsInfo> goods = [];

    public Button button = null!;
    public Image icon = null!;

    /// <summary>Lit when the player would get it now.</summary>
    public SceneObject own = null!, other = null!;
    public UIText places = null!, ownPlaces = null!;

    protected override void Activated()
    {
        base.Activated();
        this.Listen(button, () => PreviewHolder.Instance?.ShowRewardTip(icon.Box.WorldPosition, goods));
    }

    /// <param name="prize">null for none</param>
    public void Show(WinSteakRewardConfigInfo? prize, int ownPlace)
    {
        Owner.ActiveSelf = prize != null;
        if (prize == null) return;
        goods = prize.goods.goodsInfos;
        icon.Sprite = GoodsInfoHelper.GetPackIcon(prize.goods);
        own.ActiveSelf = prize.minIndex <= ownPlace && ownPlace <= prize.maxIndex;
        other.ActiveSelf = !own.ActiveSelf;
        places.Content = ownPlaces.Content = prize.minIndex == prize.maxIndex ? $"{prize.minIndex}" : $"{prize.minIndex} - {prize.maxIndex}";
    }
}
