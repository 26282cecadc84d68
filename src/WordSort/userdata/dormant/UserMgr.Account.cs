using Engine;
using wordmsg;

namespace WordSort;

public sealed partial class UserMgr
{
    /// <summary>The name of an account that has never had another one.</summary>
    public const string DefNick = "Designer";

    public bool IsGuest => Login.IsGuest();
    public AvatarType ServerAvatarType => Player.avatarType;
    public Sprite? FbHeadPlaceholderSprite => HeadAtlasSprite("Head_FB");
    public void SetLoginLanguage(int language) => Change(player => player.language = language);

    /// <summary>In place of a drawn one, for who wears no portrait.</summary>
    public void EnsureDefaultHead()
    {
        GetLocalHead(out _, out var type);
        if (type == AvatarType.DEFAULT) SetLocalHead("Default", AvatarType.BUILT_IN, upload: false);
    }

    /// <summary>For what needs a name that the player has chosen.</summary>
    /// <param name="action">goes on afterwards</param>
    /// <returns>true when he has one</returns>
    public bool AskNameIfDefault(Action<bool> action, bool isShowToast, bool isPopWnd, string popContent = "")
    {
        if (GetNickname() != DefNick) return true;
        UIManager.Instance.ShowUIForms(UIDataDefine.ChangeNameUI, SValue.FromObject(new ChangeNameData(
            LangMgr.Instance.GetUIText("changename_check_title"), action, isGoOffline: true, isShowToast: isShowToast, isPopWnd: isPopWnd, popContent: popContent)));
        return false;
    }
}
