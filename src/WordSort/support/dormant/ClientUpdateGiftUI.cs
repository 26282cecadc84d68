/*
 * Shows the open global reward and hands it out when the window is closed; both steps ask LoginMgr
 * for it anew, so no reward is kept between them.
 */
namespace WordSort;

/// <summary>Gold for who has updated the game.</summary>
public sealed class ClientUpdateGiftUI : PopupUIBase
{
    public UIText txtDesc = null!, txtCount = null!;

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        // A preload stops before the lookup, so a missing reward logs no error then.
        if (m_isPreload) return;
        if (LoginMgr.Instance.FindOpenGlobalReward() is not { } reward)
        {
            Debug.LogError("ClientUpdateGiftUI Show config is null");
            return;
        }
        txtDesc.Content = LangMgr.Instance.GetUIText("update_force_tip_desc", reward.count);
        txtCount.Content = GoodsInfoHelper.GetCountText(reward.goodsId, reward.count, 0);
    }

    /// <summary>Closing it takes the gift.</summary>
    public override void OnCloseBtnDown()
    {
        // Comes before the lookup, so the window is closed even when no reward is found.
        CloseSelf();
        Report(TrackEvent.UIHandleType.Sure);
        if (LoginMgr.Instance.FindOpenGlobalReward() is not { } reward)
        {
            Debug.LogError("ClientUpdateGiftUI ClickBtnGo config is null");
            return;
        }
        LoginMgr.Instance.AddGlobalRewardRecord(reward.type);
        var gold = PropAssetHelper.ToPropParams(GoodsInfoHelper.CreateGoodsInfo(reward.goodsId, reward.count));
        // What comes next waits until the gold has been seen.
        GetPropUI.Open(new() { propData = gold, autoAddTemp = true, action = WhenGone });
        // The callback went to GetPropUI above; cleared here, it can't be run from this window as
        // well.
        WhenGone = null;
    }
}
