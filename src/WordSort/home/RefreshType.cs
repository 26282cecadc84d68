namespace WordSort;

/// <summary>What of the home page has changed. Buttons at its sides stand in this order.</summary>
public enum RefreshType
{
    None = 0,
    All = 1,

    /// <summary>The level button with the start hint.</summary>
    ButtomBtn = 14,
    Head = 15,
    Designer = 19,
    PiggyBank = 21,
    AdsTower = 30,
    StreakingMulti = 31,
    NewUserGift = 32,
    RemoveAds = 33,
}
