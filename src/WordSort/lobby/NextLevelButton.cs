/*
 * Labels the lobby's level button and starts the level when it is pressed. Both the label and the
 * press ask UserLevelAsset for the next level at that moment, so no level number is stored here
 * that could grow stale. The label is written on activation and again after a return from a level
 * or a change of language.
 */
using Engine;

namespace WordSort;

/// <summary>Shows the next level and enters it.</summary>
public sealed class NextLevelButton : Component
{
    public Text levelText = null!;

    protected override void Created()
    {
        base.Created();
        // The Button must sit on the same object as this component.
        Get<Button>()!.Clicked += Play;
    }

    protected override void Started()
    {
        base.Started();
        // The first press would wait a tenth of a second for the level's screen.
        UIManager.Instance.PreloadUIFormsAsync(UIDataDefine.WordMatchUI).Forget("readying the level's screen");
    }

    protected override void Activated()
    {
        base.Activated();
        Show();
        this.Listen(EventManager.Instance.OnWordBackToLobby, OnWordBackToLobby);
        this.Listen(EventManager.Instance.languageChanged, OnLanguageChanged);
    }

    void OnWordBackToLobby(LevelCompleteData result) => Show();
    void OnLanguageChanged(eLanguageType language) => Show();

    static UserLevelAsset Levels => UserAssetHub.LevelAsset;

    /// <summary>
    /// At the maximum level a fixed text without a number is shown.
    /// </summary>
    void Show() => levelText.Content = Levels.IsMaxLevel ? LangMgr.Instance.GetUIText("maxlevel_loop")
        : LangMgr.Instance.GetText(eTranslateType.UI, "Home_Btn_Level", args: Levels.NextLevel());

    static void Play() => ModuleCenter.GetWordGameModule()!.EnterGame(WordGameEnterData.CreateNormal(WordGameType.WordMatch, Levels.NextLevel()));
}
