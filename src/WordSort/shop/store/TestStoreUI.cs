using Engine;
using static WordSort.TrackEvent;

namespace WordSort;

/// <summary>The test store's slip of paper: it takes no money, and the player says how the payment ends.</summary>
public sealed class TestStoreUI : TransitionsBase
{
    const float RiseTime = 0.3f, SinkTime = 0.2f;

    StoreProduct? product;

    /// <summary>What the player has said; null until he does.</summary>
    Action<StoreProduct>? answer;

    public Box paper = null!;
    public Button btnPay = null!, btnCancel = null!, btnFail = null!;
    public Image icon = null!;
    public UIText txtName = null!, txtPrice = null!;
    public List<WordValueGiftPropItem> goods = [];

    /// <summary>The banner would lie over its lower buttons.</summary>
    public override void SetBasicInfo()
    {
        base.SetBasicInfo();
        CurrentUIType.HidesBanner = true;
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(btnPay, () => End(TestStore.Instance.Pay));
        this.Listen(btnCancel, OnVirtualReturnButtonClick);
        this.Listen(btnFail, () => End(static product => TestStore.Instance.Refuse(product, TestStore.Declined)));
    }

    public override void Display(SValue arg, Action<UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        (product, answer) = ((StoreProduct)arg.ToObject()!, null);
        txtPrice.Content = IAPUtils.PriceText(product);
        if (ConfigHub.GetMallLoader().GetItemByProductId(product.id) is { } item) ShowItem(item);
        // It stands on the lower edge of the screen.
        paper.AnchoredPosition = new(0, -paper.Height);
        paper.MoveAnchored(default, RiseTime).Ease(Ease.OutQuart);
    }

    void ShowItem(MallItem item)
    {
        txtName.Content = WordMallMgr.GetItemName(item.name);
        icon.Sprite = WordMallMgr.Instance.GetItemIcon(item);
        var pack = item.type == ItemTypeEnum.ITEM_TYPE_ENUM_TODAY_LIMITED ? WordMallMgr.Instance.TodayLimitCashItem ?? item.goods : item.goods;
        foreach (var (place, shown) in goods.Index()) shown.Refresh(pack.goodsInfos.ElementAtOrDefault(place));
    }

    public override void OnVirtualReturnButtonClick() => End(Cancel);

    static void Cancel(StoreProduct product) => TestStore.Instance.Refuse(product, TestStore.Cancelled);

    /// <summary>Once, whatever is pressed while the paper sinks.</summary>
    void End(Action<StoreProduct> said)
    {
        if (answer != null) return;
        answer = said;
        paper.MoveAnchored(new(0, -paper.Height), SinkTime).Ease(Ease.InQuad).OnComplete(() =>
        {
            CloseSelf();
            Tell();
        });
    }

    /// <summary>It may go with its screen before that: then what the player has said counts, and silence is a no.</summary>
    protected override void Destroyed()
    {
        base.Destroyed();
        Tell();
    }

    void Tell()
    {
        if (product is not { } asked) return;
        product = null;
        (answer ?? Cancel)(asked);
    }
}
