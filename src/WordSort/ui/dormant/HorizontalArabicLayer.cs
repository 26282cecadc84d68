using Engine;

namespace WordSort;

/// <summary>Brings one of two children to the front of its row, by the language.</summary>
public class HorizontalArabicLayer : Component
{
    public SceneObject? arabicFirst, englishFirst;

    protected override void Created()
    {
        base.Created();
        OnLangChanged(LangMgr.Instance.CurLang);
        this.Listen(EventManager.Instance.languageChanged, OnLangChanged);
    }

    void OnLangChanged(eLanguageType language) => (language == eLanguageType.Arabic ? arabicFirst : englishFirst).OrNull()?.ToFirst();
}
