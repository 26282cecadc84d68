using Engine;

namespace WordSort;

/// <summary>A page of a <see cref="GiftLoopListView"/>, which shows one offer after another.</summary>
public abstract class GiftLoopListViewItem : Component
{
    public abstract void SetData(MallItem item);
}

/// <summary>
/// Offers side by side in an endless row, one at a time: a swipe turns the page, and until the player does that they go by themselves. Three
/// pages are enough for any number: the one that is seen and its neighbours.
/// </summary>
public sealed class GiftLoopListView : Component, IBeginDrag, IDrag, IEndDrag
{
    /// <summary>The part of a page that a swipe must pass.</summary>
    const float m_slidingRatio = 0.2f;

    /// <summary>Seconds.</summary>
    const float AutoInterval = 5, AdsorbAnimTime = 0.2f;

    readonly List<SceneObject> m_locationItem = [];
    readonly Dictionary<GiftLoopListViewItem, MallItem> shown = [];
    IReadOnlyList<MallItem> m_dataList = [];

    /// <summary>In pages, on and on in both directions.</summary>
    float position;
    int page;
    Tween? sliding, waiting;

    public List<GiftLoopListViewItem> m_items = [];

    /// <summary>For the dots, and the first of them.</summary>
    public SceneObject m_locationTran = null!, m_locationItemPrecast = null!;

    /// <summary>Off: there are no dots.</summary>
    public bool m_showLocation = true;

    /// <summary>The one that is seen, or will be when it rests.</summary>
    public int CurrentIndex => m_dataList.Count == 0 ? 0 : Wrap(page, m_dataList.Count);

    /// <param name="items">at least one</param>
    public void OnShowData(IReadOnlyList<MallItem> items, bool autoSlide)
    {
        sliding?.Kill();
        shown.Clear();
        (m_dataList, position, page) = (items, 0, 0);
        Place();
        RefreshLocationItem();
        OnSetAutoSlide(autoSlide);
    }

    public void OnSetAutoSlide(bool on)
    {
        waiting?.Kill();
        waiting = on && m_dataList.Count > 1 ? new Sequence().TieTo(this).AppendInterval(AutoInterval).AppendCallback(() => GoTo(page + 1)).Loop(-1) : null;
    }

    // --- The finger

    public void OnBeginDrag(PointerEvent pointer)
    {
        OnSetAutoSlide(false);
        sliding?.Kill();
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (m_dataList.Count <= 1) return;
        var way = (PlaceOf(pointer.PressPosition) - PlaceOf(pointer.Position)) / Box.Width;
        position = page + Math.Clamp(way, -1, 1);
        Place();
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        if (m_dataList.Count > 1) GoTo(page + (Math.Abs(position - page) > m_slidingRatio ? Math.Sign(position - page) : 0));
    }

    float PlaceOf(System.Numerics.Vector2 finger) => Box.PointFromWorld(World.Current.Screen.ToWorld(finger)).X;

    // --- The pages

    void GoTo(int next)
    {
        page = next;
        sliding?.Kill();
        sliding = TweenTargets.To(() => position, value =>
        {
            position = value;
            Place();
        }, next, AdsorbAnimTime).Ease(Ease.OutQuad).TieTo(this).OnComplete(RefreshLocationItem);
    }

    /// <summary>Each page stands for every third place of the row.</summary>
    void Place()
    {
        var middle = (int)MathF.Round(position);
        for (var place = middle - 1; place <= middle + 1; place++)
        {
            var view = m_items[Wrap(place, m_items.Count)];
            var offset = place - position;
            view.Owner.ActiveSelf = Math.Abs(offset) < 1;
            view.Box.AnchoredPosition = view.Box.AnchoredPosition with { X = offset * Box.Width };
            var item = m_dataList[Wrap(place, m_dataList.Count)];
            if (shown.GetValueOrDefault(view) == item) continue;
            shown[view] = item;
            view.SetData(item);
        }
    }

    static int Wrap(int index, int count) => (index % count + count) % count;

    void RefreshLocationItem()
    {
        m_locationTran.ActiveSelf = m_showLocation && m_dataList.Count > 1;
        if (m_locationItem.Count == 0) m_locationItem.Add(m_locationItemPrecast);
        while (m_locationItem.Count < m_dataList.Count) m_locationItem.Add(m_locationItemPrecast.Copy(m_locationTran));
        foreach (var (index, dot) in m_locationItem.Index())
        {
            dot.ActiveSelf = index < m_dataList.Count;
            dot.Get<Image>()!.Sprite = World.Current.Assets.Sprite(index == CurrentIndex ? "parts-activities/page-dot-on" : "parts-activities/page-dot");
        }
    }

    protected override void Activated()
    {
        base.Activated();
        waiting?.Resume();
    }

    protected override void Deactivated()
    {
        waiting?.Pause();
        sliding?.Kill();
        position = page;
        base.Deactivated();
    }
}
