using System.Collections.Concurrent;
using System.Collections.Frozen;
using System.Net.Http.Headers;
using Engine;
using Messages;

namespace WordSort;

/// <summary>
/// The one way of requests to the lobby. Each is sent at once, on another thread; the answers come back to the main thread, a few at
/// each step, so that a burst of them costs no frame.
/// </summary>
public sealed partial class HttpRequestMgr : GameMainSingleton<HttpRequestMgr>
{
    const string Tag = "Net--->";

    /// <summary>For who isn't signed in yet, by path.</summary>
    static readonly FrozenSet<string> open = FrozenSet.Create(
        "getTime", "api/WordUserService/active", "api/WordUserService/GetDomain", "api/WordUserService/loginByDevice", "api/WordUserService/loginByAppleId",
        "api/WordUserService/loginByFacebook", "api/WordUserService/loginByFbJwt", "api/WordUserService/login");

    readonly ConcurrentQueue<HttpExchange> m_messageList = [];
    readonly List<HttpExchange> m_sendingRequests = [];
    readonly NetStatus status = new();
    HttpClient http = null!;
    long nonceIndex = 10000;
    int maxResCount = 4;

    /// <summary>No request waits for its answer.</summary>
    public bool IsIdle => m_sendingRequests.Count == 0;

    /// <summary>Of the sign-in; without it only a few routes can be asked. Never log it.</summary>
    public string? token { get; set; }

    /// <summary>After a sign-in that failed.</summary>
    public bool useDefaultTimeout { get; set; }

    public bool isWeakNet => status.isWeakNet;

    protected override void Created()
    {
        base.Created();
        http = World.Current.Device.Network.OpenHttp(Timeout.InfiniteTimeSpan, MessageBytes.MaxLength);
    }

    protected override void Destroyed()
    {
        ResetAll();
        http.Dispose();
        base.Destroyed();
    }

    /// <param name="fail">told the server's reason, often nothing</param>
    public void StartRequestSecret(string url, byte[]? bytes, HttpType httpType, Action<HttpResponseForm>? success, Action<string>? fail) =>
        StartRequestSecret(new HttpRequestForm(url, bytes, httpType, success, fail));

    public void StartRequestSecret(HttpRequestForm form)
    {
        if (open.Contains(LobbyRoute.PathOf(form.url))) Send(form, null);
        // What the lobby hears of a player must outlive a power cut: else it is ahead of him, and what he was paid for it is gone.
        else if (!string.IsNullOrEmpty(token)) PlayerPrefsUtils.OnceSaved(() => Send(form, World.Current.Preferences));
        else
        {
            Debuger.LogError($"{Tag}Http Error: {form.ShownUrl}, Error: token is null");
            Signal.Raise(form.fail, "");
        }
    }

    /// <summary>How many answers a step handles; 0 and less change nothing.</summary>
    public void SetMaxResCount(int count)
    {
        if (count > 0) maxResCount = count;
    }

    public string GetNetStatus() => $"NetStatus:{World.Current.Device.Network.Kind}  isWeakNet:{isWeakNet}";

    // --- Breaking off

    /// <summary>All requests on their way fail.</summary>
    public void ResetAll()
    {
        foreach (var sent in m_sendingRequests) sent.Abort();
        m_sendingRequests.Clear();
        ResetPending();
    }

    partial void ResetPending();

    // --- Sending

    /// <param name="first">what must be on the disk before</param>
    void Send(HttpRequestForm form, Preferences? first)
    {
        var (create, longest) = (Prepare(form), Longest(form));
        var sent = new HttpExchange(form);
        m_sendingRequests.Add(sent);
        NetLog.Send(form);
        var isTwice = LobbyReSend.httpGmToggles.GetValueOrDefault(form.url);
        if (isTwice) NetLog.SendAgain(form);
        // The first request of all takes too long for a frame, and so does enciphering a large one.
        Task.Run(async () =>
        {
            first?.Force();
            form.reqestTime = TimeHelper.GetLocalTimeMs();
            var answer = sent.Run(http, create, longest);
            // The very same request; nobody waits for that answer.
            if (isTwice) new HttpExchange(form).Run(http, create, longest).Forget("sending a request again");
            await answer;
            m_messageList.Enqueue(sent);
        }).Forget("sending a request");
    }

    Func<HttpRequestMessage> Prepare(HttpRequestForm form)
    {
        if (form.httpType == HttpType.GET) return () => new HttpRequestMessage(HttpMethod.Get, form.url);
        if (form.httpType == HttpType.PUT) return () => Upload(form);
        return new SignedRequest(form.url, form.bytes ?? [], MakeNonce(form.url), TimeHelper.GetServerTimeMs(), LoginMgr.Instance.LoginInfo.Value.userId,
            token, GameDefine.GetRequestSignSalt(), form.url == GameDefine.GetTrackGatewayUrl()).Create;
    }

    static HttpRequestMessage Upload(HttpRequestForm form)
    {
        var request = new HttpRequestMessage(HttpMethod.Put, form.url) { Content = new ByteArrayContent(form.bytes ?? []) };
        request.Headers.Add("x-cos-meta-author", "wordgame");
        request.Content.Headers.ContentType = new MediaTypeHeaderValue("image/png");
        return request;
    }

    /// <summary>No two requests of one game have the same.</summary>
    string MakeNonce(string url) => EngineHelper.Md5Hex($"{url}{TimeHelper.GetLocalTimeMs()}{nonceIndex++}");

    TimeSpan Longest(HttpRequestForm form)
    {
        var path = LobbyRoute.PathOf(form.url);
        var seconds = form.httpType == HttpType.PUT ? LobbyTimeout.Upload
            : !useDefaultTimeout && LobbyTimeout.Timeout.TryGetValue(path, out var own) ? own
            : LobbyTimeout.ForceTimeout.GetValueOrDefault(path, LobbyTimeout.Usual);
        return TimeSpan.FromSeconds(seconds);
    }

    // --- Receiving

    protected override void FixedStep()
    {
        base.FixedStep();
        for (var left = maxResCount; left > 0 && m_messageList.TryDequeue(out var ended); left--)
        {
            m_sendingRequests.Remove(ended);
            using (ended) Handle(ended);
        }
    }

    void Handle(HttpExchange ended)
    {
        var form = ended.Form;
        NetLog.Receive(ended);
        if (ended.Reply == null)
        {
            Debuger.LogError(ended.State switch
            {
                HttpState.TimedOut => $"Http Receive Timeout{ended.State}: {form.ShownUrl}, Error: {ended.Failure?.Message}",
                HttpState.Error => $"Http Receive Error: {form.ShownUrl}, Error: {ended.Failure?.Message}",
                _ => $"Http Receive Response null: {form.ShownUrl}, State: {ended.State} , Error: {ended.Failure?.Message}",
            });
            RetryOrFail(ended);
            return;
        }

        UpdateNetStatus(ended);
        var (code, latency, traceId) = (ended.HeaderInt(LobbyHeaders.ResultCode), ended.HeaderInt(LobbyHeaders.Latency), ended.HeaderText(LobbyHeaders.TraceId));
        NetLog.UploadDelay(form, latency, ended.IsGood);
        if (ended.IsGood)
        {
            Signal.Raise(form.success, new HttpResponseForm(form.url, latency, traceId, ended.Status, ended.Result, ended.Message));
            return;
        }
        Debuger.LogError($"Http Receive Error: {form.ShownUrl}, respCode: {ended.Status},  X-Result-Code: {code}, X-Trace-Id: {traceId}, "
            + $"X-Gateway-Latency: {latency / 1000f}, X-Error-Reason: {ended.HeaderText(LobbyHeaders.ErrorReason)}, error: {ended.Failure?.Message}");
        RetryOrFail(ended);
        if (code == ResultCode.WrongTime) LoginMgr.Instance.SyncServerTime().Forget("asking for the server's time");
        if (code == ResultCode.SignedInElsewhere) LeaveToOther();
    }

    static void LeaveToOther()
    {
        LoginMgr.Instance.isTopped = true;
        Debuger.LogError("被顶号了");
    }

    void RetryOrFail(HttpExchange ended)
    {
        UpdateNetStatus(ended);
        var form = ended.Form;
        var path = LobbyRoute.PathOf(form.url);
        if (!LoginMgr.Instance.isTopped && LobbyRetry.Next(path) is { } delay)
            TimerUtil.Instance.AddOnce(Tag + path, delay, () => StartRequestSecret(form));
        else Signal.Raise(form.fail, ended.Reply?.ReasonPhrase ?? "");
    }

    void UpdateNetStatus(HttpExchange ended) => status.Update(ended, TimeHelper.GetLocalTimeMs() - ended.Form.reqestTime);
}
