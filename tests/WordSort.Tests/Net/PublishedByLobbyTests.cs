/*
 * Publishes tables and a level at the lobby and follows them into the game's loaders. Fetching
 * goes on while the game runs, so each test signs in, triggers the check and runs the game until
 * the effect shows. An empty error log at the end rules out requests that failed on the way.
 */
using Lobby;
using wordmsg.game;

namespace WordSort.Tests;

public sealed class PublishedByLobbyTests : IDisposable
{
    readonly KeptGame kept = new();

    public void Dispose() => kept.Dispose();

    [Fact]
    public void Tables_and_levels_reach_the_game_after_a_sign_in()
    {
        var files = kept.Lobby.Get<Files>();
        files.Publish(TableList.Game, (int)GameCfgType.SystemType, "System", () => (43, """{ "lifeCap": 5, "purchasePrice": 77 }"""));
        kept.SignInAtLobby();
        ConfigMgr.Instance.CheckServerVersions();
        kept.Game.RunUntil(() => ConfigHub.GetSystemConfigLoader().GetConfig()!.purchasePrice == 77);

        var levels = ConfigHub.GetLevelInfoLoader();
        var map = levels.GetLevelMap(3)!;
        map.g[0].n = "Kilns";
        files.PublishLevel(LevelResourceType.RoutineLevelResourceType, 3, JsonConvertUtils.ToJson(map));
        levels.PrepareLevel();
        kept.Game.RunUntil(() => levels.GetLevelMap(3)!.g[0].n == "Kilns");
        Assert.Empty(kept.Game.Errors);
    }

    [Fact]
    public void Without_activities_no_table_of_them_is_asked_for()
    {
        kept.SignInAtLobby();
        ActivityConfigMgr.Instance.CheckServerVersions();
        // Only the log tells that the activity list has arrived. The game then runs on, so that a
        // follow-up request for a table would have time to fail and be logged.
        kept.Game.RunUntil(() => kept.Game.Logged.Any(entry => entry.Text.StartsWith("HTTP Receive Success") && entry.Text.Contains("GetActivityCfg")));
        kept.Game.Run(5);
        Assert.Empty(kept.Game.Errors);
    }
}
