using SkiaSharp;

namespace Sandtable.Engine.Kit;

/// <summary>Small signs on or beside other widgets.</summary>
public static class Mark
{
    /// <summary>Something waits here; with a count when it is above 0.</summary>
    public static void Dot(SKCanvas canvas, float x, float y, int count = 0)
    {
        float radius = count > 0 ? 9.5f : 6;
        canvas.DrawCircle(x, y, radius + 1.6f, Paints.Fill(new SKColor(16, 18, 18)));
        canvas.DrawCircle(x, y, radius, Paints.Fill(Theme.Color("#e0452f")));
        if (count > 0)
            TextLine.Draw(canvas, $"{count}", x, y + 4.8f, 13.5f, SKColors.White, Typeface.Strong, SKTextAlign.Center, false);
    }

    /// <summary>A row of stars that starts at <paramref name="x"/> and is centred on <paramref name="y"/>.</summary>
    /// <param name="earned">More than <paramref name="total"/> begin the row once more, in red.</param>
    /// <param name="last">How much of the last earned star is filled; 0 for all of it.</param>
    public static void Stars(SKCanvas canvas, float x, float y, int earned, int total, float size = 18, float last = 0)
    {
        for (int i = 0; i < total; i++)
        {
            draw(i, 1, "#4a4d48", hasShadow: false);
            if (i < earned) draw(i, shareOf(i), "#ffd257", hasShadow: true);
            if (i + total < earned) draw(i, shareOf(i + total), "#f2673a", hasShadow: true);
        }

        float shareOf(int star) => star == earned - 1 && last > 0 ? last : 1;

        void draw(int place, float share, string color, bool hasShadow)
        {
            float left = x + place * (size + 2);
            canvas.Save();
            if (share < 1) canvas.ClipRect(SKRect.Create(left, y - size / 2, size * share, size));
            IconSet.Draw(canvas, "round-star", left + size / 2, y, size, Theme.Color(color), hasShadow);
            canvas.Restore();
        }
    }

    /// <summary>Whose something is.</summary>
    public static void Emblem(SKCanvas canvas, float x, float y, float radius, Camp camp)
    {
        canvas.DrawCircle(x, y, radius + 1.5f, Paints.Fill(new SKColor(14, 16, 16)));
        canvas.DrawCircle(x, y, radius, Paints.Fill(Theme.DarkOf(camp)));
        canvas.DrawCircle(x, y, radius - 1, Paints.Line(Theme.Of(camp), radius > 14 ? 2 : 1.4f));
        IconSet.Draw(canvas, Theme.EmblemOf(camp), x, y, radius * 1.36f,
            camp == Camp.Axis ? Theme.Of(camp) : SKColors.White, false);
    }
}
