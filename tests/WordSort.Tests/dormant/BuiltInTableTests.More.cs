/*
 * Checks which guild logo table is used after a restart: the copy stored on the device or the
 * built-in one. Tests store a copy, damage files by hand, call `Restart` so that the tables load
 * anew, and then look up a logo. Id 77 is found only while a stored copy is in use. One test looks
 * at the built-in data itself.
 */
namespace WordSort.Tests;

public sealed partial class BuiltInTableTests
{
    void Restart()
    {
        game.Dispose();
        game = Open();
        ConfigLoadMgr.Instance.Init();
    }

    [Fact]
    public void Guilds_have_signs_and_days_have_levels()
    {
        Assert.Empty(TableCheck.Run<List<GuildLogoCfg>>("Config/GuildLogoCfg"));
        Assert.Distinct(GuildLogoCfgLoader.Instance.GetConfig().Select(logo => logo.logoId));
        var today = TimeHelper.GetServerDateTime();
        // The last two digits of the level are the day of the month, so on the 14th it must end in
        // 14.
        Assert.Equal(today.Day, ConfigHub.GetDailyLevelInfoLoader().GetLevelMap(today)!.Level % 100);
    }

    [Fact]
    public void A_stored_copy_goes_before_the_built_in_table_until_the_game_is_newer()
    {
        var stored = new GuildLogoCfg(77, 1, 1, 1, false);
        GuildLogoCfgLoader.Instance.SaveUpdate([stored]);
        Restart();
        Assert.Equal([stored], GuildLogoCfgLoader.Instance.GetConfig());

        // As an older game would have left it.
        Utils.WriteEncryptedFile(PathDefine.Configs, PathDefine.ConfigVersionInfo, $$"""{ "GuildLogoCfg": {{GameDefine.IntVersion - 1}} }""");
        Restart();
        Assert.Null(GuildLogoCfgLoader.Instance.GetCfg(77));
        // The outdated copy must also be deleted, leaving just the list of versions in the folder.
        Assert.Equal([PathDefine.ConfigVersionInfo], Directory.GetFiles(PathDefine.Configs).Select(Path.GetFileName));
    }

    [Theory]
    [InlineData("[{ \"logoId\": ")]
    [InlineData("<html>Sign in</html>")]
    [InlineData("[]")]
    [InlineData("null")]
    public void A_broken_copy_leaves_the_built_in_table(string text)
    {
        Utils.WriteTextFile(PathDefine.Configs, "GuildLogoCfg", text);
        // Enters the copy in the list of versions, so that it is refused for its content and not
        // for a missing version.
        ConfigLoadMgr.Instance.SetVersion("GuildLogoCfg");
        Restart();
        Assert.NotNull(GuildLogoCfgLoader.Instance.GetCfg(1));
    }

    [Fact]
    public void With_a_broken_list_of_versions_no_copy_is_trusted_and_the_next_one_is()
    {
        GuildLogoCfgLoader.Instance.SaveUpdate([new GuildLogoCfg(77, 1, 1, 1, false)]);
        Utils.WriteTextFile(PathDefine.Configs, PathDefine.ConfigVersionInfo, "{ \"Guild");
        Restart();
        // The copy itself is intact, but without a readable version it is passed over. Saving
        // again must write a usable list, so 78 is found after the next restart.
        Assert.Null(GuildLogoCfgLoader.Instance.GetCfg(77));

        GuildLogoCfgLoader.Instance.SaveUpdate([new GuildLogoCfg(78, 1, 1, 1, false)]);
        Restart();
        Assert.NotNull(GuildLogoCfgLoader.Instance.GetCfg(78));
    }
}
