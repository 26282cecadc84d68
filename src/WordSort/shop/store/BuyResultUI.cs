/*
 * Tells the player how a purchase has ended, in a popup that BuyResultHelper.ShowResult opens with
 * a BuyResultEventData. Display sorts the result into success, coming or fail, and that word picks
 * the texts, while picture, button and layout follow from the same result. Goods are listed only
 * for a success during a level, which makes the panel taller.
 */
using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>How a purchase has ended.</summary>
public sealed partial class BuyResultUI : PopupUIBase
{
    const float Height = 1012, HeightWithGoods = 1202, TextPlace = -706, TextPlaceWithGoods = -690;
    const string Way = "mall_buyresult_";

    public MallPriceButton btnContinue = null!;
    public TextLocalize txtHeading = null!, txtContent = null!;
    public Image picture = null!;
    public SceneObject joy = null!;

    /// <summary>Up to four of them; during a level nothing else shows what there was to get.</summary>
    public SceneObject goodsRow = null!;
    public List<WordValueGiftPropItem> goods = [];

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(btnContinue.button, OnCloseBtnDown);
    }

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        // A preload ends here, before the argument is read and a missing result is logged as an
        // error.
        if (m_isPreload) return;
        if (arg.ToObject() is not BuyResultEventData data)
        {
            Debuger.LogError("购买结果数据不能为 null");
            return;
        }
        var inLevel = SceneLoadManager.Instance.IsInside();
        // The order counts: success wins over waiting, and a result with neither flag is a
        // failure.
        var (outcome, sprite) = data switch
        {
            { isSuccess: true } => ("success", "result-success"),
            { isWaiting: true } => ("coming", "result-coming"),
            _ => ("fail", "result-kept"),
        };
        popBg!.SetTitleKey($"{Way}{outcome}_title");
        txtHeading.SetTextKey($"{Way}{outcome}_head");
        // A success in a level reads mall_buyresult_success_level; the other cases end in
        // _content.
        txtContent.SetTextKey($"{Way}{outcome}_{(data.isSuccess && inLevel ? "level" : "content")}");
        picture.Sprite = World.Current.Assets.Sprite("parts-market/" + sprite);
        joy.ActiveSelf = data.isSuccess;
        // The stall is still open behind it.
        if (outcome == "fail" && UIManager.Instance.ExistUI(UIDataDefine.MallUI)) btnContinue.Show(MallPrice.Money, LangMgr.Instance.GetUIText("mall_buyresult_back"));
        else btnContinue.Show(MallPrice.Free, LangMgr.Instance.GetUIText(data.isSuccess && inLevel ? "mall_buyresult_play" : "mall_buyresult_ok"));
        // Outside a level the reward window has shown the goods before this one, so an empty list
        // hides the row.
        ShowGoods(data.isSuccess && inLevel ? data.goods : []);
    }

    void ShowGoods(IReadOnlyList<PropParam> got)
    {
        goodsRow.ActiveSelf = got.Count > 0;
        // Only the height changes; the width is kept. Both sizes are set on each display, so a
        // reopened window doesn't keep the last layout.
        m_panel!.Box.SizeDelta = new(m_panel.Box.SizeDelta.X, goodsRow.ActiveSelf ? HeightWithGoods : Height);
        txtContent.Box.AnchoredPosition = new Vector2(0, goodsRow.ActiveSelf ? TextPlaceWithGoods : TextPlace);
        // Places past the end get null and hide: two goods fill places 0 and 1.
        foreach (var (place, shown) in goods.Index()) shown.Refresh(place < got.Count ? got[place] : null);
    }
}
