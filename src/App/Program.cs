using System.Diagnostics;
using System.Numerics;
using Engine;
using SkiaSharp;

using var window = new GameWindow(new WindowSettings("Word Sort") { Software = args.Contains("software") });
new GameLoop(window, new Demo(window.Screen)).Run();

/// <summary>A ball that follows the pointer, until there is a game.</summary>
sealed class Demo(VirtualScreen screen) : IGame
{
    Vector2 ball = new(screen.Width / 2f, screen.Height / 2f);
    Vector2 goal = new(screen.Width / 2f, screen.Height / 4f);
    bool shown;

    public bool NeedsDraw { get; private set; }

    public void Frame(double seconds, IReadOnlyList<InputEvent> input)
    {
        foreach (var happened in input)
        {
            if (happened is not PointerInput { Phase: PointerPhase.Move }) Log.Info(happened.ToString());
            if (happened is PointerInput { Phase: PointerPhase.Down } press) goal = press.Position;
        }
        NeedsDraw = Vector2.DistanceSquared(ball, goal) > 0.1f;
        ball = Vector2.Lerp(ball, goal, 1 - MathF.Exp(-6 * (float)seconds));
    }

    public void Draw(SKCanvas canvas, float density)
    {
        canvas.Clear(new SKColor(0xfb, 0xdc, 0xb2));
        using var paint = new SKPaint { IsAntialias = true, Color = new SKColor(0x2f, 0x66, 0xd0) };
        canvas.DrawCircle(ball.X, screen.Height - ball.Y, 120, paint);
        if (!shown) Log.Info($"First picture after {(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds:0} ms");
        shown = true;
    }

    public void Paused(bool paused) => Log.Info(paused ? "Paused" : "Resumed");

    public void Focused(bool focused) => Log.Info(focused ? "Focused" : "Unfocused");

    public void LowMemory() { }

    public void Quit() => Log.Info("Quit");
}
