/*
 * Types into an input field the way a player does: Make puts a template on the canvas, and Type
 * taps it and sends text.
 */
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
        // Type taps by the path Canvas/Field, so the template has to carry this name first.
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
    public void A_comment_takes_the_place_of_the_hint()
    {
        var view = Make("Prefabs/Common/InputScrollView").Get<InputScrollView>()!;
        Assert.True(view.placeholder.Enabled);
        Type("Hi 👍🏽");
        Assert.Equal(("Hi 👍🏽", false), (view.inputDesc.Content, view.placeholder.Enabled));
    }
}
