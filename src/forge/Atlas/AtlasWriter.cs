/*
 * Turns baked sprites into page pictures and an index that says where each one lies. Write groups
 * the sprites by page name, lets Pack choose the best of several Arrange results for each group,
 * saves the pictures and then writes the index. Groups are packed and saved in parallel, which
 * works because each has its own lists and its own file. When only a part was baked, Kept carries
 * the entries of the other pages over from the index on disk.
 */
using System.Text;
using System.Text.Json;

namespace Sandtable.Forge;

/// <summary>
/// Packs sprites into pages and lists them in one JSON file:
/// <c>"heavytank/Axis/2/attack0": [page, x, y, width, height, anchorX, anchorY]</c>.
/// </summary>
public static class AtlasWriter
{
    private const int Gap = 2; // keeps neighbours from bleeding in when the picture is scaled
    private const int LargestPage = 4096; // what every graphics card can hold

    /// <summary>
    /// Sprites with equal pictures have places of their own with the same X and Y.
    /// </summary>
    private sealed record Place(Sprite Sprite, int X, int Y);

    private sealed record Page(string Name, int Width, int Height, List<Place> Places);

    /// <param name="pageOf">Names the page of a sprite; what the game loads together belongs on one page.</param>
    /// <param name="isPart">Pages of which nothing was baked now stay as they are.</param>
    public static void Write(string folder, string name, float pixelsPerUnit, IEnumerable<Sprite> sprites,
        Func<Sprite, string> pageOf, bool isPart = false)
    {
        // All pages are packed before the first is saved, so one that is too large stops the run
        // with the folder untouched. PLINQ hands that exception on inside an AggregateException.
        Page[] pages = [.. sprites.GroupBy(pageOf).OrderBy(group => group.Key, StringComparer.Ordinal)
            .AsParallel().AsOrdered().Select(group => Pack(group.Key, [.. group]))];
        long bytes = pages.AsParallel().Sum(page => Save(page, Path.Combine(folder, page.Name + ".webp")));
        string index = Path.Combine(folder, $"{name}.json");
        // Kept reads the old index before this call overwrites it, so for a part that file must
        // exist. Otherwise the new index lists nothing but the pages baked now.
        File.WriteAllText(index, Index(pixelsPerUnit, [.. Lines(pages), .. isPart ? Kept(index, pages) : []]));
        Console.WriteLine($"{name}: {pages.Sum(page => page.Places.Count)} sprites on {pages.Length} pages, " +
            $"{bytes / 1e6:f1} MB on disk, {pages.Sum(page => page.Width * page.Height * 4L) / 1e6:f0} MB as textures");
    }

    /// <summary>Tries several widths and keeps the smallest page.</summary>
    private static Page Pack(string name, List<Sprite> sprites)
    {
        // Similar heights side by side waste little of a row. The key decides between equal
        // heights, so the layout does not depend on the order in which sprites arrive.
        sprites = [.. sprites.OrderByDescending(sprite => sprite.Image.Height).ThenBy(sprite => sprite.Key, StringComparer.Ordinal)];
        int widest = sprites.Max(sprite => sprite.Image.Width);
        // The side of a square with the area of all sprites, twins included; summed as float,
        // since an int could overflow. With a side of 1000 the widths tried run from about 700 to
        // 1850, but never below the widest sprite, which must fit into a row.
        float side = MathF.Sqrt(sprites.Sum(sprite => (float)sprite.Image.Width * sprite.Image.Height));
        Page best = Enumerable.Range(0, 24)
            .Select(i => Arrange(name, sprites, Math.Max(widest, (int)(side * (.7f + i * .05f)))))
            .MinBy(page => (long)page.Width * page.Height)!;
        return best.Width <= LargestPage && best.Height <= LargestPage ? best
            : throw new InvalidOperationException($"Page {name} is too large; bake with fewer pixels per unit.");
    }

    /// <summary>Rows of sprites, the tallest first; equal pictures share a place.</summary>
    private static Page Arrange(string name, List<Sprite> sprites, int width)
    {
        var places = new List<Place>();
        var samePicture = new Dictionary<string, Place>();
        int x = 0, y = 0, rowHeight = 0, right = 0;
        foreach (Sprite sprite in sprites)
        {
            // A twin takes no room but keeps its own key and anchor.
            if (samePicture.TryGetValue(sprite.Content, out Place? twin))
            {
                places.Add(twin with { Sprite = sprite });
                continue;
            }
            // In a width of 100, sprites of 60x40, 50x30 and 30x20 land at (0, 0), (0, 42) and
            // (52, 42): the second would have ended at 112. The page becomes 82x72, as only the
            // used width counts.
            if (x + sprite.Image.Width > width) (x, y, rowHeight) = (0, y + rowHeight + Gap, 0);
            places.Add(samePicture[sprite.Content] = new Place(sprite, x, y));
            right = Math.Max(right, x + sprite.Image.Width);
            x += sprite.Image.Width + Gap;
            rowHeight = Math.Max(rowHeight, sprite.Image.Height);
        }
        return new Page(name, right, y + rowHeight, places);
    }

    /// <summary>
    /// Draws each place once, however many sprites share it; drawing again would thicken
    /// half-transparent edges. The canvas is closed before the bitmap is encoded.
    /// </summary>
    private static long Save(Page page, string path)
    {
        using var bitmap = new SKBitmap(page.Width, page.Height);
        using (var canvas = new SKCanvas(bitmap))
            foreach (Place place in page.Places.DistinctBy(place => (place.X, place.Y)))
                canvas.DrawBitmap(place.Sprite.Image, place.X, place.Y, new SKSamplingOptions());
        Pictures.SaveWebp(bitmap, path);
        return new FileInfo(path).Length;
    }

    /// <summary>A sprite in the index: its page, its key, and where it lies there.</summary>
    private readonly record struct Line(string Page, string Key, string Place);

    private static IEnumerable<Line> Lines(Page[] pages) =>
        from page in pages
        from place in page.Places
        let image = place.Sprite.Image
        select new Line(page.Name + ".webp", place.Sprite.Key,
            $"{place.X}, {place.Y}, {image.Width}, {image.Height}, {place.Sprite.AnchorX}, {place.Sprite.AnchorY}");

    /// <summary>
    /// Page numbers hold only within one index, so they are turned back into names here and the
    /// first value is skipped. A page baked again loses all its old entries, even those of sprites
    /// that were not baked this time.
    /// </summary>
    private static List<Line> Kept(string index, Page[] baked)
    {
        using JsonDocument old = JsonDocument.Parse(File.ReadAllText(index));
        string[] pages = [.. old.RootElement.GetProperty("pages").EnumerateArray().Select(page => page.GetString()!)];
        HashSet<string> replaced = [.. baked.Select(page => page.Name + ".webp")];
        return [.. from sprite in old.RootElement.GetProperty("sprites").EnumerateObject()
            let page = pages[sprite.Value[0].GetInt32()]
            where !replaced.Contains(page)
            select new Line(page, sprite.Name, string.Join(", ", sprite.Value.EnumerateArray().Skip(1)))];
    }

    private static string Index(float pixelsPerUnit, IReadOnlyList<Line> lines)
    {
        // Numbers pages by their sorted names, so a kept page can get a new number: b.webp moves
        // from 0 to 1 when a.webp joins it. Sorting pages and keys also gives equal input an equal
        // file.
        List<string> pages = [.. lines.Select(line => line.Page).Distinct().Order(StringComparer.Ordinal)];
        return new StringBuilder("{\n")
            .Append($"\"pixelsPerUnit\": {pixelsPerUnit},\n\"pages\": [\n")
            .AppendJoin(",\n", pages.Select(page => $"\"{page}\""))
            .Append("\n],\n\"sprites\": {\n")
            .AppendJoin(",\n", lines.OrderBy(line => line.Key, StringComparer.Ordinal)
                .Select(line => $"\"{line.Key}\": [{pages.IndexOf(line.Page)}, {line.Place}]"))
            .Append("\n}\n}\n").ToString();
    }
}
