using Engine;

namespace WordSort;

/// <summary>The portrait of the one who plays here: it follows what he changes, and a dot tells of new things to wear.</summary>
public sealed class HomeUserHead : Component
{
    public UserHead head = null!;
    public SceneObject reddotObj = null!;

    protected override void Activated()
    {
        base.Activated();
        this.Listen(EventManager.Instance.localHeadChanged, (_, _) => head.RefreshSelfHead());
        this.Listen(EventManager.Instance.localHeadFrameChanged, (_, _) => head.RefreshSelfHeadBg());
        this.Listen(EventDefine.RefreshHomeHead, head.RefreshSelf);
        this.Listen(EventDefine.UserInfoRedDotRefresh, RefreshRedDot);
        head.RefreshSelf();
        RefreshRedDot();
    }

    void RefreshRedDot() => reddotObj.ActiveSelf = UserMgr.Instance.HasHeadFrameRedDot() || UserMgr.Instance.HasNameFacadeRedDot() || UserMgr.Instance.HasBadgeRedDot();
}
