using Engine;

namespace WordSort;

/// <summary>The shop: a market stall whose list follows from the table, the day's offers and what the player has.</summary>
public sealed class WordMallUI : FixedUIBase
{
    /// <summary>How much farther each entry comes from, when the list shows it first.</summary>
    const int itemMoveParam = 100;

    const float ScrollTime = 0.5f;

    /// <summary>Names of the templates in the list, in their order there.</summary>
    static readonly string[] kinds = ["MallRemoveAdBannerItem", "WordMallCommonTitleItem", "TodayLimitItem", "ValueGiftItem", "MallRemoveAdItem", "WordMallGoldItem"];

    WordMallUIData data = new(TrackEvent.MallEntranceType.Null);
    long displaySeasonGiftTime;
    int goldShown = -1;

    /// <summary>The lowest entry so far; scrolling back shows the others as they are.</summary>
    int lowest;

    public Button btnClose = null!;
    public Text txtGoldNum = null!;
    public Box goldIcon = null!;
    public RecyclingList listView = null!;
    public SceneObject goldRedPoint = null!;

    /// <summary>The way in from everywhere.</summary>
    /// <param name="isMoveToRemoveAdPos">at the offers that remove adverts</param>
    public static void Open(TrackEvent.MallEntranceType entrance, bool isMoveToRemoveAdPos = false) =>
        UIManager.Instance.ShowUIForms(UIDataDefine.MallUI, SValue.FromObject(new WordMallUIData(entrance, isMoveToRemoveAdPos)));

    /// <summary>Its next opening finds it ready.</summary>
    public static void Close()
    {
        if (UIManager.Instance.ExistUI(UIDataDefine.MallUI)) UIManager.Instance.CloseUIForms(UIDataDefine.MallUI);
    }

    static WordMallMgr Mall => WordMallMgr.Instance;

    public override void SetBasicInfo()
    {
        base.SetBasicInfo();
        CurrentUIType.HidesBanner = true;
    }

    protected override void InitComponents()
    {
        base.InitComponents();
        listView.KindOf = index => KindOf(Mall.uiItemInfos[index]);
        listView.Bind = ShowEntry;
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(btnClose, OnCloseBtnDown);
        this.Listen(EventManager.Instance.WordMallDayLimitRefresh, Refresh);
        this.Listen(EventDefine.MallRedDotRefresh, RefreshRedDot);
    }

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        if (!m_isPreload && arg.ToObject() is WordMallUIData asked) data = asked;
        displaySeasonGiftTime = TimeHelper.GetServerTimeMs();
        lowest = -1;
        Mall.BuildUiList();
        listView.Reset(Mall.uiItemInfos.Count);
        listView.JumpTo(0, margin: listView.Before);
        RefreshRedDot();
        ShowGold();
        if (m_isPreload) return;
        if (data.isMoveToRemoveAdPos) GoToRemoveAdPos();
        HomeMgr.Instance.HideMainScreen();
        CustomLevelEventTracking.TrackRecommendedGift(CustomLevelEventTracking.Season_StoreMall, 0, "");
        LobbyTrack.TrackShopExpo((int)data.entranceType);
    }

    public override void Redisplay()
    {
        base.Redisplay();
        Refresh();
    }

    protected override void Deactivated()
    {
        base.Deactivated();
        if (m_isPreload || UIManager.GetInstance() is not { } windows) return;
        // Behind a level there is no home page.
        if (!windows.ExistUI(UIDataDefine.WordMatchUI)) HomeMgr.Instance.ShowMainScreen(RefreshType.All);
        CustomLevelEventTracking.TrackRecommendedGift(CustomLevelEventTracking.Season_StoreMall, 3, $"{(TimeHelper.GetServerTimeMs() - displaySeasonGiftTime) / 1000}");
    }

    public override void OnCloseBtnDown() => CloseSelf();

    /// <summary>Shows what is sold now.</summary>
    public void Refresh()
    {
        Mall.BuildUiList();
        listView.Count = Mall.uiItemInfos.Count;
        listView.Refresh();
        RefreshRedDot();
    }

    void RefreshRedDot() => goldRedPoint.ActiveSelf = Mall.HasFreeReward;

    public void GoToRemoveAdPos()
    {
        var place = Mall.uiItemInfos.FindIndex(static entry => entry.commodityType is CommodityType.ITEM_REMOVE_AD_MONTH or CommodityType.ITEM_REMOVE_AD_PERMANENT);
        if (place >= 0) listView.MoveTo(place, ScrollTime, RowPlace.Center);
    }

    // --- Gold. What the player has yet to see arrive is not counted.

    protected override void Frame()
    {
        base.Frame();
        ShowGold();
    }

    void ShowGold()
    {
        var gold = HomeMgr.Instance.GoldSeen;
        if (gold == goldShown) return;
        goldShown = gold;
        txtGoldNum.Content = GoldMgr.FormatCompact(gold);
    }

    /// <summary>The player has seen a reward: its gold flies to the counter here.</summary>
    /// <param name="held">under which it is left out until then</param>
    public void Collect(IReadOnlyList<GetPropRewardItem> plates, int held)
    {
        foreach (var plate in plates.Where(plate => plate.Prop.PropId == PropId.GOLD))
        {
            var coins = CoinStackEffect.Create(UIManager.Instance.GetFixedPopupNode(), plate.Box.WorldPosition);
            coins.SetTarget(goldIcon.WorldPosition, plate.Prop.CountOrDuration, counts: true);
            coins.Play();
            TempPropHelp.Instance.RemoveTempProp(held, plate.Prop);
        }
    }

    // --- Entries

    static int KindOf(WordMallItemGoodsInfo entry) => Array.IndexOf(kinds, entry switch
    {
        { isRemoveAdBanner: true } => "MallRemoveAdBannerItem",
        { isCommonTitle: true } => "WordMallCommonTitleItem",
        { commodityType: CommodityType.ITEM_TODAY_LIMIT } => "TodayLimitItem",
        { commodityType: CommodityType.ITEM_VALUE_GIFT } => "ValueGiftItem",
        { commodityType: CommodityType.ITEM_GOLD } => "WordMallGoldItem",
        _ => "MallRemoveAdItem",
    });

    void ShowEntry(int index, SceneObject shown)
    {
        var item = shown.Get<WordMallItemBase>()!;
        item.Show(Mall.uiItemInfos[index], this, index, LobbyTrack.ExpoSource_Mall);
        if (index <= lowest) return;
        lowest = index;
        item.ShowAnim(index, itemMoveParam);
    }
}
