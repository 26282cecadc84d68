namespace WordSort;

/// <summary>Asks players at a good moment how they like the game.</summary>
public sealed class AppRatingMgr : Singleton<AppRatingMgr>
{
    /// <summary>What the player has answered before, also elsewhere.</summary>
    public void QueryAppRatingInfo() => Unavailable.Note("ratings of the game");
}
