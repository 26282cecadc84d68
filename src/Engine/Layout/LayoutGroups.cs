/*
 * Places an object's children in a row, a column or a grid, and answers how large the object must
 * be to hold them. Layouts calls Arrange for axis 0 down the tree before axis 1, so heights can
 * rely on finished widths. LayoutGroup holds what the groups share: padding, alignment, the choice
 * of children and the writing of a child's box. LineGroup and GridGroup work out positions along
 * one axis at a time and hand them to Place.
 */
using System.Numerics;

namespace Engine;

/// <summary>The nine places in a rectangle, row by row from the top.</summary>
public enum Anchor { UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter, LowerRight }

public readonly record struct Padding(int Left, int Right, int Top, int Bottom)
{
    internal int Before(int axis) => axis == 0 ? Left : Top;
    internal int Both(int axis) => axis == 0 ? Left + Right : Top + Bottom;
}

/// <summary>Base of what places an object's children.</summary>
public abstract class LayoutGroup : Component, ILayout, ILayoutSize
{
    Padding padding;
    Anchor alignment;

    public Padding Padding { get => padding; set => Set(ref padding, value); }
    public Anchor Alignment { get => alignment; set => Set(ref alignment, value); }

    public abstract void Arrange(int axis);
    public abstract float MinSize(int axis);
    public abstract float PreferredSize(int axis);

    /// <summary>
    /// Assigning an equal value ends here, so code may set the same value every frame without
    /// asking for a new layout.
    /// </summary>
    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Box.LayoutChanged();
    }

    /// <summary>0 = left or top, 0.5 = middle, 1 = right or bottom.</summary>
    protected float Align(int axis) => (axis == 0 ? (int)alignment % 3 : (int)alignment / 3) * 0.5f;

    /// <summary>
    /// Leaves out inactive children and those whose LayoutElement is enabled and ignores layout; a
    /// disabled one has no say. The list is new on each call, so Arrange can reverse it without
    /// changing Owner.children.
    /// </summary>
    protected List<SceneObject> Placed()
    {
        var placed = new List<SceneObject>(Owner.children.Count);
        foreach (var child in Owner.children)
            if (child.ActiveSelf && child.Get<LayoutElement>() is not { IgnoreLayout: true, Enabled: true }) placed.Add(child);
        return placed;
    }

    /// <summary>Sets a child's place on an axis, counted from the left or the top edge.</summary>
    protected static void Place(SceneObject child, int axis, float from, float size)
    {
        var box = child.Box;
        var (anchorMin, anchorMax, position) = (box.AnchorMin, box.AnchorMax, box.AnchoredPosition);
        // Both anchors go to one edge, the left at 0 or the top at 1, so the box doesn't stretch
        // with its parent on this axis. The other axis keeps its values.
        anchorMin[axis] = anchorMax[axis] = axis == 0 ? 0 : 1;
        (box.AnchorMin, box.AnchorMax) = (anchorMin, anchorMax);
        box.SetSize(axis, size);
        // The position is that of the pivot, and Y grows upward. With from 10, size 40 and a
        // central pivot, X becomes 10 + 20 = 30 and Y becomes -10 - 20 = -30.
        position[axis] = axis == 0 ? from + size * box.Pivot.X : -from - size * (1 - box.Pivot.Y);
        box.AnchoredPosition = position;
    }

    /// <summary>
    /// Set reports only changes, so a group that becomes active with its settings untouched has to
    /// ask for its layout here.
    /// </summary>
    protected override void Activated()
    {
        base.Activated();
        Box.LayoutChanged();
    }
}

/// <summary>Children in one row or column.</summary>
public abstract class LineGroup(int line) : LayoutGroup
{
    float spacing;
    bool reversed, controlWidth, controlHeight, expandWidth, expandHeight;

    public float Spacing { get => spacing; set => Set(ref spacing, value); }

    /// <summary>The last child comes first.</summary>
    public bool Reversed { get => reversed; set => Set(ref reversed, value); }

    /// <summary>Give the children their preferred size, in place of taking the size they have.</summary>
    public bool ControlWidth { get => controlWidth; set => Set(ref controlWidth, value); }
    public bool ControlHeight { get => controlHeight; set => Set(ref controlHeight, value); }

    /// <summary>Share out the space that is left.</summary>
    public bool ExpandWidth { get => expandWidth; set => Set(ref expandWidth, value); }
    public bool ExpandHeight { get => expandHeight; set => Set(ref expandHeight, value); }

    bool Control(int axis) => axis == 0 ? controlWidth : controlHeight;
    bool Expand(int axis) => axis == 0 ? expandWidth : expandHeight;

    public override float MinSize(int axis) => Total(axis, Layouts.Min);
    public override float PreferredSize(int axis) => Total(axis, Layouts.Preferred);

    /// <summary>
    /// Along the line sizes and gaps add up, across it the largest child decides. Children of 50
    /// and 70 with spacing 10 and no padding need 130 along and 70 across.
    /// </summary>
    float Total(int axis, Func<SceneObject, int, float> sizeOf)
    {
        float sum = 0, largest = 0;
        var children = Placed();
        foreach (var child in children)
        {
            var size = Control(axis) ? sizeOf(child, axis) : child.Box.Size[axis];
            sum += size;
            largest = Math.Max(largest, size);
        }
        return Padding.Both(axis) + (axis == line ? sum + spacing * Math.Max(0, children.Count - 1) : largest);
    }

    public override void Arrange(int axis)
    {
        var children = Placed();
        if (reversed && axis == line) children.Reverse();
        var room = Box.Size[axis] - Padding.Both(axis);
        if (axis == line) AlongLine(children, axis, room);
        else AcrossLine(children, axis, room);
    }

    void AlongLine(List<SceneObject> children, int axis, float room)
    {
        var gaps = spacing * Math.Max(0, children.Count - 1);
        float wanted = 0, least = 0, flexible = 0;
        foreach (var child in children)
        {
            wanted += Control(axis) ? Layouts.Preferred(child, axis) : child.Box.Size[axis];
            least += Control(axis) ? Layouts.Min(child, axis) : child.Box.Size[axis];
            flexible += Weight(child, axis);
        }
        var spare = room - gaps - wanted;
        // Where there is too little room, children give way from preferred to smallest size, all by the same share.
        var shrink = spare < 0 && wanted > least ? Math.Clamp(-spare / (wanted - least), 0, 1) : 0;
        var from = Padding.Before(axis) + (spare > 0 && flexible == 0 ? spare * Align(axis) : 0);
        // Children that still overflow stick out by alignment: with room 100, no gaps and a least
        // size of 140, centring moves the start by -40 * 0.5 = -20. A shrink between 0 and 1 fills
        // the room exactly and needs no shift.
        if (spare < 0 && shrink is 0 or 1) from += Math.Min(0, room - gaps - (shrink == 1 ? least : wanted)) * Align(axis);
        foreach (var child in children)
        {
            var slot = spare > 0 && flexible > 0 ? spare * Weight(child, axis) / flexible : 0;
            if (!Control(axis))
            {
                // A child that keeps its size is aligned inside its slot, in place of growing into
                // it.
                var size = child.Box.Size[axis];
                Place(child, axis, from + slot * Align(axis), size);
                from += size + slot + spacing;
                continue;
            }
            var preferred = Layouts.Preferred(child, axis);
            // With room 100 and no gaps, children that prefer 80 and 60 and can go down to 40 and
            // 50 get shrink 40 / 50 = 0.8, so 48 and 52.
            var given = preferred - (preferred - Layouts.Min(child, axis)) * shrink + slot;
            Place(child, axis, from, given);
            from += given + spacing;
        }
    }

    void AcrossLine(List<SceneObject> children, int axis, float room)
    {
        foreach (var child in children)
        {
            var size = child.Box.Size[axis];
            if (Control(axis))
                size = Expand(axis) || Layouts.Flexible(child, axis) > 0 ? room : Math.Min(room, Layouts.Preferred(child, axis));
            Place(child, axis, Padding.Before(axis) + (room - size) * Align(axis), size);
        }
    }

    /// <summary>
    /// A flexible size counts only where the group controls the size; Expand gives a weight of at
    /// least 1.
    /// </summary>
    float Weight(SceneObject child, int axis) =>
        Math.Max(Control(axis) ? Layouts.Flexible(child, axis) : 0, Expand(axis) ? 1 : 0);
}

public class HorizontalGroup() : LineGroup(0);

public class VerticalGroup() : LineGroup(1);

public enum Corner { UpperLeft, UpperRight, LowerLeft, LowerRight }

public enum Constraint { Flexible, Columns, Rows }

/// <summary>Children in cells of one size.</summary>
public class GridGroup : LayoutGroup
{
    Vector2 cell = new(100), spacing;
    Corner corner;
    Constraint constraint;
    int count = 2;

    public Vector2 Cell { get => cell; set => Set(ref cell, value); }
    public Vector2 Spacing { get => spacing; set => Set(ref spacing, value); }
    public Corner StartCorner { get => corner; set => Set(ref corner, value); }
    public Constraint Constraint { get => constraint; set => Set(ref constraint, value); }
    public int ConstraintCount { get => count; set => Set(ref count, Math.Max(1, value)); }

    /// <summary>
    /// A flexible grid can wrap down to one column, so that is its smallest width.
    /// </summary>
    public override float MinSize(int axis) => axis == 0 && constraint == Constraint.Flexible ? Extent(0, 1) : PreferredSize(axis);

    public override float PreferredSize(int axis)
    {
        var children = Placed().Count;
        // Aims at a square: 7 children give 3 columns. The height instead comes from Cells, which
        // reads the box's present width.
        if (constraint == Constraint.Flexible && axis == 0) return Extent(0, (int)MathF.Ceiling(MathF.Sqrt(children)));
        var (columns, rows) = Cells(children);
        return Extent(axis, axis == 0 ? columns : rows);
    }

    float Extent(int axis, int cells) => Padding.Both(axis) + cells * cell[axis] + Math.Max(0, cells - 1) * spacing[axis];

    (int Columns, int Rows) Cells(int children)
    {
        if (constraint == Constraint.Columns) return (count, (children + count - 1) / count);
        if (constraint == Constraint.Rows) return ((children + count - 1) / count, count);
        var step = cell.X + spacing.X;
        // Cells that don't advance would fit without end, so all go in one row; Arrange caps the
        // columns at the number of children.
        if (step <= 0) return (int.MaxValue, 1);
        // The last column needs no gap, hence the added spacing: width 320, cell 100 and spacing
        // 10 give 330 / 110 = 3. The 0.001 keeps a rounding error from losing a column.
        var columns = Math.Max(1, (int)MathF.Floor((Box.Size.X - Padding.Both(0) + spacing.X) / step + 0.001f));
        return (columns, (children + columns - 1) / columns);
    }

    public override void Arrange(int axis)
    {
        var children = Placed();
        if (axis == 0)
        {
            // Cells have their size on both axes before any place is worked out.
            foreach (var child in children) (child.Box.Width, child.Box.Height) = (cell.X, cell.Y);
        }
        // With the Rows constraint, no children mean zero columns, which the divisions below can't
        // take.
        if (children.Count == 0) return;
        var (columns, _) = Cells(children.Count);
        // Rows and columns that hold something, for the alignment.
        var used = axis == 0 ? Math.Min(columns, children.Count) : (children.Count - 1) / columns + 1;
        var content = used * cell[axis] + Math.Max(0, used - 1) * spacing[axis];
        var from = Padding.Before(axis) + (Box.Size[axis] - Padding.Both(axis) - content) * Align(axis);
        var backward = axis == 0 ? corner is Corner.UpperRight or Corner.LowerRight : corner is Corner.LowerLeft or Corner.LowerRight;
        for (var i = 0; i < children.Count; i++)
        {
            var index = axis == 0 ? i % columns : i / columns;
            // Mirrored within the used cells: with 3 used, index 0 becomes 2.
            if (backward) index = used - 1 - index;
            Place(children[i], axis, from + index * (cell[axis] + spacing[axis]), cell[axis]);
        }
    }
}
