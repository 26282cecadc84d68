using Engine;

namespace WordSort.Tests;

public sealed class FileDownloadTests : IDisposable
{
    readonly Headless game = new();
    readonly PictureServer server = new();
    static BestHttpDownloadMgr Downloads => BestHttpDownloadMgr.Instance;

    public void Dispose()
    {
        server.Dispose();
        game.Dispose();
    }

    [Fact]
    public void Files_come_one_after_the_other_and_a_failed_one_makes_room()
    {
        game.Step();
        Downloads.Init(1);
        var (failures, files) = (new List<int>(), new List<string>());
        Downloads.AddDownload(server.Address + "missing", 2, 60, _ => files.Add("missing"), failures.Add);
        Downloads.AddDownload(server.Address + "cancelled", 2, 60, _ => files.Add("cancelled")).Dispose();
        Downloads.AddDownload(server.Address + "first", 2, 60, _ => files.Add("first"));
        Downloads.AddDownload(server.Address + "second", 2, 60, _ => files.Add("second"));
        game.RunUntil(() => files.Count == 2);
        Assert.Equal(["first", "second"], files);
        Assert.Equal([404, 404], failures);
        Assert.Equal(4, server.Requests);
        Assert.Equal(["Downloader.OnFailed() url = " + server.Address + "missing"], game.Errors);
        Assert.True(Downloads.GetTotalDownloaded() > 0);
    }
}
