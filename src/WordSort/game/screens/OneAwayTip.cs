/*
 * Offer keeps the result of a submit and its tiles, then shows the current price. A press on the
 * button reads both again to charge gold and mark the odd tile, so Offer must have run first.
 */
using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>Tells that three of four words belong together, and sells which one doesn't.</summary>
public sealed class OneAwayTip : StagePanel
{
    SubmitResultEvent? lastSubmitResult;
    IReadOnlyList<WordTxtItem> submitted = [];

    public Button btnHintWrong = null!;
    public Text price = null!;

    protected override void Created()
    {
        base.Created();
        btnHintWrong.Clicked += OnRemoveWrongClick;
    }

    public void Offer(SubmitResultEvent result, IReadOnlyList<WordTxtItem> selected)
    {
        if (UserAssetHub.LevelAsset.Level < WordGameDefine.MatchSingleWrongGoldRemoveUnlockLevel) return;
        (lastSubmitResult, submitted) = (result, selected);
        price.Content = $"{WordGameDefine.GetRemindCoin()}";
        Appear();
        Box.Scale = Vector3.Zero;
        moving = Box.ScaleTo(1, 0.2f).Ease(Ease.OutQuad);
    }

    void OnRemoveWrongClick()
    {
        var cost = WordGameDefine.GetRemindCoin();
        // Checked before Leave, so a player short of gold still has the offer after the shop
        // opens.
        if (WordPlayerDataMgr.Instance.GetGold() < cost)
        {
            WordMallUI.Open(TrackEvent.MallEntranceType.SingleErrorTip);
            return;
        }
        Leave();
        UserAssetHub.SpendGold(cost, wordmsg.eTrackType.LEVEL_DEDUCT);
        // With kinds split as 3 and 1, the kind with one word is the odd one; First throws if no
        // kind has exactly one.
        var odd = lastSubmitResult!.kindsRwords.First(group => group.Value.Count == 1).Key;
        submitted.FirstOrDefault(tile => tile.Alive() && tile.slotData.kind == odd)?.ShowSingleWrongHint();
    }
}
