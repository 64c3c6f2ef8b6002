using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>Has the user an airfield wherever he has planes or may bring his own? Without one they fall when their fuel is gone.</summary>
public static class LandingPlaces
{
    private const string None = "the user's planes have no airfield to land on";

    public static void Check(Sources sources, Report report)
    {
        string tableFile = sources.PathOf("tables/level.xml");
        TableRow[] levels = [.. TableRow.readFile(tableFile, tableFile).m_children[0].m_children];
        HashSet<TableRow> told = [];
        foreach (LevelPlan plan in LevelPlan.All(sources))
        {
            string user = plan.Level.text("user"), name = "/" + plan.Level.text("object");
            if (plan.Units.Exists(unit => unit.Row.optional("player") == user && unit.At != null && HousesPlanes(unit.Type))) continue;
            foreach ((TableRow row, _, int type) in plan.Units)
                if (row.optional("player") == user && IsPlane(type)) Tell(row, None);
            foreach (TableRow action in plan.Level.children("event").SelectMany(one => one.children("action")))
                if (action.optional("playerId") == user && IsPlane(action.optionalInteger("PiecesId", -1))) Tell(action, None);
            foreach (TableRow level in levels.Where(one => one.text("prefab").EndsWith(name)))
                if (level.integers("AddType").Contains((int)pieces_type.pieces_type_air)) Tell(level, "AddType: " + None);
        }

        // A mistake in the level shows at every difficulty.
        void Tell(TableRow row, string text)
        {
            if (told.Add(row)) report.Add(row, text);
        }
    }

    private static bool IsPlane(int type) =>
        GameConfigData.mPiecesConfig.TryGetValue(type, out PiecesConfig unit) && GameConfigData.isPieceTypeOf(pieces_type.pieces_type_air, unit);

    private static bool HousesPlanes(int type) =>
        GameConfigData.mPiecesConfig.TryGetValue(type, out PiecesConfig unit) && unit.mLoadAbleType is [var first, ..]
        && GameConfigData.isPieceTypeOf((pieces_type)first, pieces_type.pieces_type_air);
}
