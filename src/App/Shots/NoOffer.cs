namespace WordSort;

/// <summary>In place of an offer that would open by itself in a picture or a test of something else.</summary>
public sealed class NoOffer(PopUpType type) : PopUpData(type, PopUpId.None, null)
{
    public override bool CanPopUp() => false;

    public static readonly PopUpType[] Sales = [PopUpType.NewUserGift, PopUpType.RemoveAdsGift, PopUpType.PiggyBank];

    public static void Instead(params IEnumerable<PopUpType> offers)
    {
        foreach (var type in offers) PopUpDataFactory.Register(new NoOffer(type));
    }
}
