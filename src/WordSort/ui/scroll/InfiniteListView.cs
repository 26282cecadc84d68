using Engine;

namespace WordSort;

/// <summary>A long list, such as a ranking, on a dozen rows. Its first template is a copy of a row with an <see cref="InfiniteListViewItem"/>.</summary>
public sealed partial class InfiniteListView : RecyclingList
{
    /// <summary>Between the rows that slide in one after the other.</summary>
    const float Stagger = 0.01f;

    Sequence? rowAddAni;
    Action? afterRowAddAni;
    Box? lastChildObj;

    /// <summary>Called after a row was given its number.</summary>
    public Action<InfiniteListViewItem, int>? ItemCallback;

    public float TopPadding { get => Before; set => Before = value; }

    /// <summary>Stands behind the last row: "there is more to come". Takes effect with the next change of the rows.</summary>
    public Box? LastChildObj
    {
        get => lastChildObj;
        set
        {
            lastChildObj = value;
            After = value == null ? 0 : value.Height + Spacing;
        }
    }

    protected override void Created()
    {
        base.Created();
        Bind = Fill;
        Unbind = static row => ItemOf(row)?.Recycle();
    }

    /// <summary>On the row's object, or on a child "Row" where that holds more.</summary>
    static InfiniteListViewItem? ItemOf(SceneObject row) => row.Get<InfiniteListViewItem>() ?? row.Find<InfiniteListViewItem>("Row");

    void Fill(int row, SceneObject shown)
    {
        if (ItemOf(shown) is not { } item) return;
        item.NotifyCurrentAssignment(this, row);
        ItemCallback?.Invoke(item, row);
    }

    // --- Rows

    /// <summary>Setting it begins anew at the top.</summary>
    public int RowCount { get => Count; set => SetRowCount(value, toTop: true); }

    /// <summary>Waits for rows that are still sliding in.</summary>
    public void SetRowCount(int count, bool toTop, bool stop = true)
    {
        if (rowAddAni is { IsActive: true }) afterRowAddAni = () => Apply(count, toTop, stop: true);
        else Apply(count, toTop, stop);
    }

    /// <summary>Lets the rows slide in.</summary>
    /// <returns>null when no row is seen</returns>
    public Sequence? SetRowAddAni(int count, bool toTop)
    {
        afterRowAddAni = null;
        EndRowAddAni();
        Apply(count, toTop, stop: true);
        return ShowItemAni();
    }

    /// <summary>Fills the rows anew.</summary>
    public void Refresh(bool toTop) => Apply(Count, toTop, stop: true);

    void Apply(int count, bool toTop, bool stop)
    {
        var area = ScrollArea;
        if (stop) area.Stop();
        if (toTop) area.Offset = area.Offset with { Y = 0 };
        if (count == Count) Refresh();
        else Count = count;
        if (LastChildObj is not { } last) return;
        last.Owner.SetParent(area.Content!.Owner);
        (last.AnchorMin, last.AnchorMax) = (new(last.AnchorMin.X, 0), new(last.AnchorMax.X, 0));
        last.AnchoredPosition = last.AnchoredPosition with { Y = last.Height * last.Pivot.Y };
    }

    /// <summary>The object that shows a row; null while it is out of view.</summary>
    public InfiniteListViewItem? GetItem(int row) => Find(row) is { } shown ? ItemOf(shown) : null;

    public IEnumerable<InfiniteListViewItem> GetShowItems() => Shown.Select(row => ItemOf(row.Object)!);

    // --- Places

    internal ScrollArea ScrollArea => Area.OrNull() ?? Get<ScrollArea>()!;

    public bool IsCanScroll => ScrollArea.End.Y > 0;

    // --- Motion

    /// <summary>Plays the entrance of the rows that are seen, from the top on.</summary>
    public Sequence? ShowItemAni()
    {
        EndRowAddAni();
        var delay = 0f;
        foreach (var item in GetShowItems())
        {
            item.ClearAni();
            if (item.PlayMoveAni() is not { } move) continue;
            (rowAddAni ??= new Sequence().TieTo(this)).Insert(delay, move);
            delay += Stagger;
        }
        return rowAddAni?.OnComplete(EndRowAddAni);
    }

    void EndRowAddAni()
    {
        rowAddAni?.Kill();
        rowAddAni = null;
        var waiting = afterRowAddAni;
        afterRowAddAni = null;
        waiting?.Invoke();
    }
}
