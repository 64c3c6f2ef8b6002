using SkiaSharp;

namespace Sandtable.Engine.Kit;

/// <summary>A single line, for captions that are drawn with what bears them. Whole texts are set by <see cref="Text"/>.</summary>
public static class TextLine
{
    /// <summary>Draws one line on its base line and returns its width.</summary>
    public static float Draw(SKCanvas canvas, string text, float x, float y, float size, SKColor color,
        SKTypeface? typeface = null, SKTextAlign align = SKTextAlign.Left, bool hasShadow = true, float tracking = 0)
    {
        if (text == "") return 0;
        SKTypeface covering = Typeface.For(text, typeface ?? Typeface.Label);
        using var font = new SKFont(covering, size) { Edging = SKFontEdging.Antialias, Subpixel = true };
        float width = font.MeasureText(text) + tracking * (text.Length - 1);
        float left = align switch { SKTextAlign.Center => x - width / 2, SKTextAlign.Right => x - width, _ => x };
        using SKPaint ink = Paints.Fill(color), shadow = Paints.Fill(new SKColor(0, 0, 0, (byte)(color.Alpha * 2 / 3)));

        void Put(string part, float at)
        {
            if (hasShadow) canvas.DrawText(part, at, y + 1.2f, SKTextAlign.Left, font, shadow);
            canvas.DrawText(part, at, y, SKTextAlign.Left, font, ink);
        }

        if (tracking == 0)
        {
            Put(text, left);
            return width;
        }
        foreach (char letter in text)
        {
            string part = letter.ToString();
            Put(part, left);
            left += font.MeasureText(part) + tracking;
        }
        return width;
    }

    public static float Measure(string text, float size, SKTypeface typeface)
    {
        using var font = new SKFont(Typeface.For(text, typeface), size);
        return font.MeasureText(text);
    }

    /// <summary>The size at which a text fits into a width: the wanted one or less, but at least 11.</summary>
    public static float Fit(string text, float size, SKTypeface typeface, float width)
    {
        float needed = Measure(text, size, typeface);
        return needed <= width ? size : MathF.Max(11, size * width / needed);
    }

    /// <summary>White with a dark rim, centred: readable on any bar or picture.</summary>
    public static void Outlined(SKCanvas canvas, string text, float x, float y, float size) => Outlined(canvas, text, x, y, size, SKColors.White);

    public static void Outlined(SKCanvas canvas, string text, float x, float y, float size, SKColor color)
    {
        if (text == "" || size <= 0) return;
        using var font = new SKFont(Typeface.For(text, Typeface.Strong), size) { Subpixel = true };
        float left = x - font.MeasureText(text) / 2;
        canvas.DrawText(text, left, y, SKTextAlign.Left, font, Paints.Line(new SKColor(16, 14, 10, (byte)(230 * color.Alpha / 255)), 3));
        canvas.DrawText(text, left, y, SKTextAlign.Left, font, Paints.Fill(color));
    }
}
