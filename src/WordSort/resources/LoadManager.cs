using Engine;
using SkiaSharp;

namespace WordSort;

/// <summary>Downloads pictures, the latest request first. All who ask for one address while it is on its way share its download.</summary>
public sealed class LoadManager : GameMainSingleton<LoadManager>
{
    const int LongestSeconds = 90, LargestFile = 8 << 20, LargestSide = 1024;

    readonly HttpClient client = World.Current.Device.Network.OpenHttp(TimeSpan.FromSeconds(LongestSeconds), LargestFile);
    readonly Dictionary<string, Task<SKImage>> requests = [];
    readonly Stack<(string Url, TaskCompletionSource<SKImage> Outcome)> m_inRequest = new();

    /// <summary>Fails when the picture can't be had.</summary>
    public Task<SKImage> StartRequest(string url)
    {
        if (requests.TryGetValue(url, out var running)) return running;
        var outcome = new TaskCompletionSource<SKImage>(TaskCreationOptions.RunContinuationsAsynchronously);
        m_inRequest.Push((url, outcome));
        return requests[url] = outcome.Task;
    }

    /// <summary>Forgets what has not begun.</summary>
    public void ClearDownload()
    {
        while (m_inRequest.TryPop(out var waiting))
        {
            requests.Remove(waiting.Url);
            waiting.Outcome.SetCanceled();
        }
    }

    protected override void Frame()
    {
        base.Frame();
        // One a frame, so that a long list of players doesn't stop the game.
        if (m_inRequest.TryPop(out var next)) DownloadTexture(next.Url, next.Outcome).Forget("downloading a picture");
    }

    protected override void Deactivated()
    {
        ClearDownload();
        base.Deactivated();
    }

    protected override void Destroyed()
    {
        client.Dispose();
        base.Destroyed();
    }

    async Task DownloadTexture(string url, TaskCompletionSource<SKImage> outcome)
    {
        try
        {
            var bytes = await client.GetByteArrayAsync(url);
            outcome.SetResult(await World.Current.Workers.Run(() => Decode(bytes)));
        }
        catch (Exception failure)
        {
            Debuger.LogError("Download Error:" + failure.Message + "-url:" + url);
            outcome.SetException(failure);
        }
        requests.Remove(url);
    }

    /// <param name="largestSide">in pixels; by default that of a portrait, of which a list shows many</param>
    /// <exception cref="InvalidDataException">The bytes are no picture, or an enormous one.</exception>
    public static SKImage Decode(byte[] bytes, int largestSide = LargestSide)
    {
        using var codec = SKCodec.Create(new SKMemoryStream(bytes)) ?? throw new InvalidDataException("This is no picture");
        if (Math.Max(codec.Info.Width, codec.Info.Height) > largestSide) throw new InvalidDataException($"A picture of {codec.Info.Width} x {codec.Info.Height} is too large");
        using var bitmap = SKBitmap.Decode(codec) ?? throw new InvalidDataException("The picture is damaged");
        return SKImage.FromBitmap(bitmap);
    }
}
