/*
 * Runs the chat's protocol on top of SocketBase, which calls in on connecting, disconnecting, each
 * fixed step and incoming bytes. Connecting sends Auth; its answer sets authed and starts the
 * heartbeat. Messages travel in two wrappers, a BusinessReq or BusinessRes inside a chat frame, so
 * reading unwraps both. Pushes wait in msgQueue, which a disconnect leaves as it is, until IMMgr
 * has started.
 */
using System.Globalization;
using Messages;

namespace WordSort;

/// <summary>The line of the chat: the player shows a token on it before anything else, and acknowledges each push. Once the chat has begun, it gets what was pushed.</summary>
public sealed class IMSocket : SocketBase
{
    const int AuthHead = 1000, HeartHead = 2000, ThisDevice = 1;

    static readonly PerWorldReference<IMSocket> instance = new();

    bool authed, autoConnect = true;

    public static IMSocket? Instance => instance.Value;

    /// <summary>What was pushed, in its order, until the chat begins.</summary>
    public Queue<PushMessages> msgQueue { get; } = [];

    /// <summary>
    /// A missing LoginMgr doesn't match the pattern, so null counts as not signed in.
    /// </summary>
    protected override bool MayConnect => autoConnect && !IMMgr.Instance.HasNoToken && LoginMgr.Instance is { isLogined: true, isTopped: false };

    protected override void Created()
    {
        base.Created();
        instance.Value = this;
        Url = GameDefine.GetImSocketUrl();
    }

    public void SetAutoConnect(bool wanted) => autoConnect = wanted;
    /// <summary>
    /// An open socket isn't enough: this stays false until the answer to Auth has come.
    /// </summary>
    public bool IsConnected() => authed && socketStatus == SocketStatus.Connected;

    protected override void OnConnected()
    {
        base.OnConnected();
        authed = false;
        // Without a token no Auth goes out, so authed stays false although the socket is open.
        if (IMMgr.Instance.HasNoToken)
        {
            Debug.LogError("Socket->OnConnected imToken is null or empty");
            return;
        }
        var auth = new Auth
        {
            appid = GameDefine.GetAppId(),
            uid = LoginMgr.Instance.LoginInfo.Value.userId,
            token = IMMgr.Instance.ImToken,
            clientVer = GameDefine.InsideVersion,
            deviceType = ThisDevice,
            deviceNo = LoginMgr.Instance.deviceId,
            language = ((int)LangMgr.Instance.CurLang).ToString(CultureInfo.InvariantCulture),
            pts = IMMgr.Instance.pts,
        };
        Ask(AuthHead, MessageBytes.Write(auth), ChatCommand.Auth);
    }

    protected override void OnDisConnected()
    {
        base.OnDisConnected();
        authed = false;
    }

    /// <summary>
    /// IsStarted is tested first and before each batch: the other way round, TryDequeue would take
    /// out a batch that nobody gets.
    /// </summary>
    protected override void FixedStep()
    {
        base.FixedStep();
        while (IMMgr.Instance.IsStarted && msgQueue.TryDequeue(out var batch)) IMMgr.Instance.OnPush(batch);
    }

    protected override void OnSendHeart() => Ask(HeartHead, [], ChatCommand.Heartbeat);

    /// <summary>
    /// The local time in milliseconds serves as the frame's id.
    /// </summary>
    void Ask(int head, byte[] body, byte command) =>
        SendFrame(TimeHelper.GetLocalTimeMs(), MessageBytes.Write(new BusinessReq { msghead = head, body = body }), ChatFrame.Request, command);

    void SendFrame(long id, byte[] body, byte direction, byte command) => SendMessage(IMHelper.PackFrame(id, body, direction, command, flag: 0));

    protected override void HandleBinary(byte[] message)
    {
        var frame = ChatFrame.Read(message);
        switch (frame.Command)
        {
            case ChatCommand.Push:
                msgQueue.Enqueue(Utils.DeserializeProto<PushMessages>(Utils.DeserializeProto<BusinessReq>(frame.Body).body));
                // Carries the id of the pushed frame, not a new one as in Ask, so the two can be
                // matched. It comes after the queueing: if reading the push throws, nothing is
                // acknowledged.
                SendFrame(frame.Id, MessageBytes.Write(new BusinessRes()), ChatFrame.Response, ChatCommand.Push);
                break;
            case ChatCommand.Heartbeat:
                IMHelper.SyncServerTime(Answer<HeartbeatRes>().svr_time);
                heartTime = 0;
                break;
            case ChatCommand.Auth:
                IMHelper.SyncServerTime(Answer<AuthRes>().svr_time);
                authed = true;
                StartHeart();
                break;
        }

        T Answer<T>() where T : class, ProtoBuf.IExtensible, new() => Utils.DeserializeProto<T>(Utils.DeserializeProto<BusinessRes>(frame.Body).body);
    }
}
