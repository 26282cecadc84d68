/*
 * Checks how windows of different kinds cover, hide and bring back one another, and which events
 * are raised on the way. The small window classes stand in for real ones: their static fields let
 * a test make a hook throw or act while a window opens. The constructor writes a template for each
 * of them into a temporary folder, starts a headless game that reads it, and records the manager's
 * events. Most tests then Play a short script of opening and closing steps and compare Seen, the
 * visible windows from back to front, with what they expect.
 */
using Engine;

namespace WordSort.Tests;

/// <summary>
/// Fails is static, so the value a test sets would reach the next one. The constructor of
/// WindowTests therefore sets it back to null.
/// </summary>
public class PlainWindow : BaseUI
{
    /// <summary>The hook that fails.</summary>
    public static string? Fails;

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        // The base has done its work before the throw, so the failure strikes a window that is
        // already partly shown.
        base.Display(arg, handle);
        if (Fails == nameof(Display)) throw new InvalidOperationException("on purpose");
    }

    public override void Hiding()
    {
        // Here the throw comes first, so the base class never gets to hide the window and the
        // manager has to cope without it.
        if (Fails == nameof(Hiding)) throw new InvalidOperationException("on purpose");
        base.Hiding();
    }
}

public class FullWindow : FixedUIBase;

public class StackedPopup : PopupUIBase
{
    /// <summary>
    /// Static like Updating, because the manager creates the popups and a test has no instance to
    /// ask. Both are reset for each test.
    /// </summary>
    public static readonly List<string> Heard = [];

    /// <summary>What it does while it is being opened.</summary>
    public static Action<StackedPopup>? Updating;

    /// <summary>
    /// Both hooks lead to the same action, so it runs when a popup is filled on opening and also
    /// when it is displayed again after another one has gone.
    /// </summary>
    protected override void UpdateInfo() => Updating?.Invoke(this);
    protected override void RedisplayOnce() => Updating?.Invoke(this);

    protected override void OnPopUpTop() => Heard.Add(Owner.Name + " on top");
    protected override void OnPopUpCovered() => Heard.Add(Owner.Name + " covered");

    protected override void FinalOptBeforeTween()
    {
        // Popups share the switch of PlainWindow: with Fails set to "Hiding" they throw just
        // before their closing tween.
        if (PlainWindow.Fails == nameof(Hiding)) throw new InvalidOperationException("on purpose");
    }
}

public class LoosePopup : StackedPopup
{
    /// <summary>
    /// With this mode a popup leaves the one below it visible, where a StackedPopup hides it: "L1
    /// L2" shows both and "P1 P2" just P2.
    /// </summary>
    public override void SetBasicInfo() => CurrentUIType.UIForms_ShowMode = UIFormShowMode.Normal;
}

public sealed class WindowTests : IDisposable
{
    // By the first letter: plain window, full window, popup that hides the one before, popup that doesn't.
    static readonly Dictionary<string, UIData> windows = new()
    {
        ["N1"] = new(eUIName.WebUI, "Prefabs/PlainWindow"),
        ["N2"] = new(eUIName.DebugUI, "Prefabs/PlainWindow"),
        ["F1"] = new(eUIName.SettingUI, "Prefabs/FullWindow"),
        ["F2"] = new(eUIName.MallUI, "Prefabs/FullWindow"),
        ["P1"] = new(eUIName.ProfileUI, "Prefabs/StackedPopup"),
        ["P2"] = new(eUIName.AgainSureUI, "Prefabs/StackedPopup"),
        ["P3"] = new(eUIName.PolicyUI, "Prefabs/StackedPopup"),
        ["L1"] = new(eUIName.GetBoxUI, "Prefabs/LoosePopup"),
        ["L2"] = new(eUIName.GetLifeUI, "Prefabs/LoosePopup"),
    };

    readonly string folder = Directory.CreateTempSubdirectory("windows").FullName;
    readonly Headless game;
    readonly List<string> events = [];

    public WindowTests()
    {
        Directory.CreateDirectory(folder + "/Prefabs");
        // The element inside the root names the component to attach, so each file must be called
        // after its window class, as the paths in the table above expect. The files are written
        // before the game is created with this folder among its asset folders.
        foreach (var type in new[] { nameof(PlainWindow), nameof(FullWindow), nameof(StackedPopup), nameof(LoosePopup) })
            File.WriteAllText($"{folder}/Prefabs/{type}.xml", $"<Node fill='0'><{type}/><Node name='Panel' size='400'/></Node>");
        game = new Headless(new WorldSettings { AssetFolders = [.. new WorldSettings().AssetFolders, folder] });
        ModuleCenter.Instance.Initialize();
        game.World.Scenes.Load("Lobby");
        SceneObject.Create("Launcher").Add<Launcher>();
        // The listeners are added after the launcher, so whatever it raises on starting is not in
        // the list. "+" is shown, "-" hidden, and "^" a change of the mask with the popup that is
        // now on top.
        EventManager.Instance.UIShow.AddListener(name => events.Add("+" + Short(name)));
        EventManager.Instance.UIHide.AddListener(name => events.Add("-" + Short(name)));
        EventManager.Instance.IsPopUpMaskChanged.AddListener(top => events.Add("^" + Short(top.name)));
        PlainWindow.Fails = null;
        StackedPopup.Heard.Clear();
        StackedPopup.Updating = null;
    }

    public void Dispose()
    {
        // The game goes first, since it was given the folder as a source of assets.
        game.Dispose();
        Directory.Delete(folder, true);
    }

    /// <summary>
    /// Asked anew on each use, because loading a scene replaces the instance.
    /// </summary>
    static UIManager Manager => UIManager.Instance;

    /// <summary>
    /// A window outside the table, such as NoticeUI, finds no pair. The default pair has a null
    /// key, and the full name is used instead.
    /// </summary>
    static string Short(eUIName name) => windows.FirstOrDefault(pair => pair.Value.name == name).Key ?? name.ToString();

    /// <summary>"P1" opens, "-P1" closes, "xP1" destroys, "." is a tenth of a second: less than a popup takes to close.</summary>
    void Play(string script)
    {
        // Steps are parted by exactly one space; an empty step would fail at step[0]. No time
        // passes between steps without a ".", so "P1 -P1" closes a popup that is still opening.
        foreach (var step in script.Split(' '))
        {
            if (step == ".") game.Run(0.1);
            else if (step[0] == '-') Manager.CloseUIForms(windows[step[1..]]);
            else if (step[0] == 'x') Manager.DestroyUIForms(windows[step[1..]]);
            else Manager.ShowUIForms(windows[step]);
        }
    }

    /// <summary>What is on the screen from back to front, "|" for the mask.</summary>
    string Seen()
    {
        // A second lets running tweens end, so that windows on their way out are not counted.
        // Calling this moves the game's time on.
        game.Run(1);
        var layers = new[] { "Normal", "Fixed", "Popup" }.SelectMany(layer => game.World.Find("Canvas/Layers/" + layer)!.Children);
        // Inactive nodes are left out, so a window that is open but hidden by another does not
        // appear. Any other visible node has to carry the name of a window, or Enum.Parse throws
        // and the test fails.
        return string.Join(" ", layers.Where(node => node.Active && node.Name is not ("Bg" or "NextLevel")).Select(node => node.Name == "UIMask" ? "|" : Short(Enum.Parse<eUIName>(node.Name))));
    }

    /// <summary>
    /// Each row holds a script, the screen after it and the events in order. In "P1 P2 P3 -P3"
    /// every popup moves the mask before it is shown; closing P3 gives the mask back to P2 first
    /// and reports P3 as hidden after that. Being covered raises no "-", and coming back raises no
    /// "+": "N1 P1 P2 F1 -F1" ends with just "+F1 -F1", though N1 and P2 went and came again.
    /// </summary>
    [Theory]
    // Popups that hide one another
    [InlineData("P1 P2 P3", "| P3", "^P1 +P1 ^P2 +P2 ^P3 +P3")]
    [InlineData("P1 P2 P3 -P3", "| P2", "^P1 +P1 ^P2 +P2 ^P3 +P3 ^P2 -P3")]
    [InlineData("P1 P2 P3 -P3 -P2 -P1", "", "^P1 +P1 ^P2 +P2 ^P3 +P3 ^P2 -P3 ^P1 -P2 -P1")]
    [InlineData("P1 P2 . -P2 . P2 . -P2", "| P1", "^P1 +P1 ^P2 +P2 ^P1 -P2 ^P2 +P2 ^P1 -P2")]
    [InlineData("P1 . -P1 . P1", "| P1", "^P1 +P1 -P1 ^P1 +P1")]
    [InlineData("P1 -P1 . P2", "| P2", "^P1 +P1 -P1 ^P2 +P2")]
    [InlineData("P1 -P1 -P1", "", "^P1 +P1 -P1")]
    [InlineData("P1 P2 -P1", "| P2", "^P1 +P1 ^P2 +P2")]
    [InlineData("P1 P2 P1", "| P2", "^P1 +P1 ^P2 +P2 +P1")]
    [InlineData("P1 P2 xP1 -P2", "", "^P1 +P1 ^P2 +P2 ^P2 -P1 -P2")]
    [InlineData("P1 P2 P3 xP2 -P3", "| P1", "^P1 +P1 ^P2 +P2 ^P3 +P3 ^P3 -P2 ^P1 -P3")]
    [InlineData("P1 -P1 . xP1 P1", "| P1", "^P1 +P1 -P1 ^P1 +P1")]
    // Popups that lie over one another
    [InlineData("L1 L2", "L1 | L2", "^L1 +L1 ^L2 +L2")]
    [InlineData("L1 L2 -L1", "| L2", "^L1 +L1 ^L2 +L2 ^L2 -L1")]
    [InlineData("L1 L2 . -L2 . L1 -L1", "", "^L1 +L1 ^L2 +L2 ^L1 -L2 ^L1 +L1 -L1")]
    [InlineData("L1 L2 L1", "L2 | L1", "^L1 +L1 ^L2 +L2 ^L1 +L1")]
    [InlineData("L1 . -L1 . L1", "| L1", "^L1 +L1 -L1 ^L1 +L1")]
    [InlineData("P1 P2 L1 L2 xP2", "P1 L1 | L2", "^P1 +P1 ^P2 +P2 ^L1 +L1 ^L2 +L2 ^L2 -P2")]
    // Full windows
    [InlineData("N1 P1 P2 F1", "F1", "+N1 ^P1 +P1 ^P2 +P2 +F1")]
    [InlineData("N1 P1 P2 F1 -F1", "N1 | P2", "+N1 ^P1 +P1 ^P2 +P2 +F1 -F1")]
    [InlineData("N1 P1 F1 P2 -P2", "F1", "+N1 ^P1 +P1 +F1 ^P2 +P2 -P2")]
    [InlineData("P1 F1 L1 -F1", "P1 | L1", "^P1 +P1 +F1 ^L1 +L1 -F1")]
    [InlineData("N1 P1 . F1 . -F1 . F1", "F1", "+N1 ^P1 +P1 +F1 -F1 +F1")]
    [InlineData("N1 F1 F2 -F1", "F2", "+N1 +F1 +F2 -F1")]
    [InlineData("N1 F1 F2 -F1 -F2", "N1", "+N1 +F1 +F2 -F1 -F2")]
    [InlineData("N1 F1 F1 -F1", "N1", "+N1 +F1 +F1 -F1")]
    [InlineData("N1 F1 xF1", "N1", "+N1 +F1 -F1")]
    // Plain ones
    [InlineData("N1 N2 N1", "N2 N1", "+N1 +N2 +N1")]
    [InlineData("N1 -N1 . N1", "N1", "+N1 -N1 +N1")]
    [InlineData("N1 P1 -N1 xP1", "", "+N1 ^P1 +P1 -N1 -P1")]
    public void What_is_seen_follows_from_what_is_open(string script, string seen, string told)
    {
        Play(script);
        Assert.Equal(seen, Seen());
        Assert.Equal(told, string.Join(" ", events));
        Assert.Empty(game.Errors);
        // Whatever happened before, nothing is left when all is closed.
        foreach (var window in windows.Values) Manager.DestroyUIForms(window);
        // Seen skips inactive nodes, so it can't tell whether a hidden window was left behind. The
        // count of children below does: the mask is the one node that may stay in the popup layer.
        Assert.Equal("", Seen());
        Assert.Equal(0, Manager.GetShowedUICount());
        game.Step();
        Assert.Single(game.World.Find("Canvas/Layers/Popup")!.Children);
    }

    [Fact]
    public void A_popup_may_close_itself_or_open_another_while_it_opens()
    {
        // The popup is closed from within its own opening, before ShowUIForms has returned.
        StackedPopup.Updating = popup => popup.CloseSelf();
        Play("P1");
        Assert.Equal("", Seen());
        StackedPopup.Updating = popup =>
        {
            // Cleared before P2 opens, as P2 would otherwise run the same action and open itself
            // again without end.
            StackedPopup.Updating = null;
            Play("P2");
        };
        Play("P1");
        Assert.Equal("| P2", Seen());
        Play("-P2");
        Assert.Equal("| P1", Seen());
        Play("P2");
        Assert.Equal("| P2", Seen());
        // Now it is the return of P1 that triggers the action: closing P2 displays P1 again, which
        // closes itself at once, and the screen is empty.
        StackedPopup.Updating = popup => popup.CloseSelf();
        Play("-P2");
        Assert.Equal("", Seen());
    }

    [Fact]
    public void Notices_that_wait_for_one_another_leave_no_dark_over_a_full_window()
    {
        // Three requests for the same window give one visible notice; the others wait for their
        // turn.
        for (var notice = 0; notice < 3; notice++) Manager.ShowUIForms(UIDataDefine.NoticeUI, SValue.FromObject(new NoticeData("", "")));
        Assert.Equal("| NoticeUI", Seen());
        Play("F1");
        Assert.Equal("F1", Seen());
        Play("-F1");
        Assert.Equal("| NoticeUI", Seen());
        Manager.CloseUIForms(UIDataDefine.NoticeUI);
        // A tenth of a second is less than a popup takes to close. The mask must be on already at
        // that point, and the next notice follows.
        game.Run(0.1);
        Assert.True(UIMaskManager.Instance.isMaskOn());
        Assert.Equal("| NoticeUI", Seen());
    }

    [Fact]
    public void Popups_hear_when_another_one_covers_them_and_when_they_are_on_top_again()
    {
        // The script also opens L2 while it is on top and again 0.1 seconds after its closing
        // began, when it is not yet gone. The very first opening of L1 is not reported, as nothing
        // was covered or uncovered.
        Play("L1 L2 L2 -L2 . L2");
        var (one, two) = (windows["L1"].name, windows["L2"].name);
        Assert.Equal([$"{one} covered", $"{one} covered", $"{two} on top", $"{one} on top", $"{two} covered", $"{one} covered"], StackedPopup.Heard);
    }

    /// <summary>
    /// What is seen must be the same as if nothing had thrown. In the last row F1 has no hook that
    /// fails, so N1, which it covers, is the one that can.
    /// </summary>
    [Theory]
    [InlineData("P1 P2 -P2", "| P1")]
    [InlineData("L1 L2 -L1", "| L2")]
    [InlineData("N1 P1 -N1", "| P1")]
    [InlineData("N1 F1 -F1", "N1")]
    public void A_window_that_fails_to_hide_is_gone_all_the_same(string script, string seen)
    {
        PlainWindow.Fails = "Hiding";
        Play(script);
        Assert.Equal(seen, Seen());
    }

    [Fact]
    public void The_one_who_opens_a_window_is_called_when_it_is_shown_and_never_when_it_cant_be()
    {
        var told = new List<string>();
        foreach (var name in new[] { "N1", "P1", "P1" })
        {
            // The window is closed in the next statement and no time passes, so the callback has
            // to run within the opening to find its window active. P1 comes twice to try it also
            // while its first closing is still under way.
            Manager.ShowUIForms(windows[name], onOpen: () => told.Add($"{name} {Manager.GetUI(windows[name])!.Owner.Active}"));
            Manager.CloseUIForms(windows[name]);
        }
        Assert.Equal(["N1 True", "P1 True", "P1 True"], told);
        Assert.Empty(game.Errors);

        PlainWindow.Fails = "Display";
        // Three ways to fail: Display throws, the template does not exist, and the template has no
        // window on it. Each must leave one error and no call, so the list stays at three entries.
        Manager.ShowUIForms(windows["N2"], onOpen: () => told.Add("failed"));
        Manager.ShowUIForms(new UIData(eUIName.SeasonUI, "Prefabs/Season/UI/SeasonUI"), onOpen: () => told.Add("there is none"));
        Manager.ShowUIForms(new UIData(eUIName.SeasonUI, "Prefabs/Common/LoadingAnim"), onOpen: () => told.Add("is no window"));
        Assert.Equal(3, told.Count);
        Assert.Equal(3, game.Errors.Count());
        // The template without a window was instantiated before that was noticed, and its copy
        // must not stay in the layer.
        Assert.Null(game.World.Find("Canvas/Layers/Normal/LoadingAnim(Clone)"));
    }

    [Fact]
    public void Each_scene_has_windows_of_its_own()
    {
        // A popup and a full window are left open on purpose: the new scene must start with none
        // of them and still be able to open P1.
        Play("P1 F1");
        var before = Manager;
        game.World.Scenes.Load("Lobby");
        game.Step();
        Assert.NotSame(before, Manager);
        Assert.Equal(0, Manager.GetShowedUICount());
        Play("P1");
        Assert.Equal("| P1", Seen());
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_preloaded_window_is_ready_but_neither_seen_nor_told_of()
    {
        Play("P2");
        Manager.PreloadUIForms(windows["P1"]);
        Assert.Equal("| P2", Seen());
        Assert.Equal(["^P2", "+P2"], events);
        // The node exists below its layer but is switched off itself, not merely hidden through a
        // parent.
        Assert.False(game.World.Find("Canvas/Layers/Popup/" + windows["P1"].name)!.ActiveSelf);
    }

    [Fact]
    public void Every_window_of_the_table_has_one_name_and_its_template()
    {
        // Reads the public fields by reflection, so a new window is checked without a change here.
        // A field of another type would fail at the cast.
        var table = typeof(UIDataDefine).GetFields().ToDictionary(field => field.Name, field => (UIData)field.GetValue(null)!);
        Assert.Equal(new UIData((eUIName)93, "Prefabs/UI/Mall/WordMallUI"), table["MallUI"]);
        Assert.Equal(new UIData((eUIName)240, "Prefabs/Gift/NewUserGiftUI"), table["NewUserGiftUI"]);
        // Names serve to find open windows, so two entries with the same one would be taken for
        // each other. RoundMatchUI is exempt and may occur more than once.
        Assert.Distinct(table.Values.Select(window => window.name).Where(name => name != eUIName.RoundMatchUI));
    }
}
