using System.Runtime.CompilerServices;
using System.Numerics;

namespace Sandtable.Engine.Ground;

/// <summary>Roads or rivers, sorted into squares of one unit: a point asks only those that pass near it.</summary>
public sealed class Ways
{
    /// <summary>Farther away than this, a way no longer shows. Ways wander, so this is more than their width.</summary>
    private const float Reach = .4f;

    private readonly Dictionary<(int, int), List<(Vector2 From, Vector2 To, float Narrowing)>> squares = [];

    /// <param name="endsThere">It grows narrower in its last half and is gone at its end.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)] public void Add(Vector2 from, Vector2 to, bool endsThere = false)
    {
        Vector2 low = Vector2.Min(from, to) - new Vector2(Reach), high = Vector2.Max(from, to) + new Vector2(Reach);
        for (int y = (int)MathF.Floor(low.Y); y <= (int)MathF.Floor(high.Y); y++)
            for (int x = (int)MathF.Floor(low.X); x <= (int)MathF.Floor(high.X); x++)
            {
                if (!squares.TryGetValue((x, y), out var ways)) squares[(x, y)] = ways = [];
                ways.Add((from, to, endsThere ? Reach : 0));
            }
    }

    /// <summary>A way from centre to centre.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)] public void AddTiles(params ReadOnlySpan<(int Column, int Row)> tiles)
    {
        for (int i = 1; i < tiles.Length; i++)
            Add(GroundPlan.CenterOf(tiles[i - 1].Column, tiles[i - 1].Row), GroundPlan.CenterOf(tiles[i].Column, tiles[i].Row));
    }

    /// <summary>The distance to the nearest way, or a large number when none is near.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)] public float DistanceTo(Vector2 point)
    {
        if (squares.Count == 0 || !squares.TryGetValue(((int)MathF.Floor(point.X), (int)MathF.Floor(point.Y)), out var ways))
            return 9;
        float nearest = 9;
        foreach (var (from, to, narrowing) in ways)
        {
            Vector2 way = to - from, offset = point - from;
            float along = Math.Clamp(Vector2.Dot(offset, way) / way.LengthSquared(), 0, 1), last = MathF.Max(0, along * 2 - 1);
            nearest = MathF.Min(nearest, (offset - way * along).Length() + narrowing * last * last);
        }
        return nearest;
    }
}
