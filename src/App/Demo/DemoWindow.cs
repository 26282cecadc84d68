using Engine;

namespace WordSort;

/// <summary>A popup as the game's windows are made: a class, a template and a row that names them.</summary>
public sealed class DemoWindow : PopupUIBase
{
    const float Step = 260;

    /// <summary>Three of a kind, so that one can lie over another.</summary>
    static readonly UIData[] windows =
    [
        new(eUIName.TestPopUI, "Prefabs/Demo/Window"),
        new(eUIName.TestFixUI, "Prefabs/Demo/Window"),
        new(eUIName.TestMainUI, "Prefabs/Demo/Window"),
    ];

    public Button ok = null!;

    public static void OpenAll()
    {
        // It drives the timers, and no start-up has brought it here.
        if (Launcher.GetInstance() == null) SceneObject.Create(nameof(Launcher)).Add<Launcher>();
        foreach (var (step, window) in windows.Index()) UIManager.Instance.ShowUIForms(window, step - 1);
    }

    public override void SetBasicInfo() => CurrentUIType.UIForms_ShowMode = UIFormShowMode.Normal;

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(ok, CloseSelf);
    }

    /// <param name="arg">how many steps below the middle it opens</param>
    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        m_panel!.Box.AnchoredPosition = new(0, -Step * arg.GetInt());
    }
}
