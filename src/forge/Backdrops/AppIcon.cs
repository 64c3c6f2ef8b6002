namespace Sandtable.Forge;

/// <summary>The game's sign on the desktop: a tank on a hex of sand.</summary>
public static class AppIcon
{
    public const int Size = 256;
    private static readonly int[] IcoSizes = [16, 32, 48, 64, 128, 256];

    public static SKBitmap Render()
    {
        var picture = new SKBitmap(Size, Size);
        using var canvas = new SKCanvas(picture);
        using SKPath rim = Hex(124), field = Hex(112);
        canvas.DrawPath(rim, Paints.Vertical(0, Size, Theme.BrassLight, Theme.Color("#7a5c2c")));
        canvas.DrawPath(rim, Paints.Line(Theme.Ink, 5));
        GroundPlan sand = GroundDrawing.Parse("SSS", "SDD", "DDD");
        sand.Roads.AddTiles((0, 2), (1, 1), (2, 0));
        using (new SKAutoCanvasRestore(canvas, true))
        {
            canvas.ClipPath(field, SKClipOperation.Intersect, true);
            using SKBitmap ground = GroundPainter.Paint(sand, Size, Size, 96, GroundPlan.CenterOf(1, 1) - new Vector2(1.33f, 1.69f));
            canvas.DrawBitmap(ground, 0, 0, new SKSamplingOptions());
            canvas.DrawRect(0, 0, Size, Size, Paints.Radial(110, 90, 190, SKColors.Transparent, new SKColor(60, 36, 10, 150)));
        }
        canvas.DrawPath(field, Paints.Line(Theme.Ink, 4));
        canvas.ClipPath(rim, SKClipOperation.Intersect, true); // the shadow ends with the board
        Miniature.Unit(canvas, "heavytank", Camp.Axis, 300, new Vector2(124, 140), 96);
        return picture;
    }

    /// <summary>An icon file holds a directory and one PNG for each size.</summary>
    public static void SaveIco(SKBitmap picture, string path)
    {
        byte[][] images = [.. IcoSizes.Select(size =>
        {
            using SKBitmap scaled = picture.Resize(new SKImageInfo(size, size), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            using SKData png = scaled.Encode(SKEncodedImageFormat.Png, 100);
            return png.ToArray();
        })];
        using var writer = new BinaryWriter(File.Create(path));
        writer.Write([0, 0, 1, 0, (byte)images.Length, 0]);
        int offset = 6 + 16 * images.Length;
        for (int i = 0; i < images.Length; i++)
        {
            byte side = (byte)IcoSizes[i]; // 256 is written as 0
            writer.Write([side, side, 0, 0, 1, 0, 32, 0]);
            writer.Write(images[i].Length);
            writer.Write(offset);
            offset += images[i].Length;
        }
        foreach (byte[] image in images) writer.Write(image);
    }

    private static SKPath Hex(float radius) => Shapes.Polygon([.. Enumerable.Range(0, 6).Select(i =>
    {
        (float sin, float cos) = MathF.SinCos((60 * i - 90) * MathF.PI / 180);
        return new SKPoint(Size / 2f + cos * radius, Size / 2f + sin * radius);
    })]);
}
