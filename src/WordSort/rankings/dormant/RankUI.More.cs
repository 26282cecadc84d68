/*
 * Adds helpers to the ranking page, its lists and its rows. The page's helpers find the open list
 * and lock the scrolling of the cards. Both kinds of tip end in one Show, which closes the tip
 * before it and places the new one. A click on a row's points goes the same way, from the row's
 * button to the tip.
 */
using System.Numerics;
using Engine;

namespace WordSort;

public static class RankUIExtensions
{
    const float TipDistance = 30;

    /// <summary>
    /// Asks the levels list first, so it wins if both are active; null when neither is, and then
    /// PrintLog writes nothing.
    /// </summary>
    public static TabBase? OpenPage(this RankUI page) => new[] { page.levelsRanking, page.winSteakRanking }.FirstOrDefault(list => list.Owner.ActiveSelf);

    public static void PrintLog(this RankUI page) => page.OpenPage()?.PrintLog();

    /// <summary>The cards can be pushed up and down.</summary>
    public static void SetSelectorScrollEnabled(this RankUI page, bool on)
    {
        if (page._rankTypeSwitchUI.Owner.GetInChildren<ScrollArea>().FirstOrDefault() is { } area) area.Enabled = on;
    }

    // --- Tips, in the world

    /// <summary>What the points of a row are.</summary>
    public static void ShowDescTips(Vector3 point, bool above) => Show(new() { tips = LangMgr.Instance.GetUIText("rank_ladder_points_tips") }, point, above);

    /// <summary>What a place pays.</summary>
    public static void ShowPreviewTip(Vector3 point, IReadOnlyList<GoodsInfo> goods, bool above)
    {
        // Without goods it returns before Show, so a tip that is already open stays.
        if (goods.Count > 0) Show(new() { props = goods }, point, above);
    }

    static void Show(ComFlowItemTips.TipsData tip, Vector3 point, bool above)
    {
        RankUI.HideTips();
        (tip.worldPos, tip.offset, tip.closeType) = (point, new(0, above ? TipDistance : -TipDistance), ComFlowItemTips.CloseType.AnyInputClose);
        // The arrow points back at the spot: a tip above is moved by 30 and points down, one below
        // by -30 and points up.
        tip.arrowDirectional = above ? ComFlowTipArrowDirectional.Down : ComFlowTipArrowDirectional.Up;
        ComFlowItemTips.ShowTips(tip);
    }
}

public abstract partial class TabBase
{
    /// <summary>
    /// Tolerance for rounding in the scroll position: from 0.99999 up counts as the top, down from
    /// 0.00001 as the bottom.
    /// </summary>
    const float Nearly = 0.00001f;

    public void ScrollToBottom() => MoveTo(scrollList.RowCount - 1, RowPlace.Bottom);

    /// <param name="place">in the list: 1 is the top</param>
    public static bool IsAtTop(Vector2 place) => place.Y >= 1 - Nearly;

    /// <inheritdoc cref="IsAtTop"/>
    public static bool IsAtBottom(Vector2 place) => place.Y <= Nearly;

    public void PrintLog() => Debuger.Log($"{Kind} {Tab} {Region}: {scrollList.RowCount} rows");

    public static void SetLobbySprite(Image image, string name)
    {
        // When the atlas lacks the sprite, the image keeps the one it had.
        if (ResourcesManager.Instance.LoadAltasSprite(GoodsInfoHelper.AtlasName, name) is { } sprite) image.Sprite = sprite;
        else Debuger.LogError("Ranking图集不存在该元素，iconName:" + name);
    }
}

public sealed partial class PlayersItem
{
    /// <summary>For rows that have points.</summary>
    public Button? _ladderPointsBtn;

    protected override void Activated()
    {
        base.Activated();
        // Only a row that has the button listens, which is why the click handler can take it as
        // not null.
        if (_ladderPointsBtn != null) this.Listen(_ladderPointsBtn, OnLadderPointsClick);
    }

    public void OnLadderPointsClick() => RankUIExtensions.ShowDescTips(_ladderPointsBtn!.Box.WorldPosition, GetDirection());
}
