using System.Text.Json;

namespace WordSort;

public static class IAPUtilsExtensions
{
    /// <summary>Gives the goods without an order, for people at work on the game; players' builds give nothing.</summary>
    public static void SimulatePay(this IAPUtils store, BuyParam asked)
    {
        if (!GameDefine.LogEnabled) return;
        try
        {
            using var piece = PlayerPrefsUtils.InOnePiece();
            BuyResultHelper.HandleResult(new() { isSuccess = true, itemInfo = asked.itemInfo, buyParam = asked });
        }
        catch (Exception failure) { Debuger.LogError("模拟支付失败:" + failure); }
    }

    /// <param name="message">what the lobby has answered</param>
    public static void ShowStoreErrorToast(this IAPUtils store, string message)
    {
        var key = "";
        try { key = JsonConvertUtils.FromJson<Error>(message) is { } told ? $"store_{told.code}" : ""; }
        catch (JsonException) { }
        UIManager.Instance.ShowToastForKey(key != "" && LangMgr.Instance.GetToastText(key) != "" ? key : "no_net_tip");
    }
}

public sealed partial class BuyResultUI
{
    /// <summary>Run once, when the window is gone.</summary>
    public void SetOnCloseAction(Action? action) => WhenGone = action;
}

/// <summary>How much the player has added to his cash.</summary>
public sealed class AddCashCountCache : WatchedCache<long>
{
    const long Unsaved = -1;

    long _lastValue = Unsaved;

    protected override string RawKey => "AddCashCount";
    protected override string DefaultJson => "0";

    protected override bool IsDirty => Value != _lastValue;
    protected override void OnAfterSave() => _lastValue = Value;
    protected override void OnBeforeDelete() => _lastValue = Unsaved;
}
