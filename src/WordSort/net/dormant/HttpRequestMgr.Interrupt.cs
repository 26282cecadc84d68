namespace WordSort;

public sealed partial class HttpRequestMgr
{
    PendingRequests? Pending => Get<PendingRequests>();

    partial void ResetPending() => Pending?.Interrupt();

    /// <summary>The last request whose address is in the text fails, and all that wait for such an address.</summary>
    public void InterruptApi(string text)
    {
        var last = m_sendingRequests.FindLastIndex(sent => text.Contains(sent.Form.url, StringComparison.Ordinal));
        if (last >= 0)
        {
            m_sendingRequests[last].Abort();
            m_sendingRequests.RemoveAt(last);
        }
        Pending?.Interrupt(text);
    }

    /// <summary>Nobody in a level needs what the lobby's pages ask for: what waits fails. What is on its way may arrive.</summary>
    public void ResetInterruptible()
    {
        string[] routes =
        [
            LobbyApiDefine.Api_ActivityData, LobbyApiDefine.Api_DesingerData, LobbyApiDefine.Api_GoldPotData, LobbyApiDefine.Api_SuperBallData,
            LobbyApiDefine.Api_QueryGuildList, LobbyApiDefine.Api_QueryFriendRanking, LobbyApiDefine.Api_QueryPlayerRanking,
            LobbyApiDefine.Api_QueryGuildRanking, LobbyApiDefine.Api_QueryGuildAreaInfo, LobbyApiDefine.Api_QueryBankNoteTotal,
            LobbyApiDefine.Api_ActivityLampDetail, LobbyApiDefine.Api_DovrelCooperativeData,
        ];
        Pending?.Interrupt(form => routes.Contains(form.url));
    }
}
