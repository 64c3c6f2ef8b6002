using System.Collections.Concurrent;

namespace Sandtable.Forge;

/// <summary>Draws single sprites into larger pictures, rendered on demand and kept.</summary>
public static class Miniature
{
    private static readonly ConcurrentDictionary<string, (SKImage Image, Vector2 Anchor)> Rendered = new();

    public static void Unit(SKCanvas canvas, string name, Camp camp, int yaw, Vector2 place,
        float pixelsPerUnit = 50, Pose? pose = null, SKPaint? paint = null, float? elevation = null)
    {
        Pose shown = pose ?? new Pose();
        Draw(canvas, $"{name}/{camp}/{yaw}/{pixelsPerUnit}/{shown}/{elevation}", place, paint, () =>
        {
            Unit unit = UnitCatalog.Get(name);
            Palette palette = CampPalette.Of(camp);
            bool isBurnt = shown.IsWreck && unit.Kind != UnitKind.Foot; // a memorial is not
            return (unit.Model(shown, yaw, camp), isBurnt ? palette.Burnt() : palette, SpriteView.ForUnit(pixelsPerUnit).SeenFrom(elevation));
        });
    }

    public static void Prop(SKCanvas canvas, string name, Vector2 place, float pixelsPerUnit = 50, SKPaint? paint = null,
        Camp camp = Camp.Neutral, float? elevation = null, bool isBurnt = false) =>
        Draw(canvas, $"{name}/{camp}/{pixelsPerUnit}/{elevation}/{isBurnt}", place, paint, () =>
        {
            Prop prop = PropCatalog.Get(name);
            Palette palette = isBurnt ? CampPalette.Scorched(camp) : CampPalette.Of(camp);
            return (prop.Model(), palette, SpriteView.ForProp(prop.Kind, pixelsPerUnit).SeenFrom(elevation));
        });

    /// <summary>Another view than that of the board is scaled afterwards, which smooths edges too.</summary>
    private static View SeenFrom(this View view, float? elevation) => elevation is { } low ? view with { Elevation = low, Samples = 2 } : view;

    private static void Draw(SKCanvas canvas, string key, Vector2 place, SKPaint? paint, Func<(Model, Palette, View)> describe)
    {
        var (image, anchor) = Rendered.GetOrAdd(key, _ =>
        {
            (Model model, Palette palette, View view) = describe();
            using SKBitmap bitmap = Renderer.Render(model, palette, view);
            return (SKImage.FromBitmap(bitmap), view.Origin);
        });
        bool isScaled = canvas.TotalMatrix.ScaleX != 1;
        canvas.DrawImage(image, place.X - anchor.X, place.Y - anchor.Y,
            isScaled ? new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear) : new SKSamplingOptions(), paint);
    }
}
