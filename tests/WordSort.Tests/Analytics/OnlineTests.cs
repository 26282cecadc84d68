/*
 * Checks three things that hang on passing time: the upload of time spent online, the notice for a
 * returning life, and the count of days without a network. Each test moves or runs the game's
 * clock and then looks at what was sent, planned or returned.
 */
using Engine;

namespace WordSort.Tests;

public sealed class OnlineTests : IDisposable
{
    readonly KeptGame kept = new();

    public void Dispose() => kept.Dispose();

    [Fact]
    public void The_time_online_is_told_once_however_often_one_signs_in()
    {
        for (var i = 0; i < 2; i++)
        {
            kept.SignInAtLobby();
            EventLogMgr.Instance.StartDurationLog();
        }
        // Two sign-ins must not double the uploads of this minute, and the minute after signing
        // out must add none.
        kept.Game.Run(60);
        LoginMgr.Instance.isLogined = false;
        kept.Game.Run(60);
        Assert.Equal(2, kept.Sent.Count(route => route == "UploadOnlineDuration"));
    }

    [Fact]
    public void Who_sees_the_last_life_come_back_gets_no_notice_of_it()
    {
        EventLogMgr.Instance.StartDurationLog();
        LifeMgr.Instance.ConsumeLife();
        kept.Game.Time.Advance(TimeSpan.FromMinutes(29) - TimeSpan.FromSeconds(30));
        // 29 minutes less 30 seconds plus 26 seconds is 28:56, when the notice still stands. A
        // minute later it is withdrawn, with the lives still at 4.
        kept.Game.Run(26);
        Assert.Single(kept.Game.World.Device.Notices.Planned);
        kept.Game.Run(60);
        Assert.Empty(kept.Game.World.Device.Notices.Planned);
        Assert.Equal(4, LifeMgr.Instance.Lives);
    }

    [Fact]
    public void Days_without_a_network_are_told_once_at_the_next_start_with_one()
    {
        List<int> told = [];
        foreach (var (day, online) in new[] { ("2026-01-01", false), ("2026-01-02", false), ("2026-01-02", false), ("2027-01-02", false), ("2027-01-03", true), ("2027-01-04", true) })
        {
            kept.Restart(time: DateTimeOffset.Parse(day + "T12:00:00Z"));
            // Set after the restart and before the days are asked for. Starts without a network
            // return 0; the first with one returns the 2 gathered days, and the next has nothing
            // left to tell.
            kept.Game.World.Device.Network.Kind = online ? NetworkKind.Local : NetworkKind.None;
            told.Add(TrackOfflineMgr.Instance.GetOfflineDays());
        }
        Assert.Equal([0, 0, 0, 0, 2, 0], told);
    }
}
