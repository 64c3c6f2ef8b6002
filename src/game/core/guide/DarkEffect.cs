using SkiaSharp;

namespace Sandtable.Game;

/// <summary>Darkens everything but up to nine lights, which follow what they lie on. Their edges are soft.</summary>
public sealed class DarkEffect : Visual
{
    private const int MostLights = 9;
    /// <summary>The height of the screen for which radii and edges are given.</summary>
    private const float TargetScreenHeight = 540;

    private static readonly SKPaint m_dark = new(), m_layer = new();

    /// <param name="radius">0 lights the target's own rectangle.</param>
    public sealed record Item(Node target, int radius);

    public int _smoothLength = 20;
    private readonly List<Item> _items = [];

    public DarkEffect() => TakesTouches = false;

    private float factor => Stage.CanvasSize.Y / TargetScreenHeight;

    public void addLightItem(Node target, int radius)
    {
        if (_items.Count >= MostLights || continuesLightItem(target)) return;
        _items.Add(new Item(target, radius));
        Stage.Touch();
    }

    public bool continuesLightItem(Node target) => _items.Exists(one => one.target == target);

    public void removeLightItem(Node target) => remove(one => one.target == target);

    public void removeLightItemById(string name) => remove(one => one.target.Name == name);

    private void remove(Predicate<Item> which)
    {
        _items.RemoveAll(which);
        Stage.Touch();
    }

    /// <summary>Only what lies round the lights needs a layer of its own: a whole one would cost too much in every frame.</summary>
    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        if (Color.Alpha == 0) return;
        m_dark.Color = Color;
        SKRect whole = SKRect.Create(size), lit = SKRect.Empty;
        _items.RemoveAll(one => !one.target.IsAlive());
        foreach (Item item in _items) lit = lit.IsEmpty ? areaOf(item) : SKRect.Union(lit, areaOf(item));
        lit.Intersect(whole);
        canvas.Save();
        if (!lit.IsEmpty) canvas.ClipRect(lit, SKClipOperation.Difference);
        canvas.DrawRect(whole, m_dark);
        canvas.Restore();
        if (lit.IsEmpty) return;

        canvas.Save();
        canvas.ClipRect(lit);
        canvas.SaveLayer(lit, m_layer);
        canvas.DrawRect(whole, m_dark);
        foreach (Item item in _items) light(canvas, item);
        canvas.Restore();
        canvas.Restore();
    }

    private void light(SKCanvas canvas, Item item)
    {
        SKRect area = areaOf(item);
        float edge = _smoothLength * factor;
        using SKPaint paint = new() { BlendMode = SKBlendMode.DstOut, IsAntialias = true };
        if (item.radius > 0)
        {
            paint.Shader = SKShader.CreateRadialGradient(new SKPoint(area.MidX, area.MidY), area.Width / 2,
                [SKColors.Black, SKColors.Black, SKColors.Transparent], [0, 1 - 2 * edge / area.Width, 1], SKShaderTileMode.Clamp);
            canvas.DrawRect(area, paint);
            return;
        }
        paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, edge / 4);
        area.Inflate(-edge / 2, -edge / 2);
        canvas.DrawRoundRect(area, edge / 2, edge / 2, paint);
    }

    /// <summary>The light with its edge.</summary>
    private SKRect areaOf(Item item)
    {
        SKRect area = GuiUtils.getWorldRect(item.target), mine = GuiUtils.getWorldRect(Node);
        area.Offset(-mine.Left, -mine.Top);
        float edge = _smoothLength * factor, radius = item.radius * factor;
        if (radius > 0) area = new SKRect(area.MidX, area.MidY, area.MidX, area.MidY);
        area.Inflate(radius + edge, radius + edge);
        return area;
    }
}
