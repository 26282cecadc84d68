using System.Collections;
using Engine;

namespace WordSort;

/// <summary>Switches a group of controls off and on, at once or after a while, and passes their clicks on, but not too fast.</summary>
public class UIOperationInterval : Component
{
    readonly Dictionary<OperationItem, Routine> m_Coroutines = [];

    public bool PlayOnStart, PlayOnStartSetEnableOrDisable;
    public List<OperationItem> OperationItems = [];

    /// <summary>Seconds before a switch, for each item without an interval of its own. 0 = nothing is switched.</summary>
    public float GroupInterval;

    protected override void Started()
    {
        base.Started();
        Init();
        if (PlayOnStart) Trigger(PlayOnStartSetEnableOrDisable);
    }

    public void Init()
    {
        Clear();
        ClearAllWaitIntervals();
        foreach (var item in OperationItems) item.Init(GroupInterval);
    }

    /// <summary>Switches each item after its interval.</summary>
    public void Trigger(bool enable)
    {
        ClearAllWaitIntervals();
        if (GroupInterval <= 0) return;
        foreach (var item in OperationItems) m_Coroutines[item] = Run(SwitchLater(item, enable));
    }

    IEnumerator SwitchLater(OperationItem item, bool enable)
    {
        yield return Wait.Seconds(item.Interval);
        item.SetEnable(enable);
        m_Coroutines.Remove(item);
    }

    /// <summary>Switches all items now.</summary>
    /// <param name="clearWaits">drop the switches that are still to come</param>
    public void ExcuteAll(bool enable, bool clearWaits)
    {
        if (clearWaits) ClearAllWaitIntervals();
        foreach (var item in OperationItems) item.SetEnable(enable);
    }

    /// <summary>Forgets all listeners of the items.</summary>
    public void Clear()
    {
        foreach (var item in OperationItems) item.RemoveAllButtonClickEvents();
    }

    public void ClearAllWaitIntervals()
    {
        foreach (var routine in m_Coroutines.Values) routine.Stop();
        m_Coroutines.Clear();
    }

    public void AddItem(OperationItem item) => OperationItems.Add(item);

    public void RemoveItem(OperationItem item)
    {
        if (OperationItems.Remove(item)) m_Coroutines.Remove(item);
    }

    protected override void Destroyed()
    {
        Clear();
        ClearAllWaitIntervals();
        base.Destroyed();
    }
}
