namespace WordSort;

/// <summary>The signed-in player's profile.</summary>
public sealed class UserMgr : Singleton<UserMgr>
{
    public string LoginNickname => "";

    /// <summary>Ends decorations whose time is over.</summary>
    public void StartExpiryTimer() => Unavailable.Note("the end of decorations");

    /// <param name="type">0 = a plain name</param>
    public void GetLocalNameFacade(out long id, out int type) => (id, type) = (0, 0);
}
