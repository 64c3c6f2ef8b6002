namespace Sandtable.Forge;

/// <summary>The hour of a scene: its sky, the haze into which the land goes over, and what the light does from the sun to the shade.</summary>
/// <param name="Mist">0 for clear air, 1 when only what is near can be made out.</param>
public sealed record Daylight(SKColor Zenith, SKColor Haze, SKColor Sun, SKColor Middle, SKColor Shade, float Mist = 0)
{
    public static readonly Daylight Morning = new(new(96, 138, 166), new(232, 220, 192),
        new(255, 214, 140, 150), new(128, 128, 128, 40), new(20, 40, 70, 140));

    private static readonly Daylight Evening = new(new(92, 84, 108), new(238, 178, 126),
        new(255, 150, 70, 210), new(150, 110, 110, 90), new(20, 30, 70, 190));
    private static readonly Daylight Gold = new(new(110, 148, 168), new(250, 214, 150),
        new(255, 200, 100, 200), new(160, 130, 110, 60), new(30, 40, 80, 150));
    private static readonly Daylight Grey = new(new(96, 104, 112), new(158, 164, 166),
        new(120, 130, 140, 120), new(80, 90, 104, 140), new(20, 30, 50, 200), .35f);

    public static Daylight After(Ending ending) => ending switch
    {
        Ending.Fire or Ending.BurntHarbour => Evening,
        Ending.Peace => Gold,
        Ending.Fog => Grey with { Haze = new SKColor(190, 194, 192), Mist = 1 },
        _ => Grey,
    };

    /// <summary>How thick the haze lies before something.</summary>
    public SKColor HazeAt(float remoteness) => Haze.WithAlpha((byte)(255 * MathF.Pow(remoteness, .85f - .5f * Mist)));

    /// <summary>Banks of cloud, flatter towards the horizon.</summary>
    public void DrawSky(SKCanvas canvas)
    {
        const int height = 220;
        using var sky = new SKBitmap(Camera.Width, height);
        for (int y = 0; y < height; y++)
            for (int x = 0; x < Camera.Width; x++)
            {
                float low = MathF.Min(1, 1.4f * y / height), cloud = Noise.SmoothStep(.42f, .7f, Noise.Fractal(x * .0035f, 3 + y * .02f, Zenith.Red));
                sky.SetPixel(x, y, Paints.Mix(Zenith, Haze, 1 - (1 - low) * (1 - .75f * cloud)));
            }
        canvas.Clear(Haze);
        canvas.DrawBitmap(sky, 0, 0, new SKSamplingOptions());
    }

    /// <summary>Lets bare ground go over into the sky, line by line.</summary>
    public void Dissolve(SKCanvas canvas, Camera camera)
    {
        using var paint = new SKPaint { BlendMode = SKBlendMode.DstOut };
        for (int y = 0; y < Camera.Height; y++)
        {
            paint.Color = HazeAt(camera.RemotenessAt(y));
            canvas.DrawRect(0, y, Camera.Width, 1, paint);
        }
    }

    /// <summary>Warm on the sun's side, cold in the opposite corner, dark at the edge.</summary>
    public void Tone(SKCanvas canvas)
    {
        const int width = Camera.Width, height = Camera.Height;
        using SKPaint light = Paints.Shaded(SKShader.CreateLinearGradient(new SKPoint(0, 0), new SKPoint(width, height),
            [Sun, Middle, Shade], SKShaderTileMode.Clamp));
        light.BlendMode = SKBlendMode.SoftLight;
        canvas.DrawPaint(light);
        canvas.DrawPaint(Paints.Shaded(SKShader.CreateRadialGradient(new SKPoint(width * .5f, height * .45f), width * .62f,
            [SKColors.Transparent, SKColors.Transparent, new SKColor(12, 16, 20, 110)], [0, .6f, 1], SKShaderTileMode.Clamp)));
    }
}
