namespace WordSort;

/// <summary>What may happen to a player whom others watch: nothing yet.</summary>
public enum RoleEventType { Count }

public interface IRecvRoleEvent { void OnRoleEvent(RoleEventType type, ulong playerId); }

/// <summary>Tells of one player.</summary>
public sealed class RoleEvent(ulong id)
{
    readonly Dictionary<RoleEventType, List<IRecvRoleEvent>> m_Events = [];
    ulong m_ID = id;

    public void Add(RoleEventType type, IRecvRoleEvent receiver)
    {
        if (!m_Events.TryGetValue(type, out var receivers)) m_Events[type] = receivers = [];
        receivers.Add(receiver);
    }

    public void Remove(RoleEventType type, IRecvRoleEvent receiver) => m_Events.GetValueOrDefault(type)?.Remove(receiver);

    public void Raise(RoleEventType type)
    {
        foreach (var receiver in m_Events.GetValueOrDefault(type)?.ToArray() ?? []) receiver.OnRoleEvent(type, m_ID);
    }

    public void Clear()
    {
        m_ID = 0;
        m_Events.Clear();
    }
}
