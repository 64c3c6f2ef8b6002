using System.Text.Json;

namespace Sandtable.Forge;

public static class Coastline
{
    /// <summary>Europe and its neighbours on the map; today's borders are left out on purpose.</summary>
    public static SKPath Load()
    {
        string file = Path.Combine(AppContext.BaseDirectory, "Assets", "coastline.json");
        using JsonDocument document = JsonDocument.Parse(File.ReadAllText(file));
        using var land = new SKPathBuilder();
        foreach (JsonElement ring in document.RootElement.GetProperty("rings").EnumerateArray())
        {
            double[] numbers = [.. ring.EnumerateArray().Select(number => number.GetInt32() / 100.0)];
            SKPoint[] points = [.. numbers.Chunk(2).Select(pair => Projection.ToMap(pair[0], pair[1]))
                .Select(place => new SKPoint(place.X, place.Y))];
            land.AddPoly(points, true);
        }
        return land.Detach();
    }
}
