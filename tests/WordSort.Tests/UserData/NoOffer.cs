namespace WordSort.Tests;

/// <summary>In place of an offer that would open by itself in a test of something else.</summary>
sealed class NoOffer(PopUpType type) : PopUpData(type, PopUpId.None, null)
{
    public override bool CanPopUp() => false;

    public static void TakeAll()
    {
        foreach (var type in (PopUpType[])[PopUpType.NewUserGift, PopUpType.RemoveAdsGift, PopUpType.PiggyBank]) PopUpDataFactory.Register(new NoOffer(type));
    }
}
