using Sandtable.Engine.Kit;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>
/// Everything small that the board draws besides miniatures. What lies on the ground is drawn here as seen from
/// straight above, a tile 100 wide.
/// </summary>
public static partial class BoardSigns
{
    public const int FlagPhases = 8;
    public static readonly Camp[] Camps = [Camp.Axis, Camp.Allies, Camp.Ussr, Camp.Neutral];

    private static readonly SKColor Ink = new(14, 16, 16, 225);

    public static SignSheet draw()
    {
        Fonts.Load();
        var sheet = new SignSheet();
        onGround(sheet);
        foreach (Camp camp in Camps) ofCamp(sheet, camp);
        onPlates(sheet);
        ofOwners(sheet);
        inAir(sheet);
        return sheet;
    }

    private static void onGround(SignSheet sheet)
    {
        sheet.add("line", 8, 4, canvas =>
        {
            canvas.DrawRect(-4, -1.05f, 8, 1.1f, Paints.Fill(new SKColor(24, 28, 16, 130)));
            canvas.DrawRect(-4, 0.05f, 8, 1, Paints.Fill(new SKColor(255, 250, 220, 72)));
        });
        hexagon(sheet, "move", Theme.MoveMark, 48, 2, 0.9f);
        hexagon(sheet, "move/snow", Theme.MoveMark, 0, 2.4f, 0.88f, Theme.Color("#14427c")); // yellow alone is lost on snow, and blue at night
        hexagon(sheet, "move/outline", Theme.MoveMark, 0, 1.8f, 0.9f);
        hexagon(sheet, "attack/outline", Theme.AttackMark, 0, 2.6f, 0.95f);
        hexagon(sheet, "attack", Theme.AttackMark, 132, 3.4f, 0.95f);
        hexagon(sheet, "deploy", Theme.DeployMark, 72, 2.2f, 0.9f);
        hexagon(sheet, "deploy/snow", Theme.Color("#1668c8"), 120, 2.2f, 0.9f); // light blue is lost on snow
        hexagon(sheet, "deploy/outline", Theme.DeployMark, 0, 2.2f, 0.9f);
        hexagon(sheet, "build", Theme.Gold, 56, 2.2f, 0.9f);
        hexagon(sheet, "objective", Theme.Gold, 34, 2.6f, 0.86f);
        hexagon(sheet, "selected", SKColors.White, 0, 3.4f, 0.95f);
        hexagon(sheet, "way/end", Theme.DeployMark, 120, 5, 0.93f);
        sheet.add("arrow", 30, 30, canvas => arrow(canvas, 1));
        sheet.add("way", 8, 16, canvas =>
        {
            canvas.DrawRect(-4, -8, 8, 16, Paints.Fill(Theme.Color("#1f3a46")));
            canvas.DrawRect(-4, -5.5f, 8, 11, Paints.Fill(Theme.DeployMark));
        });
        sheet.add("target", 44, 44, canvas =>
        {
            canvas.DrawCircle(0, 0, 17, Paints.Line(new SKColor(30, 10, 6, 150), 5));
            canvas.DrawCircle(0, 0, 17, Paints.Line(Theme.AttackMark, 2.6f));
        });
        sheet.add("raft", 92, 78, canvas =>
        {
            canvas.DrawRoundRect(-43, -36, 86, 72, 16, 16, Paints.Line(new SKColor(240, 250, 248, 120), 3));
            foreach (int side in new[] { -1, 1 })
            {
                canvas.DrawRoundRect(-39, side * 26 - 7, 78, 14, 7, 7, Paints.Fill(Theme.Color("#23282a")));
                canvas.DrawRoundRect(-37, side * 26 - 5.5f, 74, 9, 5, 5, Paints.Fill(Theme.Color("#59625f")));
            }
            canvas.DrawRect(-34, -23, 68, 46, Paints.Fill(Theme.Color("#2c2117")));
            for (int plank = 0; plank < 7; plank++)
                canvas.DrawRect(-33 + plank * 9.5f, -22, 8.6f, 44, Paints.Fill(Theme.Color(plank % 2 == 0 ? "#9a7a50" : "#8a6c46")));
        });
        sheet.add("wake", -62, -30, 50, 30, canvas =>
        {
            SKPaint foam = Paints.Line(new SKColor(240, 250, 248, 110), 3);
            foreach (int side in new[] { -1, 1 })
            {
                using var wave = new SKPathBuilder();
                wave.MoveTo(44, side * 3);
                wave.QuadTo(10, side * 17, -52, side * 26);
                using SKPath path = wave.Detach();
                canvas.DrawPath(path, foam);
            }
            canvas.DrawCircle(-42, 0, 17, Paints.Radial(-42, 0, 17, new SKColor(240, 250, 248, 130), new SKColor(240, 250, 248, 0)));
        });
    }

    private static void hexagon(SignSheet sheet, string name, SKColor color, byte fill, float line, float size, SKColor? rim = null) =>
        sheet.add(name, 106, 122, canvas => drawHexagon(canvas, color, fill, line, size, rim));

    private static void drawHexagon(SKCanvas canvas, SKColor color, byte fill, float line, float size, SKColor? rim)
    {
        using SKPath hex = Shapes.Polygon([.. Enumerable.Range(0, 6).Select(i =>
        {
            (float sin, float cos) = MathF.SinCos((60 * i - 90) * MathF.PI / 180);
            return new SKPoint(cos * 57.735f * size, sin * 57.735f * size);
        })]);
        if (rim is { } dark)
        {
            canvas.DrawPath(hex, Paints.Fill(dark.WithAlpha(58)));
            canvas.DrawPath(hex, Paints.Line(dark, line + 4.4f));
        }
        else if (fill > 0) canvas.DrawPath(hex, Paints.Fill(color.WithAlpha(fill)));
        else canvas.DrawPath(hex, Paints.Line(new SKColor(16, 18, 18, 170), line + 3.2f)); // white and yellow are lost on snow
        canvas.DrawPath(hex, Paints.Line(color.WithAlpha(fill > 0 ? (byte)210 : (byte)255), line));
    }

    private static void arrow(SKCanvas canvas, float scale)
    {
        using SKPath arrow = Shapes.Polygon([new(-8 * scale, -10 * scale), new(10 * scale, 0), new(-8 * scale, 10 * scale), new(-3 * scale, 0)]);
        canvas.DrawPath(arrow, Paints.Line(new SKColor(40, 30, 6, 150), 3.4f));
        canvas.DrawPath(arrow, Paints.Fill(new SKColor(255, 250, 214)));
    }

    private static void ofCamp(SignSheet sheet, Camp camp)
    {
        SKColor color = Theme.Of(camp);
        sheet.add($"ring/{camp}", 82, 82, canvas =>
        {
            canvas.DrawCircle(0, 0, 37, Paints.Fill(color.WithAlpha(46)));
            canvas.DrawCircle(0, 0, 37, Paints.Line(new SKColor(16, 18, 18, 120), 4.6f));
            canvas.DrawCircle(0, 0, 37, Paints.Line(color, 2.2f));
        });
        sheet.add($"ring/{camp}/ally", 82, 82, canvas =>
        {
            canvas.DrawCircle(0, 0, 37, Paints.Fill(color.WithAlpha(30)));
            using SKPaint dashes = Paints.Line(color, 3).Clone();
            dashes.PathEffect = SKPathEffect.CreateDash([14, 9.25f], 0);
            canvas.DrawCircle(0, 0, 37, Paints.Line(new SKColor(16, 18, 18, 120), 4.6f));
            canvas.DrawCircle(0, 0, 37, dashes);
        });
        // The plate without its values: ground of the bar, badge at its left end
        sheet.add($"plate/{camp}", -25, -10, 31, 10, canvas =>
        {
            canvas.DrawRoundRect(-23, -6.25f, 51, 12.5f, 3.5f, 3.5f, Paints.Fill(Ink));
            canvas.DrawCircle(-14, 0, 8.5f, Paints.Fill(Ink));
            canvas.DrawCircle(-14, 0, 7.4f, Paints.Fill(Theme.DarkOf(camp)));
            canvas.DrawCircle(-14, 0, 7.4f, Paints.Line(color, 1.6f));
            IconSet.Draw(canvas, Theme.EmblemOf(camp), -14, 0, 10, SKColors.White, false);
        });
        for (int phase = 0; phase < FlagPhases; phase++)
        {
            float turn = phase * MathF.Tau / FlagPhases;
            sheet.add($"flag/{camp}/{phase}", -2, -38, 26, 2, canvas => flag(canvas, camp, turn));
        }
    }

    private static void flag(SKCanvas canvas, Camp camp, float turn)
    {
        const int steps = 10;
        const float width = 21, height = 13;
        static float wave(float turn, int i) => MathF.Sin(turn - i * .62f) * height * .13f * i / steps;
        canvas.DrawLine(0, 0, 0, -34, Paints.Line(Theme.Color("#22201c"), 2.4f));
        using SKPath cloth = Shapes.Polygon([
            .. Enumerable.Range(0, steps + 1).Select(i => new SKPoint(1 + width * i / steps, -34 + wave(turn, i))),
            .. Enumerable.Range(0, steps + 1).Reverse().Select(i => new SKPoint(1 + width * i / steps, height - 34 + wave(turn, i))),
        ]);
        SKColor color = Theme.Of(camp);
        canvas.DrawPath(cloth, Paints.Horizontal(1, 1 + width, color, Paints.Mix(color, SKColors.Black, .25f), color, Paints.Mix(color, SKColors.Black, .15f)));
        canvas.DrawPath(cloth, Paints.Line(new SKColor(20, 18, 14, 200), 1));
        IconSet.Draw(canvas, Theme.EmblemOf(camp), 1 + width * .48f, height / 2 - 34 + wave(turn, steps / 2), height * .78f, SKColors.White, false);
    }
}
