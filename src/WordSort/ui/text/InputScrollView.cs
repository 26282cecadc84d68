using Engine;

namespace WordSort;

/// <summary>A field for several lines with a hint in the player's language. It scrolls by itself to where the player types.</summary>
public sealed partial class InputScrollView : Component
{
    public InputFieldPro inputDesc = null!;
    public Text placeholder = null!;
    public bool IsShowTip = true;

    /// <summary>The key of the hint.</summary>
    public string TipKey = "";

    protected override void Created()
    {
        base.Created();
        this.Listen(EventManager.Instance.languageChanged, OnLanguageChanged);
        OnLanguageChanged(LangMgr.Instance.CurLang);
    }

    void OnLanguageChanged(eLanguageType language)
    {
        var side = LangMgr.Instance.IsRightToLeft(language) ? Anchor.UpperRight : Anchor.UpperLeft;
        placeholder.Anchor = side;
        placeholder.Content = IsShowTip && TipKey != "" ? LangMgr.Instance.GetUIText(TipKey) : "";
        if (inputDesc.Label != null) inputDesc.Label.Anchor = side;
    }
}
