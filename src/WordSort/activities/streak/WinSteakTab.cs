using System.Numerics;
using Engine;
using wordmsg;
using wordmsg.activity;

namespace WordSort;

/// <summary>Who has won most levels in a row: in this week's race, with its prizes, and of all time.</summary>
public sealed class WinSteakTab : BaseRankItem<UserWinSteakRankRecordPage, WinSteakItem>
{
    /// <summary>Heights of the head: with prizes and switch, without the switch, and between two races.</summary>
    const float Full = 742, SingleSeason = 620, NoSeason = 436;

    public Button _infoBtn = null!;
    public ActivityCommonTimer countdown = null!;
    public ChildTabBg _childTabBg = null!;
    public Box head = null!, m_rankRectTransform = null!;

    /// <summary>What stands in the head, with a race and without.</summary>
    public SceneObject season = null!, noSeason = null!;

    /// <summary>Beside the time that is left.</summary>
    public SceneObject clock = null!;
    public List<SeasonPrize> prizes = [];

    public override RankFirstType Kind => RankFirstType.WinSteak;
    public override RankingTab Tab => RankingTab.WinSteak;

    static WinSteakActivityMgr Race => WinSteakActivityMgr.Instance;

    protected override RankingDataV2Base<UserWinSteakRankRecordPage> GetRankData() => Race.LastRankType == WinSteakRankType.WIN_STEAK_RANK_TYPE_SEASON
        ? RankingV2Mgr.Instance.WinSteakSeasonRank : RankingV2Mgr.Instance.WinSteakTotalRank;

    protected override void Activated()
    {
        base.Activated();
        this.Listen(_infoBtn, static () =>
        {
            RankUI.HideTips();
            UIManager.Instance.ShowUIForms(UIDataDefine.RankWinSteakHelpUI);
        });
        this.Listen(EventDefine.OnWinSteakSeasonChange, ShowHead);
        _childTabBg.OnChosen = tab =>
        {
            RankUI.HideTips();
            Race.LastRankType = tab == ChildTabBg.TabType.Left ? WinSteakRankType.WIN_STEAK_RANK_TYPE_SEASON : WinSteakRankType.WIN_STEAK_RANK_TYPE_TOTAL;
            ShowAll();
        };
    }

    public override void Display()
    {
        Race.IsListShown = true;
        Race.LastRankType = HasRace ? WinSteakRankType.WIN_STEAK_RANK_TYPE_SEASON : WinSteakRankType.WIN_STEAK_RANK_TYPE_TOTAL;
        base.Display();
        // A race may begin while the list of all time is open.
        _childTabBg.SwitchTo(HasRace ? ChildTabBg.TabType.Left : ChildTabBg.TabType.Right);
        ShowHead();
        ShowAll();
    }

    public override void Close()
    {
        var wasOpen = Owner.ActiveSelf;
        base.Close();
        if (wasOpen) Race.SettleEndedSeason();
    }

    static bool HasRace => Race.IsRunning() || Race.IsEnded();

    void ShowHead()
    {
        var both = RankActivityMgr.Instance.IsRankUnlocked(RankType.RANK_Winning_Streak_Total);
        (season.ActiveSelf, noSeason.ActiveSelf, _childTabBg.Owner.ActiveSelf) = (HasRace, !HasRace, HasRace && both);
        head.Height = !HasRace ? NoSeason : both ? Full : SingleSeason;
        m_rankRectTransform.OffsetMax = new Vector2(0, -head.Height);
        if (!HasRace) return;
        clock.ActiveSelf = Race.IsRunning();
        countdown.SetTime(Race.SeasonEndTime(), OnSeasonTimeOver);
        foreach (var (index, prize) in prizes.Index())
            prize.Show(index < Race.Prizes.Count ? Race.Prizes[index] : null, RankingV2Mgr.Instance.WinSteakSeasonRank.selfIndex);
    }

    /// <summary>The last places count.</summary>
    void OnSeasonTimeOver()
    {
        ShowHead();
        var race = RankingV2Mgr.Instance.WinSteakSeasonRank;
        race.ResetRefreshTime();
        race.MarkPagesForRetry();
        race.RequestPage(1, force: false).Forget("asking for the last places of the season");
    }

    protected override void ShowChanged()
    {
        base.ShowChanged();
        // The own place may bring another prize now.
        ShowHead();
    }
}
