using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine;

/// <summary>Hands the desktop an icon in every size that was drawn.</summary>
static unsafe partial class WindowIcon
{
    public static void Set(SDL_Window* window, IEnumerable<Sprite> sizes)
    {
        var images = sizes.Select(Draw).ToArray();
        var surfaces = new SDL_Surface*[images.Length];
        for (var i = 0; i < images.Length; i++)
        {
            surfaces[i] = SDL_CreateSurfaceFrom(images[i].Width, images[i].Height, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, images[i].GetPixels(), images[i].RowBytes);
            if (i > 0) SDL_AddSurfaceAlternateImage(surfaces[0], surfaces[i]);
        }
        SDL_SetWindowIcon(window, surfaces[0]);
        foreach (var surface in surfaces) SDL_DestroySurface(surface);
        SetForX11(window, images);
        foreach (var image in images) image.Dispose();
    }

    static SKBitmap Draw(Sprite sprite)
    {
        var info = new SKImageInfo((int)sprite.Size.Width, (int)sprite.Size.Height, SKColorType.Bgra8888, SKAlphaType.Premul);
        using var drawn = new SKBitmap(info);
        using (var canvas = new SKCanvas(drawn)) canvas.DrawPicture(sprite.Picture);
        var icon = new SKBitmap(info.WithAlphaType(SKAlphaType.Unpremul));
        using var pixels = drawn.PeekPixels();
        pixels.ReadPixels(icon.Info, icon.GetPixels(), icon.RowBytes);
        return icon;
    }

    // --- Under X11, SDL hands over the first size alone

    const nint Cardinal = 6;

    static void SetForX11(SDL_Window* window, SKBitmap[] images)
    {
        var properties = SDL_GetWindowProperties(window);
        var display = SDL_GetPointerProperty(properties, SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        if (display == 0) return;
        // Each image: width, height, then its pixels, every number as wide as a pointer.
        var data = images.SelectMany(image => image.Pixels.Select(pixel => (nint)(uint)pixel).Prepend(image.Height).Prepend(image.Width)).ToArray();
        var target = (nint)SDL_GetNumberProperty(properties, SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0);
        XChangeProperty(display, target, XInternAtom(display, "_NET_WM_ICON", 0), Cardinal, format: 32, mode: 0, data, data.Length);
        XFlush(display);
    }

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XInternAtom(nint display, string name, int onlyIfExists);

    [LibraryImport("libX11.so.6")]
    private static partial int XChangeProperty(nint display, nint window, nint property, nint type, int format, int mode, nint[] data, int count);

    [LibraryImport("libX11.so.6")]
    private static partial int XFlush(nint display);
}
