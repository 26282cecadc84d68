using System.Numerics;

namespace Engine;

public enum RowPlace { Top, Center, Bottom }

/// <summary>
/// A column of any number of rows in a scroll area, shown by as many objects as are seen at once. Rows may differ in height and change it.
/// Whatever changes above or below, the rows that are seen stay where they are.
/// </summary>
public class RecyclingList : Component
{
    sealed class Row(SceneObject shownBy, int kind)
    {
        public readonly SceneObject Object = shownBy;
        public readonly int Kind = kind;
        public int Index;

        /// <summary>Where it was placed, from the content's upper edge. Its height may have changed since.</summary>
        public double Top, Bottom;
    }

    readonly RowHeights heights = new();

    // By their index. Rows that went out of view stay as they are until their object is needed.
    readonly List<Row> shown = [];
    readonly List<Row> spare = [];
    ScrollArea? area;
    bool arranging;

    /// <summary>The scroll area that it fills; null = the one on its own object.</summary>
    public ScrollArea? Area { get; set; }

    /// <summary>What rows are copied from: usually hidden objects beside the content.</summary>
    public List<SceneObject> Templates { get; set; } = [];

    public float Spacing { get => heights.Spacing; set => heights.Spacing = value; }

    /// <summary>Free space above the first row and below the last.</summary>
    public float Before { get => heights.Before; set => heights.Before = value; }
    public float After { get; set; }

    /// <summary>How far outside of the view rows are ready.</summary>
    public float Ahead { get; set; } = 150;

    /// <summary>Fills an object with a row's data; called each time a row gets an object or is refreshed.</summary>
    public Action<int, SceneObject>? Bind { get; set; }

    /// <summary>Called when an object shows no row any more.</summary>
    public Action<SceneObject>? Unbind { get; set; }

    /// <summary>Which of the templates a row is made from; null = the first.</summary>
    public Func<int, int>? KindOf { get; set; }

    public int Count
    {
        get => heights.Count;
        set
        {
            if (value > Count) Insert(Count, value - Count);
            else Remove(value, Count - value);
        }
    }

    /// <summary>The objects that exist, in view or not.</summary>
    public int ObjectCount => shown.Count + spare.Count;

    /// <summary>Starts anew at the top, with other data.</summary>
    public void Reset(int count)
    {
        Remove(0, Count);
        Insert(0, count);
        JumpTo(0);
    }

    public void Insert(int at, int count)
    {
        if (count <= 0) return;
        foreach (var row in shown)
            if (row.Index >= at) row.Index += count;
        heights.Insert(at, Enumerable.Range(at, count).Select(row => Templates[KindOf?.Invoke(row) ?? 0].Box.Height));
        Refresh();
    }

    public void Remove(int at, int count)
    {
        if (count <= 0) return;
        for (var i = shown.Count - 1; i >= 0; i--)
        {
            var row = shown[i];
            if (row.Index >= at + count) row.Index -= count;
            else if (row.Index >= at) Park(row);
        }
        heights.Remove(at, count);
        Refresh();
    }

    /// <summary>Fills all rows anew.</summary>
    public void Refresh()
    {
        foreach (var row in shown.ToArray())
        {
            // A row whose kind has changed needs another object.
            if (row.Kind != Kind(row.Index)) Park(row);
            else Fill(row);
        }
        Arrange();
    }

    public void Refresh(int index)
    {
        if (shown.Find(row => row.Index == index) is not { } row) return;
        if (row.Kind != Kind(index)) Park(row);
        else Fill(row);
        Arrange();
    }

    /// <summary>The object that shows a row now.</summary>
    public SceneObject? Find(int index) => shown.Find(row => row.Index == index)?.Object;

    /// <summary>The rows that have an object, in their order.</summary>
    public IEnumerable<(int Index, SceneObject Object)> Shown => shown.Select(row => (row.Index, row.Object));

    // --- Going to a row

    /// <summary>The scroll offset at which a row stands at a place of the view, as far as the ends allow it.</summary>
    public float OffsetOf(int index, RowPlace place = RowPlace.Top, float margin = 0)
    {
        if (Count == 0 || area == null) return 0;
        index = Math.Clamp(index, 0, Count - 1);
        var room = area.ViewSize.Y - heights[index];
        var offset = heights.Top(index) - place switch { RowPlace.Top => margin, RowPlace.Center => room / 2, _ => room - margin };
        return (float)Math.Clamp(offset, 0, area.End.Y);
    }

    public void JumpTo(int index, RowPlace place = RowPlace.Top, float margin = 0)
    {
        if (area == null) return;
        area.Stop();
        // What is around it may turn out higher or lower than expected.
        for (var round = 0; round < 3; round++) ScrollTo(OffsetOf(index, place, margin));
    }

    /// <summary>Scrolls to a row, until the player takes hold of the list.</summary>
    public Tween MoveTo(int index, float seconds, RowPlace place = RowPlace.Top, float margin = 0)
    {
        var done = 0f;
        Tween? tween = null;
        tween = TweenTargets.To(() => done = 0, share =>
        {
            if (area == null) return;
            if (area.IsDragging) tween!.Kill();
            else if (share >= 1) JumpTo(index, place, margin);
            else
            {
                // By what is left of the way: it changes when rows turn out higher or lower than expected.
                area.Stop();
                ScrollTo(area.Offset.Y + (OffsetOf(index, place, margin) - area.Offset.Y) * (share - done) / (1 - done));
            }
            done = Math.Min(share, 0.9999f);
        }, 1, seconds).TieTo(this);
        return tween;
    }

    void ScrollTo(float offset) => area!.Offset = new(area.Offset.X, offset);

    // --- Arranging

    protected override void Activated()
    {
        base.Activated();
        area = Area.OrNull() ?? Get<ScrollArea>();
        if (area?.Content is not { } content)
        {
            Log.Error($"{this} has no scroll area with a content");
            return;
        }
        foreach (var template in Templates) template.ActiveSelf = false;
        // The content grows downward.
        (content.AnchorMin, content.AnchorMax, content.Pivot) = (new(content.AnchorMin.X, 1), new(content.AnchorMax.X, 1), new(content.Pivot.X, 1));
        area.Changed += Scrolled;
        Arrange();
    }

    protected override void Deactivated()
    {
        if (area.Alive()) area.Changed -= Scrolled;
        base.Deactivated();
    }

    void Scrolled(Vector2 position) => Arrange();

    protected override void LateFrame()
    {
        base.LateFrame();
        if (shown.Count == 0) return;
        // Rows may have changed their height since; places must be right before they are drawn.
        World.Current.Layouts.Update();
        var changed = false;
        foreach (var row in shown) changed |= Measure(row);
        if (changed) Arrange();
    }

    void Arrange()
    {
        if (arranging || area?.Content is not { } content || !ActiveAndEnabled) return;
        arranging = true;
        try
        {
            var (from, to) = (area.Offset.Y, area.Offset.Y + area.ViewSize.Y);
            var still = shown.Find(row => row.Bottom > from && row.Top < to);
            for (var round = 0; round < 4; round++)
            {
                content.SetSize(1, Count == 0 ? 0 : (float)heights.Bottom(Count - 1) + After);
                if (still != null)
                {
                    var shift = heights.Top(still.Index) - still.Top;
                    still.Top += shift;
                    if (shift != 0) area.Shift(new(0, (float)shift));
                }
                if (!ShowAll(area.Offset.Y - Ahead, area.Offset.Y + area.ViewSize.Y + Ahead)) break;
            }
            foreach (var row in shown) Place(row);
        }
        finally { arranging = false; }
    }

    /// <summary>True when a new row turned out to have another height than expected.</summary>
    bool ShowAll(double from, double to)
    {
        if (Count == 0) return false;
        var (first, last) = (heights.At(from), heights.At(to));
        var changed = false;
        for (var index = first; index <= last; index++)
        {
            var at = shown.FindIndex(row => row.Index >= index);
            if (at >= 0 && shown[at].Index == index) continue;
            var row = Take(Kind(index), first, last);
            row.Index = index;
            at = shown.FindIndex(other => other.Index > index);
            shown.Insert(at < 0 ? shown.Count : at, row);
            Fill(row);
            changed |= Measure(row);
        }
        return changed;
    }

    int Kind(int index) => KindOf?.Invoke(index) ?? 0;

    Row Take(int kind, int first, int last)
    {
        if (shown.Find(row => row.Kind == kind && (row.Index < first || row.Index > last)) is { } unseen)
        {
            shown.Remove(unseen);
            return unseen;
        }
        if (spare.Find(row => row.Kind == kind) is { } parked)
        {
            spare.Remove(parked);
            parked.Object.ActiveSelf = true;
            return parked;
        }
        var made = Templates[kind].CopyDetached();
        made.ActiveSelf = true;
        made.SetParent(area!.Content!.Owner);
        return new Row(made, kind);
    }

    void Park(Row row)
    {
        shown.Remove(row);
        spare.Add(row);
        row.Object.ActiveSelf = false;
        Unbind?.Invoke(row.Object);
    }

    void Fill(Row row)
    {
        try { Bind?.Invoke(row.Index, row.Object); }
        catch (Exception failure) { Log.Exception(failure, $"filling row {row.Index} of {this}"); }
        World.Current.Layouts.Rebuild(row.Object);
    }

    bool Measure(Row row)
    {
        var height = row.Object.Box.Height;
        if (heights[row.Index] == height) return false;
        heights[row.Index] = height;
        return true;
    }

    void Place(Row row)
    {
        (row.Top, row.Bottom) = (heights.Top(row.Index), heights.Bottom(row.Index));
        var box = row.Object.Box;
        (box.AnchorMin, box.AnchorMax) = (new(box.AnchorMin.X, 1), new(box.AnchorMax.X, 1));
        box.AnchoredPosition = new(box.AnchoredPosition.X, -(float)(row.Top + box.Height * (1 - box.Pivot.Y)));
    }
}
