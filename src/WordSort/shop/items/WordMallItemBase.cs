using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>An entry of the shop's list. Lists use it again for another one, so each showing sets all that it draws.</summary>
public abstract class WordMallItemBase : Component
{
    /// <summary>Where it comes in from, and how long that takes.</summary>
    const float animPosX = 700, AnimTime = 0.3f;

    Vector2? pos;

    /// <summary>Moves in; it stands still otherwise.</summary>
    public Box panel = null!;

    protected WordMallItemGoodsInfo cfg { get; private set; } = new();
    protected WordMallUI? mallUI { get; private set; }
    protected string expo_source { get; private set; } = "";

    /// <summary>Its place in the list.</summary>
    public int Index { get; private set; }

    /// <param name="window">null outside of the shop</param>
    /// <param name="expoSource">where it is shown</param>
    public virtual void Show(WordMallItemGoodsInfo entry, WordMallUI? window, int index, string expoSource)
    {
        (cfg, mallUI, Index, expo_source) = (entry, window, index, expoSource);
        World.Current.Tweens.Kill(panel);
        panel.AnchoredPosition = pos ??= panel.AnchoredPosition;
    }

    /// <summary>Slides in from the side; each later entry from farther away.</summary>
    public void ShowAnim(int index, int step)
    {
        var (rest, way) = (pos ?? default, animPosX + index * step);
        panel.AnchoredPosition = rest + new Vector2(LangMgr.Instance.IsArabic() ? -way : way, 0);
        panel.MoveAnchored(rest, way * AnimTime / animPosX).Ease(Ease.OutBack);
    }

    public static void Buy(MallItem item, string enterTypeStr = "", TrackEvent.MallEntranceType enterType = TrackEvent.MallEntranceType.Null) => Buy(new()
    {
        itemInfo = item, itemRecommendPos = WordMallMgr.ItemRecommendPos.MallNormal, enterTypeStr = enterTypeStr, enterType = enterType,
    });

    public static void Buy(BuyParam param)
    {
        if (IsConnected()) IAPUtils.Instance.Buy(param);
    }

    /// <summary>Else the player is told why nothing happens.</summary>
    public static bool IsConnected()
    {
        if (LoginMgr.Instance.isTopped) UIManager.Instance.ShowToppedToast();
        else if (LoginMgr.Instance.IsOffline()) UIManager.Instance.ShowNoNetworkToast();
        else return true;
        return false;
    }
}

/// <summary>Leads down to the offers without adverts.</summary>
public sealed class MallRemoveAdBannerItem : WordMallItemBase
{
    public Button btn = null!;

    protected override void Activated()
    {
        base.Activated();
        this.Listen(btn, () => mallUI?.GoToRemoveAdPos());
    }
}

/// <summary>The title of what follows.</summary>
public sealed class WordMallCommonTitleItem : WordMallItemBase
{
    public TextLocalize txt_title = null!;

    public override void Show(WordMallItemGoodsInfo entry, WordMallUI? window, int index, string expoSource)
    {
        base.Show(entry, window, index, expoSource);
        txt_title.SetTextKey(entry.name);
    }
}
