using System.Globalization;
using Engine;
using wordmsg.profile;

namespace WordSort;

/// <summary>The upper half of a profile: who it is, and how he looks. The one who plays here can change it.</summary>
public sealed class UserInfoModel : Component
{
    /// <summary>Unlike others, this space keeps the number whole between Arabic words.</summary>
    static readonly NumberFormatInfo groups = new() { NumberGroupSeparator = "\u00a0" };

    /// <summary>What is shown follows what the player changes.</summary>
    bool isSelf;

    public Button nameEditBtn = null!;
    public UserHead headCtr = null!;
    public CommonNickText nickText = null!;
    public UIText txtUserId = null!;

    /// <summary>Hidden until the profile is there.</summary>
    public List<SceneObject> LoadingStateHideObj = [];

    protected override void Activated()
    {
        base.Activated();
        this.Listen(nameEditBtn, static () => UIManager.Instance.ShowUIForms(UIDataDefine.UserInfoUI));
        this.Listen(EventManager.Instance.nicknameChanged, _ => OnChanged());
        this.Listen(EventManager.Instance.localHeadChanged, (_, _) => OnChanged());
        this.Listen(EventManager.Instance.localHeadFrameChanged, (_, _) => OnChanged());
        this.Listen(EventManager.Instance.localBadgeChanged, (_, _) => OnChanged());
        this.Listen(EventManager.Instance.localNameFacadeChanged, (_, _) => OnChanged());
    }

    void OnChanged()
    {
        if (isSelf) SelfRefresh();
    }

    public void ShowLoadingState(bool isLoading)
    {
        foreach (var part in LoadingStateHideObj) part.ActiveSelf = !isLoading;
    }

    public void SelfRefresh()
    {
        isSelf = true;
        UserMgr.Instance.GetLocalNameFacade(out var facade, out _);
        Show(UserMgr.Instance.GetNickname(), facade, UserMgr.Instance.ShowId);
        headCtr.RefreshSelf();
        headCtr.RefreshSelfBadge();
    }

    public void Refresh(long userId, UserProfileDisplayInfo info)
    {
        isSelf = false;
        var (frame, facade, badge) = HeadHelper.LooksOf(userId, (info.avatarFrame, info.nameFacade, info.badge));
        Show(info.nickname, facade, userId);
        headCtr.RefreshHead(info.avatar, info.avatarType);
        headCtr.RefreshHeadBg(frame);
        headCtr.RefreshBadge(badge);
    }

    void Show(string name, long facade, long number)
    {
        nameEditBtn.Owner.ActiveSelf = isSelf;
        nickText.ShowNick(name, facade);
        txtUserId.Content = FormatId(number);
    }

    /// <summary>Nothing for a player whom the lobby doesn't know yet.</summary>
    public static string FormatId(long number) =>
        number == 0 ? "" : LangMgr.Instance.GetUIText("userinfo_userid_desc", number.ToString("N0", groups));
}
