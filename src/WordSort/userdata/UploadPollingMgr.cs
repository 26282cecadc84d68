using System.Collections;
using Engine;

namespace WordSort;

public enum eUploadType { UserAsset, GameGift }

/// <summary>Asks from time to time whether there is something for the lobby, and lets it be sent. Main thread only.</summary>
public sealed partial class UploadPollingMgr : SingletonBase<UploadPollingMgr>
{
    readonly record struct UploaderEntry(Func<bool>? NeedUpload, Action? ExecuteUpload);

    readonly OrderedDictionary<eUploadType, UploaderEntry> _uploaders = [];
    Routine? _coroutineOwner;

    /// <summary>By the server's clock, in milliseconds.</summary>
    long _lastUploadTime;

    UploadPollingMgr() { }

    /// <summary>Runs the step routine.</summary>
    public Component? _monoOwner { get; set; }

    /// <summary>Milliseconds between two rounds, unless the lobby's table says it.</summary>
    public long uploadInterval { get; set; } = 1000;

    public long GetUploadInterval() => ConfigHub.GetSystemConfigLoader().GetConfig()?.uploadTime is > 0 and var told ? told : uploadInterval;

    /// <summary>The first one of a type stays.</summary>
    public void RegisterUploader(eUploadType type, Func<bool>? needUpload, Action? executeUpload)
    {
        if (!_uploaders.TryAdd(type, new UploaderEntry(needUpload, executeUpload)))
            Debug.LogError($"UploadPollingMgr RegisterUploader Error: Duplicate uploadType {type}");
    }

    /// <summary>The first round comes after one interval.</summary>
    public void StartPolling()
    {
        StopPolling();
        _lastUploadTime = TimeHelper.GetServerTimeMs();
        _coroutineOwner = _monoOwner?.Run(Poll());
    }

    public void StopPolling()
    {
        _coroutineOwner?.Stop();
        _coroutineOwner = null;
    }

    IEnumerator Poll()
    {
        while (true)
        {
            try { Tick(); }
            catch (Exception failure) { Debug.LogError($"UploadPollingMgr Update Error: {failure}"); }
            yield return null;
        }
    }

    void Tick()
    {
        var now = TimeHelper.GetServerTimeMs();
        // After a corrected clock the last round may lie in the future.
        _lastUploadTime = Math.Min(_lastUploadTime, now);
        if (now - _lastUploadTime < GetUploadInterval() || !World.Current.Device.Network.Available) return;
        _lastUploadTime = now;
        foreach (var (type, entry) in _uploaders.ToArray())
        {
            try { CallInvoker(entry); }
            catch (Exception failure) { Debuger.LogError($"UploadPollingMgr OnUpdate CallInvoker {type} Error: {failure}"); }
        }
    }

    static void CallInvoker(UploaderEntry entry)
    {
        if (entry.NeedUpload?.Invoke() == true) entry.ExecuteUpload?.Invoke();
    }
}
