using Engine;

namespace WordSort;

/// <summary>What belongs to one control of a <see cref="UIOperationInterval"/>; all of it may be left out.</summary>
public sealed class OperationItem : Component
{
    ClickInterval last = new();
    Action? m_ButtonClickEvent;
    bool m_IsEnable = true;

    /// <summary>At the start: 0 = as it is, 1 = on, 2 = off.</summary>
    public int InitDefultEnable = 2;

    public Graphic? GraphicRaycast;
    public Control? SelectableInteractable;
    public Group? CanvasGroupBlocksRaycasts, CanvasGroupInteractable;
    public Button? ButtonClick;

    /// <summary>Seconds before a switch; 0 = those of the group.</summary>
    public float Interval;

    /// <summary>Least time between two clicks that are passed on; 0 = no limit.</summary>
    public float ButtonClickIntervalMS;

    public void Init(float groupInterval)
    {
        if (Interval == 0) Interval = groupInterval;
        if (ButtonClick != null)
        {
            // A second start must not double the clicks.
            ButtonClick.Clicked -= OnButtonClick;
            ButtonClick.Clicked += OnButtonClick;
        }
        if (InitDefultEnable != 0) SetEnable(InitDefultEnable == 1);
    }

    public void SetEnable(bool on)
    {
        if (GraphicRaycast.Alive()) GraphicRaycast.Touchable = on;
        if (SelectableInteractable.Alive()) SelectableInteractable.Interactable = on;
        if (CanvasGroupBlocksRaycasts.Alive()) CanvasGroupBlocksRaycasts.BlocksTouches = on;
        if (CanvasGroupInteractable.Alive()) CanvasGroupInteractable.Interactable = on;
        m_IsEnable = on;
    }

    public void AddButtonClickEvent(Action action) => m_ButtonClickEvent += action;
    public void RemoveButtonClickEvent(Action action) => m_ButtonClickEvent -= action;
    public void RemoveAllButtonClickEvents() => m_ButtonClickEvent = null;

    public void Reset()
    {
        if (ButtonClick != null) ButtonClick.Clicked -= OnButtonClick;
        (GraphicRaycast, SelectableInteractable, ButtonClick, m_IsEnable, last) = (null, null, null, true, new());
    }

    void OnButtonClick()
    {
        if (m_IsEnable && m_ButtonClickEvent != null && last.Passes(ButtonClickIntervalMS)) Signal.Raise(m_ButtonClickEvent);
    }
}
