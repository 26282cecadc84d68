/*
 * Keeps tracking records in numbered encrypted files, ten to a file, and sends them to the lobby,
 * oldest file first. localTrackingInfoList mirrors the files by number: LoadFiles fills it,
 * SaveRecord appends to the highest number and rewrites that file, UploadAsync sends the lowest
 * and deletes it once no record is left. StartUploadTimer repeats the upload, and isRequesting
 * keeps two from overlapping. LoadFiles has to come before SaveRecord, which would otherwise begin
 * at file 1 and write over what an earlier run left there.
 */
using Engine;

namespace WordSort;

// The way of these events to a lobby that wants them. Until somebody begins it they stay lines in a file of this computer.
public sealed partial class CustomLevelEventTracking
{
    const string UploadLevelEventTrackingInfoTimeKey = "UploadLevelEventTrackingInfoTimeKey", FilePrefix = "CustomLevelTrack_";
    const int ReportInterval = 10, MaxTrackingInfoCountInFile = 10, FullLives = 999;

    /// <summary>
    /// Sorted by number, so First is the oldest file and Last the one being filled; sorted as text,
    /// 10 would come before 9.
    /// </summary>
    readonly SortedDictionary<int, List<TrackingInfo>> localTrackingInfoList = [];
    bool isRequesting;

    public static bool IsLaunched => true;

    static string Folder => $"{PathDefine.LevelEventTracking}{PathDefine.PartOfFileName(LoginMgr.Instance.deviceId)}/";
    static string NameOf(int file) => FilePrefix + file;

    /// <summary>Finds what an earlier run has left. An unreadable file has no records.</summary>
    public void LoadFiles()
    {
        localTrackingInfoList.Clear();
        if (!Directory.Exists(Folder)) return;
        foreach (var path in Directory.EnumerateFiles(Folder, FilePrefix + "*"))
            if (int.TryParse(Path.GetFileName(path.AsSpan())[FilePrefix.Length..], out var file)) localTrackingInfoList[file] = Read(path);
    }

    static List<TrackingInfo> Read(string path)
    {
        try { return Utils.ReadEncryptedFile(path) is { Length: > 0 } text ? JsonConvertUtils.FromJson<List<TrackingInfo>>(text) ?? [] : []; }
        catch (Exception failure)
        {
            Debuger.LogError($"{Path.GetFileName(path)} can't be read: {failure.GetType().Name}");
            return [];
        }
    }

    public void SaveRecord(TrackingInfo record)
    {
        // Begins a new file when there is none or the last holds ten records: with files 3 and 4,
        // and 4 full, the record goes into 5.
        if (localTrackingInfoList.Count == 0 || localTrackingInfoList.Last().Value.Count >= MaxTrackingInfoCountInFile)
            localTrackingInfoList[localTrackingInfoList.Count == 0 ? 1 : localTrackingInfoList.Last().Key + 1] = [];
        var (file, records) = localTrackingInfoList.Last();
        records.Add(record);
        Utils.WriteEncryptedFile(Folder, NameOf(file), JsonConvertUtils.ToJson(records));
    }

    public void StartUploadTimer()
    {
        // Dropped first, so that a second call replaces the timer rather than adding another.
        TimerUtil.Instance.RemoveEvent(UploadLevelEventTrackingInfoTimeKey);
        TimerUtil.Instance.AddEvent(UploadLevelEventTrackingInfoTimeKey, 1, -1, ReportInterval, () => UploadAsync().Forget("sending events of offers"));
    }

    /// <summary>The oldest file; what isn't taken is tried again.</summary>
    public async Task UploadAsync()
    {
        if (isRequesting || LoginMgr.Instance.IsOffline() || localTrackingInfoList.Count == 0) return;
        isRequesting = true;
        var (file, records) = localTrackingInfoList.First();
        try
        {
            // The count is kept because SaveRecord may add to this same list while the request
            // runs. With 4 sent and 1 added meanwhile, only the first 4 are removed and the fifth
            // is written back.
            var (request, sent) = (new TrackingRequest(), records.Count);
            request.tracking.AddRange(records);
            await LobbyApi.TrackEventLog(request).ToTask();
            records.RemoveRange(0, sent);
            if (records.Count > 0)
            {
                Utils.WriteEncryptedFile(Folder, NameOf(file), JsonConvertUtils.ToJson(records));
                return;
            }
            localTrackingInfoList.Remove(file);
            FileUtil.DeleteFileIfExists(Folder + NameOf(file));
        }
        catch (LobbyFailure failure) { Debuger.LogError($"LobbyApi.Tracking fail {file}: {failure.Message}"); }
        finally { isRequesting = false; }
    }

    /// <summary>A record with all that doesn't depend on what has happened.</summary>
    public static TrackingInfo NewRecord(int id, string name, string told)
    {
        // The player's state is read at the moment of the call; full lives are told as 999, not as
        // their number.
        var (device, levels) = (World.Current.Device.Info, UserAssetHub.LevelAsset);
        return new()
        {
            eventId = id, eventName = name, extInfo = told, eventTime = TimeHelper.GetServerTimeMs(), uuid = Guid.NewGuid().ToString("n"),
            userId = UserMgr.Instance.UserId, deviceId = LoginMgr.Instance.deviceId, os = KestDefine.OSVersion, osVersion = KestDefine.OSVersion,
            networkType = TrackMgr.GetNetworkType(), deviceBrand = device.Model, deviceModel = device.Model, appName = KestDefine.AppName, appId = KestDefine.AppName,
            appVersion = "1.0.0.0", lastLevel = levels.Level, coinNum = GoldMgr.Instance.Gold, liveNum = LifeMgr.Instance.IsFull ? FullLives : LifeMgr.Instance.Lives,
            country = LangUtility.GetRegion(), userGroup = levels.LevelScheme,
        };
    }
}
