using Engine;

namespace WordSort.Tests;

public sealed partial class InputTests : IDisposable
{
    readonly Stage stage = new();
    readonly List<string> heard = [];

    public InputTests() => EmojiHelper.Init();

    public void Dispose() => stage.Dispose();

    Headless Game => stage.Game;

    SceneObject Make(string template)
    {
        var made = Game.World.Assets.Instantiate(template, stage.Canvas)!;
        made.Name = "Field";
        Game.Step();
        return made;
    }

    void Type(string text)
    {
        Game.Tap("Canvas/Field");
        Game.Send(new TextInput(text));
        Game.Step();
    }

    [Fact]
    public void Comments_are_taken_with_and_without_somebody_who_checks_them()
    {
        var view = Make("Prefabs/Common/InputScrollView").Get<InputScrollView>()!;
        Type("Hi 👍🏽");
        Assert.Equal("Hi 👍🏽", view.inputDesc.Content);
        view.ResetInput();
        Assert.True(view.placeholder.Enabled);

        view.Init(validate: (text, at, letter) => letter != "5", changed: heard.Add, deselect: () => heard.Add("left"));
        Type("a5b");
        view.inputDesc.Leave();
        Assert.Equal(["ab", "left"], heard);
    }
}
