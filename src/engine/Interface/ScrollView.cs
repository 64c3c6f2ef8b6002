using System.Numerics;
using SkiaSharp;

namespace Sandtable.Engine;

/// <summary>Shows a part of a larger content, which is dragged or moved by the wheel and comes back elastically.</summary>
public sealed class ScrollView : Component
{
    /// <summary>Canvas units for one notch of the wheel.</summary>
    private const float Notch = 70;
    /// <summary>Cards side by side are wider than lines are high.</summary>
    private const float NotchAside = 140;

    /// <summary>Share of the speed that is left after a second.</summary>
    private const float Glide = 0.05f;

    private static readonly SKPaint Groove = new() { Color = new SKColor(10, 12, 12, 150), IsAntialias = true };
    private static readonly SKPaint Thumb = new() { Color = Kit.Theme.Brass, IsAntialias = true };
    private Vector2 _moved, _told;

    /// <summary>What moves; the child "Content" if nothing else is set.</summary>
    public Node? Content { get => field.IsAlive() ? field : field = Node.Find("Content"); set; }
    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;

    /// <summary>Off: the wheel is left to whoever zooms the content.</summary>
    public bool ByWheel { get; set; } = true;
    public Vector2 Velocity { get; set; }
    public bool Touched { get; internal set; }

    /// <summary>Thin marks at the edge tell where one is, when there is more to see.</summary>
    public bool ShowBar { get; set; } = true;

    /// <summary>The content's place has changed.</summary>
    public event Action? Moved;
    public event Action? DragBegan;
    public event Action? DragEnded;

    /// <summary>Moves the content as little as needed to bring one of its parts into sight.</summary>
    public void Show(Node part)
    {
        if (Content is not { } content) return;
        SKRect view = Placement.Of(Node, Stage).Bounds, area = Placement.Of(part, Stage).Bounds;
        Vector2 way = new(
            area.Left < view.Left ? view.Left - area.Left : area.Right > view.Right ? view.Right - area.Right : 0,
            area.Top < view.Top ? area.Top - view.Top : area.Bottom > view.Bottom ? area.Bottom - view.Bottom : 0);
        Velocity = Vector2.Zero;
        content.UseBox().Position += Allowed(way);
        content.UseBox().Position -= Excess();
    }

    internal void TellDrag(bool begins) => (begins ? DragBegan : DragEnded)?.Invoke();

    internal bool CanMove(Vector2 way) => Enabled && Content != null
        && (Horizontal && Vertical || (MathF.Abs(way.X) > MathF.Abs(way.Y) ? Horizontal : Vertical));

    internal void Hold(bool held)
    {
        Touched = held;
        if (held) Velocity = Vector2.Zero;
    }

    internal void Drag(Vector2 way)
    {
        if (Content is not { } content || !Enabled) return;
        Vector2 excess = Excess();
        way = Allowed(way);
        // Beyond its edge the content follows the finger ever less.
        if (excess.X * way.X > 0) way.X *= Yield(excess.X, Node.UseBox().Actual.X);
        if (excess.Y * way.Y > 0) way.Y *= Yield(excess.Y, Node.UseBox().Actual.Y);
        content.UseBox().Position += way;
        _moved += way;
    }

    /// <summary>False if there is nothing more to see in this direction: a list around this one may move then.</summary>
    internal bool Turn(float notches)
    {
        if (Content is not { } content || !Enabled) return false;
        Vector2 before = content.UseBox().Position, way = Vertical ? new Vector2(0, -notches * Notch) : new Vector2(notches * NotchAside, 0);
        Velocity = Vector2.Zero;
        content.UseBox().Position += way;
        content.UseBox().Position -= Excess();
        return content.UseBox().Position != before;
    }

    protected internal override void LateUpdate()
    {
        if (Content is not { } content) return;
        Box box = content.UseBox();
        float delta = MathF.Max(Stage.RealDelta, 0.001f);
        if (Touched)
        {
            Velocity = Vector2.Lerp(Velocity, _moved / delta, MathF.Min(1, delta * 15));
            _moved = Vector2.Zero;
        }
        else
        {
            Vector2 excess = Excess();
            if (excess.LengthSquared() > 0.0001f)
            {
                if (excess.X != 0) Velocity = Velocity with { X = 0 };
                if (excess.Y != 0) Velocity = Velocity with { Y = 0 };
                box.Position -= excess.LengthSquared() < 0.25f ? excess : excess * MathF.Min(1, delta * 12);
            }
            if (Velocity != Vector2.Zero)
            {
                box.Position += Allowed(Velocity * delta);
                Velocity *= MathF.Pow(Glide, delta);
                if (Velocity.LengthSquared() < 16) Velocity = Vector2.Zero;
            }
        }
        if (box.Position == _told) return;
        _told = box.Position;
        Moved?.Invoke();
    }

    internal void DrawBars(SKCanvas canvas)
    {
        if (Content is not { } content) return;
        Vector2 view = Node.UseBox().Actual, whole = content.UseBox().Actual;
        Vector2 start = Start(content);
        if (Vertical && whole.Y > view.Y + 1)
            DrawBar(canvas, SKRect.Create(view.X - 4, 0, 4, view.Y), -start.Y / whole.Y, view.Y / whole.Y, true);
        if (Horizontal && whole.X > view.X + 1)
            DrawBar(canvas, SKRect.Create(0, view.Y - 4, view.X, 4), -start.X / whole.X, view.X / whole.X, false);
    }

    private static void DrawBar(SKCanvas canvas, SKRect area, float from, float length, bool upright)
    {
        canvas.DrawRoundRect(area, 2, 2, Groove);
        float to = Math.Clamp(from + length, 0.02f, 1);
        from = Math.Clamp(from, 0, 0.98f);
        SKRect thumb = upright
            ? new(area.Left, area.Top + area.Height * from, area.Right, area.Top + area.Height * to)
            : new(area.Left + area.Width * from, area.Top, area.Left + area.Width * to, area.Bottom);
        canvas.DrawRoundRect(thumb, 2, 2, Thumb);
    }

    private Vector2 Allowed(Vector2 way) => new(Horizontal ? way.X : 0, Vertical ? way.Y : 0);
    private static float Yield(float excess, float size) => MathF.Max(0.05f, 0.55f * (1 - MathF.Abs(excess) / MathF.Max(1, size)));

    /// <summary>The content's upper left corner, seen from the view's, x to the right and y down.</summary>
    private Vector2 Start(Node content)
    {
        Box inner = content.UseBox(), outer = Node.UseBox();
        Vector2 size = inner.Actual * new Vector2(content.Scale.X, content.Scale.Y), view = outer.Actual;
        float left = content.Position.X - inner.Pivot.X * size.X + outer.Pivot.X * view.X;
        float top = content.Position.Y + (1 - inner.Pivot.Y) * size.Y - (1 - outer.Pivot.Y) * view.Y;
        return new Vector2(left, -top);
    }

    /// <summary>How far the content is beyond its bounds, y up. Smaller content keeps to the upper left.</summary>
    private Vector2 Excess()
    {
        if (Content is not { } content) return Vector2.Zero;
        Vector2 start = Start(content), size = content.UseBox().Actual * new Vector2(content.Scale.X, content.Scale.Y), view = Node.UseBox().Actual;
        float Beyond(float from, float length, float room)
        {
            if (from > 0 || length <= room) return from;
            return MathF.Min(0, from + length - room);
        }
        return new Vector2(Horizontal ? Beyond(start.X, size.X, view.X) : 0, Vertical ? -Beyond(start.Y, size.Y, view.Y) : 0);
    }
}
