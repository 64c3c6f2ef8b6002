using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>Does every unit of a level stand on the board, on ground that it may enter, and on a tile of its own?</summary>
public static class LevelGround
{
    public static void Check(Sources sources, Report report)
    {
        OrderedDictionary<int, PiecesConfig> units = GameConfigData.mPiecesConfig;
        HashSet<string> told = [];
        foreach (LevelPlan plan in LevelPlan.All(sources))
        {
            HashSet<(string, bool)> taken = [];
            foreach ((TableRow row, string? at, int type) in plan.Units)
            {
                if (!units.TryGetValue(type, out PiecesConfig unit)) Tell(row, $"there is no unit {type}");
                else if (at == null) continue;
                else if (!plan.Ground.TryGetValue(at, out int ground)) Tell(row, $"at: {at} is off the board");
                else if (!taken.Add((at, IsBuilding(unit)))) Tell(row, $"at: {at} is taken");
                else if (!IsBuilding(unit) && IsClosed(units[ground], unit)) Tell(row, $"at: {unit.mName} can't enter {units[ground].mName} at {at}");
            }
        }

        // A mistake in the level shows at every difficulty.
        void Tell(TableRow row, string text)
        {
            if (told.Add($"{row.m_file}{row.m_line}{text}")) report.Add(row, text);
        }
    }

    /// <summary>Rivers cost more than anybody can pay; aircraft do not ask.</summary>
    private static bool IsClosed(PiecesConfig ground, PiecesConfig unit) =>
        unit.moveLimitContains(ground.mType) ||
        ground.mCostMove >= 1000 && !GameConfigData.isPieceTypeOf(pieces_type.pieces_type_air, unit);

    private static bool IsBuilding(PiecesConfig unit) =>
        unit.mMoveDistance == 0 || GameConfigData.isPieceTypeOf(pieces_type.pieces_type_building, unit);
}
