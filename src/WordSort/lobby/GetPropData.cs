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

    public string mainTitleKey = "Success_Title", subTitle = "";
}
