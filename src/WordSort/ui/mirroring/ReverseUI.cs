using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>Shows its object, with all that is on it, as in a mirror for Arabic. Hears of the language also while it is inactive.</summary>
public class ReverseUI : Component
{
    Vector3 originScale = Vector3.One;

    /// <summary>It stands mirrored now. A copy of it knows that too.</summary>
    public bool IsReverse { get; set; }

    protected override void Created()
    {
        base.Created();
        originScale = Turned(Box.Scale);
        OnLangChanged(LangMgr.Instance.CurLang);
        this.Listen(EventManager.Instance.languageChanged, OnLangChanged);
    }

    void OnLangChanged(eLanguageType language)
    {
        IsReverse = language == eLanguageType.Arabic;
        Box.Scale = Turned(originScale);
    }

    Vector3 Turned(Vector3 scale) => IsReverse ? scale with { X = -scale.X } : scale;
}
