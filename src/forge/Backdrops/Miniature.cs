using System.Collections.Concurrent;

namespace Sandtable.Forge;

/// <summary>Draws single sprites into larger pictures, rendered on demand and kept.</summary>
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
            return (unit.Model(shown, yaw, camp), shown.IsWreck ? palette.Burnt() : palette, SpriteView.ForUnit(pixelsPerUnit));
        });
    }

    public static void Prop(SKCanvas canvas, string name, Vector2 place, float pixelsPerUnit = 50, SKPaint? paint = null,
        Camp camp = Camp.Neutral) =>
        Draw(canvas, $"{name}/{camp}/{pixelsPerUnit}", place, paint, () =>
        {
            Prop prop = PropCatalog.Get(name);
            return (prop.Model(), CampPalette.Of(camp), SpriteView.ForProp(prop.Kind, pixelsPerUnit));
        });

    private static void Draw(SKCanvas canvas, string key, Vector2 place, SKPaint? paint, Func<(Model, Palette, View)> describe)
    {
        var (image, anchor) = Rendered.GetOrAdd(key, _ =>
        {
            (Model model, Palette palette, View view) = describe();
            using SKBitmap bitmap = Renderer.Render(model, palette, view);
            return (SKImage.FromBitmap(bitmap), view.Origin);
        });
        canvas.DrawImage(image, place.X - anchor.X, place.Y - anchor.Y, new SKSamplingOptions(), paint);
    }
}
