using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Engine;

namespace WordSort;

public sealed partial class UIManager
{
    public const string WeakNetTip = "weaknet_tips";

    public T? GetShowedUI<T>(eUIName name) where T : BaseUI => GetShowedUI(name) as T;
    public bool TryGetUI<T>(UIData uiData, [NotNullWhen(true)] out T? window) where T : BaseUI => (window = GetUI<T>(uiData)) != null;

    /// <summary>How many windows cover each other as a stack.</summary>
    public int GetCurrentUIFormCount() => showedUI.Count(static open => open.IsStacked);

    public bool GetCanShowGuide() => showedUI.TrueForAll(static open => open.guideWhiteList);
    public SceneObject GetCanvasNode() => canvasNode;
    public Canvas canvas => canvasNode.Get<Canvas>()!;

    /// <summary>The screen's size in the units of the canvas.</summary>
    public Vector2 GetLogicResolution() => canvasNode.Box.Size;

    public void ShowToast(string text, float x, float y, eToastAnimType animation = eToastAnimType.Convention) =>
        toastNode?.Toast(text, x, y, animation);

    public void ShowWeakNetToast() => ShowToastForKey(WeakNetTip);

    /// <summary>Also one that is covered, and without asking it.</summary>
    public void ForceDestroyUIForms(UIData uiData) => DestroyUIForms(uiData);

    // --- Calls for the next opening of a window, whoever opens it

    readonly Dictionary<eUIName, Action> initCallBacks = [];

    /// <summary>In place of the last one for that window.</summary>
    public void AddInitCallBack(eUIName name, Action callback) => initCallBacks[name] = callback;

    /// <summary>Runs what waits for a window, once.</summary>
    public void CheckCallBack(eUIName name)
    {
        if (initCallBacks.Remove(name, out var callback)) callback();
    }

    // --- The picture behind the windows

    /// <summary>Before it was shaken.</summary>
    Vector3? bgOrignPos;

    Box? Background => normalNode.Find("Bg")?.Box;

    /// <summary>Off: the windows of the lowest layer are not seen, but stay active.</summary>
    public void ControlNormalState(bool visible) => normalNode.Box.Scale = new(visible ? 1 : 0, 1, 1);

    public Tween? ShakeBg(float duration, Vector3 strength, int vibrato, float randomness)
    {
        bgOrignPos ??= Background?.LocalPosition;
        return Background?.ShakePosition(duration, strength * 50, vibrato, randomness);
    }

    /// <summary>Back to where it was, whatever a shake left.</summary>
    public void ResetBgPos()
    {
        if (Background is { } background && bgOrignPos is { } place) background.LocalPosition = place;
    }
}

public static partial class UIHelper
{
    /// <summary>Whether all that is open lets the tutorial go on.</summary>
    public static bool CanShowGuide() => UIManager.GetInstance()?.GetCanShowGuide() ?? false;

    /// <summary>Whether the lobby shows its home page and nothing over it.</summary>
    public static bool IsHomeAlone() =>
        MainUI.Instance != null && MainNavBar.Instance?.CheckPage(MainNav.Home) == true && UIManager.Instance.GetShowedUICount() == 0;

    /// <summary>Takes away what belongs to a level, and shows the lobby again.</summary>
    public static void DestroyLevelWindows()
    {
        UIData[] windows =
            [UIDataDefine.FreeLifeUI, UIDataDefine.MoreLifeUI, UIDataDefine.LevelPlayHelpUI, UIDataDefine.LevelPlayUI, UIDataDefine.LavaUI, UIDataDefine.AdoptPetsUI];
        foreach (var window in windows) UIManager.Instance.DestroyUIForms(window);
        MainUI.Instance?.SetPanel(true);
    }
}

public sealed partial class UIMaskManager
{
    public const float HelpMaskAlpha = 0.8f;

    /// <summary>Ends a change of its colour as if it had been seen.</summary>
    public void ClearTween() => World.Current.Tweens.Kill(image, complete: true);

    /// <summary>Lets it fade away, unless stacked windows still need it.</summary>
    public void CancelMaskWindow()
    {
        if (UIManager.Instance.GetCurrentUIFormCount() == 0) HideMaskWindow();
    }

    public int GetMaskIndex() => goMaskPanel.SiblingIndex;

    public void SetMaskIndex(int index)
    {
        Appear();
        goMaskPanel.SiblingIndex = index;
    }

    public void SetMaskColorTween(Color color, float duration, Ease ease) => image.ColorTo(color, duration).Ease(ease);
    public void SetMaskLucencyTween(float duration) => SetMaskColorTween(Color.Black.WithAlpha(0), duration, Ease.InBack);
}
