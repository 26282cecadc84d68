namespace WordSort;

/// <summary>Routes whose requests are sent twice, by address: for people at work on the game.</summary>
public static class LobbyReSend
{
    static readonly PerWorld<Dictionary<string, bool>> toggles = new(() => []);

    public static Dictionary<string, bool> httpGmToggles => toggles.Value;
}
