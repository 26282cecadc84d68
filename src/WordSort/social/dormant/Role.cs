namespace WordSort;

/// <summary>What a role consists of: one element of each kind.</summary>
public enum eRoleEleType { Data }

/// <summary>A player in a scene, made of elements. Roles and elements are used again.</summary>
public sealed class Role
{
    static readonly PerWorld<ObjectPool<Role>> m_Pools = new(() => new(maxRelease: 50, role => role.m_Using = true, role => role.Clear()));

    readonly RoleElement?[] m_Elements = new RoleElement?[Enum.GetValues<eRoleEleType>().Length];

    public ulong m_UserID { get; private set; }
    public bool m_IsSelf { get; private set; }

    /// <summary>Not back in the pool.</summary>
    public bool m_Using { get; private set; }

    /// <summary>Null in the pool.</summary>
    public RoleEvent? m_Event { get; private set; }

    public static Role Create(ulong userId, bool isSelf)
    {
        var role = m_Pools.Value.Get();
        (role.m_UserID, role.m_IsSelf, role.m_Event) = (userId, isSelf, new RoleEvent(userId));
        return role;
    }

    public static void Release(ref Role? role) => m_Pools.Value.Release(ref role);

    void Clear()
    {
        m_Event?.Clear();
        for (var type = m_Elements.Length - 1; type >= 0; type--) RemoveElement((eRoleEleType)type);
        (m_UserID, m_IsSelf, m_Event, m_Using) = (0, false, null, false);
    }

    /// <summary>In place of an earlier one of its kind.</summary>
    public T AddElement<T>() where T : RoleElement, new()
    {
        var element = RoleElement.Create<T>(this);
        RemoveElement(element.Type);
        m_Elements[(int)element.Type] = element;
        element.OnAdded();
        return element;
    }

    /// <exception cref="InvalidCastException">The element is another one.</exception>
    public T? GetElement<T>(eRoleEleType type) where T : RoleElement => (T?)m_Elements[(int)type];

    public RoleData? GetData() => GetElement<RoleData>(eRoleEleType.Data);

    public void RemoveElement(eRoleEleType type)
    {
        RoleElement.Release(ref m_Elements[(int)type]);
        m_Elements[(int)type] = null;
    }

    /// <summary>Once a frame.</summary>
    public void Tick()
    {
        foreach (var element in m_Elements) element?.Tick();
    }
}
