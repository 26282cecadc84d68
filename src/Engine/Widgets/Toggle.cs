namespace Engine;

/// <summary>Something that is on or off, and changes with each tap.</summary>
public class Toggle : Control, IPointerClick
{
    bool isOn;
    Graphic? mark;
    ToggleGroup? group;

    public event Action<bool>? Changed;

    public void RemoveAllChanged() => Changed = null;

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value) return;
            isOn = value;
            ShowMark();
            if (isOn) group.OrNull()?.TurnOffOthers(this);
            Signal.Raise(Changed, isOn);
        }
    }

    /// <summary>Seen while it is on.</summary>
    public Graphic? Mark
    {
        get => mark;
        set
        {
            mark = value;
            ShowMark();
        }
    }

    public ToggleGroup? Group
    {
        get => group;
        set
        {
            group.OrNull()?.Members.Remove(this);
            group = value;
            group?.Members.Add(this);
            if (isOn) group?.TurnOffOthers(this);
        }
    }

    void ShowMark()
    {
        if (mark.Alive()) mark.Enabled = isOn;
    }

    public virtual void OnClick(PointerEvent pointer)
    {
        if (!IsInteractable || isOn && group.OrNull() is { CanBeEmpty: false }) return;
        IsOn = !isOn;
    }

    protected override void Destroyed()
    {
        Group = null;
        base.Destroyed();
    }
}

/// <summary>Toggles of which at most one is on.</summary>
public class ToggleGroup : Component
{
    internal readonly List<Toggle> Members = [];

    /// <summary>Whether a tap on the one that is on turns it off. At the start, and by code, all may be off in any case.</summary>
    public bool CanBeEmpty { get; set; }

    public Toggle? Chosen => Members.Find(toggle => toggle.IsOn);

    public void TurnAllOff() => TurnOffOthers(null);

    internal void TurnOffOthers(Toggle? chosen)
    {
        foreach (var toggle in Members.ToArray())
            if (toggle != chosen) toggle.IsOn = false;
    }
}
