namespace WordSort;

/// <summary>What the lobby's own events tell.</summary>
public static class LobbyTrack
{
    /// <param name="kind">1 = Facebook, 2 = Apple</param>
    public static void TrackBindSuccess(int kind) => Unavailable.Note("tracking event bind_success");
}
