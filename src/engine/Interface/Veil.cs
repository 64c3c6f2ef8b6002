using SkiaSharp;

namespace Sandtable.Engine;

/// <summary>Lies between a dialog and what is behind it: blurs and darkens that, and keeps touches from it.</summary>
public sealed class Veil : Visual
{
    private static readonly SKPaint Shade = new();
    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);
    private float _blur = 4;
    private readonly SKPaint _soft = new();

    /// <summary>Everything lies behind a blur: small movements there can't be made out.</summary>
    public static bool Blurs => Stage.Current.Screen.Veils.Exists(static veil => veil.Blur > 0);

    protected internal override void OnEnable() => Stage.Screen.Veils.Add(this);
    protected internal override void OnDisable() => Stage.Screen.Veils.Remove(this);

    public Veil() => Color = new SKColor(0, 0, 0, 176);

    /// <summary>In canvas units; 0 leaves the background sharp.</summary>
    public float Blur { get => _blur; set { (_blur, _soft.ImageFilter) = (value, null); Stage.Touch(); } }

    protected internal override void Draw(SKCanvas canvas, SKSize size)
    {
        if (_blur > 0) Soften(canvas);
        Shade.Color = Color;
        canvas.DrawRect(SKRect.Create(size), Shade);
    }

    /// <summary>
    /// What is drawn so far, blurred at a quarter of its size and laid back over itself: the same to the eye as blurring
    /// every pixel, for a tenth of the work.
    /// </summary>
    private void Soften(SKCanvas canvas)
    {
        if (canvas.Surface is not { } surface) return;
        using SKImage sharp = surface.Snapshot();
        using SKSurface half = Smaller(canvas, sharp.Width, sharp.Height, 2), quarter = Smaller(canvas, sharp.Width, sharp.Height, 4);
        half.Canvas.DrawImage(sharp, SKRect.Create(half.Canvas.DeviceClipBounds.Size), Smooth);
        using SKImage halved = half.Snapshot();
        _soft.ImageFilter ??= SKImageFilter.CreateBlur(_blur * Painter.Scale / 4, _blur * Painter.Scale / 4, SKShaderTileMode.Clamp);
        quarter.Canvas.DrawImage(halved, SKRect.Create(quarter.Canvas.DeviceClipBounds.Size), Smooth, _soft);
        using SKImage blurred = quarter.Snapshot();

        int save = canvas.Save();
        canvas.ResetMatrix();
        canvas.DrawImage(blurred, SKRect.Create(sharp.Width, sharp.Height), Smooth);
        canvas.RestoreToCount(save);
    }

    /// <summary>On the graphics card if the canvas is there.</summary>
    private static SKSurface Smaller(SKCanvas canvas, int width, int height, int times)
    {
        SKImageInfo info = new(Math.Max(1, width / times), Math.Max(1, height / times), SKColorType.Rgba8888, SKAlphaType.Premul);
        return canvas.Context is { } card ? SKSurface.Create(card, true, info) : SKSurface.Create(info);
    }
}
