namespace WordSort;

/// <summary>What <see cref="GetPropUI"/> shows. The player owns it already.</summary>
public sealed partial class GetPropData
{
    public IReadOnlyList<PropParam> propData = [];

    /// <summary>Run once, when the player has seen it all or has left for a level meanwhile; at once when there is nothing.</summary>
    public Action? action;

    /// <summary>Under which the opener keeps the props out of the home page's counters until then; 0 = it doesn't.</summary>
    public int tempId;

    /// <summary>The window does that itself.</summary>
    public bool autoAddTemp;

    /// <summary>The opener shows where the rewards go: called with their plates as the player lets go of them, while they still stand there.</summary>
    public Action<IReadOnlyList<GetPropRewardItem>>? release;

    /// <summary>They come out of a gift box, which stands open below them.</summary>
    public bool isGift;

    /// <summary>Things to wear that somebody else shows: the props leave room for them.</summary>
    public IReadOnlyList<long> dressIds = [];

    public string mainTitleKey = "Success_Title", subTitle = "";

    /// <summary>Seconds in which each press is ignored.</summary>
    public float delayCloseTime;

    /// <summary>It closes by itself then.</summary>
    public bool autoClose;

    /// <summary>The rewards leave at once when it closes.</summary>
    public bool isCancelCloseAni;

    /// <summary>The home page's counters show all when the rewards have arrived, also what others keep out of them.</summary>
    public bool syncEndValue;
}
