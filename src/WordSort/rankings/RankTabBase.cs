using Engine;

namespace WordSort;

/// <summary>
/// A ranking in which the player's own row is always in sight: in its place, or pinned to the edge behind which it lies.
/// </summary>
public abstract class RankTabBase<TData, TItem> : TabBase where TData : class where TItem : RankListItemBase<TData>
{
    const float EntranceTime = 0.2f;

    /// <summary>Pinned to the lower and to the upper edge, each on a shade under which the others go out of sight.</summary>
    public TItem _selfBottomItem = null!, _selfTopItem = null!;
    public SceneObject _selfParent = null!, _selfTopParent = null!;

    protected abstract RankingDataV2Base<TData> GetRankData();

    /// <summary>-1 while the list doesn't reach so far.</summary>
    protected int SelfRow => GetRankData().selfIndex is >= 1 and var place && place <= GetRankData().LoadedRowCount() ? place - 1 : -1;

    protected override void Created()
    {
        base.Created();
        scrollList.ItemCallback = (item, row) =>
        {
            var shown = (TItem)item;
            shown.Show(GetRankData().GetRow(row + 1), row + 1);
            shown.Content.ActiveSelf &= !IsPinned(row);
        };
    }

    protected override void Activated()
    {
        base.Activated();
        _selfTopItem.OnTap = () => MoveTo(SelfRow, RowPlace.Center);
        // Below lies what may not be loaded yet.
        _selfBottomItem.OnTap = RankUI.HideTips;
        // The lobby may refuse a name later.
        this.Listen(EventManager.Instance.nicknameChanged, _ =>
        {
            scrollList.SetRowCount(scrollList.Count, toTop: false, stop: false);
            UpdateSelfRow();
        });
    }

    protected override void OnScrollChanged() => ShowSelfRow();

    bool IsPinned(int row) => row == SelfRow && (_selfParent.ActiveSelf || _selfTopParent.ActiveSelf);

    /// <summary>The pinned copies stand where the row itself comes and goes, so that it seems to be held there.</summary>
    void ShowSelfRow()
    {
        var row = SelfRow;
        var (top, view) = (scrollRect.Offset.Y, scrollRect.ViewSize.Y);
        var place = row < 0 ? float.PositiveInfinity : scrollList.TopPadding + row * (_selfTopItem.Box.Height + scrollList.Spacing) - top;
        Pin(_selfTopParent, place < -_selfTopItem.Box.AnchoredPosition.Y);
        Pin(_selfParent, place > view - _selfBottomItem.Box.AnchoredPosition.Y - _selfBottomItem.Box.Height);
        if (row >= 0 && scrollList.GetItem(row) is TItem shown) shown.Content.ActiveSelf = shown.Data != null && !IsPinned(row);

        static void Pin(SceneObject place, bool on) => place.ActiveSelf = on;
    }

    /// <summary>After a change of the list.</summary>
    protected void UpdateSelfRow(bool animate = false)
    {
        var source = GetRankData();
        foreach (var item in new[] { _selfBottomItem, _selfTopItem }) item.Show(source.BuildSelfRow(), source.SelfRank());
        ShowSelfRow();
        if (!animate || !_selfParent.ActiveSelf) return;
        var content = _selfBottomItem.Content.Box;
        content.AnchoredPosition = new(0, -2 * content.Height);
        content.MoveAnchored(System.Numerics.Vector2.Zero, EntranceTime).Ease(Ease.OutBack);
    }
}
