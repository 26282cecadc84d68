namespace WordSort;

/// <summary>The window of an offer, once in a run.</summary>
public sealed class OfferPopUpData(PopUpType type, PopUpId id, UIData window, HomeOffer offer) : PopUpData(type, id, window)
{
    public bool IsSeen { get; set; }

    public override bool CanPopUp() => !IsSeen && offer.IsOpen;

    public override void ShowPopUp(Action done)
    {
        IsSeen = true;
        base.ShowPopUp(done);
    }
}
