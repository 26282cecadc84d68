/*
 * Runs the polling manager in a headless game and counts how often it asks an uploader whether
 * there is something to send, and how often it then sends. The constructor registers one uploader
 * that throws and one that answers with `changed`. The tests then move game time on in fractions
 * of the polling interval.
 */
using Engine;

namespace WordSort.Tests;

public sealed class UploadPollingTests : IDisposable
{
    sealed class PollingOwner : Component;

    readonly Headless game = new();
    readonly UploadPollingMgr poller;
    readonly double interval;
    int asked, sent;
    bool changed = true;

    public UploadPollingTests()
    {
        poller = UploadPollingMgr.Instance;
        interval = poller.GetUploadInterval() / 1000.0;
        poller._monoOwner = SceneObject.Create("Owner").Add<PollingOwner>();
        // The counts below hold only if this exception does not keep the other uploader from being
        // asked.
        poller.RegisterUploader(eUploadType.GameGift, () => throw new InvalidOperationException("on purpose"), null);
        poller.RegisterUploader(eUploadType.UserAsset, Ask, () => sent++);
    }

    public void Dispose() => game.Dispose();

    bool Ask()
    {
        asked++;
        return changed;
    }

    [Fact]
    public void Each_interval_asks_once_and_sends_what_changed()
    {
        poller.RegisterUploader(eUploadType.UserAsset, null, null);
        Assert.Equal("UploadPollingMgr RegisterUploader Error: Duplicate uploadType UserAsset", Assert.Single(game.Errors));
        poller.StartPolling();
        // A second start must not add a second round: 0.9 + 2.2 = 3.1 intervals still give three
        // questions, not six.
        poller.StartPolling();
        game.Run(0.9 * interval);
        Assert.Equal(0, asked);
        game.Run(2.2 * interval);
        Assert.Equal((3, 3), (asked, sent));
        changed = false;
        game.Run(interval);
        Assert.Equal((4, 3), (asked, sent));
        poller.StopPolling();
        game.Run(3 * interval);
        Assert.Equal(4, asked);
    }

    [Fact]
    public void It_waits_for_the_network_but_not_for_a_corrected_clock()
    {
        var network = game.World.Device.Network;
        poller.StartPolling();
        network.Kind = NetworkKind.None;
        game.Run(5 * interval);
        Assert.Equal(0, asked);
        network.Kind = NetworkKind.Local;
        game.Step();
        Assert.Equal(1, asked);
        // Puts the server clock back by one day; the next round must still come after one interval
        // of game time.
        TimeHelper.SetServerTime(TimeHelper.GetServerTimeMs() - 86_400_000, 0);
        game.Run(1.1 * interval);
        Assert.Equal(2, asked);
    }
}
