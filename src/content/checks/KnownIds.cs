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
        ("EventLevel", "Item", "level", "level"),
        ("EventLevel", "Item", "troop", "unit"),
        ("victoryevent", "Page", "id", "level"),
        ("battlebgdes", "Page", "id", "level"),
        ("BattleGift", "Group", "rewardGeneral", "general"),
        ("BattleGift", "Group", "rowOffer levelsOffer", "shop item"),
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

    /// <summary>The ids of one kind that any table names.</summary>
    public static IEnumerable<int> Named(Sources sources, string kind)
    {
        foreach ((string table, string path, string attributes, string _) in References.Where(one => one.Kind == kind))
            foreach (TableRow row in sources.Rows(table, path))
                foreach (string attribute in attributes.Split(' '))
                    foreach (int id in IdsIn(row, attribute)) yield return id;
        foreach (TableRow row in sources.Rows("tech", "Group/Info").Where(row => Technologies[row.integer("type") - 1] == kind))
            foreach (int id in IdsIn(row, "relatedID")) yield return id;
    }

    private static IEnumerable<int> IdsIn(TableRow row, string attribute) => row.optional(attribute) is null or "" or "null" ? []
        : row.text(attribute).Split(',', '|').Select(id => row.toInteger(attribute, id));

    private static void Check(TableRow row, string attribute, string kind, HashSet<int> known, Report report)
    {
        foreach (int id in IdsIn(row, attribute))
            if (id != -1 && !known.Contains(id)) report.Add(row, $"{attribute}: there is no {kind} {id}");
    }
}
