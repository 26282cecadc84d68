using Engine;

namespace WordSort;

/// <summary>Passes a button's clicks on, but not too fast. Who listens to the button itself hears all of them.</summary>
public class UIButtonInterval : Component
{
    ClickInterval last = new();
    Action? m_ButtonClickEvent;

    /// <summary>Null = the one on the same object.</summary>
    public Button? ButtonClick;

    /// <summary>Least time between two clicks, in milliseconds.</summary>
    public float Interval;

    public void AddButtonClickEvent(Action action) => m_ButtonClickEvent += action;
    public void RemoveButtonClickEvent(Action action) => m_ButtonClickEvent -= action;

    /// <summary>Forgets all listeners and the last click.</summary>
    public void Clear() => (m_ButtonClickEvent, last) = (null, new());

    protected override void Started()
    {
        base.Started();
        ButtonClick ??= Get<Button>();
        if (ButtonClick != null) ButtonClick.Clicked += OnButtonClick;
    }

    void OnButtonClick()
    {
        if (m_ButtonClickEvent != null && last.Passes(Interval)) Signal.Raise(m_ButtonClickEvent);
    }

    protected override void Destroyed()
    {
        if (ButtonClick != null) ButtonClick.Clicked -= OnButtonClick;
        Clear();
        base.Destroyed();
    }
}
