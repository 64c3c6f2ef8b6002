using System.Text;
using SkiaSharp;

namespace Sandtable.Engine;

/// <summary>The typefaces by their role, with the widths of their letters. Letters that one lacks come from another.</summary>
public static class Fonts
{
    private const float Measured = 100;
    private static readonly Dictionary<SKTypeface, Dictionary<int, float>> Widths = [];
    private static readonly Dictionary<(SKTypeface, float), SKFont> Sized = [];
    private static string _loaded = "";

    /// <summary>Chinese has its own typefaces for all roles.</summary>
    public static bool IsChinese { get; private set; }

    /// <summary>Loads typefaces and icons of the present content, once.</summary>
    public static void Load()
    {
        if (_loaded == Files.Content) return;
        _loaded = Files.Content;
        LoadTypefaces();
        string icons = Path.Combine(Files.Content, "pictures", "icons.json");
        if (File.Exists(icons)) Kit.IconSet.LoadFrom(icons);
        else Log.Warn("There are no icons in the content folder");
    }

    public static void Use(bool isChinese)
    {
        if (IsChinese == isChinese && _loaded != "") return;
        IsChinese = isChinese;
        if (_loaded == "") Load();
        else LoadTypefaces();
        Looks.Clear();
    }

    public static SKTypeface Role(string role)
    {
        Load();
        return role switch
        {
            "title" => Kit.Typeface.Title, "bold" => Kit.Typeface.Strong, "body" => Kit.Typeface.Body,
            "typed" => Kit.Typeface.Typewriter, _ => Kit.Typeface.Label,
        };
    }

    /// <summary>The wanted typeface if it has the letter, or one that has.</summary>
    public static SKTypeface For(Rune letter, SKTypeface wanted)
    {
        if (letter.Value <= ' ' || Of(wanted, Measured).ContainsGlyph(letter.Value)) return wanted;
        if (Of(Kit.Typeface.Strong, Measured).ContainsGlyph(letter.Value)) return Kit.Typeface.Strong;
        SKTypeface other = Kit.Typeface.For(letter.ToString(), wanted);
        return other;
    }

    /// <summary>Of a letter at size 1.</summary>
    public static float Width(Rune letter, SKTypeface typeface)
    {
        if (!Widths.TryGetValue(typeface, out var widths)) Widths[typeface] = widths = [];
        if (!widths.TryGetValue(letter.Value, out float width))
            widths[letter.Value] = width = Of(typeface, Measured).MeasureText(letter.ToString()) / Measured;
        return width;
    }

    public static SKFont Of(SKTypeface typeface, float size)
    {
        if (Sized.TryGetValue((typeface, size), out SKFont? font)) return font;
        if (Sized.Count > 256) Sized.Clear();
        return Sized[(typeface, size)] = new SKFont(typeface, size)
        {
            Edging = SKFontEdging.Antialias, Subpixel = true, LinearMetrics = true, Hinting = SKFontHinting.None,
        };
    }

    private static void LoadTypefaces()
    {
        string folder = Path.Combine(Files.Content, "fonts");
        try { Kit.Typeface.LoadFrom(folder, IsChinese); }
        catch (Exception problem) when (problem is IOException or ArgumentException) { Log.Error($"The fonts can't be read: {problem.Message}"); }
    }
}
