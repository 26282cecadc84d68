using Messages;
using wordmsg.user;

namespace WordSort;

/// <summary>Tells the tracking how long requests take.</summary>
static class NetLog
{
    const string Delays = "TRACK_NET_DELAY";

    /// <summary>Milliseconds that stand for a request that failed.</summary>
    const double Failed = 15000;

    public static void Send(HttpRequestForm form) => Write($"Http Send: {form.ShownUrl}, userId: {Player.userId} area: {Player.area}");

    public static void SendAgain(HttpRequestForm form) => Write($"Http Resend: {form.ShownUrl}");

    public static void Receive(HttpExchange ended)
    {
        if (ended.Reply == null) return;
        Write($"Http Receive: {ended.Form.ShownUrl} state: {ended.State}, StatusCode: {ended.Status}, traceId: {ended.HeaderText(LobbyHeaders.TraceId)}, "
            + $"delay: {Since(ended.Form)}ms, latency: {ended.HeaderInt(LobbyHeaders.Latency) / 1000f}ms, "
            + $"userId: {Player.userId}, bytes {ended.Result.Length / 1024f:F2} KB, area: {Player.area}");
    }

    /// <summary>Of the one route whose way through the network is measured.</summary>
    /// <param name="latency">microseconds that the lobby itself took</param>
    public static void UploadDelay(HttpRequestForm form, int latency, bool succeeded)
    {
        if (form.url == LobbyApiDefine.Api_OnlineDuration)
            TrackEvent.TrackRequestDelay(form.ShownUrl, form.reqestTime, TimeHelper.GetLocalTimeMs(), succeeded ? (Since(form) * 1000 - latency) / 1000 : Failed);
    }

    static long Since(HttpRequestForm form) => TimeHelper.GetLocalTimeMs() - form.reqestTime;

    static LoginInfo Player => LoginMgr.Instance.LoginInfo.Value;

    static void Write(string line) => KestrowMgr.Instance.WriteCustomLog(Delays, line);
}
