namespace Sandtable.Forge;

/// <summary>What a shell throws up: clods that fly apart and fall back, or a column of water with a ring of foam.</summary>
public sealed record Fountain(int Seed, float Height, float Spread, string Dark, string Light, bool IsWater)
{
    private const int Pieces = 110;

    /// <param name="time">0 to 1 from the hit until all has come down.</param>
    public void Draw(SKCanvas canvas, float time)
    {
        DrawFoot(canvas, time);
        var random = new Scatter(Seed);
        for (int i = 0; i < Pieces; i++)
        {
            // Pieces in the middle start first, fly highest and are the largest
            float side = random.Between(-1, 1), force = random.Between(.25f, 1) * (1 - .55f * MathF.Abs(side)), shade = random.Between(0, 1);
            float size = random.Between(IsWater ? 3.5f : 3, 9) * (1.15f - .5f * MathF.Abs(side)), delay = random.Between(0, .22f);
            float flight = (time - delay) / (.45f + .33f * force);
            if (flight is <= 0 or >= 1) continue;

            float x = side * Spread * (.25f + .75f * flight), y = -4 * Height * force * flight * (1 - flight);
            float radius = size * (1 - .45f * flight);
            byte opacity = (byte)(255 * Noise.SmoothStep(1, .72f, flight));
            SKColor color = Paints.Mix(Theme.Color(Dark), Theme.Color(Light), shade * .6f + .4f * force);
            canvas.DrawCircle(x + .8f, y + 1, radius + .9f, Paints.Fill(Theme.Color(Dark).WithAlpha((byte)(opacity * .55f))));
            canvas.DrawCircle(x, y, radius, Paints.Fill(color.WithAlpha(opacity)));
        }
    }

    /// <summary>Foam runs outwards; earth leaves a crater and dust.</summary>
    private void DrawFoot(SKCanvas canvas, float time)
    {
        float reach = Spread * (.35f + .85f * MathF.Sqrt(time)), fade = Noise.SmoothStep(1, .55f, time);
        if (IsWater)
        {
            canvas.DrawOval(0, 2, reach, reach * GroundPainter.Squash * .8f, Paints.Line(Theme.Color(Light).WithAlpha((byte)(210 * fade)), 4 * (1 - time) + 1));
            canvas.DrawOval(0, 2, reach * .55f, reach * .4f, Paints.Fill(Theme.Color(Light).WithAlpha((byte)(120 * fade))));
            return;
        }
        canvas.DrawOval(0, 2, Spread * .5f, Spread * .3f, Paints.Fill(new SKColor(46, 34, 22, (byte)(190 * fade))));
        canvas.DrawOval(0, 0, reach, reach * .5f, Paints.Blurred(Theme.Color(Light).WithAlpha((byte)(90 * fade * (1 - time))), 7));
    }
}
