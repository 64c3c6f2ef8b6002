using SkiaSharp;

namespace Sandtable.Game;

/// <summary>Tells a story in still pictures: the view wanders slowly over each, and one melts into the next.</summary>
public sealed class StoryFilm : Visual
{
    public static readonly string[] Begin = ["scenes/level-101", "scenes/level-105", "scenes/after-303", "scenes/level-309", "scenes/after-107"];
    public static readonly string[] Axis = ["scenes/level-101", "scenes/level-104", "scenes/after-101"];
    public static readonly string[] Exercise = ["scenes/level-0", "scenes/after-0"];
    public static readonly string[] Ussr = ["scenes/level-303", "scenes/level-306", "scenes/after-303"];

    private const float MeltTime = 1;
    private static readonly SKSamplingOptions m_smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    private readonly SKPaint m_paint = new() { IsAntialias = true };
    private string[] m_pictures = [];
    private float m_length, m_time;

    public void Play(string[] pictures, float seconds) => (m_pictures, m_length, m_time) = (pictures, seconds, 0);

    protected override void Update()
    {
        if (m_pictures.Length == 0) return;
        m_time += Stage.Delta;
        Stage.Touch();
    }

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        if (m_pictures.Length == 0) return;
        float each = m_length / m_pictures.Length;
        int now = Math.Min((int)(m_time / each), m_pictures.Length - 1);
        float since = m_time - now * each;
        if (now > 0 && since < MeltTime) draw(canvas, size, now - 1, since + each, each, 1);
        draw(canvas, size, now, since, each, now == 0 ? 1 : MathF.Min(1, since / MeltTime));
    }

    private void draw(SKCanvas canvas, SKSize size, int index, float since, float each, float alpha)
    {
        if (Pictures.Get(m_pictures[index]) is not { } picture) return;
        // Every other picture is approached, the next one left.
        float way = Math.Clamp(since / (each + MeltTime), 0, 1), zoom = 1.04f + 0.14f * (index % 2 == 0 ? way : 1 - way);
        float scale = MathF.Max(size.Width / picture.Width, size.Height / picture.Height) * zoom;
        float width = size.Width / scale, height = size.Height / scale;
        float left = (picture.Width - width) * (index % 2 == 0 ? way : 1 - way), top = (picture.Height - height) / 2;
        m_paint.Color = SKColors.White.WithAlpha((byte)(alpha * 255));
        canvas.DrawImage(picture, SKRect.Create(left, top, width, height), SKRect.Create(size), m_smooth, m_paint);
    }
}
