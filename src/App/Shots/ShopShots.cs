/*
 * Brings a headless game to states of the shop and of a purchase, ready to be drawn. Each entry of
 * All goes through Open, which starts a lobby, reaches the home page, shows the shop and then runs
 * the entry's own step. Purchases begin in Buy and are decided by a tap on the test store's paper.
 */
using Engine;

namespace WordSort;

/// <summary>The shop, open for business: with a lobby, and the test store behind it.</summary>
static class ShopShots
{
    const string Store = "Canvas/Layers/Transitions/TestStoreUI/Paper/";

    public static Dictionary<string, Action<Headless>> All { get; } = new()
    {
        ["shop"] = game => Open(game),
        ["shop-end"] = game => Open(game, () => Shop.listView.Get<ScrollArea>()!.Offset = new(0, 5000)),
        ["shop-used"] = game => Open(game, () =>
        {
            // The cached value is changed in place, so the shop shows the used-up offers only
            // after the Refresh below.
            var left = WordMallMgr.Instance.GetCache().Value;
            (left.leftTime_FreeGold, left.leftTime_prop1) = (0, 0);
            left.purchased_coin_pack_ids.Add(10002);
            UserAssetHub.PropAsset.AddProp(PropId.REMOVEADMONTH, 43200);
            Shop.Refresh();
            Shop.listView.Get<ScrollArea>()!.Offset = new(0, 300);
        }),
        ["test-store"] = game => Open(game, () => Buy(ItemTypeEnum.ITEM_TYPE_ENUM_SUPER_VALUE)),
        ["shop-order"] = game => Open(game, () => UIManager.Instance.ShowUIForms(UIDataDefine.NetLoadingUI, "mall_order_wait")),
        ["shop-free"] = game => Open(game, () => Shop.listView.Find(1)!.GetInChildren<MallPriceButton>()[0].button.Click()),
        ["purchase-failed"] = game =>
        {
            Open(game, () => Buy(ItemTypeEnum.ITEM_TYPE_ENUM_GOLD));
            game.Tap(Store + "Fail");
            game.Run(1.5);
        },
        ["purchase-coming"] = game => Open(game, () => BuyResultHelper.HandleResult(new() { isWaiting = true })),
        ["purchase-success"] = game =>
        {
            // The shop over the home page is closed first, because this purchase is made from a
            // shop opened inside a level.
            Open(game, () => UIManager.Instance.DestroyUIForms(UIDataDefine.MallUI));
            ModuleCenter.GetWordGameModule()!.EnterGame(WordGameEnterData.CreateNormal(WordGameType.WordMatch, 24));
            game.Run(2);
            WordMallUI.Open(TrackEvent.MallEntranceType.GameTop);
            game.Run(0.5);
            Buy(ItemTypeEnum.ITEM_TYPE_ENUM_SUPER_VALUE);
            game.Run(0.5);
            game.Tap(Store + "Pay");
            // Waits for the result window itself rather than a fixed time, then gives it a second
            // to settle.
            game.RunUntil(() => UIManager.Instance.ExistUI(UIDataDefine.BuyResultUI));
            game.Run(1);
        },
    };

    /// <summary>
    /// Looked up at each use, since a window may be destroyed and opened again in between. It must
    /// be open by then.
    /// </summary>
    static WordMallUI Shop => UIManager.Instance.GetUI<WordMallUI>(UIDataDefine.MallUI)!;

    /// <summary>
    /// First throws when the mall has no item of that type, so the items must be there already.
    /// </summary>
    static void Buy(ItemTypeEnum type) => WordMallItemBase.Buy(new() { itemInfo = WordMallMgr.GetMallItems().First(item => item.type == type) });

    static void Open(Headless game, Action? then = null)
    {
        // The lobby comes before the home page, because it sets the servers in GameDefine.Build
        // that the game then uses.
        ShotLobby.Start(game);
        HomeShots.Reach(game, 23);
        game.RunUntil(() => WordMallMgr.Instance.IsLimitShow);
        WordMallUI.Open(TrackEvent.MallEntranceType.HomeTop);
        game.Run(1.5);
        // Runs 1.5 s after the shop was opened, when Shop can be found; the same time again lets
        // its effect show.
        then?.Invoke();
        game.Run(1.5);
    }
}
