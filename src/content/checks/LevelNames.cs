using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>Does everything exist that tasks, events and lessons of a level name: units, tiles, players, kinds, dialogues, graphs?</summary>
public static class LevelNames
{
    private static readonly string[] Units = ["units", "target_pieces", "pieces", "unit"];
    private static readonly string[] Tiles =
        ["tiles", "tile", "at", "targetTileId", "startShowTileId", "defendTile", "tileId", "target_tiles", "tileIdxs", "moveTarget"];

    public static void Check(Sources sources, Report report)
    {
        HashSet<int> units = Ids.Of(sources, "unit"), dialogues = Ids.Of(sources, "dialogue");
        HashSet<string> graphs = sources.Graphs;
        foreach (LevelPlan plan in LevelPlan.Once(sources))
        {
            HashSet<string> names = [.. plan.Names,
                .. plan.Level.children("difficulty").SelectMany(one => one.children("unit")).Select(unit => unit.optional("name") ?? "")];
            HashSet<string> players = ["-1", .. plan.Level.children("side").SelectMany(side => side.children("player")).Select(player => player.text("id"))];
            foreach (TableRow row in plan.Level.m_children.SelectMany(Below))
            {
                foreach (string attribute in Units) Known(row, attribute, names.Contains, "unit named");
                foreach (string attribute in Tiles) Known(row, attribute, plan.Ground.ContainsKey, "tile");
                Known(row, "player", players.Contains, "player");
                Known(row, "playerId", players.Contains, "player");
                Known(row, "PiecesId", id => units.Contains(row.toInteger("PiecesId", id)), "unit");
                Known(row, "cinemaIdx", id => dialogues.Contains(row.toInteger("cinemaIdx", id)), "dialogue");
                Known(row, "ai", graphs.Contains, "decision graph");
                Known(row, "aiName", graphs.Contains, "decision graph");
                switch (row.optional("kind"))
                {
                    case "showCinema": Known(row, "int", id => dialogues.Contains(row.toInteger("int", id)), "dialogue"); break;
                    case "selectCMD": Known(row, "str", GameCmd.mDicCmd.ContainsKey, "command"); break;
                }
            }
        }

        void Known(TableRow row, string attribute, Predicate<string> exists, string kind)
        {
            foreach (string name in (row.optional(attribute) ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries))
                if (!exists(name)) report.Add(row, $"{attribute}: there is no {kind} {name}");
        }
    }

    private static IEnumerable<TableRow> Below(TableRow row) => [row, .. row.m_children.SelectMany(Below)];
}
