using Sandtable.Engine.Ground;
using static Sandtable.Game.Grounds;

namespace Sandtable.Game;

/// <summary>Which piece of landscape stands on a tile. Like tiles vary, but each looks the same every time.</summary>
public static class SceneryRules
{
    private const string Props = "props:";

    private static readonly Dictionary<int, string[]> m_props = new()
    {
        [Forest] = ["forest1", "forest3", "forest4", "forest6"], [PineForest] = ["forest2", "forest3", "forest5", "forest6"],
        [SnowyForest] = ["pinesnow", "pinesnow2", "pinesnow3"],
        [Hills] = ["hill1", "hill2"], [SnowyHills] = ["hillsnow", "hillsnow2", "hillsnow3"], [Dunes] = ["dune", "dune2"],
        [StonyDesert] = ["rocks", "rocks2", "cactus", "rocks3"], [Swamp] = ["swamp"],
    };

    private static readonly Dictionary<int, string> m_mountains = new() { [Mountains] = "mountain", [SnowyMountains] = "mountainsnow", [Plateau] = "mesa" };

    /// <summary>Name of the prop, none for open ground.</summary>
    public static string? propOf(int tile, IReadOnlyDictionary<int, int> terrains)
    {
        int terrain = terrains.GetValueOrDefault(tile);
        if (terrain == Grounds.Bridge) return BridgeRules.bridgeOn(tile, terrains).propOf(BridgeRules.Bridge);
        if (m_mountains.TryGetValue(terrain, out string? mountain))
            return mountain + (isInRange(tile, terrains) ? 5 + pick(tile, 6) : 1 + pick(tile, 4));
        return m_props.TryGetValue(terrain, out string[]? kinds) ? kinds[pick(tile, kinds.Length)] : null;
    }

    /// <summary>Trees that a whole unit can stand between.</summary>
    public static bool isWood(string prop) => prop.Contains("forest") || prop.Contains("pinesnow");

    public static bool isBridge(string prop) => prop.Contains(BridgeRules.Bridge) || prop.Contains(BridgeRules.Pontoon);

    /// <summary>Towns of one kind are built in several ways.</summary>
    public static string buildingOf(string name, int tile) =>
        name is "village" or "city1" or "city2" && pick(tile, 3) is var way and > 0 ? $"{name}-{way + 1}" : name;

    /// <summary>The same for the picture of a clip; a garrisoned work shows a miniature, which is the same everywhere.</summary>
    public static string pictureOf(string picture, int tile) =>
        picture.StartsWith(Props, StringComparison.Ordinal) ? Props + buildingOf(picture[Props.Length..], tile) : picture;

    /// <summary>A random choice that seldom equals that of the tile to the left.</summary>
    private static int pick(int tile, int count)
    {
        int choice = (int)(Noise.Hash(tile, 17, 5) * count);
        return choice == (int)(Noise.Hash(tile - 1, 17, 5) * count) ? (choice + 1) % count : choice;
    }

    /// <summary>Mountains with nothing but mountains round them grow together.</summary>
    private static bool isInRange(int tile, IReadOnlyDictionary<int, int> terrains) =>
        Array.TrueForAll(HexRules.around(tile), next => terrains.GetValueOrDefault(next) == terrains[tile]);
}
