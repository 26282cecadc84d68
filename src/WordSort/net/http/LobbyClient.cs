using Messages;
using ProtoBuf;

namespace WordSort;

/// <summary>Messages to the lobby and its answers. What is resolved, rejected or called comes on the main thread.</summary>
public static partial class LobbyClient
{
    /// <summary>What a request without a message has for a body: the text "{}", as a message.</summary>
    static readonly byte[] emptyBytes = [0x0A, 0x02, 0x7B, 0x7D];

    /// <summary>Fails with a <see cref="LobbyFailure"/>, as all requests here do.</summary>
    public static Promise<TReply> Request<TReply>(IExtensible? request, string url) where TReply : class, IExtensible, new() => new((resolve, reject) =>
    {
        var bytes = request == null ? emptyBytes : Utils.SerializeProto(request);
        LobbyLog.Send(url, request);
        HttpRequestMgr.Instance.StartRequestSecret(new HttpRequestForm(
            url, bytes, HttpType.POST, reply => Finish(reply, resolve, reject), Fail(reject), Utils.DeserializeProto<TReply>));
    });

    /// <summary>A plain number; the lobby's clock is one.</summary>
    public static Promise<long> RequestGet(string url) => new((resolve, reject) =>
    {
        LobbyLog.Send(url);
        HttpRequestMgr.Instance.StartRequestSecret(url, null, HttpType.GET, reply =>
        {
            if (TimeNet.TryParse(reply.result, out var number)) resolve(number);
            else Fail(reject)("");
        }, Fail(reject));
    });

    /// <summary>Bytes that are no message.</summary>
    public static void PostRaw(byte[] body, string url, Action? success, Action<string>? fail) =>
        HttpRequestMgr.Instance.StartRequestSecret(url, body, HttpType.POST, _ => success?.Invoke(), fail);

    static Action<string> Fail(Action<Exception> reject) => text => reject(new LobbyFailure(text));

    static void Finish<TReply>(HttpResponseForm form, Action<TReply> resolve, Action<Exception> reject) where TReply : class
    {
        if (form.message is not TReply reply)
        {
            Fail(reject)("");
            return;
        }
        LobbyLog.Receive(form);
        if (reply is IReply { success: true }) resolve(reply);
        else reject(reply is IReply { Reason: var (code, text) } ? new LobbyFailure(new LobbyError(code, text)) : new LobbyFailure(""));
    }
}
