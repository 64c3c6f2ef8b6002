using System.Numerics;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>The road from level to level, drawn in red ink as far as the signs have landed.</summary>
public sealed class MapRoutes : Visual
{
    private const float Dash = 13, Gap = 9;
    private static readonly SKPaint m_ink = new() { IsAntialias = true, StrokeWidth = 4.5f, StrokeCap = SKStrokeCap.Round };

    public MapRoutes() => TakesTouches = false;

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        Node? before = null;
        SKRect[] names = [.. Node.Children.Select(name => areaOf(name, size))];
        for (int i = 0; Node.Parent!.Find("level" + i) is { Active: true } node; i++)
        {
            if (before != null && node.Find<Visual>("line").Alpha is > 0 and var alpha) draw(canvas, size, before, node, alpha, i, names);
            before = node;
        }
    }

    private static void draw(SKCanvas canvas, SKSize size, Node from, Node to, float alpha, int index, SKRect[] names)
    {
        Vector2 a = place(from, size), b = place(to, size), way = b - a;
        if (way.Length() < 60) return;
        // A little bend, to either side by turns, keeps roads there and back apart.
        Vector2 bend = (a + b) / 2 + new Vector2(-way.Y, way.X) * (index % 2 == 0 ? 0.12f : -0.12f);
        m_ink.Color = new SKColor(138, 44, 30, (byte)(200 * alpha));
        // Dash by dash: painting one long dashed line takes many times as long.
        float length = way.Length() * 1.02f, step = (Dash + Gap) / length;
        for (float t = 0; t < 1; t += step)
        {
            Vector2 start = along(a, bend, b, t), end = along(a, bend, b, MathF.Min(1, t + Dash / length));
            bool crossesName = Array.Exists(names, name => name.Contains(start.X, start.Y) || name.Contains(end.X, end.Y));
            if (!crossesName) canvas.DrawLine(start.X, start.Y, end.X, end.Y, m_ink);
        }
    }

    /// <summary>Where the name of a sea is written: roads leave it legible.</summary>
    private static SKRect areaOf(Node name, SKSize size)
    {
        const float Margin = 4;
        Vector2 middle = new(name.Position.X + size.Width / 2, size.Height / 2 - name.Position.Y);
        Vector2 half = name.Get<Text>()!.Preferred / 2 + new Vector2(Margin, 0);
        return new(middle.X - half.X, middle.Y - half.Y, middle.X + half.X, middle.Y + half.Y);
    }

    private static Vector2 along(Vector2 a, Vector2 bend, Vector2 b, float t) =>
        Vector2.Lerp(Vector2.Lerp(a, bend, t), Vector2.Lerp(bend, b, t), t);

    private static Vector2 place(Node node, SKSize size) =>
        new(size.Width / 2 + node.UseBox().Position.X, size.Height / 2 - node.UseBox().Position.Y + 14);
}
