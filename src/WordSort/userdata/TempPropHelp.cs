namespace WordSort;

/// <summary>
/// Props that the player owns already but has not yet seen arrive: the home page's counters leave them out until the reward has flown there.
/// </summary>
public sealed class TempPropHelp : Singleton<TempPropHelp>
{
    readonly Dictionary<int, IReadOnlyList<PropParam>> bank = [];
    int sourceId;

    /// <returns>the number under which they are let go</returns>
    public int AddTempProps(IReadOnlyList<PropParam> props)
    {
        bank[++sourceId] = props;
        return sourceId;
    }

    public void RemoveTempProps(int id) => bank.Remove(id);

    /// <summary>Lets one of them go before the others.</summary>
    public void RemoveTempProp(int id, PropParam prop)
    {
        if (!bank.TryGetValue(id, out var props)) return;
        var left = props.ToList();
        left.Remove(prop);
        bank[id] = left;
    }

    public int GetTempCount(PropId id) => bank.Values.SelectMany(props => props).Where(prop => prop.PropId == id).Sum(prop => prop.CountOrDuration);

    public void Clear() => bank.Clear();
}
