/*
 * Ends the manager's listening for played adverts upon its release.
 */
namespace WordSort;

public sealed partial class BillingMgr
{
    public override void Release()
    {
        base.Release();
        EventDefine.AdPlayCallBack.RemoveListener(OnAdPlayCallBack);
    }
}
