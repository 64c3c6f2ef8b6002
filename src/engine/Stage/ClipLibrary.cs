using System.Globalization;
using System.Numerics;
using System.Xml.Linq;

namespace Sandtable.Engine;

/// <summary>The clips of every figure and effect, read from "clips.xml", which explains its form.</summary>
public sealed class ClipLibrary
{
    private const float EffectFrame = 0.05f, PixelsPerHalfTile = 64;

    /// <summary>The ground is seen at an angle: depth and height are both shortened.</summary>
    private const float Depth = 0.788f, Height = 0.616f;

    /// <summary>Facings count from the upper left, clockwise; clips are drawn for these.</summary>
    private static readonly int[] FacingOfClip = [3, 0, 2];

    private sealed record Figure(XElement Source, Vector2 Muzzle);

    private readonly Dictionary<string, Figure> figures = [];
    private readonly Dictionary<string, XElement> effects = [];

    public ClipLibrary(XElement source)
    {
        foreach (XElement family in source.Elements("Figures"))
        {
            Dictionary<string, Vector2> muzzles = Text(family, "muzzles").Split(';', StringSplitOptions.RemoveEmptyEntries)
                .Select(entry => entry.Trim().Split(' ', 2)).ToDictionary(entry => entry[0], entry => Pair(entry[1]));
            Vector2 usual = Pair(Text(family, "muzzle", "0 0"));
            foreach (string name in Names(family)) figures.Add(name, new Figure(family, muzzles.GetValueOrDefault(name, usual)));
        }
        foreach (XElement effect in source.Elements("Effect"))
            foreach (string name in Names(effect)) effects.Add(name, effect);
    }

    public static ClipLibrary Load(string file) => new(XElement.Load(file));

    public bool Has(string name) => figures.ContainsKey(NameAndCamp(name).Name) || effects.ContainsKey(name);

    /// <summary>
    /// The clips of a figure such as "heavytank_Axis" or of an effect; none if there is no such thing. The camp counts
    /// where the name tells none.
    /// </summary>
    public IReadOnlyDictionary<string, Clip> For(string name, string camp = "Allies")
    {
        var clips = new Dictionary<string, Clip>();
        if (effects.TryGetValue(name, out XElement? effect))
        {
            Clip clip = ReadEffect(effect, Atlas(camp));
            foreach (string title in Text(effect, "clips").Split(' ').Concat(["standby", "standby1", "attack", "animation"]))
                clips.TryAdd(title, clip with { Name = title });
            return clips;
        }
        (string figure, string own) = NameAndCamp(name);
        if (!figures.TryGetValue(figure, out Figure? found)) return clips;
        foreach (XElement source in found.Source.Elements("Clip"))
            for (int i = 0; i < FacingOfClip.Length; i++)
            {
                string title = Text(source, "name").Replace("#", $"{i + 1}");
                clips.TryAdd(title, ReadFigure(source, title, Text(found.Source, "of", figure), Atlas(own == "" ? camp : own),
                    (int)Number(found.Source, "facing", FacingOfClip[i])));
            }
        if (clips.TryGetValue("standby3", out Clip? rest))
            foreach (string title in new[] { "standby", "standby_ui" }) clips.TryAdd(title, rest with { Name = title });
        return clips;
    }

    /// <summary>Where a figure's gun ends, from its place on the ground, for one of the six facings.</summary>
    public Vector2 Muzzle(string name, int facing) => figures.TryGetValue(NameAndCamp(name).Name, out Figure? figure)
        ? Towards(facing) * (figure.Muzzle.X * PixelsPerHalfTile) - Vector2.UnitY * (figure.Muzzle.Y * PixelsPerHalfTile * Height)
        : default;

    /// <summary>The same picture for the mirrored facing: every facing has pictures of its own, as light has one side.</summary>
    public static string Mirror(string picture) => picture.Split('/') is [var name, var camp, var facing, var frame]
        && facing switch { "3" => "4", "0" => "1", "2" => "5", _ => null } is { } other ? $"{name}/{camp}/{other}/{frame}" : picture;

    private static Clip ReadFigure(XElement source, string title, string figure, string camp, int facing)
    {
        ClipFrame[] frames = [.. source.Elements("Frame").Select(frame =>
        {
            string wreck = Text(frame, "wreck"), prop = Text(frame, "prop").Replace("{name}", figure);
            Vector2 place = Towards(facing) * Number(frame, "push") + Vector2.UnitY * Number(frame, "y");
            string picture = prop != "" ? $"props:{prop}" : wreck == ""
                ? $"units:{figure}/{camp}/{facing}/{Text(frame, "show")}" : $"units:{figure}/Wreck/{facing}/{wreck}";
            return new ClipFrame(Number(frame, "at"), picture, place.X, place.Y, 1, Number(frame, "alpha", 1));
        })];
        ClipKey[] keys = [.. source.Elements("Key").Select(key => new ClipKey(Number(key, "at"), Text(key, "name"), Text(key, "text")))];
        return new Clip(title, Number(source, "length"), frames, keys);
    }

    private static Clip ReadEffect(XElement effect, string camp)
    {
        string sprites = Text(effect, "sprites").Replace("{camp}", camp);
        int count = (int)Number(effect, "count", 1);
        return new Clip("", Number(effect, "length", count * EffectFrame),
            [.. Enumerable.Range(0, count).Select(i => new ClipFrame(i * EffectFrame, $"effects:{sprites}/{i}"))],
            [new ClipKey(0, "under", "")]);
    }

    /// <summary>One pixel ahead of a figure that looks this way, as it appears on the screen.</summary>
    private static Vector2 Towards(int facing)
    {
        (float sin, float cos) = MathF.SinCos((facing - 2) * MathF.PI / 3);
        return new Vector2(cos, sin * Depth);
    }

    private static (string Name, string Camp) NameAndCamp(string name) =>
        name.LastIndexOf('_') is var at and > 0 ? (name[..at], name[(at + 1)..]) : (name, "");

    /// <summary>Tables write USSR, sprites Ussr.</summary>
    private static string Atlas(string camp) => camp == "USSR" ? "Ussr" : camp;

    private static string[] Names(XElement element) => Text(element, "names").Split(' ', StringSplitOptions.RemoveEmptyEntries);

    private static string Text(XElement element, string name, string missing = "") => element.Attribute(name)?.Value ?? missing;

    private static float Number(XElement element, string name, float missing = 0) =>
        element.Attribute(name) is { } value ? float.Parse(value.Value, CultureInfo.InvariantCulture) : missing;

    private static Vector2 Pair(string text)
    {
        float[] numbers = [.. text.Split(' ').Select(number => float.Parse(number, CultureInfo.InvariantCulture))];
        return new Vector2(numbers[0], numbers[1]);
    }
}
