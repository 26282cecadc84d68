/*
 * Shows one player on a plinth, or the objects for an unknown one when Show gets null.
 */
using Engine;

namespace WordSort;

/// <summary>A plinth and who stands on it; raw clay while that isn't known.</summary>
public sealed class PodiumPlace : Component
{
    public UserHead head = null!;
    public CommonNickText nickname = null!;
    public SceneObject known = null!, unknown = null!, unknownName = null!;

    public void Show(PodiumPlayer? player)
    {
        known.ActiveSelf = nickname.Owner.ActiveSelf = player != null;
        unknown.ActiveSelf = unknownName.ActiveSelf = player == null;
        // With null, head and nickname keep what they showed last; only the objects are switched.
        if (player is not { } shown) return;
        if (shown.UserId == UserMgr.Instance.UserId) head.RefreshSelf();
        else
        {
            head.RefreshHead(shown.Avatar, shown.AvatarType);
            head.RefreshHeadBg(HeadHelper.LooksOf(shown.UserId).Frame);
        }
        // The own name comes from UserMgr, so it is current even where the given PodiumPlayer
        // holds an older one.
        nickname.ShowNick(shown.UserId == UserMgr.Instance.UserId ? UserMgr.Instance.GetNickname() : shown.Name, 0);
    }
}
