using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>Does every id that a table names exist? -1, "null" and nothing stand for "none".</summary>
public static class KnownIds
{
    private static readonly (string Table, string Path, string Attributes, string Kind)[] References =
    [
        ("TypeGroup", "item", "previous zoc", "kind"),
        ("pieces", "Item", "Type load_unit stealth_in AntiStealthType movelimit", "kind"),
        ("pieces", "Item", "product death_unit", "unit"),
        ("pieces", "Item", "skill assistanceSkill ExtraSpecialSkill", "skill"),
        ("pieces", "Item", "countryId", "country"),
        ("pieces", "Item", "campId", "camp"),
        ("general", "Info", "skill deputySkill", "skill"),
        ("general", "Info", "country", "country"),
        ("general", "Info", "unlockshopIdx", "shop item"),
        ("skill", "Info", "selfType", "kind"),
        ("skill", "Info/Data", "PerformerType targetType", "kind"),
        ("product", "item/productType", "type", "kind"),
        ("product", "item/productType", "productList", "unit"),
        ("terrainAffect", "item", "id", "kind"),
        ("tech", "Group/Info", "needTechnology", "technology"),
        ("aiScience", "item", "value", "technology"),
        ("weather", "weather/effect", "paramPieceType", "kind"),
        ("shop", "Info", "slaveID", "shop item"),
        ("activity", "Info", "key", "shop item"),
        ("level", "Item", "taskIds", "star task"),
        ("level", "Item", "gameTeachTask", "star task"),
        ("level", "Item", "giftGeneral", "general"),
        ("level", "Item", "recommendUnit", "unit"),
        ("level", "Item", "AddType", "kind"),
        ("level", "Item", "unlockCondition", "level"),
        ("level", "Item", "endCinema", "dialogue"),
        ("Chapter", "Info/Item", "unlockCondition", "level"),
        ("EventLevel", "Item", "viewId", "view"),
        ("victoryevent", "Page", "id", "level"),
        ("battlebgdes", "Page", "id", "level"),
        ("BattleGift", "Group", "rewardGeneral", "general"),
    ];

    private static readonly string[] Technologies = ["kind", "unit", "skill"];

    public static void Check(Sources sources, Report report)
    {
        foreach ((string table, string path, string attributes, string kind) in References)
        {
            HashSet<int> known = Ids.Of(sources, kind);
            foreach (TableRow row in sources.Rows(table, path))
                foreach (string attribute in attributes.Split(' ')) Check(row, attribute, kind, known, report);
        }
        foreach (TableRow row in sources.Rows("tech", "Group/Info"))
        {
            string kind = Technologies[row.integer("type") - 1];
            Check(row, "relatedID", kind, Ids.Of(sources, kind), report);
        }
    }

    private static void Check(TableRow row, string attribute, string kind, HashSet<int> known, Report report)
    {
        if (row.optional(attribute) is null or "" or "null") return;
        foreach (string id in row.text(attribute).Split(',', '|'))
            if (row.toInteger(attribute, id) is not -1 and var number && !known.Contains(number))
                report.Add(row, $"{attribute}: there is no {kind} {id}");
    }
}
