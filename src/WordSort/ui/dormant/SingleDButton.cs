using Engine;

namespace WordSort;

/// <summary>A button that follows one finger at a time.</summary>
public class SingleDButton : DButton
{
    const int None = -1;

    Action? _onDown, _onUp;
    int _activePointerId = None;
    bool _isProcessingTouch;

    public void AddClickEvent(Action action) => Clicked += action;
    public void RemoveClickEvent(Action action) => Clicked -= action;

    /// <summary>There is one; it takes the place of the last.</summary>
    public void AddDownEvent(Action action) => _onDown = action;
    public void RemoveDownEvent(Action action) => _onDown = null;
    public void AddUpEvent(Action action) => _onUp = action;
    public void RemoveUpEvent(Action action) => _onUp = null;

    public void ResetTouchTracking() => (_activePointerId, _isProcessingTouch) = (None, false);

    protected virtual bool HearsUp(PointerEvent pointer) => pointer.Id == _activePointerId;

    public override void OnDown(PointerEvent pointer)
    {
        if (_isProcessingTouch) return;
        (_activePointerId, _isProcessingTouch) = (pointer.Id, true);
        _onDown?.Invoke();
        base.OnDown(pointer);
    }

    public override void OnUp(PointerEvent pointer)
    {
        // The next finger may come, also when this one has slid off and no click follows.
        if (pointer.Id == _activePointerId) _isProcessingTouch = false;
        if (!HearsUp(pointer)) return;
        _onUp?.Invoke();
        base.OnUp(pointer);
    }

    public override void OnClick(PointerEvent pointer)
    {
        if (pointer.Id != _activePointerId) return;
        base.OnClick(pointer);
        ResetTouchTracking();
    }

    protected override void Deactivated()
    {
        ResetTouchTracking();
        base.Deactivated();
    }
}

/// <summary>Hears also when another finger is lifted from it.</summary>
public class SingleDButton2 : SingleDButton
{
    protected override bool HearsUp(PointerEvent pointer) => true;
}
