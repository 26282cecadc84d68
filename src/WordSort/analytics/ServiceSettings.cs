namespace WordSort;

/// <summary>What the outside services know this game by, one set for each deployment. Never log the secrets.</summary>
public sealed partial record ServiceSettings
{
    public static ServiceSettings Current { get; set; } = new();

    /// <summary>Of the game's own tracking, in the test and development environments and in the other two.</summary>
    public (string Id, string Secret) TestTracking { get; init; } = ("4180226", "q7Rk2vXn9LbT4mZc8WdYh3PsJf6GaE5u");

    public (string Id, string Secret) ReleaseTracking { get; init; } = ("4180731", "Hb5Nw8CtU2xKd9QyMr4VfZ7pLs3JgA6e");
}
