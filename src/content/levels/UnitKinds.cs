/*
 * Answers questions about unit types from the tables "pieces" and "TypeGroup", which are read once
 * when the object is made. A repeated id in either table fails at that point.
 */
using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>What a level must know about unit types: their kind and the groups above it.</summary>
public sealed class UnitKinds(Sources sources)
{
    private readonly Dictionary<int, int> _kinds = sources.Rows("pieces", "Item").ToDictionary(row => row.integer("id"), row => row.integer("Type"));
    private readonly Dictionary<int, int> _above = sources.Rows("TypeGroup", "item").ToDictionary(row => row.integer("id"), row => row.integer("previous"));

    private readonly HashSet<int> _mines = [.. sources.Rows("pieces", "Item").Where(row => row.text("atk_Type") == "2").Select(row => row.integer("id"))];

    public bool IsMine(int unitType) => _mines.Contains(unitType);

    public bool Knows(int unitType) => _kinds.ContainsKey(unitType);

    public bool Is(int unitType, pieces_type kind)
    {
        // Climbs from the unit's own kind through the groups above it until one matches. An
        // unknown unit or a group without entry gives -1 and ends the loop, so the table must not
        // contain a circle.
        for (int at = _kinds.GetValueOrDefault(unitType, -1); at >= 0; at = _above.GetValueOrDefault(at, -1))
            if (at == (int)kind) return true;
        return false;
    }
}
