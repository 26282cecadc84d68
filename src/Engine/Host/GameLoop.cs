using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Runs a game in a window until it is closed.</summary>
public sealed class GameLoop(GameWindow window, IGame game, TimeProvider? source = null)
{
    readonly TimeProvider time = source ?? TimeProvider.System;
    readonly FramePacer pacer = new();
    readonly List<InputEvent> input = [];
    bool paused;
    bool focused = true;

    /// <summary>Told once, after the first picture.</summary>
    public event Action? Shown;

    double Now => (double)time.GetTimestamp() / time.TimestampFrequency;

    public void Run()
    {
        // Logging out, Ctrl+C or the end of its terminal closes the game like its button.
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, AskToQuit);
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, AskToQuit);
        using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, AskToQuit);
        window.Dragged += Frame;
        while (Step())
        {
            if (paused) window.WaitForEvent(0.25);
            else window.Sleep(pacer.Wait(Now));
        }
        Guard(game.Quit, "quitting the game");
    }

    /// <summary>One turn of the loop without its sleep; false once the window was closed.</summary>
    internal bool Step()
    {
        window.Poll(input);
        if (window.QuitAsked || game.QuitAsked) return false;
        if (window.LowMemory) Guard(game.LowMemory, "answering low memory");
        if (window.Focused != focused)
        {
            focused = window.Focused;
            Guard(() => game.Focused(focused), "changing focus");
        }
        if (window.Minimised != paused)
        {
            paused = window.Minimised;
            pacer.Restart();
            Guard(() => game.Paused(paused), paused ? "pausing" : "resuming");
        }
        if (!paused) Frame();
        return true;
    }

    void Frame()
    {
        var seconds = pacer.Begin(Now);
        try { game.Frame(seconds, input); }
        catch (Exception failure) { Log.Exception(failure, "frame"); }
        input.Clear();
        if (game.NeedsDraw || window.Exposed) Draw();
        pacer.End(Now);
    }

    void Draw()
    {
        var canvas = window.BeginDraw();
        try { game.Draw(canvas, window.Screen.Density); }
        catch (Exception failure) { Log.Exception(failure, "drawing"); }
        window.EndDraw();
        Signal.Raise(Shown);
        Shown = null;
    }

    void AskToQuit(PosixSignalContext signal)
    {
        signal.Cancel = true;
        window.QuitAsked = true;
    }

    static void Guard(Action action, string doing)
    {
        try { action(); }
        catch (Exception failure) { Log.Exception(failure, doing); }
    }
}
