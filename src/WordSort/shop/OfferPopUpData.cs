namespace WordSort;

/// <summary>Something for sale that opens on the home page by itself: one in half a day, and the one that was seen longest ago.</summary>
public sealed class OfferPopUpData(PopUpType type, PopUpId id, UIData window, HomeOffer offer) : PopUpData(type, id, window)
{
    const string Key = "Offer";

    bool IsOffered => offer.IsOpen;

    public override bool CanPopUp()
    {
        if (!IsOffered) return false;
        var all = PopUpDataFactory.GetPopUpList().OfType<OfferPopUpData>().ToArray();
        foreach (var each in all) each.LoadLastPopUpTick(Key);
        return all.All(each => each.IsIntervalPassed()) && all.Where(each => each.IsOffered).MinBy(each => each.lastPopUpTick) == this;
    }

    public override void ShowPopUp(Action done)
    {
        NoteSeen();
        base.ShowPopUp(done);
    }

    /// <summary>The window opens, perhaps because the player asked for it.</summary>
    public void NoteSeen() => SaveLastPopUpTick(Key, check: false);
}
