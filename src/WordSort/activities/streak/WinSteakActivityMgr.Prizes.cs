using Engine;

namespace WordSort;

// How a season ends: the lobby tells the player's place, he gets the prize for it once, and goes on to the next season.
public sealed partial class WinSteakActivityMgr
{
    const string _timerName = "WinSteakRankInfoTimer";

    Task following = Task.CompletedTask;

    /// <summary>Of two answers the first one would count, whichever it is.</summary>
    Task<bool> claiming = Task.FromResult(true);

    /// <summary>The player looks at the season's list: he stays with it until he has closed it.</summary>
    public bool IsListShown { get; set; }

    static bool IsPageShown => MainNavBar.Instance?.CheckPage(MainNav.Rank) == true;

    // --- From season to season

    /// <summary>Learns how the last season ended, and leaves it when nothing is to be had from it any more.</summary>
    Task FollowSeason() => following.IsCompleted ? following = Follow() : following;

    async Task Follow()
    {
        // Also who is new to this device may have won something.
        if (Record == null || Record.periodId != NoSeason && FindSeasonConfig(Record.periodId) == null) GoOnWith(Seasons.FirstOrDefault());
        // Or his clock was ahead.
        else if (Record.periodId == NoSeason || CurrentOrNext?.period < Record.periodId) GoOnWith(CurrentOrNext);
        while (IsEnded())
        {
            if (!IsSeasonFinal() && !await RefreshSeasonRecord()) break;
            if (IsPrizeOpen || IsListShown) break;
            RollRecord();
        }
        ScheduleSeasonEndTimer();
        EventDefine.RankRedDot.Invoke();
    }

    void RollRecord()
    {
        var last = Record!;
        if (Seasons.FirstOrDefault(season => season.period > last.periodId) is { } next) GoOnWith(next);
        else
        {
            Data.curRecord = new() { periodId = NoSeason, serverSteakWin = last.serverSteakWin };
            OnSeasonChanged();
            ActivityConfigMgr.Instance.CheckServerVersions();
        }
    }

    void GoOnWith(WinSteakRankConfigInfo? season)
    {
        if (season == null) return;
        Data.curRecord = new() { periodId = season.period };
        OnSeasonChanged();
    }

    void OnSeasonChanged()
    {
        cacheData.Save();
        EventDefine.OnWinSteakSeasonChange.Invoke();
        EventDefine.OnRankTopThreeChange.Invoke();
    }

    void ScheduleSeasonEndTimer()
    {
        ActivityHelper.CancelTask(_timerName);
        if (IsRunning()) ActivityHelper.ScheduleTask(_timerName, SeasonEndTime() + 1000, OnSeasonEndTimer);
    }

    /// <summary>Who looks at the list learns his place at once; all others ask one after the other.</summary>
    void OnSeasonEndTimer()
    {
        UpdateSeasonCounters();
        EventDefine.OnRankTopThreeChange.Invoke();
        if (IsListShown) Refresh();
        else ActivityHelper.ScheduleTask(_timerName, Now + 1000 * World.Current.Dice.Range(IsPageShown ? 1 : 20, IsPageShown ? 20 : 60), Refresh);

        void Refresh()
        {
            ActivityConfigMgr.Instance.CheckServerVersions();
            FollowSeason().Forget("asking how the season ended");
        }
    }

    // --- The result

    /// <returns>whether it is known now</returns>
    async Task<bool> RefreshSeasonRecord()
    {
        for (var waits = new RankWaitTime(); ;)
        {
            var period = CurrentPeriodId();
            if (!await QueryOwnSeasonIndex(period) || !IsSeasonFinal() && !await QueryClaimConfirmation(period)) return false;
            if (IsSeasonFinal()) return true;
            var wait = waits.NextWaitTime();
            if (waits.IsExhausted) return false;
            await TimerUtil.Instance.Wait(wait);
        }
    }

    /// <summary>Where the player stands. After the end of the season that is his place for good.</summary>
    /// <returns>whether there was an answer</returns>
    async Task<bool> QueryOwnSeasonIndex(int period)
    {
        if (LoginMgr.Instance.IsOffline()) return false;
        var asked = RankNetApi.QueryWinSteakUserIndex(new() { rankType = wordmsg.WinSteakRankType.WIN_STEAK_RANK_TYPE_SEASON, activityId = period });
        if ((await Ask(asked))?.result is not { } place || Record is not { } record || record.periodId != place.activityId) return false;
        record.accessDetailTime = place.accessDetailTime;
        record.serverSteakWin = Math.Max(record.serverSteakWin, place.maxWinSteakNum);
        if (FindSeasonConfig(period) is { } season && season.endTime < place.accessDetailTime)
        {
            record.lastRank = place.index;
            record.hasReward = FindRewardForRank(place.index, period) != null;
            // Of a prize the lobby must still say whether he has it.
            record.serverIsFinal = !record.hasReward;
        }
        cacheData.Save();
        EventDefine.OnWinSteakSeasonChange.Invoke();
        return true;
    }

    /// <returns>whether there was an answer</returns>
    async Task<bool> QueryClaimConfirmation(int period)
    {
        if ((await Ask(RankNetApi.ReceiveWinSteakConfigUp(new() { activityId = period })))?.result is not { } told || Record is not { } record || record.periodId != period) return false;
        (record.received, record.serverIsFinal, record.accessDetailTime) = (told.hasReceived, told.hasFinal, told.accessDetailTime);
        cacheData.Save();
        return true;
    }

    // --- The prize

    /// <summary>Those of the season that the player sees, from the first place on.</summary>
    public IReadOnlyList<WinSteakRewardConfigInfo> Prizes => FindSeasonConfig(CurrentPeriodId())?.reward ?? [];

    /// <summary>Null when a place brings nothing.</summary>
    public WinSteakRewardConfigInfo? FindRewardForRank(int rank, int period) =>
        FindSeasonConfig(period)?.reward.Find(prize => prize.minIndex <= rank && rank <= prize.maxIndex && prize.goods.goodsInfos.Count > 0);

    bool IsPrizeOpen => Record is { periodId: > 0, serverIsFinal: true, hasReward: true, received: false };

    /// <summary>A prize waits for the player.</summary>
    public bool HasPendingSeasonReward() => LoginMgr.Instance.IsOnline() && IsEnded() && IsPrizeOpen;

    /// <summary>The player has left the page.</summary>
    public void CheckSeasonEnd() => FollowSeason().Forget("going on to the next season");

    /// <summary>The player has closed the season's list.</summary>
    public void SettleEndedSeason()
    {
        IsListShown = false;
        if (IsPrizeOpen) ReceiveSeasonReward().Forget("asking for the season's prize");
        else CheckSeasonEnd();
    }

    /// <summary>Gives the player the prize that waits. Without one nothing happens.</summary>
    public async Task ReceiveSeasonReward()
    {
        if (!IsPrizeOpen || !IsEnded()) return;
        if (LoginMgr.Instance.IsOffline())
        {
            UIManager.Instance.ShowNoNetworkToast();
            return;
        }
        if (Data.claim == null)
        {
            var record = Record!;
            Data.claim = new() { id = $"{Guid.NewGuid():N}", periodId = record.periodId, rank = record.lastRank, goods = FindRewardForRank(record.lastRank, record.periodId)!.goods.goodsInfos };
            cacheData.Save();
        }
        if (!await SendClaim()) UIManager.Instance.ShowNoNetworkToast();
        await FollowSeason();
    }

    /// <summary>
    /// Asks for the prize until there is an answer, also after a new start. The lobby knows the claim by its id: it says yes to it again, and
    /// no to that of another computer.
    /// </summary>
    /// <returns>false when no answer came</returns>
    Task<bool> SendClaim() => claiming.IsCompleted ? claiming = AskForPrize() : claiming;

    async Task<bool> AskForPrize()
    {
        if (Data.claim is not { } claim) return true;
        if (LoginMgr.Instance.IsOffline()) return false;
        try { await RankNetApi.ReceiveWinSteakReward(new() { activityId = claim.periodId, reward = new() { syncJson = claim.id } }).ToTask(); }
        catch (LobbyFailure failure)
        {
            if (failure.Error == null) return false;
            Debuger.LogError($"{Tag}no prize: {failure.Message}");
            // Another player may be here by now; his own claims are none of this.
            if (Data.claim?.id == claim.id) End(claim, received: false);
            return true;
        }
        if (Data.claim?.id == claim.id) Pay(claim);
        return true;
    }

    void Pay(SeasonClaim claim)
    {
        List<PropParam> props;
        using (PlayerPrefsUtils.InOnePiece())
        {
            props = UserAssetHub.GainGoods(claim.goods, wordmsg.eTrackType.WIN_STREAK_REWARD_PROP);
            End(claim, received: true);
        }
        EventDefine.RankRedDot.Invoke();
        if (!IsPageShown) return;
        GetPropUI.Open(new()
        {
            propData = props, autoAddTemp = true, subTitle = LangMgr.Instance.GetUIText("rank_reward_title_winsteak", claim.rank),
            // The next season may have ended, too.
            action = () => ReceiveSeasonReward().Forget("asking for the season's prize"),
        });
    }

    /// <summary>What the lobby refused may have changed: it is asked again how things stand.</summary>
    void End(SeasonClaim claim, bool received)
    {
        Data.claim = null;
        if (Record is { } record && record.periodId == claim.periodId) (record.received, record.serverIsFinal) = (received, received);
        cacheData.Save();
    }
}
