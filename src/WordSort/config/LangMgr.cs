namespace WordSort;

public enum eLanguageType { English = 1, Arabic, Spanish, Italian, French, German, Portuguese }

/// <summary>The game's texts in the player's language.</summary>
public sealed class LangMgr : Singleton<LangMgr>
{
    protected override void OnInitialize() => Unavailable.Note("texts in other languages");

    public string GetUIText(string? key, bool shape = false) => key ?? "";
    public string GetToastText(string? key, bool shape = false) => "";

    /// <param name="seed">the same one gives the same name</param>
    public string GetRandomNickname(long seed, bool shape) => "Mechanic";
}
