using Sandtable.Engine.Ground;

namespace Sandtable.Game;

/// <summary>Which piece of landscape stands on a tile. Like tiles vary, but each looks the same every time.</summary>
public static class SceneryRules
{
    private static readonly Dictionary<int, string[]> s_props = new()
    {
        [12] = ["mountain1", "mountain2"], [112] = ["mountainsnow"], [212] = ["mesa"],
        [14] = ["forest1", "forest3"], [114] = ["forest2", "forest3"], [214] = ["pinesnow"],
        [21] = ["hill1", "hill2"], [121] = ["hillsnow"], [221] = ["dune"],
        [115] = ["rocks", "cactus", "rocks"], [20] = ["swamp"], [22] = ["bridge"],
    };

    /// <summary>Sprite name of the prop, none for open ground.</summary>
    public static string? propOf(int terrain, int tile) =>
        s_props.TryGetValue(terrain, out string[]? kinds) ? "props:" + kinds[(int)(Noise.Hash(tile, 17, 5) * kinds.Length)] : null;
}
