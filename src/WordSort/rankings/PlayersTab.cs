using wordmsg.rank;

namespace WordSort;

/// <summary>Who has passed most levels, in the world or in the player's region.</summary>
public sealed class PlayersTab : BaseRankItem<PlayerInfo, PlayersItem>
{
    RankingType chosen = RankingType.World;

    public ChildTabBg _childTabBg = null!;

    protected override RankingDataV2Base<PlayerInfo> GetRankData() =>
        chosen == RankingType.Area ? RankingV2Mgr.Instance.PlayerAreaRank : RankingV2Mgr.Instance.PlayerWorldRank;

    public override void Display()
    {
        base.Display();
        chosen = RankingType.World;
        _childTabBg.OnChosen = tab => SwitchRankingType(tab == ChildTabBg.TabType.Left ? RankingType.World : RankingType.Area);
        _childTabBg.SwitchTo(ChildTabBg.TabType.Left);
        ShowAll();
    }

    void SwitchRankingType(RankingType type)
    {
        RankUI.HideTips();
        chosen = type;
        ShowAll();
    }
}
