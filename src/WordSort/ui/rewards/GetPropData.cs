namespace WordSort;

/// <summary>What <see cref="GetPropUI"/> shows. The player owns it already.</summary>
public sealed class GetPropData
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

    public string mainTitleKey = "Success_Title", subTitle = "";
}
