/*
 * Brings a Skia surface onto an SDL window in two ways: GlCanvas draws into the window's OpenGL
 * framebuffer, PlainCanvas into memory that Present copies to the window. Fit must run before
 * Surface is first used and again when the size changes; it throws the old surface away, so nobody
 * may hold on to one. The constructor of GlCanvas and both Fit methods throw
 * InvalidOperationException on failure, and GameWindow answers a failed OpenGL start by opening a
 * new window with PlainCanvas.
 */
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Sandtable.Desktop;

/// <summary>What the window is painted on, in pixels.</summary>
internal abstract unsafe class WindowCanvas(SDL_Window* window) : IDisposable
{
    protected SDL_Window* Window { get; } = window;

    /// <summary>Valid until the next <see cref="Fit"/>.</summary>
    public SKSurface Surface { get; protected set; } = null!;

    /// <summary>The processor does all the work.</summary>
    public virtual bool IsSoftware => true;

    /// <summary>Follows the window's size.</summary>
    public abstract void Fit(int width, int height);
    public abstract void Present();
    public virtual void ForgetPictures() { }
    /// <summary>
    /// Surface is still null if Fit never ran.
    /// </summary>
    public virtual void Dispose() => Surface?.Dispose();
}

/// <summary>Paints with the graphics card.</summary>
internal sealed unsafe class GlCanvas : WindowCanvas
{
    private const uint Rgba8 = 0x8058, Renderer = 0x1F01;

    /// <summary>How OpenGL calls itself where there is no graphics card.</summary>
    private static readonly string[] SoftwareRenderers =
        ["llvmpipe", "softpipe", "swrast", "SwiftShader", "GDI Generic", "Microsoft Basic Render", "Apple Software"];
    private readonly SDL_GLContextState* _context;
    private readonly GRContext _skia;
    private GRBackendRenderTarget? _target;

    public GlCanvas(SDL_Window* window, bool waitsForScreen) : base(window)
    {
        _context = SDL_GL_CreateContext(window);
        if (_context == null) throw new InvalidOperationException(SDL_GetError());
        SDL_GL_SetSwapInterval(waitsForScreen ? 1 : 0);
        // Under X11 the loader hands out stubs for any name, and the egl ones crash when called.
        using GRGlInterface? gl = GRGlInterface.Create(name => name.StartsWith("egl") ? 0 : SDL_GL_GetProcAddress(name));
        if (gl == null || GRContext.CreateGl(gl) is not { } skia)
        {
            // A constructor that throws leaves no object to dispose, so the context is freed here.
            SDL_GL_DestroyContext(_context);
            throw new InvalidOperationException("this OpenGL is too old");
        }
        _skia = skia;
        string name = NameOfRenderer();
        // An empty name contains none of these and so counts as a graphics card.
        IsSoftware = SoftwareRenderers.Any(one => name.Contains(one, StringComparison.OrdinalIgnoreCase));
    }

    public override bool IsSoftware { get; }

    /// <summary>Must be called before the window is created.</summary>
    public static void Prepare()
    {
        // Fit names the same 8 stencil bits to Skia; the two must agree.
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
    }

    public override void Fit(int width, int height)
    {
        Surface?.Dispose();
        _target?.Dispose();
        // Framebuffer 0 is the window's own, here without multisampling. OpenGL counts its rows
        // from the bottom, hence BottomLeft below.
        _target = new GRBackendRenderTarget(width, height, 0, 8, new GRGlFramebufferInfo(0, Rgba8));
        Surface = SKSurface.Create(_skia, _target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888)
            ?? throw new InvalidOperationException($"no surface of {width} x {height}");
    }

    public override void Present()
    {
        // Skia gathers its drawing commands; those not flushed before the swap would be missing
        // from the picture.
        _skia.Flush();
        SDL_GL_SwapWindow(Window);
    }

    public override void ForgetPictures() => _skia.PurgeUnlockedResources(scratchResourcesOnly: false);

    private static string NameOfRenderer()
    {
        var getString = (delegate* unmanaged<uint, byte*>)SDL_GL_GetProcAddress("glGetString");
        return getString == null ? "" : Marshal.PtrToStringUTF8((nint)getString(Renderer)) ?? "";
    }

    public override void Dispose()
    {
        // Skia's objects go before the context, because freeing them calls OpenGL.
        base.Dispose();
        _target?.Dispose();
        _skia.Dispose();
        SDL_GL_DestroyContext(_context);
    }
}

/// <summary>Paints with the processor, where there is no usable OpenGL.</summary>
internal sealed unsafe class PlainCanvas(SDL_Window* window) : WindowCanvas(window)
{
    private SDL_Surface* _pixels;

    public override void Fit(int width, int height)
    {
        // The surface paints into the memory of _pixels, so it has to go first.
        Surface?.Dispose();
        SDL_DestroySurface(_pixels);
        _pixels = SDL_CreateSurface(width, height, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888);
        if (_pixels == null) throw new InvalidOperationException(SDL_GetError());
        // The same layout as ARGB8888 above on a little-endian machine: SDL names a 32-bit number,
        // Skia the order of bytes. 0xFF102030 lies in memory as 30 20 10 FF: blue, green, red,
        // alpha.
        var info = new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Opaque);
        Surface = SKSurface.Create(info, _pixels->pixels, _pixels->pitch);
    }

    public override void Present()
    {
        // Asked for anew each time, because a change of size makes SDL's window surface invalid.
        // Without one, this picture is skipped.
        SDL_Surface* shown = SDL_GetWindowSurface(Window);
        if (shown == null) return;
        SDL_BlitSurface(_pixels, null, shown, null);
        SDL_UpdateWindowSurface(Window);
    }

    public override void Dispose()
    {
        base.Dispose();
        SDL_DestroySurface(_pixels);
    }
}
