/*
 * Stops listening for purchase results before the base class releases its part.
 */
namespace WordSort;

public sealed partial class PiggyBankMgr
{
    public override void Release()
    {
        EventDefine.BuyResultEvent.RemoveListener(HandleBuyResult);
        base.Release();
    }
}
