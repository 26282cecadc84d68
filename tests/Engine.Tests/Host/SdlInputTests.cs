/*
 * Feeds hand-made SDL events to an SdlInput and compares the engine events it appends to a list.
 * The tests share one way in, reader.Read, mostly through the helpers at the end. The reader
 * remembers what is held down, so the order of events within a test matters. xUnit makes a new
 * instance for each test, so reader and list start fresh. Positions come in as window points for
 * the mouse and as fractions of the window for fingers, and go out in screen units with y counted
 * from the bottom.
 */
using System.Numerics;
using System.Text;
using SDL;
using static SDL.SDL3;

namespace Engine.Tests;

public class SdlInputTests
{
    /// <summary>
    /// Fitted to 1200 x 2000 pixels, one unit is one pixel. A mouse at (300, 250) points is at
    /// pixel (600, 500), which gives (600 - 100, 2000 - 500) = (500, 1500).
    /// </summary>
    readonly VirtualScreen screen = new(1000, 2000);
    readonly SdlInput reader;
    readonly List<InputEvent> input = [];

    public SdlInputTests()
    {
        // A window of 600 x 1000 points with two pixels each: the screen has half a pixel's border of 100 points on both sides.
        screen.Fit(1200, 2000);
        reader = new SdlInput(screen) { PixelDensity = 2 };
    }

    [Fact]
    public void A_mouse_hovers_presses_drags_out_and_leaves()
    {
        // Two hovers in a row leave a single Move with the later place: the (100, 1800) of this
        // one is not in the expected list.
        Mouse(SDL_EventType.SDL_EVENT_MOUSE_MOTION, 100, 100);
        Mouse(SDL_EventType.SDL_EVENT_MOUSE_MOTION, 300, 250);
        Mouse(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, 300, 250);
        // While the button is held the mouse is followed into the border: 20 points are pixel 40,
        // which is 60 left of the screen's edge.
        Mouse(SDL_EventType.SDL_EVENT_MOUSE_MOTION, 20, 250);
        Mouse(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP, 20, 250);
        // With no button held, leaving the screen gives one Cancel at (-1, -1). The press out
        // there and the release after it give nothing.
        Mouse(SDL_EventType.SDL_EVENT_MOUSE_MOTION, 10, 250);
        Mouse(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, 10, 250);
        Mouse(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP, 300, 250);
        // SDL can report a touch as a mouse with this id as well; taking it would count the finger
        // twice.
        Mouse(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, 300, 250, SDL_TOUCH_MOUSEID);
        Mouse(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, 300, 250, button: SDLButton.SDL_BUTTON_RIGHT);

        Assert.Equal(
        [
            new PointerInput(0, PointerPhase.Move, new Vector2(500, 1500)),
            new PointerInput(0, PointerPhase.Down, new Vector2(500, 1500)),
            new PointerInput(0, PointerPhase.Move, new Vector2(-60, 1500)),
            new PointerInput(0, PointerPhase.Up, new Vector2(-60, 1500)),
            new PointerInput(0, PointerPhase.Cancel, new Vector2(-1, -1)),
        ], input);
    }

    [Fact]
    public void Fingers_have_small_ids_that_are_used_again()
    {
        Touch(SDL_EventType.SDL_EVENT_FINGER_DOWN, 7001, 0.5f, 0.25f);
        Touch(SDL_EventType.SDL_EVENT_FINGER_DOWN, 7002, 0.25f, 0.5f);
        Touch(SDL_EventType.SDL_EVENT_FINGER_UP, 7001, 0.5f, 0.25f);
        // Finger 7001 has given id 1 back, so 7003 gets it although 7002 still holds id 2.
        Touch(SDL_EventType.SDL_EVENT_FINGER_DOWN, 7003, 0.5f, 0.25f);
        Touch(SDL_EventType.SDL_EVENT_FINGER_CANCELED, 7003, 0.5f, 0.25f);
        // Only 7002 is still down, so it alone is cancelled, at its last place. Its release
        // afterwards finds no finger and adds nothing.
        reader.CancelAll(input);
        Touch(SDL_EventType.SDL_EVENT_FINGER_UP, 7002, 0.25f, 0.5f);

        Assert.Equal(
        [
            new PointerInput(1, PointerPhase.Down, new Vector2(500, 1500)),
            new PointerInput(2, PointerPhase.Down, new Vector2(200, 1000)),
            new PointerInput(1, PointerPhase.Up, new Vector2(500, 1500)),
            new PointerInput(1, PointerPhase.Down, new Vector2(500, 1500)),
            new PointerInput(1, PointerPhase.Cancel, new Vector2(500, 1500)),
            new PointerInput(2, PointerPhase.Cancel, new Vector2(200, 1000)),
        ], input);
    }

    [Fact]
    public void Keys_repeat_only_where_that_edits()
    {
        Press(SDL_Keycode.SDLK_ESCAPE);
        Press(SDL_Keycode.SDLK_ESCAPE, repeat: true);
        // Holding backspace goes on deleting, so its repeats count, while a repeated escape would
        // go back several times. F9 has no engine key and is dropped.
        Press(SDL_Keycode.SDLK_BACKSPACE, repeat: true);
        Press(SDL_Keycode.SDLK_F9);
        Press(SDL_Keycode.SDLK_LEFT, SDL_Keymod.SDL_KMOD_LSHIFT);
        var command = OperatingSystem.IsMacOS() ? SDL_Keymod.SDL_KMOD_LGUI : SDL_Keymod.SDL_KMOD_LCTRL;
        Press(SDL_Keycode.SDLK_A, command);
        // Control with the right Alt is how AltGr can arrive, which types characters. It must not
        // count as a command.
        Press(SDL_Keycode.SDLK_A, SDL_Keymod.SDL_KMOD_LCTRL | SDL_Keymod.SDL_KMOD_RALT);

        Assert.Equal(
        [
            new KeyInput(Key.Back, false, false),
            new KeyInput(Key.Backspace, false, false),
            new KeyInput(Key.Left, true, false),
            new KeyInput(Key.A, false, true),
            new KeyInput(Key.A, false, false),
        ], input);
    }

    [Fact]
    public unsafe void Composed_text_has_its_caret_in_string_units()
    {
        // SDL hands over zero-terminated UTF-8 by pointer, so the bytes need the closing zero and
        // must stay pinned while Read runs.
        fixed (byte* text = Encoding.UTF8.GetBytes("a😀b\0"))
        {
            // The start counts characters, the result UTF-16 units: 2 characters are "a" and the
            // emoji, 1 + 2 = 3 units. A start of -1 puts the caret at the end, 4.
            foreach (var start in new[] { 2, -1 })
                reader.Read(new SDL_Event { edit = new() { type = SDL_EventType.SDL_EVENT_TEXT_EDITING, text = text, start = start } }, input);
            reader.Read(new SDL_Event { text = new() { type = SDL_EventType.SDL_EVENT_TEXT_INPUT, text = text } }, input);
        }
        Assert.Equal([new CompositionInput("a😀b", 3), new CompositionInput("a😀b", 4), new TextInput("a😀b")], input);
    }

    /// <summary>
    /// SDL_Event is a union, so the member that is filled in has to be the one that belongs to the
    /// type.
    /// </summary>
    void Mouse(SDL_EventType type, float x, float y, SDL_MouseID which = 0, SDLButton button = SDLButton.SDL_BUTTON_LEFT) =>
        reader.Read(type == SDL_EventType.SDL_EVENT_MOUSE_MOTION
            ? new SDL_Event { motion = new() { type = type, which = which, x = x, y = y } }
            : new SDL_Event { button = new() { type = type, which = which, button = (byte)button, x = x, y = y } }, input);

    void Touch(SDL_EventType type, ulong finger, float x, float y) =>
        reader.Read(new SDL_Event { tfinger = new() { type = type, fingerID = (SDL_FingerID)finger, x = x, y = y } }, input);

    void Press(SDL_Keycode key, SDL_Keymod mod = 0, bool repeat = false) =>
        reader.Read(new SDL_Event { key = new() { type = SDL_EventType.SDL_EVENT_KEY_DOWN, key = key, mod = mod, repeat = repeat } }, input);
}
