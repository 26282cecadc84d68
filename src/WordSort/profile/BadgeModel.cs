using Engine;

namespace WordSort;

/// <summary>A badge from close up, with what moves behind and before it.</summary>
public sealed class BadgeModel : Component
{
    public SceneObject m_effectDown = null!, m_badge = null!, m_effectUp = null!;
}
