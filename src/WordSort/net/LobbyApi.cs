namespace WordSort;

/// <summary>The lobby's services.</summary>
public static class LobbyApi
{
    public static void ChangeLanguage(ChangeLanguageReq request) => Unavailable.Note("telling the lobby the language");
}
