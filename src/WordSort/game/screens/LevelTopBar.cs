using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>The level's name, the player's gold and the ways out of the board.</summary>
public sealed class LevelTopBar : Component
{
    /// <summary>As far below the screen's top as the design has it, below a notch, and at most.</summary>
    const float Drawn = 203, BelowNotch = 105, Lowest = 250;

    /// <summary>All that gives way to a notch.</summary>
    public Box TopRect = null!;

    public Text levelText = null!;

    /// <summary>Marks a daily level.</summary>
    public SceneObject effectDaily = null!;
    public CommonGoldItem goldItem = null!;
    public Button setButton = null!, adsTowerBtn = null!;
    public SceneObject adsTownRed = null!;
    public Text adsTownRedText = null!;

    protected override void Created()
    {
        base.Created();
        setButton.Clicked += OnSettingsClick;
        adsTowerBtn.Clicked += () => UIManager.Instance.ShowUIForms(UIDataDefine.AdsTowerUI);
        TopRect.OffsetMax -= new Vector2(0, Math.Clamp(OSUtils.GetNotchHeight() + BelowNotch, Drawn, Lowest) - Drawn);
    }

    protected override void Activated()
    {
        base.Activated();
        this.Listen(EventDefine.RefreshAdsTowerRed, RefreshAdsTower);
    }

    public void Show(WordMatchGameData level)
    {
        effectDaily.ActiveSelf = level.IsDaily;
        levelText.Content = WordTargetUI.TitleOf(level);
        goldItem.SetGoldBtnEnable(level.IsDaily || level.currentLevel >= 3);
        RefreshAdsTower();
    }

    void RefreshAdsTower()
    {
        var ads = ModuleCenter.GetAdsModule();
        adsTowerBtn.Owner.ActiveSelf = ads?.IsAdLevelReached() ?? false;
        adsTownRed.ActiveSelf = false;
        adsTownRedText.Content = $"{ads?.AdsTower.RemainingAds}";
    }

    public void OnSettingsClick() => UIManager.Instance.ShowUIForms(UIDataDefine.CSettingUI, SValue.Create(true));
}
