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

    /// <summary>Counters ask in every frame: it takes no memory.</summary>
    public int GetTempCount(PropId id)
    {
        var count = 0;
        foreach (var props in bank.Values)
            for (var i = 0; i < props.Count; i++)
                if (props[i].PropId == id) count += props[i].CountOrDuration;
        return count;
    }

    public void Clear() => bank.Clear();
}
