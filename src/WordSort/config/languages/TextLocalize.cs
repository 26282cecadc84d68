using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>Writes a text of the tables on its object, again after each change of language, and lays it out from the right for Arabic.</summary>
public sealed partial class TextLocalize : Component
{
    public string key = "";
    public object?[] args = [];
    public eTranslateType translateType = eTranslateType.UI;

    /// <summary>For a text below something that is mirrored as a whole: mirrors it back. Elsewhere it would become mirror writing.</summary>
    public bool isReverseUI = true;

    /// <summary>A text that starts at the left starts at the right in Arabic.</summary>
    public bool isChangeAlign = true;

    /// <summary>At the side where reading begins, whatever the template says.</summary>
    public bool isForceAlign;

    public bool isFixLine;

    /// <summary>With <see cref="isFixLine"/>: letters in a line, 0 = as many as fit.</summary>
    public int lineCount;

    public sealed record Design(Anchor Anchor, TextDirection Direction, Vector2 Pivot, Vector2 Position, Vector3 Scale);

    Text? target;

    /// <summary>The layout as it was designed. A copy of a mirrored text needs it too.</summary>
    public Design? Designed { get; set; }

    /// <summary>The text on the same object; null when there is none.</summary>
    public Text? Target => target ??= Get<Text>();

    protected override void Created()
    {
        base.Created();
        this.Listen(EventManager.Instance.languageChanged, OnLangChanged);
        Refresh();
    }

    /// <summary>Without values the text shows its placeholders.</summary>
    public void SetTextKey(string key, eTranslateType type, params object?[] args)
    {
        (this.key, translateType, this.args) = (key, type, args);
        Refresh();
    }

    public void SetTextKey(string key, params object?[] args) => SetTextKey(key, translateType, args);

    public void SetArgs(params object?[] args) => SetTextKey(key, translateType, args);

    void Refresh() => OnLangChanged(LangMgr.Instance.CurLang);

    public void OnLangChanged(eLanguageType lang)
    {
        if (Target is not { } text) return;
        // An object that was never active may be written on before its creation.
        var design = Designed ??= new Design(text.Anchor, text.Direction, Box.Pivot, Box.AnchoredPosition, Box.Scale);
        var arabic = LangMgr.Instance.IsRightToLeft(lang);
        if (isReverseUI) Mirror(design, arabic);
        if (isChangeAlign) text.Anchor = isForceAlign ? arabic ? Anchor.MiddleRight : Anchor.MiddleLeft : arabic ? design.Anchor.Mirrored() : design.Anchor;
        if (key == "") return;
        var content = Translate();
        // A sentence keeps its order also where it begins with a name in other letters.
        text.Direction = arabic && content.Any(IsArabicLetter) ? TextDirection.RightToLeft : design.Direction;
        text.Content = content;
    }

    void Mirror(Design design, bool arabic)
    {
        var (pivot, scale) = (design.Pivot, design.Scale);
        Box.Pivot = arabic ? pivot with { X = 1 - pivot.X } : pivot;
        Box.AnchoredPosition = design.Position;
        Box.Scale = arabic ? scale with { X = -scale.X } : scale;
    }

    string Translate()
    {
        var text = LangMgr.Instance.GetText(translateType, key);
        if (text == "") return key;
        text = LangMgr.Format(text, args);
        return isFixLine && lineCount > 0 ? EngineHelper.WrapText(text, lineCount) : text;
    }

    static bool IsArabicLetter(char letter) => letter is >= '\u0620' and <= '\u064A';
}
