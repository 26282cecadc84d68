using System.Text.Json;
using Engine;
using static WordSort.PathDefine;

namespace WordSort;

/// <summary>The chat of guilds: <see cref="Init"/> opens its store, and <see cref="StartChat"/> its line to the lobby. Nobody does so yet.</summary>
public sealed partial class IMMgr : Singleton<IMMgr>
{
    /// <summary>Milliseconds.</summary>
    const long _tokenExpireDuration = 82_800_000;

    /// <summary>Whole days without the player; what was said before is of no interest then.</summary>
    const int LongestAbsence = 30;

    LiteDBHelper? dbHelper;
    long imTokenPullTime;
    bool isGettingToken;

    /// <summary>Empty until the lobby has given one. Never log it.</summary>
    public string ImToken { get; set; } = "";

    /// <summary>The number of the last push.</summary>
    public long pts { get; set; }

    public bool HasNoToken => ImToken == "";

    /// <summary>What is pushed is wanted.</summary>
    public bool IsStarted { get; private set; }

    static string DeviceId => LoginMgr.Instance.deviceId;

    /// <summary>For each player anew.</summary>
    public void Init()
    {
        DisconnectChat();
        IsStarted = false;
        dbHelper?.Dispose();
        dbHelper = new LiteDBHelper(LiteDBConnectionString);
        ClearToken();
        (pts, unReadNum) = (0, 0);
        imMsgs.Clear();
        EventManager.Instance.onTopped.RemoveListener(DisconnectChat);
        EventManager.Instance.onTopped.AddListener(DisconnectChat);
        EventManager.Instance.OnWordBackToLobby.RemoveListener(OnBackFromLevel);
        EventManager.Instance.OnWordBackToLobby.AddListener(OnBackFromLevel);
    }

    /// <summary>Who came and went is old news once the home page shows itself anew.</summary>
    void OnBackFromLevel(LevelCompleteData result)
    {
        if (result.levelType != WordLevelType.Daily) RemoveMemberMessages();
    }

    public override void Release()
    {
        dbHelper?.Dispose();
        dbHelper = null;
    }

    // --- The token

    public void ClearToken() => (ImToken, imTokenPullTime) = ("", 0);
    public bool IsTokenExpired() => HasNoToken || TimeHelper.GetServerTimeMs() - imTokenPullTime >= _tokenExpireDuration;

    public async Task RequestToken()
    {
        if (isGettingToken) return;
        isGettingToken = true;
        try
        {
            ImToken = (await LobbyApi.GetImToken(new()).ToTask()).result;
            imTokenPullTime = TimeHelper.GetServerTimeMs();
            // Until the chat's server tells its own time.
            IMHelper.SyncServerTime(TimeHelper.GetLocalTimeMs());
        }
        catch (LobbyFailure failure) { Debuger.LogError("GetImToken Exception:" + failure.Message); }
        finally { isGettingToken = false; }
    }

    // --- The line

    /// <summary>Shows what was kept, and listens to what is new.</summary>
    public void StartChat()
    {
        InitMessages();
        if (IsTokenExpired()) RequestToken().Forget("asking for the chat's token");
        IsStarted = true;
        (IMSocket.Instance ?? MBSocket.Instance!.Owner.Add<IMSocket>()).SetAutoConnect(true);
    }

    public void DisconnectChat()
    {
        IMSocket.Instance?.SetAutoConnect(false);
        IMSocket.Instance?.DisConnect();
    }

    // --- What was kept

    public void InitMessages()
    {
        try
        {
            ResetAfterAbsence();
            LoadRecord();
            LoadMessages();
            LoadUserCache();
        }
        catch (Exception failure) { Debuger.LogError("InitMsg Exception:" + failure); }
    }

    void ResetAfterAbsence()
    {
        if (dbHelper == null || LoginMgr.Instance.GetDaysSinceLastLogin() < LongestAbsence) return;
        imMsgs.Clear();
        ResetRecord();
        dbHelper.Execute($"DELETE {TableName.IMMessage} WHERE deviceId = @0", DeviceId);
        EventDefine.RefreshIMRed.Invoke();
    }

    /// <summary>Who has none yet gets one: without it nothing of his would be remembered.</summary>
    void LoadRecord()
    {
        if (dbHelper == null) return;
        var record = dbHelper.Find<IMRecordTable>(TableName.IMRecord, "deviceId", DeviceId).FirstOrDefault();
        if (record == null) dbHelper.InsertRecord(record = new() { deviceId = DeviceId });
        (pts, miniId, unReadNum) = (record.pts, record.miniId, record.unReadNum);
    }

    void LoadMessages()
    {
        imMsgs.Clear();
        foreach (var row in (dbHelper?.Find<IMMessageTable>(TableName.IMMessage, "deviceId", DeviceId) ?? []).OrderBy(row => row.timestamp))
            if (TryRead(() => new IMMessage(row.type, row.msgContent)) is { } message && !FilterIncoming(message)) imMsgs.Add(message);
        TrimMessages();
        EventDefine.RefreshIMRed.Invoke();
    }

    /// <summary>One that can't be read costs only itself.</summary>
    static IMMessage? TryRead(Func<IMMessage> read)
    {
        try { return read() is { msgContent: not null } known ? known : null; }
        catch (JsonException damage)
        {
            Debuger.LogError("A chat message that can't be read: " + damage.Message);
            return null;
        }
    }

    void ChangeRecord(params (string Field, LiteDB.BsonValue Value)[] changes) => dbHelper?.BuildUpdate(TableName.IMRecord, "deviceId", DeviceId, changes);

    void ResetRecord()
    {
        (pts, miniId, unReadNum) = (0, 0, 0);
        ChangeRecord((nameof(pts), 0L), (nameof(miniId), 0L), (nameof(unReadNum), 0));
    }
}
