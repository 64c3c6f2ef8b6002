namespace Sandtable.Forge;

/// <summary>A small flag with the shade of cloth.</summary>
public static class Flag
{
    public const int Width = 96, Height = 64;

    public static void Draw(SKCanvas canvas, Action<SKCanvas> paint)
    {
        SKRect cloth = new(1, 1, Width - 1, Height - 1);
        using (new SKAutoCanvasRestore(canvas, true))
        {
            canvas.ClipRect(cloth);
            paint(canvas);
        }
        SKColor light = SKColors.White.WithAlpha(36), dark = SKColors.Black.WithAlpha(46);
        canvas.DrawRect(cloth, Paints.Horizontal(0, Width, light, dark, light, dark, light.WithAlpha(10), dark));
        canvas.DrawRect(cloth, Paints.Line(Theme.Ink, 1.6f));
    }

    /// <summary>Stripes from top to bottom.</summary>
    public static Action<SKCanvas> Horizontal(params string[] colors) => canvas =>
    {
        for (int i = 0; i < colors.Length; i++) Fill(canvas, colors[i], 0, (float)i / colors.Length, 1, 1f / colors.Length);
    };

    /// <summary>Stripes from the pole to the fly.</summary>
    public static Action<SKCanvas> Vertical(params string[] colors) => canvas =>
    {
        for (int i = 0; i < colors.Length; i++) Fill(canvas, colors[i], (float)i / colors.Length, 0, 1f / colors.Length, 1);
    };

    /// <summary>A cross on a field; <paramref name="x"/> is where its upright stands.</summary>
    public static void Cross(SKCanvas canvas, string color, float x, float thickness)
    {
        Fill(canvas, color, x - thickness / 3, 0, thickness * 2 / 3, 1);
        Fill(canvas, color, 0, .5f - thickness / 2, 1, thickness);
    }

    /// <summary>A rectangle, measured in shares of the flag.</summary>
    public static void Fill(SKCanvas canvas, string color, float x = 0, float y = 0, float width = 1, float height = 1) =>
        canvas.DrawRect(x * Width, y * Height, width * Width, height * Height, Paints.Fill(Theme.Color(color)));
}
