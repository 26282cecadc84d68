using SkiaSharp;

namespace Engine;

/// <summary>
/// One running game with all that belongs to it. The window's loop drives it, or a test, frame by frame.
/// There is one at a time, so that each test starts in a new one.
/// </summary>
public sealed class World : IGame, IDisposable
{
    /// <summary>After a stall the game goes on from here, in place of racing through all that was missed.</summary>
    const double LongestFrame = 1 / 3.0;

    static World? current;
    readonly SynchronizationContext? before = SynchronizationContext.Current;
    readonly Painter painter;
    internal readonly SurroundPainter Beside = new();
    readonly Lazy<DataFolder> data;
    double fixedTime;
    bool frameOpen;

    public World(WorldSettings? settings = null)
    {
        settings ??= new WorldSettings();
        current = this;
        Log.Written += Hear;
        painter = new Painter(Workers);
        Clock = new Clock(settings.Time);
        Screen = settings.Screen;
        Dice = settings.Dice ?? new Dice();
        Scenes = new Scenes();
        Assets = new Assets(settings.AssetFolders);
        Touch = new Touch(this);
        Device = settings.Device;
        data = new(settings.OpenData ?? (static () => throw new InvalidOperationException("This world was made without a place for its files")));
        Haptics = new Haptics(Clock);
        Sound = new SoundPlayer(path => Assets.Open(path), Clock, settings.SoundDevice);
        SynchronizationContext.SetSynchronizationContext(MainThread);
    }

    public static World Current => current ?? throw new InvalidOperationException("No world is running");

    public Clock Clock { get; }
    public VirtualScreen Screen { get; }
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
    public Device Device { get; }

    /// <summary>What the game keeps, opened at the first use.</summary>
    public DataFolder Data => data.Value;

    public Preferences Preferences => Data.Preferences;

    public SoundPlayer Sound { get; }
    public Haptics Haptics { get; }

    /// <summary>How many of their particles effects show, from 0 to 1: less on slow machines.</summary>
    public float ParticleShare { get; set; } = 1;

    /// <summary>Off: they throw no shadows.</summary>
    public bool ParticleShadows { get; set; } = true;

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
        // A test's runner puts its own in place, and waits for all that it is given.
        SynchronizationContext.SetSynchronizationContext(MainThread);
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
        Sound.Update();
    }

    /// <summary>Draws all canvases, and what lies beside them; one unit of the canvas is one pixel of the screen, its origin the screen's upper left corner.</summary>
    /// <param name="density">display pixels for each screen pixel</param>
    public void Draw(SKCanvas canvas, float density)
    {
        NeedsDraw = false;
        var inside = SKRect.Create(Whole(Screen.Width), Whole(Screen.Height));
        canvas.Save();
        canvas.ClipRect(inside);
        painter.Draw(this, canvas, density);
        canvas.Restore();
        Beside.Draw(this, canvas, painter.Raster, inside);
        if (painter.Raster.IsSettling) Redraw();
        EndFrame();

        // A display pixel that the screen fills in part belongs to what lies beside it: the dark behind a popup would cover only that part.
        float Whole(int length) => Screen.Offset.IsEmpty ? length : MathF.Floor(length * density + 0.01f) / density;
    }

    /// <summary>
    /// Has workers draw the pictures of an object and of all below it, hidden ones too: its first showing then needs no longer than any other.
    /// </summary>
    public void PreparePictures(SceneObject root) => painter.Prepare(root);

    /// <summary>The same for a picture that no object holds, in its own size.</summary>
    public void PreparePicture(Sprite sprite) => painter.Prepare(sprite);

    /// <summary>For a still picture: what workers are drawing is in the next one.</summary>
    internal void FinishPictures() => painter.Raster.Finish();

    /// <summary>What the screen shows now, for <see cref="Painter.Recorded"/>; null while it has never been drawn.</summary>
    public SKPicture? Record() => painter.Record(this);

    /// <summary>What comes after drawing. The next frame makes up for it when nothing was drawn.</summary>
    public void EndFrame()
    {
        if (!frameOpen) return;
        frameOpen = false;
        Routines.Step(endOfFrame: true);
        Lifecycle.RunDestroyed();
    }

    /// <summary>Each line of the log while this world lasts, on the thread that writes it.</summary>
    public event Action<LogEntry>? Logged;

    void Hear(LogEntry entry) => Log.Tell(Logged, entry);

    // --- What the system tells the application

    /// <summary>The game goes to the background (true) or comes back.</summary>
    public event Action<bool>? Paused;
    public event Action<bool>? Focused;
    public event Action? LowMemory;

    /// <summary>The last chance to save.</summary>
    public event Action? Quitting;

    void IGame.Paused(bool paused)
    {
        Sound.Paused = paused;
        Signal.Raise(Paused, paused);
        // A game in the background may be ended without a word.
        if (paused && data.IsValueCreated) Preferences.Flush();
    }

    /// <summary>The player's keys go to the game; true until the window says otherwise.</summary>
    public bool IsFocused { get; private set; } = true;

    void IGame.Focused(bool focused)
    {
        IsFocused = focused;
        Signal.Raise(Focused, focused);
    }

    void IGame.LowMemory()
    {
        painter.Raster.Trim();
        Signal.Raise(LowMemory);
    }

    /// <summary>Ends the game as the window's close button does.</summary>
    public void AskToQuit() => QuitAsked = true;

    public bool QuitAsked { get; private set; }

    void IGame.Quit() => Signal.Raise(Quitting);

    public void Dispose()
    {
        MainThread.IsOver = true;
        Log.Written -= Hear;
        Device.Network.Dispose();
        Sound.Dispose();
        Workers.Dispose();
        Assets.Dispose();
        if (data.IsValueCreated) data.Value.Dispose();
        Beside.Dispose();
        painter.Dispose();
        SynchronizationContext.SetSynchronizationContext(before);
        if (current == this) current = null;
    }
}

/// <summary>What a world is made with; a test replaces what it wants to steer.</summary>
public sealed record WorldSettings
{
    public TimeProvider Time { get; init; } = TimeProvider.System;
    public VirtualScreen Screen { get; init; } = new();
    public Dice? Dice { get; init; }

    /// <summary>Null = nothing is heard.</summary>
    public ISoundDevice? SoundDevice { get; init; }
    public Device Device { get; init; } = new(new DeviceInfo("Game", "game", "0") { Region = "US" });

    /// <summary>Gives the folder for the game's files, which then belongs to the world.</summary>
    public Func<DataFolder>? OpenData { get; init; }

    public string[] AssetFolders { get; init; } = [Path.Combine(AppContext.BaseDirectory, "assets")];
}
