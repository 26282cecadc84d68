using System.Runtime.CompilerServices;
using static WordSort.EmailApiDefine;

namespace WordSort;

/// <summary>The player's mail at the lobby.</summary>
public static partial class EmailAPIHelper
{
    static readonly PerWorld<StrongBox<bool>> wanted = new(() => new());

    /// <summary>The home page is to ask for the mail when it opens next.</summary>
    public static bool isReqEmailLiast { get => wanted.Value.Value; set => wanted.Value.Value = value; }

    public static void QueryMailList()
    {
        if (!UserMgr.Instance.IsBlack) ListMails(new());
    }

    public static Promise<MailListResponse> ListMails(MailListReq request) => LobbyClient.Request<MailListResponse>(request, Api_EmailList);
}
