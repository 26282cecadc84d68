using System.Numerics;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Turns the window system's input into ours, in virtual pixels.</summary>
sealed unsafe class SdlInput(VirtualScreen screen)
{
    // The index is the finger's pointer id less one; 0 is a free place.
    readonly List<SDL_FingerID> fingers = [];
    readonly Dictionary<int, Vector2> pressed = [];
    bool hovering;

    /// <summary>Display pixels for one unit of the window system's mouse positions.</summary>
    public float PixelDensity { get; set; } = 1;

    public void Read(in SDL_Event e, List<InputEvent> into)
    {
        switch (e.Type)
        {
            // A finger's mouse events would be its second ones.
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION when e.motion.which != SDL_TOUCH_MOUSEID:
                MoveMouse(Mouse(e.motion.x, e.motion.y), into);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.which != SDL_TOUCH_MOUSEID && e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                Down(PointerInput.Mouse, Mouse(e.button.x, e.button.y), into);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when e.button.which != SDL_TOUCH_MOUSEID && e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                Up(PointerInput.Mouse, PointerPhase.Up, Mouse(e.button.x, e.button.y), into);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE:
                StopHovering(into);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                var at = Mouse(e.wheel.mouse_x, e.wheel.mouse_y);
                if (screen.Contains(at)) into.Add(new ScrollInput(at, new Vector2(e.wheel.x, e.wheel.y)));
                break;

            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                Down(Finger(e.tfinger.fingerID, true), Touch(e.tfinger), into);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                Move(Finger(e.tfinger.fingerID, false), Touch(e.tfinger), into);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP:
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                var finger = Finger(e.tfinger.fingerID, false);
                Up(finger, e.Type == SDL_EventType.SDL_EVENT_FINGER_UP ? PointerPhase.Up : PointerPhase.Cancel, Touch(e.tfinger), into);
                if (finger > 0) fingers[finger - 1] = 0;
                break;

            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                Press(e.key, into);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                into.Add(new TextInput(Marshal.PtrToStringUTF8((nint)e.text.text) ?? ""));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                var text = Marshal.PtrToStringUTF8((nint)e.edit.text) ?? "";
                // The syllable in work comes as a selection, and the caret stands behind it.
                into.Add(new CompositionInput(text, CaretIndex(text, e.edit.start + Math.Max(e.edit.length, 0))));
                break;
        }
    }

    /// <summary>Ends every touch, as when the window goes away under the fingers.</summary>
    public void CancelAll(List<InputEvent> into)
    {
        foreach (var (id, position) in pressed) into.Add(new PointerInput(id, PointerPhase.Cancel, position));
        pressed.Clear();
        StopHovering(into);
    }

    void Down(int id, Vector2 position, List<InputEvent> into)
    {
        // Parts of the scene hang over the screen's edge, where nobody sees them.
        if (!screen.Contains(position)) return;
        pressed[id] = position;
        into.Add(new PointerInput(id, PointerPhase.Down, position));
    }

    void Move(int id, Vector2 position, List<InputEvent> into)
    {
        if (!pressed.ContainsKey(id)) return;
        pressed[id] = position;
        AddMove(id, position, into);
    }

    void Up(int id, PointerPhase phase, Vector2 position, List<InputEvent> into)
    {
        if (pressed.Remove(id)) into.Add(new PointerInput(id, phase, position));
    }

    void MoveMouse(Vector2 position, List<InputEvent> into)
    {
        if (pressed.ContainsKey(PointerInput.Mouse)) Move(PointerInput.Mouse, position, into);
        else if (!screen.Contains(position)) StopHovering(into);
        else
        {
            hovering = true;
            AddMove(PointerInput.Mouse, position, into);
        }
    }

    void StopHovering(List<InputEvent> into)
    {
        if (hovering && !pressed.ContainsKey(PointerInput.Mouse)) into.Add(new PointerInput(PointerInput.Mouse, PointerPhase.Cancel, new Vector2(-1)));
        hovering = false;
    }

    // A good mouse moves many times a frame, and only the last place counts.
    static void AddMove(int id, Vector2 position, List<InputEvent> into)
    {
        var move = new PointerInput(id, PointerPhase.Move, position);
        if (into.Count > 0 && into[^1] is PointerInput { Phase: PointerPhase.Move } last && last.Id == id) into[^1] = move;
        else into.Add(move);
    }

    int Finger(SDL_FingerID finger, bool add)
    {
        var index = fingers.IndexOf(finger);
        if (index < 0 && add)
        {
            index = fingers.IndexOf(0);
            if (index < 0) fingers.Add(finger);
            else fingers[index] = finger;
            index = fingers.IndexOf(finger);
        }
        return index + 1;
    }

    Vector2 Mouse(float x, float y) => screen.FromDisplay(x * PixelDensity, y * PixelDensity);

    Vector2 Touch(in SDL_TouchFingerEvent e) => screen.FromDisplay(e.x * screen.Display.Width, e.y * screen.Display.Height);

    static void Press(in SDL_KeyboardEvent e, List<InputEvent> into)
    {
        var key = KeyOf(e.key);
        // A held key edits on and on, but closes or confirms one thing only.
        if (key == Key.None || e.repeat && key is Key.Back or Key.Enter or Key.F1 or Key.F5 or Key.F11) return;
        var shift = (e.mod & SDL_Keymod.SDL_KMOD_SHIFT) != 0;
        var alt = (e.mod & SDL_Keymod.SDL_KMOD_ALT) != 0;
        // AltGr comes as Ctrl with Alt on Windows and types letters.
        var command = (e.mod & SDL_Keymod.SDL_KMOD_CTRL) != 0 && !alt;
        if (OperatingSystem.IsMacOS()) (key, command) = MacKey(key, (e.mod & SDL_Keymod.SDL_KMOD_GUI) != 0, option: alt);
        into.Add(new KeyInput(key, shift, command));
    }

    /// <summary>A Mac goes to the ends of the line and of the text by Command with an arrow, and by words with Option.</summary>
    static (Key, bool Command) MacKey(Key key, bool command, bool option) => key switch
    {
        Key.Left when command => (Key.Home, false),
        Key.Right when command => (Key.End, false),
        Key.Up when command => (Key.Home, true),
        Key.Down when command => (Key.End, true),
        Key.Left or Key.Right or Key.Backspace or Key.Delete => (key, command || option),
        _ => (key, command),
    };

    static Key KeyOf(SDL_Keycode code) => code switch
    {
        SDL_Keycode.SDLK_ESCAPE or SDL_Keycode.SDLK_AC_BACK => Key.Back,
        SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => Key.Enter,
        SDL_Keycode.SDLK_TAB => Key.Tab,
        SDL_Keycode.SDLK_LEFT => Key.Left,
        SDL_Keycode.SDLK_RIGHT => Key.Right,
        SDL_Keycode.SDLK_UP => Key.Up,
        SDL_Keycode.SDLK_DOWN => Key.Down,
        SDL_Keycode.SDLK_HOME => Key.Home,
        SDL_Keycode.SDLK_END => Key.End,
        SDL_Keycode.SDLK_PAGEUP => Key.PageUp,
        SDL_Keycode.SDLK_PAGEDOWN => Key.PageDown,
        SDL_Keycode.SDLK_BACKSPACE => Key.Backspace,
        SDL_Keycode.SDLK_DELETE => Key.Delete,
        SDL_Keycode.SDLK_A => Key.A,
        SDL_Keycode.SDLK_C => Key.C,
        SDL_Keycode.SDLK_V => Key.V,
        SDL_Keycode.SDLK_X => Key.X,
        SDL_Keycode.SDLK_Z => Key.Z,
        SDL_Keycode.SDLK_F1 => Key.F1,
        SDL_Keycode.SDLK_F5 => Key.F5,
        SDL_Keycode.SDLK_F11 => Key.F11,
        _ => Key.None,
    };

    // Input methods count whole characters, strings count UTF-16 units. Without a place the caret stands at the end.
    static int CaretIndex(string text, int characters)
    {
        if (characters < 0) return text.Length;
        var index = 0;
        foreach (var rune in text.EnumerateRunes())
        {
            if (characters-- == 0) break;
            index += rune.Utf16SequenceLength;
        }
        return index;
    }
}
