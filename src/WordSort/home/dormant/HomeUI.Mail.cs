/*
 * Queries the mail list on activation once per raised flag, clearing the flag beforehand.
 */
namespace WordSort;

public sealed partial class HomeUI
{
    protected override void Activated()
    {
        base.Activated();
        if (!EmailAPIHelper.isReqEmailLiast) return;
        EmailAPIHelper.isReqEmailLiast = false;
        EmailAPIHelper.QueryMailList();
    }
}
