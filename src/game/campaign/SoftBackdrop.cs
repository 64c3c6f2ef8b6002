using SkiaSharp;

namespace Sandtable.Game;

/// <summary>A picture out of focus behind a screen. It is blurred once, small, and then only stretched.</summary>
public sealed class SoftBackdrop : Visual
{
    private const int Width = 240;
    private static readonly SKSamplingOptions m_smooth = new(SKFilterMode.Linear);

    private readonly SKPaint m_paint = new();
    private SKImage? m_soft;

    public string Picture { get; set { (field, m_soft) = (value, null); Stage.Touch(); } } = "";

    /// <summary>In canvas units.</summary>
    public float Blur { get; set { (field, m_soft) = (value, null); Stage.Touch(); } } = 12;

    public SoftBackdrop() => TakesTouches = false;

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        m_soft ??= soften();
        if (m_soft == null) return;
        float scale = MathF.Max(size.Width / m_soft.Width, size.Height / m_soft.Height), width = size.Width / scale, height = size.Height / scale;
        m_paint.Color = SKColors.White.WithAlpha(Color.Alpha);
        canvas.DrawImage(m_soft, SKRect.Create((m_soft.Width - width) / 2, (m_soft.Height - height) / 2, width, height), SKRect.Create(size),
            m_smooth, m_paint);
    }

    /// <summary>The object's colour darkens it.</summary>
    private SKImage? soften()
    {
        if (Pictures.Get(Picture) is not { } picture) return null;
        int height = Width * picture.Height / picture.Width;
        using SKSurface surface = SKSurface.Create(new SKImageInfo(Width, height));
        float blur = Blur * Width / 1280;
        using var paint = new SKPaint
        {
            ImageFilter = SKImageFilter.CreateBlur(blur, blur, SKShaderTileMode.Clamp),
            ColorFilter = SKColorFilter.CreateBlendMode(Color.WithAlpha(255), SKBlendMode.Modulate),
        };
        surface.Canvas.DrawImage(picture, SKRect.Create(picture.Width, picture.Height), SKRect.Create(Width, height),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), paint);
        return surface.Snapshot();
    }
}
