using System.Text.Json;
using SkiaSharp;

namespace Sandtable.Engine;

/// <summary>A part of an atlas page. The anchor is the place on the ground, seen from the part's upper left corner.</summary>
public readonly record struct Sprite(SKImage Page, SKRectI Area, SKPoint Anchor);

/// <summary>
/// Pictures by path without extension, loaded when first asked for. content/pictures/names.txt gives them further names.
/// </summary>
public static class Pictures
{
    private const string WordsMark = "words:";
    private static readonly string[] Endings = [".png", ".webp", ".jpg"];
    private static readonly Dictionary<string, SKImage?> Loaded = [];
    private static readonly Dictionary<string, Task<SKImage?>> Expected = [];
    private static readonly Dictionary<string, Dictionary<string, (string Page, SKRectI Area, SKPoint Anchor)>> Atlases = [];
    private static readonly Dictionary<string, (bool Is, string Name)> Icons = [];
    private static PictureNames _names = new([]);
    private static string _content = "";

    private static string Folder => Path.Combine(Files.Content, "pictures");

    /// <summary>None if it is missing; that is logged once.</summary>
    public static SKImage? Get(string path)
    {
        Prepare();
        if (Loaded.TryGetValue(path, out SKImage? picture)) return picture;
        string real = Real(path);
        if (real.StartsWith(WordsMark, StringComparison.Ordinal)) return Lettering(Words.Of(real[WordsMark.Length..]));
        // Pictures with several names are read once.
        if (real != path && !real.Contains(':')) return Loaded[path] = Get(real);
        if (real.Contains(':'))
        {
            // Subsets share the memory of their page.
            if (Sprite(real) is { } sprite) picture = sprite.Page.Subset(sprite.Area);
        }
        else if (FileOf(real) is { } file)
        {
            picture = Expected.Remove(path, out Task<SKImage?>? reading) ? reading.Result : Read(file);
            if (picture == null) Log.Error($"{Path.GetRelativePath(Files.Content, file)} is no picture that can be read");
        }
        else Log.Warn($"There is no picture \"{path}\"");
        return Loaded[path] = picture;
    }

    /// <summary>
    /// Begins to read a picture beside the frames: it will be shown soon. Returns the name of the page that it lies on.
    /// </summary>
    public static string Expect(string path)
    {
        Prepare();
        string real = Real(path);
        if (real.Split(':', 2) is [var atlas, var sprite]) real = Atlas(atlas).GetValueOrDefault(sprite).Page ?? "";
        if (real != "" && !Loaded.ContainsKey(real) && !Expected.ContainsKey(real) && FileOf(real) is { } file)
            Expected[real] = Task.Run(() => Read(file));
        return real;
    }

    public static bool Exists(string path)
    {
        Prepare();
        string real = Real(path);
        if (real.StartsWith(WordsMark, StringComparison.Ordinal)) return true;
        return real.Contains(':') ? Sprite(real) != null : FileOf(real) != null;
    }

    /// <summary>A sprite by "atlas:sprite" or by a name that leads there; none if it is missing.</summary>
    public static Sprite? Sprite(string path)
    {
        Prepare();
        string[] parts = Real(path).Split(':', 2);
        if (parts.Length < 2) return null;
        return Atlas(parts[0]).TryGetValue(parts[1], out var found) && Get(found.Page) is { } page ? new Sprite(page, found.Area, found.Anchor) : null;
    }

    /// <summary>Frees what was loaded; pictures in use load again when they are drawn.</summary>
    public static void Forget()
    {
        Loaded.Clear();
        Expected.Clear();
    }

    /// <summary>The same for the files of one folder, such as "units/".</summary>
    public static void Forget(string folder)
    {
        foreach (string path in Loaded.Keys.Where(path => path.StartsWith(folder, StringComparison.Ordinal)).ToArray()) Loaded.Remove(path);
    }

    /// <summary>Icons are drawn from outlines, sharp at every size.</summary>
    internal static bool IsIcon(string path, out string name)
    {
        Prepare();
        if (!Icons.TryGetValue(path, out var icon))
        {
            Fonts.Load();
            string real = Real(path);
            string last = real[(real.LastIndexOf('/') + 1)..];
            Icons[path] = icon = (real.StartsWith("icons/", StringComparison.Ordinal) && Kit.IconSet.Has(last), last);
        }
        name = icon.Name;
        return icon.Is;
    }

    private static SKImage? Read(string file) => SKImage.FromEncodedData(file)?.ToRasterImage(true);

    private static void Prepare()
    {
        if (_content == Files.Content) return; // asked with every picture drawn: no new text for that
        _content = Files.Content;
        Forget();
        Atlases.Clear();
        Icons.Clear();
        string names = Path.Combine(Folder, "names.txt");
        _names = File.Exists(names) ? PictureNames.Load(names) : new PictureNames([]);
    }

    /// <summary>Words in the title type on nothing, kept by their text: it changes with the language.</summary>
    private static SKImage Lettering(string text)
    {
        if (Loaded.TryGetValue(WordsMark + text, out SKImage? picture)) return picture!;
        const float size = 44, room = 4;
        SKTypeface title = Fonts.Role("title");
        using var bitmap = new SKBitmap((int)(Kit.TextLine.Measure(text, size, title) + 2 * room) + 1, (int)(size * 1.4f));
        using (var canvas = new SKCanvas(bitmap))
            Kit.TextLine.Draw(canvas, text, room, size * 1.05f, size, Kit.Theme.Gold, title);
        Loaded[WordsMark + text] = picture = SKImage.FromBitmap(bitmap);
        return picture;
    }

    /// <summary>Whether a picture is a surface of the interface, which is stretched between its corners.</summary>
    internal static bool IsPlate(string path)
    {
        Prepare();
        return Real(path).StartsWith("plates/", StringComparison.Ordinal);
    }

    /// <summary>What a name stands for: a file, "atlas:sprite" or "words:key".</summary>
    public static string Target(string path)
    {
        Prepare();
        return Real(path);
    }

    private static string Real(string path) => _names.Find(path);

    private static string? FileOf(string path)
    {
        string file = Path.Combine(Folder, path);
        if (Path.HasExtension(path) && File.Exists(file)) return file;
        foreach (string ending in Endings)
            if (File.Exists(file + ending)) return file + ending;
        return null;
    }

    private static Dictionary<string, (string Page, SKRectI Area, SKPoint Anchor)> Atlas(string name)
    {
        if (Atlases.TryGetValue(name, out var sprites)) return sprites;
        Atlases[name] = sprites = [];
        string file = Path.Combine(Folder, name + ".json");
        try
        {
            using JsonDocument json = JsonDocument.Parse(File.ReadAllBytes(file));
            string[] pages = [.. json.RootElement.GetProperty("pages").EnumerateArray().Select(page => page.GetString()!)];
            foreach (JsonProperty one in json.RootElement.GetProperty("sprites").EnumerateObject())
            {
                float[] n = [.. one.Value.EnumerateArray().Select(number => number.GetSingle())];
                sprites[one.Name] = (pages[(int)n[0]], SKRectI.Create((int)n[1], (int)n[2], (int)n[3], (int)n[4]), new SKPoint(n[5], n[6]));
            }
        }
        catch (Exception problem)
            when (problem is IOException or JsonException or KeyNotFoundException or IndexOutOfRangeException or InvalidOperationException)
        {
            Log.Error($"The atlas {name}.json can't be read: {problem.Message}");
        }
        return sprites;
    }
}
