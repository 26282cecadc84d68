using Engine;

namespace WordSort;

/// <summary>The tower of the day's gifts, and the way to the next one: free first, then an advert for each.</summary>
public sealed class AdsTowerUI : PopupUIBase
{
    /// <summary>A gift that is just being unwrapped, and what was in it.</summary>
    GetPropData? opened;

    UIText leftdesc = null!, leftCount = null!;
    TextLocalize desc = null!;
    Button freeBtn = null!, adBtn = null!, adBtnGray = null!;

    public GiftTower tower = null!;

    static AdsTowerData Gifts => ModuleCenter.GetAdsModule()!.AdsTower;

    /// <summary>All of them for who has bought adverts off.</summary>
    static int FreeLeft => UserAssetHub.PropAsset.HasRemoveAds ? Gifts.RemainingAds : Gifts.FreeLeft;

    protected override void InitComponents()
    {
        base.InitComponents();
        var content = m_panel!.Find("Content")!;
        (leftdesc, leftCount, desc) = (content.Find<UIText>("leftdesc")!, content.Find<UIText>("adBtn/bg/leftCount")!, content.Find<TextLocalize>("desc")!);
        (freeBtn, adBtn, adBtnGray) = (content.Find<Button>("freeBtn")!, content.Find<Button>("adBtn")!, content.Find<Button>("adBtnGray")!);
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(freeBtn, OnClaimClick);
        this.Listen(adBtn, OnClaimClick);
        this.Listen(EventDefine.RefreshAdsTowerRed, ShowAll);
        Gifts.Unwrap = Unwrap;
        TakeBack(() => Gifts.Unwrap = null);
    }

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        if (m_isPreload) return;
        ShowAll();
    }

    void ShowAll()
    {
        Refresh();
        // One that is being unwrapped still stands there.
        if (opened == null) tower.Show(Gifts.RemainingAds, FreeLeft);
    }

    void Refresh()
    {
        var (isFree, left) = (FreeLeft > 0, Gifts.RemainingAds);
        leftdesc.Content = LangMgr.Instance.GetUIText("gifts_left", left);
        leftCount.Content = Gifts.ProgressText;
        (freeBtn.Owner.ActiveSelf, adBtn.Owner.ActiveSelf, adBtnGray.Owner.ActiveSelf) = (isFree, !isFree && left > 0, !isFree && left <= 0);
        desc.SetTextKey(isFree ? UserAssetHub.PropAsset.HasRemoveAds ? "remove_ads_free" : "gifts_free" : left > 0 ? "gifts_film" : "gifts_empty");
    }

    void OnClaimClick()
    {
        if (opened != null) return;
        if (!Gifts.TryWatch(ShowAll)) UIManager.Instance.ShowToastForKey("gifts_tomorrow");
    }

    // --- A gift is the player's already; it is seen to be unwrapped, and then the tower is one lower.

    void Unwrap(GetPropData gift)
    {
        opened = gift;
        tower.Open(ShowGift);
    }

    void ShowGift()
    {
        if (opened is not { } gift) return;
        opened = null;
        GetPropUI.Open(gift);
    }

    // Also where the other window had gone before this one was hidden.
    public override void Redisplay()
    {
        base.Redisplay();
        Refresh();
        // Another window may have come and gone while a gift is being unwrapped: its box still stands there.
        if (opened == null) tower.TakeAway(Gifts.RemainingAds, FreeLeft);
    }

    public override void OnCloseBtnDown()
    {
        if (opened == null) base.OnCloseBtnDown();
    }

    protected override void Destroyed()
    {
        // With its scene: nobody will see the gift arrive.
        if (opened != null) TempPropHelp.Instance.RemoveTempProps(opened.tempId);
        base.Destroyed();
    }
}
