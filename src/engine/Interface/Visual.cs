using SkiaSharp;

namespace Sandtable.Engine;

/// <summary>Something drawn into the box of its object.</summary>
public abstract class Visual : Component
{
    private SKColor _color = SKColors.White;

    /// <summary>Multiplies the picture; its alpha fades.</summary>
    public SKColor Color
    {
        get => _color;
        set
        {
            if (_color == value) return;
            _color = value;
            Stage.Touch();
        }
    }

    public float Alpha { get => _color.Alpha / 255f; set => Color = _color.WithAlpha((byte)Math.Clamp(value * 255, 0, 255)); }

    /// <summary>Whether touches end here instead of reaching what lies below.</summary>
    public bool TakesTouches { get; set; } = true;

    /// <summary>Draws from (0, 0) to (width, height), y down.</summary>
    protected internal abstract void Draw(SKCanvas canvas, SKSize size);
}
