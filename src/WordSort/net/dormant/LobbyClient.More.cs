using ProtoBuf;

namespace WordSort;

public static partial class LobbyClient
{
    /// <summary>A refusal by the lobby goes to the callback; the promise is rejected only when something else went wrong.</summary>
    public static Promise<TReply> RequestWithError<TReply>(IExtensible? request, string url, Action<LobbyError> refused) where TReply : class, IExtensible, new() =>
        new((resolve, reject) => Request<TReply>(request, url).Then(resolve).Catch(failure =>
        {
            if (failure is LobbyFailure { Error: { } error }) refused(error);
            else reject(failure);
        }));

    /// <summary>A picture, to an address that the lobby gave out for it.</summary>
    public static Promise<bool> PostBytes(string url, byte[] bytes) => new((resolve, reject) =>
    {
        if (!LobbyRoute.IsSafe(url)) Fail(reject)("");
        else HttpRequestMgr.Instance.StartRequestSecret(url, bytes, HttpType.PUT, _ => resolve(true), Fail(reject));
    });
}
