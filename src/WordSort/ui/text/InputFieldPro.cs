using Engine;

namespace WordSort;

public enum EventTriggerType { Select = 9, Deselect = 10, Submit = 15 }

/// <summary>An input field whose listeners can be taken away together, without those of its owner.</summary>
public partial class InputFieldPro : InputField
{
    readonly List<(EventTriggerType Kind, Action Listener)> eventTrigger = [];

    public void AddEventTrigger(EventTriggerType kind, Action listener) => eventTrigger.Add((kind, listener));

    protected override void Created()
    {
        base.Created();
        Selected += () => Raise(EventTriggerType.Select);
        Deselected += () => Raise(EventTriggerType.Deselect);
        Submitted += _ => Raise(EventTriggerType.Submit);
    }

    void Raise(EventTriggerType kind)
    {
        foreach (var trigger in eventTrigger.ToArray())
            if (trigger.Kind == kind) Signal.Raise(trigger.Listener);
    }
}
