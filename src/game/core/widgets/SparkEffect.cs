using Sandtable.Engine.Kit;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>A burst of light that celebrates something on a screen, and is gone after a moment.</summary>
public sealed class SparkEffect : Visual
{
    private const int Rays = 10;

    public float m_seconds = 0.8f;
    private float m_time;

    public SparkEffect() => (TakesTouches, Color) = (false, Theme.Gold);

    public event Action? Completed;

    protected override void Update()
    {
        m_time += Stage.Delta / m_seconds;
        Stage.Touch();
        if (m_time < 1) return;
        Completed?.Invoke();
        Node.Destroy();
    }

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        float reach = size.Width / 2 * (0.4f + 0.6f * MathF.Sqrt(Math.Min(1, m_time)));
        byte strength = (byte)(255 * Math.Clamp(1 - m_time, 0, 1));
        canvas.Translate(size.Width / 2, size.Height / 2);
        using (SKPaint glow = Paints.Radial(0, 0, reach, Color.WithAlpha(strength), Color.WithAlpha(0))) canvas.DrawCircle(0, 0, reach, glow);
        canvas.RotateDegrees(m_time * 30);
        SKPaint ray = Paints.Fill(new SKColor(255, 250, 225, (byte)(strength * 0.8f)));
        for (int i = 0; i < Rays; i++)
        {
            using SKPath beam = Shapes.Polygon(new(0, -reach * 0.03f), new(reach * (i % 2 == 0 ? 1 : 0.7f), 0), new(0, reach * 0.03f));
            canvas.DrawPath(beam, ray);
            canvas.RotateDegrees(360f / Rays);
        }
    }
}
