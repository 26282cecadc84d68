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
        if (surface == null || newWidth != width || newHeight != height)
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

    protected abstract SKSurface Resize(int width, int height);

    protected abstract void Show(SKSurface surface);
}

sealed unsafe class OpenGLDisplay : Display
{
    const uint Rgba8 = 0x8058;
    const int StencilBits = 8;

    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;
    readonly GRGlInterface? functions;
    readonly GRContext? skia;
    GRBackendRenderTarget? target;

    /// <summary>Must be called before the window is made.</summary>
    public static void Prepare()
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, StencilBits);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
    }

    public OpenGLDisplay(SDL_Window* window)
    {
        this.window = window;
        context = SDL_GL_CreateContext(window);
        if (context == null) throw new NotSupportedException(SDL_GetError());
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

/// <summary>Draws into memory and shows it as a texture, for machines without OpenGL.</summary>
sealed unsafe class MemoryDisplay : Display
{
    readonly SDL_Renderer* renderer;
    SDL_Texture* texture;

    public MemoryDisplay(SDL_Window* window, bool software)
    {
        fixed (byte* name = "software"u8) renderer = SDL_CreateRenderer(window, software ? name : null);
        if (renderer == null) throw new NotSupportedException(SDL_GetError());
    }

    protected override SKSurface Resize(int width, int height)
    {
        if (texture != null) SDL_DestroyTexture(texture);
        texture = SDL_CreateTexture(renderer, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888, SDL_TextureAccess.SDL_TEXTUREACCESS_STREAMING, width, height);
        if (texture == null) throw new InvalidOperationException(SDL_GetError());
        return SKSurface.Create(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Opaque));
    }

    protected override void Show(SKSurface surface)
    {
        using var pixels = surface.PeekPixels();
        SDL_UpdateTexture(texture, null, pixels.GetPixels(), pixels.RowBytes);
        SDL_RenderTexture(renderer, texture, null, null);
        SDL_RenderPresent(renderer);
    }

    public override void Dispose()
    {
        base.Dispose();
        SDL_DestroyRenderer(renderer);
    }
}
