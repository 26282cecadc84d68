/*
 * Drives the UI manager in a headless game and checks toasts, the notice and the windows of the
 * Transitions layer. A new world is made for every test case: the field creates it, the
 * constructor then initialises the modules, loads the lobby and adds the launcher, and Dispose
 * ends it. A test opens something through UIManager, lets Run pass a number of seconds and reads
 * the scene nodes below Canvas/Layers. The seconds in the tests are therefore the timing rules
 * that the UI is held to.
 */
using Engine;

namespace WordSort.Tests;

/// <summary>Toasts, notices and the windows that cover a wait.</summary>
public sealed partial class TransitionTests : IDisposable
{
    readonly Headless game = new();

    public TransitionTests()
    {
        ModuleCenter.Instance.Initialize();
        game.World.Scenes.Load("Lobby");
        SceneObject.Create("Launcher").Add<Launcher>();
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The path starts below the layers. A node that is missing comes back as null in spite of the
    /// "!", and the test then fails where it first uses it.
    /// </summary>
    SceneObject Find(string path) => game.World.Find("Canvas/Layers/" + path)!;

    [Theory]
    [InlineData(eToastAnimType.Convention, ToastPos.Top, 725, 2)]
    [InlineData(eToastAnimType.Mild, ToastPos.Center, 725, 0.5)]
    public void A_toast_grows_rests_and_rises_away_unless_a_new_one_takes_its_place(eToastAnimType kind, ToastPos position, float y, double rests)
    {
        var (toast, node) = (Find("Toast"), Find("Toast/node"));
        UIManager.Instance.ShowToast("first", ToastPos.Bottom, kind);
        // By the checks below, a toast is rising at rests + 0.52 seconds and gone by rests + 1.12.
        // At rests + 0.9 the first one is thus near its end, and the second has to replace its
        // scale, alpha and height.
        game.Run(rests + 0.9);
        UIManager.Instance.ShowToast("second\nin two lines", position, kind);
        var looks = new List<string>();
        // Each look is taken before its pause, so they fall at 0, at one frame and at about rests
        // - 0.03 seconds. The scale is rounded, so "0" means less than half grown. After the last
        // pause the toast is rests + 0.52 seconds old, which is 2.52 for Convention.
        foreach (var pause in new[] { 1 / 60.0, rests - 0.05, 0.55 })
        {
            looks.Add($"{node.Box.Scale.X:0} {node.Get<Group>()!.Alpha == 1} {node.Box.LocalPosition.Y >= y}");
            game.Run(pause);
        }
        Assert.Equal(["0 True True", "0 True True", "1 True True"], looks);
        Assert.InRange(node.Box.LocalPosition.Y, y + 50, y + 99);
        Assert.InRange(node.Get<Group>()!.Alpha, 0.01, 0.5);
        Assert.Equal(kind == eToastAnimType.Convention, Find("Toast/node/bg1").Active);
        Assert.InRange(Find("Toast/node/bg1").Box.Height, 170, 180);
        Assert.True(toast.Active);
        game.Run(0.6);
        Assert.False(toast.Active);
    }

    [Fact]
    public void A_text_that_does_not_exist_makes_no_toast()
    {
        UIManager.Instance.ShowToastForKey("there is no such key");
        Assert.False(Find("Toast").Active);
    }

    /// <summary>
    /// The continue button must run the callback once and the close button not at all, yet both
    /// must take away the window and the mask.
    /// </summary>
    [Theory]
    [InlineData("BtnContinue", 1)]
    [InlineData("PopBg/Close", 0)]
    public void A_notice_goes_on_with_its_button_alone(string button, int runs)
    {
        var ran = 0;
        UIManager.Instance.ShowUIForms(UIDataDefine.NoticeUI, SValue.FromObject(new NoticeData("Title", "Content", () => ran++)));
        game.Run(0.5);
        Assert.Equal("Title", Find("Popup/NoticeUI/Panel/PopBg/TitleBg/Title").Get<UIText>()!.Content);
        game.Tap("Canvas/Layers/Popup/NoticeUI/Panel/" + button);
        game.Run(0.5);
        Assert.Equal(runs, ran);
        Assert.False(UIManager.Instance.ExistUI(UIDataDefine.NoticeUI));
        Assert.False(Find("Popup/UIMask").Active);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Only_a_longer_wait_shows_that_it_is_one()
    {
        var seen = new List<bool>();
        // The two short waits make 0.3 seconds together, as long as the third. If closing did not
        // start the count anew, the animation would show in the second round already.
        foreach (var wait in new[] { 0.15, 0.15, 0.3 })
        {
            UIManager.Instance.ShowUIForms(UIDataDefine.NetLoadingUI);
            game.Run(wait);
            seen.Add(Find("Transitions/NetLoadingUI/LoadingAnim").Active);
            UIManager.Instance.CloseUIForms(UIDataDefine.NetLoadingUI);
            game.Run(0.1);
        }
        Assert.Equal([false, false, true], seen);
    }

    [Fact]
    public void The_loading_screen_lies_in_front_and_an_advert_is_announced_before_what_follows()
    {
        var followed = false;
        UIManager.Instance.ShowUIForms(UIDataDefine.LoadingUI, 4);
        UIManager.Instance.ShowUIForms(UIDataDefine.InterstitialUI, SValue.FromObject((Action)(() => followed = true)));
        // Children are listed from back to front, so the loading screen stays in front although
        // the advert's window was opened after it.
        Assert.Equal(["InterstitialUI", "LoadingUI"], Find("Transitions").Children.Select(child => child.Name));
        Assert.True(Find("Transitions/LoadingUI/Panel4").Active);
        Assert.False(Find("Transitions/LoadingUI/Panel2").Active);
        // The callback has to come between 1.6 and 1.8 seconds after opening, and the window must
        // be gone by then too.
        game.Run(1.6);
        Assert.False(followed);
        game.Run(0.2);
        Assert.True(followed);
        Assert.False(UIManager.Instance.ExistUI(UIDataDefine.InterstitialUI));
    }

    [Fact]
    public void A_window_that_leads_to_the_lobby_goes_when_there_is_no_way_there()
    {
        SceneObject.Create("GameMain").Persist();
        SceneLoadManager.Instance.LoadSceneSync(SceneType.Lobby);
        UIManager.Instance.ShowUIForms(UIDataDefine.TransitionsUI);
        Assert.True(Find("Transitions/TransitionsUI").Active);
        game.Run(0.5);
        Assert.Null(game.World.Find("Canvas/Layers/Transitions/TransitionsUI"));
    }

    [Fact]
    public void Parts_move_in_and_out_and_a_window_learns_when_the_last_has_ended()
    {
        UIManager.Instance.ShowUIForms(UIDataDefine.NetLoadingUI);
        var window = UIManager.Instance.GetUI(UIDataDefine.NetLoadingUI)!;
        var part = SceneObject.Create("part", window.Owner);
        part.Add<UITweenerMove>();
        part.Add<UITweenerPopup>();
        var (move, grow) = (part.Get<UITweenerMove>()!, part.Get<UITweenerPopup>()!);
        (move.delay, move.duration, move.moveOffset) = (0.1f, 0.5f, new(100, 0));
        (grow.delay, grow.duration, grow.size) = (0.3f, 0.2f, 0.5f);
        var done = 0;
        window.PlayTweeners(() => done++);
        // The popup tween sets its start size at once, without waiting for its delay of 0.3
        // seconds.
        Assert.Equal(0.5f, part.Box.Scale.X);
        // The growing ends at 0.3 + 0.2 = 0.5 seconds and the move at 0.1 + 0.5 = 0.6. At 0.55 one
        // of them still runs, so the callback has to wait; at 0.65 it has come once.
        game.Run(0.55);
        Assert.Equal(0, done);
        game.Run(0.1);
        Assert.Equal((1, 1f, 100f), (done, part.Box.Scale.X, part.Box.AnchoredPosition.X));

        // Shown again, it no longer waits for what it left.
        window.ReversePlayTweeners(() => done++);
        // Display while the parts run backwards drops the callback that was waiting for them, so
        // the count stays at 1 through the whole next second.
        window.Display(default);
        game.Run(1);
        Assert.Equal((1, 0.5f, 0f), (done, part.Box.Scale.X, part.Box.AnchoredPosition.X));
    }
}
