using System.Text.Json.Nodes;
using wordmsg;

namespace WordSort;

/// <summary>A pack that is sold outside of the shop, to players in a certain situation.</summary>
public abstract class GameGiftDataBase
{
    /// <summary>Its item in the shop; null when it isn't sold.</summary>
    public abstract MallItem? GetMallItem();

    /// <summary>It is offered now.</summary>
    public abstract bool CanShow { get; }

    /// <summary>By which its purchases are known, also when the table names another item by now.</summary>
    protected abstract ItemTypeEnum ItemType { get; }

    protected abstract eTrackType TrackType { get; }

    public virtual void OnInitialize() => EventDefine.BuyResultEvent.AddListener(OnBuyResult);

    /// <summary>It may have been bought on another computer.</summary>
    public virtual void Query() { }

    /// <summary>Notes the purchase, in one piece with the goods.</summary>
    protected abstract void OnPackBought();

    protected abstract void Track(JsonObject told);

    void OnBuyResult(BuyResultEventData result)
    {
        if (result.itemInfo is not { } item || item.type != ItemType || result.isWaiting) return;
        var told = new JsonObject { ["buy_success"] = result.isSuccess ? 1 : 0 };
        if (result.isSuccess)
        {
            result.goods = UserAssetHub.GainGoods(item.goods.goodsInfos, TrackType);
            if (result.goods.Count == 0) return;
            OnPackBought();
            BuyResultHelper.ShowReward(result, UIDataDefine.GetPropUI);
            PlayerPrefsUtils.OnceSaved(EventDefine.GamePropRefresh.Invoke);
        }
        else
        {
            told["failure_type"] = result.failReason;
            BuyResultHelper.ShowResult(result);
        }
        Track(told);
    }
}
