/*
 * Fetches one URL over HTTP, try after try, and reports through onComplete and onFailed.
 * StartDownload holds the loop and hands each try to Download on a pool thread, which returns the
 * kept bytes if the server says they still hold, or else reads the body part by part. The two byte
 * counters are written there and read from elsewhere, hence Interlocked. Dispose cancels the token
 * that both the loop and the running request watch.
 */
using System.Net;
using Engine;

namespace WordSort;

/// <summary>How far a try came.</summary>
public enum HTTPRequestStates { Initial, Queued, Processing, Finished, Error, Aborted, ConnectionTimedOut, TimedOut }

/// <summary>One download, tried again when it fails.</summary>
/// <param name="retry">tries in all; -1: until it succeeds</param>
/// <param name="timeout">seconds for one try</param>
/// <param name="isDisableCache">neither takes the file from the device, where its server has no other one, nor keeps it there</param>
public sealed class BestHttpDownloader(string url, int retry = 3, int timeout = 5, bool isDisableCache = false)
{
    const int LargestFile = 512 << 20, Part = 1 << 16;

    readonly CancellationTokenSource end = new();
    long total, received;

    public string url { get; } = url;
    public bool isDone { get; private set; }
    public bool isDisposed => end.IsCancellationRequested;

    /// <summary>From 1 on.</summary>
    public int currTry { get; private set; }

    public long totalSize => Interlocked.Read(ref total);
    public long downloadedSize => Interlocked.Read(ref received);

    public Action<byte[]>? onComplete;

    /// <summary>Told of each try that failed, with the status of the answer, -1 when there was none.</summary>
    public Action<HTTPRequestStates, int>? onFailed;

    /// <summary>
    /// Stays 0 while the length is unknown, as when the server sends none, and then jumps to 1 when
    /// Received sets both counters.
    /// </summary>
    public float GetProgress() => totalSize <= 0 ? 0 : (float)downloadedSize / totalSize;

    /// <summary>Ends when there is nothing more to be tried.</summary>
    internal async Task StartDownload()
    {
        using var client = World.Current.Device.Network.OpenHttp(TimeSpan.FromSeconds(timeout), LargestFile);
        for (currTry = 1; !isDisposed; currTry++)
        {
            try
            {
                var bytes = await Task.Run(() => Download(client));
                // Disposed just as the bytes arrived: isDone stays false and onComplete isn't
                // called.
                if (isDisposed) return;
                isDone = true;
                Signal.Raise(onComplete, bytes);
                return;
            }
            catch (Exception failure) when (failure is HttpRequestException or IOException or OperationCanceledException)
            {
                // Dispose also surfaces as OperationCanceledException, which would otherwise be
                // reported as a timeout.
                if (isDisposed) return;
                var status = (int?)(failure as HttpRequestException)?.StatusCode;
                // A 404 gives Finished with 404, running out of time gives TimedOut with -1, and a
                // failed connection gives Error with -1.
                var state = status != null ? HTTPRequestStates.Finished : failure is OperationCanceledException ? HTTPRequestStates.TimedOut : HTTPRequestStates.Error;
                Signal.Raise(onFailed, state, status ?? -1);
            }
            // With retry 3 the first two failures go round again at once and the third is logged
            // and ends it. At least one try is made, even with retry 0.
            if (retry == -1 || currTry < retry) continue;
            Debug.LogError("Downloader.OnFailed() url = " + url);
            return;
        }
    }

    /// <summary>Nothing is reported any more.</summary>
    public void Dispose() => end.Cancel();

    async Task<byte[]> Download(HttpClient client)
    {
        Interlocked.Exchange(ref received, 0);
        // Ends the try on Dispose or when the seconds are up, reading the body included.
        using var longest = CancellationTokenSource.CreateLinkedTokenSource(end.Token);
        longest.CancelAfter(TimeSpan.FromSeconds(timeout));
        var kept = isDisableCache ? null : DownloadCache.Find(url);
        using var request = new HttpRequestMessage(HttpMethod.Get, url);
        if (kept != null) request.Headers.IfNoneMatch.Add(kept.Value.Tag);
        using var reply = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, longest.Token);
        // Must come before EnsureSuccessStatusCode, which throws on 304 too.
        if (kept != null && reply.StatusCode == HttpStatusCode.NotModified) return Received(kept.Value.Bytes);
        reply.EnsureSuccessStatusCode();
        Interlocked.Exchange(ref total, reply.Content.Headers.ContentLength ?? 0);
        await using var stream = await reply.Content.ReadAsStreamAsync(longest.Token);
        var (all, part) = (new MemoryStream(), new byte[Part]);
        for (int read; (read = await stream.ReadAsync(part, longest.Token)) > 0;)
        {
            all.Write(part, 0, read);
            // Counted while reading, since the length header may be missing. The IOException makes
            // this a failed try like others.
            if (Interlocked.Add(ref received, read) > LargestFile) throw new IOException("The file is too large");
        }
        var bytes = Received(all.ToArray());
        // Without a tag the server couldn't be asked later whether the file changed. A missing
        // Cache-Control header permits keeping.
        if (!isDisableCache && reply.Headers is { ETag: { } tag, CacheControl: not { NoStore: true } }) DownloadCache.Keep(url, tag, bytes);
        return bytes;
    }

    /// <summary>
    /// Makes both counters equal, so kept bytes also count as downloaded in progress and speed.
    /// </summary>
    byte[] Received(byte[] bytes)
    {
        Interlocked.Exchange(ref received, bytes.Length);
        Interlocked.Exchange(ref total, bytes.Length);
        return bytes;
    }
}
