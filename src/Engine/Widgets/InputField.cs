using System.Globalization;
using System.Numerics;
using System.Text;
using SkiaSharp;

namespace Engine;

/// <summary>
/// A field for typing. Its label shows the text and scrolls within the box above it; a single line shrinks to its least size before. It
/// takes what players write as it is, without tags.
/// </summary>
public class InputField : Control, IFocus, IBeforeDrag, IDrag, IScroll
{
    const double BlinkTime = 0.53, DoubleTapTime = 0.35, RepeatTime = 0.3;

    /// <summary>By which a notch of the wheel moves the text, in parts of its size.</summary>
    const float WheelStep = 2.5f;

    readonly TextEditor editor = new();
    InputMarks? marks;
    TextLayout? marked;
    CompositionInput composition = new("", 0);
    Vector2 scrolled;
    double lastMove, lastTap = double.NegativeInfinity;

    /// <summary>Whoever heard of the submitted text wants more of it.</summary>
    bool goesOn;

    /// <summary>What was still composed when the player went on. Some input methods hand it over soon afterwards, when the field may have the keys again.</summary>
    string composedLast = "";
    double repeatEnds;

    /// <summary>Shows what is typed.</summary>
    public Text? Label { get; set; }

    /// <summary>Seen while nothing is typed.</summary>
    public Graphic? Placeholder { get; set; }

    public bool MultiLine { get => editor.MultiLine; set => editor.MultiLine = value; }

    /// <summary>Most letters, a joined emoji being one; 0 = any number.</summary>
    public int Limit { get => editor.Limit; set => editor.Limit = value; }
    public Color SelectionColor { get; set; } = Color.Parse("#5a94f466");
    public float CaretWidth { get; set; } = 4;

    /// <summary>Asked for each typed letter, with the text so far and the place: answers what to write in its place, or nothing.</summary>
    public Func<string, int, string, string>? Validate { get => editor.Validate; set => editor.Validate = value; }

    public event Action<string>? Changed;

    /// <summary>Enter was pressed, in a field of several lines together with Ctrl. Before <see cref="Ended"/>.</summary>
    public event Action<string>? Submitted;

    /// <summary>The player went on to something else.</summary>
    public event Action<string>? Ended;
    public event Action? Selected;
    public event Action? Deselected;

    public void RemoveAllListeners() => (Changed, Submitted, Ended, Selected, Deselected) = (null, null, null, null, null);

    /// <summary>What was typed.</summary>
    public string Content
    {
        get => editor.Text;
        set
        {
            value ??= "";
            if (value == editor.Text) return;
            editor.Reset(value);
            Edited();
        }
    }

    public bool IsFocused { get; private set; }

    /// <summary>Takes the keys, as a tap does. Called while a text is submitted, the field keeps them.</summary>
    public void Focus()
    {
        goesOn = true;
        if (IsInteractable) World.Current.Touch.SetFocus(Owner);
    }

    public void Leave()
    {
        if (IsFocused) World.Current.Touch.SetFocus(null);
    }

    public string SelectedText => editor.Selected;

    public void SelectAll()
    {
        editor.Select(0, Content.Length);
        Moved();
    }

    protected override void Activated()
    {
        base.Activated();
        Show();
    }

    protected override void Deactivated()
    {
        // Nobody tells an inactive object that its focus is gone.
        if (IsFocused)
        {
            End();
            World.Current.Touch.SetFocus(null);
        }
        base.Deactivated();
    }

    protected override void ShowState(ControlState state)
    {
        base.ShowState(state);
        if (state == ControlState.Disabled) Leave();
    }

    // --- Hands

    public void OnBeforeDrag(PointerEvent pointer) => pointer.DragsAtOnce = true;

    public override void OnDown(PointerEvent pointer)
    {
        base.OnDown(pointer);
        // While an input method composes, the caret is its own.
        if (!IsInteractable || composition.Text != "") return;
        Focus();
        var now = World.Current.Clock.UnscaledTime;
        if (PlaceAt(pointer) is not { } place) return;
        if (now - lastTap < DoubleTapTime && Math.Abs(place.Index - editor.Caret.Index) <= 1) editor.SelectWord(place.Index);
        else editor.MoveTo(place);
        lastTap = now;
        Moved();
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        // A finger is never quite still: a double tap keeps its word.
        if (!IsFocused || composition.Text != "" || Vector2.Distance(pointer.Position, pointer.PressPosition) < 8 || PlaceAt(pointer) is not { } place) return;
        editor.MoveTo(place, select: true);
        Moved();
    }

    /// <summary>The caret stays where it is, and comes back into view with the next key.</summary>
    public void OnScroll(PointerEvent pointer)
    {
        var before = scrolled;
        if (Label.Alive() && marks != null)
        {
            var step = pointer.Scroll * WheelStep * marked!.Size;
            // A plain wheel moves a single line, too.
            if (!MultiLine && step.X == 0) step.X = marked.IsRightToLeft(default) ? step.Y : -step.Y;
            ScrollTo(scrolled - step, caret: null);
            marks.Box.CopyFrom(Label.Box);
        }
        pointer.Used = scrolled != before;
    }

    CaretPlace? PlaceAt(PointerEvent pointer)
    {
        if (!Label.Alive()) return null;
        var (point, rect) = (Label.Box.PointFromWorld(pointer.WorldPosition), Label.Box.Rect);
        return Label.Layout.PlaceAt(point.X - rect.X, rect.Top - point.Y);
    }

    // --- Keys

    public virtual void OnFocus(bool focused)
    {
        if (focused == IsFocused) return;
        if (!focused)
        {
            End();
            return;
        }
        IsFocused = true;
        World.Current.Focused += OnWindowFocus;
        editor.MoveTo(new(Content.Length, true));
        Moved();
        Signal.Raise(Selected);
    }

    void End()
    {
        IsFocused = false;
        World.Current.Focused -= OnWindowFocus;
        World.Current.Device.StopText();
        TakeComposed();
        Show();
        Signal.Raise(Ended, Content);
        Signal.Raise(Deselected);
    }

    /// <summary>An input method forgets what it composed here as soon as the player types elsewhere.</summary>
    void OnWindowFocus(bool focused)
    {
        if (!focused) TakeComposed();
    }

    void TakeComposed()
    {
        if (composition.Text == "") return;
        (composedLast, repeatEnds) = (composition.Text, World.Current.Clock.UnscaledTime + RepeatTime);
        composition = new("", 0);
        // To the player it was written already, but for an accent that waits for its letter.
        Edit(composedLast.EnumerateRunes().Any(IsWritten) && editor.Insert(composedLast));
    }

    static bool IsWritten(Rune sign) => Rune.IsLetterOrDigit(sign) && Rune.GetUnicodeCategory(sign) != UnicodeCategory.ModifierLetter;

    public virtual void OnInput(InputEvent input)
    {
        switch (input)
        {
            case TextInput typed:
                composition = new("", 0);
                if (typed.Text != composedLast || World.Current.Clock.UnscaledTime > repeatEnds) Edit(editor.Insert(typed.Text));
                composedLast = "";
                break;
            case CompositionInput composed:
                if (composed.Text != "") composedLast = "";
                if (composed.Text != "" && editor.HasSelection) Edit(editor.Erase(editor.Start));
                composition = composed;
                Moved();
                break;
            case KeyInput key when composition.Text == "":
                Press(key);
                break;
        }
    }

    void Press(KeyInput key)
    {
        var (caret, clipboard) = (editor.Caret, World.Current.Device);
        switch (key.Key)
        {
            case Key.Enter when MultiLine && !key.Command: Edit(editor.Insert("\n")); break;
            case Key.Enter:
                goesOn = false;
                Signal.Raise(Submitted, Content);
                if (!goesOn) Leave();
                break;
            case Key.Backspace: Edit(editor.Erase(key.Command ? editor.WordBefore(caret.Index) : editor.LetterBefore(caret.Index))); break;
            case Key.Delete: Edit(editor.Erase(key.Command ? editor.WordAfter(caret.Index) : editor.LetterAfter(caret.Index))); break;
            case Key.A when key.Command: SelectAll(); break;
            case Key.C or Key.X when key.Command && editor.HasSelection:
                clipboard.Clipboard = editor.Selected;
                if (key.Key == Key.X) Edit(editor.Erase(caret.Index));
                break;
            case Key.V when key.Command: Edit(editor.Insert(clipboard.Clipboard)); break;
            case Key.Z when key.Command: Edit(key.Shift ? editor.Redo() : editor.Undo()); break;
            default:
                if (Label.Alive() && Destination(key, Label.Layout, caret) is { } place)
                {
                    editor.MoveTo(place, key.Shift);
                    Moved();
                }
                break;
        }
    }

    CaretPlace? Destination(KeyInput key, TextLayout layout, CaretPlace caret)
    {
        var right = key.Key == Key.Right;
        var onward = right != layout.IsRightToLeft(caret);
        return key.Key switch
        {
            // An arrow leaves a selection at the end to which it points.
            Key.Left or Key.Right when editor.HasSelection && !key.Shift => onward ? new(editor.End, true) : new(editor.Start),
            Key.Left or Key.Right when key.Command => onward ? new(editor.WordAfter(caret.Index), true) : new(editor.WordBefore(caret.Index)),
            Key.Left or Key.Right => layout.Beside(caret, right),
            Key.Up or Key.Down => layout.Above(caret, key.Key == Key.Down),
            Key.Home => key.Command ? new(0) : layout.LineStart(caret),
            Key.End => key.Command ? new(Content.Length, true) : layout.LineEnd(caret),
            _ => null,
        };
    }

    void Edit(bool changed)
    {
        if (changed) Edited();
        else Moved();
    }

    void Edited()
    {
        Moved();
        Signal.Raise(Changed, Content);
    }

    // --- Looks

    void Moved()
    {
        lastMove = World.Current.Clock.UnscaledTime;
        Show();
    }

    protected override void LateFrame()
    {
        base.LateFrame();
        if (!IsFocused || !Label.Alive() || marks == null) return;
        if (Label.Layout != marked) Show();
        marks.CaretSeen = !editor.HasSelection && (World.Current.Clock.UnscaledTime - lastMove) % (2 * BlinkTime) < BlinkTime;
    }

    void Show()
    {
        var text = composition.Text == "" ? Content : Content.Insert(editor.Caret.Index, composition.Text);
        if (Placeholder.Alive()) Placeholder.Enabled = text == "";
        if (!Label.Alive()) return;
        Label.Settings = Label.Settings with { RichText = false, Wrap = MultiLine, Overflow = TextOverflow.Show, MinSize = MultiLine ? 0 : Label.MinSize };
        Label.Content = text;
        if (!ActiveAndEnabled) return;

        marks ??= MakeMarks(Label.Owner);
        marked = Label.Layout;
        var start = editor.Caret.Index;
        var place = composition.Text == "" ? editor.Caret : new CaretPlace(start + composition.Caret, composition.Caret > 0);
        var caret = marked.Caret(place);
        ScrollTo(scrolled, IsFocused ? caret : marked.Caret(default));
        marks.Box.CopyFrom(Label.Box);
        marks.Color = SelectionColor;
        if (!IsFocused)
        {
            marks.CaretSeen = false;
            marks.Show([], [], default, default);
            return;
        }
        var middle = caret.MidY;
        var half = marked.Size * 0.6f;
        marks.Show(marked.Selection(editor.Start, editor.End), marked.Selection(start, start + composition.Text.Length),
            new(caret.Left - CaretWidth / 2, middle - half, caret.Left + CaretWidth / 2, middle + half), Label.Color);
        marks.CaretSeen = !editor.HasSelection;
        TellDevice(caret);
    }

    static InputMarks MakeMarks(SceneObject label)
    {
        var area = label.Holder!;
        if (area.Clip == null) area.Add<Clip>();
        // A copied field brings its marks along.
        if (area.Find<InputMarks>("Marks") is { } copied) return copied;
        var made = SceneObject.Create("Marks", area).Add<InputMarks>();
        made.Touchable = false;
        made.Owner.SiblingIndex = label.SiblingIndex;
        return made;
    }

    /// <summary>Moves the label so that the caret is in view, if there is one, and no space is left free that the text could fill.</summary>
    void ScrollTo(Vector2 wanted, SKRect? caret)
    {
        var (label, view, rect) = (Label!.Box, Label.Owner.Holder!.Box.Rect, Label.Box.Rect);
        label.AnchoredPosition -= scrolled;
        // The view's edges, as the label sees them at rest.
        var (left, top) = (view.X - label.LocalPosition.X - rect.X, rect.Top + label.LocalPosition.Y - view.Top);
        var lines = marked!.Lines;
        var (textLeft, textRight) = (lines.Min(line => line.Left), lines.Max(line => line.Left + line.Width) + CaretWidth);
        scrolled = new(
            Needed(wanted.X, left, left + view.Width, textLeft - CaretWidth, textRight, caret is { } x ? (x.Left - CaretWidth, x.Right + CaretWidth) : null),
            -Needed(-wanted.Y, top, top + view.Height, lines[0].Top, lines[^1].Bottom, caret is { } y ? (y.Top, y.Bottom) : null));
        label.AnchoredPosition += scrolled;
    }

    static float Needed(float now, float viewFrom, float viewTo, float textFrom, float textTo, (float From, float To)? caret)
    {
        if (textTo - textFrom <= viewTo - viewFrom) return 0;
        now = Math.Clamp(now, viewTo - textTo, viewFrom - textFrom);
        return caret is var (from, to) ? Math.Max(Math.Min(now, viewTo - to), viewFrom - from) : now;
    }

    /// <summary>An input method opens its window at the caret.</summary>
    void TellDevice(SKRect caret)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        Box.GetWorldCorners(corners);
        var screen = World.Current.Screen;
        var (from, to) = (screen.FromWorld(corners[0]), screen.FromWorld(corners[2]));
        var at = screen.FromWorld(Label!.Box.PointToWorld(new(Label.Box.Rect.X + caret.Left, 0, 0)));
        World.Current.Device.StartText(Rect.Between(from, to), at.X - from.X);
    }
}
