using Engine;

namespace WordSort;

/// <summary>The cards of the ranking page. One alone has a shelf below it, as far as there is room.</summary>
public sealed class RankTypeSwitchUI : Component
{
    public RankTypeSwitchUIItem levels = null!;
    public Box content = null!, shelf = null!;

    protected override void Activated()
    {
        base.Activated();
        this.Listen(EventDefine.OnRankTopThreeChange, () => Refresh(animate: false));
        this.Listen(EventDefine.OnRankPageRefresh, (_, _, ok) =>
        {
            if (ok) Refresh(animate: false);
        });
    }

    public void Refresh(bool animate)
    {
        levels.Show(animate, delay: 0, LevelsPodium);
    }

    static PodiumPlayer? LevelsPodium(int place) => RankingV2Mgr.Instance.PlayerWorldRank.GetRow(place) is { } row
        ? new(row.userId, row.userNickname, row.avatar, row.avatarType) : null;
}
