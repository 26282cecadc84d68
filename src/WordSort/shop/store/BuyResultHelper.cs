using Engine;

namespace WordSort;

/// <summary>Hands out what was bought, and tells the player how a purchase has ended.</summary>
public static class BuyResultHelper
{
    static readonly UIData[] rewardWindows = [UIDataDefine.GetPropUI, UIDataDefine.GetPiggyBankRewardUI];

    /// <summary>
    /// A success belongs into one piece with the note that the order is paid out. All windows open when that is saved.
    /// </summary>
    /// <returns>whether the player has got something; a success without that shows nothing, because the order comes again</returns>
    public static bool HandleResult(BuyResultEventData result)
    {
        var ours = result.itemInfo?.type is ItemTypeEnum.ITEM_TYPE_ENUM_GOLD or ItemTypeEnum.ITEM_TYPE_ENUM_SUPER_VALUE
            or ItemTypeEnum.ITEM_TYPE_ENUM_RemoveAD or ItemTypeEnum.ITEM_TYPE_ENUM_TODAY_LIMITED ? result.itemInfo : null;
        try { EventDefine.BuyResultEvent.Invoke(result); }
        catch (Exception failure) { Debuger.LogError($"BuyResult.BuyResultEvent error:{failure}"); }
        if (!result.isSuccess)
        {
            if (result.isWaiting || ours != null) ShowResult(result);
            return false;
        }
        if (ours != null) result.goods = WordMallMgr.Instance.GrantPurchase(ours.id, ours.goods) ?? [];
        result.isSuccess = result.goods.Count > 0;
        if (!result.isSuccess) return false;
        if (SceneLoadManager.Instance.IsInside()) HandleInGame(result);
        else if (ours != null)
        {
            PlayerPrefsUtils.OnceSaved(WordMallUI.Close);
            ShowReward(result, UIDataDefine.GetPropUI);
        }
        return true;
    }

    static void HandleInGame(BuyResultEventData result) => PlayerPrefsUtils.OnceSaved(() =>
    {
        WordMallUI.Close();
        EventDefine.GamePropRefresh.Invoke();
        EventDefine.LevelContinueGift.Invoke();
        ShowResult(result);
    });

    /// <summary>Shows the goods that were given, and then how the purchase has ended. During a level that follows by itself.</summary>
    /// <param name="window">takes a <see cref="GetPropData"/></param>
    public static void ShowReward(BuyResultEventData result, UIData window)
    {
        // From now on the counters leave them out.
        var held = TempPropHelp.Instance.AddTempProps(result.goods);
        var inLevel = SceneLoadManager.Instance.IsInside();
        PlayerPrefsUtils.OnceSaved(() => UIManager.Instance.ShowUIForms(window, SValue.FromObject(new GetPropData
        {
            propData = result.goods, tempId = held, action = inLevel ? null : () => ShowAfterReward(result),
        })));
    }

    /// <summary>A guest learns once where his purchases are kept.</summary>
    static void ShowAfterReward(BuyResultEventData result)
    {
        if (!LoginMgr.Instance.IsGuest() || !LoginHelper.ShowGuestPayTip()) ShowResult(result);
    }

    /// <summary>After the reward that is being shown, if there is one.</summary>
    public static void ShowResult(BuyResultEventData result) => PlayerPrefsUtils.OnceSaved(() =>
    {
        if (Array.Find(rewardWindows, UIManager.Instance.ExistUI) is { } reward) EventManager.Instance.UIHide.AddListener(OnHide);
        // Never between a press and its click.
        else if (World.Current.Touch.IsPressing) TimerUtil.Instance.AddOnce(nameof(ShowResult), 0.1f, () => ShowResult(result));
        else UIManager.Instance.ShowUIForms(UIDataDefine.BuyResultUI, SValue.FromObject(result));

        void OnHide(eUIName window)
        {
            if (window != reward.name) return;
            EventManager.Instance.UIHide.RemoveListener(OnHide);
            ShowResult(result);
        }
    });
}
