/*
 * Checks how the designer activity's table is fetched by version, kept on disk and read again at
 * the next start. Take publishes a season on the test server, tells the manager its version and
 * waits until that season is in use.
 */
namespace WordSort.Tests;

public sealed class ActivityTableTests : PublishedTests
{
    const int Designer = (int)ActivityCfgType.ActivityDesigner;

    /// <summary>
    /// Hides the base method to add a step: after a restart no season is known until Initialize
    /// reads the kept copy.
    /// </summary>
    new void Restart()
    {
        base.Restart();
        Assert.Null(Round);
        ActivityConfigMgr.Instance.Initialize();
    }

    static int? Round => ActivityConfigHub.GetDesignerLoader().config?.period;

    static string File(long version) => $"{PathDefine.CDNConfigs}Activity/Designer_{version}";

    /// <summary>
    /// The round must differ from the one in use, or the wait ends before anything was fetched.
    /// </summary>
    void Take(long version, int round)
    {
        server.Files[$"Config/Activity/Designer/Designer_{version}"] = $"{{ \"period\": {round}, \"reward\": null }}";
        ActivityConfigMgr.Instance.CheckVersion(Designer, version);
        game.RunUntil(() => Round == round);
    }

    [Fact]
    public void The_last_published_season_counts_from_the_start_on()
    {
        Assert.Null(Round);
        Take(7, 3);
        // Also an older one: the lobby knows.
        Take(5, 2);
        Assert.Empty(ActivityConfigHub.GetDesignerLoader().config!.reward.goodsInfos);
        // Taking version 5 has removed the copy of version 7, so the next start finds just one.
        Assert.Equal(["Designer_5"], Directory.GetFiles(Path.GetDirectoryName(File(5))!).Select(Path.GetFileName));
        Restart();
        Assert.Equal(2, Round);
    }

    [Fact]
    public void A_page_in_place_of_a_season_changes_nothing_and_a_damaged_copy_is_fetched_again()
    {
        Take(7, 3);
        server.Files["Config/Activity/Designer/Designer_8"] = "<html>Please log in</html>";
        ActivityConfigMgr.Instance.CheckVersion(Designer, 8);
        // The page is no table, so it ends in a logged error while round 3 stays, also after the
        // restart.
        game.RunUntil(() => game.Errors.Any());
        Assert.Equal(3, Round);
        Restart();
        Assert.Equal(3, Round);

        global::System.IO.File.WriteAllText(File(7), "{ \"peri");
        Restart();
        Assert.Null(Round);
        // The same version is fetched anew although a file of that name exists, because the
        // damaged one gave no season.
        Take(7, 3);
    }
}
