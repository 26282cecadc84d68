using Engine;

namespace WordSort;

// What stands around the rows, and how single ones change.
public sealed partial class InfiniteListView
{
    const float SlideSeconds = 0.26f, CloseSeconds = 0.2f;

    /// <summary>Rows further down lie over those above them.</summary>
    public bool IsHandleHierarchy;

    /// <summary>Stands above the first row.</summary>
    public Box? FirstChildObj
    {
        get;
        set
        {
            var atTop = ScrollArea.Offset.Y <= 0;
            Before += Room(value) - Room(field);
            field = value;
            Refresh();
            // The rows have stayed where they were.
            if (atTop) ScrollArea.Offset = ScrollArea.Offset with { Y = 0 };
            if (value == null) return;
            value.Owner.SetParent(ScrollArea.Content!.Owner);
            (value.AnchorMin, value.AnchorMax) = (new(value.AnchorMin.X, 1), new(value.AnchorMax.X, 1));
            value.AnchoredPosition = value.AnchoredPosition with { Y = -value.Height * (1 - value.Pivot.Y) };
        }
    }

    float Room(Box? part) => part == null ? 0 : part.Height + Spacing;

    protected override void LateFrame()
    {
        base.LateFrame();
        if (!IsHandleHierarchy) return;
        var last = -1;
        foreach (var (_, row) in Shown)
        {
            if (row.SiblingIndex < last) row.ToLast();
            last = row.SiblingIndex;
        }
    }

    /// <summary>Fills those of a range that are seen.</summary>
    public void Refresh(int first, int count)
    {
        for (var row = first; row < first + count; row++) Refresh(row);
    }

    public void Clear() => RowCount = 0;

    /// <summary>Until there are rows again.</summary>
    public void HideAllItems() => Clear();

    // --- Something between two rows

    /// <param name="insertRow">the object stands right below this row</param>
    /// <param name="inserted">null = nothing any more</param>
    public void SetRowCountAndInsert(int count, int insertRow, Box? inserted, bool toTop, bool stop = true)
    {
        if (rowAddAni is { IsActive: true })
        {
            afterRowAddAni = () => SetRowCountAndInsert(count, insertRow, inserted, toTop);
            return;
        }
        var kind = inserted == null ? 0 : Templates.FindIndex(template => template.Get<InsertHolder>()?.inserted == inserted);
        if (kind < 0)
        {
            kind = Templates.Count;
            Templates.Add(InsertHolder.Create(Templates[0], inserted!, Spacing));
        }
        KindOf = inserted == null ? null : row => row == insertRow ? kind : 0;
        Apply(count, toTop, stop);
    }

    // --- One row goes

    /// <summary>It slides out, and those below it close the gap. Then it is for the caller to change the rows.</summary>
    /// <param name="row">-1 = all of them</param>
    public void RemoveItemWithAnim(int row, Action? done)
    {
        var leaving = row == -1 ? ScrollArea.Content : Find(row)?.Box;
        if (leaving == null)
        {
            done?.Invoke();
            return;
        }
        ScrollArea.Enabled = false;
        var place = leaving.AnchoredPosition;
        var show = new Sequence().TieTo(this).Append(leaving.MoveAnchored(0, place.X - FitDefine.ScreenWidth, SlideSeconds).Ease(Ease.OutSine));
        if (row != -1)
            foreach (var (_, below) in Shown.Where(shown => shown.Index > row))
                show.Insert(SlideSeconds, below.Box.MoveAnchored(1, below.Box.AnchoredPosition.Y + leaving.Height + Spacing, CloseSeconds).Ease(Ease.InSine));
        show.OnComplete(() =>
        {
            leaving.AnchoredPosition = place;
            ScrollArea.Enabled = true;
            done?.Invoke();
        });
    }
}

/// <summary>A row together with what stands below it.</summary>
public sealed class InsertHolder : Component
{
    public Box inserted = null!;

    public static SceneObject Create(SceneObject row, Box inserted, float spacing)
    {
        var made = new SceneObject("Holder") { ActiveSelf = false };
        made.Box.CopyFrom(row.Box);
        made.Box.SetSize(1, row.Box.Height + spacing + inserted.Height);
        made.Add<InsertHolder>().inserted = inserted;
        var inside = row.CopyDetached();
        (inside.Name, inside.ActiveSelf) = ("Row", true);
        inside.SetParent(made);
        (inside.Box.AnchorMin, inside.Box.AnchorMax) = (new(0.5f, 1), new(0.5f, 1));
        inside.Box.SizeDelta = row.Box.Size;
        inside.Box.AnchoredPosition = new((inside.Box.Pivot.X - 0.5f) * row.Box.Width, -row.Box.Height * (1 - inside.Box.Pivot.Y));
        return made;
    }

    protected override void Activated()
    {
        base.Activated();
        inserted.Owner.SetParent(Owner);
        inserted.Owner.ActiveSelf = true;
        (inserted.AnchorMin, inserted.AnchorMax) = (new(0.5f, 0), new(0.5f, 0));
        inserted.AnchoredPosition = new((inserted.Pivot.X - 0.5f) * inserted.Width, inserted.Height * inserted.Pivot.Y);
    }
}

public partial class InfiniteListViewItem
{
    public static void SetAtlasSprite(Image image, string atlas, string iconName)
    {
        if (ResourcesManager.Instance.LoadAltasSprite(atlas, iconName) is { } sprite) image.Sprite = sprite;
        else Debug.LogError($"{atlas}图集不存在该元素，iconName:{iconName}");
    }
}
