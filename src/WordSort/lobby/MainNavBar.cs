namespace WordSort;

/// <summary>The buttons at the bottom of the lobby.</summary>
public sealed class MainNavBar
{
    /// <summary>Null outside the lobby.</summary>
    public static MainNavBar? Instance => null;

    /// <summary>Shows whether a page is open to the player by now.</summary>
    public void RefreshUnlockState(MainNav page) { }
}
