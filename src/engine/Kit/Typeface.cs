using SkiaSharp;

namespace Sandtable.Engine.Kit;

/// <summary>The five voices of the interface. <see cref="LoadFrom"/> must run before any text is drawn.</summary>
public static class Typeface
{
    public static SKTypeface Title { get; private set; } = SKTypeface.Default;
    public static SKTypeface Strong { get; private set; } = SKTypeface.Default;
    public static SKTypeface Label { get; private set; } = SKTypeface.Default;
    public static SKTypeface Body { get; private set; } = SKTypeface.Default;
    public static SKTypeface Typewriter { get; private set; } = SKTypeface.Default;

    /// <summary>For letters that the language's own typefaces lack.</summary>
    private static SKTypeface spare = SKTypeface.Default;

    /// <summary>The wanted typeface, or the first that has all letters of a text: names may hold any.</summary>
    public static SKTypeface For(string text, SKTypeface wanted)
    {
        foreach (SKTypeface typeface in new[] { wanted, Strong, spare })
        {
            using var font = new SKFont(typeface);
            if (font.ContainsGlyphs(text)) return typeface;
        }
        return wanted;
    }

    public static void LoadFrom(string folder, bool isChinese = false)
    {
        SKTypeface Load(string latin, string chinese)
        {
            string path = Path.Combine(folder, (isChinese ? chinese : latin) + ".ttf");
            return SKTypeface.FromFile(path) ?? throw new FileNotFoundException($"There is no font {path}.");
        }
        spare = Load("noto-sc-bold", "barlow-condensed-600");
        Title = Load("saira-stencil-one", "noto-sc-bold");
        Strong = Load("barlow-condensed-700", "noto-sc-bold");
        Label = Load("barlow-condensed-600", "noto-sc-regular");
        Body = Load("barlow-condensed-500", "noto-sc-regular");
        Typewriter = Load("special-elite", "noto-sc-regular");
    }
}
