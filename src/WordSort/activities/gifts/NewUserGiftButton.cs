/*
 * Puts the welcome pack on the home screen and reports it open only while NewUserGiftData.CanShow
 * holds, so a purchase closes it.
 */
namespace WordSort;

/// <summary>The way to the pack for new players.</summary>
public sealed class NewUserGiftButton()
    : HomeOffer(SidesType.Right, RefreshType.NewUserGift, "parts/icon-gift", UIDataDefine.NewUserGiftUI, PopUpType.NewUserGift, PopUpId.NewUserGift)
{
    public override string Template => "Prefabs/Gift/NewUserGiftBtnItem";
    public override bool IsOpen => GameGiftHub.NewUserGift.CanShow;

    public override void Show(HomeBtnItem item)
    {
        item.SetTimeStr(LangMgr.Instance.GetUIText("Home_Btn_Welcome"));
        // Without a mall item the flag is given a discount of 0.
        item.Owner.GetInChildren<MallFlag>()[0].Show("shop_off", GameGiftHub.NewUserGift.GetMallItem()?.discount ?? 0);
    }
}
