namespace Sandtable.Forge;

/// <summary>A piece of the sand table with figures on it, for the cards of menus.</summary>
public sealed class Diorama(GroundPlan board, float pixelsPerUnit, Vector2 corner)
{
    private readonly List<(float Depth, Action<SKCanvas> Draw)> things = [];

    /// <summary>Puts a landscape prop or a building on the table; x and z are units of the ground.</summary>
    public Diorama Prop(string name, float x, float z, Camp camp = Camp.Neutral)
    {
        things.Add((z, canvas => Miniature.Prop(canvas, name, OnPicture(x, z), pixelsPerUnit, camp: camp)));
        return this;
    }

    public Diorama Unit(string name, Camp camp, float x, float z, int yaw)
    {
        float depth = UnitCatalog.Get(name).Kind == UnitKind.Aircraft ? 99 : z;
        things.Add((depth, canvas => Miniature.Unit(canvas, name, camp, yaw, OnPicture(x, z), pixelsPerUnit)));
        return this;
    }

    public SKBitmap Render(int width, int height)
    {
        SKBitmap picture = GroundPainter.Paint(board, width, height, pixelsPerUnit, corner);
        using var canvas = new SKCanvas(picture);
        foreach (var (_, draw) in things.OrderBy(thing => thing.Depth)) draw(canvas);
        return picture;
    }

    /// <summary>
    /// Shallow focus, as if the table were photographed from near: above <paramref name="from"/> and below
    /// <paramref name="to"/>, both shares of the height, the picture melts away.
    /// </summary>
    public static void Focus(SKBitmap picture, float from, float to, float blur = 5)
    {
        using SKBitmap sharp = picture.Copy();
        using var canvas = new SKCanvas(picture);
        using var paint = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(blur, blur, SKShaderTileMode.Clamp) };
        canvas.SaveLayer();
        canvas.DrawBitmap(sharp, 0, 0, new SKSamplingOptions(), paint);
        using SKPaint mask = Paints.Shaded(SKShader.CreateLinearGradient(new SKPoint(0, 0), new SKPoint(0, picture.Height),
            [SKColors.Black, SKColors.Transparent, SKColors.Transparent, SKColors.Black], [0, from, to, 1],
            SKShaderTileMode.Clamp));
        mask.BlendMode = SKBlendMode.DstIn;
        canvas.DrawPaint(mask);
        canvas.Restore();
    }

    private Vector2 OnPicture(float x, float z) =>
        new((x - corner.X) * pixelsPerUnit, (z - corner.Y) * pixelsPerUnit * GroundPainter.Squash);
}
