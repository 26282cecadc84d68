/*
 * Takes an activity through its life with a signed-in player: offered by the lobby, queried,
 * joined, filled and claimed. Race is a singleton manager with just enough behaviour to be run and
 * watched, and the tests reach it through Activity. Those that use it call Begin first, which
 * signs in, places the offer and waits for its data. The player's own record is a second thing to
 * wait for, after joining, so AskUntil is used again there. The last two tests need no offer and
 * look at copied cache data and at a ranking kept on the device.
 */
using Engine;
using Lobby;
using wordmsg;
using wordmsg.activity;

namespace WordSort.Tests;

public sealed class SharedActivityTests : IDisposable
{
    const ActivityCfgType Kind = ActivityCfgType.WinningStreakRankActivityType;

    /// <summary>
    /// Counts each OnDataChanged, so a test can tell whether a call reported a change even where no
    /// gold moved.
    /// </summary>
    sealed class Race : SharedActivityMgr<Race>
    {
        public int Changes { get; private set; }
        protected override ActivityCfgType activityType => Kind;
        protected override eTrackType TrackType => eTrackType.WIN_STREAK_REWARD_PROP;
        public override bool IsEnabled => IsRunning;
        protected override void OnDataChanged() => Changes++;

        /// <summary>
        /// One flag does the work of a stored list: saving sets it whatever the rewards are,
        /// restoring clears it, and IsReplaceDone reads it.
        /// </summary>
        public bool HasOtherRewards { get; private set; }
        protected override bool IsReplaceDone => HasOtherRewards;
        protected override List<ActivityRewardInfo> CachedReplaceRewards => [new()];
        protected override void RestoreReplaceRewards() => HasOtherRewards = false;
        protected override void SaveReplaceRewards(List<ActivityRewardInfo> rewards) => HasOtherRewards = true;
    }

    readonly KeptGame kept = new();

    public void Dispose() => kept.Dispose();

    static Race Activity => Race.Instance;

    void Begin()
    {
        kept.SignInAtLobby();
        var now = TimeHelper.GetServerTimeMs();
        // The activity began a second ago and lasts another 1000 seconds, so it is running
        // throughout a test. Joining pays 5 gold and the main reward is 100.
        var offer = new ActivityInfo { activityId = 7, startTime = now - 1000, endTime = now + 1_000_000 };
        offer.startReward.Add(new StartRewardInfo { rewardId = 1, goodsId = (int)PropId.GOLD, goodsNum = 5 });
        offer.reward.Add(new ActivityRewardInfo { rewardId = 2, goodsId = (int)PropId.GOLD, goodsNum = 100 });
        kept.Lobby.Get<SharedActivities>().Offer(Kind, offer);
        AskUntil(() => IsKnown);
    }

    static bool IsKnown => Activity.activityData != null;
    static bool HasJoined => Activity.OwnRecord != null;

    /// <summary>
    /// Sends a single query without awaiting it, then runs the game until the condition holds. A
    /// condition that never comes true is left to RunUntil to end.
    /// </summary>
    void AskUntil(Func<bool> known)
    {
        Activity.Query().Forget("asking for an activity");
        kept.Game.RunUntil(known);
    }

    [Fact]
    public void Who_joins_collects_and_claims_gets_each_reward_once_and_the_lobby_hears_all()
    {
        Begin();
        var gold = GoldMgr.Instance.Gold;
        Assert.True(Activity.NeedsSignUp);
        // Deliberately not awaited, so that the next call meets a sign-up still under way; only
        // this one may pay the 5 gold.
        var joining = Activity.StartActivity();
        // Another try while the first is on its way.
        Assert.False(kept.Await(Activity.StartActivity()));
        Assert.True(kept.Await(joining));
        Assert.Equal(gold + 5, GoldMgr.Instance.Gold);
        AskUntil(() => HasJoined);
        // A doubled 7 counts as 14. The level won afterwards adds to the streak alone.
        Activity.Collect(new() { activityId = 7, collectNum = 7, isDouble = true });
        Activity.OnLevelWin(isWin: true);
        kept.Game.Run(1);
        Assert.Equal((14, 1), (Activity.OwnRecord!.currentNum, Activity.WinStreak));

        // 14 covers the 10 asked for, so 100 gold joins the 5 from signing up: 105 above the
        // start.
        Assert.Equal(ClaimResult.Granted, Activity.ClaimReward(10, out var goods));
        Assert.Equal((gold + 105, 1), (GoldMgr.Instance.Gold, goods.Count));
        var changes = Activity.Changes;
        // A repeated claim pays nothing, yet still reports one change.
        Assert.Equal(ClaimResult.Received, Activity.ClaimReward(10, out _));
        Assert.Equal((gold + 105, changes + 1), (GoldMgr.Instance.Gold, Activity.Changes));

        ActivityUserRecord? told = null;
        // Asks the lobby anew on each turn until its record is marked as received, because the
        // claim above returns before the lobby is known to have heard of it. Reward 2 is the one
        // offered in Begin.
        kept.Game.RunUntil(() => (told = kept.Await(LobbyApi.QueryUserActivity(new() { activityType = Kind })).result!.record.Single()).received == 1);
        Assert.Equal((14, 2L), (told!.currentNum, told.rewardId.Single()));
    }

    [Fact]
    public void Too_little_closes_the_record_without_a_reward()
    {
        Begin();
        // Without a record even a claim that needs 0 is turned away.
        Assert.Equal(ClaimResult.NoRecord, Activity.ClaimReward(0, out _));
        Assert.True(kept.Await(Activity.StartActivity()));
        AskUntil(() => HasJoined);
        var gold = GoldMgr.Instance.Gold;
        // Nothing was collected, so 10 is out of reach: the claim closes the record and hands out
        // an empty list.
        Assert.Equal(ClaimResult.Closed, Activity.ClaimReward(10, out var goods));
        Assert.Equal((gold, 0), (GoldMgr.Instance.Gold, goods.Count));
    }

    [Fact]
    public void Other_rewards_take_the_place_of_its_own_and_go_again()
    {
        Begin();
        // The four calls build on each other through the flag in Race. With onlyCache set and
        // nothing saved yet, there is nothing to replace.
        Assert.False(Activity.QueryReplaceReward(recover: false, onlyCache: true));
        // Tuple parts are evaluated from left to right, so the flag is read after the call beside
        // it has changed it.
        Assert.Equal((true, true), (Activity.QueryReplaceReward(recover: false, onlyCache: false), Activity.HasOtherRewards));
        Assert.Equal((true, false), (Activity.QueryReplaceReward(recover: true, onlyCache: true), Activity.HasOtherRewards));
        Assert.False(Activity.QueryReplaceReward(recover: true, onlyCache: false));
    }

    [Fact]
    public void A_copy_of_what_is_kept_starts_its_popups_over()
    {
        var known = new ActivityCacheDataBase(startInfo: new(1, Kind, isPopup: true) { isEnd = true }, replaceRewardInfo: new(1, Kind, default, 3, hasReplaceReward: true));
        var copy = known.Copy();
        // The copy keeps isPopup but loses isEnd.
        Assert.Equal((true, false), (copy.startInfo!.isPopup, copy.startInfo.isEnd));
        // Equal although isEnd is true in one and false in the other: that mark does not count as
        // a difference, while isPopup does.
        Assert.False(ActivityUtils.CacheDiffers(known, copy));
        Assert.True(ActivityUtils.CacheDiffers(known, copy with { startInfo = copy.startInfo with { isPopup = false } }));
        Assert.True(ActivityUtils.CacheDiffers(known, null));
        List<ActivityRewardInfo> first = [new()], second = [];
        copy.replaceRewardInfo!.SetReplaceReward(first);
        // The list set first stays; a later one is ignored.
        copy.replaceRewardInfo.SetReplaceReward(second);
        Assert.Same(first, copy.replaceRewardInfo.replaceReward);
    }

    [Fact]
    public void A_ranking_of_the_device_knows_where_the_player_stands()
    {
        kept.SignInAtLobby();
        var ranks = new WinSteakRanks("TestRanks", "test");
        ranks.SetSelfValue(20, resort: false);
        // The player's 20 comes behind the other 20, and the record with index 1001 is left out in
        // spite of its 99 wins.
        ranks.UpdateRecords([.. new[] { 30, 20, 10 }.Select((wins, index) => new UserWinSteakRankRecord { userId = 1_000 + index, winSteakNum = wins, index = index + 1 }), new() { userId = 5, index = 1001, winSteakNum = 99 }]);
        Assert.Equal([1_000, 1_001, UserMgr.Instance.UserId, 1_002], ranks.Rows.Select(row => row.userId));
        // 31 beats the best 30, so the player moves to the front and the index is numbered anew.
        ranks.SetSelfValue(31, resort: true);
        Assert.Equal((UserMgr.Instance.UserId, 1), (ranks.Rows[0].userId, ranks.Rows[0].index));
        // The top three are the player, 1000 and 1001. The player's own id is left out, which
        // leaves two.
        Assert.Equal([1_000L, 1_001L], ranks.GetTopIds(3));
    }
}
