using System.Numerics;
using Sandtable.Engine.Kit;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>A ring that is filled clockwise from the top.</summary>
public class CircleProgress : Visual
{
    private const float Width = 0.13f;

    public float mFromAngle, mToAngle = 360;
    /// <summary>The middle, as a share of the size.</summary>
    public Vector2 mPivot = new(0.5f);
    public float mProgress;

    public CircleProgress() => (TakesTouches, Color) = (false, Theme.Gold);

    public void updatePecent(float progress)
    {
        mProgress = progress;
        Stage.Touch();
    }

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        float line = Math.Min(size.Width, size.Height) * Width, radius = Math.Min(size.Width, size.Height) / 2 - line / 2;
        SKRect ring = SKRect.Create(size.Width * mPivot.X - radius, size.Height * mPivot.Y - radius, 2 * radius, 2 * radius);
        using SKPaint paint = new() { IsAntialias = true, IsStroke = true, StrokeWidth = line, StrokeCap = SKStrokeCap.Round };
        paint.Color = Color.WithAlpha((byte)(Color.Alpha / 5));
        canvas.DrawOval(ring, paint);
        paint.Color = Color;
        canvas.DrawArc(ring, mFromAngle - 90, (mToAngle - mFromAngle) * mProgress, false, paint);
    }
}
