namespace WordSort;

public sealed partial class HttpRequestMgr
{
    /// <summary>The last request whose address is in the text fails.</summary>
    public void InterruptApi(string text)
    {
        var last = m_sendingRequests.FindLastIndex(sent => text.Contains(sent.Form.url, StringComparison.Ordinal));
        if (last < 0) return;
        m_sendingRequests[last].Abort();
        m_sendingRequests.RemoveAt(last);
    }
}
