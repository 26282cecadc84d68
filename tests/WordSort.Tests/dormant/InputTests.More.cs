/*
 * Types into the game's input fields and checks what they keep, show and report. The tests build a
 * field from a prefab with Make, send text or keys through the game, and collect what the
 * callbacks tell in heard.
 */
using Engine;

namespace WordSort.Tests;

public sealed partial class InputTests
{
    /// <summary>
    /// There is room for 16 characters. After 15 letters the thumb with its skin tone needs more
    /// than the one left, so it is dropped whole instead of being cut apart.
    /// </summary>
    [Theory]
    [InlineData("abcdefghijklmnopqrst", "abcdefghijklmnop")]
    [InlineData("abcdefghijklmno👍🏽", "abcdefghijklmno")]
    [InlineData("Zoe {1f600}!", "Zoe 😀!")]
    [InlineData("<b>a", "<b>a")]
    [InlineData("@Ida hello", "hello")]
    public void A_field_for_names_takes_whole_letters_as_far_as_there_is_room(string typed, string expected)
    {
        var field = Make("Prefabs/Demo/NameField");
        var emoji = field.Add<EmojiInputFiled>();
        emoji.RegisterChangeAction(heard.Add);
        // The mention is kept apart from the field's content: GetInputText puts it in front, and
        // typing it again doesn't double it. Setting an empty text drops it too.
        emoji.SetAtUser("@Ida ");
        Type(typed);
        Assert.Equal(expected, field.Get<InputField>()!.Content);
        Assert.Equal("@Ida " + expected, emoji.GetInputText());
        Assert.Equal(["@Ida " + expected], heard);
        emoji.SetInputText("");
        Assert.Equal("", emoji.GetInputText());
    }

    [Fact]
    public void A_mention_between_tags_goes_as_a_whole()
    {
        var field = Make("Prefabs/Demo/NameField");
        var emoji = field.Add<EmojiInputFiled>();
        (emoji.m_popRichText, emoji.MaxCharLength) = (true, 100);
        emoji.SetInputText("<b>so</b> <color=#f00>@Ida</color>");
        Game.Tap("Canvas/Field");
        // The caret goes to the end first, so that one Backspace meets the closing tag and takes
        // the coloured mention with both its tags.
        Game.Send(new KeyInput(Key.End, Shift: false, Command: false));
        Game.Send(new KeyInput(Key.Backspace, Shift: false, Command: false));
        Game.Step();
        Assert.Equal("<b>so</b> ", emoji.GetInputText());
        emoji.SetInputText("<b>so</b");
        Assert.Equal("<b>so</b", emoji.GetInputText());
    }

    [Fact]
    public void A_comment_can_be_checked_while_it_is_typed()
    {
        var view = Make("Prefabs/Common/InputScrollView").Get<InputScrollView>()!;
        Type("Hi");
        view.ResetInput();
        Assert.True(view.placeholder.Enabled);
        // The validator is asked letter by letter. The refused 5 doesn't reach the text, and the
        // change is reported once, as "ab".
        view.Init(validate: (text, at, letter) => letter != "5", changed: heard.Add, deselect: () => heard.Add("left"));
        Type("a5b");
        view.inputDesc.Leave();
        Assert.Equal(["ab", "left"], heard);
    }
}
