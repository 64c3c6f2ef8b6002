using System.Reflection;
using SkiaSharp;

namespace Sandtable.Engine;

/// <summary>Colours as they are written: #RRGGBB, #RRGGBBAA, a common name, or one of the kit's such as "brass".</summary>
public static class Colors
{
    private static readonly Dictionary<string, SKColor> Named = new(StringComparer.OrdinalIgnoreCase);

    static Colors()
    {
        foreach (FieldInfo field in typeof(SKColors).GetFields(BindingFlags.Public | BindingFlags.Static))
            if (field.GetValue(null) is SKColor color) Named[field.Name] = color;
        foreach (FieldInfo field in typeof(Kit.Theme).GetFields(BindingFlags.Public | BindingFlags.Static))
            if (field.GetValue(null) is SKColor color) Named[field.Name] = color;
    }

    public static bool TryRead(string text, out SKColor color)
    {
        text = text.Trim().Trim('"', '\'');
        if (text.Length == 9 && text[0] == '#') text = "#" + text[7..] + text[1..7];
        return text.StartsWith('#') ? SKColor.TryParse(text, out color) : Named.TryGetValue(text, out color);
    }
}
