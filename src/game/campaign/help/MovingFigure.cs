using SkiaSharp;

namespace Sandtable.Game;

/// <summary>A miniature that plays one of its clips on a page, as it does on the board.</summary>
public sealed class MovingFigure : Visual
{
    private const float Reach = 105; // what a figure may take up, in pixels of its pictures

    private ClipPlayer m_clips = null!;

    /// <summary>Such as "infantry_Axis".</summary>
    public string Figure { get; set; } = "";

    /// <summary>The clip that it plays all the time.</summary>
    public string First { get; set; } = "";

    protected override void Awake()
    {
        TakesTouches = false;
        m_clips = Node.Add(new ClipPlayer { Clips = FigureSprites.clips.For(Figure), First = First });
    }

    protected override void Update() => Stage.Touch();

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        if (m_clips.Frame is not { } frame || Pictures.Sprite(frame.Picture) is not { } sprite) return;
        float scale = MathF.Min(size.Width, size.Height) / Reach;
        SKPoint corner = new(size.Width / 2 + (frame.X - sprite.Anchor.X) * scale, size.Height * 0.62f - (frame.Y + sprite.Anchor.Y) * scale);
        using SKPaint paint = new() { Color = Color };
        canvas.DrawImage(sprite.Page, sprite.Area, SKRect.Create(corner, new SKSize(sprite.Area.Width * scale, sprite.Area.Height * scale)),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), paint);
    }
}
