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

    /// <summary>A frame that moves stands still.</summary>
    public bool headFrameNotShowAnim
    {
        set
        {
            if (m_head.headFrameEffectsNode.GetInChildren<Animator>().FirstOrDefault() is { } moving) moving.Speed = value ? 0 : 1;
        }
    }

    /// <summary>What the name takes of its room.</summary>
    public float NickNowWidth => m_nickText.Owner.GetInChildren<Text>().Where(text => text.Owner.Active).Select(text => MathF.Min(text.PreferredSize(0), text.Box.Width)).DefaultIfEmpty().Max();

    /// <summary>Presses mean nothing any more.</summary>
    public void OnShowDefault() => shown = shown with { headBtnAction = null, nickBtnAction = null, restsBtnAction = null, badgeBtnAction = null };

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
