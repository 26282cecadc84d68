using Engine;
using ProtoBuf;
using wordmsg.activity;
using wordmsg.game;
using wordmsg.profile;
using wordmsg.rank;
using wordmsg.store;
using wordmsg.user;

namespace WordSort;

/// <summary>
/// Writes each kind of message that the game sends once, in the background: the first message of a process takes more than a tenth of a
/// second, and that of each kind some milliseconds, which would else be missing in a frame. Answers are read on other threads anyway.
/// </summary>
public static partial class SerializeUtils2
{
    sealed class State
    {
        public readonly Lock _gate = new();
        public int _interval = 20;
        public CancellationTokenSource? _cts;
    }

    static readonly PerWorld<State> state = new(() => new());

    /// <summary>In the order in which the game needs them. What a message holds is a kind of its own, and so these are full.</summary>
    static readonly Action[] steps =
    [
        Write<DeviceLoginReq>, Read<LoginReply>,

        // After the sign-in
        Write<UpdateAvatarReq>, Write<LabelRequest>, Write<LevelResourceReq>, Write<UserGoldBankRequest>, Write<UserProfileQueryRequest>,
        Write<wordmsg.user.ChangeNoticeReq>, Write<WinSteakQueryUserCurrentWinSteakReq>, Write<WinSteakQueryUserIndexReq>, Write<QueryAdRequest>,
        Write<UserDesignerReq>, Write<UpdateLangReq>, Write<UploadOnlineDurationReq>, Write<MessageBox.Heartbeat>, Read<MessageBox.UserMessageEnvelope>,

        // What the player owns and does
        () => Utils.SerializeProto(new UploadGameLevelReq { archive = new() { data = new() } }),
        () => Utils.SerializeProto(new UploadPropAssetsReq { archive = new() { data = [new()] } }),
        () => Utils.SerializeProto(new UploadDailyLevelReq
        {
            archive = new() { data = new() { calendarData = new() { calendar = [new() { month_days = { [1] = new() } }], record = [new() { month_rewards = { [1] = new() } }] } } },
        }),
        () => Utils.SerializeProto(new UploadDailyADReq { archive = new() }),
        () => Keep(new UploadOfflineData { syncReward = new() }), () => Keep(new PiggyBankOfflineData { syncData = new() }),
        () => Keep(new DesignerOfflineData { syncData = new() { reward = new() } }), Write<UpdatePurchaseStateRequest>,

        // What he looks at
        () => Utils.SerializeProto(new PlayerRequest { page = new() }), () => Utils.SerializeProto(new WinSteakRankPageReq { page = new() }),
    ];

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
    static void Keep<T>(T record) where T : BaseOfflineData, new() => Utils.DeserializeProto<T>(Utils.SerializeProto(record));
    static void Write<T>() where T : class, IExtensible, new() => Utils.SerializeProto(new T());
}
