using Engine;

namespace WordSort;

/// <summary>Tells of one finger at a time: the others count only when it has left.</summary>
public sealed class SingleEventTrigger : Component, IPointerDown, IPointerUp, IPointerExit, IDrag
{
    int? _activePointerId;

    public event Action<TriggerEvent, PointerEvent>? Triggered;

    public void OnDown(PointerEvent pointer)
    {
        if (_activePointerId != null) return;
        _activePointerId = pointer.Id;
        Triggered?.Invoke(TriggerEvent.PointerDown, pointer);
    }

    public void OnDrag(PointerEvent pointer) => Tell(TriggerEvent.Drag, pointer, last: false);
    public void OnUp(PointerEvent pointer) => Tell(TriggerEvent.PointerUp, pointer, last: true);
    public void OnExit(PointerEvent pointer) => Tell(TriggerEvent.PointerExit, pointer, last: true);

    public void Reset() => _activePointerId = null;

    void Tell(TriggerEvent kind, PointerEvent pointer, bool last)
    {
        if (pointer.Id != _activePointerId) return;
        if (last) Reset();
        Triggered?.Invoke(kind, pointer);
    }
}
