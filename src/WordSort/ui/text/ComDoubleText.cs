using Engine;

namespace WordSort;

/// <summary>A title with a strong outline in one of the shop's styles.</summary>
public sealed class ComDoubleText : Component
{
    public Text txtTitle01 = null!;

    /// <summary>The same letters behind the title, where a template has them.</summary>
    public Text? txtBg;

    /// <summary>The title's key while it shows one; null after it got a text of its own.</summary>
    public string? titleKey = "";

    protected override void Created()
    {
        base.Created();
        txtTitle01 ??= Get<Text>()!;
        this.Listen(EventManager.Instance.languageChanged, Translate);
        Translate(LangMgr.Instance.CurLang);
    }

    void Translate(eLanguageType language)
    {
        if (titleKey != null) SetTitle(titleKey);
    }

    public void SetTitle(string key)
    {
        titleKey = key == "" ? "get_prop_congratulations" : key;
        Write(LangMgr.Instance.GetUIText(titleKey));
    }

    public void SetText(string text, ComDoubleStyle style)
    {
        titleKey = null;
        Write(text);
        SetTitleStyles(style);
    }

    /// <summary>Default keeps the look of the template.</summary>
    public void SetTitleStyles(ComDoubleStyle style)
    {
        if (!FontStyleCfg.mallComDoubleConfig.TryGetValue(style, out var look)) return;
        FontStyleCfg.ApplyGradientStyle(txtTitle01, look);
        if (txtBg != null) FontStyleCfg.ApplyStyle(txtBg, look);
    }

    void Write(string text)
    {
        txtTitle01.Content = text;
        if (txtBg != null) txtBg.Content = text;
    }
}
