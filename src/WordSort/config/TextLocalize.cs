using Engine;

namespace WordSort;

/// <summary>Writes a text of the tables on its object.</summary>
public sealed class TextLocalize : Component
{
    public string key = "";
    public bool isReverseUI = true;
}
