using System.Numerics;
using Sandtable.Engine.Ground;
using static Sandtable.Game.Grounds;

namespace Sandtable.Game;

/// <summary>Says how the ground of a board looks, from the terrain records of its tiles.</summary>
public static partial class GroundRules
{
    internal static readonly int[] Water = [Sea, Ice, Swamp, Shallows], Heights = [Mountains, SnowyMountains, Plateau]; // rivers end in one and begin in the other
    private static readonly int[] Wintry = [Ice, SnowField, SnowyMountains, SnowyHills, SnowyForest], Arid = [Desert, StonyDesert, Plateau, Dunes];
    private static readonly int[] Green = [Mountains, Forest, Hills, PineForest];

    private const int Right = 1, Left = 4; // places among a tile's neighbours

    /// <summary>The length of a way that leaves the board, in tiles: farther than any screen shows.</summary>
    private const int BeyondEdge = 8;

    /// <summary>Pairs of touching neighbours around a tile in the middle of wide water. A bend has one or two.</summary>
    private const int WideRiver = 3;

    /// <summary>The roads or the rivers: which tiles are joined, and at which point of a tile the way from a neighbour arrives.</summary>
    private sealed record Net(Ways Ways, HashSet<(int, int)> Links, Func<int, int, Vector2> GateOf);

    /// <param name="terrain">The unit type of each tile's terrain record, by tile id. Odd rows hold one tile less.</param>
    /// <param name="buildings">Tiles with a building: a road that ends beside one leads into it.</param>
    public static GroundPlan planOf(int columns, int rows, IReadOnlyDictionary<int, int> terrain, IReadOnlySet<int> buildings)
    {
        var plan = new GroundPlan(columns, rows);
        Terrain plain = plainOf(terrain.Values);
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++)
            {
                int id = row * 1000 + Math.Min(column, columns - 1 - (row & 1));
                plan[column, row] = terrain.TryGetValue(id, out int type) ? lookOf(type, plain) : plain;
                if (buildings.Contains(id) && plan[column, row] == Terrain.Grass) plan[column, row] = Terrain.Urban;
            }

        addRoads(plan, terrain, buildings);
        addRivers(plan, terrain);
        foreach (int id in lakesOf(terrain)) plan[id % 1000, id / 1000] = Terrain.Lake;
        return plan;
    }

    private static void addRoads(GroundPlan plan, IReadOnlyDictionary<int, int> terrain, IReadOnlySet<int> buildings)
    {
        Dictionary<int, Crossing> crossings = terrain.Keys.Where(id => terrain[id] == Bridge || BridgeRules.isGap(id, terrain))
            .ToDictionary(id => id, id => BridgeRules.bridgeOn(id, terrain));
        HashSet<int> onLand = tilesOf(terrain, Road), roads = [.. onLand, .. crossings.Keys];
        var net = new Net(plan.Roads, linksOf(roads, canJoin: (_, _) => true), (id, from) => gateOf(id, from, crossings));
        connect(plan, net, onLand, [.. buildings.Except(roads)], tilesOf(terrain, River));
        foreach ((int id, Crossing crossing) in crossings) leadOver(plan, id, crossing, roads, buildings);
    }

    /// <summary>No water runs from one bridge to the next: there lies the road.</summary>
    private static void addRivers(GroundPlan plan, IReadOnlyDictionary<int, int> terrain)
    {
        HashSet<int> open = tilesOf(terrain, River), bridges = tilesOf(terrain, Bridge);
        HashSet<(int, int)> links = linksOf([.. open, .. bridges], canJoin: (one, other) => open.Contains(one) || open.Contains(other));
        connect(plan, new Net(plan.Rivers, links, (id, _) => centerOf(id)), open, tilesOf(terrain, [.. Water, .. Heights]), []);
        foreach (int id in bridges) leadUnder(plan, id, terrain);
    }

    /// <summary>Where a river is more than a tile wide, such as on flooded land, it is one sheet of water and no net of streams.</summary>
    internal static HashSet<int> lakesOf(IReadOnlyDictionary<int, int> terrain)
    {
        HashSet<int> rivers = tilesOf(terrain, River), lake = [];
        foreach (int id in rivers)
        {
            int[] around = HexRules.around(id);
            bool isWet(int side) => rivers.Contains(around[side % around.Length]);
            int triangles = Enumerable.Range(0, around.Length).Count(side => isWet(side) && isWet(side + 1));
            if (triangles >= WideRiver) lake.UnionWith(around.Where(rivers.Contains).Append(id));
        }
        return lake;
    }

    /// <summary>Tiles that lie white below their landscape.</summary>
    public static HashSet<int> whiteTiles(IReadOnlyDictionary<int, int> terrain)
    {
        Terrain plain = plainOf(terrain.Values);
        return [.. terrain.Where(tile => tile.Value != River && lookOf(tile.Value, plain) is (Terrain.Snow or Terrain.Ice)).Select(tile => tile.Key)];
    }

    private static HashSet<int> tilesOf(IReadOnlyDictionary<int, int> terrain, params int[] types) =>
        [.. terrain.Where(tile => types.Contains(tile.Value)).Select(tile => tile.Key)];

    /// <summary>Snow lies on the plains where hills and forests are snowy, and they are dry between dunes.</summary>
    private static Terrain plainOf(IEnumerable<int> types)
    {
        int wintry = types.Count(Wintry.Contains), arid = types.Count(Arid.Contains), green = types.Count(Green.Contains);
        if (wintry > green && wintry > arid) return Terrain.Snow;
        return arid > green ? Terrain.Desert : Terrain.Grass;
    }

    private static Terrain lookOf(int type, Terrain plain) => type switch
    {
        Mountains => Terrain.Rock,
        Forest or PineForest => plain == Terrain.Grass ? Terrain.Forest : plain,
        Desert or Dunes => Terrain.Desert,
        Sea => Terrain.Sea,
        Ice => Terrain.Ice,
        SnowField or SnowyMountains or SnowyHills or SnowyForest => Terrain.Snow,
        Swamp => plain == Terrain.Snow ? Terrain.Ice : Terrain.Swamp,
        Shallows => Terrain.Shallow,
        StonyDesert or Plateau => Terrain.Steppe,
        Fields => plain == Terrain.Grass ? Terrain.Field : plain,
        _ => plain,
    };

    /// <summary>
    /// Joins neighbouring tiles, leads loose ends into <paramref name="ends"/>, and border tiles off the board. What ends
    /// nowhere grows narrower: a spring, or a path lost in the fields.
    /// </summary>
    /// <param name="tiles">Those that may be loose ends; bridges see to their own.</param>
    /// <param name="banks">Water that a way reaches if it lies ahead.</param>
    private static void connect(GroundPlan plan, Net net, HashSet<int> tiles, HashSet<int> ends, HashSet<int> banks)
    {
        var (ways, links, gateOf) = net;
        ILookup<int, int> joined = links.SelectMany(link => new[] { link, (link.Item2, link.Item1) }).ToLookup(link => link.Item1, link => link.Item2);
        HashSet<int> springs = [];
        foreach (int id in tiles)
        {
            if (joined[id].Count() > 1) continue;
            Vector2 outwards = outwardsFrom(plan, id);
            int end = HexRules.around(id).FirstOrDefault(ends.Contains, -1);
            if (end >= 0) ways.Add(centerOf(id), centerOf(end));
            else if (outwards != default) ways.Add(centerOf(id), centerOf(id) + outwards * BeyondEdge * 2);
            else if (ahead(id, joined[id], banks) is { } bank) ways.Add(centerOf(id), centerOf(bank));
            else springs.Add(id);
        }
        foreach ((int from, int to) in links)
        {
            if (!springs.Contains(from)) ways.Add(gateOf(from, to), gateOf(to, from), endsThere: springs.Contains(to));
            else ways.Add(gateOf(to, from), gateOf(from, to), endsThere: true);
        }
    }

    /// <summary>The tile among these to which a way from its one neighbour goes on, straight or in a slight bend.</summary>
    private static int? ahead(int id, IEnumerable<int> from, HashSet<int> wanted)
    {
        int[] around = HexRules.around(id);
        int back = Array.IndexOf(around, from.FirstOrDefault(-1));
        if (back < 0) return null;
        foreach (int turn in new[] { 3, 2, 4 })
            if (wanted.Contains(around[(back + turn) % around.Length])) return around[(back + turn) % around.Length];
        return null;
    }

    /// <summary>
    /// Pairs of neighbours that are joined, the smaller id first. Three tiles that all touch would make a triangle: its level
    /// side is left out. Where that leaves a stub beside the way, the way takes the bend through it instead.
    /// </summary>
    private static HashSet<(int, int)> linksOf(HashSet<int> tiles, Func<int, int, bool> canJoin)
    {
        HashSet<(int, int)> links = [];
        foreach (int id in tiles)
        {
            int[] around = HexRules.around(id);
            for (int side = 0; side < around.Length; side++)
            {
                bool isLevel = side is Right or Left && (tiles.Contains(around[side - 1]) || tiles.Contains(around[side + 1]));
                if (tiles.Contains(around[side]) && !isLevel && canJoin(id, around[side])) links.Add(pair(id, around[side]));
            }
        }
        foreach (int id in tiles)
        {
            int[] beside = [.. HexRules.around(id).Where(next => tiles.Contains(next) && canJoin(id, next))];
            if (beside is not [var one, var other] || links.Contains(pair(id, one)) && links.Contains(pair(id, other)) || !links.Remove(pair(one, other)))
                continue;
            links.Add(pair(id, one));
            links.Add(pair(id, other));
        }
        return links;
    }

    private static (int, int) pair(int one, int other) => (Math.Min(one, other), Math.Max(one, other));

    private static Vector2 outwardsFrom(GroundPlan plan, int id)
    {
        int row = id / 1000, column = id % 1000;
        if (row == 0) return -Vector2.UnitY;
        if (row == plan.Rows - 1) return Vector2.UnitY;
        if (column == 0) return -Vector2.UnitX;
        return column == plan.Columns - 1 - (row & 1) ? Vector2.UnitX : default;
    }

    private static Vector2 centerOf(int id) => GroundPlan.CenterOf(id % 1000, id / 1000);
}
