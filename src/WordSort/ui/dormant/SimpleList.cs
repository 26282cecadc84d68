/*
 * Shows a list of data in a scroll area, by default with only the item objects near the view. Set
 * must come first: it stores how items are made and filled, sizes the content and calls Refresh.
 * After that each frame runs Arrange, which parks items outside the wanted range in a pool and
 * shows the missing ones. ScrollTo and snapping both go through MoveTo, which tweens the area's
 * offset until StopScrollTo ends it.
 */
using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>A column or a row of equal items in a scroll area, on the same object as that. Items out of view are used again.</summary>
public sealed class SimpleList : Component
{
    /// <summary>Items that are ready beyond each end of the view.</summary>
    const int BufferCount = 2;

    const float SnapDuration = 0.5f, SnapOffset = 0.1f, SnapThreshold = 150;

    public SceneObject itemPrefab = null!;
    public float space;
    public bool vertical = true;

    /// <summary>Off: all items are there all the time.</summary>
    public bool loopList = true;

    /// <summary>Those further on lie over those before them.</summary>
    public bool updateOrder;

    /// <summary>Comes to rest with a whole item at the front.</summary>
    public bool snap;

    /// <summary>
    /// Keyed by data index. The sorting matters: Arrange trims from both ends, and stacking and the
    /// enter animation go by ascending index.
    /// </summary>
    readonly SortedDictionary<int, SimpleListItem> _items = [];
    readonly Stack<SimpleListItem> _pool = [];
    Action<SimpleListItem, int> bind = null!;
    Func<SceneObject, SimpleListItem> itemOf = null!;
    int _totalCount;
    bool _activeSnap;
    Tween? _scrollTween;
    Sequence? _enterSequence;

    int Axis => vertical ? 1 : 0;
    /// <summary>
    /// The distance from one item's start to the next. Offsets are divided by it, so it must be
    /// above zero.
    /// </summary>
    float ItemSize => itemPrefab.Box.Size[Axis] + space;
    ScrollArea Area => Get<ScrollArea>()!;

    public int GetItemsCount() => _totalCount;

    /// <summary>Another list of other items.</summary>
    public void Set<TItem, TData>(IReadOnlyList<TData> data) where TItem : SimpleListItem<TData>
    {
        // Old items may be of another type than TItem, so they are destroyed before the cast below
        // can meet them.
        Clear();
        (bind, itemOf, _totalCount) = ((item, index) => ((TItem)item).UpdateItem(index, data[index]), static made => made.Get<TItem>()!, data.Count);
        var content = Area.Content!;
        (content.Anchor, content.Pivot) = (new(0, 1), new(0, 1));
        // No gap follows the last item: ten of 100 with a space of 20 take 1180. The maximum keeps
        // an empty list from going negative.
        content.SetSize(Axis, Math.Max(0, ItemSize * _totalCount - space));
        (Area.Vertical, Area.Horizontal) = (vertical && Area.End.Y > 0, !vertical && Area.End.X > 0);
        Area.Stop();
        Area.Offset = Vector2.Zero;
        Refresh();
    }

    /// <summary>Shows the data anew.</summary>
    public void Refresh()
    {
        Arrange();
        foreach (var (index, item) in _items) bind(item, index);
    }

    // --- Going to an item

    /// <summary>The player can't scroll until it is there.</summary>
    public void ScrollTo(int index, float seconds)
    {
        MoveTo(index, seconds);
        // With no time to spend MoveTo leaves no tween, and the area stays enabled. Otherwise
        // StopScrollTo enables it again.
        Area.Enabled = _scrollTween == null;
    }

    void MoveTo(int index, float seconds)
    {
        StopScrollTo(complete: false);
        Area.Stop();
        // The index is held within the list, then the offset within the scroll range, so items
        // near the end may not reach the front.
        var target = Math.Clamp(ItemSize * Math.Clamp(index, 0, Math.Max(0, _totalCount - 1)), 0, Area.End[Axis]);
        if (seconds > 0)
            _scrollTween = TweenTargets.To(() => Offset, value => Offset = value, target, seconds).Ease(Ease.OutCubic).TieTo(this).OnComplete(() => StopScrollTo(complete: false));
        else
        {
            Offset = target;
            Arrange();
        }
    }

    public void StopScrollTo(bool complete)
    {
        if (_scrollTween is not { } ending) return;
        // Cleared before the tween ends, because its completion handler calls this method again
        // and must then find nothing to do.
        _scrollTween = null;
        if (complete) ending.Complete();
        else ending.Kill();
        Area.Enabled = true;
        Arrange();
    }

    float Offset
    {
        get => Area.Offset[Axis];
        set => Area.Offset = vertical ? new(0, value) : new(value, 0);
    }

    protected override void Frame()
    {
        base.Frame();
        if (_totalCount == 0) return;
        Arrange();
        if (!snap) return;
        if (Area.IsDragging)
        {
            // A drag arms the snap and cancels one under way. It fires once, when the released
            // list has slowed below the threshold.
            _activeSnap = true;
            StopScrollTo(complete: false);
        }
        else if (_activeSnap && Area.Velocity.Length() < SnapThreshold)
        {
            _activeSnap = false;
            // With an item size of 120 and an offset of 300 the place is 2.5, so it goes on to
            // item 3 or back to item 2, by the direction of movement.
            var (place, forward) = (Offset / ItemSize, vertical ? Area.Velocity.Y >= 0 : Area.Velocity.X <= 0);
            if (Math.Abs(MathF.Round(place) - place) * ItemSize > SnapOffset) MoveTo((int)(forward ? MathF.Ceiling(place) : MathF.Floor(place)), SnapDuration);
        }
    }

    // --- Items

    void Arrange()
    {
        // Item size 120, view 500, offset 300: items 2 to 6 are seen, and the buffer widens that
        // to 0 to 8.
        var first = loopList ? Math.Max(0, (int)(Offset / ItemSize) - BufferCount) : 0;
        var last = loopList ? Math.Min(_totalCount - 1, (int)MathF.Ceiling((Offset + Area.ViewSize[Axis]) / ItemSize) - 1 + BufferCount) : _totalCount - 1;
        while (_items.Count > 0 && _items.First() is var (index, _) && index < first) Park(index);
        while (_items.Count > 0 && _items.Last() is var (index, _) && index > last) Park(index);
        // Counted after parking, so a higher count later means that items were added and the
        // stacking must be redone.
        var before = _items.Count;
        for (var index = first; index <= last; index++)
            if (!_items.ContainsKey(index)) Show(index);
        if (!updateOrder || _items.Count == before) return;
        foreach (var item in _items.Values) item.Owner.ToLast();
    }

    void Show(int index)
    {
        if (!_pool.TryPop(out var item)) item = itemOf(itemPrefab.Copy(Area.Content!.Owner));
        _items[index] = item;
        (item.Box.Anchor, item.Box.Pivot) = (new(0, 1), new(0, 1));
        item.Box.AnchoredPosition = vertical ? new(0, -ItemSize * index) : new(ItemSize * index, 0);
        item.Owner.ActiveSelf = true;
        // Called for fresh copies too, and before the data is bound.
        item.OnReuse();
        bind(item, index);
    }

    void Park(int index)
    {
        if (!_items.Remove(index, out var item)) return;
        _pool.Push(item);
        item.Owner.ActiveSelf = false;
        item.OnRecycle();
    }

    void Clear()
    {
        _enterSequence?.Kill();
        StopScrollTo(complete: false);
        // The keys are copied because Park removes entries during the loop.
        foreach (var index in _items.Keys.ToArray()) Park(index);
        while (_pool.TryPop(out var item)) item.Owner.Destroy();
    }

    /// <summary>Lets the items come in, one after the other.</summary>
    public void PlayEnterAnim(float interval, float delay, Action? done)
    {
        _enterSequence?.Kill();
        _enterSequence = new Sequence().TieTo(this);
        var last = _items.Count - 1;
        // Only items present now take part. With a delay of 0.5 and an interval of 0.1 the third
        // starts at 0.7, and the last one is given the callback.
        foreach (var (order, item) in _items.Values.Index())
            _enterSequence.InsertCallback(delay + order * interval, () => item.PlayEnterAnim(order == last ? done : null));
    }
}

public abstract class SimpleListItem : Component
{
    public int Index { get; protected set; }

    /// <summary>It will show something else.</summary>
    public virtual void OnReuse() { }

    /// <summary>It isn't needed for now, or never again.</summary>
    public virtual void OnRecycle() { }

    protected override void Destroyed()
    {
        // An item that was parked has already had this call, so overrides must bear a repeat.
        OnRecycle();
        base.Destroyed();
    }

    /// <summary>
    /// Overrides must invoke the callback themselves, or the caller never hears of the end.
    /// </summary>
    public virtual void PlayEnterAnim(Action? done) => done?.Invoke();
}

public abstract class SimpleListItem<T> : SimpleListItem
{
    internal void UpdateItem(int index, T data)
    {
        // Set first, so that OnData can read it.
        Index = index;
        OnData(data);
    }

    protected virtual void OnData(T data) { }
}
