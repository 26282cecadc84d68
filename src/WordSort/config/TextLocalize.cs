using Engine;

namespace WordSort;

public enum eTranslateType { UI = 1, Country, Toast, Modify, Episodes }

/// <summary>Keeps a text in the player's language.</summary>
public class TextLocalize : Component
{
    public void SetTextKey(string key, eTranslateType type, params object[] args) => Unavailable.Note("texts in other languages");
}
