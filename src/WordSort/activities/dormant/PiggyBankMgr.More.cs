using Engine;

namespace WordSort;

public sealed partial class PiggyBankMgr
{
    public override void Release()
    {
        EventDefine.BuyResultEvent.RemoveListener(HandleBuyResult);
        base.Release();
    }

    /// <summary>The player knows how the bank works. The lobby hears of it with what it hears next.</summary>
    public void MarkGuideSeen()
    {
        if (Bank is not { } bank) return;
        bank.Info.hasGuide = true;
        Report(bank);
        Sync().Forget("telling of the piggy bank's guide");
    }

    /// <summary>When the next bank comes, in milliseconds of the server's clock; 0 when that isn't known, or over.</summary>
    public long RefreshTime => IsOpen() && Bank!.Value.RefreshTime is var time && time > TimeHelper.GetServerTimeMs() ? time : 0;
}
