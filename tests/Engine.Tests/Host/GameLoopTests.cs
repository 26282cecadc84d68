using System.Drawing;
using System.Globalization;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine.Tests;

public class GameLoopTests
{
    [Fact]
    public unsafe void A_game_is_driven_from_its_first_frame_to_its_quit()
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "dummy"u8);
        using var window = new GameWindow(new WindowSettings("Test") { Software = true, Size = new Size(540, 960) });
        var game = new Recorder();
        var loop = new GameLoop(window, game);
        Assert.Equal(1920, window.Screen.Height);

        // Earlier window events may ask for a second showing.
        loop.Step();
        Assert.Contains("draw 0.5", game.Take());
        loop.Step();
        loop.Step();
        game.Take();

        loop.Step();
        Assert.Equal(["frame"], game.Take());

        game.NeedsDraw = true;
        loop.Step();
        Assert.Equal(["frame", "draw 0.5"], game.Take());
        game.NeedsDraw = false;

        using var windows = SDL_GetWindows();
        var sdl = windows![0];
        Assert.Equal((540, 960, 200), Shown());
        SDL_SetWindowSize(sdl, 1080, 1920);
        loop.Step();
        Assert.Equal(["frame", "draw 1"], game.Take());
        Assert.Equal((1080, 1920, 200), Shown());

        SDL_HideWindow(sdl);
        loop.Step();
        loop.Step();
        Assert.Equal(["paused True"], game.Take().Where(call => !call.StartsWith("focused")));
        SDL_ShowWindow(sdl);
        loop.Step();
        Assert.Equal(["paused False", "frame", "draw 1"], game.Take().Where(call => !call.StartsWith("focused")));

        game.Fails = true;
        Assert.True(loop.Step());
        game.Fails = false;
        game.Take();

        var quit = new SDL_Event { quit = new() { type = SDL_EventType.SDL_EVENT_QUIT } };
        SDL_PushEvent(&quit);
        loop.Run();
        Assert.Equal(["quit"], game.Take());

        // The size of what the desktop shows, and the red of its last pixel.
        (int, int, int) Shown()
        {
            var surface = SDL_GetWindowSurface(sdl);
            byte red;
            SDL_ReadSurfacePixel(surface, surface->w - 1, surface->h - 1, &red, null, null, null);
            return (surface->w, surface->h, red);
        }
    }

    sealed class Recorder : IGame
    {
        List<string> calls = [];

        public bool NeedsDraw { get; set; }
        public bool Fails { get; set; }

        public List<string> Take()
        {
            var taken = calls;
            calls = [];
            return taken;
        }

        public void Frame(double seconds, IReadOnlyList<InputEvent> input)
        {
            if (Fails) throw new InvalidOperationException("on purpose");
            calls.Add("frame");
        }

        public void Draw(SKCanvas canvas, float density)
        {
            calls.Add(string.Create(CultureInfo.InvariantCulture, $"draw {density}"));
            canvas.Clear(new SKColor(200, 0, 0));
        }

        public void Paused(bool paused) => calls.Add($"paused {paused}");
        public void Focused(bool focused) => calls.Add($"focused {focused}");
        public void LowMemory() => calls.Add("low memory");
        public void Quit() => calls.Add("quit");
    }
}
