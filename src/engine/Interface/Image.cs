using System.Numerics;
using SkiaSharp;

namespace Sandtable.Engine;

/// <summary>A picture by its path without extension.</summary>
public class Image : Visual
{
    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Nearest), Plain = new(SKFilterMode.Linear);
    private static readonly SKColorFilter Colorless = SKColorFilter.CreateColorMatrix(
        [.27f, .36f, .12f, 0, 0, .27f, .36f, .12f, 0, 0, .27f, .36f, .12f, 0, 0, 0, 0, 0, 1, 0]);

    private readonly SKPaint _paint = new() { IsAntialias = true };
    private SKColor _painted = SKColors.White;
    private string _picture = "";
    private bool _grey, _isPaintedGrey, _keepShape, _cover;
    private float _share = 1, _cut;

    public string Picture { get => _picture; set { _picture = value ?? ""; Stage.Touch(); } }

    /// <summary>Without colour, as locked things are shown.</summary>
    public bool Grey { get => _grey; set { _grey = value; Stage.Touch(); } }

    /// <summary>Fits the picture into the box instead of stretching it.</summary>
    public bool KeepShape { get => _keepShape; set { _keepShape = value; Stage.Touch(); } }

    /// <summary>Fills the box without stretching the picture; what is left over is cut off. For backdrops.</summary>
    public bool Cover { get => _cover; set { _cover = value; Stage.Touch(); } }

    /// <summary>Takes off the corners, as plates have them, and sets the picture into a brass hairline.</summary>
    public float Cut { get => _cut; set { _cut = value; Stage.Touch(); } }

    /// <summary>How much of the width is shown, from the left; for bars.</summary>
    public float Share { get => _share; set { _share = Math.Clamp(value, 0, 1); Stage.Touch(); } }

    /// <summary>Gives the box the size of the picture, times a factor.</summary>
    public void UseNativeSize(float factor = 1)
    {
        if (Pictures.Get(_picture) is not { } picture) return;
        if (Pictures.IsPlate(_picture)) factor /= Kit.Plate.PictureScale;
        Node.UseBox().Size = new Vector2(picture.Width, picture.Height) * factor;
    }

    protected internal override void Draw(SKCanvas canvas, SKSize size)
    {
        SKRect area = SKRect.Create(size);
        if (_picture == "")
        {
            area.Right *= _share;
            Paint();
            _paint.Color = Color;
            canvas.DrawRect(area, _paint);
            return;
        }
        if (Pictures.IsIcon(_picture, out string icon))
        {
            Looks.Draw(canvas, new Look("icon") { Icon = icon, Tint = Color.WithAlpha(255) }, size, Color.Alpha);
            return;
        }
        if (Pictures.Get(_picture) is not { } picture) return;
        if (_keepShape)
        {
            float scale = MathF.Min(size.Width / picture.Width, size.Height / picture.Height);
            area = SKRect.Create((size.Width - picture.Width * scale) / 2, (size.Height - picture.Height * scale) / 2, picture.Width * scale,
                picture.Height * scale);
        }
        Paint();
        _paint.Color = SKColors.White.WithAlpha(Color.Alpha);
        if (Pictures.IsPlate(_picture) && _share == 1)
        {
            Kit.Plate.Stretch(canvas, picture, area, _paint);
            return;
        }
        SKRect source = SKRect.Create(picture.Width * _share, picture.Height);
        if (_cover)
        {
            float scale = MathF.Max(size.Width / picture.Width, size.Height / picture.Height);
            source = SKRect.Create((picture.Width - size.Width / scale) / 2, (picture.Height - size.Height / scale) / 2, size.Width / scale,
                size.Height / scale);
        }
        area.Right = area.Left + area.Width * _share;
        // Smaller copies are needed only far from full size, and cost much where the processor paints.
        bool isMuchSmaller = source.Width > 1.7f * area.Width * canvas.TotalMatrix.ScaleX;
        if (_cut <= 0)
        {
            canvas.DrawImage(picture, source, area, isMuchSmaller ? Smooth : Plain, _paint);
            return;
        }
        using SKPath outline = Kit.Plate.Outline(area, _cut);
        int save = canvas.Save();
        canvas.ClipPath(outline, SKClipOperation.Intersect, true);
        canvas.DrawImage(picture, source, area, isMuchSmaller ? Smooth : Plain, _paint);
        canvas.RestoreToCount(save);
        canvas.DrawPath(outline, Kit.Paints.Line(Kit.Theme.Brass.WithAlpha((byte)(Color.Alpha * 0.6f)), 1.2f));
    }

    /// <summary>Filters are made anew only when the colour changes.</summary>
    private void Paint()
    {
        SKColor color = _picture == "" ? SKColors.White : Color.WithAlpha(255);
        if (color == _painted && _grey == _isPaintedGrey) return;
        (_painted, _isPaintedGrey) = (color, _grey);
        SKColorFilter? tint = color == SKColors.White ? null : SKColorFilter.CreateBlendMode(color, SKBlendMode.Modulate);
        _paint.ColorFilter = !_grey ? tint : tint == null ? Colorless : SKColorFilter.CreateCompose(tint, Colorless);
    }
}
