using Engine;

namespace WordSort;

/// <summary>A tool that the player owns some of, once a level has unlocked it. It is never disabled: who owns it decides what a press does.</summary>
public sealed class PropButton : Component
{
    const int MostShown = 99;

    public Text countText = null!, lockText = null!;

    /// <summary>Around the count.</summary>
    public SceneObject badge = null!;

    /// <summary>In place of the count while there is none.</summary>
    public SceneObject add = null!;

    public SceneObject iconChild = null!, lockNode = null!;
    public Image saucer = null!;
    public Sprite? open, lockash;

    /// <summary>The level that unlocks it.</summary>
    public int unlockLevel;

    public Button button => Get<Button>()!;

    protected override void Activated()
    {
        base.Activated();
        OnLanguageChanged(LangMgr.Instance.CurLang);
        this.Listen(EventManager.Instance.languageChanged, OnLanguageChanged);
    }

    void OnLanguageChanged(eLanguageType language) => lockText.Content = $"{LangMgr.Instance.GetUIText("UI_Core_level")} {unlockLevel}";

    public void Show(int count, bool unlocked)
    {
        saucer.Sprite = unlocked ? open : lockash;
        (iconChild.ActiveSelf, lockNode.ActiveSelf) = (unlocked, !unlocked);
        (badge.ActiveSelf, add.ActiveSelf) = (unlocked && count > 0, unlocked && count <= 0);
        countText.Content = count > MostShown ? $"{MostShown}+" : $"{count}";
    }
}
