namespace WordSort;

/// <summary>Something for sale that opens on the home page by itself: one in half a day, and the one that was seen longest ago.</summary>
public abstract class OfferPopUpData(PopUpType type, PopUpId id, UIData window) : PopUpData(type, id, window)
{
    const string Key = "Offer";

    /// <summary>The player may buy it.</summary>
    protected abstract bool IsOffered { get; }

    public override bool CanPopUp()
    {
        if (!IsOffered) return false;
        var all = PopUpDataFactory.GetPopUpList().OfType<OfferPopUpData>().ToArray();
        foreach (var offer in all) offer.LoadLastPopUpTick(Key);
        return all.All(offer => offer.IsIntervalPassed()) && all.Where(offer => offer.IsOffered).MinBy(offer => offer.lastPopUpTick) == this;
    }

    /// <summary>The window was opened, also by the player.</summary>
    public static void NoteSeen(PopUpType type) => PopUpDataFactory.Get(type)?.SaveLastPopUpTick(Key, check: false);
}
