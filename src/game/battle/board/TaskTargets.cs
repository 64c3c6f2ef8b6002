namespace Sandtable.Game;

/// <summary>
/// The unit and tile lists of main and side tasks. In a battle the living objects are what counts: a unit that is
/// gone is saved as -1. Before a battle begins there are no objects yet; then the stored numbers are written.
/// </summary>
internal static class TaskTargets
{
    public static int at(int[]? ids, int index) => ids != null && (uint)index < (uint)ids.Length ? ids[index] : -1;

    /// <summary>What is read are stored numbers; the battle finds the objects for them when it begins.</summary>
    public static void pass(ProfileStream s, PiecesLogic?[]? units, ref int[]? guids)
    {
        if (s.isReading) guids = load(s.reader);
        else save(s.writer, units == null ? guids : Array.ConvertAll(units, unit => unit != null && unit.IsAlive() ? unit.GUID : -1));
    }

    public static void pass(ProfileStream s, BoardTileLogic?[]? tiles, ref int[]? ids)
    {
        if (s.isReading) ids = load(s.reader);
        else save(s.writer, tiles == null ? ids : Array.ConvertAll(tiles, tile => tile?.Tile.mIdx ?? -1));
    }

    private static int[]? load(ByteReader reader)
    {
        int count = reader.Int();
        if (count <= 0) return null;
        if (count * 4L > reader.Remaining) throw reader.Damaged($"{count} task targets where {reader.Remaining} bytes remain");
        var ids = new int[count];
        for (int i = 0; i < count; i++) ids[i] = Math.Max(reader.Int(), -1);
        return ids;
    }

    private static void save(ByteWriter writer, int[]? ids)
    {
        writer.Int(ids?.Length ?? 0);
        foreach (int id in ids ?? []) writer.Int(id);
    }
}
