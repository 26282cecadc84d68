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
        EventManager.Instance.languageChanged.AddListener(OnLangChanged);
    }

    void OnLangChanged(eLanguageType language) => (language == eLanguageType.Arabic ? arabicFirst : englishFirst).OrNull()?.ToFirst();

    protected override void Destroyed()
    {
        EventManager.Instance.languageChanged.RemoveListener(OnLangChanged);
        base.Destroyed();
    }
}
