using Engine;

namespace WordSort;

public partial class UserHeadBase
{
    public static void SetDefaultHead(Image target) => target.Sprite = UserMgr.Instance.DefaultHeadSprite;

    /// <summary>What is still on its way isn't shown any more.</summary>
    public void CancelHeadDownload() => asked++;
}

public sealed partial class UserInfoShowItem
{
    /// <summary>Beside the name, for what a list adds.</summary>
    public SceneObject RestsNode => m_restsBtn.Owner;

    public Box BadgeRect => m_badgeNode.Box;

    /// <summary>A place without a player: an empty frame.</summary>
    public void ShowEmptyUser()
    {
        OnShowInfo(new());
        m_head.ShowHead(false);
    }
}

public sealed partial class CommonBadge
{
    public Sprite? GetBadgeIconSprite() => m_nowBadge?.GetBadgeIconSprite();
}

public sealed partial class Badge
{
    public Sprite? GetBadgeIconSprite() => m_icon.Sprite;
}
