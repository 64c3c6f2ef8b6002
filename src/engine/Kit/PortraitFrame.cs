using SkiaSharp;

namespace Sandtable.Engine.Kit;

public enum Quality { Junior, Intermediate, Senior }

/// <summary>A general's portrait in front of a sunburst in the camp's colour.</summary>
public static class PortraitFrame
{
    /// <summary>The rim shows the quality; who is not yet hired is dim and almost without colour.</summary>
    public static void Draw(SKCanvas canvas, SKRect area, SKImage bust, Camp camp, Quality? quality = null,
        bool isHired = true)
    {
        using SKPath outline = Plate.Outline(area, 7);
        using (new SKAutoCanvasRestore(canvas, true))
        {
            canvas.ClipPath(outline, SKClipOperation.Intersect, true);
            using var paint = new SKPaint();
            if (!isHired)
                paint.ColorFilter = SKColorFilter.CreateColorMatrix(
                    [.32f, .31f, .03f, 0, 0, .09f, .54f, .03f, 0, 0, .09f, .31f, .26f, 0, 0, 0, 0, 0, 1, 0]);
            canvas.SaveLayer(paint);
            Backdrop(canvas, area, camp);
            canvas.DrawImage(bust, Filling(bust, area), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            canvas.Restore();
        }
        SKColor rim = !isHired ? Theme.Color("#6a6d66") : quality switch
        {
            Quality.Senior => Theme.Color("#f0c35a"), Quality.Intermediate => Theme.Color("#a9b6bd"),
            Quality.Junior => Theme.Color("#a9744a"), _ => Theme.BrassLight,
        };
        canvas.DrawPath(outline, Paints.Line(rim, 2));
    }

    /// <summary>Keeps the face in shape and whole: of what is left over, the sides and the chest are cut off.</summary>
    private static SKRect Filling(SKImage bust, SKRect area)
    {
        float scale = MathF.Max(area.Width / bust.Width, area.Height / bust.Height), width = bust.Width * scale;
        return SKRect.Create(area.MidX - width / 2, area.Top, width, bust.Height * scale);
    }

    public static void Backdrop(SKCanvas canvas, SKRect area, Camp camp)
    {
        SKColor dark = Theme.DarkOf(camp);
        SKColor light = Paints.Mix(dark, Theme.Color("#d8c79a"), .55f), rim = Paints.Mix(dark, Theme.Color("#b49c66"), .18f);
        canvas.DrawRect(area, Paints.Radial(area.Left + area.Width * .4f, area.Top + area.Height * .4f, area.Width * .8f,
            light, rim));

        float centerX = area.MidX, centerY = area.Top + area.Height * .55f, reach = area.Width * 2;
        SKPaint ray = Paints.Fill(new SKColor(255, 240, 200, 18));
        for (int i = 0; i < 12; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.PI / 6);
            (float nextSin, float nextCos) = MathF.SinCos(i * MathF.PI / 6 + .26f);
            using SKPath beam = Shapes.Polygon(new(centerX, centerY), new(centerX + cos * reach, centerY + sin * reach),
                new(centerX + nextCos * reach, centerY + nextSin * reach));
            canvas.DrawPath(beam, ray);
        }
    }
}
