using System.Text.Json;
using Engine;
using Messages;
using wordmsg.store;

namespace WordSort;

/// <summary>
/// Purchases for money. An order lives in the store from its payment until the player has the goods; what is done with it in between is
/// noted in <see cref="PurchaseBook"/>, so that it can begin again after a kill at any point:
/// asked for, paid, told to the lobby, paid out, acknowledged.
/// </summary>
public sealed class IAPUtils : Singleton<IAPUtils>
{
    const string Tag = "Pay IAPUtils--->";

    enum Answer { Booked, FinishedBefore, Refused, TestPayment, None }

    /// <summary>Seconds before the lobby is asked again.</summary>
    static readonly int[] retryDelay = [1, 3, 5];

    /// <summary>Paid orders in the order of their arrival; the first one is being confirmed.</summary>
    readonly List<PostPainInfo> postPainQueue = [];

    /// <summary>Receipts of orders that the lobby has refused in this run.</summary>
    readonly HashSet<string> refused = [];

    /// <summary>What the player waits for.</summary>
    BuyParam? buyParam;

    bool inited, isPaining;

    static TestStore Store => TestStore.Instance;

    /// <summary>Tells the store what is on sale. Orders that it still has come now.</summary>
    public void Initialize(IEnumerable<MallItem> items)
    {
        Store.Add(items.Where(item => item.googleOutId != "").Select(item => new StoreProduct(item.googleOutId, item.price)));
        if (!inited)
        {
            inited = true;
            Store.Paid += ProcessPurchase;
            Store.Failed += OnPurchaseFailed;
            EventManager.Instance.mainUIStarted.AddListener(RestoreTransactions);
            EventManager.Instance.IAPInitResult.Invoke(true);
        }
        RestoreTransactions();
    }

    /// <summary>The store delivers again what isn't acknowledged, once there is a lobby to confirm it and a page on which it can arrive.</summary>
    public void RestoreTransactions()
    {
        if (inited && MainNavBar.Instance != null && LoginMgr.Instance.IsOnline()) Store.RestoreTransactions();
    }

    public string GetPriceText(MallItem item) => Store.Find(item.googleOutId) is { } product ? PriceText(product) : $"$ {item.price / 100f}";

    public static string PriceText(StoreProduct product) => product.localizedPrice.Replace("\u200d", "").Replace("US$", "$");

    // --- Buying

    /// <summary>How it ends is told by <see cref="EventDefine.BuyResultEvent"/>.</summary>
    public void Buy(BuyParam param)
    {
        if (param.itemInfo is not { } item)
        {
            Debug.LogError($"{Tag}购买商品信息为空  {param}");
            return;
        }
        if (!inited)
        {
            Debug.LogError(Tag + "IAP未初始化");
            UIManager.Instance.ShowToastForKey("purchase_nogms_tip");
            return;
        }
        if (buyParam != null)
        {
            Debug.Log(Tag + "IAP支付中");
            return;
        }
        TrackSDK.TrackClickPay(item.id, item.price, "");
        Order(param, item);
    }

    void Order(BuyParam param, MallItem item)
    {
        if (Store.Find(item.googleOutId) is not { } product)
        {
            Debug.LogError(Tag + "not availableToPurchase");
            UIManager.Instance.ShowNoNetworkToast();
            return;
        }
        buyParam = param;
        // An order that is paid already gives what was pressed then.
        if (!Store.IsPending(product.id))
        {
            if (!PurchaseBook.Keep(product.id, new() { asked = param }))
            {
                OnPurchaseFailed(product, TestStore.NotKept);
                return;
            }
            // Nobody pays as quickly as the disk takes it.
            PlayerPrefsUtils.Force().Forget("bringing a purchase to the disk");
        }
        UIManager.Instance.ShowUIForms(UIDataDefine.NetLoadingUI, "mall_order_wait");
        ModuleCenter.GetAdsModule()?.SkipNextResumeAd();
        Store.InitiatePurchase(product);
    }

    void OnPurchaseFailed(StoreProduct product, string reason)
    {
        if (buyParam is not { itemInfo: { } item } param || item.googleOutId != product.id) return;
        EndWaiting();
        PurchaseBook.Drop(product.id);
        TrackSDK.TrackCancelPay(item.id, item.price, "");
        BuyResultHelper.HandleResult(new() { itemInfo = item, buyParam = param, failReason = reason });
    }

    /// <summary>The player can go on, and buy something else.</summary>
    void EndWaiting()
    {
        buyParam = null;
        UIManager.GetInstance()?.DestroyUIForms(UIDataDefine.NetLoadingUI);
    }

    // --- Paid orders, one after the other

    void ProcessPurchase(StoreProduct product)
    {
        var isLate = buyParam?.itemInfo?.googleOutId != product.id;
        if (postPainQueue.Find(order => order.product.receipt == product.receipt) is { } known) known.restoreOrder &= isLate;
        else if (!isLate || !refused.Contains(product.receipt)) postPainQueue.Add(new() { product = product, restoreOrder = isLate });
        if (!isPaining) ProcessPaid().Forget("confirming purchases");
    }

    async Task ProcessPaid()
    {
        isPaining = true;
        while (postPainQueue is [var order, ..])
        {
            try { await ConfirmPaidOrder(order); }
            catch (Exception failure)
            {
                Debug.LogError($"{Tag}{failure}");
                if (!order.restoreOrder) EndWaiting();
            }
            finally { postPainQueue.Remove(order); }
        }
        isPaining = false;
    }

    async Task ConfirmPaidOrder(PostPainInfo order)
    {
        var product = order.product;
        var (item, token) = (ConfigHub.GetMallLoader().GetItemByProductId(product.id), ReadToken(product.receipt));
        var hash = PurchaseBook.HashOf(token ?? "");
        var purchase = PurchaseBook.Find(product.id, hash);
        if (token == null || item == null)
        {
            Debug.LogError($"{Tag}{(item == null ? "there is no item for" : "unreadable receipt of")} {product.id}");
            Leave(order, item, purchase);
            return;
        }
        if (purchase.isPaidOut)
        {
            await Acknowledge(product);
            return;
        }

        // What the offer of the day gives may be another thing now.
        if (purchase.asked?.itemInfo is { type: ItemTypeEnum.ITEM_TYPE_ENUM_TODAY_LIMITED, goods: var seen }) item = item with { goods = seen };
        var (answer, orderId) = await PostPaid(product, item, token, hash, purchase);
        switch (answer)
        {
            case Answer.Booked:
                await PayOut(order, item, purchase, orderId);
                break;
            case Answer.FinishedBefore:
                Debug.Log(Tag + "订单已结束");
                if (!order.restoreOrder) EndWaiting();
                await Acknowledge(product);
                break;
            case Answer.TestPayment:
                Debug.LogError(Tag + "沙盒支付下无法购买");
                refused.Add(product.receipt);
                if (!order.restoreOrder) EndWaiting();
                BuyResultHelper.HandleResult(new() { buyParam = purchase.asked, restoreOrder = order.restoreOrder });
                break;
            default:
                if (answer == Answer.Refused) refused.Add(product.receipt);
                Leave(order, item, purchase);
                break;
        }
    }

    /// <summary>Asks the lobby to book it. An order that was told before may be booked already, whatever became of the answer.</summary>
    static async Task<(Answer Answer, string OrderId)> PostPaid(StoreProduct product, MallItem item, string token, string hash, KeptPurchase purchase)
    {
        var wasTold = purchase.token == hash;
        purchase.token = hash;
        if (!wasTold && !(PurchaseBook.Keep(product.id, purchase) && await PlayerPrefsUtils.Force())) return (Answer.None, "");
        var request = new PostPaidRequest
        {
            device = LoginMgr.Instance.deviceId, outItemId = product.id, tradeType = TradeType.TRADE_TYPE_GOOGLE,
            consumeType = ConsumeType.CONSUME_TYPE_MONEY, amount = item.price, count = 1, token = token, extend = purchase.asked?.extend ?? "",
        };
        for (var retry = 0; ; retry++)
        {
            try { return (Answer.Booked, (await LobbyApi.PostPaid(request).ToTask()).result); }
            catch (LobbyFailure failure)
            {
                Debug.LogError($"{Tag}PostPaid.Exception:{failure.Message}");
                switch (failure.Error?.Code)
                {
                    case >= ErrorCode.FirstOrderOver and <= ErrorCode.LastOrderOver: return (wasTold ? Answer.Booked : Answer.FinishedBefore, "");
                    case ErrorCode.TestPayment: return (Answer.TestPayment, "");
                    case not null: return (Answer.Refused, "");
                }
            }
            wasTold = true;
            if (retry == retryDelay.Length)
            {
                Debug.LogError(Tag + "Paid Retry Reach Max");
                return (Answer.None, "");
            }
            await TimerUtil.Instance.Wait(retryDelay[retry]);
            Debug.LogError($"{Tag}Paid Start Retry:{retry + 1}");
            if (LoginMgr.Instance.IsOffline()) return (Answer.None, "");
        }
    }

    /// <summary>The goods and the note that they are given are saved together; only then does the store hear of it.</summary>
    async Task PayOut(PostPainInfo order, MallItem item, KeptPurchase purchase, string orderId)
    {
        if (!order.restoreOrder) EndWaiting();
        using (PlayerPrefsUtils.InOnePiece())
        {
            purchase.isPaidOut = KnowsAllOf(item) && BuyResultHelper.HandleResult(new()
            {
                isSuccess = true, itemInfo = item, buyParam = purchase.asked, restoreOrder = order.restoreOrder, orderId = orderId,
            });
            PurchaseBook.Keep(order.product.id, purchase);
        }
        if (!purchase.isPaidOut)
        {
            Debug.LogError($"{Tag}nobody gives the goods of {order.product.id}");
            Leave(order, item, purchase);
            return;
        }
        TrackSDK.TrackFinishPay(item.id, item.price, "");
        await Acknowledge(order.product);
    }

    /// <summary>An order comes once: what only a later game can give would never follow the rest.</summary>
    static bool KnowsAllOf(MallItem item) => new[] { item.goods, item.firstBuyGifts, item.dailyGetItems }
        .SelectMany(static pack => pack?.goodsInfos ?? []).All(static goods => Enum.IsDefined((PropId)goods.goodsId));

    /// <summary>
    /// The store forgets the order, once the disk has the goods: else a power cut could leave the player with neither. When that fails, the
    /// order comes again.
    /// </summary>
    async Task Acknowledge(StoreProduct product)
    {
        var isForgotten = PlayerPrefsUtils.Save() && await PlayerPrefsUtils.Force() && Store.ConfirmPendingPurchase(product);
        if (isForgotten) PurchaseBook.Drop(product.id);
        // Who pressed its price meanwhile wants another one.
        if (buyParam is not { itemInfo: { } item } again || item.googleOutId != product.id) return;
        EndWaiting();
        if (isForgotten) Order(again, item);
    }

    /// <summary>It stays with the store, and the player learns once that it is on its way.</summary>
    void Leave(PostPainInfo order, MallItem? item, KeptPurchase purchase)
    {
        if (!order.restoreOrder) EndWaiting();
        else if (purchase.isTold) return;
        purchase.isTold = true;
        PurchaseBook.Keep(order.product.id, purchase);
        BuyResultHelper.HandleResult(new() { itemInfo = item, buyParam = purchase.asked, restoreOrder = order.restoreOrder, isWaiting = true });
    }

    /// <summary>Null when there is none.</summary>
    static string? ReadToken(string receipt)
    {
        try
        {
            var order = new JsonReader(new JsonReader(new JsonReader(receipt).ReadString("Payload")).ReadString("json"));
            return order.ReadString("purchaseToken") is { Length: > 0 } token ? token : null;
        }
        catch (JsonException) { return null; }
    }
}
