/*
 * Fills one row of the player ranking with place, portrait, name and passed levels; the place and
 * the user info are each shown together with the userId.
 */
using wordmsg.rank;

namespace WordSort;

public sealed partial class PlayersItem : RankListItemBase<PlayerInfo>
{
    protected override long GetUserId(PlayerInfo row) => row.userId;

    protected override void Fill(PlayerInfo data, int place)
    {
        ItemHelper.ShowRankIndex(data.userId, place);
        ItemHelper.ShowUserInfo(data.userId, new() { avatarId = data.avatar, avatarType = data.avatarType, nickStr = data.userNickname });
        ItemHelper.SetLevelText(data.passLevel);
    }
}
