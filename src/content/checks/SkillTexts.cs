/*
 * Compares the numbers in each row of the skill table with one another and with the skill's
 * description in the first language.
 */
using System.Text.RegularExpressions;
using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>Does every skill have as many values as its description has places, and one for each level?</summary>
public static partial class SkillTexts
{
    public static void Check(Sources sources, Report report)
    {
        Texts texts = sources.Texts(Sources.Languages[0]);
        foreach (TableRow row in sources.Rows("skill", "Info"))
        {
            int levels = row.integer("maxLv");
            string description = texts[row.text("describe").TrimStart('@')] ?? "";
            string[] values = row.optional("describeValue") is { Length: > 0 } value ? value.Split(',') : [];
            // A place that is repeated counts once: "{0} and {1}, then {0}" has two places and
            // needs two values, parted by a comma.
            int places = Place().Matches(description).Select(place => place.Value).Distinct().Count();
            if (places != values.Length) report.Add(row, $"describeValue: {values.Length} values for {places} places");
            // With three levels, "5,1/2/3" passes, because 5 serves every level, while "1/2" is
            // reported.
            if (values.Any(value => value.Split('/').Length is var count && count != 1 && count != levels))
                report.Add(row, $"describeValue: needs one value, or one for each of {levels} levels");
            // Only a step up has a price, so three levels need at least two.
            if (levels > 1 && row.texts("UpgradePrice").Count < levels - 1) report.Add(row, "UpgradePrice: a level has no price");
        }
    }

    [GeneratedRegex(@"\{\d+\}")]
    private static partial Regex Place();
}
