using System.Diagnostics;
using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A clock that stands still until it is moved. Other threads may read it.</summary>
public sealed class ManualTime(DateTimeOffset? start = null) : TimeProvider
{
    readonly DateTimeOffset start = start ?? new DateTimeOffset(2026, 3, 2, 12, 0, 0, TimeSpan.Zero);
    long ticks;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;
    public override long GetTimestamp() => Volatile.Read(ref ticks);
    public override DateTimeOffset GetUtcNow() => start.AddTicks(GetTimestamp());
    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public void Advance(TimeSpan by) => Volatile.Write(ref ticks, ticks + by.Ticks);
}

/// <summary>The game without a window: steps frame by frame, touches controls by their path, and draws to a picture.</summary>
public sealed class Headless : IDisposable
{
    const double FrameTime = 1 / 60.0;

    readonly TextWriter? output = Log.Output;
    readonly LogKind filter = Log.Filter;
    readonly List<InputEvent> input = [];
    readonly string ownFolder = Path.Combine(Path.GetTempPath(), "headless-" + Guid.NewGuid().ToString("N"));

    public Headless(WorldSettings? settings = null)
    {
        Log.Output = null;
        Log.Written += Listen;
        Time = settings?.Time as ManualTime ?? new ManualTime();
        settings ??= new WorldSettings();
        World = new World(settings with
        {
            Time = Time,
            OpenData = settings.OpenData ?? (() => new DataFolder(ownFolder)),
            Dice = settings.Dice ?? new Dice(1),
        });
        World.Device.Network.StaysHome = true;
    }

    public World World { get; }
    public ManualTime Time { get; }
    public List<LogEntry> Logged { get; } = [];

    /// <summary>What was logged as error, assertion or exception.</summary>
    public IEnumerable<string> Errors => Logged.Where(entry => entry.Kind < LogKind.Warning).Select(entry => entry.Text);

    void Listen(LogEntry entry)
    {
        lock (Logged) Logged.Add(entry);
    }

    public void Step(int frames = 1, double seconds = FrameTime)
    {
        for (; frames > 0; frames--)
        {
            Time.Advance(TimeSpan.FromSeconds(seconds));
            InputEvent[] events = [.. input];
            input.Clear();
            World.Frame(seconds, events);
            World.EndFrame();
        }
    }

    /// <summary>Runs for a time, in frames of 1/60 s.</summary>
    public void Run(double seconds) => Step((int)Math.Round(seconds / FrameTime));

    /// <summary>Runs until something is true, however long other threads take; only a real hang ends it.</summary>
    /// <param name="longest">seconds of the game after which it is too late</param>
    public void RunUntil(Func<bool> reached, double longest = double.PositiveInfinity)
    {
        var started = Stopwatch.StartNew();
        for (var played = 0.0; !reached(); played += FrameTime)
        {
            if (played > longest || started.Elapsed.TotalMinutes > 2)
                throw new TimeoutException($"Not reached after {played:0.0} s of the game. Logged: {string.Join("\n", Errors.Distinct().Take(20))}");
            Step();
            Thread.Sleep(1);
        }
    }

    // --- Hands

    /// <summary>Adds something to the next frame's input.</summary>
    public void Send(InputEvent each) => input.Add(each);

    public bool IsShown(string path) => World.Find(path) is { Active: true };

    /// <summary>The text that stands there.</summary>
    public string Read(string path) => World.Find(path)!.Get<Text>()!.Content;

    public Vector2 PointAt(string path)
    {
        var node = World.Find(path) ?? throw new ArgumentException($"There is no object {path}");
        if (!node.Active) throw new InvalidOperationException($"{path} is not active");
        return World.Screen.FromWorld(node.Box.PointToWorld(new(node.Box.Rect.Center, 0)));
    }

    public void Press(string path, int finger = 0) => Press(PointAt(path), finger);

    public void Press(Vector2 at, int finger = 0)
    {
        Send(new PointerInput(finger, PointerPhase.Down, at));
        Step();
    }

    public void MoveTo(Vector2 at, int finger = 0)
    {
        Send(new PointerInput(finger, PointerPhase.Move, at));
        Step();
    }

    public void Release(Vector2 at, int finger = 0)
    {
        Send(new PointerInput(finger, PointerPhase.Up, at));
        Step();
    }

    public void Tap(string path)
    {
        var at = PointAt(path);
        Press(at);
        Release(at);
    }

    public void Drag(string path, Vector2 by, double seconds = 0.2)
    {
        var from = PointAt(path);
        var steps = Math.Max(2, (int)(seconds / FrameTime));
        Press(from);
        for (var i = 1; i <= steps; i++) MoveTo(from + by * i / steps);
        Release(from + by);
    }

    // --- Eyes

    public SKImage Draw(float density = 0.5f) => Draw(new((int)(World.Screen.Width * density), (int)(World.Screen.Height * density)), default, density);

    /// <summary>A whole window of that size, with what lies beside the screen.</summary>
    public SKImage DrawWindow(int width, int height)
    {
        World.Screen.Fit(width, height);
        return Draw(new(width, height), new(World.Screen.Offset.X, World.Screen.Offset.Y), World.Screen.Density);
    }

    SKImage Draw(SKSizeI size, SKPoint offset, float density)
    {
        using var surface = SKSurface.Create(new SKImageInfo(size.Width, size.Height));
        surface.Canvas.Translate(offset);
        surface.Canvas.Scale(density);
        // A second or third time where the first one was not yet sharp.
        for (var i = 0; i == 0 || World.NeedsDraw && i < 5; i++)
        {
            if (i > 0) World.FinishPictures();
            surface.Canvas.Clear(SKColors.Black);
            World.Draw(surface.Canvas, density);
        }
        return surface.Snapshot();
    }

    public void Save(string file, float density = 0.5f)
    {
        using var image = Draw(density);
        Save(image, file);
    }

    public static void Save(SKImage image, string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        using var data = file.EndsWith(".webp") ? image.Encode(SKEncodedImageFormat.Webp, 90) : image.Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        data.SaveTo(stream);
    }

    public void Dispose()
    {
        World.Dispose();
        Log.Written -= Listen;
        (Log.Output, Log.Filter) = (output, filter);
        if (Directory.Exists(ownFolder)) Directory.Delete(ownFolder, true);
    }
}
