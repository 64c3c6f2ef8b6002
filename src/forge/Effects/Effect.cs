namespace Sandtable.Forge;

/// <summary>
/// An animation drawn on top of the board. <paramref name="Draw"/> gets a canvas whose origin is the anchor and whose
/// unit is one pixel, and the time from 0 to 1.
/// </summary>
public sealed record Effect(string Name, int Frames, int Size, Action<SKCanvas, float> Draw, float AnchorY = .6f)
{
    public IReadOnlyList<Sprite> Bake(float scale)
    {
        int size = (int)(Size * scale);
        var anchor = new Vector2(size / 2, (int)(size * AnchorY));
        var sprites = new Sprite[Frames];
        for (int frame = 0; frame < Frames; frame++)
        {
            var bitmap = new SKBitmap(size, size, SKColorType.Rgba8888, SKAlphaType.Premul);
            using (var canvas = new SKCanvas(bitmap))
            {
                canvas.Translate(anchor.X, anchor.Y);
                canvas.Scale(scale);
                Draw(canvas, (frame + .5f) / Frames);
            }
            sprites[frame] = Sprite.Trim($"{Name}/{frame}", bitmap, anchor);
        }
        return sprites;
    }
}
