namespace WordSort;

/// <summary>Every part of the game that keeps data, has a module, offers popups or sets red dots.</summary>
public static class Features
{
    /// <summary>In the order in which they load: each finds the data of those that it builds on.</summary>
    public static readonly IReadOnlyList<Feature> All =
    [
        // Before anybody can report something.
        new TrackingFeature(),
        // What the player owns. All others ask for the level, and most give or take gold.
        new UserDataFeature(),
        new ActivitiesFeature(),
        new GiftPacksFeature(),
        new PiggyBankFeature(),
        new DesignerFeature(),
        new HomeFeature(),
        new ShopFeature(),
        new RankingsFeature(),
        new DeveloperFeature(),
        // Before the game that they explain.
        new GuidesFeature(),
        new AdvertsFeature(),
        new WordGameFeature(),
        // Its days are levels of the word game.
        new DailyChallengeFeature(),
    ];
}
