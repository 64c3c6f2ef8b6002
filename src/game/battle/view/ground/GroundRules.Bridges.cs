using System.Numerics;
using Sandtable.Engine.Ground;
using static Sandtable.Game.Grounds;

namespace Sandtable.Game;

/// <summary>The ground around a bridge: its road meets both ends, and the water runs below it.</summary>
public static partial class GroundRules
{
    /// <summary>From the middle of a bridge to where its road may bend, in units of the ground.</summary>
    private const float Approach = BridgeRules.HalfLength + .15f;

    /// <summary>The cosine of the widest angle at which something still lies ahead of a bridge's end.</summary>
    private const float Ahead = .45f;

    /// <summary>The point at which a road from a neighbour arrives: the nearer end of a bridge, else the middle of the tile.</summary>
    private static Vector2 gateOf(int tile, int from, Dictionary<int, Crossing> bridges)
    {
        if (!bridges.TryGetValue(tile, out Crossing bridge)) return centerOf(tile);
        return centerOf(tile) + bridge.along * float.CopySign(Approach, Vector2.Dot(bridge.along, centerOf(from) - centerOf(tile)));
    }

    /// <summary>An end that no road comes to leads into a building, off the board, or is lost in the fields.</summary>
    private static void leadOver(GroundPlan plan, int tile, Crossing bridge, HashSet<int> roads, IReadOnlySet<int> buildings)
    {
        Vector2 middle = centerOf(tile), outwards = outwardsFrom(plan, tile);
        plan.Crossings.Add(middle);
        foreach (Vector2 ahead in (Vector2[])[bridge.along, -bridge.along])
        {
            Vector2 gate = middle + ahead * Approach;
            int[] bank = [.. HexRules.around(tile).Where((_, side) => Vector2.Dot(ahead, towards(side)) > Ahead)];
            plan.Roads.Add(middle, gate);
            if (bank.Any(roads.Contains)) continue;
            if (bank.Any(buildings.Contains)) plan.Roads.Add(gate, centerOf(bank.First(buildings.Contains)));
            else if (Vector2.Dot(ahead, outwards) > Ahead) plan.Roads.Add(gate, gate + outwards * BeyondEdge * 2);
            else plan.Roads.Add(gate, gate + ahead, endsThere: true);
        }
    }

    /// <summary>Where no river tile takes the water on, it goes off the board or into the sea, or is lost in ice, swamp or land.</summary>
    private static void leadUnder(GroundPlan plan, int tile, IReadOnlyDictionary<int, int> terrain)
    {
        Vector2 middle = centerOf(tile);
        foreach (int side in BridgeRules.streamsOf(tile, terrain))
        {
            if (!terrain.TryGetValue(HexRules.around(tile)[side], out int next)) plan.Rivers.Add(middle, middle + towards(side) * BeyondEdge * 2);
            else if (next != River) plan.Rivers.Add(middle, middle + towards(side) * 2, endsThere: next is not (Sea or Shallows));
        }
    }

    /// <summary>One unit of the ground towards a neighbour.</summary>
    private static Vector2 towards(int side) => new(MathF.Cos((side - Right) * MathF.PI / 3), MathF.Sin((side - Right) * MathF.PI / 3));
}
