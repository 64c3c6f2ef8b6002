using System.Text.Json;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Sandtable.Engine.Kit;

/// <summary>Icons as outlines, sharp at every size. <see cref="LoadFrom"/> must run before any icon is drawn.</summary>
public static partial class IconSet
{
    /// <summary>The one icon that is no outline: beside a price or in a purse, a medal is the same picture as among rewards.</summary>
    public const string Medal = "medal";

    private const float SourceSize = 512;
    private const string MedalPicture = "rewards/medal1";
    private static readonly SKRect MedalInPicture = SKRect.Create(16, 32, 76, 76);
    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);
    private static Dictionary<string, SKPath> outlines = [];

    public static IReadOnlyCollection<string> Names => outlines.Keys;

    public static bool Has(string name) => name == Medal || outlines.ContainsKey(name);

    /// <summary>Reads an icon set in Iconify's JSON form.</summary>
    public static void LoadFrom(string file)
    {
        using JsonDocument document = JsonDocument.Parse(File.ReadAllText(file));
        outlines = document.RootElement.GetProperty("icons").EnumerateObject()
            .ToDictionary(icon => icon.Name, icon => Parse(icon.Value.GetProperty("body").GetString()!));
    }

    public static void Draw(SKCanvas canvas, string name, float centerX, float centerY, float size, SKColor color,
        bool hasShadow = true)
    {
        if (name == Medal)
        {
            DrawMedal(canvas, SKRect.Create(centerX - size / 2, centerY - size / 2, size, size));
            return;
        }
        if (!outlines.TryGetValue(name, out SKPath? outline))
        {
            Log.Warn($"There is no icon \"{name}\".");
            return;
        }
        using var _ = new SKAutoCanvasRestore(canvas, true);
        canvas.Translate(centerX - size / 2, centerY - size / 2);
        canvas.Scale(size / SourceSize);
        if (hasShadow)
        {
            float drop = SourceSize / size * 1.2f;
            canvas.Translate(0, drop);
            canvas.DrawPath(outline, Paints.Fill(new SKColor(0, 0, 0, 150)));
            canvas.Translate(0, -drop);
        }
        canvas.DrawPath(outline, Paints.Fill(color));
    }

    private static void DrawMedal(SKCanvas canvas, SKRect area)
    {
        if (Pictures.Get(MedalPicture) is { } picture) canvas.DrawImage(picture, MedalInPicture, area, Smooth);
    }

    private static SKPath Parse(string svg)
    {
        using var builder = new SKPathBuilder();
        foreach (Match match in PathData().Matches(svg))
        {
            using SKPath part = SKPath.ParseSvgPathData(match.Groups[1].Value);
            builder.AddPath(part);
        }
        return builder.Detach();
    }

    [GeneratedRegex(" d=\"([^\"]+)\"")]
    private static partial Regex PathData();
}
