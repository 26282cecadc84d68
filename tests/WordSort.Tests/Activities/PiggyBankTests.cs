using Lobby;

namespace WordSort.Tests;

/// <summary>The piggy bank on the device and at the real lobby, without a screen.</summary>
public sealed class PiggyBankTests : IDisposable
{
    const string Query = "api/WordCoinBankService/UserGoldBank";

    readonly KeptGame kept = new();

    public PiggyBankTests()
    {
        Arrive();
        UserAssetHub.LevelAsset.SetLevel(15);
        Look();
    }

    public void Dispose()
    {
        // What was sent last is answered, too.
        kept.Game.Step();
        Look();
        kept.Dispose();
    }

    static PiggyBankMgr Mgr => PiggyBankMgr.Instance;
    static PiggyBank Bank => Mgr.Bank!.Value;

    void Arrive()
    {
        // As the lobby's screen does.
        EventManager.Instance.OnWordBackToLobby.AddListener(ActivityMgr.Instance.OnLevelResult);
        kept.SignInAtLobby();
    }

    void Look()
    {
        var asked = Mgr.Query();
        kept.Game.RunUntil(() => asked.IsCompleted);
    }

    void Restart(double days)
    {
        kept.Restart(time: kept.Game.Time.GetUtcNow().AddDays(days).AddSeconds(1));
        Arrive();
        Look();
    }

    /// <returns>the gold of a won level, whose screen is still there</returns>
    int Win(bool isDaily = false)
    {
        kept.Game.Step();
        var module = ModuleCenter.GetWordGameModule()!;
        module.EnterGame(isDaily ? WordGameEnterData.CreateDaily(WordGameType.WordMatch, TimeHelper.GetServerDateTime())
            : WordGameEnterData.CreateNormal(WordGameType.WordMatch, UserAssetHub.LevelAsset.NextLevel()));
        var level = module.GetGame<WordMatchGame>(WordGameType.WordMatch)!;
        level.ForceWin();
        return level.GetStreakWinGold();
    }

    static void Return()
    {
        ModuleCenter.GetWordGameModule()!.LeaveGame();
        // The player has seen it arrive.
        HomeMgr.Instance.ImmediateClearAni();
    }

    void Feed(int gold)
    {
        // What is sent before the first frame would come back to the test's runner.
        kept.Game.Step();
        Mgr.Collect(new() { activityId = Mgr.ActivityId, collectNum = gold });
    }

    [Fact]
    public void Each_win_feeds_it_once_with_five_times_its_gold()
    {
        var gold = Win();
        Return();
        gold += Win(isDaily: true);
        Return();
        Assert.Equal(5 * gold, Bank.Gold);

        // Killed on the screen of a win, which returns with the next start.
        gold += Win();
        kept.Kill();
        Arrive();
        for (var i = 0; i < 2; i++)
        {
            EventManager.Instance.mainUIStarted.Invoke();
            HomeMgr.Instance.ImmediateClearAni();
            Assert.Equal(5 * gold, Bank.Gold);
        }
    }

    [Fact]
    public void It_fills_to_its_brim_and_only_with_what_belongs_to_it()
    {
        Feed(2950);
        Mgr.Collect(new() { activityId = Mgr.ActivityId + 1, collectNum = 10 });
        Feed(0);
        Assert.Equal((2950, false), (Bank.Gold, Mgr.IsFull));
        Feed(75);
        Assert.Equal((3000, true, false), (Bank.Gold, Mgr.IsOpen(), Mgr.IsAvailable()));
    }

    [Theory]
    [InlineData(1400)]
    [InlineData(3000)]
    public void Half_filled_it_goes_with_its_week_and_full_it_stays(int gold)
    {
        Feed(gold);
        kept.Game.RunUntil(() => !Mgr.HasPendingRewardFiles);
        Restart(days: 6);
        Assert.Equal((1, gold), (Bank.Period, Bank.Gold));
        // The lobby is not there when the week ends.
        LoginMgr.Instance.isLogined = false;
        kept.Game.Time.Advance(TimeSpan.FromDays(1.1));
        Mgr.Refresh();
        Assert.Equal(gold == 3000, Mgr.IsOpen());
        LoginMgr.Instance.isLogined = true;
        Look();
        Assert.Equal(gold == 3000 ? (1, 3000) : (2, 0), (Bank.Period, Bank.Gold));
        Assert.True(Mgr.IsOpen());
    }

    [Fact]
    public void What_was_collected_without_the_lobby_arrives_there()
    {
        LoginMgr.Instance.isLogined = false;
        Feed(400);
        Feed(200);
        kept.Kill();
        Assert.Equal((600, true), (Bank.Gold, Mgr.HasPendingRewardFiles));
        Arrive();
        Look();
        Assert.False(Mgr.HasPendingRewardFiles);
        // Another computer of the player finds it there.
        Mgr.ClearData();
        Look();
        Assert.Equal(600, Bank.Gold);
    }

    [Fact]
    public void Of_two_banks_with_as_many_changes_the_fuller_one_stays()
    {
        Feed(100);
        kept.Game.RunUntil(() => !Mgr.HasPendingRewardFiles);
        Look();
        // Another computer has told of as many wins, and of less gold.
        Bank.Info.record!.collectNum = 150;
        Look();
        Assert.Equal(150, Bank.Gold);
        Bank.Info.record!.collectNum = 50;
        Look();
        Assert.Equal(100, Bank.Gold);
    }

    [Fact]
    public void An_answer_that_is_older_than_a_win_takes_nothing_back()
    {
        Feed(100);
        kept.Game.RunUntil(() => !Mgr.HasPendingRewardFiles);
        Look();
        var late = kept.Lobby.Switches.Set(Query, new Switch(Trouble.Late, Once: true));
        var asked = Mgr.Query();
        kept.Game.RunUntil(() => late.Met.IsCompleted);
        LoginMgr.Instance.isLogined = false;
        Feed(50);
        kept.Lobby.Switches.TakeAllBack();
        kept.Game.RunUntil(() => asked.IsCompleted);
        Assert.Equal(150, Bank.Gold);
    }
}
