using static Sandtable.Forge.Flag;

namespace Sandtable.Forge;

/// <summary>
/// Flags of camps and countries. Where the flag of the time carried a party's sign, an older, later or invented one
/// takes its place.
/// </summary>
public static class FlagCatalog
{
    private const string White = "#f2efe4", Red = "#b8322a", Blue = "#2c4a86", Green = "#3a7a45", Gold = "#e0b03a",
        Black = "#24211f";

    public static readonly IReadOnlyList<(string Name, Action<SKCanvas> Paint)> All =
    [
        ("axis", canvas => OfCamp(canvas, Camp.Axis)),
        ("allies", canvas => OfCamp(canvas, Camp.Allies)),
        ("ussr", canvas => OfCamp(canvas, Camp.Ussr)),
        ("country_11", Horizontal(Black, Red, Gold)), // Germany: the republic's colours
        ("country_12", Vertical(Green, White, Red)),
        ("country_14", canvas => { Fill(canvas, White); Cross(canvas, Blue, .36f, .26f); }),
        ("country_16", Horizontal(Red, White, Green)),
        ("country_21", UnitedStates),
        ("country_22", GreatBritain),
        ("country_23", Vertical(Blue, White, Red)),
        ("country_24", Horizontal(White, Red)),
        ("country_25", canvas =>
        {
            Fill(canvas, Red);
            Cross(canvas, White, .36f, .26f);
            Cross(canvas, Blue, .36f, .13f);
        }),
        ("country_26", canvas => { Fill(canvas, "#3a78b6"); Cross(canvas, White, .5f, .2f); }),
        ("country_31", SovietUnion),
        ("country_32", Horizontal(Blue, White, Red)),
    ];

    private static void OfCamp(SKCanvas canvas, Camp camp)
    {
        canvas.DrawPaint(Paints.Fill(Theme.DarkOf(camp)));
        canvas.DrawRect(0, 8, Width, Height - 16, Paints.Fill(Theme.Of(camp)));
        IconSet.Draw(canvas, Theme.EmblemOf(camp), Width / 2f, Height / 2f, 40, SKColors.White);
    }

    private static void UnitedStates(SKCanvas canvas)
    {
        for (int stripe = 0; stripe < 13; stripe++) Fill(canvas, stripe % 2 == 0 ? Red : White, 0, stripe / 13f, 1, 1 / 13f);
        Fill(canvas, Blue, 0, 0, .42f, 7 / 13f);
        for (int star = 0; star < 48; star++) // eight columns of six, as from 1912 to 1959
            canvas.DrawCircle(3.8f + star % 8 * 4.8f, 4 + star / 8 * 5.4f, 1.25f, Paints.Fill(Theme.Color(White)));
    }

    private static void GreatBritain(SKCanvas canvas)
    {
        Fill(canvas, Blue);
        Diagonals(canvas, White, 12);
        using (new SKAutoCanvasRestore(canvas, true)) // the red arms lie on one side of the white ones
        {
            const float x = Width / 2f, y = Height / 2f;
            using SKPath arms = Shapes.Build(arms =>
            {
                arms.AddPoly([new(x, y), new(Width, y), new(Width, Height)], true);
                arms.AddPoly([new(x, y), new(x, Height), new(0, Height)], true);
                arms.AddPoly([new(x, y), new(0, y), new(0, 0)], true);
                arms.AddPoly([new(x, y), new(x, 0), new(Width, 0)], true);
            });
            canvas.ClipPath(arms, SKClipOperation.Intersect, true);
            Diagonals(canvas, Red, 8);
        }
        Cross(canvas, White, .5f, .34f);
        Cross(canvas, Red, .5f, .2f);
    }

    private static void Diagonals(SKCanvas canvas, string color, float thickness)
    {
        SKPaint line = Paints.Line(Theme.Color(color), thickness);
        canvas.DrawLine(0, 0, Width, Height, line);
        canvas.DrawLine(0, Height, Width, 0, line);
    }

    /// <summary>Invented: a red field with gold ears of corn instead of the party's tools.</summary>
    private static void SovietUnion(SKCanvas canvas)
    {
        Fill(canvas, Red);
        Fill(canvas, Gold, 0, .84f, 1, .06f);
        IconSet.Draw(canvas, "wheat", 28, 26, 34, Theme.Color(Gold), false);
    }
}
