using System.Collections;
using Engine;

namespace WordSort;

/// <summary>Where a table's text may come from.</summary>
public enum eConfigResType { LocalAndCdn, OnlyLocal, OnlyCdn }

/// <summary>
/// One table: the copy that came with the game until a newer one is published. A text takes the place of another only after it was
/// read as that table. Workers get a text and give back a table; all else is the main thread's, which therefore never waits for them.
/// </summary>
public abstract partial class LoaderBase<T>(int fileType, string tableName) : ILoader where T : class
{
    const int Retries = 3;

    IEnumerator<string>? texts;

    /// <summary>The text that is to become the table; null when none is left.</summary>
    string? untried;

    /// <summary>Downloads so far, and the last of them that became the table.</summary>
    int asked, used;

    protected T? Config { get; private set; }

    /// <summary>The version of the copy that the device holds; 0 = only the built-in one.</summary>
    protected long CurVersion { get; private set; }

    public int GetFileType() => fileType;
    public string GetTableName() => tableName;
    public virtual string GetTag() => GetType().FullName + "--->";

    /// <summary>Ends in "/", as the address does.</summary>
    protected abstract string GetCacheDir();
    protected abstract string GetDownloadUrl();
    protected virtual eConfigResType GetResType() => eConfigResType.LocalAndCdn;

    /// <summary>There is a new table.</summary>
    protected virtual void OnParsed() { }

    protected virtual void OnDownloadFail(long code, string message) => LogError(message);

    protected void LogError(string text) => Tables.LogError(GetTag() + text);

    internal virtual TableSet Tables => ConfigMgr.Instance.Tables;

    /// <summary>Null only when there is no text for it.</summary>
    public T? GetConfig()
    {
        EnsureLoaded();
        return Config;
    }

    // --- The first table

    public void Initialize(long version) => (CurVersion, texts) = (version, null);

    public IEnumerator Load()
    {
        Begin();
        while (Config == null && untried is { } text)
        {
            var parsing = World.Current.Workers.Run(() => Parse(text));
            yield return parsing;
            Take(parsing.Result);
        }
    }

    public void EnsureLoaded()
    {
        Begin();
        while (Config == null && untried is { } text) Take(Parse(text));
    }

    void Begin()
    {
        if (Config != null || texts != null) return;
        texts = Texts().GetEnumerator();
        Next();
    }

    void Next() => untried = texts!.MoveNext() ? texts.Current : null;

    /// <summary>From a worker, or from the main thread that could not wait for it: the first one counts.</summary>
    void Take(T? table)
    {
        if (Config != null) return;
        if (table != null) Use(table);
        else Next();
    }

    /// <summary>The best one first; asked for the next when one was no table.</summary>
    IEnumerable<string> Texts()
    {
        var source = GetResType();
        if (CurVersion != 0 && source != eConfigResType.OnlyLocal)
        {
            if (Read("LoadJsonByCdnFile", () => Utils.ReadEncryptedFile(GetCacheDir() + FileName(CurVersion))) is { Length: > 0 } kept) yield return kept;
            LogError("LoadJsonByCdnFile 配置文件加载失败");
            // The next announcement brings it again.
            CurVersion = 0;
            Tables.SaveVersion(fileType, 0);
            if (source != eConfigResType.OnlyCdn) LogError("LoadJsonByCdnFile 尝试切换为本地配置文件加载补救");
        }
        if (source == eConfigResType.OnlyCdn) yield break;
        if (Read("LoadJsonByResource", () => ResourcesManager.Instance.LoadConfig(ConfigMgr.ResourcesPath + tableName)) is { Length: > 0 } builtIn)
            yield return builtIn;
        LogError($"本地配置文件加载失败，请检查配置文件是否存在于Resources/{ConfigMgr.ResourcesPath}目录下");
    }

    string? Read(string doing, Func<string?> read)
    {
        try { return read(); }
        catch (Exception failure)
        {
            LogError($"{doing} Exception: {failure}");
            return null;
        }
    }

    /// <summary>Null when the text is no such table. Safe on every thread.</summary>
    T? Parse(string text)
    {
        try { return TableText.Parse<T>(text); }
        catch (Exception failure)
        {
            LogError("ParseJson Error:" + failure);
            return null;
        }
    }

    void Use(T table)
    {
        Config = table;
        try { OnParsed(); }
        catch (Exception failure) { LogError("ParseJson Error:" + failure); }
    }

    // --- Published ones

    public virtual void CheckConfig(long newVersion, long localVersion)
    {
        if (newVersion != localVersion) DownLoadCfg(newVersion);
    }

    protected void DownLoadCfg(long version)
    {
        var (name, order) = (FileName(version), ++asked);
        ConfigDownloadMgr.Instance.AddTask(new ConfigDownLoadTask(GetTag(), GetDownloadUrl() + name, name,
            (content, _) => CoroutineMgr.Instance.Invoke(OnDownloadSuccess(content, version, order)), OnDownloadFail, Retries));
    }

    IEnumerator OnDownloadSuccess(string content, long version, int order)
    {
        var parsing = World.Current.Workers.Run(() => Parse(content));
        yield return parsing;
        // One that was asked for later may have been faster.
        if (parsing.Result is not { } table || order < used) yield break;
        used = order;
        if (IsKept(version)) Keep(content, version);
        else LogError("DownLoadCfg SuccessCall 版本号小于当前版本号 fileName:" + FileName(version));
        Use(table);
    }

    /// <summary>An older table than the device's own serves until the game ends.</summary>
    protected virtual bool IsKept(long version) => version > CurVersion;

    /// <summary>Killed at any point, the game finds a version and its table at the next start.</summary>
    void Keep(string content, long version)
    {
        var name = FileName(version);
        if (!Write(GetCacheDir(), name, content)) return;
        CurVersion = version;
        if (!Tables.SaveVersion(fileType, version)) return;
        foreach (var old in Directory.GetFiles(GetCacheDir(), tableName + "_*"))
            if (Path.GetFileName(old) != name) FileUtil.Try("DownLoadCfg SuccessCall Error:", () => File.Delete(old));
    }

    protected virtual bool Write(string folder, string name, string text) => Utils.WriteTextFile(folder, name, text);

    string FileName(long version) => $"{tableName}_{version}";
}
