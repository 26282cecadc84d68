using Engine;

namespace WordSort;

/// <summary>Downloads bundles and other files. All who ask for an address before its turn share the download.</summary>
public sealed class AssetDownloadManager : GameMainSingleton<AssetDownloadManager>
{
    const int LongestSeconds = 300, LargestFile = 64 << 20;
    const string LocalFile = "file://";

    readonly HttpClient client = World.Current.Device.Network.OpenHttp(TimeSpan.FromSeconds(LongestSeconds), LargestFile);
    readonly Dictionary<string, DownLoadHelperData> m_inRequest = [];
    readonly Dictionary<string, AssetBundle> m_assetBundles = [];

    /// <param name="onSuccess">gets the bytes and, when one was asked for, the bundle</param>
    /// <param name="release">the bytes are a bundle</param>
    public void StartRequest(string url, Action<byte[], AssetBundle?>? onSuccess, Action<string>? onError, bool release)
    {
        if (!m_inRequest.TryGetValue(url, out var data)) m_inRequest[url] = data = new DownLoadHelperData(url, release);
        data.successCallBack += onSuccess;
        data.errorCallBack += onError;
    }

    /// <summary>The next request for a bundle reads it anew.</summary>
    public void ClearData() => m_assetBundles.Clear();

    protected override void Frame()
    {
        base.Frame();
        if (m_inRequest.Count == 0) return;
        var next = m_inRequest.First().Value;
        m_inRequest.Remove(next.url);
        DownloadAsync(next).Forget("downloading " + next.url);
    }

    protected override void Destroyed()
    {
        client.Dispose();
        base.Destroyed();
    }

    async Task DownloadAsync(DownLoadHelperData data)
    {
        var (url, isLocal) = (data.url, data.url.StartsWith(LocalFile, StringComparison.Ordinal));
        byte[] bytes;
        try { bytes = isLocal ? await World.Current.Workers.Run(() => ReadSaved(url[LocalFile.Length..])) : await client.GetByteArrayAsync(url); }
        catch (Exception failure)
        {
            Signal.Raise(data.errorCallBack, failure.Message);
            return;
        }
        var bundle = m_assetBundles.GetValueOrDefault(url);
        if (data.release && bundle == null)
        {
            bundle = await World.Current.Workers.Run(() => AssetBundle.Read(bytes));
            if (bundle == null)
            {
                Debug.LogError("assetbunlde is null");
                // It is downloaded again.
                if (isLocal) AssetBundleHelper.DeleteBundleFile(Path.GetFileName(url));
                return;
            }
            m_assetBundles[url] = bundle;
        }
        Signal.Raise(data.successCallBack, bytes, bundle);
    }

    static byte[] ReadSaved(string path) => Path.GetFullPath(path).StartsWith(Path.GetFullPath(PathDefine.Updates), StringComparison.Ordinal)
        ? File.ReadAllBytes(path) : throw new UnauthorizedAccessException("Only saved bundles are read");
}

/// <summary>A download that waits for its turn, and all who asked for it.</summary>
public sealed class DownLoadHelperData(string url, bool release)
{
    public string url { get; } = url;
    public bool release { get; } = release;
    public Action<byte[], AssetBundle?>? successCallBack;
    public Action<string>? errorCallBack;
}

/// <summary>An entry in a list of updates.</summary>
public class UpdateItem
{
    public string Path = "", MD5 = "";
    public int Priority;
    public List<int> AttachModules = [];
}

public sealed class UpdateInfoItem : UpdateItem
{
    public string FilePath = "";
}
