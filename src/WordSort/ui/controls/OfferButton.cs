using Engine;

namespace WordSort;

/// <summary>A wide button that offers so much of something for a price.</summary>
public sealed class OfferButton : Component
{
    public UIText count = null!, price = null!;

    /// <summary>What is paid with.</summary>
    public Image icon = null!;

    /// <summary>Of all its texts.</summary>
    public Color rim;

    protected override void Created()
    {
        base.Created();
        foreach (var text in Owner.GetInChildren<UIText>()) text.OutlineColor = text.ShadowColor = rim;
    }

    public void Show(string count, string price) => (this.count.Content, this.price.Content) = (count, price);

    /// <summary>For adverts, which end some day: another button takes the place of this one when none is left. Who has bought them off sees no film.</summary>
    public static void ShowAdvert(Button button, Button none, bool isLeft, string count, string left)
    {
        foreach (var each in (ReadOnlySpan<Button>)[button, none])
        {
            var offer = each.Get<OfferButton>()!;
            offer.Show(count, left);
            offer.icon.Owner.ActiveSelf = !UserAssetHub.PropAsset.HasRemoveAds;
        }
        (button.Owner.ActiveSelf, none.Owner.ActiveSelf) = (isLeft, !isLeft);
    }
}
