using wordmsg.game;

namespace WordSort;

public sealed partial class UserPropAsset
{
    public Prop? GetProp(PropId id)
    {
        var prop = Find(id);
        if (prop == null) Debug.LogError($"GetProp failed, not found propid {id}");
        return prop;
    }

    public long GetInfiniteStartTime(PropId id) => Find(id)?.infinite_start_timestamp ?? 0;

    /// <summary>Which time some more minutes would cover; and since when the prop runs, 0 when it doesn't.</summary>
    public (long Since, long Begin, long End) GetExtendWindow(PropId id, int minutes)
    {
        var running = IsInfiniteActive(id);
        var begin = running ? GetInfiniteEndTime(id) : TimeHelper.GetServerTimeMs();
        return (running ? GetInfiniteStartTime(id) : 0, begin, begin + minutes * Minute);
    }
}
