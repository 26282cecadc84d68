namespace WordSort;

/// <summary>The signed-in player's profile.</summary>
public sealed class UserMgr : Singleton<UserMgr>
{
    /// <summary>Ends decorations whose time is over.</summary>
    public void StartExpiryTimer() => Unavailable.Note("the end of decorations");
}
