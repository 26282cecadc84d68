/*
 * Offers the welcome pack's window under the same condition as its home button.
 */
namespace WordSort;

/// <summary>The pack for new players.</summary>
public sealed class NewUserGiftPopUpData() : OfferPopUpData(PopUpType.NewUserGift, PopUpId.NewUserGift, UIDataDefine.NewUserGiftUI)
{
    protected override bool IsOffered => GameGiftHub.NewUserGift.CanShow;
}
