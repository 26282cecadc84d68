namespace Engine;

/// <summary>Shows which part of a scroll area is seen, and moves it. Hidden while all is seen.</summary>
public class ScrollBar : Component, IBeforeDrag, IDrag
{
    ScrollArea? area;
    int axis;
    float grip;

    /// <summary>Moves and stretches along the box above it.</summary>
    public Box? Handle { get; set; }
    public float LeastHandle { get; set; } = 60;

    float Length => Handle?.Owner.Holder?.Box.Size[axis] ?? 0;

    internal void Show(ScrollArea shown, int along)
    {
        (area, axis) = (shown, along);
        if (Handle == null) return;
        var (seen, all) = (shown.ViewSize[axis], shown.ViewSize[axis] + shown.End[axis]);
        Handle.Owner.ActiveSelf = all > seen;
        if (all <= seen) return;
        // Beyond the ends the handle is pressed together.
        var position = shown.NormalizedPosition[axis];
        var size = Math.Clamp(LeastHandle / Math.Max(1, Length), seen / all, 1);
        var start = position * (1 - size);
        RailDirectionOf(axis).Place(Handle, Math.Clamp(start, 0, 1 - size / 4), Math.Clamp(start + size, size / 4, 1));
    }

    static RailDirection RailDirectionOf(int axis) => axis == 0 ? RailDirection.LeftToRight : RailDirection.BottomToTop;

    public void OnBeforeDrag(PointerEvent pointer)
    {
        pointer.DragsAtOnce = true;
        if (Handle == null || !area.Alive()) return;
        area.Stop();
        var at = At(pointer);
        var middle = (Handle.AnchorMin[axis] + Handle.AnchorMax[axis]) / 2;
        // A press beside the handle brings it there.
        grip = at >= Handle.AnchorMin[axis] && at <= Handle.AnchorMax[axis] ? at - middle : 0;
        OnDrag(pointer);
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (Handle == null || !area.Alive()) return;
        var size = Handle.AnchorMax[axis] - Handle.AnchorMin[axis];
        var position = area.NormalizedPosition;
        position[axis] = size < 1 ? Math.Clamp((At(pointer) - grip - size / 2) / (1 - size), 0, 1) : position[axis];
        area.NormalizedPosition = position;
    }

    float At(PointerEvent pointer) => RailDirectionOf(axis).ShareAt(Handle!.Owner.Holder!.Box, pointer.WorldPosition);
}
