/*
 * Offers a reward for updating and hands it over when the window is closed. Display shows the open
 * global reward; OnCloseBtnDown looks it up again, records it as taken and passes it to GetPropUI
 * for showing.
 */
using Engine;

namespace WordSort;

/// <summary>Gold for who has updated the game.</summary>
public sealed class ClientUpdateGiftUI : PopupUIBase
{
    Action? _action;

    public UIText txtDesc = null!, txtCount = null!;

    /// <param name="arg">an action for the end</param>
    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        if (m_isPreload) return;
        // An argument that is no Action gives null, and the end is then silent.
        _action = arg.ToObject() as Action;
        if (LoginMgr.Instance.FindOpenGlobalReward() is not { } reward)
        {
            Debug.LogError("ClientUpdateGiftUI Show config is null");
            return;
        }
        txtDesc.Content = LangMgr.Instance.GetText(eTranslateType.UI, "update_force_tip_desc", args: reward.count);
        txtCount.Content = GoodsInfoHelper.GetCountText(reward.goodsId, reward.count, 0);
    }

    /// <summary>Closing it takes the gift.</summary>
    public override void OnCloseBtnDown()
    {
        CloseSelf();
        Report(TrackEvent.UIHandleType.Sure);
        if (LoginMgr.Instance.FindOpenGlobalReward() is not { } reward)
        {
            Debug.LogError("ClientUpdateGiftUI ClickBtnGo config is null");
            // With no reward open any more, the waiting opener must still be told to go on.
            _action?.Invoke();
            return;
        }
        LoginMgr.Instance.AddGlobalRewardRecord(reward.type);
        var gold = PropAssetHelper.ToPropParams(GoodsInfoHelper.CreateGoodsInfo(reward.goodsId, reward.count));
        // The action travels with the data and is run by GetPropUI when that closes; calling it
        // here as well would run it twice.
        UIManager.Instance.ShowUIForms(UIDataDefine.GetPropUI, SValue.FromObject(new GetPropData { propData = gold, autoAddTemp = true, action = _action }));
    }
}
