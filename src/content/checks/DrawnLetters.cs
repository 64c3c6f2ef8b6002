using SkiaSharp;

namespace Sandtable.Content;

/// <summary>Is there for every text a font that has all its letters? Fonts are not mixed within a text.</summary>
public static class DrawnLetters
{
    private static readonly string[] Latin = ["barlow-condensed-700", "noto-sc-bold"], Chinese = ["noto-sc-regular"];

    public static void Check(Sources sources, Report report)
    {
        foreach (string language in Sources.Languages)
        {
            List<SKFont> fonts = [.. (language == "zh_CN" ? Chinese : Latin).Select(name => Open(sources, name))];
            Texts texts = sources.Texts(language);
            foreach (string name in texts.Names)
                if (!fonts.Exists(font => font.ContainsGlyphs(texts[name]!.Replace("\\n", ""))))
                    report.Add(texts.File, texts.Line(name), $"{name}: no font has all letters of \"{texts[name]}\"");
            fonts.ForEach(font => font.Dispose());
        }
    }

    private static SKFont Open(Sources sources, string font) => new(SKTypeface.FromFile(sources.PathOf($"fonts/{font}.ttf")));
}
