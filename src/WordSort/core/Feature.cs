namespace WordSort;

/// <summary>
/// What one part of the game brings to the places that all parts share. It is known by its line in <see cref="Features"/> and holds
/// nothing itself: its managers do.
/// </summary>
public abstract class Feature
{
    /// <summary>Its module, told of the start, the sign-in and the changes of scene.</summary>
    public virtual IBaseModule? CreateModule() => null;

    /// <summary>Loads what its managers keep on the device.</summary>
    /// <param name="force">load again what is loaded: another player is here</param>
    public virtual void LoadData(bool force) { }

    /// <summary>What runs for a time, and is told of levels and sign-ins.</summary>
    public virtual IActivity? Activity => null;

    /// <summary>What the home page may show by itself: its offers, if nothing else.</summary>
    public virtual IEnumerable<PopUpData> CreatePopUps() => CreateHomeButtons().OfType<HomeOffer>().Select(static offer => offer.CreatePopUp());

    /// <summary>What waits at the sides of the home page.</summary>
    public virtual IEnumerable<HomeButton> CreateHomeButtons() => [];

    /// <summary>What may wait for the player behind a button.</summary>
    public virtual IEnumerable<(RedDotType Type, RedDotBase Source)> CreateRedDots() => [];
}
