using static WordSort.EmailApiDefine;

namespace WordSort;

/// <summary>What the player does with his mail. The lobby's refusals are told to him.</summary>
public static partial class EmailAPIHelper
{
    /// <summary>The mail has changed behind the game's back.</summary>
    const int Gone = 180006, Received = 180007;

    public static Task<bool> ReadMail(long confId) => Change(new MailReadReq { confId = confId }, Api_EmailRead);

    /// <returns>whether the player may be given what they hold</returns>
    public static Task<bool> ReceiveMails(params long[] confIds) => Change(new MailBatchReq { confId = [.. confIds] }, Api_EmailGet, RefreshAssets);

    public static Task<bool> DeleteMails(params long[] confIds) => Change(new MailBatchReq { confId = [.. confIds] }, Api_EmailDel);

    static async Task<bool> Change(ProtoBuf.IExtensible request, string route, Action? unexplained = null)
    {
        try
        {
            await LobbyClient.Request<VoidResponse>(request, route).ToTask();
            return true;
        }
        catch (LobbyFailure failure)
        {
            HandleErrorResponse(failure, unexplained);
            return false;
        }
    }

    /// <summary>Gold, lives and props.</summary>
    static void RefreshAssets() =>
        LobbyApi.QueryGame(new() { withoutGameRecord = true, withoutVitalityGift = true, withoutLevelReward = true, withoutPuzzleRecord = true });

    /// <param name="unexplained">for a failure of which the lobby has told nothing</param>
    static void HandleErrorResponse(LobbyFailure failure, Action? unexplained)
    {
        if (MainNavBar.Instance == null) return;
        if (failure.Error is { } told)
        {
            HandleErrorCode(told.Code);
            return;
        }
        unexplained?.Invoke();
        UIManager.Instance.ShowNoNetworkToast();
    }

    static void HandleErrorCode(int code)
    {
        if (code is Gone or Received) QueryMailList();
        var text = LangMgr.Instance.GetToastText($"mail_{code}");
        if (text == "") UIManager.Instance.ShowNoNetworkToast();
        else UIManager.Instance.ShowToast(text);
    }
}
