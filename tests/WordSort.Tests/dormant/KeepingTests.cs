/*
 * Checks what outlasts a restart of the game, and how uploads and an activity's frames are
 * registered and taken away again.
 */
namespace WordSort.Tests;

public sealed class KeepingTests
{
    [Fact]
    public void Numbers_and_versions_are_kept_and_something_can_be_sent_at_once()
    {
        using var kept = new KeptGame();
        PlayerPrefsUtils.SetFloat("float", 0.1f);
        // The version is set on one object and read from a new one after the restart, so setting
        // it has to store it.
        new CacheLoginInfo().Version = 7;
        kept.Restart();
        Assert.Equal((0.1f, 7), (PlayerPrefsUtils.GetFloat("float"), new CacheLoginInfo().Version));

        var (poller, sent) = (UploadPollingMgr.Instance, 0);
        // The place is cleared first, so that the uploader counted here is the one registered for
        // this type.
        poller.UnregisterUploader(eUploadType.GameGift);
        poller.RegisterUploader(eUploadType.GameGift, () => true, () => sent++);
        poller.InvokeNow(eUploadType.GameGift);
        Assert.Equal(1, sent);
    }

    [Fact]
    public void What_an_activity_offers_is_seen_among_the_frames_while_it_is_there()
    {
        using var kept = new KeptGame();
        var user = UserMgr.Instance;
        // The frame must not be listed beforehand, or finding it later would prove nothing. The 1
        // given first below is the key by which it is removed again.
        var offered = HeadBgCfgLoader.Instance.GetConfig().First(frame => !user.HeadFrameSortList.Contains(frame));
        user.SetFacadeShowItem(1, new(1, 2, [((IDecoration)offered).Id], [], []));
        Assert.Contains(offered, user.HeadFrameSortList);
        user.RemoveFacadeShowItem(1);
        Assert.DoesNotContain(offered, user.HeadFrameSortList);
    }
}
