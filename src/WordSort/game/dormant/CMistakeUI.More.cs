namespace WordSort;

public sealed partial class CMistakeUI
{
    /// <summary>Buys the pack for who fails again and again, without its offer.</summary>
    public static void OnBuyGiftClick()
    {
        if (GameGiftHub.SetbackGift.GetMallItem() is { } pack) WordMallItemBase.Buy(pack);
        else Debug.LogError("The shop doesn't sell the pack for mistakes any more");
    }

    /// <summary>Leaves the level, too.</summary>
    public void ClearAndClose()
    {
        ModuleCenter.GetWordGameModule()?.LeaveGame();
        CloseSelf();
    }
}
