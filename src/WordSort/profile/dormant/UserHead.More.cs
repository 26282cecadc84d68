using Engine;
using wordmsg;
using wordmsg.rank;

namespace WordSort;

public partial class UserHead
{
    /// <summary>Somebody to play against: one of those in the ranking, or a stranger while that isn't known.</summary>
    public static PlayerInfo GetPkHeadData()
    {
        var (dice, ranking) = (World.Current.Dice, RankingV2Mgr.Instance.PlayerWorldRank);
        if (ranking.GetRow(dice.Range(0, ranking.LoadedRowCount()) + 1) is { userNickname: not "" } known && known.userId != UserMgr.Instance.UserId) return known;
        return new()
        {
            avatarType = AvatarType.BUILT_IN, avatar = $"{dice.Range(0, BUILTIN_HEAD_COUNT)}",
            userNickname = LangMgr.Instance.GetRandomNickname(dice.Range(0, int.MaxValue)),
        };
    }

    /// <summary>One of an outside account whose address isn't known has one of the game's own portraits.</summary>
    public void RefreshPKHead(PlayerInfo opponent)
    {
        if (opponent is { avatarType: AvatarType.FB, avatar: "" }) RefreshRandomHead();
        else RefreshHead(opponent.avatar, opponent.avatarType);
        RefreshHeadBg(HeadHelper.LooksOf(opponent.userId).Frame);
    }

    public void RefreshRandomHead() => RefreshHead($"{World.Current.Dice.Range(0, BUILTIN_HEAD_COUNT)}", AvatarType.BUILT_IN);

    public void SetShowBadge(bool show) => badge.Owner.ActiveSelf = show;

    /// <summary>The frame that moves begins anew.</summary>
    public void OnNowHeadShowAnim()
    {
        nowEffects?.OnHide();
        nowEffects?.OnShow();
    }

    /// <summary>On a portrait that is turned, the frame that moves stays upright.</summary>
    public void KeepEffectUpright() => headFrameEffectsNode.Box.Rotation = -Box.Rotation;

    public void SetColor(Color color) => headIcon.Color = headFrame.Color = color;
}
