/*
 * Turns game events into records, keeps them in files and uploads those files in the background.
 * Record checks the event id, adds the player's present state and stores the result through
 * TrackFiles. A repeating timer takes the oldest file, reads it, stamps its records and sends them
 * as one protobuf batch. The flag isRequesting and files.Sent link the timer to the callbacks, so
 * only one batch is under way at a time and a file is removed only after success.
 */
using System.Collections.Frozen;
using Engine;
using Kestrow;

namespace WordSort;

/// <summary>
/// Tells the lobby how gold and tools come and go: each event becomes a record, which is kept on the device until the lobby has taken it.
/// The files go there one by one, the oldest first.
/// </summary>
public sealed class GameTrackService : IBaseService
{
    internal const string TAG = "TrackService->";
    const string TrackInfoTimeKey = "TrackInfoTimeKey";

    /// <summary>Seconds.</summary>
    const int ReportInterval = 10;

    const int OtherSystem = 2, FullLives = 999;

    /// <summary>The events that the gateway takes.</summary>
    static readonly FrozenSet<string> whiteList = FrozenSet.Create(
        "2000124", "2000125", "2000126", "2000127", "2000141", "2000144", "400001", "300002", "400003", "400004", "100005", "100006", "101007",
        "401008", "401009", "401010", "301011", "401012", "401015", "101018", "101019", "101020", "101021", "101022", "101023", "101024", "101025",
        "101026", "101027", "401028", "101029", "101030", "101031", "101032", "300033", "100034", "400035", "300036", "100036", "100037", "400038",
        "400039", "1000001", "2000033");

    readonly TrackFiles files = new();
    /// <summary>
    /// Set when a batch is taken and cleared by success, by failure and by an exception in Upload.
    /// A path that left it set would stop all later uploads.
    /// </summary>
    bool isRequesting;

    public void Initialize()
    {
        // Files kept from an earlier run are loaded before the timer can look for the oldest one.
        files.Load();
        StartUploadTimer();
    }

    /// <param name="url">where it comes from</param>
    /// <param name="attributes">belong to the record from now on</param>
    public void Record(string url, string eventId, string eventName, EventType kind, Dictionary<string, AnyValue>? attributes)
    {
        // An id outside the list is logged and dropped, so a new event must be entered there
        // before it can be stored.
        if (!whiteList.Contains(eventId))
        {
            Debuger.LogError("事件id不在白名单中，无法上报埋点数据: " + eventId);
            return;
        }
        // A failure while building or storing costs this one record and is logged; the caller
        // never sees the exception.
        try { files.Add(BuildRecord(url, eventId, eventName, kind, attributes ?? [])); }
        catch (Exception failure) { Debuger.LogError(TAG + failure); }
    }

    static Buried BuildRecord(string url, string eventId, string eventName, EventType kind, Dictionary<string, AnyValue> attributes)
    {
        var (now, device) = (TimeHelper.GetServerTimeMs(), World.Current.Device);
        // These five names are reserved: Add throws on a key that exists already, so a caller who
        // passes "last_level" himself would lose the whole record.
        attributes.Add("last_level", new() { intValue = UserAssetHub.LevelAsset.Level });
        // Full lives are told as 999, whatever their real number; otherwise the count itself is
        // sent.
        attributes.Add("live_num", new() { intValue = LifeMgr.Instance.IsFull ? FullLives : LifeMgr.Instance.Lives });
        attributes.Add("coin_num", new() { intValue = UserAssetHub.PropAsset.GetPropCount(PropId.GOLD) });
        attributes.Add("country", new() { stringValue = LangUtility.GetRegion() });
        attributes.Add("user_group", new() { stringValue = UserAssetHub.LevelAsset.LevelScheme.ToString() });
        return new()
        {
            uuid = KestDefine.UUID, user_id = KestDefine.UserId, os = OtherSystem, os_version = KestDefine.OSVersion,
            event_time = now, doneAtTime = now, url = url, event_id = eventId, event_name = eventName, event_type = (int)kind,
            app_name = "Word Game", app_version = KestDefine.AppVersion, app_channel = KestDefine.AppChannel, app_env = (int)KestDefine.Env,
            network_type = GetNetworkType(device.Network.Kind), device_brand = device.Info.Model, device_model = device.Info.Model,
            ext_info = attributes, data_id = Guid.NewGuid().ToString("n"),
        };
    }

    static int GetNetworkType(NetworkKind kind) => kind switch
    {
        NetworkKind.Local => 2,
        NetworkKind.Mobile => 4,
        _ => 1,
    };

    // --- On their way

    void StartUploadTimer()
    {
        // Removing the old timer first keeps a repeated start from leaving two under the same key.
        TimerUtil.Instance.RemoveEvent(TrackInfoTimeKey);
        TimerUtil.Instance.AddEvent(TrackInfoTimeKey, 1, -1, ReportInterval, UploadOldestFile);
    }

    /// <summary>A batch that isn't taken is tried again, and later ones wait behind it.</summary>
    void UploadOldestFile()
    {
        // Remembers the batch in files.Sent before reading starts, because OnUploadSuccess gets no
        // argument and finds the file to remove there.
        if (isRequesting || LoginMgr.Instance.IsOffline() || files.Oldest is not { } batch) return;
        (isRequesting, files.Sent) = (true, batch);
        files.Read(batch, Upload);
    }

    void Upload(List<Buried> records)
    {
        try
        {
            // Set anew on each attempt, so a batch that waited has an upload_time later than its
            // event_time.
            var now = TimeHelper.GetServerTimeMs();
            foreach (var record in records) record.upload_time = now;
            var batch = new TrackData();
            batch.info.AddRange(records);
            GameTrackApi.UploadTrackData(Utils.SerializeProto(batch), OnUploadSuccess, OnUploadFail);
        }
        catch (Exception failure)
        {
            // When the upload can't even be started, neither callback can be relied on to free the
            // flag.
            isRequesting = false;
            Debuger.LogError($"UploadEventTrackingInfoAsync fail {failure} ");
        }
    }

    void OnUploadSuccess()
    {
        isRequesting = false;
        files.Remove(files.Sent!);
    }

    /// <summary>
    /// The file stays where it is, so a later tick of the timer takes it again.
    /// </summary>
    void OnUploadFail(string reason) => isRequesting = false;
}
