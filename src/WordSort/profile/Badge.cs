using Engine;

namespace WordSort;

/// <summary>Where a badge is worn. Equal ones in the same place shine together.</summary>
public enum eBadgeShowLocation { Default, UserHead, Rank, MaxCount = 100 }

/// <summary>A badge as small as it is worn at a portrait.</summary>
public sealed partial class Badge : Component
{
    const int ApartByBadge = 1000, FirstGroup = 100;

    public Image m_icon = null!;
    public Shine? m_particle_SaoGuang;

    /// <summary>What moves behind the badge, and before it.</summary>
    public SceneObject EffectDown = null!, EffectUp = null!;

    public void SetSaoGuangGroupId(long badgeId, eBadgeShowLocation location)
    {
        if (m_particle_SaoGuang != null) m_particle_SaoGuang.Group = (int)location + badgeId * ApartByBadge + FirstGroup;
    }
}
