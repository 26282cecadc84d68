/*
 * Runs BestHttpDownloadMgr against a local PictureServer, once for the queue and once for the
 * files kept in the Downloads folder. Results arrive by callback while the game runs, and the
 * server's request count tells what was really asked for.
 */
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
        // One download at a time, so the files must arrive in the order they were added.
        Downloads.Init(1);
        var (failures, files) = (new List<int>(), new List<string>());
        void Fail(HTTPRequestStates state, int code) => failures.Add(code);
        Downloads.AddDownload(server.Address + "missing", 2, 60, _ => files.Add("missing"), Fail);
        Downloads.AddDownload(server.Address + "cancelled", 2, 60, _ => files.Add("cancelled")).Dispose();
        Downloads.AddDownload(server.Address + "first", 2, 60, _ => files.Add("first"));
        Downloads.AddDownload(server.Address + "second", 2, 60, _ => files.Add("second"));
        game.RunUntil(() => files.Count == 2);
        Assert.Equal(["first", "second"], files);
        Assert.Equal([404, 404], failures);
        // "missing" is tried twice, "first" and "second" once each. The one disposed at once never
        // reaches the server, and the failure is logged once although it was reported twice.
        Assert.Equal(4, server.Requests);
        Assert.Equal(["Downloader.OnFailed() url = " + server.Address + "missing"], game.Errors);
        Assert.True(Downloads.GetTotalDownloaded() > 0);
    }

    [Fact]
    public void What_its_server_has_not_changed_comes_from_the_device()
    {
        game.Step();
        var files = new List<byte[]>();
        string Kept() => Assert.Single(Directory.GetFiles(game.World.Data.Root + "/Downloads"));
        // Waits for one more file than before, so repeated calls don't return an earlier result.
        byte[] Get(bool isDisableCache = false)
        {
            var before = files.Count;
            Downloads.AddDownload(server.Address + "tagged", 1, 60, files.Add, isDisableCache: isDisableCache);
            game.RunUntil(() => files.Count > before);
            return files[^1];
        }

        var first = Get();
        Assert.Equal(first, Get());
        // It is the server that says so.
        Assert.Equal(2, server.Requests);
        // A kept file is its tag on the first line and the content after it. With the tag intact
        // and the content altered, getting "kept" proves that the bytes came from the device.
        File.WriteAllText(Kept(), "\"1\"\nkept");
        Assert.Equal("kept"u8.ToArray(), Get());
        Assert.Equal(first, Get(isDisableCache: true));
        // Half a file has no tag, and is fetched anew.
        File.WriteAllText(Kept(), "half");
        Assert.Equal(first, Get());

        // Three days of age are enough for MaintainCache to remove the file; the wait allows for a
        // deletion that isn't immediate.
        File.SetLastWriteTimeUtc(Kept(), game.World.Clock.UtcNow.AddDays(-3));
        Downloads.MaintainCache();
        game.RunUntil(() => Directory.GetFiles(game.World.Data.Root + "/Downloads").Length == 0);
    }
}
