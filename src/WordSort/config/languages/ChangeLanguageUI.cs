/*
 * Shows a button for each language and marks the current one. InitComponents stores the plates by
 * language, UpdateInfo takes the current language from LangMgr, and ShowChoice paints from
 * gameLang. A click goes through Choose, which repaints, switches the game's language and closes
 * the window.
 */
using Engine;

namespace WordSort;

/// <summary>The player picks the game's language. The child of each button called "Mark" shows beside the one that is spoken.</summary>
public sealed class ChangeLanguageUI : PopupUIBase
{
    const string Atlas = "Lobby_New";

    /// <summary>Around the letters, in the tone of the button's foot.</summary>
    static readonly Color blueRim = Color.Parse("#12306f"), greenRim = Color.Parse("#184f1a");

    readonly Dictionary<eLanguageType, Image> btnBgs = [];
    Sprite? blue, green;
    eLanguageType gameLang;

    protected override void InitComponents()
    {
        base.InitComponents();
        blue = ResourcesManager.Instance.LoadAltasSprite(Atlas, "ComFrameBtnBlue269");
        green = ResourcesManager.Instance.LoadAltasSprite(Atlas, "ComFrameBtnGreen269");
        foreach (var lang in Enum.GetValues<eLanguageType>())
        {
            // The enum's names are part of the path, so a new language needs a child of that name
            // in the template, with an Image and a Button.
            var button = Owner.Find($"Panel/Buttons/{lang}")!;
            btnBgs[lang] = button.Get<Image>()!;
            this.Listen(button.Get<Button>()!, () => Choose(lang));
        }
    }

    protected override void UpdateInfo()
    {
        base.UpdateInfo();
        gameLang = LangMgr.Instance.CurLang;
        ShowChoice();
    }

    void ShowChoice()
    {
        foreach (var (lang, plate) in btnBgs)
        {
            var (chosen, caption) = (lang == gameLang, plate.Owner.Find<Text>("Caption")!);
            plate.Sprite = chosen ? green : blue;
            caption.OutlineColor = caption.ShadowColor = chosen ? greenRim : blueRim;
            plate.Owner.Find("Mark")!.ActiveSelf = chosen;
        }
    }

    void Choose(eLanguageType lang)
    {
        // A click on the current language does nothing and leaves the window open.
        if (lang == gameLang) return;
        // Set before ShowChoice, which compares each button with it.
        gameLang = lang;
        ShowChoice();
        LangMgr.Instance.SetLanguage(lang);
        CloseSelf();
    }
}
