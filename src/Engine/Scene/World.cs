using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// One running game with all that belongs to it. The window's loop drives it, or a test, frame by frame.
/// There is one at a time, so that each test starts in a new one.
/// </summary>
public sealed class World : IDisposable
{
    /// <summary>After a stall the game goes on from here, in place of racing through all that was missed.</summary>
    const double LongestFrame = 1 / 3.0;

    static World? current;
    readonly SynchronizationContext? before = SynchronizationContext.Current;
    readonly Painter painter = new();
    double fixedTime;
    bool frameOpen;

    public World(WorldSettings? settings = null)
    {
        settings ??= new WorldSettings();
        current = this;
        Clock = new Clock(settings.Time);
        Screen = settings.Screen;
        Dice = settings.Dice;
        Scenes = new Scenes();
        Assets = new Assets(settings.AssetFolders);
        Touch = new Touch(this);
        SynchronizationContext.SetSynchronizationContext(MainThread);
    }

    public static World Current => current ?? throw new InvalidOperationException("No world is running");

    public Clock Clock { get; }
    public Screen Screen { get; }
    public Dice Dice { get; }
    public MainThread MainThread { get; } = new();
    public Workers Workers { get; } = new();
    public Lifecycle Lifecycle { get; } = new();
    public Routines Routines { get; } = new();
    public Tweens Tweens { get; } = new();
    public Layouts Layouts { get; } = new();
    public Scenes Scenes { get; }
    public Assets Assets { get; }
    public Touch Touch { get; }

    /// <summary>How many of their particles effects show, from 0 to 1: less on slow machines.</summary>
    public float ParticleShare { get; set; } = 1;

    /// <summary>True when the picture on the screen is no longer what <see cref="Draw"/> would draw.</summary>
    public bool NeedsDraw { get; private set; } = true;

    public void Redraw() => NeedsDraw = true;

    /// <summary>An object by its path from the top of a scene, inactive ones included, persistent ones first.</summary>
    public SceneObject? Find(string path)
    {
        var names = path.AsSpan().TrimStart('/');
        foreach (var scene in Scenes.All)
            if (scene.Root.Find(names) is { } found) return found;
        return null;
    }

    /// <summary>One frame up to the point where it can be drawn.</summary>
    public void Frame(double seconds, IReadOnlyList<InputEvent> input)
    {
        EndFrame();
        frameOpen = true;
        Clock.Advance(seconds, Math.Min(seconds, LongestFrame));
        Lifecycle.RunStarts();
        Touch.Process(input);
        for (fixedTime += Clock.Delta; fixedTime >= Clock.FixedStep - 1e-9; fixedTime -= Clock.FixedStep) Lifecycle.RunFixedStep();
        MainThread.Drain();
        Lifecycle.RunFrame();
        Tweens.Step(Clock);
        Routines.Step(endOfFrame: false);
        Lifecycle.RunLateFrame();
        Layouts.Update();
    }

    /// <summary>Draws all canvases; one unit of the canvas is one pixel of the screen, its origin the upper left corner.</summary>
    /// <param name="density">display pixels for each screen pixel</param>
    public void Draw(SKCanvas canvas, float density)
    {
        NeedsDraw = false;
        painter.Draw(this, canvas, density);
        if (painter.Raster.IsSettling) Redraw();
        EndFrame();
    }

    /// <summary>What comes after drawing. The next frame makes up for it when nothing was drawn.</summary>
    public void EndFrame()
    {
        if (!frameOpen) return;
        frameOpen = false;
        Routines.Step(endOfFrame: true);
        Lifecycle.RunDestroyed();
    }

    // --- What the system tells the application

    public event Action<bool>? Paused;
    public event Action<bool>? Focused;
    public event Action? LowMemory;
    public event Action? Quitting;

    public void TellPaused(bool paused) => Signal.Raise(Paused, paused);
    public void TellFocused(bool focused) => Signal.Raise(Focused, focused);
    public void TellLowMemory() => Signal.Raise(LowMemory);
    public void TellQuitting() => Signal.Raise(Quitting);

    public void Dispose()
    {
        Workers.Dispose();
        Assets.Dispose();
        painter.Dispose();
        SynchronizationContext.SetSynchronizationContext(before);
        if (current == this) current = null;
    }
}

/// <summary>What a world is made with; a test replaces what it wants to steer.</summary>
public sealed class WorldSettings
{
    public TimeProvider Time { get; init; } = TimeProvider.System;
    public Screen Screen { get; init; } = new();
    public Dice Dice { get; init; } = new();
    public string[] AssetFolders { get; init; } = [Path.Combine(AppContext.BaseDirectory, "assets")];
}

/// <summary>The phone's screen that the game sees, in pixels, whatever the size of the window around it.</summary>
public sealed record Screen(int Width = 1080, int Height = 2405)
{
    /// <summary>Where no notch or rounded corner covers the picture; the whole screen unless set.</summary>
    public Rect SafeArea { get; init; } = new(0, 0, Width, Height);

    public int NotchHeight { get; init; }

    /// <summary>From the world, with its origin in the middle, to pixels from the lower left corner.</summary>
    public Vector2 FromWorld(Vector3 point) => new(point.X + Width / 2f, point.Y + Height / 2f);

    public Vector3 ToWorld(Vector2 pixel) => new(pixel.X - Width / 2f, pixel.Y - Height / 2f, 0);
}
