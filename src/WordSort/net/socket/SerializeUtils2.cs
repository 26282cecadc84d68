using Engine;
using ProtoBuf;
using wordmsg.game;
using wordmsg.pay;
using wordmsg.rank;
using wordmsg.user;

namespace WordSort;

/// <summary>
/// Writes and reads each kind of message and record that the sign-in needs once, in the background: the first message of a process takes
/// more than a tenth of a second, and that of each kind some milliseconds, which would else be missing in a frame.
/// </summary>
public static class SerializeUtils2
{
    sealed class State
    {
        public readonly Lock _gate = new();
        public int _interval = 20;
        public CancellationTokenSource? _cts;
    }

    static readonly PerWorld<State> state = new(() => new());

    static readonly Action[] steps =
    [
        // Answers
        Read<LoginReply>, Read<GameQueryResponse>, Read<UserActivityResponse>, Read<ActivityStartResponse>, Read<VoidResponse>,
        Read<GameInitQueryResponse>, Read<GameLevelQueryResponse>, Read<CreateBusinessTokenResponse>, Read<UploadRequest>, Read<UploadResponse>,
        Read<CurrentSeasonResponse>, Read<QuerySeasonResponse>, Read<UserSeasonQueryResponse>, Read<CreateUserSeasonResponse>, Read<QueryReply>,
        Read<FaqInfoReply>, Read<FileUploadUrlReply>, Read<RedPointReply>, Read<UserInGuildResponse>, Read<CreateGuildResponse>,
        Read<GuildListResponse>, Read<GuildDetailResponse>, Read<SearchGuildResponse>, Read<JoinGuildResponse>, Read<CreateHelpResponse>,
        Read<GiftReceiveResponse>, Read<PullGroupMsgHistoryReply>, Read<GroupChatReply>, Read<ImGetTokenResponse>, Read<ItemQueryResponse>,
        Read<VersionConfigResponse>, Read<CsAllowedReply>, Read<GamePuzzleLevelQueryResponse>, Read<UserDressAssetResponse>,
        Read<UserChapterQueryResponse>, Read<PlayerResponse>,

        // Requests
        Write<DeviceLoginReq>, Write<AppleIdLoginReq>, Write<FacebookLoginReq>, Write<LoginReq>, Write<GameQueryRequest>, Write<PlayerRequest>,
        Write<UserActivityReq>, Write<ActivityReq>, Write<SyncRewardReq>, Write<GameLevelQueryRequest>, Write<CreateBusinessTokenRequest>,
        Write<UploadRequest>, Write<QuerySeasonRequest>, Write<OnlineDurationRequest>, Write<ChangeNicknameReq>, Write<ChangeSexReq>,
        Write<ChangeLanguageReq>, Write<ChangeNoticeReq>, Write<CreateGuildRequest>, Write<UpdateGuildRequest>, Write<GuildDetailRequest>,
        Write<SearchGuildRequest>, Write<JoinGuildRequest>, Write<QuitGuildRequest>, Write<ManageGuildRequest>, Write<CreateHelpRequest>,
        Write<HelpOtherRequest>, Write<GiftReceiveReq>, Write<PullGroupMsgHistoryReq>, Write<GroupChatReq>, Write<ImGetTokenRequest>,
        Write<GamePuzzleLevelQueryRequest>,

        // What is kept on the device
        Keep<GameQueryInfo.GameDoubleInfo>, Keep<GameLocalInfo>, Keep<GameQueryInfo.GameRecordInfo>, Keep<GameQueryInfo.VitalityGiftInfo>,
        Keep<GameQueryInfo.GoldInfo>, Keep<HomeData>, Keep<GameQueryInfo.VitalityInfo>, Keep<LoginInfo>, Keep<SDKLoginInfo>,
        Keep<List<GameQueryInfo.UserUnlockRewardInfo>>, Keep<List<GameQueryInfo.UserPropsInfo>>, Keep<List<GameInitQueryInfo.GameContinueInfo>>,
        Keep<GameInitQueryInfo.AreaSchemeInfo>, Keep<GameInitQueryInfo.LevelDiffInfo>, Keep<WordMapData>,
    ];

    /// <summary>Started, and not stopped since.</summary>
    public static bool IsPreparing => state.Value._cts != null;

    /// <param name="interval">milliseconds between two steps; below 0 it stays as it was</param>
    public static void StartPrepare(int interval = -1)
    {
        var own = state.Value;
        lock (own._gate)
        {
            if (own._cts != null) return;
            if (interval >= 0) own._interval = interval;
            own._cts = new CancellationTokenSource();
            var (pause, stop) = (own._interval, own._cts.Token);
            Task.Run(() => PrepareAll(pause, stop)).Forget("readying the messages");
        }
    }

    /// <summary>Ends it after the step that it is at.</summary>
    public static void StopPrepare()
    {
        var own = state.Value;
        lock (own._gate)
        {
            own._cts?.Cancel();
            own._cts = null;
        }
    }

    static async Task PrepareAll(int pause, CancellationToken stop)
    {
        foreach (var step in steps)
        {
            step();
            await Task.Delay(pause, stop);
        }
    }

    static void Read<T>() where T : class, IExtensible, new() => Utils.DeserializeProto<T>([]);
    static void Write<T>() where T : class, IExtensible, new() => Utils.SerializeProto(new T());
    static void Keep<T>() where T : new() => JsonConvertUtils.FromJson<T>(JsonConvertUtils.ToJson(new T()));
}
