using Engine;

namespace WordSort;

/// <summary>The place of a badge, at a portrait or beside a name. It keeps every badge that it has shown.</summary>
public sealed partial class CommonBadge : Component
{
    readonly Dictionary<long, Badge> m_badgeDic = [];
    long m_nowBadgeId;
    Badge? m_nowBadge;

    public SceneObject m_badgePanel = null!;

    public bool ShowBadge(long badgeId) => ShowBadge(BadgeCfgLoader.Instance.GetCfg(badgeId));

    /// <param name="badge">null = none</param>
    /// <returns>whether another badge is seen than before</returns>
    public bool ShowBadge(BadgeCfg? badge)
    {
        var id = badge?.badgeId ?? 0;
        if (badge != null && id == m_nowBadgeId) return false;
        if (m_nowBadge != null) m_nowBadge.Owner.ActiveSelf = false;
        (m_nowBadgeId, m_nowBadge) = (id, id == 0 ? null : Find(badge!));
        if (m_nowBadge == null) return false;
        m_nowBadge.Owner.ActiveSelf = true;
        return true;
    }

    Badge? Find(BadgeCfg badge)
    {
        if (m_badgeDic.TryGetValue(badge.badgeId, out var known)) return known;
        if (UserMgr.Instance.LoadBadgeDisplay(badge)?.Instantiate(m_badgePanel).Get<Badge>() is not { } made) return null;
        made.SetSaoGuangGroupId(badge.badgeId, eBadgeShowLocation.UserHead);
        return m_badgeDic[badge.badgeId] = made;
    }
}
