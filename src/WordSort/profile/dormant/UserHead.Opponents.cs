/*
 * Picks an opponent and puts that player's portrait and frame on this head; RefreshRandomHead
 * chains the two steps.
 */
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
        // Places count from 1, so a roll of 0 asks for place 1. A missing row, an empty name or
        // the player himself leads on to the stranger below.
        if (ranking.GetRow(dice.Range(0, ranking.LoadedRowCount()) + 1) is { userNickname: not "" } known && known.userId != UserMgr.Instance.UserId) return known;
        return new()
        {
            avatarType = AvatarType.BUILT_IN, avatar = $"{dice.Range(0, BUILTIN_HEAD_COUNT)}",
            userNickname = LangMgr.Instance.GetRandomNickname(dice.Range(0, int.MaxValue)),
        };
    }

    public void RefreshPKHead(PlayerInfo opponent)
    {
        RefreshHead(opponent.avatar, opponent.avatarType);
        // The frame is looked up by userId, which the stranger made in GetPkHeadData leaves unset.
        RefreshHeadBg(HeadHelper.LooksOf(opponent.userId).Frame);
    }

    public void RefreshRandomHead() => RefreshPKHead(GetPkHeadData());

    public void SetColor(Color color) => headIcon.Color = headFrame.Color = color;
}
