/*
 * Types, taps, scrolls and composes text in a single input field and checks its content, its
 * label, its caret and its events. The constructor builds the field on a canvas with a Keyboard as
 * the device, which notes where the caret is reported. Type turns a short notation into text and
 * key events and steps the game after each, while composition events are sent by hand. The Changed
 * handler writes the whole text into heard, and several tests add further events to the same list
 * to check their order.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class InputFieldTests : IDisposable
{
    sealed class Keyboard() : Device(new DeviceInfo("Test", "test", "0"))
    {
        /// <summary>
        /// Null while no text is being entered: StartText sets it and StopText clears it.
        /// </summary>
        public float? Caret;
        public override void StartText(Rect field, float caret) => Caret = caret;
        public override void StopText() => Caret = null;
    }

    readonly Keyboard keyboard = new();
    readonly Headless game;
    readonly InputField field;
    readonly Text label;
    readonly List<string> heard = [];

    public InputFieldTests()
    {
        // The device has to be handed over here, since the field reports its caret to the device
        // of the game.
        game = new(new() { Device = keyboard });
        var canvas = SceneObject.Create("Canvas");
        canvas.Add<Canvas>();
        canvas.Add<TouchReceiver>();
        var node = SceneObject.Create("Field", canvas);
        node.Box.SizeDelta = new(400, 80);
        node.Add<TouchArea>();
        label = SceneObject.Create("Label", node).Add<Text>();
        label.Box.Stretch();
        label.Anchor = Anchor.MiddleLeft;
        field = node.Add<InputField>();
        field.Label = label;
        field.Changed += text => heard.Add(text);
        game.Step();
    }

    public void Dispose() => game.Dispose();

    /// <summary>Types a text in which names between angle brackets are keys: "ab&lt;Shift Left&gt;c".</summary>
    void Type(string keys)
    {
        // Splitting at both brackets puts plain text at even places and keys at odd ones:
        // "one<Shift Left>X" gives "one", "Shift Left", "X". Two keys in a row leave an empty
        // piece between them, which keeps the count right and is skipped below. The last word of a
        // key is its name, the words before it are modifiers.
        foreach (var part in keys.Split('<', '>').Select((text, i) => (text, IsKey: i % 2 == 1)))
        {
            if (part.text == "") continue;
            if (!part.IsKey) game.Send(new TextInput(part.text));
            else game.Send(new KeyInput(Enum.Parse<Key>(part.text.Split(' ')[^1]), part.text.Contains("Shift"), part.text.Contains("Ctrl")));
            game.Step();
        }
    }

    /// <summary>
    /// Throws if the field is not being edited, so a lost focus fails the test here.
    /// </summary>
    float CaretX => keyboard.Caret!.Value;

    /// <summary>
    /// Left after a selection only drops it and goes to its start: "one" with "ne" selected gives
    /// "oXne", not "Xone". Undo takes back one input at a time: from "twoone" the paste, then
    /// "two", then the cut, which brings "one" back. An emoji joined from several characters counts
    /// as one letter. In the mixed line three steps right pass "ab " and the fourth passes the
    /// Arabic letter seen leftmost, the last of its word. In one line a line break becomes a single
    /// blank, and the control character is dropped.
    /// </summary>
    [Theory]
    [InlineData("one<Left><Left>X", "oXne")]
    [InlineData("one<Shift Left><Shift Left>X", "oX")]
    [InlineData("one<Shift Left><Shift Left><Left>X", "oXne")]
    [InlineData("one two<Ctrl Left>X<End>Y<Home>Z", "Zone XtwoY")]
    [InlineData("one two<Ctrl Backspace>X<Home><Delete>", "ne X")]
    [InlineData("one<Ctrl A><Ctrl C><End><Ctrl V><Ctrl V>", "oneoneone")]
    [InlineData("one<Ctrl A><Ctrl X>two<Ctrl V><Ctrl Z><Ctrl Z><Ctrl Z>", "one")]
    [InlineData("one<Ctrl Z>", "")]
    [InlineData("one<Ctrl Z><Ctrl Shift Z>", "one")]
    [InlineData("a👨‍👩‍👧<Backspace>", "a")]
    [InlineData("a👨‍👩‍👧b<Left><Left>X", "aX👨‍👩‍👧b")]
    [InlineData("سلام<Right>X", "سلاXم")]       // right is back in Arabic
    [InlineData("سلام<Home><Delete>", "لام")]
    [InlineData("ab سلام<Home><Right><Right><Right><Right>X", "ab سلاXم")] // as it is seen: over the Arabic word's last letter
    [InlineData("two\r\nlines\u0007", "two lines")]
    public void Keys_edit_the_text(string keys, string expected)
    {
        game.Tap("Canvas/Field");
        Type(keys);
        Assert.Equal(expected, field.Content);
        Assert.Equal(expected, label.Content);
    }

    [Fact]
    public void The_caret_goes_with_the_reading_and_stays_in_view()
    {
        game.Tap("Canvas/Field");
        Assert.Equal(0, CaretX, 1f);
        foreach (var (text, rightward) in new[] { ("word", true), ("سلام", false) })
        {
            label.Anchor = rightward ? Anchor.MiddleLeft : Anchor.MiddleRight;
            field.Content = "";
            game.Step();
            var start = CaretX;
            Type(text);
            // The caret moves by exactly the width of the laid-out text, to the right for Latin
            // and to the left for Arabic.
            Assert.Equal(label.Layout.Width, rightward ? CaretX - start : start - CaretX, 3f);
            Type(string.Concat(Enumerable.Repeat(text, 10)));
            // Eleven words are wider than the 400 of the field, so the text scrolls and the caret
            // waits about 4 inside the edge it runs towards. Home brings it to the opposite edge.
            Assert.Equal(rightward ? 396 : 4, CaretX, 8f);
            Type("<Home>");
            Assert.Equal(rightward ? 4 : 396, CaretX, 8f);
        }
        Type("<Back>");
        Assert.Equal((false, null), (field.IsFocused, keyboard.Caret));
    }

    [Theory]
    [InlineData("short", false, false)]
    [InlineData("one line that is much longer than its field", false, true)]
    [InlineData("سطر واحد أطول بكثير من الحقل الذي يقع فيه هذا النص", false, true)]
    [InlineData("three\nshort\nlines", true, true)]
    public void The_wheel_moves_a_long_text_and_else_what_lies_around_the_field(string text, bool severalLines, bool moves)
    {
        var list = game.World.Find("Canvas")!.Add<ScrollArea>();
        var content = SceneObject.Create("Content", game.World.Find("Canvas")!);
        content.Box.SizeDelta = new(100, 9000);
        list.Content = content.Box;
        (field.MultiLine, field.Content) = (severalLines, text);
        if (severalLines) label.Anchor = Anchor.UpperLeft;
        if (text[0] > 'z') label.Anchor = Anchor.MiddleRight;
        game.Step();
        // Both places are noted before the first notch, so the check shows that exactly one of the
        // two has moved: the text if it is too long for the field, else the list.
        var (at, offset) = (label.Box.AnchoredPosition, list.Offset);
        Turn(-1);
        Assert.Equal((moves, !moves), (label.Box.AnchoredPosition != at, list.Offset != offset));
        // At its end the text stays, and the rest moves on.
        Turn(-50);
        Turn(50);
        // The notches add up to -1, so a long text is back at its start only because it stops at
        // both of its ends.
        Assert.Equal(at, label.Box.AnchoredPosition);

        void Turn(int notches)
        {
            game.Send(new ScrollInput(game.PointAt("Canvas/Field"), new(0, notches)));
            // Gives the movement time to play out before it is measured.
            game.Run(0.5);
        }
    }

    [Theory]
    [InlineData("Hello you", Anchor.MiddleLeft)]
    [InlineData("سلام عليكم", Anchor.MiddleRight)]
    public void A_finger_places_the_caret_selects_and_takes_whole_words(string text, Anchor anchor)
    {
        (field.Content, label.Anchor) = (text, anchor);
        game.Step();
        // A point 3 off the middle of a letter, towards the side where reading starts: left in
        // Latin, right in Arabic. The nearest gap is then the one before the letter, so At(2) to
        // At(5) selects text[2..5], "llo" in "Hello you".
        Vector2 At(int letter) => game.World.Screen.FromWorld(label.Box.PointToWorld(
            new(label.Box.Rect.X + label.Layout.RectOf(letter).MidX + (anchor == Anchor.MiddleLeft ? -3 : 3), 0, 0)));
        game.Press(At(2));
        game.MoveTo(At(5));
        game.Release(At(5));
        Assert.Equal(text[2..5], field.SelectedText);
        // The pause keeps the drag from counting as the first tap of the pair below, which is what
        // selects a word.
        game.Run(1);
        for (var tap = 0; tap < 2; tap++)
        {
            game.Press(At(1));
            game.Release(At(1));
        }
        Assert.Equal(text.Split(' ')[0], field.SelectedText);
        game.Press(Vector2.One);
        Assert.False(field.IsFocused);
    }

    [Fact]
    public void Limit_and_validator_decide_on_each_letter_also_of_pasted_text()
    {
        field.Limit = 4;
        // An empty result drops the letter. A letter arrives as a string, since one such as the
        // family emoji takes several characters.
        field.Validate = (text, index, letter) => letter == " " && index == 0 ? "" : letter.ToUpperInvariant();
        game.Tap("Canvas/Field");
        Type(" ");
        Assert.Empty(heard);
        // Both blanks go, as the index is still 0 after the first is dropped. A, the family, B and
        // C then fill the limit of 4, and "def" is cut off.
        keyboard.Clipboard = "  a👨‍👩‍👧bcdef";
        Type("<Ctrl V>");
        Assert.Equal("A👨‍👩‍👧BC", field.Content);
        // The field is full, so x is refused and raises no Changed. With C selected there is room
        // again, and y takes its place.
        Type("x<Shift Left>y");
        Assert.Equal("A👨‍👩‍👧BY", field.Content);
        Assert.Equal(["A👨‍👩‍👧BC", "A👨‍👩‍👧BY"], heard);
    }

    [Fact]
    public void Composed_text_is_shown_but_counts_only_when_it_is_done()
    {
        field.Content = "ab";
        game.Tap("Canvas/Field");
        // Puts the caret between a and b, so that the composed text has to show up inside the
        // content and not at its end.
        Type("<End><Left>");
        heard.Clear();
        game.Send(new CompositionInput("にほ", 2));
        game.Step();
        Assert.Equal(("ab", "aにほb"), (field.Content, label.Content));
        game.Send(new CompositionInput("", 0));
        game.Send(new TextInput("日本"));
        game.Step();
        Assert.Equal("a日本b", field.Content);
        game.Send(new CompositionInput("x", 1));
        game.Step();
        Assert.Equal(["a日本b"], heard);
        // Losing the focus takes over what is still composed, so x becomes part of the content.
        game.World.Touch.SetFocus(null);
        Assert.Equal(("a日本xb", "a日本xb"), (field.Content, label.Content));
    }

    [Fact]
    public void A_tap_on_a_button_takes_along_what_is_still_composed()
    {
        // Both buttons lie at the same place and only one is active at a time: Grey below two
        // letters, Ready from two on.
        var (grey, ready) = (AddButton("Grey"), AddButton("Ready"));
        ready.Owner.ActiveSelf = false;
        field.Changed += text => (grey.Owner.ActiveSelf, ready.Owner.ActiveSelf) = (text.Length < 2, text.Length >= 2);
        field.Ended += text => heard.Add("ended " + text);
        grey.Clicked += () => heard.Add("too short");
        ready.Clicked += () => heard.Add("saved " + field.Content);
        game.Tap("Canvas/Field");
        Type("지");
        game.Send(new CompositionInput("우", 1));
        game.Step();
        // The press takes the focus from the field, which adds the composed letter and raises
        // Changed. That swaps Grey for Ready under the finger, so the same tap saves and "too
        // short" is not heard.
        game.Tap("Canvas/Grey");
        Assert.Equal(["지", "지우", "ended 지우", "saved 지우"], heard);
        // Some input methods hand it over afterwards, too.
        field.Focus();
        game.Send(new CompositionInput("", 0));
        // The letter was already taken over when the field was left, so its first arrival is
        // dropped as a repeat. The second is a new letter.
        Type("우");
        Assert.Equal("지우", field.Content);
        Type("우");
        Assert.Equal("지우우", field.Content);

        Button AddButton(string name)
        {
            var node = SceneObject.Create(name, game.World.Find("Canvas")!);
            node.Box.AnchoredPosition = new(0, -200);
            node.Add<TouchArea>();
            return node.Add<Button>();
        }
    }

    [Fact]
    public void Another_window_takes_along_what_is_still_composed()
    {
        game.Tap("Canvas/Field");
        Type("지");
        game.Send(new CompositionInput("우", 1));
        game.Step();
        ((IGame)game.World).Focused(false);
        // Here the whole window loses the focus, not the field alone, and the composed letter is
        // still kept.
        Assert.Equal("지우", field.Content);
        // Handed over again at once it is a repeat, later a letter that the player typed.
        Type("우");
        Assert.Equal("지우", field.Content);
        ((IGame)game.World).Focused(true);
        Type("<Backspace>");
        Assert.Equal("지", field.Content);
        game.Send(new CompositionInput("우", 1));
        game.Step();
        ((IGame)game.World).Focused(false);
        // Half a second is enough for the same letter to count as typed anew.
        game.Run(0.5);
        Type("우");
        Assert.Equal("지우우", field.Content);
    }

    /// <summary>
    /// A lone accent is discarded when the field is left. The last row is the counterpart:
    /// unfinished letters stay as they were composed, with their blank.
    /// </summary>
    [Theory]
    [InlineData("´", "a")]
    [InlineData("ˆ", "a")]
    [InlineData("~", "a")]
    [InlineData("ni h", "ani h")]
    public void An_accent_without_its_letter_is_not_written(string composed, string left)
    {
        game.Tap("Canvas/Field");
        Type("a");
        game.Send(new CompositionInput(composed, 1));
        game.Step();
        field.Leave();
        Assert.Equal((left, left), (field.Content, label.Content));
    }

    [Fact]
    public void Enter_submits_one_line_and_breaks_several()
    {
        field.Submitted += text => heard.Add("submitted " + text);
        field.Ended += text => heard.Add("ended " + text);
        field.Selected += () => heard.Add("selected");
        field.Deselected += () => heard.Add("deselected");
        game.Tap("Canvas/Field");
        Type("a<Enter>");
        Assert.Equal(["selected", "a", "submitted a", "ended a", "deselected"], heard);
        field.MultiLine = true;
        heard.Clear();
        // Without the pause this tap could pair up with the first one and select "a", which Enter
        // would then overwrite.
        game.Run(1);
        game.Tap("Canvas/Field");
        // Enter and b make "a\nb". Up leads back to the end of the first line, where c lands. Ctrl
        // A only selects, so the field vanishes with a selection in place.
        Type("<Enter>b<Up>c<Ctrl A>");
        Assert.Equal("ac\nb", field.Content);
        // A field that vanishes is left, and says so.
        field.Owner.ActiveSelf = false;
        Assert.Equal("deselected", heard[^1]);
        Assert.Null(game.World.Touch.Focus);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Escape_leaves_the_field_and_reaches_its_screen_at_once()
    {
        field.Ended += text => heard.Add("ended " + text);
        game.World.Touch.Back += () => heard.Add("back");
        game.Tap("Canvas/Field");
        Type("a<Back>");
        // A single Back both ends the editing and raises Back, and the text is handed over before
        // the screen hears of it.
        Assert.Equal(["a", "ended a", "back"], heard);
    }

    [Fact]
    public void A_line_with_a_least_size_shrinks_before_it_scrolls()
    {
        field.Focus();
        label.MinSize = label.Size / 2;
        Type("I");
        Assert.Equal(label.Size, label.Layout.Size);
        // Types on until the letters have shrunk to the least size. Up to then the label must stay
        // where it is, as the text still fits by shrinking.
        while (label.Layout.Size > label.MinSize)
        {
            // No more than the caret takes.
            Assert.InRange(label.Box.AnchoredPosition.X, -2 * field.CaretWidth, 2 * field.CaretWidth);
            Type("WW");
        }
        // The letters can't shrink any further, so these eight push the label to the left.
        Type("WWWWWWWW");
        Assert.True(label.Box.AnchoredPosition.X < -label.MinSize);
    }

    [Fact]
    public void A_resting_caret_draws_only_when_it_blinks()
    {
        game.Tap("Canvas/Field");
        var draws = 0;
        for (var i = 0; i < 300; i++)
        {
            game.Step();
            if (!game.World.NeedsDraw) continue;
            draws++;
            game.Draw(0.05f).Dispose();
        }
        // At least 5 shows that the blinking does ask for pictures, at most 12 that the frames
        // between the blinks do not.
        Assert.InRange(draws, 5, 12);
    }
}
