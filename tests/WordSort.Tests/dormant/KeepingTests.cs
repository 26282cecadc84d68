namespace WordSort.Tests;

public sealed class KeepingTests
{
    [Fact]
    public void Numbers_and_versions_are_kept_and_something_can_be_sent_at_once()
    {
        using var kept = new KeptGame();
        PlayerPrefsUtils.SetFloat("float", 0.1f);
        new CacheLoginInfo().Version = 7;
        kept.Restart();
        Assert.Equal((0.1f, 7), (PlayerPrefsUtils.GetFloat("float"), new CacheLoginInfo().Version));

        var (poller, sent) = (UploadPollingMgr.Instance, 0);
        poller.UnregisterUploader(eUploadType.GameGift);
        poller.RegisterUploader(eUploadType.GameGift, () => true, () => sent++);
        poller.InvokeNow(eUploadType.GameGift);
        Assert.Equal(1, sent);
    }
}
