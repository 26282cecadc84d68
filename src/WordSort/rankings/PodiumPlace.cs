using Engine;

namespace WordSort;

/// <summary>A plinth and who stands on it; raw clay while that isn't known.</summary>
public sealed class PodiumPlace : Component
{
    public UserHeadBase head = null!;
    public Image portrait = null!;
    public CommonNickText nickname = null!;
    public SceneObject known = null!, unknown = null!, unknownName = null!;

    public void Show(PodiumPlayer? player)
    {
        known.ActiveSelf = nickname.Owner.ActiveSelf = player != null;
        unknown.ActiveSelf = unknownName.ActiveSelf = player == null;
        if (player is not { } shown) return;
        if (shown.UserId == UserMgr.Instance.UserId) head.ShowSelfHead(portrait);
        else head.LoadHead(portrait, shown.Avatar, shown.AvatarType);
        nickname.ShowNick(shown.UserId == UserMgr.Instance.UserId ? UserMgr.Instance.GetNickname() : shown.Name, 0);
    }
}
