using Sandtable.Engine.Kit;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>Signs of who a unit is: rank, country, emblem of a special troop, medals of its general.</summary>
public static partial class BoardSigns
{
    private const int HighestRank = 50, RanksOfMetal = 10;
    private static readonly SKColor Ally = Theme.Color("#58b4cf"), Enemy = Theme.Color("#e0452f");
    private static readonly string[] m_metals = ["#d99a62", "#e2c27a", "#c9d6dc", "#f0f4f6", "#ffd774"];

    private static void ofOwners(SignSheet sheet)
    {
        // A rank counts from 0, its badge from 1, as in every panel. The metal gets nobler every ten ranks
        for (int rank = 1; rank <= HighestRank; rank++)
        {
            int shown = rank;
            sheet.add($"rank/{rank}", 20, 20, canvas =>
            {
                SKColor metal = Theme.Color(m_metals[(shown - 1) / RanksOfMetal]);
                using SKPath shield = Shapes.Polygon([new(-7, -7), new(0, -9), new(7, -7), new(7, 3), new(0, 8.5f), new(-7, 3)]);
                canvas.DrawPath(shield, Paints.Fill(Ink));
                canvas.DrawPath(shield, Paints.Line(metal, 1.4f));
                using var font = new SKFont(Typeface.Strong, 10.5f) { Subpixel = true };
                canvas.DrawText((shown + 1).ToString(), 0, 3.4f, SKTextAlign.Center, font, Paints.Fill(metal));
            });
        }
        foreach (var (name, color, up) in new[] { ("high", Theme.Good, -1), ("low", Theme.Bad, 1) })
            sheet.add("mood/" + name, 12, 12, canvas =>
            {
                using SKPath arrow = Shapes.Polygon([new(0, 4 * up), new(4, -.5f * up), new(1.5f, -.5f * up), new(1.5f, -4 * up), new(-1.5f, -4 * up),
                    new(-1.5f, -.5f * up), new(-4, -.5f * up)]);
                canvas.DrawPath(arrow, Paints.Line(Ink, 3));
                canvas.DrawPath(arrow, Paints.Fill(color));
            });
        foreach (var (camp, country) in GameConfigData.mCampConfig.SelectMany(camp => camp.Value.mCountrys.Select(one => (camp.Key, one)))
            .DistinctBy(one => one.one.mId))
            if (Pictures.Get(country.mFlagTexture) is { } flag)
            {
                sheet.add($"country/{country.mId}", 24, 20, canvas => cloth(canvas, flag, Theme.Of(PieceState.campOf(camp))));
                sheet.add($"ally/{country.mId}", 24, 20, canvas => cloth(canvas, flag, Ally));
            }
        foreach (var (id, medal) in GameConfigData.mMedalData)
            if (Pictures.Get(medal.m_icon) is { } emblem)
                sheet.add($"emblem/{id}", 24, 24, canvas => round(canvas, emblem, 9.5f, Theme.Amber, 1.4f));
        (pieces_type type, string icon)[] classes =
        [
            (pieces_type.pieces_type_infantry, "brodie-helmet"), (pieces_type.pieces_type_armor, "battle-tank"),
            (pieces_type.pieces_type_Artillery, "field-gun"),
            (pieces_type.pieces_type_navy, "anchor"), (pieces_type.pieces_type_air, "biplane"),
        ];
        for (int level = 0; level < ConstantData.GENERAL_MEDAL_KILL.Length; level++)
            foreach (var (type, icon) in classes)
            {
                int shown = level;
                if (Pictures.Get($"badges/medal-{Math.Max(level, 1)}") is { } ground)
                    sheet.add(medal(type, level), 46, 46, canvas =>
                    {
                        canvas.DrawImage(ground, SKRect.Create(-22, -22, 44, 44), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
                        IconSet.Draw(canvas, icon, 0, -2, 20, SKColors.White, false);
                        for (int star = 0; star < shown; star++) IconSet.Draw(canvas, "round-star", (star - (shown - 1) / 2f) * 8, 14, 8, Theme.Gold, false);
                    });
            }
        sheet.add("fallen", -20, -40, 20, 8, canvas =>
        {
            canvas.DrawOval(0, 2, 17, 6, Paints.Fill(new SKColor(12, 12, 10, 120)));
            canvas.DrawLine(0, 2, 0, -26, Paints.Line(Theme.Color("#1d1a16"), 8));
            canvas.DrawLine(-10, -17, 10, -17, Paints.Line(Theme.Color("#1d1a16"), 8));
            canvas.DrawLine(0, 2, 0, -26, Paints.Line(Theme.Color("#c9a877"), 4.6f));
            canvas.DrawLine(-9, -17, 9, -17, Paints.Line(Theme.Color("#b8946a"), 4.6f));
            using SKPath helmet = Shapes.Polygon([new(-10, -25), new(-8, -32), new(0, -36), new(8, -32), new(10, -25)]);
            canvas.DrawPath(helmet, Paints.Line(Theme.Color("#1d1a16"), 3));
            canvas.DrawPath(helmet, Paints.Fill(Theme.Color("#7b8577")));
        });
        // Of a ship only a lifebuoy is left
        sheet.add("fallen/sea", -20, -14, 20, 14, canvas =>
        {
            canvas.Scale(1, 0.7f);
            canvas.DrawCircle(0, 2, 17, Paints.Line(new SKColor(240, 250, 248, 90), 2));
            canvas.DrawCircle(0, 0, 9, Paints.Line(Theme.Color("#1d1a16"), 8));
            canvas.DrawCircle(0, 0, 9, Paints.Line(Theme.Color("#f3ead6"), 5.6f));
            for (int part = 0; part < 4; part++)
                canvas.DrawArc(new SKRect(-9, -9, 9, 9), part * 90 + 25, 40, false, Paints.Line(Theme.Color("#c8452f"), 5.6f));
        });
    }

    private static void cloth(SKCanvas canvas, SKImage flag, SKColor rim)
    {
        SKRect cloth = SKRect.Create(-7.5f, -5.5f, 15, 11);
        canvas.DrawRect(SKRect.Inflate(cloth, 2, 2), Paints.Fill(Ink));
        canvas.DrawImage(flag, cloth, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        canvas.DrawRect(cloth, Paints.Line(rim, 1.2f));
    }

    /// <summary>Name of the sign for a command medal.</summary>
    public static string medal(pieces_type type, int level) => $"medal/{type}/{level}";

    /// <summary>A general's head in a frame that tells the quality, in pixels of a sheet of its own.</summary>
    public static SKImage head(int generalId, int size)
    {
        GeneralData general = GameConfigData.mGeneralDatas[generalId];
        using SKSurface surface = SKSurface.Create(new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Premul));
        SKCanvas canvas = surface.Canvas;
        canvas.Translate(size / 2f, size / 2f);
        float radius = size * .43f;
        canvas.DrawCircle(0, 0, radius + 2, Paints.Fill(Ink));
        using (circle(canvas, radius))
        {
            SKRect area = SKRect.Create(-radius, -radius, radius * 2, radius * 2);
            PortraitFrame.Backdrop(canvas, area, PieceState.campOf(general.m_campCfgId));
            if (Pictures.Get(GeneralPortrait.iconOf(generalId)) is { } bust)
                canvas.DrawImage(bust, SKRect.Inflate(area, radius * .12f, radius * .12f), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }
        string metal = general.getQuality() switch { GeneralQuality.GeneralQuality_Senior => "#f0c35a", GeneralQuality.GeneralQuality_Intermediate => "#c3d0d6",
            _ => "#b9814f" };
        canvas.DrawCircle(0, 0, radius, Paints.Line(Theme.Color(metal), size * .07f));
        return surface.Snapshot();
    }

    private static void round(SKCanvas canvas, SKImage picture, float radius, SKColor rim, float line)
    {
        canvas.DrawCircle(0, 0, radius + 1.2f, Paints.Fill(Ink));
        using (circle(canvas, radius))
        {
            float wide = radius * 2 * picture.Width / picture.Height;
            canvas.DrawImage(picture, SKRect.Create(-wide / 2, -radius, wide, radius * 2), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }
        canvas.DrawCircle(0, 0, radius, Paints.Line(rim, line));
    }

    /// <summary>What is drawn until this is disposed stays inside the circle.</summary>
    private static SKAutoCanvasRestore circle(SKCanvas canvas, float radius)
    {
        SKAutoCanvasRestore restore = new(canvas, true);
        using var outline = new SKPathBuilder();
        outline.AddCircle(0, 0, radius);
        using SKPath edge = outline.Detach();
        canvas.ClipPath(edge, SKClipOperation.Intersect, true);
        return restore;
    }
}
