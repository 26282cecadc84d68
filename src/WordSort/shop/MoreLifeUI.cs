using Engine;
using wordmsg;

namespace WordSort;

/// <summary>Lives are missing: the player may buy some or watch an advert for them.</summary>
public sealed class MoreLifeUI : PopupUIBase
{
    /// <summary>Pictures of the heart, from empty to full.</summary>
    const int Fillings = 12;

    int costCount, buyCount, adsCount, maxWatchAd;
    long shownSeconds;

    public Button goldBtn = null!, adBtn = null!, adbtnGray = null!;
    public UIText nextLife = null!;
    public Image filling = null!;

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(goldBtn, OnGoldClick);
        this.Listen(adBtn, OnAdClick);
        this.Listen(EventManager.Instance.RefreshWatchADGetLeft, ShowAdverts);
    }

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        if (m_isPreload) return;
        var table = ConfigHub.GetSystemConfigLoader().GetConfig() ?? new() { purchasePrice = 250, purchaseNum = 3, watchAdNum = 1, maxWatchAd = 3 };
        (costCount, buyCount, adsCount, maxWatchAd) = (table.purchasePrice, table.purchaseNum, table.watchAdNum, table.maxWatchAd);
        goldBtn.Get<OfferButton>()!.Show(PropAssetHelper.CountLabel(buyCount), $"{costCount}");
        ShowAdverts();
        shownSeconds = -1;
        ShowNextLife();
    }

    /// <summary>The player comes back from the shop, perhaps without adverts.</summary>
    protected override void RedisplayOnce()
    {
        base.RedisplayOnce();
        ShowAdverts();
    }

    void ShowAdverts()
    {
        var left = Math.Max(0, LifeMgr.Instance.AdLivesLeft);
        OfferButton.ShowAdvert(adBtn, adbtnGray, left > 0, PropAssetHelper.CountLabel(adsCount), $"{left}/{maxWatchAd}");
    }

    // --- The one that comes by itself

    protected override void Frame()
    {
        base.Frame();
        ShowNextLife();
    }

    void ShowNextLife()
    {
        var (seconds, share) = LifeMgr.Instance.WatchNextLife();
        if (seconds == shownSeconds) return;
        shownSeconds = seconds;
        // The top bar also leads here, and one may come back meanwhile.
        popBg!.SetTitleKey(LifeMgr.Instance.HasLives ? "life_more_title" : "life_title");
        nextLife.Content = seconds > 0 ? LangMgr.Instance.GetUIText("life_next", TimeHelper.FormatCountdown(seconds)) : "";
        filling.Sprite = World.Current.Assets.Sprite($"parts-lives/life-{Math.Clamp((int)(share * Fillings), 0, Fillings - 1)}");
    }

    // --- Those that the player gets

    void OnGoldClick()
    {
        if (!GoldMgr.Instance.CanAfford(costCount))
        {
            WordMallUI.Open(TrackEvent.MallEntranceType.LifeBuy);
            return;
        }
        Grant(buyCount, () => UserAssetHub.SpendGold(costCount, eTrackType.MORE_LIFE_DEDUCT));
    }

    void OnAdClick()
    {
        if (LifeMgr.Instance.AdLivesLeft <= 0) return;
        ModuleCenter.GetAdsModule()?.WatchFor(counts => Grant(adsCount, () =>
        {
            if (counts) LifeMgr.Instance.UseAdLifeChance();
        }));
    }

    /// <summary>The price is paid and the lives are there, or neither. They then fly to the home page's heart.</summary>
    void Grant(int lives, Action pay)
    {
        List<PropParam> props;
        using (PlayerPrefsUtils.InOnePiece())
        {
            pay();
            props = PropAssetHelper.ToPropParams(GoodsInfoHelper.CreateGoodsInfo((int)PropId.LIFE, lives));
        }
        LifeMgr.Instance.ScheduleFullNotification();
        DestroySelf();
        if (props.Count > 0) GetPropUI.Open(new() { propData = props, tempId = TempPropHelp.Instance.AddTempProps(props) });
        EventDefine.MoreLifeBuyResult.Invoke();
    }
}
