/*
 * Collects in one set every name that could refer to a text, first from the raw files of tables
 * and levels, then from names put together out of the units of each level plan. Texts with a dot
 * in their name that are missing from the set are reported at the end, so both collecting loops
 * must come first. The opposite question, whether a named text exists, is answered on the way by
 * CheckNames.
 */
using System.Text.RegularExpressions;
using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>Is every text with a dot in its name used by a table or a level, and every text there that they use?</summary>
public static partial class UsedTexts
{
    /// <summary>Attributes that hold the name of a text without a mark before it.</summary>
    private static readonly string[] Names = ["entranceKey", "tips", "hitText", "hitTitle", "contentText", "btnText"];

    public static void Check(Sources sources, Report report)
    {
        Texts texts = sources.Texts(Sources.Languages[0]);
        HashSet<string> used = [];
        foreach (string file in sources.Files("tables", "*.xml").Concat(sources.Files("levels", "*.xml")))
        {
            // Searches the plain file text, so a name counts as used wherever it stands, even
            // inside an XML comment.
            foreach (Match name in Name().Matches(File.ReadAllText(file))) used.Add(name.Value);
            CheckNames(TableRow.readFile(file, file), texts, report);
        }
        foreach (LevelPlan plan in LevelPlan.All(sources))
        {
            string level = plan.Level.text("id");
            Dictionary<string, string> countries = plan.Level.children("side").SelectMany(side => side.children("player"))
                .ToDictionary(player => player.text("id"), player => player.text("country"));
            foreach (var (unit, at, type) in plan.Units)
            {
                // A place is named by its tile number: "3,7" in level 12 uses place.12.3007.
                if (at?.Split(',') is [var row, var column]) used.Add($"place.{level}.{int.Parse(row) * 1000 + int.Parse(column)}");
                used.Add($"arms.{level}.{type}");
                // The unit's own country goes before that of its player.
                used.Add($"arms.{unit.optional("country") ?? countries.GetValueOrDefault(unit.optional("player") ?? "")}.{type}");
            }
        }
        foreach (string name in texts.Names)
            if (name.Contains('.') && !used.Contains(name)) report.Add(texts.File, texts.Line(name), $"nothing uses {name}");
    }

    private static void CheckNames(TableRow row, Texts texts, Report report)
    {
        foreach (string attribute in Names)
            if (row.optional(attribute) is { Length: > 0 } name && texts[name] == null) report.Add(row, $"{attribute}: there is no text {name}");
        // Goes down through all descendants, since the attributes may stand at any depth.
        foreach (TableRow child in row.m_children) CheckNames(child, texts, report);
    }

    [GeneratedRegex(@"[A-Za-z0-9_.]+")]
    private static partial Regex Name();
}
