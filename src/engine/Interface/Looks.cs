/*
 * Keeps finished pictures of interface parts, so that a part is painted once and afterwards only
 * copied to the canvas. Draw looks a picture up by look, pixel size and scale; Make paints a
 * missing one with the painter found under its style. Each use stamps the picture with a rising
 * number, by which Tidy finds the longest unused when the byte budget would be passed. Draw
 * expects a canvas already scaled by Painter.Scale.
 */
using SkiaSharp;

namespace Sandtable.Engine;

/// <summary>Everything that decides how a part of the interface kit looks, but its size.</summary>
internal readonly record struct Look(string Style, Kit.WidgetState State = Kit.WidgetState.Normal)
{
    public string Caption { get; init; } = "";
    public string Icon { get; init; } = "";
    public string Price { get; init; } = "";
    public string PriceIcon { get; init; } = "coins";
    public SKColor Tint { get; init; }
    /// <summary>
    /// Part of the cache key like the rest of the look: a freely gliding value would need a new
    /// picture at every step, so Panel rounds it to whole units of its width.
    /// </summary>
    public float Share { get; init; }
    public int Count { get; init; }
    public int Total { get; init; }
    public bool Marked { get; init; }
}

/// <summary>Draws the kit's parts, each look and size once into a picture that is used again.</summary>
internal static partial class Looks
{
    /// <summary>How far shadows reach beyond a part.</summary>
    private const int Rim = 24;
    private const long MostBytes = 96 << 20;

    private static readonly Dictionary<(Look, int, int, float), Drawn> Pictures = [];
    private static readonly SKPaint Paint = new();
    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);
    private static long _bytes, _uses;

    private sealed class Drawn(SKImage picture)
    {
        public SKImage Picture => picture;
        public long Used;
    }

    public static bool Has(string style) => Painters.ContainsKey(style);

    public static void Draw(SKCanvas canvas, Look look, SKSize size, byte alpha = 255)
    {
        if (size.Width < 1 || size.Height < 1) return;
        float scale = Painter.Scale;
        // At scale 1.5 a part of 100 x 40 units has the key 150 x 60. Its picture with the rim is
        // 222 x 132 pixels, drawn as 148 x 88 units from (-24, -24), so the part itself starts at
        // the origin.
        int width = (int)MathF.Round(size.Width * scale), height = (int)MathF.Round(size.Height * scale);
        if (!Pictures.TryGetValue((look, width, height, scale), out Drawn? drawn))
            Pictures[(look, width, height, scale)] = drawn = Make(look, size, scale);
        drawn.Used = ++_uses;
        Paint.Color = SKColors.White.WithAlpha(alpha);
        canvas.DrawImage(drawn.Picture, SKRect.Create(-Rim, -Rim, drawn.Picture.Width / scale, drawn.Picture.Height / scale), Smooth, Paint);
    }

    /// <summary>Forgets all pictures: the fonts or the texts have changed.</summary>
    public static void Clear()
    {
        foreach (Drawn drawn in Pictures.Values) drawn.Picture.Dispose();
        Pictures.Clear();
        _bytes = 0;
    }

    private static Drawn Make(Look look, SKSize size, float scale)
    {
        Fonts.Load();
        var info = new SKImageInfo((int)MathF.Ceiling((size.Width + 2 * Rim) * scale), (int)MathF.Ceiling((size.Height + 2 * Rim) * scale),
            SKColorType.Rgba8888, SKAlphaType.Premul);
        // Room is made before the new picture is stored, so Tidy can't drop the one being made.
        if (_bytes + info.BytesSize64 > MostBytes) Tidy();
        using SKSurface surface = SKSurface.Create(info) ?? throw new InvalidOperationException($"No memory for a {info.Width} x {info.Height} picture");
        surface.Canvas.Scale(scale);
        surface.Canvas.Translate(Rim, Rim);
        // An unknown style leaves an empty picture, which is kept too: the warning doesn't come
        // back with every draw.
        if (Painters.TryGetValue(look.Style, out var paint)) paint(surface.Canvas, SKRect.Create(size), look);
        else Log.Warn($"The interface kit has no look \"{look.Style}\"");
        _bytes += info.BytesSize64;
        return new Drawn(surface.Snapshot());
    }

    /// <summary>Drops what was not used for longest, down to half of the room.</summary>
    private static void Tidy()
    {
        foreach (var (key, drawn) in Pictures.OrderBy(pair => pair.Value.Used).ToArray())
        {
            // Going down to 48 MiB instead of just below the limit keeps the next sorting far off.
            if (_bytes < MostBytes / 2) return;
            _bytes -= drawn.Picture.Info.BytesSize64;
            drawn.Picture.Dispose();
            Pictures.Remove(key);
        }
    }
}
