/*
 * Plays win streaks against a real lobby and checks what survives when the game is signed out and
 * then killed. SignIn has to come first, since it sets the level and fetches the tables that make
 * the race run. Play then hands in results, and Place asks the lobby itself what it has recorded
 * for a season.
 */
using Engine;
using Lobby;
using wordmsg;
using wordmsg.activity;

namespace WordSort.Tests;

public sealed class SeasonTests : IDisposable
{
    const string Service = "api/WordWinningService/";

    readonly KeptGame kept = new();

    public void Dispose() => kept.Dispose();

    static WinSteakActivityMgr Race => WinSteakActivityMgr.Instance;

    /// <summary>After it the tables are there, and the manager knows of them.</summary>
    void SignIn()
    {
        kept.SignInAtLobby();
        UserAssetHub.LevelAsset.SetLevel(10);
        Query();
        kept.Game.RunUntil(() => Race.IsRunning());
    }

    void Query()
    {
        // The query's task moves on only while the game is stepped, hence RunUntil instead of a
        // blocking wait.
        ActivityConfigMgr.Instance.CheckServerVersions();
        var asked = Race.QueryUserInfo(isLoginEnter: true);
        kept.Game.RunUntil(() => asked.IsCompleted);
    }

    void Play(params string[] results)
    {
        // A string is a row of levels: 'W' is a win, another letter a loss.
        foreach (var levels in results)
            foreach (var level in levels) Race.UploadLevelResult(level == 'W', keepWinCount: false);
        kept.Game.Step(5);
    }

    WinSteakQueryUserIndexInfo Place(int season) =>
        kept.Await(RankNetApi.QueryWinSteakUserIndex(new() { rankType = WinSteakRankType.WIN_STEAK_RANK_TYPE_SEASON, activityId = season })).result!;

    void NextWeek() => kept.Game.Time.Advance(TimeSpan.FromMilliseconds(TimeHelper.GetNextWeekStartMs() - TimeHelper.GetServerTimeMs() + 5000));

    [Fact]
    public void A_run_without_a_network_counts_though_it_broke_before_the_lobby_heard_of_it()
    {
        SignIn();
        var season = Race.CurrentPeriodId();
        // From here the results stay with the game; the second SignIn brings them to the lobby.
        LoginMgr.Instance.isLogined = false;
        Play("WWWWWWW", "L", "WW");
        Assert.Equal(7, Race.CurrentStreak());
        kept.Kill();
        Assert.Equal(7, Race.CurrentStreak());
        SignIn();
        Assert.Equal(7, Place(season).maxWinSteakNum);
        Assert.InRange(Place(season).index, 1, 1200);
        // Seven wins, a loss and two wins: the best run stays 7, while the current one is 2.
        var run = kept.Await(RankNetApi.QueryCurrentWinSteak(new() { activityId = season })).result!;
        Assert.Equal(2, run.currentWinSteakNum);
    }
}
