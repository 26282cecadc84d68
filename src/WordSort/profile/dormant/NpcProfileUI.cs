/*
 * Fills a profile window from a ProfileUINPCData alone. Display hands the data to Refresh_NPC,
 * which fills the card through NPCRefresh and then the rows of numbers through
 * SingleInfoNode.Fill. The extension methods hold no state and work straight on the card they are
 * given.
 */
using wordmsg;
using static WordSort.UserInfoType;

namespace WordSort;

/// <summary>The profile of a player whom the game itself plays: the lobby doesn't know him.</summary>
public sealed class NpcProfileUI : PopupUIBase
{
    public static readonly UIData Window = new(eUIName.ProfileUI, "Prefabs/UserInfo/UI/NpcProfileUI");

    public UserInfoModel userInfoModel = null!;
    public Engine.SceneObject items = null!;

    /// <param name="arg">a <see cref="ProfileUINPCData"/></param>
    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        // While preloading, or with another kind of argument, the card and the rows stay as they
        // are.
        if (!m_isPreload && arg.ToObject() is ProfileUINPCData data) Refresh_NPC(data);
    }

    public void Refresh_NPC(ProfileUINPCData data)
    {
        userInfoModel.NPCRefresh(data);
        // Rows take the kinds in this order: with two items each, the first shows FirstTryWin and
        // HelpNum, the second the other two, and a third is hidden.
        SingleInfoNode.Fill(items, [FirstTryWin, HelpNum, BeHelpedNum, WinninStreak], kind => UserStatisticsMgr.GetValue(kind, data));
    }
}

public static class UserInfoModelExtensions
{
    public static void NPCRefresh(this UserInfoModel card, ProfileUINPCData data)
    {
        // No method in this class shows the button again, so a card reused for the player needs
        // that done by its user.
        card.nameEditBtn.Owner.ActiveSelf = false;
        card.txtUserId.Content = "";
        card.nickText.ShowNick(data.nickname, 1);
        card.headCtr.RefreshHead(data.avatar, AvatarType.BUILT_IN);
        card.headCtr.RefreshHeadBg(data.avatarBg);
        card.headCtr.RefreshBadge(0);
    }

    /// <summary>Nobody yet.</summary>
    public static void ResetInfo(this UserInfoModel card)
    {
        card.headCtr.RefreshHead("0", AvatarType.DEFAULT);
        card.headCtr.RefreshHeadBg(1);
        card.headCtr.RefreshBadge(0);
    }

    public static System.Numerics.Vector3 GetHeadPos(this UserInfoModel card) => card.headCtr.Box.WorldPosition;
}
