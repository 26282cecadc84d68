using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine;

/// <summary>Gives a canvas of the window's size and shows what was drawn on it.</summary>
abstract unsafe class Display : IDisposable
{
    SKSurface? surface;
    int width, height;

    public SKCanvas Begin(int newWidth, int newHeight)
    {
        if (surface == null || newWidth != width || newHeight != height || IsLost)
        {
            (width, height) = (newWidth, newHeight);
            surface?.Dispose();
            surface = Resize(width, height);
        }
        return surface.Canvas;
    }

    public void Show() => Show(surface!);

    /// <summary>Lets go of what can be made again.</summary>
    public virtual void Trim() { }

    public virtual void Dispose() => surface?.Dispose();

    /// <summary>What was drawn on is no longer what is shown.</summary>
    protected virtual bool IsLost => false;

    protected abstract SKSurface Resize(int width, int height);

    protected abstract void Show(SKSurface surface);
}

sealed unsafe class OpenGLDisplay : Display
{
    const uint Rgba8 = 0x8058, RendererName = 0x1f01;
    const int StencilBits = 8;

    static readonly string[] softwareRenderers = ["llvmpipe", "softpipe", "SwiftShader", "GDI Generic", "Microsoft Basic Render"];

    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;
    readonly GRGlInterface? functions;
    readonly GRContext? skia;
    GRBackendRenderTarget? target;

    /// <summary>Whether to ask at all: under Linux, where no card is, the question alone costs a tenth of a second and 150 MB.</summary>
    public static bool MayHaveCard => !OperatingSystem.IsLinux() || Directory.Exists("/dev/dri") || File.Exists("/dev/nvidia0") || File.Exists("/dev/dxg");

    /// <summary>Must be called after SDL has opened the desktop, else nobody hears it, and before the window is made.</summary>
    public static void Prepare()
    {
        // Everyone else gives the newest unasked, or an old one that is enough.
        if (OperatingSystem.IsMacOS())
        {
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        }
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, StencilBits);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
    }

    public OpenGLDisplay(SDL_Window* window)
    {
        this.window = window;
        context = SDL_GL_CreateContext(window);
        if (context == null) throw new NotSupportedException(SDL_GetError());
        var name = AskRenderer();
        if (softwareRenderers.Any(name.Contains))
        {
            Dispose();
            throw new NotSupportedException($"{name} draws on all processors what Skia draws on a part of one");
        }
        // Skia asks for EGL's functions too, and looking those up crashes under X11.
        functions = GRGlInterface.Create(name => name.StartsWith("egl") ? 0 : SDL_GL_GetProcAddress(name));
        skia = functions == null ? null : GRContext.CreateGl(functions);
        if (skia == null)
        {
            Dispose();
            throw new NotSupportedException("this OpenGL lacks something that drawing needs");
        }
        SDL_GL_SetSwapInterval(1);
    }

    static string AskRenderer()
    {
        var ask = (delegate* unmanaged<uint, byte*>)SDL_GL_GetProcAddress("glGetString");
        return ask == null ? "" : Marshal.PtrToStringUTF8((nint)ask(RendererName)) ?? "";
    }

    protected override SKSurface Resize(int width, int height)
    {
        target?.Dispose();
        target = new GRBackendRenderTarget(width, height, 0, StencilBits, new GRGlFramebufferInfo(0, Rgba8));
        return SKSurface.Create(skia, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888)
            ?? throw new InvalidOperationException($"no drawing surface of {width} x {height}");
    }

    protected override void Show(SKSurface surface)
    {
        skia!.Flush();
        SDL_GL_SwapWindow(window);
    }

    public override void Trim() => skia!.PurgeResources();

    public override void Dispose()
    {
        base.Dispose();
        target?.Dispose();
        skia?.Dispose();
        functions?.Dispose();
        SDL_GL_DestroyContext(context);
    }
}

/// <summary>Draws into the memory that the desktop shows, for machines without a graphics card.</summary>
sealed unsafe class MemoryDisplay : Display
{
    readonly SDL_Window* window;
    nint pixels;

    /// <summary>Drawn on instead where the desktop's pixels are of another kind than Skia's.</summary>
    SDL_Surface* converted;

    /// <summary>Must be called before SDL opens the desktop: Wayland has no such memory, but mostly X11 beside it.</summary>
    public static void Prepare()
    {
        if (OperatingSystem.IsLinux()) SDL_SetHintWithPriority(SDL_HINT_VIDEO_DRIVER, "x11,wayland"u8, SDL_HintPriority.SDL_HINT_DEFAULT);
    }

    public MemoryDisplay(SDL_Window* window)
    {
        this.window = window;
        // Other desktops show memory only as a texture, which SDL does by itself.
        if (SDL_GetCurrentVideoDriver() is "x11" or "windows") SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);
    }

    SDL_Surface* Shown
    {
        get
        {
            var shown = SDL_GetWindowSurface(window);
            return shown != null ? shown : throw new InvalidOperationException(SDL_GetError());
        }
    }

    protected override bool IsLost => Shown->pixels != pixels;

    protected override SKSurface Resize(int width, int height)
    {
        var drawn = Shown;
        pixels = drawn->pixels;
        SDL_DestroySurface(converted);
        converted = null;
        if (drawn->format is not (SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888 or SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888))
        {
            // Of finer colours SDL thinks that they glow.
            SDL_SetSurfaceColorspace(drawn, SDL_Colorspace.SDL_COLORSPACE_SRGB);
            drawn = converted = SDL_CreateSurface(drawn->w, drawn->h, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888);
        }
        return SKSurface.Create(new SKImageInfo(drawn->w, drawn->h, SKColorType.Bgra8888, SKAlphaType.Opaque), drawn->pixels, drawn->pitch);
    }

    protected override void Show(SKSurface surface)
    {
        if (converted != null) SDL_BlitSurface(converted, null, Shown, null);
        SDL_UpdateWindowSurface(window);
    }

    public override void Dispose()
    {
        base.Dispose();
        SDL_DestroySurface(converted);
    }
}
