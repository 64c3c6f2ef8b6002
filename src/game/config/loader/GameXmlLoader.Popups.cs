/*
 * Fills the table of popup rules from the translated popup file and returns the two limits that
 * stand on the element around them. PaserXmlConfig builds one record for each item, with group for
 * an attribute that holds a single set of key=value pairs and groups for one that holds several
 * sets. Conditions and limits should have one set for each entry, so the counts are compared
 * before a record is stored.
 */
namespace Sandtable.Game;

public static partial class GameXmlLoader
{
    /// <summary>The rules, with how many popups of the shared budget may be shown in how many days.</summary>
    public static (int shareCount, int shareDayLimit) PaserXmlConfig(OrderedDictionary<int, PopupConfigData> table)
    {
        table.Clear();
        // Only the first info element is used, and a file without one throws here.
        TableRow info = translatedRows("popupConfig_ios", "Config", "info").First();
        foreach (TableRow row in info.children("item"))
        {
            PopupConfigData rule = new()
            {
                mId = row.integer("Id"),
                m_trigger = (popup_trigger)row.integer("trigger"),
                m_triggerParam = group(row, "triggerParam"),
                m_condition = [.. (row.integersOrNone("condition") ?? []).Select(one => (popup_condition)one)],
                m_conditionUseType = (popup_conditionUseType)row.integer("conditionUseType"),
                m_limit = [.. (row.integersOrNone("limit") ?? []).Select(one => (popup_limit)one)],
                m_content = (popup_content)row.integer("content"),
                m_contentParam = group(row, "contentParam"),
                m_exclusive = (popup_exclusive)row.integer("exclusive"),
                m_exclusiveParam = group(row, "exclusiveParam"),
                mRate = row.integer("rate"),
            };
            // An item without conditions may leave out conditionParam altogether, since groups
            // would fail on a missing attribute.
            if (rule.m_condition.Count > 0) rule.m_conditionParams = groups(row, "conditionParam");
            if (rule.m_limit.Count > 0) rule.m_limitParam = groups(row, "limitParam");
            // Conditions "1,4" with the single set "a=1" count 2 against 1: that is logged, and
            // the rule still enters the table.
            if (rule.m_conditionParams.Count != rule.m_condition.Count)
                Log.Error("parser popupConfig error case arrs.Length != pcf.m_condition.Count id=" + rule.mId);
            if (rule.m_limitParam.Count != rule.m_limit.Count) Log.Error("parser popupConfig error case arrs.Length != pcf.limit.Count id=" + rule.mId);
            row.add(table, rule.mId, rule);
        }
        return (info.integer("shareCount"), info.integer("shareDayLimit"));
    }

    private static Dictionary<string, string> group(TableRow row, string attribute) =>
        row.text(attribute) is { Length: > 0 } value ? row.pairs(attribute, value, text => text) : [];

    /// <summary>
    /// Commas part the sets and bars the pairs within one: "a=1|b=2,c=3" gives two dictionaries.
    /// </summary>
    private static List<Dictionary<string, string>> groups(TableRow row, string attribute) =>
        [.. row.texts(attribute).Select(piece => row.pairs(attribute, piece, text => text))];
}
