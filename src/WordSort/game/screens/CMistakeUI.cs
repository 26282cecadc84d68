using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>The last mistake is made: the player may buy more, watch an advert for some, or give up.</summary>
public sealed partial class CMistakeUI : PopupUIBase
{
    WordMatchGame game = null!;

    /// <summary>Of the panel, without offers.</summary>
    Vector2? place;

    public Button goldBtn = null!, adBtn = null!, adBtnGray = null!;
    public LevelCloseTip levelCloseTip = null!;

    /// <summary>The five pots, called "Pot1" and so on from the middle outwards; gold mends the first ones.</summary>
    public SceneObject content = null!;

    /// <summary>Packs that help, above it all. The window makes room for them.</summary>
    public GiftLoopListView giftLoop = null!;

    public override void SetBasicInfo()
    {
        base.SetBasicInfo();
        CurrentUIType.HidesBanner = true;
    }

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        if (m_isPreload) return;
        game = ModuleCenter.GetWordGameModule()!.GetGame<WordMatchGame>(WordGameType.WordMatch)!;
        levelCloseTip.ResetNowTip();
        content.ActiveSelf = true;
        RefreshGifts();
        ShowPots();
        goldBtn.Get<OfferButton>()!.Show($"+{WordGameDefine.MatchGoldReviveToleratCount}", $"{WordGameDefine.GetFailedReviveCoin()}");
        ShowAdvertOffer();
    }

    /// <summary>The player comes back from the shop, perhaps without adverts.</summary>
    protected override void RedisplayOnce()
    {
        base.RedisplayOnce();
        ShowPots();
        ShowAdvertOffer();
    }

    void ShowAdvertOffer() => OfferButton.ShowAdvert(adBtn, adBtnGray, game.CanAdRevive(), $"+{WordGameDefine.MatchAdReviveToleratCount}", game.AdReviveText());

    void RefreshGifts()
    {
        var items = GameGiftHub.Packs.Where(static pack => pack.CanShow).Select(static pack => pack.GetMallItem()!).ToList();
        giftLoop.Owner.ActiveSelf = items.Count > 0;
        if (items.Count > 0) giftLoop.OnShowData(items, autoSlide: true);
        place ??= m_panel!.Box.AnchoredPosition;
        m_panel!.Box.AnchoredPosition = items.Count > 0 ? MakeRoom() : place.Value;
    }

    /// <summary>On the lowest screen both just fit; on higher ones the gap between them grows first, then the space around them.</summary>
    Vector2 MakeRoom()
    {
        const float edge = 40, leastGap = 74, mostGap = 122, offer = 622, shareAbove = 0.34f;
        var (window, screen) = (m_panel!.Box.Height + 14, Owner.Box.Height);
        var free = screen - 2 * edge - offer - window;
        var gap = Math.Clamp(free, leastGap, mostGap);
        var top = edge + Math.Max(0, free - gap) * shareAbove;
        giftLoop.Box.AnchoredPosition = new(0, gap);
        return new(0, screen / 2 - top - offer - gap - m_panel.Box.Height / 2);
    }

    void ShowPots()
    {
        for (var pot = 1; pot <= WordGameDefine.MaxTolerantCount; pot++)
            ShowPot(content.Find($"Pot{pot}")!, pot <= WordGameDefine.MatchGoldReviveToleratCount ? 0.25f + 0.12f * pot : null);
    }

    /// <param name="mendAt">when gold runs through its cracks; null = it stays broken</param>
    static void ShowPot(SceneObject pot, float? mendAt)
    {
        pot.Get<Image>()!.Sprite = World.Current.Assets.Sprite("parts-desktop/pot-open");
        if (mendAt is { } delay) new Sequence().AppendInterval(delay).TieTo(pot).OnComplete(() => pot.Get<Animator>()!.Play("Mend"));
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(goldBtn, OnGoldContinueClick);
        this.Listen(adBtn, OnAdContinueClick);
        this.Listen(EventDefine.LevelContinueGift, RefreshGifts);
    }

    void OnGoldContinueClick()
    {
        var bought = game.ContinueForGold();
        if (bought) CloseSelf();
        else WordMallUI.Open(TrackEvent.MallEntranceType.LevelContinue);
        Track("101021", "continue_gold_click", new { buy_success = bought, level_id = game.GetCurrentLevel(), level_type = $"{game.GetCurrentLevelType()}" });
    }

    void OnAdContinueClick()
    {
        if (!game.CanAdRevive()) return;
        var pressed = World.Current.Clock.RealTime;
        ModuleCenter.GetAdsModule()?.ShowRewardAd(new()
        {
            AdType = eAdType.Reward,
            AfterRewardCallback = () =>
            {
                game.ContinueForAdvert();
                CloseSelf();
                TrackAdvert(true);
            },
            FaildedCallBack = _ => TrackAdvert(false),
        });

        void TrackAdvert(bool success) => Track("101022", "continue_ad_click", new
        {
            level_id = game.GetCurrentLevel(),
            level_type = $"{game.GetCurrentLevelType()}",
            ad_success = success,
            ad_duration = World.Current.Clock.RealTime - pressed,
        });
    }

    /// <summary>The player gives up.</summary>
    public override void OnCloseBtnDown() => levelCloseTip.LeaveOrWarn(content);

    /// <summary>One press of a key gives nothing up.</summary>
    public override void OnVirtualReturnButtonClick() { }

    static void Track(string id, string name, object extra) => TrackMgr.Instance.SendEvent(id, name, EventType.Click, "", JsonConvertUtils.ToJson(extra));
}
