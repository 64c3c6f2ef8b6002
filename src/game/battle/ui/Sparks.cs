using System.Numerics;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>Splinters of light where a star strikes, and gold leaf that rains on a great victory.</summary>
public sealed class Sparks : Visual
{
    private const float Fall = 420, LeafFall = 70;

    private static readonly SKColor[] m_gold = [new(0xffffe9a8), new(0xffffcf5c), new(0xffe8a136), new(0xfffff8e0)];
    private static readonly SKPaint m_paint = new() { IsAntialias = true }, m_light = new() { IsAntialias = true, BlendMode = SKBlendMode.Plus };

    /// <param name="place">From the middle, y up.</param>
    private readonly record struct Spark(double born, float life, Vector2 place, Vector2 speed, float size, int color, bool isLeaf);

    private readonly List<Spark> m_sparks = [];
    private readonly List<(double born, Vector2 place, float size)> m_flashes = [];

    public Sparks() => TakesTouches = false;

    public bool isBurning => m_sparks.Count + m_flashes.Count > 0;

    public void strike(Vector2 place, float size)
    {
        m_flashes.Add((Stage.Time, place, size));
        for (int i = 0; i < 26; i++)
        {
            float angle = Dice.Show.Unit() * MathF.Tau, speed = size * (1.6f + 3.2f * Dice.Show.Unit());
            m_sparks.Add(new(Stage.Time, .45f + .5f * Dice.Show.Unit(), place, new Vector2(MathF.Cos(angle), MathF.Sin(angle) + .35f) * speed,
                2 + 2.5f * Dice.Show.Unit(), Dice.Show.Index(m_gold.Length), false));
        }
    }

    public void rain(float seconds)
    {
        Vector2 half = Stage.CanvasSize / 2;
        for (int i = 0; i < 90; i++)
            m_sparks.Add(new(Stage.Time + seconds * Dice.Show.Unit(), 4.5f, new(half.X * (2 * Dice.Show.Unit() - 1), half.Y + 12),
                new(30 * (Dice.Show.Unit() - .5f), -90 - 70 * Dice.Show.Unit()), 5 + 4 * Dice.Show.Unit(), Dice.Show.Index(m_gold.Length), true));
    }

    protected override void Update()
    {
        if (!isBurning) return;
        m_sparks.RemoveAll(one => Stage.Time > one.born + one.life);
        m_flashes.RemoveAll(one => Stage.Time > one.born + .45);
        Stage.Touch();
    }

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        foreach (var (born, place, wide) in m_flashes)
        {
            float age = (float)(Stage.Time - born) / .45f;
            if (age is < 0 or >= 1) continue;
            float x = size.Width / 2 + place.X, y = size.Height / 2 - place.Y, reach = wide * (.7f + 1.1f * MathF.Sqrt(age));
            SKColor core = new(255, 240, 190, (byte)(230 * (1 - age))), halo = new(255, 190, 80, (byte)(110 * (1 - age)));
            using SKShader glow = SKShader.CreateRadialGradient(new(x, y), reach, [core, halo, SKColor.Empty], [0, .4f, 1], SKShaderTileMode.Clamp);
            m_light.Shader = glow;
            canvas.DrawCircle(x, y, reach, m_light);
            m_light.Shader = null;
        }
        foreach (Spark one in m_sparks)
        {
            float time = (float)(Stage.Time - one.born), left = 1 - time / one.life;
            if (time < 0 || left <= 0) continue;
            Vector2 at = one.place + one.speed * time - new Vector2(0, (one.isLeaf ? LeafFall / 8 : Fall) * time * time);
            float x = size.Width / 2 + at.X, y = size.Height / 2 - at.Y;
            m_paint.Color = m_gold[one.color].WithAlpha((byte)(255 * MathF.Min(1, left * 2.5f)));
            if (!one.isLeaf)
            {
                canvas.DrawCircle(x, y, one.size * (.4f + .6f * left), m_paint);
                continue;
            }
            int save = canvas.Save(); // a leaf turns over as it falls
            canvas.Translate(x + 14 * MathF.Sin(time * 2.3f + one.size * 9), y);
            canvas.RotateDegrees(time * 120 + one.size * 70);
            canvas.Scale(1, MathF.Cos(time * 5 + one.size * 5));
            canvas.DrawRect(-one.size / 2, -one.size * .75f, one.size, one.size * 1.5f, m_paint);
            canvas.RestoreToCount(save);
        }
    }
}
