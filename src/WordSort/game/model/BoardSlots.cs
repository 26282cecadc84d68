using System.Collections;

namespace WordSort;

/// <summary>
/// The tiles on the board in the order in which they came there. One that goes leaves a hole, and the next one takes the latest hole.
/// Which tile or group is the first on the board follows from this order.
/// </summary>
public sealed class BoardSlots : IEnumerable<SlotInfo>
{
    readonly List<SlotInfo?> entries = [];
    readonly Stack<int> holes = [];

    public int Count => entries.Count - holes.Count;

    /// <summary>Null for a free position.</summary>
    public SlotInfo? this[int pos] => entries.Find(slot => slot?.pos == pos);

    /// <param name="pos">a free position</param>
    public void Place(SlotInfo slot, int pos)
    {
        slot.pos = pos;
        if (holes.TryPop(out var hole)) entries[hole] = slot;
        else entries.Add(slot);
    }

    /// <summary>Null from a free position. The tile still knows where it was.</summary>
    public SlotInfo? Take(int pos)
    {
        var index = entries.FindIndex(slot => slot?.pos == pos);
        if (index < 0) return null;
        var slot = entries[index];
        entries[index] = null;
        holes.Push(index);
        return slot;
    }

    public void Clear()
    {
        entries.Clear();
        holes.Clear();
    }

    public IEnumerator<SlotInfo> GetEnumerator() => entries.OfType<SlotInfo>().GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
