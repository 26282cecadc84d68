using System.Collections.Frozen;

namespace WordSort;

/// <summary>
/// What the lobby must hear of one kind of activity, in files until it has taken it. Most kinds have a single file, which always tells the
/// latest; one that must not lose an older record gives each a number. They belong to the identity that wrote them.
/// </summary>
/// <param name="send">null for a record that has nothing to say: it goes</param>
public sealed class ActivityFiles<T>(ActivityCfgType kind, Func<T, Task?> send) where T : BaseOfflineData, new()
{
    Task<bool>? sending;

    /// <summary>The lobby's codes for what it will never take.</summary>
    public IReadOnlySet<int> RefusedForGood { get; init; } = FrozenSet<int>.Empty;

    public bool HasOfflineFiles => Files().Count > 0;

    /// <param name="number">none for a kind with a single file</param>
    public string PathOf(int? number = null) => $"{ActivityFolder.Path}{Prefix}{number}";

    string Prefix => $"{ActivityFolder.RewardPrefix}.{PathDefine.PartOfFileName(LoginMgr.Instance.deviceId)}.{kind}";

    /// <summary>A new record where there is none, or only a damaged one.</summary>
    public T ReadOfflineData(int? number = null) => Read(PathOf(number));

    /// <summary>Takes the place of the record with that number.</summary>
    /// <returns>whether it is kept now</returns>
    public bool WriteOfflineData(T record, int? number = null) => Marked("Encrypt", () => BaseOfflineData.WriteFile(PathOf(number), record));

    static T Read(string path) => Marked("Decrypt", () => BaseOfflineData.ReadFile<T>(path));

    static TResult Marked<TResult>(string what, Func<TResult> step)
    {
        var name = $"{typeof(T).Name} {what}";
        TimeBreakPoint.Begin(name);
        try { return step(); }
        finally { TimeBreakPoint.End(name); }
    }

    /// <summary>Sends what waits, the oldest first, also what is written meanwhile. Who asks while that goes on waits for the same end.</summary>
    /// <returns>whether the lobby knows everything now</returns>
    public Task<bool> SyncOfflineRecords()
    {
        if (sending is { IsCompleted: false }) return sending;
        var login = LoginMgr.Instance;
        return login.IsOffline() || login.isLogining ? Task.FromResult(false) : sending = SendAll();
    }

    async Task<bool> SendAll()
    {
        try
        {
            while (Files() is [var oldest, ..])
            {
                var sent = File.ReadAllBytes(oldest);
                await Deliver(Read(oldest));
                // What was written during the request is still to be sent. Only the bytes tell: a stamp may be corrected.
                if (FileUtil.ReadAllBytesIfExists(oldest) is { } now && now.AsSpan().SequenceEqual(sent)) File.Delete(oldest);
            }
            return true;
        }
        catch (Exception failure)
        {
            Debuger.LogError($"{typeof(T).Name} UploadFile Exception: {failure.Message}");
            return false;
        }
    }

    async Task Deliver(T record)
    {
        if (record.timestamp == 0 || send(record) is not { } answer) return;
        try { await answer; }
        catch (LobbyFailure failure) when (failure.Error is { } refusal && RefusedForGood.Contains(refusal.Code)) { }
    }

    List<string> Files()
    {
        if (!Directory.Exists(ActivityFolder.Path)) return [];
        var start = Prefix;
        return [.. Directory.EnumerateFiles(ActivityFolder.Path, start + "*").Where(path => Number(path) >= -1).OrderBy(Number)];

        // A file that is being written ends in something else.
        int Number(string path) => Path.GetFileName(path.AsSpan())[start.Length..] is { Length: > 0 } number
            ? int.TryParse(number, out var known) && known >= 0 ? known : -2
            : -1;
    }
}

/// <summary>Where the <see cref="ActivityFiles{T}"/> of all kinds lie.</summary>
public static class ActivityFolder
{
    public const string RewardPrefix = "vornik.ActivityReward";

    public static string Path => PathDefine.Events + "Activity/";

    /// <summary>For a player whose results no longer count.</summary>
    public static void DeleteOfflineFiles() => FileUtil.Try("DeleteOfflineFiles failed. exception = ", () => FileUtil.ClearDirectory(Path));
}
