namespace Sandtable.Game;

public static partial class GameXmlLoader
{
    public static void ParserGeneralData(OrderedDictionary<int, GeneralData> table)
    {
        table.Clear();
        foreach (TableRow row in translatedRows("general", "General", "Info"))
        {
            GeneralData general = new()
            {
                m_idx = row.integer("ID"),
                m_Shopid = row.integer("unlockshopIdx"),
                m_name = row.text("name"),
                m_describ = row.text("describe"),
                m_canBuy = row.integer("buyable") == 1,
                Price = row.integer("price"),
                m_icon = row.text("icon"),
                m_campCfgId = row.integer("camp"),
                m_countryId = row.integer("country"),
                upgradePrice = (int)(row.number("price_upgrade") * 100),
                m_Ability = [.. abilities.Select(letter => row.integer("value" + letter))],
                m_Ability_coe = [.. abilities.Select(letter => row.number($"value{letter}_coe"))],
                m_skillIds = twoOrMore(row, "skill"),
                m_skillUnlockLevel = twoOrMore(row, "skillUnlock"),
                full_name = row.text("fullname"),
                liftTime = row.text("lifetime"),
                desDic = readLife(row),
                mDeputySkillId = row.integer("deputySkill"),
                minLevel = row.integer("minlevel"),
                multipleUnlock = row.integer("multipleUnlock"),
                getFromActivity = row.integer("getfromactivity"),
            };
            row.add(table, general.m_idx, general);
        }
    }

    public static void ParserExpData(OrderedDictionary<int, GeneralExpInfo> generals, OrderedDictionary<int, TroopExpInfo> troops)
    {
        generals.Clear();
        troops.Clear();
        foreach (TableRow row in rows("exp", "Inset", "Item"))
        {
            int level = row.integer("id");
            if (level <= ConstantData.m_generalMaxLv)
                row.add(generals, level, new GeneralExpInfo
                {
                    m_id = level,
                    m_nextExp = row.integer("generalNext"),
                    m_totalExp = row.integer("generalTotal"),
                });
            if (level <= ConstantData.m_troopMaxLv)
                row.add(troops, level, new TroopExpInfo
                {
                    m_id = level,
                    m_nextExp = row.integer("troopNext"),
                    m_totalExp = row.integer("troopTotal"),
                    m_troopAdd = row.number("troopAdd"),
                    troopRecover = row.text("troopRecover") == "" ? 0 : row.number("troopRecover"),
                });
        }
    }

    private const string abilities = "ABCDE";

    /// <summary>A single id stands for "no skills".</summary>
    private static List<int>? twoOrMore(TableRow row, string attribute) =>
        row.text(attribute).Contains(',') ? row.integers(attribute) : null;

    private static OrderedDictionary<string, string>? readLife(TableRow row)
    {
        string[] stations = row.text("describe").Split('@');
        if (!stations[0].Contains('#')) return null;
        OrderedDictionary<string, string> life = [];
        foreach (string station in stations)
        {
            string[] parts = row.parts("describe", station, '#', 2);
            if (!life.TryAdd(parts[0], parts[1])) throw row.fail("describe", $"names \"{parts[0]}\" twice");
        }
        return life;
    }
}
