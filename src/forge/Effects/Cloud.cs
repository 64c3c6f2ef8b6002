namespace Sandtable.Forge;

/// <summary>One frame of a swelling cloud, made from noise: fire or smoke.</summary>
public static class Cloud
{
    private static readonly (float Heat, Vector3 Color)[] FireColors =
    [
        (0, new(.035f, .03f, .03f)), (.18f, new(.10f, .07f, .06f)), (.34f, new(.62f, .11f, .02f)),
        (.52f, new(1f, .36f, .04f)), (.72f, new(1f, .76f, .20f)), (1, new(1f, .97f, .78f)),
    ];

    /// <param name="time">0 at the start, 1 when the last wisp is gone.</param>
    public static SKBitmap Render(int size, float time, int seed, CloudKind kind)
    {
        var pixels = new PixelBuffer(size, size);
        float growth = 1 - MathF.Pow(1 - time, 2.6f);
        float radius = .22f + .62f * growth;
        float softness = kind == CloudKind.Smoke ? .30f : .07f;

        Parallel.For(0, size, row =>
        {
            for (int column = 0; column < size; column++)
            {
                float x = (column + .5f) / size * 2 - 1, y = (row + .5f) / size * 2 - 1;
                y += .45f * growth * (kind == CloudKind.Smoke ? 1.2f : .7f) - .18f; // hot air rises

                float u = x / (radius + .15f) * 2.2f + seed * 5.1f, v = y / (radius + .15f) * 2.2f + time * 1.2f,
                    w = time * 1.7f + seed;
                float noise = Noise.Fractal(u, v, w);
                float inside = radius * (.55f + .9f * noise) - MathF.Sqrt(x * x + y * y * 1.15f);
                float opacity = Noise.SmoothStep(0, softness, inside) * Noise.SmoothStep(1f, .62f, time + (.5f - noise) * .55f);
                if (opacity <= 0) continue;

                // Billows are lit from the upper left: compare with the density a little way towards the light
                float light = Math.Clamp(1 + (noise - Noise.Fractal(u - .10f, v - .12f, w)) * 5.5f, .35f, 1.9f);
                float heat = inside / radius * 1.5f + (noise - .5f) * 1.2f + .72f - time * 1.55f;
                Vector3 color = kind switch
                {
                    CloudKind.Fireball => Fire(heat, light),
                    CloudKind.Flame => Fire(heat + .35f, light),
                    CloudKind.Flak => Fire(heat - time * 2.2f - .05f, light * .7f),
                    _ => new Vector3(.17f, .165f, .16f) * (.5f + .5f * light),
                };
                pixels.Set(column, row, color, kind == CloudKind.Smoke ? opacity * .8f : opacity);
            }
        });
        return pixels.ToBitmap();
    }

    private static Vector3 Fire(float heat, float light)
    {
        Vector3 soot = new Vector3(.15f, .13f, .11f) * light;
        return heat < .34f ? Vector3.Lerp(soot, Ramp(heat), Noise.SmoothStep(.2f, .34f, heat)) : Ramp(heat);
    }

    private static Vector3 Ramp(float heat)
    {
        heat = Math.Clamp(heat, 0, 1);
        int next = Math.Max(1, Array.FindIndex(FireColors, stop => heat <= stop.Heat));
        (float from, Vector3 cool) = FireColors[next - 1];
        (float to, Vector3 hot) = FireColors[next];
        return Vector3.Lerp(cool, hot, (heat - from) / (to - from));
    }
}
