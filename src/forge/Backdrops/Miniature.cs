using System.Collections.Concurrent;

namespace Sandtable.Forge;

/// <summary>Draws single sprites for mock-ups, rendered on demand and kept.</summary>
public static class Miniature
{
    private static readonly ConcurrentDictionary<string, (SKImage Image, Vector2 Anchor)> Rendered = new();

    public static void Unit(SKCanvas canvas, string name, Camp camp, int yaw, Vector2 place,
        float pixelsPerUnit = 50, Pose? pose = null, SKPaint? paint = null)
    {
        Pose shown = pose ?? new Pose();
        Draw(canvas, $"{name}/{camp}/{yaw}/{pixelsPerUnit}/{shown}", place, paint, () =>
        {
            Unit unit = UnitCatalog.Get(name);
            Palette palette = CampPalette.Of(camp);
            return (unit.Model(shown, yaw), shown.IsWreck ? palette.Burnt() : palette, SpriteView.ForUnit(pixelsPerUnit));
        });
    }

    public static void Prop(SKCanvas canvas, string name, Vector2 place, float pixelsPerUnit = 50, SKPaint? paint = null,
        Camp camp = Camp.Neutral) =>
        Draw(canvas, $"{name}/{camp}/{pixelsPerUnit}", place, paint, () =>
        {
            Prop prop = PropCatalog.Get(name);
            return (prop.Model(), CampPalette.Of(camp), SpriteView.ForProp(prop.Kind, pixelsPerUnit));
        });

    public static void Reward(SKCanvas canvas, Reward reward, SKRect area) =>
        Draw(canvas, $"{reward.Name}/{area.Width}", new Vector2(area.Left, area.Top), null, () =>
            (reward.Model(), CampPalette.Of(Camp.Axis), Sandtable.Forge.Reward.ViewOf((int)area.Width)), isAnchored: false);

    private static void Draw(SKCanvas canvas, string key, Vector2 place, SKPaint? paint, Func<(Model, Palette, View)> describe,
        bool isAnchored = true)
    {
        var (image, anchor) = Rendered.GetOrAdd(key, _ =>
        {
            (Model model, Palette palette, View view) = describe();
            using SKBitmap bitmap = Renderer.Render(model, palette, view);
            return (SKImage.FromBitmap(bitmap), isAnchored ? view.Origin : Vector2.Zero);
        });
        canvas.DrawImage(image, place.X - anchor.X, place.Y - anchor.Y, new SKSamplingOptions(), paint);
    }
}
