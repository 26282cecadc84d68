namespace Engine;

/// <summary>A number that is chosen by moving a handle, or by a tap on its rail.</summary>
public class Slider : Control, IBeforeDrag, IDrag
{
    float value, min, max = 1, leastFill, grip;
    bool wholeNumbers;
    Box? handle, fill;
    RailDirection direction;

    public event Action<float>? Changed;

    public void RemoveAllChanged() => Changed = null;

    public float Value
    {
        get => Fit(value);
        // A template may set the value before its limits.
        set => Set(ref this.value, ActiveAndEnabled ? Fit(value) : value);
    }

    public float Min { get => min; set => Set(ref min, value); }
    public float Max { get => max; set => Set(ref max, value); }
    public bool WholeNumbers { get => wholeNumbers; set => Set(ref wholeNumbers, value); }

    /// <summary>Moves along the box above it.</summary>
    public Box? Handle { get => handle; set => Set(ref handle, value); }

    /// <summary>Stretched from the begin to the value; a filled image is filled in its place.</summary>
    public Box? Fill { get => fill; set => Set(ref fill, value); }
    public float LeastFill { get => leastFill; set => Set(ref leastFill, value); }
    public RailDirection Direction { get => direction; set => Set(ref direction, value); }

    /// <summary>The value as a share of the way from the smallest to the largest.</summary>
    public float Share
    {
        get => max > min ? (Value - min) / (max - min) : 0;
        set => Value = min + (max - min) * value;
    }

    void Set<T>(ref T field, T setting)
    {
        var before = Value;
        field = setting;
        Show();
        if (Value != before) Signal.Raise(Changed, Value);
    }

    float Fit(float value) => Math.Clamp(wholeNumbers ? MathF.Round(value) : value, min, Math.Max(min, max));

    protected virtual void Show()
    {
        if (handle != null) direction.Place(handle, Share, Share);
        if (fill != null) direction.Fill(fill, Share, Share > 0 ? leastFill : 0);
    }

    public void OnBeforeDrag(PointerEvent pointer) => pointer.DragsAtOnce = true;

    public override void OnDown(PointerEvent pointer)
    {
        base.OnDown(pointer);
        if (!IsInteractable) return;
        var at = ShareAt(pointer);
        // A handle that is taken at its edge does not jump under the finger.
        grip = handle != null && Covers(handle, pointer) ? at - Share : 0;
        Share = at - grip;
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (IsInteractable) Share = ShareAt(pointer) - grip;
    }

    float ShareAt(PointerEvent pointer) => direction.ShareAt((handle ?? fill)?.Owner.Holder?.Box ?? Box, pointer.WorldPosition);

    static bool Covers(Box box, PointerEvent pointer)
    {
        var point = box.PointFromWorld(pointer.WorldPosition);
        return box.Rect.Contains(new(point.X, point.Y));
    }

    protected override void Activated()
    {
        base.Activated();
        Show();
    }
}
