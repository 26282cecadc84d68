/*
 * Lets people at work type a level number into a popup and start that level. SelectLevelButton
 * opens it from the home page through Window, Display fills in the next level, and Play checks the
 * text before it closes the popup and enters the game.
 */
using System.Globalization;
using Engine;

namespace WordSort;

/// <summary>Any level, at once: for people at work on the game.</summary>
public sealed class TempSelectLevelUI : PopupUIBase
{
    public static readonly UIData Window = new(eUIName.TempSelectLevelUI, "Prefabs/Test/TempSelectLevelUI");

    public InputField level = null!;
    public Button btnPlay = null!;

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(btnPlay, Play);
    }

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        level.Content = $"{UserAssetHub.LevelAsset.NextLevel()}";
    }

    void Play()
    {
        // The parse comes first, so the range is tested on a real number. "abc", "0" or a number
        // above InsideLevelCount brings the toast and leaves the popup open for another try.
        if (!int.TryParse(level.Content, CultureInfo.InvariantCulture, out var number) || number < 1 || number > GameDefine.InsideLevelCount)
        {
            UIManager.Instance.ShowToast($"1 to {GameDefine.InsideLevelCount}");
            return;
        }
        DestroySelf();
        ModuleCenter.GetWordGameModule()!.EnterGame(WordGameEnterData.CreateNormal(WordGameType.WordMatch, number));
    }
}

/// <summary>The way there, at the side of the home page.</summary>
public sealed class SelectLevelButton() : HomeButton(SidesType.Left, RefreshType.None, "parts/glyph-settings")
{
    public override string Template => "Prefabs/Test/SelectLevelButton";
    public override bool IsOpen => true;
    public override void Show(HomeBtnItem item) => item.SetTimeStr("Level");
    public override void OnClick() => UIManager.Instance.ShowUIForms(TempSelectLevelUI.Window);
}
