using Sandtable.Engine.Kit;
using SkiaSharp;

namespace Sandtable.Game;

public static partial class BoardSigns
{
    /// <summary>Length and height of a full bar of hit points; it begins here, seen from the plate's middle.</summary>
    public const float BarWidth = 36, BarHeight = 5.5f, BarLeft = -12;

    /// <summary>How dim the bar of a unit is that has acted; a full one must not look empty.</summary>
    private const float Spent = .25f;

    /// <summary>A number floats up in these letters.</summary>
    public const string Letters = "0123456789-+";

    private static void onPlates(SignSheet sheet)
    {
        foreach (var (name, color) in new[] { ("good", Theme.Good), ("warn", Theme.Warn) })
        {
            bar(sheet, name, color);
            bar(sheet, name + "/spent", Paints.Mix(color, Ink, Spent));
        }
        bar(sheet, "enemy", Enemy);
        bar(sheet, "ally", Ally);
        bar(sheet, "lost", SKColors.White);
        sheet.add("segments", 0, -BarHeight / 2, BarWidth, BarHeight / 2, canvas =>
        {
            for (int i = 1; i < 4; i++) canvas.DrawRect(BarWidth * i / 4 - .5f, -BarHeight / 2, 1, BarHeight, Paints.Fill(Ink));
        });
        // Small signs above the plate: what the unit lacks, or what is done for it
        foreach (var (name, icon, color) in new[]
        {
            ("fuel", "jerrycan", Theme.Bad), ("ammo", "heavy-bullets", Theme.Bad), ("ban", "cancel", Theme.Bad),
            ("refuel", "jerrycan", Theme.Good), ("reload", "heavy-bullets", Theme.Good), ("site", "crane", Theme.Gold),
            ("walls", "defensive-wall", Theme.Warn), ("parked", "biplane", Theme.Gold), ("new", "rally-the-troops", Theme.Gold),
        })
            sheet.add("sign/" + name, 20, 20, canvas =>
            {
                canvas.DrawCircle(0, 0, 9, Paints.Fill(Ink));
                canvas.DrawCircle(0, 0, 8, Paints.Line(color, 1.4f));
                IconSet.Draw(canvas, icon, 0, 0, 11, SKColors.White, false);
            });
        // A factory that could make something, with the sign of that order
        sheet.add("sign/make", 24, 24, canvas =>
        {
            canvas.DrawCircle(0, 0, 11, Paints.Fill(Ink));
            canvas.DrawCircle(0, 0, 9.8f, Paints.Fill(Theme.Gold));
            IconSet.Draw(canvas, "gear-hammer", 0, 0, 16, Theme.Color("#2a1c08"), false);
        });
        // An order of its general that the unit has prepared
        foreach (SkillConfig skill in GameConfigData.mSkillConfig.Values.Where(skill => skill.m_useCondition > 0))
            sheet.add("order/" + skill.m_id, 26, 26, canvas =>
            {
                canvas.DrawCircle(0, 0, 12, Paints.Fill(Theme.Amber));
                canvas.DrawCircle(0, 0, 12, Paints.Line(Ink, 1.6f));
                IconSet.Draw(canvas, Path.GetFileName(skill.getIcon()), 0, 0, 16, Theme.Color("#2a1c08"), false);
            });
        // Offers on tiles: what a tap there does
        foreach (var (name, icon) in new[]
        {
            ("occupy", "flag-objective"), ("build", "crane"), ("load", "truck"), ("unload", "exit-door"), ("supply", "ammo-box"),
            ("heal", "first-aid-kit"), ("mine", "land-mine"), ("danger", "land-mine"),
            ("takeoff", "airplane-departure"), ("landing", "airplane-arrival"), ("drop", "parachute"),
        })
            sheet.add("offer/" + name, 38, 38, canvas =>
            {
                canvas.DrawCircle(0, 0, 16.5f, Paints.Fill(Ink));
                if (name == "danger") canvas.DrawCircle(0, 0, 15.5f, Paints.Fill(Theme.Bad));
                canvas.DrawCircle(0, 0, 15.5f, Paints.Line(Theme.Gold, 1.8f));
                IconSet.Draw(canvas, icon, 0, 0, 21, SKColors.White, false);
            });
        // Whom the selected unit can strike
        sheet.add("aim", 30, 30, canvas =>
        {
            canvas.DrawCircle(0, 0, 13.5f, Paints.Fill(Ink));
            canvas.DrawCircle(0, 0, 12, Paints.Fill(Theme.Color("#d8361c")));
            canvas.DrawCircle(0, 0, 12, Paints.Line(SKColors.White, 1.6f));
            IconSet.Draw(canvas, "crossed-swords", 0, 0, 17, SKColors.White, false);
        });
        // Over the one below the pointer
        sheet.add("aim/pointed", 56, 56, canvas =>
        {
            SKColor line = Theme.Color("#ff4a2a");
            canvas.DrawCircle(0, 0, 25, Paints.Fill(Ink.WithAlpha(120)));
            canvas.DrawCircle(0, 0, 25, Paints.Line(line, 2.4f));
            IconSet.Draw(canvas, "crosshair", 0, 0, 46, line, false);
        });
        // The places that the mission is about, pinned on the map
        foreach (var (name, icon, color) in new[] { ("take", "", Theme.Gold), ("hold", "shield", Theme.Color("#9fd0ee")),
            ("strike", "crosshair", Theme.Color("#ff9a78")) })
            sheet.add("target/" + name, 28, 38, canvas =>
            {
                using SKPath pin = Shapes.Polygon([new(-6, 6), new(0, 15), new(6, 6)]);
                canvas.DrawPath(pin, Paints.Line(Ink, 4));
                canvas.DrawCircle(0, -3, 12.5f, Paints.Fill(Ink));
                canvas.DrawPath(pin, Paints.Fill(color));
                canvas.DrawCircle(0, -3, 11, Paints.Fill(color));
                if (icon != "") IconSet.Draw(canvas, icon, 0, -3, 15, Theme.Color("#2a1c08"), false);
                else
                {
                    using SKPath pennant = Shapes.Polygon([new(-4.5f, -10.5f), new(6, -6.5f), new(-2.5f, -2.5f), new(-2.5f, 4.5f), new(-4.5f, 4.5f)]);
                    canvas.DrawPath(pennant, Paints.Fill(Theme.Color("#2a1c08")));
                }
            });
        downArrow(sheet, "offer/deploy", new SKColor(238, 248, 252, 235), edge: new SKColor(20, 50, 64, 170));
        downArrow(sheet, "target/told", Theme.Gold, edge: Ink); // what the story speaks of may lie in the snow
    }

    private static void bar(SignSheet sheet, string name, SKColor color)
    {
        const float top = -BarHeight / 2;
        SKColor light = Paints.Mix(color, SKColors.White, .35f), shade = Paints.Mix(color, SKColors.Black, .25f);
        sheet.add("bar/" + name, 0, top, 8, -top, canvas => canvas.DrawRect(0, top, 8, BarHeight, Paints.Vertical(top, -top, light, color, shade)));
    }

    private static void downArrow(SignSheet sheet, string name, SKColor color, SKColor edge) => sheet.add(name, 30, 34, canvas =>
    {
        using SKPath arrow = Shapes.Polygon([new(-5, -12), new(5, -12), new(5, 1), new(11, 1), new(0, 13), new(-11, 1), new(-5, 1)]);
        canvas.DrawPath(arrow, Paints.Line(edge, 3));
        canvas.DrawPath(arrow, Paints.Fill(color));
    });

    private static void inAir(SignSheet sheet)
    {
        foreach (char letter in Letters)
            sheet.add("letter/" + letter, 18, 30, canvas =>
            {
                using var font = new SKFont(Typeface.Strong, 28) { Subpixel = true };
                float left = -font.MeasureText(letter.ToString()) / 2;
                canvas.DrawText(letter.ToString(), left, 10, SKTextAlign.Left, font, Paints.Line(new SKColor(30, 12, 6, 235), 4.4f));
                canvas.DrawText(letter.ToString(), left, 10, SKTextAlign.Left, font, Paints.Fill(SKColors.White));
            });
        foreach (var (name, color, up) in new[] { ("morale/up", Theme.Good, -1), ("morale/down", Theme.Bad, 1) })
            sheet.add(name, 26, 28, canvas =>
            {
                foreach (int y in new[] { -5, 4 })
                {
                    using SKPath arrow = Shapes.Polygon([new(-9, y - 3 * up), new(0, y + 4 * up), new(9, y - 3 * up), new(9, y - 7 * up), new(0, y),
                        new(-9, y - 7 * up)]);
                    canvas.DrawPath(arrow, Paints.Line(Ink, 3));
                    canvas.DrawPath(arrow, Paints.Fill(color));
                }
            });
        // What has just happened to a unit floats up from it
        foreach (var (name, icon, color) in new[]
        {
            ("mine", "land-mine", Theme.Bad), ("cleared", "trench-spade", Theme.Good), ("cross", "crossed-swords", Theme.Bad),
            ("assist", "rally-the-troops", Theme.Good),
        })
            sheet.add("event/" + name, 34, 34, canvas =>
            {
                canvas.DrawCircle(0, 0, 16, Paints.Fill(Ink));
                canvas.DrawCircle(0, 0, 14.5f, Paints.Line(color, 2.4f));
                IconSet.Draw(canvas, icon, 0, 0, 20, SKColors.White, false);
            });
        sheet.add("tracer", 0, -3, 64, 3, canvas =>
        {
            canvas.DrawRect(0, -2.2f, 64, 4.4f, Paints.Horizontal(0, 64, new SKColor(255, 200, 110, 0), new SKColor(255, 214, 140, 130)));
            canvas.DrawRect(0, -1.1f, 64, 2.2f, Paints.Horizontal(0, 64, new SKColor(255, 246, 214, 0), new SKColor(255, 250, 232)));
        });
        sheet.add("shell", 16, 16, canvas =>
        {
            canvas.DrawCircle(0, 0, 7, Paints.Radial(0, 0, 7, new SKColor(255, 190, 90, 190), new SKColor(255, 170, 60, 0)));
            canvas.DrawCircle(0, 0, 3.2f, Paints.Fill(new SKColor(44, 36, 30)));
            canvas.DrawCircle(-.8f, -.9f, 1.1f, Paints.Fill(new SKColor(230, 214, 190)));
        });
        sheet.add("rain", -1.5f, 0, 1.5f, 30, canvas =>
            canvas.DrawLine(0, 1, 0, 29, Paints.Line(new SKColor(215, 232, 240, 190), 1.3f)));
        sheet.add("flake", 12, 12, canvas => canvas.DrawCircle(0, 0, 5, Paints.Radial(0, 0, 5, SKColors.White, SKColors.White, SKColors.White.WithAlpha(0))));
        sheet.add("mist", 128, 128, canvas =>
            canvas.DrawCircle(0, 0, 63, Paints.Radial(0, 0, 63, new SKColor(214, 220, 214), new SKColor(214, 220, 214, 90), new SKColor(214, 220, 214, 0))));
    }
}
