/*
 * Sells one bundle of a tool for gold. Display takes the PropId from its argument, Offer reads
 * price and size from the level table and fills the window, and OnBuyClick pays and grants. The
 * fields buyProp, costCount and propCount carry the offer over to the click, so Offer has to
 * succeed before the button means anything.
 */
using Engine;
using wordmsg;

namespace WordSort;

/// <summary>Sells a bundle of a tool that has run out in a level.</summary>
public sealed class BuyPropUI : PopupUIBase
{
    PropId buyProp;
    int costCount, propCount;

    public Image propIcon = null!;
    public UIText costCountTxt = null!, propCountTxt = null!;
    public TextLocalize textLocalize = null!;
    public Button buyBtn = null!;

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(buyBtn, OnBuyClick);
    }

    /// <param name="arg">the <see cref="PropId"/></param>
    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        if (arg.EnumType == typeof(PropId)) Offer(arg.GetEnum<PropId>());
    }

    void Offer(PropId prop)
    {
        var table = ConfigHub.GetLevelConfigLoader().GetConfig() ?? new();
        (string Name, int Cost, int Count)? offer = prop switch
        {
            PropId.HINTPROP => ("GroupName", table.payPropPhrase, table.propPhraseCount),
            PropId.CONNECTPROP => ("Associations", table.payPropCorrelation, table.propCorrelationCount),
            PropId.PASSPROP => ("Clear", table.payPropClon, table.propClonCount),
            _ => null,
        };
        // Any other PropId leaves the fields and the window as they were.
        if (offer is not { } found) return;
        (var name, costCount, propCount) = found;
        buyProp = prop;
        propIcon.Sprite = GoodsInfoHelper.GetGoodsIcon(prop);
        // The name is the tail of two text keys: HINTPROP reads Item_Title_GroupName and
        // Item_Text_GroupName.
        popBg!.SetTitleKey("Item_Title_" + name);
        textLocalize.SetTextKey("Item_Text_" + name);
        costCountTxt.Content = $"{costCount}";
        propCountTxt.Content = PropAssetHelper.CountLabel(propCount);
    }

    void OnBuyClick()
    {
        // Closes in either case, so the shop doesn't open behind this window when gold is short.
        CloseSelf();
        if (!GoldMgr.Instance.CanAfford(costCount))
        {
            WordMallUI.Open(TrackEvent.MallEntranceType.PropBuy);
            return;
        }
        // Price and tools belong in one piece, or a break between them could take gold for
        // nothing.
        using (PlayerPrefsUtils.InOnePiece())
        {
            UserAssetHub.SpendGold(costCount, eTrackType.BUY_ADD_PROP);
            UserAssetHub.GainProps([new(buyProp, propCount)], eTrackType.BUY_ADD_PROP);
        }
        var game = ModuleCenter.GetWordGameModule()!;
        TrackMgr.Instance.SendEvent("301011", "use_prop", EventType.Click, "",
            JsonConvertUtils.ToJson(new { level_id = game.GetCurrentLevel(), level_type = $"{game.GetCurrentLevelType()}", prop_id = (int)buyProp }));
    }
}
