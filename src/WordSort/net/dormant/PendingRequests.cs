/*
 * Holds requests in a queue and passes them to HttpRequestMgr, oldest first and at most four a
 * frame. A sign-in shuts the queue for those behind it until it succeeds or fails, which its
 * wrapped callbacks notice. Requests interrupted while they wait are never sent; their fail
 * callback is raised instead.
 */
using Engine;

namespace WordSort;

/// <summary>Requests that may wait: a few go out in each frame, and none while the player signs in.</summary>
public sealed class PendingRequests : GameMainSingleton<PendingRequests>
{
    const int maxReqCount = 4;

    readonly Queue<HttpRequestForm> m_secretRequests = [];
    bool isSigningIn;

    public void Enqueue(HttpRequestForm form) => m_secretRequests.Enqueue(form);

    /// <summary>Those that wait for an address in the text fail; all of them without one.</summary>
    public void Interrupt(string? text = null) => Interrupt(form => text?.Contains(form.url, StringComparison.Ordinal) != false);

    public void Interrupt(Predicate<HttpRequestForm> chosen)
    {
        // Goes once round the queue, so those kept hold their order: of A, B and C with B chosen,
        // B fails and A, C remain.
        for (var left = m_secretRequests.Count; left > 0; left--)
        {
            var form = m_secretRequests.Dequeue();
            if (chosen(form)) Signal.Raise(form.fail, "");
            else m_secretRequests.Enqueue(form);
        }
    }

    protected override void Frame()
    {
        base.Frame();
        for (var left = maxReqCount; left > 0 && !isSigningIn && !LoginMgr.Instance.isLogining && m_secretRequests.TryDequeue(out var next); left--)
            HttpRequestMgr.Instance.StartRequestSecret(IsSignIn(next.url) ? HoldingBackOthers(next) : next);
    }

    static bool IsSignIn(string url) => url == LobbyApiDefine.Api_LoginByDevice || url == LobbyApiDefine.Api_LoginWithBind
        || url == LobbyApiDefine.Api_LoginByFacebook || url == LobbyApiDefine.Api_LoginByFacebookJwt || url == LobbyApiDefine.Api_LoginByApple;

    HttpRequestForm HoldingBackOthers(HttpRequestForm signIn)
    {
        // Set before the request starts, so the loop in Frame stops behind it even with sends
        // left.
        isSigningIn = true;
        return signIn with
        {
            success = reply =>
            {
                // Cleared before the caller's callback, so an exception in there can't keep the
                // queue shut.
                isSigningIn = false;
                signIn.success?.Invoke(reply);
            },
            fail = reason =>
            {
                isSigningIn = false;
                signIn.fail?.Invoke(reason);
            },
        };
    }
}
