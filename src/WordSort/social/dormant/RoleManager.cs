namespace WordSort;

/// <summary>The roles of a scene, by their players.</summary>
public sealed class RoleManager
{
    readonly BetterDictionary<ulong, Role> m_Roles = new();

    /// <summary>The one of who plays here.</summary>
    public Role? m_PlayerSelf { get; private set; }

    /// <summary>0 without one.</summary>
    public ulong m_PlayerSelfID => m_PlayerSelf?.m_UserID ?? 0;

    /// <summary>In place of an earlier one of the player.</summary>
    public Role CreateRole(ulong userId, bool isSelf)
    {
        RemoveRole(userId);
        var role = m_Roles[userId] = Role.Create(userId, isSelf);
        if (isSelf) m_PlayerSelf = role;
        return role;
    }

    /// <param name="userId">0 for who plays here</param>
    public Role? GetRole(ulong userId, bool excludeSelf = false)
    {
        var role = userId == 0 ? m_PlayerSelf : m_Roles.TryGetValue(userId, out var found) ? found : null;
        return excludeSelf && role == m_PlayerSelf ? null : role;
    }

    public List<Role> GetRoles(bool excludeSelf = false) => [.. Enumerable.Range(0, m_Roles.Size).Select(m_Roles.GetValueAt).Where(role => !excludeSelf || role != m_PlayerSelf)];

    public bool HasRole(ulong userId) => m_Roles.ContainsKey(userId);

    public void RemoveRole(ulong userId)
    {
        if (!m_Roles.TryGetValue(userId, out var role)) return;
        m_Roles.Remove(userId);
        if (role == m_PlayerSelf) m_PlayerSelf = null;
        Role.Release(ref role);
    }

    public void RemoveAll(bool keepSelf = false)
    {
        foreach (var role in Enumerable.Reverse(GetRoles(keepSelf))) RemoveRole(role.m_UserID);
    }

    /// <summary>Once a frame.</summary>
    public void Tick()
    {
        // One that ticks may make or remove others.
        for (var i = 0; i < m_Roles.Size; i++) m_Roles.GetValueAt(i).Tick();
    }
}
