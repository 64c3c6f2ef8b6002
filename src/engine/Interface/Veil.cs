using SkiaSharp;

namespace Sandtable.Engine;

/// <summary>Lies between a dialog and what is behind it: blurs and darkens that, and keeps touches from it.</summary>
public sealed class Veil : Visual
{
    private static readonly SKPaint Shade = new();
    private float _blur = 4;
    private SKImageFilter? _filter;

    public Veil() => Color = new SKColor(0, 0, 0, 176);

    /// <summary>In canvas units; 0 leaves the background sharp.</summary>
    public float Blur { get => _blur; set { (_blur, _filter) = (value, null); Stage.Touch(); } }

    protected internal override void Draw(SKCanvas canvas, SKSize size)
    {
        if (_blur > 0)
        {
            _filter ??= SKImageFilter.CreateBlur(_blur, _blur, SKShaderTileMode.Clamp);
            canvas.SaveLayer(new SKCanvasSaveLayerRec { Backdrop = _filter });
            canvas.Restore();
        }
        Shade.Color = Color;
        canvas.DrawRect(SKRect.Create(size), Shade);
    }
}
