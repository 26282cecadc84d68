namespace WordSort;

/// <summary>A bundle and the address, or the file, that it came from.</summary>
/// <param name="ab">null when its file could not be read</param>
public class BaseBundle(string url, AssetBundle? ab)
{
    public string url { get; } = url;
    public AssetBundle? ab { get; } = ab;
}

public sealed class HeadBundle(string url, AssetBundle? ab, int skinId) : BaseBundle(url, ab)
{
    public int skinId { get; } = skinId;
}

/// <summary>Bundles by their address, whose part from "?" on doesn't count. What was downloaded once is read from the device afterwards.</summary>
public sealed class AssetBundleManager : GameMainSingleton<AssetBundleManager>
{
    const string BuiltIn = "AssetBundles/";

    readonly Dictionary<string, BaseBundle> m_bundles = [];

    /// <summary>Null while the bundle is on its way: <see cref="EventManager.onLoadBundle"/> tells when it is there.</summary>
    public BaseBundle? LoadBundle(string url)
    {
        if (m_bundles.TryGetValue(NameOf(url), out var known)) return known;
        var loadUrl = GetLoadUrl(url);
        AssetDownloadManager.Instance.StartRequest(loadUrl, (bytes, bundle) => OnBundleDownloaded(url, loadUrl, bytes, bundle), null, release: true);
        return null;
    }

    /// <summary>That of the saved file, when there is one.</summary>
    public string GetLoadUrl(string url) => File.Exists(FileOf(url)) ? FileUtil.ToFileUrlDouble(FileOf(url)) : url;

    public void SaveABToFolder(string url, byte[] bytes) => FileUtil.PasteFile(FileOf(url), bytes);
    public void SaveBundle(string url, BaseBundle bundle) => m_bundles[NameOf(url)] = bundle;
    public bool ContainsBundle(string url) => m_bundles.ContainsKey(NameOf(url));
    public void ClearData() => m_bundles.Clear();

    /// <summary>From a file of the game itself.</summary>
    public BaseBundle LoadAssetBundle(string folder, string name)
    {
        var path = folder + name;
        if (m_bundles.TryGetValue(path, out var known)) return known;
        return m_bundles[path] = new BaseBundle(path, FileUtil.ReadAllBytes(path) is { } bytes ? AssetBundle.Read(bytes) : null);
    }

    public T? LoadAssetBundleFile<T>(BaseBundle? bundle, string assetName) where T : class => bundle?.ab?.Load(assetName) as T;
    public T? LoadAssetBundleFile<T>(string bundleName, string assetName) where T : class => LoadAssetBundleFile<T>(LoadAssetBundle(BuiltIn, bundleName), assetName);

    void OnBundleDownloaded(string url, string loadUrl, byte[] bytes, AssetBundle? bundle)
    {
        if (loadUrl == url) SaveABToFolder(url, bytes);
        var loaded = new BaseBundle(url, bundle);
        SaveBundle(url, loaded);
        EventManager.Instance.onLoadBundle.Invoke(loaded);
    }

    static string NameOf(string url) => url.Split('?')[0];

    /// <summary>By the whole path, for many end alike, and without the server, which may have another address tomorrow.</summary>
    static string FileOf(string url) => PathDefine.Updates + PathDefine.FileName(Uri.TryCreate(url, UriKind.Absolute, out var address) ? address.PathAndQuery : url);
}

public static class AssetBundleHelper
{
    /// <summary>Deletes a saved bundle, wherever it lies in the folder.</summary>
    public static void DeleteBundleFile(string fileName)
    {
        try
        {
            if (!Directory.Exists(PathDefine.Updates)) return;
            if (Directory.EnumerateFiles(PathDefine.Updates, "*", SearchOption.AllDirectories).FirstOrDefault(file => Path.GetFileName(file) == fileName) is { } found) File.Delete(found);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException) { Debuger.LogError("DeleteAssetBundle Fail" + failure.Message); }
    }
}
