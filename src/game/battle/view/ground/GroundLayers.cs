using static Sandtable.Game.Grounds;

namespace Sandtable.Game;

/// <summary>Looks that a level's story lays over the whole ground. They change the picture, never the rules.</summary>
public static class GroundLayers
{
    private static readonly Dictionary<string, Dictionary<int, int>> m_looks = new()
    {
        ["snow"] = new()
        {
            [Plain] = SnowField, [Fields] = SnowField, [Forest] = SnowyForest, [PineForest] = SnowyForest, [Hills] = SnowyHills, [Mountains] = SnowyMountains,
        },
        ["thaw"] = new() { [SnowField] = Plain, [SnowyForest] = Forest, [SnowyHills] = Hills, [SnowyMountains] = Mountains, [Ice] = Shallows },
    };

    public static bool knows(string layer) => m_looks.ContainsKey(layer);

    /// <summary>What a tile's ground looks like under these layers; the last lies on top.</summary>
    public static int under(IEnumerable<string> layers, int terrain)
    {
        foreach (string layer in layers)
            if (m_looks.GetValueOrDefault(layer)?.TryGetValue(terrain, out int look) == true) terrain = look;
        return terrain;
    }
}
