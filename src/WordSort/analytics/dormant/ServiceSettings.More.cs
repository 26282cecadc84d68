namespace WordSort;

public sealed partial record ServiceSettings
{
    /// <summary>Of the attribution service.</summary>
    public string AttributionToken { get; init; } = "k3w8rt5ny2qd";

    /// <summary>Under which the attribution service finds what Facebook knows.</summary>
    public string FacebookAppId { get; init; } = "730418265591407";
}
