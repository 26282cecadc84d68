using Engine;

namespace WordSort.Tests;

/// <summary>Rewards and notices that come, go and meet while others still move. Whoever opened one learns of its end.</summary>
public sealed class PopupStoryTests : IDisposable
{
    const string Popups = "Canvas/Layers/Popup/";

    readonly Headless game = new();
    readonly List<string> told = [];

    public PopupStoryTests()
    {
        ModuleCenter.Instance.Initialize();
        game.World.Scenes.Load("Lobby");
        SceneObject.Create("Launcher").Add<Launcher>();
        // All that lies behind the popups.
        var behind = SceneObject.Create("behind", game.World.Find("Canvas/Layers/Normal")!);
        behind.Box.SizeDelta = new(3000);
        behind.Add<Image>();
        behind.Add<Button>().Clicked += () => told.Add("behind");
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// "Ra" asks for the reward a, "Ra&gt;b" for one whose end asks for b, "Na" for a notice; "x" is a double click on the close button in
    /// front, "!" one on a notice's other button, "Esc" the key, "-R" destroys the reward, and a number is a pause in tenths of a second.
    /// </summary>
    void Play(string script)
    {
        foreach (var step in script.Split(' '))
        {
            if (int.TryParse(step, out var tenths)) game.Run(tenths / 10.0);
            else if (step == "x") ClickTwice(UIManager.Instance.showedPops[^1] is GetPropUI ? "GetPropUI/BtnClose" : "NoticeUI/Panel/PopBg/Close");
            else if (step == "!") ClickTwice("NoticeUI/Panel/BtnContinue");
            else if (step == "Esc") game.Send(new KeyInput(Key.Back, Shift: false, Command: false));
            else if (step == "-R") UIManager.Instance.DestroyUIForms(UIDataDefine.GetPropUI);
            else Ask(step);
        }
    }

    void Ask(string step)
    {
        var (name, next) = (step.Split('>')[0], step.Split('>').ElementAtOrDefault(1));
        var (window, content) = name[0] == 'R'
            ? (UIDataDefine.GetPropUI, (object)new GetPropData { propData = [new(PropId.GOLD, 5)], autoAddTemp = true, action = End })
            : (UIDataDefine.NoticeUI, new NoticeData(name, "", End));
        UIManager.Instance.ShowUIForms(window, SValue.FromObject(content), onOpen: () => told.Add("+" + name));

        void End()
        {
            told.Add("-" + name);
            if (next != null) Ask(next);
        }
    }

    void ClickTwice(string path)
    {
        var at = game.PointAt(Popups + path);
        for (var click = 0; click < 2; click++)
        {
            game.Press(at);
            game.Release(at);
        }
    }

    [Theory]
    [InlineData("Ra 4 x 4", "+Ra -Ra")]
    // The second one waits for the end of the first.
    [InlineData("Ra Rb 4 x 8 x 4", "+Ra -Ra +Rb -Rb")]
    [InlineData("Na Nb Nc 4 ! 8 x 8 ! 4", "+Na -Na +Nb +Nc -Nc")]
    [InlineData("Ra 4 Na Rb 4 x 4 x 8 x 4", "+Ra +Na -Ra +Rb -Rb")]
    // Asked for while the last one moves out.
    [InlineData("Ra 4 x Rb 4 x 4", "+Ra -Ra +Rb -Rb")]
    [InlineData("Ra 4 x 1 Rb 4 x 4", "+Ra -Ra +Rb -Rb")]
    [InlineData("Ra>Rb 4 x 1 Rc 4 x 8 x 4", "+Ra -Ra +Rb -Rb +Rc -Rc")]
    [InlineData("Ra Rb 4 x 1 Rc 8 x 8 x 4", "+Ra -Ra +Rb -Rb +Rc -Rc")]
    [InlineData("Ra>Na Rb 4 x 8 x 8 ! 4", "+Ra -Ra +Na +Rb -Rb -Na")]
    // Gone in another way.
    [InlineData("Ra 4 x -R 4", "+Ra -Ra")]
    [InlineData("Ra Rb 4 -R 4 x 4", "+Ra +Rb -Rb")]
    [InlineData("Na 4 Esc 4", "+Na")]
    public void Every_showing_comes_to_its_end_before_the_next_of_its_kind(string script, string expected)
    {
        Play(script);
        Assert.Equal(expected, string.Join(" ", told));
        Assert.Empty(UIManager.Instance.GetShowedUI());
        Assert.False(game.World.Find(Popups + "UIMask")!.Active);
        Assert.Equal(0, TempPropHelp.Instance.GetTempCount(PropId.GOLD));
        Assert.Empty(game.Errors);
        // What is behind can be pressed again.
        game.Tap("Canvas/Layers/Normal/behind");
        Assert.Equal("behind", told[^1]);
    }
}
