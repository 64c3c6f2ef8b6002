using System.Numerics;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>The whole board in small: ground, units that are seen, and the part in view. A tap looks there.</summary>
public sealed class SmallMap : Visual
{
    private static readonly SKPaint m_ink = new() { IsAntialias = true };
    private static readonly SKPaint m_frame = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 1.4f, Color = new(239, 230, 207) };

    private const float Refresh = 0.25f, Sharpness = 2;

    private List<(Vector2 place, SKColor color, bool isReady)> m_marks = [], m_newMarks = [];
    private SKImage? m_picture, m_ground;
    private SKSize m_paintedFor;
    private float m_lookedAt;

    private static BoardView? view => GameShow.mCurrent?.mView;

    /// <summary>Moves the camera to the place of the board under a touch.</summary>
    public void look(Vector2 touch)
    {
        if (view is not { } shown || Stage.Find<MianCamera>() is not { selfCamera: not null } camera) return;
        SKRect area = mapArea(shown, Size);
        Vector2 local = Interface.ToLocal(Node, touch) + Size / 2;
        float x = (local.X - area.Left) / area.Width, y = (Size.Y - local.Y - area.Top) / area.Height;
        (Vector2 from, Vector2 to) = shown.ground;
        GameShow.mCurrent?.screen?.leaveTour();
        camera.stopMoving();
        camera.setCameraPos(new Vector3(from.X + (to.X - from.X) * x, 0, from.Y + (to.Y - from.Y) * y));
    }

    protected override void Update()
    {
        if (!FingerContral.mEnable) return; // a lesson holds the view, here as well
        Panel? frame = Node.GetAbove<Panel>(); // its rim and what lies in its corner belong to the map
        foreach (Touch touch in Touches.Now)
            if (touch.Phase != TouchPhase.Ended && touch.Finger == 0 && Interface.At(touch.Place)?.GetAbove<Panel>() == frame) look(touch.Place);
    }

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        if (view is not { } shown) return;
        SKRect area = mapArea(shown, new(size.Width, size.Height));
        if (m_picture == null || m_paintedFor != size || MathF.Abs(shown.time - m_lookedAt) > Refresh) refresh(shown, size, area);
        canvas.DrawImage(m_picture, SKRect.Create(size), new SKSamplingOptions(SKFilterMode.Linear));
        canvas.Save();
        canvas.ClipRect(SKRect.Create(size));
        SKRect seen = shown.seen();
        canvas.DrawRect(new SKRect(area.Left + seen.Left * area.Width, area.Top + seen.Top * area.Height, area.Left + seen.Right * area.Width, area.Top
            + seen.Bottom * area.Height), m_frame);
        canvas.Restore();
    }

    protected override void OnDestroy() => m_picture?.Dispose();

    /// <summary>Painting many small marks takes as long as a third of a frame: it waits until one has moved.</summary>
    private void refresh(BoardView shown, SKSize size, SKRect area)
    {
        m_lookedAt = shown.time;
        shown.listMarks(m_newMarks);
        SKImage? ground = shown.smallGround();
        if (m_picture != null && m_paintedFor == size && m_ground == ground && m_marks.SequenceEqual(m_newMarks)) return;
        (m_marks, m_newMarks, m_ground, m_paintedFor) = (m_newMarks, m_marks, ground, size);
        paint(size, area);
    }

    private void paint(SKSize size, SKRect area)
    {
        using SKSurface surface = SKSurface.Create(new SKImageInfo((int)(size.Width * Sharpness), (int)(size.Height * Sharpness), SKColorType.Rgba8888,
            SKAlphaType.Premul));
        SKCanvas canvas = surface.Canvas;
        canvas.Clear(new SKColor(20, 24, 22));
        canvas.Scale(Sharpness);
        if (m_ground != null) canvas.DrawImage(m_ground, area, new SKSamplingOptions(SKFilterMode.Linear));
        foreach ((Vector2 place, SKColor color, bool isReady) in m_marks)
        {
            SKPoint point = new(area.Left + place.X * area.Width, area.Top + place.Y * area.Height);
            m_ink.Color = isReady ? SKColors.White : new(10, 10, 10, 220);
            canvas.DrawCircle(point, 3.2f, m_ink);
            m_ink.Color = color;
            canvas.DrawCircle(point, 2.3f, m_ink);
        }
        m_picture?.Dispose();
        m_picture = surface.Snapshot();
    }

    private Vector2 Size => Node.UseBox().Actual;

    /// <summary>The board's place in the frame, in its own shape.</summary>
    private static SKRect mapArea(BoardView shown, Vector2 size)
    {
        (Vector2 from, Vector2 to) = shown.ground;
        float width = MathF.Abs(to.X - from.X), height = MathF.Abs(to.Y - from.Y), scale = MathF.Min(size.X / width, size.Y / height);
        return SKRect.Create((size.X - width * scale) / 2, (size.Y - height * scale) / 2, width * scale, height * scale);
    }
}
