/*
 * Queues downloads, runs a limited number at once and measures their joint speed. AddDownload only
 * puts a downloader in the waiting queue; StartWaiting, which OnInitialize hooks to the frames,
 * moves it on to Run. Run keeps it in the running list until its last try is over. The sealed
 * singletons derived from the base class each have a queue, limit and speed of their own.
 */
using Engine;

namespace WordSort;

/// <summary>Downloads files, a few at a time, in the order in which they were asked for.</summary>
public abstract class DownloadMgr<T> : Singleton<T> where T : DownloadMgr<T>, new()
{
    const int KB = 1024, MB = 1024 * KB;

    readonly List<BestHttpDownloader> runings = [];
    readonly Queue<BestHttpDownloader> waittings = [];
    long completedBytes, lastTotalDownloadedBytes;
    double lastCheckTime;
    int limit;

    /// <summary>Bytes in a second.</summary>
    public long downloadSpeed { get; private set; }

    protected override void OnInitialize()
    {
        Init(QualityMgr.Instance.IsLowQuality ? 1 : 3);
        MonoLifeMgr.Instance.AddFrameListener(_ => StartWaiting());
    }

    /// <param name="limit">how many run at once</param>
    public void Init(int limit)
    {
        (this.limit, lastCheckTime) = (limit, World.Current.Clock.RealTime);
        MaintainCache();
    }

    public void MaintainCache() => World.Current.Workers.Run(DownloadCache.Maintain).Forget("clearing up old downloads");

    /// <inheritdoc cref="BestHttpDownloader"/>
    public virtual BestHttpDownloader AddDownload(string url, int tries, int seconds, Action<byte[]>? onComplete,
        Action<HTTPRequestStates, int>? onFailed = null, bool isDisableCache = false)
    {
        var download = new BestHttpDownloader(url, tries, seconds, isDisableCache) { onComplete = onComplete, onFailed = onFailed };
        waittings.Enqueue(download);
        return download;
    }

    /// <summary>Called every frame.</summary>
    public void StartWaiting()
    {
        // Run adds to runings before its first await, so Count is already up to date at the next
        // turn: with a limit of 3 and five waiting, three start and two stay. A download disposed
        // while it waited is dropped here and takes no slot.
        while (runings.Count < limit && waittings.TryDequeue(out var next))
            if (!next.isDisposed) Run(next).Forget("downloading " + next.url);
        var elapsed = World.Current.Clock.RealTime - lastCheckTime;
        // The speed is averaged over at least a second and keeps its last value in between; 3 MB
        // more after 1.5 seconds gives 2 MB/s.
        if (elapsed < 1) return;
        var total = GetTotalDownloaded();
        // A download that began again has fewer bytes than before.
        downloadSpeed = (long)(Math.Max(0, total - lastTotalDownloadedBytes) / elapsed);
        (lastTotalDownloadedBytes, lastCheckTime) = (total, World.Current.Clock.RealTime);
    }

    public long GetTotalDownloaded()
    {
        var total = completedBytes;
        foreach (var running in runings) total += running.downloadedSize;
        return total;
    }

    public string GetSpeedText() => downloadSpeed >= MB ? $"{(float)downloadSpeed / MB:F2} MB/s" : $"{(float)downloadSpeed / KB:F2} KB/s";

    /// <summary>0 while nothing comes.</summary>
    public int GetRemainSeconds(long bytes) => downloadSpeed <= 0 ? 0 : (int)Math.Ceiling((double)bytes / downloadSpeed);

    public void CancelAll()
    {
        // Those still waiting are forgotten without a callback; the running ones leave the list
        // through Run, once their StartDownload has ended.
        waittings.Clear();
        foreach (var running in runings) running.Dispose();
    }

    async Task Run(BestHttpDownloader download)
    {
        runings.Add(download);
        try { await download.StartDownload(); }
        finally
        {
            runings.Remove(download);
            // Bytes of a finished download move into completedBytes as it leaves the list, so the
            // total doesn't drop; those of a failed one vanish from it.
            if (download.isDone) completedBytes += download.downloadedSize;
        }
    }
}

public sealed class BestHttpDownloadMgr : DownloadMgr<BestHttpDownloadMgr>;

/// <summary>The same for the pictures of cards, which must not hold up the others.</summary>
public sealed class CardBestHttpDownloadMgr : DownloadMgr<CardBestHttpDownloadMgr>;
