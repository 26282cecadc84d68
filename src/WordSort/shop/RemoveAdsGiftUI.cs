/*
 * Offers the month pack and the permanent one as two tabs. Display fills both cards from
 * WordMallMgr's list and opens on the month; the buttons switch tabs through ShowTab, news from
 * the store refills the cards, and a successful purchase closes the window.
 */
using Engine;

namespace WordSort;

/// <summary>The way out of the adverts, for a month or for ever.</summary>
public sealed class RemoveAdsGiftUI : PopupUIBase
{
    const string Slide = "Content";
    static readonly Color chosen = Color.Parse("#fffbf5"), other = Color.Parse("#e6c8a0");

    public MallRemoveAdItem monthAdItem = null!, adItem = null!;
    public Button btn_month = null!, btn_forever = null!;
    public UIText monthText = null!, foreverText = null!;
    public Animator animator = null!;

    /// <summary>For who has begun to see adverts.</summary>
    public static bool IsOffered => ConfigHub.GetAdsConfigLoader().GetConfig() is { advOnstate: true } table && UserAssetHub.LevelAsset.Level > table.advOpenLevel
        && !UserAssetHub.PropAsset.HasRemoveAds;

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(btn_month, () => ShowTab(isMonth: true));
        this.Listen(btn_forever, () => ShowTab(isMonth: false));
        this.Listen(EventDefine.BuyResultEvent, OnBuyResult);
        // The store knows the prices now.
        this.Listen(EventManager.Instance.IAPInitResult, _ => FillCards());
    }

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        FillCards();
        ShowTab(isMonth: true, isAtOnce: true);
    }

    void OnBuyResult(BuyResultEventData result) => PlayerPrefsUtils.OnceSaved(() =>
    {
        if (result.isSuccess) CloseSelf();
    });

    void FillCards()
    {
        var mall = WordMallMgr.Instance;
        // A pack without an entry in the shop's list is skipped, and its card stays as it was.
        if (mall.GetGoodsInfo(CommodityType.ITEM_REMOVE_AD_MONTH) is { } month) monthAdItem.Show(month, null, 0, LobbyTrack.ExpoSource_Home);
        if (mall.GetGoodsInfo(CommodityType.ITEM_REMOVE_AD_PERMANENT) is { } forever) adItem.Show(forever, null, 1, LobbyTrack.ExpoSource_Home);
    }

    void ShowTab(bool isMonth, bool isAtOnce = false)
    {
        // The month card's active state is the only memory of the chosen tab, so clicking the open
        // tab doesn't restart the slide. Opening passes this check, since colours and animation
        // must be set even if the state already fits.
        if (!isAtOnce && monthAdItem.Owner.ActiveSelf == isMonth) return;
        (monthAdItem.Owner.ActiveSelf, adItem.Owner.ActiveSelf) = (isMonth, !isMonth);
        (monthText.Color, foreverText.Color) = isMonth ? (chosen, other) : (other, chosen);
        // One clip serves both ways: forwards from 0 to the permanent pack, backwards from 1 to
        // the month. On opening it runs backwards from 0, which is already its goal.
        animator.Speed = isMonth ? -1 : 1;
        animator.Play(Slide, from: isMonth && !isAtOnce ? 1 : 0);
    }
}
