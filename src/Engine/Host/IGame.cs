using SkiaSharp;

namespace Engine;

/// <summary>What the frame loop drives, all on the main thread.</summary>
public interface IGame
{
    /// <summary>One step of everything, with the real seconds since the last one. The list lives for this call only.</summary>
    void Frame(double seconds, IReadOnlyList<InputEvent> input);

    /// <summary>Whether the last frame changed the picture; a still picture is not drawn again.</summary>
    bool NeedsDraw { get; }

    /// <summary>
    /// Draws the whole virtual screen, and what lies beside it in the window: 1 unit is 1 virtual pixel, origin top left, y down.
    /// <paramref name="density"/> is the number of display pixels in a unit.
    /// </summary>
    void Draw(SKCanvas canvas, float density);

    /// <summary>The window was minimised or came back. Between the two there are no frames, as on a phone.</summary>
    void Paused(bool paused);

    void Focused(bool focused);

    void LowMemory();

    /// <summary>The last call: save what must be kept.</summary>
    void Quit();

    /// <summary>The game itself wants to end.</summary>
    bool QuitAsked => false;
}
