using wordmsg;
using wordmsg.profile;

namespace WordSort.Tests;

public sealed class ProfileTests : IDisposable
{
    const int Plain = HeadHelper.DefaultHeadBgId, Timed = 1015, Other = 270001, Pass = 1000;

    readonly KeptGame kept = new();

    public ProfileTests()
    {
        foreach (var load in new Action[] { HeadBgCfgLoader.Instance.Init, NameFacadeCfgLoader.Instance.Init, BadgeCfgLoader.Instance.Init, HeadCfgLoader.Instance.Init }) load();
    }

    public void Dispose() => kept.Dispose();

    static UserMgr Player => UserMgr.Instance;
    static long Now => TimeHelper.GetServerTimeMs();

    static long Frame
    {
        get
        {
            Player.GetLocalHeadFrame(out var id, out _);
            return id;
        }
    }

    [Fact]
    public void A_frame_is_worn_until_its_time_is_over()
    {
        Player.StartExpiryTimer();
        Player.SetLocalHeadFrame(0, Plain, upload: false);
        foreach (var locked in new[] { Timed, Pass, 5 }) Player.SetLocalHeadFrame(3, locked, upload: false);
        Assert.Equal(Plain, Frame);

        Player.UnlockHeadFrame(Timed, Now + 10_000);
        Player.UnlockHeadFrame(Other, 0);
        Assert.True(Player.HasHeadFrameRedDot(Timed));
        Player.SetLocalHeadFrame(3, Timed, upload: false);
        Assert.Equal((Timed, false, true), (Frame, Player.HasHeadFrameRedDot(Timed), Player.HasHeadFrameRedDot(Other)));
        // Those for a time first, then those for ever; the locked ones of a season are not shown.
        Player.BuildHeadFrameSortList();
        Assert.Equal([Timed, Other, Plain], Player.HeadFrameSortList.Select(frame => frame.headFrameId));

        kept.Game.Run(9);
        Assert.Equal(Timed, Frame);
        kept.Game.Run(2);
        Assert.Equal(Plain, Frame);
        Player.BuildHeadFrameSortList();
        Assert.Equal([Other, Plain], Player.HeadFrameSortList.Select(frame => frame.headFrameId));
    }

    [Fact]
    public void A_frame_that_ran_out_while_the_game_was_closed_is_taken_off_with_the_next_check()
    {
        Player.UnlockHeadFrame(Timed, Now + 10_000);
        Player.SetLocalHeadFrame(3, Timed, upload: false);
        kept.Restart(time: kept.Game.Time.GetUtcNow().AddMinutes(1));
        HeadBgCfgLoader.Instance.Init();
        Assert.Equal(Timed, Frame);
        Player.CheckHeadFrameExpiry();
        Assert.Equal(Plain, Frame);
    }

    [Fact]
    public void A_badge_needs_a_record_and_can_be_taken_off()
    {
        Player.SetLocalBadge(1, 1002, upload: false);
        Assert.False(Player.GetBadgeLockState(BadgeCfgLoader.Instance.GetCfg(1002), out var until));
        Assert.Equal(-1, until);
        PlayerPrefsUtils.SetString($"{PPDefine.CacheBadgeUnLockInfo}_{LoginMgr.Instance.deviceId}", """{"1002":{"frameType":1,"frameId":1002,"expireTime":0}}""");
        kept.Restart();
        BadgeCfgLoader.Instance.Init();
        var told = new List<long>();
        EventManager.Instance.localBadgeChanged.AddListener((_, id) => told.Add(id));
        foreach (var id in new[] { 0, 1001, 1002, 0, 0 }) Player.SetLocalBadge(1, id, upload: false);
        Assert.Equal([1002, 0], told);
        // All four can be seen; the one that may be worn comes first.
        Assert.Equal((4, 1002), (Player.BadgeSortList.Count, Player.BadgeSortList[0].badgeId));
    }

    [Fact]
    public void Who_has_no_looks_gets_some_and_keeps_them()
    {
        Player.EnsureNickname();
        Player.EnsureDefaultLooks();
        var drawn = Looks();
        Assert.NotEqual("", drawn.Name);
        Assert.Equal(AvatarType.BUILT_IN, drawn.Type);
        Assert.Equal(Plain, Frame);
        kept.Restart();
        Player.EnsureNickname();
        Player.EnsureDefaultLooks();
        Assert.Equal(drawn, Looks());

        static (string Name, string Portrait, AvatarType Type) Looks()
        {
            Player.GetLocalHead(out var id, out var type);
            return (Player.GetNickname(), id, type);
        }
    }

    [Fact]
    public void The_numbers_of_a_profile_come_from_the_lobby_and_grow_here()
    {
        var numbers = UserStatisticsMgr.Instance;
        var other = new UserProfileDisplayInfo { currentLevel = 9, firstTryWinCount = 3, helpedTotalCount = 4, crownTopCount = 5 };
        Assert.Equal((0, 3, 4, 5), (numbers.GetValue(UserInfoType.CurrentLevel, other), numbers.GetValue(UserInfoType.FirstTryWin, other),
            numbers.GetValue(UserInfoType.BeHelpedNum, other), numbers.GetValue(UserInfoType.SingleMaxRankNum, other)));
        UserAssetHub.LevelAsset.FinishLevel(true);
        numbers.SetValue(UserInfoType.BeHelpedNum, 2);
        numbers.SetValue(UserInfoType.CurrentLevel, 50);
        kept.Restart();
        numbers = UserStatisticsMgr.Instance;
        Assert.Equal((1, 1, 2), (numbers.GetValue(UserInfoType.CurrentLevel), numbers.GetValue(UserInfoType.WinninStreak), numbers.GetValue(UserInfoType.BeHelpedNum)));

        kept.SignInAtLobby();
        UserAssetHub.LevelAsset.Upload();
        kept.Game.RunUntil(() =>
        {
            kept.Await(Ask());
            return numbers.GetValue(UserInfoType.FirstTryWin) == 1;
        });

        async Task<bool> Ask()
        {
            await numbers.RequestStatistics();
            return true;
        }
    }
}
