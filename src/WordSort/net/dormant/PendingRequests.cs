using Engine;

namespace WordSort;

/// <summary>Requests that may wait: a few go out in each frame, and none while the player signs in.</summary>
public sealed class PendingRequests : GameMainSingleton<PendingRequests>
{
    const int maxReqCount = 4;

    readonly Queue<HttpRequestForm> m_secretRequests = [];

    public void Enqueue(HttpRequestForm form) => m_secretRequests.Enqueue(form);

    /// <summary>Those that wait for an address in the text fail; all of them without one.</summary>
    public void Interrupt(string? text = null)
    {
        for (var left = m_secretRequests.Count; left > 0; left--)
        {
            var form = m_secretRequests.Dequeue();
            if (text?.Contains(form.url, StringComparison.Ordinal) == false) m_secretRequests.Enqueue(form);
            else Signal.Raise(form.fail, "");
        }
    }

    protected override void Frame()
    {
        base.Frame();
        for (var left = maxReqCount; left > 0 && !LoginMgr.Instance.isLogining && m_secretRequests.TryDequeue(out var next); left--)
            HttpRequestMgr.Instance.StartRequestSecret(next);
    }
}
