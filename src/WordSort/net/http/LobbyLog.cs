using System.Text.RegularExpressions;
using Engine;
using Messages;

namespace WordSort;

/// <summary>What the game and the lobby say to each other, for people at work on the game. Nothing in it lets anybody in or pays for anything.</summary>
static partial class LobbyLog
{
    public static void Send(string url) => Write(() => $"Http Send: {LobbyRoute.PathOf(url)}");
    public static void Send(string url, object? request) => Write(() => $"Http Send: {LobbyRoute.PathOf(url)}, data: {Text(request)}");

    public static void Receive(HttpResponseForm form) => Write(() =>
        $"HTTP Receive Success: respCode: {form.respCode}, X-Result-Code: {ResultCode.Success}, X-Trace-Id: {form.traceId}, "
        + $"X-Gateway-Latency: {form.gateWayLatency / 1000f} {LobbyRoute.PathOf(form.url)}, data: {Text(form.message)}");

    static void Write(Func<string> compose)
    {
        if (!GameDefine.LogEnabled || !Log.Enabled) return;
        try { Debug.Log(compose()); }
        catch (Exception failure) { Debuger.LogError($"PrintResLog Exception:{failure}"); }
    }

    static string Text(object? message) => Secrets().Replace(JsonSDUtils.ToJson(message), "$1\"...\"");

    /// <summary>Tokens and receipts. An answer whose whole result is a text holds a token, too.</summary>
    [GeneratedRegex(@"(""(?:\w*token|\w*receipt|result)"":)""(?:[^""\\]|\\.)*""", RegexOptions.IgnoreCase)]
    private static partial Regex Secrets();
}
