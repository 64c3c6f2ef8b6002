namespace Sandtable.Forge;

/// <summary>The sand table as somebody sees it who bends down to it, with a sky behind and haze before all that is far.</summary>
public sealed class Panorama(GroundPlan board, Camera camera, Daylight light)
{
    /// <summary>Pixels in a unit for what is drawn once and then scaled to its distance.</summary>
    private const float Fine = 128;

    private const float GroundPixels = 64;

    private readonly List<(float Depth, Action<SKCanvas> Draw)> things = [];

    public void Prop(string name, Vector2 place, Camp camp = Camp.Neutral, bool isBurnt = false) => Stand(place, 1, (canvas, paint) =>
        Miniature.Prop(canvas, name, default, Fine, paint, camp, Camera.Tilt, isBurnt));

    /// <param name="yaw">Where it looks on the board.</param>
    public void Unit(string name, Camp camp, Vector2 place, int yaw, Pose pose = new(), float size = 1) => Stand(place, size, (canvas, paint) =>
        Miniature.Unit(canvas, name, camp, ((yaw - camera.Turn) % 360 + 360) % 360, default, Fine, pose, paint, Camera.Tilt));

    /// <summary>Draws something in the measure of the effects, before or behind what stands in its place.</summary>
    public void Effect(Vector2 place, Action<SKCanvas> draw, bool isBehind = false) =>
        things.Add((camera.DepthOf(place) + (isBehind ? .1f : -.1f), canvas => At(canvas, place, 64, () => draw(canvas))));

    public SKBitmap Render()
    {
        var picture = new SKBitmap(Camera.Width, Camera.Height);
        using var canvas = new SKCanvas(picture);
        light.DrawSky(canvas);
        DrawGround(canvas);
        foreach (var (_, draw) in things.OrderByDescending(thing => thing.Depth)) draw(canvas);
        return picture;
    }

    private void Stand(Vector2 place, float size, Action<SKCanvas, SKPaint> draw) => things.Add((camera.DepthOf(place), canvas =>
    {
        using SKPaint paint = new() { ColorFilter = SKColorFilter.CreateBlendMode(light.HazeAt(camera.Remoteness(place)), SKBlendMode.SrcATop) };
        At(canvas, place, Fine / size, () => draw(canvas, paint));
    }));

    private void At(SKCanvas canvas, Vector2 place, float pixelsPerUnit, Action draw)
    {
        Vector2 point = camera.OnPicture(place);
        using var _ = new SKAutoCanvasRestore(canvas, true);
        canvas.Translate(point.X, point.Y);
        canvas.Scale(camera.PixelsPerUnit(place) / pixelsPerUnit);
        draw();
    }

    private void DrawGround(SKCanvas canvas)
    {
        SKRect seen = camera.Seen;
        using SKBitmap ground = GroundPainter.Paint(board, (int)(seen.Width * GroundPixels), (int)(seen.Height * GroundPixels * GroundPainter.Squash),
            GroundPixels, new Vector2(seen.Left, seen.Top));
        using SKImage image = SKImage.FromBitmap(ground);
        canvas.SaveLayer();
        canvas.Save();
        canvas.ClipRect(new SKRect(0, Camera.Horizon, Camera.Width, Camera.Height));
        canvas.Concat(camera.Ground);
        canvas.DrawImage(image, seen, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        canvas.Restore();
        light.Dissolve(canvas, camera);
        canvas.Restore();
    }
}
