/*
 * Fills one row of the win-streak list with a player, his run and his place. In the season's list
 * Fill also asks WinSteakActivityMgr for the prize of that place and keeps its goods in a field,
 * from which the reward button shows its preview.
 */
using Engine;
using wordmsg;
using wordmsg.activity;

namespace WordSort;

/// <summary>A player, his most wins in a row, and in the season's list the prize for his place.</summary>
public sealed class WinSteakItem : RankListItemBase<UserWinSteakRankRecordPage>
{
    IReadOnlyList<GoodsInfo> prize = [];

    /// <summary>Of raw clay for who has none yet.</summary>
    public SceneObject streak = null!, noStreak = null!;
    public Button RewardBtn = null!;
    public Image prizeIcon = null!;

    protected override void Created()
    {
        base.Created();
        this.Listen(RewardBtn, () =>
        {
            RankUI.HideTips();
            // Reads the field at the time of the tap, so a row that was filled again previews its
            // latest prize.
            PreviewHolder.Instance?.ShowRewardTip(RewardBtn.Box.WorldPosition, prize, above: GetDirection());
        });
    }

    protected override long GetUserId(UserWinSteakRankRecordPage row) => row.userId;

    protected override void Fill(UserWinSteakRankRecordPage data, int place)
    {
        ItemHelper.ShowRankIndex(data.userId, place);
        ItemHelper.ShowUserInfo(data.userId, new() { avatarId = data.avatar, avatarType = AvatarType.BUILT_IN, nickStr = data.userName, badgeIsShowInHead = true });
        ItemHelper.SetLevelText(data.winSteakNum);
        (streak.ActiveSelf, noStreak.ActiveSelf) = (data.winSteakNum > 0, data.winSteakNum == 0);
        var race = WinSteakActivityMgr.Instance;
        // Null in the list of all time, and for places that bring no goods.
        var won = race.LastRankType == WinSteakRankType.WIN_STEAK_RANK_TYPE_SEASON ? race.FindRewardForRank(place, race.CurrentPeriodId()) : null;
        RewardBtn.Owner.ActiveSelf = won != null;
        // The former prize and icon may remain, as the button that shows them is now hidden.
        if (won == null) return;
        prize = won.goods.goodsInfos;
        prizeIcon.Sprite = GoodsInfoHelper.GetPackIcon(won.goods);
    }
}
