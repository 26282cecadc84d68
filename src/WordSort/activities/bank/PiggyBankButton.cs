/*
 * Puts the piggy bank on the home screen, opens its window on a click and animates what a win
 * adds. It keeps no state: each call reads the bank from PiggyBankMgr again, and PiggyBankBtnItem
 * on the same item does the drawing.
 */
using Engine;

namespace WordSort;

/// <summary>The way to the bank. It is fed here after a win.</summary>
public sealed class PiggyBankButton() : HomeButton(SidesType.Right, RefreshType.PiggyBank, "parts/icon-piggy")
{
    static PiggyBankMgr Mgr => PiggyBankMgr.Instance;

    public override string Template => "Prefabs/Activity/UI/PiggyBank/PiggyBankBtnItem";
    public override bool IsOpen => Mgr.IsOpen();

    public override void OnClick()
    {
        if (LoginMgr.Instance.IsDeletionPending())
        {
            LoginHelper.ShowDeletionPendingDialog();
            return;
        }
        TrackEvent.TrackActivityStatus(0, Mgr.Kind, 2);
        UIManager.Instance.ShowUIForms(UIDataDefine.PiggyBankUI);
    }

    public override void Show(HomeBtnItem item)
    {
        if (Mgr.Bank is not { } bank) return;
        item.Get<PiggyBankBtnItem>()!.Show(bank);
        if (bank.IsFull) item.SetTimeStr(LangMgr.Instance.GetUIText("activity_piggybank_box_full"));
        else item.SetTime(bank.CycleEnd, onEnd: null);
        TrackEvent.TrackActivityOncePerType(0, Mgr.Kind, bank.IsEnough ? 2 : 3);
    }

    public override Tween? PlayResult(HomeBtnItem item, IReadOnlyList<ActivityCollectData> shares)
    {
        // Read before the shares are released, so the number can climb from the old amount: 40
        // before and 55 after shows "+15". Without a bank this is null, the comparison below is
        // false, and there is no tween.
        var before = Mgr.Bank?.Gold;
        foreach (var share in shares)
            if (share.activityType == Mgr.Kind) HomeMgr.Instance.Release(share);
        return Mgr.Bank is { } bank && bank.Gold > before ? item.Get<PiggyBankBtnItem>()!.Feed(before.Value, bank) : null;
    }
}
