/*
 * Passes pointer, selection and submit events of an input field to a list of listeners that can be
 * emptied, and from there to callbacks that the owner of an InputScrollView sets. Created ties the
 * field's own signals to Raise, which runs the listeners of one kind. The scroll view adds its
 * listeners in Started; they read the callback properties only when an event comes, so Init may
 * run before or after.
 */
using Engine;

namespace WordSort;

public enum EventTriggerType { PointerEnter, PointerExit, PointerDown, PointerUp, PointerClick, Select = 9, Deselect, Submit = 15 }

// Its listeners can be taken away together, without those of its owner.
public partial class InputFieldPro
{
    readonly List<(EventTriggerType Kind, Action Listener)> eventTrigger = [];

    public void AddEventTrigger(EventTriggerType kind, Action listener) => eventTrigger.Add((kind, listener));
    /// <summary>
    /// This also drops the listeners that InputScrollView added in Started, but not its Validate
    /// and Changed hooks.
    /// </summary>
    public void RemoveAllEventTrigger() => eventTrigger.Clear();

    protected override void Created()
    {
        base.Created();
        Selected += () => Raise(EventTriggerType.Select);
        Deselected += () => Raise(EventTriggerType.Deselect);
        Submitted += _ => Raise(EventTriggerType.Submit);
    }

    public override void OnEnter(PointerEvent pointer)
    {
        base.OnEnter(pointer);
        Raise(EventTriggerType.PointerEnter);
    }

    public override void OnExit(PointerEvent pointer)
    {
        base.OnExit(pointer);
        Raise(EventTriggerType.PointerExit);
    }

    public override void OnDown(PointerEvent pointer)
    {
        base.OnDown(pointer);
        Raise(EventTriggerType.PointerDown);
    }

    public override void OnUp(PointerEvent pointer)
    {
        base.OnUp(pointer);
        Raise(EventTriggerType.PointerUp);
        // A click follows PointerUp, and only if the pointer wasn't dragged and was released over
        // this field or a child of it.
        if (!pointer.Dragging && pointer.Over?.GetInParents<InputFieldPro>() == this) Raise(EventTriggerType.PointerClick);
    }

    void Raise(EventTriggerType kind)
    {
        // Goes through a copy, so a listener may add or clear others; those cleared meanwhile
        // still run this time.
        foreach (var trigger in eventTrigger.ToArray())
            if (trigger.Kind == kind) Signal.Raise(trigger.Listener);
    }
}

public sealed partial class InputScrollView
{
    /// <summary>Asked for each letter with the text so far and its place in it; without an answerer every letter is taken.</summary>
    public Func<string, int, string, bool>? OnValidate { get; set; }

    public Action<string>? OnValueChangedCall { get; set; }
    public Action? SelectCall { get; set; }
    public Action? DeselectCall { get; set; }
    public Action? OnSubmitCall { get; set; }

    /// <summary>
    /// Replaces all five: an argument left out sets its callback to null.
    /// </summary>
    public void Init(Func<string, int, string, bool>? validate = null, Action? select = null, Action? deselect = null, Action<string>? changed = null, Action? submit = null) =>
        (OnValidate, SelectCall, DeselectCall, OnValueChangedCall, OnSubmitCall) = (validate, select, deselect, changed, submit);

    protected override void Started()
    {
        base.Started();
        // ?? binds before the conditional: no answerer counts as true, and a refused letter
        // becomes "".
        inputDesc.Validate = (text, at, letter) => OnValidate?.Invoke(text, at, letter) ?? true ? letter : "";
        inputDesc.Changed += text => OnValueChangedCall?.Invoke(text);
        inputDesc.AddEventTrigger(EventTriggerType.Select, () => SelectCall?.Invoke());
        inputDesc.AddEventTrigger(EventTriggerType.Deselect, () =>
        {
            // Comes before the callback, which can thus still change the hint.
            ShowTip();
            DeselectCall?.Invoke();
        });
        inputDesc.AddEventTrigger(EventTriggerType.Submit, () => OnSubmitCall?.Invoke());
    }

    /// <summary>Empties the field.</summary>
    public void ResetInput()
    {
        inputDesc.Content = "";
        ShowTip();
    }

    /// <summary>Without a key the hint is somebody else's.</summary>
    void ShowTip()
    {
        if (TipKey != "") placeholder.Content = IsShowTip ? LangMgr.Instance.GetUIText(TipKey) : "";
    }
}
