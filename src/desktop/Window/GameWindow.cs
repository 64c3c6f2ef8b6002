using System.Numerics;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Sandtable.Desktop;

/// <summary>The window: OpenGL where possible, else painted by the processor.</summary>
internal sealed unsafe class GameWindow : IDisposable
{
    public const string Title = "Sand Table";
    private const SDL_WindowFlags Flags = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
    private const SDL_WindowFlags OutOfSight = SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_OCCLUDED | SDL_WindowFlags.SDL_WINDOW_HIDDEN;

    private SDL_Window* _window;
    private readonly bool _waitsForScreen;
    private WindowCanvas _canvas = null!;

    /// <summary>Without a graphics card, the world of larger windows is drawn with half the pixels across.</summary>
    private const int MostSoftwarePixels = 2_400_000;

    /// <param name="size">In the desktop's units; none for a size that suits the screen.</param>
    /// <param name="waitsForScreen">Pictures change only between two of the screen's own, so that none is torn.</param>
    public GameWindow(Vector2? size, bool waitsForScreen)
    {
        _waitsForScreen = waitsForScreen;
        SDL_SetAppMetadata(Title, typeof(GameWindow).Assembly.GetName().Version?.ToString(3) ?? "", "sandtable");
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) throw new InvalidOperationException(SDL_GetError());
        Vector2 wanted = size ?? Suitable();
        try { Open(wanted, openGl: true); }
        catch (InvalidOperationException problem)
        {
            Log.Info($"No OpenGL ({problem.Message}): painting without it");
            Open(wanted, openGl: false);
        }
        SDL_SetWindowMinimumSize(_window, 640, 360);
        Icon.Set(_window);
    }

    public SDL_Window* Handle => _window;
    public string Painter => _canvas is GlCanvas ? "OpenGL" : "processor";
    public SKSurface Surface => _canvas.Surface;

    /// <summary>In pixels.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>Nothing of it can be seen.</summary>
    public bool Hidden => (SDL_GetWindowFlags(_window) & OutOfSight) != 0;

    public void Present() => _canvas.Present();

    /// <summary>Frees what the graphics card keeps of pictures that were shown; the next ones are sent again.</summary>
    public void ForgetPictures() => _canvas.ForgetPictures();

    /// <summary>To be called when the window's size in pixels has changed.</summary>
    public void Fit()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(_window, &width, &height);
        (width, height) = (Math.Max(width, 1), Math.Max(height, 1));
        _canvas.Fit(width, height);
        Size = new Vector2(width, height);
        Interface.WorldDetail = _canvas.IsSoftware && width * height > MostSoftwarePixels ? 0.5f : 1;
    }

    /// <summary>From the desktop's units, y down, to the game's canvas, y up from the lower left corner.</summary>
    public Vector2 ToCanvas(float x, float y)
    {
        float density = SDL_GetWindowPixelDensity(_window);
        return Interface.PlaceOf(x * density, y * density, Size.X, Size.Y);
    }

    /// <summary>From shares of the window, as a touch screen tells them.</summary>
    public Vector2 FromShare(float x, float y) => Interface.PlaceOf(x * Size.X, y * Size.Y, Size.X, Size.Y);

    /// <summary>From canvas units, y down, to the desktop's.</summary>
    public SDL_Rect FromCanvas(SKRect area)
    {
        float scale = Size.X / Stage.Current.CanvasSize.X / SDL_GetWindowPixelDensity(_window);
        return new SDL_Rect
        {
            x = (int)(area.Left * scale), y = (int)(area.Top * scale), w = (int)(area.Width * scale), h = (int)(area.Height * scale),
        };
    }

    public bool FullScreen
    {
        get => (SDL_GetWindowFlags(_window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;
        set
        {
            SDL_SetWindowFullscreen(_window, value);
            SDL_SyncWindow(_window); // the desktop answers a moment later
        }
    }

    public void Dispose()
    {
        _canvas.Dispose();
        SDL_DestroyWindow(_window);
        SDL_Quit();
    }

    private void Open(Vector2 size, bool openGl)
    {
        if (openGl) GlCanvas.Prepare();
        _window = SDL_CreateWindow(Title, (int)size.X, (int)size.Y, openGl ? Flags | SDL_WindowFlags.SDL_WINDOW_OPENGL : Flags);
        if (_window == null) throw new InvalidOperationException(SDL_GetError());
        try
        {
            _canvas = openGl ? new GlCanvas(_window, _waitsForScreen) : new PlainCanvas(_window);
            Fit();
        }
        catch
        {
            _canvas?.Dispose();
            SDL_DestroyWindow(_window);
            throw;
        }
    }

    /// <summary>The largest 16:9 window that leaves a fifth of the screen free, but no less than 1280 x 720 if that fits.</summary>
    private static Vector2 Suitable()
    {
        SDL_Rect desk;
        if (!SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &desk)) return new Vector2(1280, 720);
        float width = Math.Min(desk.w, desk.h * 16f / 9);
        return new Vector2(width, width * 9 / 16) * (width * 0.8f >= 1280 ? 0.8f : Math.Min(1, 1280 / width));
    }
}
