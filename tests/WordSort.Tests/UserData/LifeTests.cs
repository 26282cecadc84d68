using Engine;

namespace WordSort.Tests;

/// <summary>Five lives, half an hour for each.</summary>
public sealed class LifeTests : IDisposable
{
    const int LifeFull = 10000;

    readonly KeptGame kept = new();

    public void Dispose() => kept.Dispose();

    static LifeMgr Lives => LifeMgr.Instance;

    void Pass(double minutes) => kept.Game.Time.Advance(TimeSpan.FromMinutes(minutes));

    static void Lose(int count)
    {
        for (var i = 0; i < count; i++) Lives.ConsumeLife();
    }

    /// <summary>Minutes until the desktop tells that all lives are back.</summary>
    double? Notice => kept.Game.World.Device.Notices.Planned.GetValueOrDefault(LifeFull) is { } notice
        ? (notice.Due - kept.Game.Time.GetUtcNow()).TotalMinutes : null;

    [Fact]
    public void They_come_back_one_by_one_and_the_desktop_tells_when_all_are_there()
    {
        Lose(1);
        Assert.Equal((4, 30), (Lives.Lives, Notice));
        Lose(1);
        Pass(10);
        Lose(1);
        Assert.Equal((2, 80), (Lives.Lives, Notice));
        Pass(55);
        Assert.Equal((25 * 60_000, 4), (Lives.RecoverLives(), Lives.Lives));
        Pass(600);
        Assert.Equal((0, 5), (Lives.RecoverLives(), Lives.Lives));
        Assert.Null(Notice);

        // The wait begins anew with the next loss.
        Pass(29);
        Lose(1);
        Assert.Equal(30 * 60_000, Lives.RecoverLives());
        Lose(9);
        Assert.Equal((0, false), (Lives.Lives, Lives.HasLives));
    }

    [Fact]
    public void Who_buys_gets_all_that_are_missing_and_rewards_go_above()
    {
        Lose(3);
        Lives.AddLives(VitalityOperateType.VITALITY_OPERATE_TYPE_ADD_BUY, 1);
        Assert.Equal((5, null), (Lives.Lives, Notice));
        Lives.AddLives(VitalityOperateType.VITALITY_OPERATE_TYPE_ADD_BUY, 1);
        Assert.Equal(5, Lives.Lives);
        UserAssetHub.PropAsset.AddProp(PropId.LIFE, 2);
        Lose(1);
        Pass(60);
        Assert.Equal((0, 6), (Lives.RecoverLives(), Lives.Lives));
    }

    [Fact]
    public void A_clock_that_was_set_right_takes_neither_lives_nor_the_wait()
    {
        Pass(30 * 24 * 60);
        Lose(2);
        Lives.UseAdLifeChance();
        Pass(-30 * 24 * 60);
        Assert.Equal(30 * 60_000, Lives.RecoverLives());
        Pass(30);
        Lives.RecoverLives();
        Assert.Equal(4, Lives.Lives);
        kept.Kill();
        Assert.Equal(2, Lives.AdLivesLeft);
        Pass(24 * 60);
        kept.Kill();
        Assert.Equal(3, Lives.AdLivesLeft);
    }

    [Fact]
    public void Those_for_adverts_are_back_at_midnight_while_the_game_runs()
    {
        SceneObject.Create("Launcher").Add<Launcher>();
        var told = 0;
        EventManager.Instance.RefreshWatchADGetLeft.AddListener(() => told++);
        for (var day = 1; day <= 2; day++)
        {
            Lives.UseAdLifeChance();
            kept.Game.Run(1.5);
            Assert.Equal((2, day - 1), (Lives.AdLivesLeft, told));
            Pass(24 * 60);
            kept.Game.Run(1.5);
            Assert.Equal((3, day), (Lives.AdLivesLeft, told));
        }
    }

    [Fact]
    public void Who_wants_no_notices_gets_none()
    {
        PlayerPrefsUtils.SetInt("userpush" + LoginMgr.Instance.deviceId, 0);
        Lose(1);
        Assert.Null(Notice);
        PlayerPrefsUtils.SetInt("userpush" + LoginMgr.Instance.deviceId, 1);
        Lives.ScheduleFullNotification();
        Assert.Equal(30, Notice);
        LangMgr.Instance.SetLanguage(eLanguageType.German);
        Assert.Equal(LangMgr.Instance.GetUIText("notify_life_full"), kept.Game.World.Device.Notices.Planned[LifeFull].Text);
        // One that is still to come stays when the player returns.
        NotificationMgr.Instance.CancelAll();
        Assert.Equal(30, Notice);
        Pass(31);
        NotificationMgr.Instance.CancelAll();
        Assert.Null(Notice);
    }
}
