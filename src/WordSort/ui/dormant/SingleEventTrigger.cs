/*
 * Relays the input callbacks of its object through one event, Triggered, as a kind and its data. A
 * press claims the object for its pointer in _activePointerId; drag, release and exit then pass
 * through Tell, which lets only that pointer by. Release or exit gives up the claim, so that a
 * later press can take it. The other callbacks are forwarded without a look at the claim.
 */
using Engine;

namespace WordSort;

/// <summary>Tells of all input of its object, but of one finger at a time: presses and drags of the others count only when it has left.</summary>
public sealed class SingleEventTrigger : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IPointerClick, IBeforeDrag, IBeginDrag, IDrag, IEndDrag,
    IScroll, IFocus, ISubmit
{
    /// <summary>
    /// Null while no finger holds the object; Tell then drops everything, as no id equals null.
    /// </summary>
    int? _activePointerId;

    /// <summary>With the <see cref="PointerEvent"/> or the <see cref="InputEvent"/>, where there is one.</summary>
    public event Action<TriggerEvent, object?>? Triggered;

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
        // Freed before listeners run, so one that throws can't keep the claim. If finger 3 is
        // released and then exits, the exit finds null and isn't told.
        if (last) Reset();
        Triggered?.Invoke(kind, pointer);
    }

    // --- From whichever finger

    public void OnEnter(PointerEvent pointer) => Triggered?.Invoke(TriggerEvent.PointerEnter, pointer);
    public void OnClick(PointerEvent pointer) => Triggered?.Invoke(TriggerEvent.PointerClick, pointer);
    public void OnBeforeDrag(PointerEvent pointer) => Triggered?.Invoke(TriggerEvent.InitializePotentialDrag, pointer);
    /// <summary>
    /// Told even for a finger whose Drag events Tell drops.
    /// </summary>
    public void OnBeginDrag(PointerEvent pointer) => Triggered?.Invoke(TriggerEvent.BeginDrag, pointer);
    public void OnEndDrag(PointerEvent pointer) => Triggered?.Invoke(TriggerEvent.EndDrag, pointer);
    public void OnScroll(PointerEvent pointer) => Triggered?.Invoke(TriggerEvent.Scroll, pointer);
    public void OnFocus(bool focused) => Triggered?.Invoke(focused ? TriggerEvent.Select : TriggerEvent.Deselect, null);
    public void OnInput(InputEvent input) => Triggered?.Invoke(TriggerEvent.Move, input);
    public void OnSubmit() => Triggered?.Invoke(TriggerEvent.Submit, null);
}
