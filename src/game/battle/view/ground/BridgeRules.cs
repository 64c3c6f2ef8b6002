using System.Numerics;

namespace Sandtable.Game;

/// <summary>How a bridge lies on its tile.</summary>
/// <param name="Yaw">Degrees against the clock from east to west, below 180.</param>
/// <param name="IsLong">On wide water it reaches from edge to edge of its tile.</param>
public readonly record struct Crossing(int Yaw, bool IsLong = false)
{
    /// <summary>One unit of the ground along it.</summary>
    public Vector2 along => new(MathF.Cos(float.DegreesToRadians(Yaw)), -MathF.Sin(float.DegreesToRadians(Yaw)));

    /// <summary>The name of the prop that shows a bridge of this kind so.</summary>
    public string propOf(string kind) => kind + (IsLong ? "-long" : "") + (Yaw == 0 ? "" : $"-{Yaw}");
}

/// <summary>Lays bridges from bank to bank, and among the ways to do so, as their roads come.</summary>
public static class BridgeRules
{
    public const string Bridge = "bridge", Pontoon = "pontoon";

    /// <summary>From the middle of a bridge to where it meets the road, in units of the ground.</summary>
    public const float HalfLength = .72f;

    private const int Sides = 6, SideToSide = 60; // degrees

    /// <summary>Towards the sides of a tile and towards its corners.</summary>
    public static readonly Crossing[] OverRiver = [new(0), new(30), new(60), new(90), new(120), new(150)];

    /// <summary>Only towards the sides, where the next one joins.</summary>
    public static readonly Crossing[] OverLake = [new(0, true), new(60, true), new(120, true)];

    public static Crossing bridgeOn(int tile, IReadOnlyDictionary<int, int> terrain) =>
        best(OverRiver, streamsOf(tile, terrain), sidesOf(tile, terrain, Grounds.Road, Grounds.Bridge));

    /// <summary>A river tile with one road on each bank and no bridge beside it: there one was blown up, and the road still leads to the water.</summary>
    public static bool isGap(int tile, IReadOnlyDictionary<int, int> terrain)
    {
        if (terrain[tile] != Grounds.River || sidesOf(tile, terrain, Grounds.Bridge).Count > 0) return false;
        if (sidesOf(tile, terrain, Grounds.Road) is not [int one, int other]) return false;
        List<int> water = sidesOf(tile, terrain, Grounds.River);
        return water.Exists(side => side > one && side < other) && water.Exists(side => side < one || side > other);
    }

    /// <param name="pontoons">Tiles that have one: on wide water they line up.</param>
    public static Crossing pontoonOn(int tile, IReadOnlyDictionary<int, int> terrain, IReadOnlySet<int> pontoons)
    {
        List<int> water = sidesOf(tile, terrain, Grounds.River, Grounds.Bridge), roads = sidesOf(tile, terrain, Grounds.Road);
        if (!GroundRules.lakesOf(terrain).Contains(tile)) return best(OverRiver, water, roads);
        List<int> next = sidesOf(tile, pontoons.Contains);
        return best(OverLake, [.. water.Except(next)], next.Count > 0 ? next : roads);
    }

    /// <summary>
    /// The sides through which the water below a bridge comes and goes, at least two: rivers, else ice, swamp or sea, else it
    /// runs straight on. A bridge beside it carries the same road over another arm.
    /// </summary>
    public static List<int> streamsOf(int tile, IReadOnlyDictionary<int, int> terrain)
    {
        List<int> streams = sidesOf(tile, terrain, Grounds.River), still = sidesOf(tile, terrain, GroundRules.Water);
        if (streams.Count > 1) return streams;
        int first = streams.Concat(still).FirstOrDefault(), opposite = (first + Sides / 2) % Sides;
        int[] onwards = [opposite, (opposite + 1) % Sides, (opposite + Sides - 1) % Sides];
        return [first, onwards.FirstOrDefault(still.Contains, opposite)];
    }

    /// <summary>No end in the water; then the least bend for the roads; then as squarely across as can be.</summary>
    private static Crossing best(Crossing[] choices, List<int> water, List<int> roads) => choices.MinBy(crossing => (
        water.Count(side => angleTo(crossing, side) < SideToSide),
        roads.Sum(side => angleTo(crossing, side)),
        -water.Sum(side => angleTo(crossing, side))));

    /// <summary>Degrees between a side of the tile and the nearer end.</summary>
    private static int angleTo(Crossing crossing, int side)
    {
        int angle = (crossing.Yaw + (side + 2) * SideToSide) % 180; // side 1 lies to the east
        return Math.Min(angle, 180 - angle);
    }

    private static List<int> sidesOf(int tile, IReadOnlyDictionary<int, int> terrain, params int[] types) =>
        sidesOf(tile, next => types.Contains(terrain.GetValueOrDefault(next)));

    private static List<int> sidesOf(int tile, Func<int, bool> isWanted)
    {
        int[] around = HexRules.around(tile);
        return [.. Enumerable.Range(0, Sides).Where(side => isWanted(around[side]))];
    }
}
