/*
 * Shows the level ranking and switches it between world and area. Each Display starts again with
 * the world; a press on the switch arrives through OnChosen, and both ways end in
 * SwitchRankingType.
 */
using wordmsg.rank;

namespace WordSort;

/// <summary>Who has passed most levels, in the world or in the player's region.</summary>
public sealed class PlayersTab : BaseRankItem<PlayerInfo, PlayersItem>
{
    RankingType chosen = RankingType.World;

    public ChildTabBg _childTabBg = null!;

    public override RankFirstType Kind => RankFirstType.Levels;
    public override RankingTab Tab => RankingTab.Players;
    public override RankingType Region => chosen;

    protected override RankingDataV2Base<PlayerInfo> GetRankData() =>
        chosen == RankingType.Area ? RankingV2Mgr.Instance.PlayerAreaRank : RankingV2Mgr.Instance.PlayerWorldRank;

    public override void Display()
    {
        base.Display();
        _childTabBg.OnChosen = tab => SwitchRankingType(tab == ChildTabBg.TabType.Left ? RankingType.World : RankingType.Area);
        _childTabBg.SwitchTo(ChildTabBg.TabType.Left);
        // SwitchTo doesn't call OnChosen, so the list has to be shown from here.
        SwitchRankingType(RankingType.World);
    }

    void SwitchRankingType(RankingType type)
    {
        RankUI.HideTips();
        // Must be set before ShowAll, which gets its source from GetRankData and so by this field.
        chosen = type;
        TrackEvent.TrackRankingLevelButton(enterWay: 1, "ranking_level_page", (int)Tab + 1, (int)type);
        ShowAll();
    }
}
