using System.Drawing;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine;

public sealed record WindowSettings(string Title)
{
    /// <summary>Name by which the desktop tells this program's windows, such as "org.example.game".</summary>
    public string ApplicationId { get; init; } = "";

    /// <summary>The window's inside at start, in the desktop's units; by default as high as the display allows.</summary>
    public Size? Size { get; init; }

    /// <summary>The phone to show, such as one with a notch; by default the one that suits the window's shape at start.</summary>
    public VirtualScreen? Screen { get; init; }

    /// <summary>Draw without OpenGL, even where there is one.</summary>
    public bool Software { get; init; }

    /// <summary>Fills the window until the first picture comes, and where the game draws nothing.</summary>
    public Color Background { get; init; } = Color.Parse("#2a2028");
}

/// <summary>The desktop window: shows the virtual screen and hears the player. Main thread only.</summary>
public sealed unsafe class GameWindow : IDisposable
{
    readonly WindowSettings settings;
    readonly SdlInput reader;
    readonly Display painter;
    SDL_Window* window;
    GCHandle self;
    volatile bool quitAsked;

    public GameWindow(WindowSettings settings)
    {
        this.settings = settings;
        FirstUses.Begin();
        SetHints(settings);
        painter = (settings.Software || !OpenGLDisplay.MayHaveCard ? null : OpenWithOpenGL()) ?? OpenWithoutOpenGL();
        SDL_SetWindowMinimumSize(window, 180, 320);
        SDL_ShowWindow(window);
        // The desktop may give another size than the one asked for.
        SDL_SyncWindow(window);
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        Screen = settings.Screen ?? new VirtualScreen(VirtualScreen.DesignWidth, VirtualScreen.HeightFor(width, height));
        reader = new SdlInput(Screen);
        Fit();
        BeginDraw();
        painter.Show();
        self = GCHandle.Alloc(this);
        SDL_AddEventWatch(&Watch, GCHandle.ToIntPtr(self));
    }

    /// <summary>For what keeps the game from starting: nobody looks for it on a terminal. Waits until the player has read it.</summary>
    public static void ShowError(string title, string text)
    {
        Console.Error.WriteLine(text);
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, null);
    }

    public VirtualScreen Screen { get; }

    /// <summary>Whether the window was closed. Set it to end the frame loop; safe on every thread.</summary>
    public bool QuitAsked { get => quitAsked; set => quitAsked = value; }

    /// <summary>Or out of sight in another way.</summary>
    public bool Minimised { get; private set; }

    public bool Focused { get; private set; }

    /// <summary>Whether the system reported low memory at the last <see cref="Poll"/>.</summary>
    public bool LowMemory { get; private set; }

    /// <summary>Whether the picture must be shown again, changed or not.</summary>
    public bool Exposed { get; private set; } = true;

    /// <summary>
    /// Told again and again while the player drags the window or its edge: on Windows and macOS <see cref="Poll"/> returns only when he lets go.
    /// </summary>
    public event Action? Dragged;

    /// <summary>Adds what the player did and learns how the window is.</summary>
    public void Poll(List<InputEvent> input)
    {
        LowMemory = false;
        SDL_Event e;
        while (SDL_PollEvent(&e))
        {
            switch (e.Type)
            {
                case SDL_EventType.SDL_EVENT_QUIT:
                case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                    QuitAsked = true;
                    break;
                case SDL_EventType.SDL_EVENT_LOW_MEMORY:
                    LowMemory = true;
                    painter.Trim();
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                // Of a screen that has grown XWayland tells no more.
                case SDL_EventType.SDL_EVENT_DISPLAY_CURRENT_MODE_CHANGED:
                    Exposed = true;
                    break;
                default:
                    reader.Read(e, input);
                    break;
            }
        }
        var flags = SDL_GetWindowFlags(window);
        Focused = (flags & SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS) != 0;
        var minimised = (flags & (SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_OCCLUDED)) != 0;
        if (minimised && !Minimised) reader.CancelAll(input);
        if (Minimised && !minimised) Exposed = true;
        Minimised = minimised;
        Fit();
    }

    /// <summary>Hears of events before <see cref="Poll"/> does, some on other threads; of dragging always on the main one.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool Watch(nint self, SDL_Event* e)
    {
        if (e->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED && e->window.data1 == 1)
        {
            var window = (GameWindow)GCHandle.FromIntPtr(self).Target!;
            window.Fit();
            Signal.Raise(window.Dragged);
        }
        return true;
    }

    /// <summary>A canvas for one new picture: 1 unit is 1 virtual pixel, origin the virtual screen's upper left corner.</summary>
    public SKCanvas BeginDraw()
    {
        var canvas = painter.Begin(Screen.Display.Width, Screen.Display.Height);
        canvas.RestoreToCount(1);
        canvas.ResetMatrix();
        canvas.Clear(settings.Background.ToSkia());
        canvas.Save();
        canvas.Translate(Screen.Offset.X, Screen.Offset.Y);
        canvas.Scale(Screen.Density);
        return canvas;
    }

    public void EndDraw()
    {
        painter.Show();
        Exposed = false;
    }

    /// <summary>Typed text comes from now on. The area and the caret's distance from its left, in virtual pixels, tell an input method where to open.</summary>
    public void StartText(Rect area, float caret)
    {
        var topLeft = Screen.ToDisplay(new Vector2(area.X, area.Top)) / reader.PixelDensity;
        var scale = Screen.Density / reader.PixelDensity;
        var rect = new SDL_Rect { x = (int)topLeft.X, y = (int)topLeft.Y, w = (int)(area.Width * scale), h = (int)(area.Height * scale) };
        SDL_SetTextInputArea(window, &rect, (int)(caret * scale));
        if (!SDL_TextInputActive(window)) SDL_StartTextInput(window);
    }

    public void StopText() => SDL_StopTextInput(window);

    public void Sleep(double seconds)
    {
        if (seconds > 0) SDL_DelayNS((ulong)(seconds * 1e9));
    }

    public void WaitForEvent(double seconds) => SDL_WaitEventTimeout(null, (int)(seconds * 1000));

    public void Dispose()
    {
        SDL_RemoveEventWatch(&Watch, GCHandle.ToIntPtr(self));
        self.Free();
        painter.Dispose();
        Close();
    }

    static void SetHints(WindowSettings settings)
    {
        // Volume controls and the menu of macOS show the title.
        SDL_SetAppMetadata(settings.Title, null, settings.ApplicationId);
        // One tap is one event, whatever made it.
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_PEN_TOUCH_EVENTS, "0"u8);
        // The click that brings the window to the front also presses what it meets.
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8);
        // The text field shows the text that is being composed.
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8);
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1"u8);
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"u8);
    }

    Display? OpenWithOpenGL()
    {
        try
        {
            OpenDesktop();
            OpenGLDisplay.Prepare();
            Open(SDL_WindowFlags.SDL_WINDOW_OPENGL);
            return new OpenGLDisplay(window);
        }
        catch (NotSupportedException failure)
        {
            Log.Info($"Drawing without OpenGL: {failure.Message}");
            // Only Linux may go on with another desktop, for which SDL must begin anew. On Windows it couldn't: no window would open any more.
            if (OperatingSystem.IsLinux()) Close();
            else SDL_DestroyWindow(window);
            return null;
        }
    }

    Display OpenWithoutOpenGL()
    {
        MemoryDisplay.Prepare();
        OpenDesktop();
        Open(0);
        return new MemoryDisplay(window);
    }

    static void OpenDesktop()
    {
        if (SDL_WasInit(SDL_InitFlags.SDL_INIT_VIDEO) == 0 && !SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO)) throw new NotSupportedException($"no display: {SDL_GetError()}");
        X11.Mend();
    }

    void Open(SDL_WindowFlags flags)
    {
        var size = settings.Size ?? DefaultSize();
        flags |= SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY | SDL_WindowFlags.SDL_WINDOW_HIDDEN;
        window = SDL_CreateWindow(settings.Title, size.Width, size.Height, flags);
        if (window == null) throw new NotSupportedException(SDL_GetError());
    }

    void Close()
    {
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    // The phone's shape, with room for a title bar; on a small laptop that of the shortest phone, which is wider and easier to read.
    Size DefaultSize()
    {
        const int small = 1000;
        SDL_Rect usable;
        if (!SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &usable)) usable = new SDL_Rect { w = 1280, h = 960 };
        var shape = settings.Screen is { } screen ? (float)screen.Width / screen.Height
            : (float)VirtualScreen.DesignWidth / (usable.h < small ? VirtualScreen.Shortest : VirtualScreen.DesignHeight);
        var height = Math.Min(usable.h * 0.9f, usable.w * 0.9f / shape);
        return new Size((int)MathF.Round(height * shape), (int)height);
    }

    /// <summary>The same icon in several sizes, each drawn for its own: the desktop takes what fits.</summary>
    public void SetIcon(IEnumerable<Sprite> sizes) => WindowIcon.Set(window, sizes);

    void Fit()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        reader.PixelDensity = SDL_GetWindowPixelDensity(window);
        if (width < 1 || height < 1 || new Size(width, height) == Screen.Display) return;
        Screen.Fit(width, height);
        Exposed = true;
    }
}
