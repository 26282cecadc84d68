using Engine;

namespace WordSort;

/// <summary>A scroll area that tells of its drags. Each notch of the wheel is a short one.</summary>
public partial class ScrollRectPro : ScrollArea
{
    /// <summary>Before the content answers.</summary>
    public Action<PointerEvent>? BeginDrag { get; set; }

    /// <summary>After the content has moved.</summary>
    public Action<PointerEvent>? Drag { get; set; }
    public Action<PointerEvent>? EndDrag { get; set; }

    public void ClearDragOnComplete() => BeginDrag = Drag = EndDrag = null;

    public override void OnBeginDrag(PointerEvent pointer)
    {
        BeginDrag?.Invoke(pointer);
        base.OnBeginDrag(pointer);
    }

    public override void OnDrag(PointerEvent pointer)
    {
        base.OnDrag(pointer);
        Drag?.Invoke(pointer);
    }

    public override void OnEndDrag(PointerEvent pointer)
    {
        base.OnEndDrag(pointer);
        EndDrag?.Invoke(pointer);
    }

    public override void OnScroll(PointerEvent pointer)
    {
        if (IsDragging) return;
        BeginDrag?.Invoke(pointer);
        base.OnScroll(pointer);
        EndDrag?.Invoke(pointer);
    }
}
