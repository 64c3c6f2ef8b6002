/*
 * Reads the numbers that tune the battle: technologies for the player and the AI, scatter, weather
 * and attribute buffs. Technologies are the involved case: ParserScienceData walks groups and
 * their entries, readScience builds each entry, and the result goes both into its group and into a
 * table across all groups. On the way it notes in the caller's list which units start out locked.
 * The other readers turn one file into one table, with weather also collecting its effects.
 */
namespace Sandtable.Game;

public static partial class GameXmlLoader
{
    /// <summary>The list of locked units is only added to: a second reading names them again, which changes no answer.</summary>
    public static void ParserScienceData(OrderedDictionary<int, ScienceData> sciences, OrderedDictionary<int, ScienceGroup> groups, List<int>? lockedPieces)
    {
        // Both tables are emptied together, since the groups hold the same technologies that the
        // first table lists by id.
        sciences.Clear();
        groups.Clear();
        foreach (TableRow groupRow in translatedRows("tech", "Tech", "Group"))
        {
            ScienceGroup group = new()
            {
                m_id = groupRow.integer("ID"),
                m_name = groupRow.text("groupName"),
                m_icon = groupRow.text("groupIcon"),
                m_type = groupRow.integer("groupType"),
                m_camp = groupRow.integer("camp"),
                m_unLockMission = groupRow.integer("unlockMission"),
            };
            // The group is stored before its technologies are read; they are added to its list
            // afterwards, so a failure among them leaves a partly filled group in the table.
            groupRow.add(groups, group.m_id, group);
            foreach (TableRow row in groupRow.children("Info"))
            {
                ScienceData science = readScience(row, group.m_id);
                // The first related id always exists, because integers fails on an empty value. A
                // caller that does not need the locked units passes null, and the step is skipped.
                if (science.m_type == ScienceType.type_unlock) lockedPieces?.Add(science.m_relatedID[0]);
                group.m_sicienceDatas.Add(science);
                // One table serves all groups, so an id may not return even in another group.
                row.add(sciences, science.m_id, science);
            }
        }
    }

    public static void ParserAiScienceConfig(OrderedDictionary<int, AiScienceConfig> table)
    {
        table.Clear();
        // An empty value gives an AI entry with no technologies, not null.
        foreach (TableRow row in rows("aiScience", "aiScience", "item"))
            row.add(table, row.integer("id"), new AiScienceConfig
            {
                mId = row.integer("id"),
                mScienceIdList = row.integersOrNone("value") ?? [],
            });
    }

    public static void ParserScatterParamConfig(OrderedDictionary<int, ScatterParamData> table)
    {
        table.Clear();
        // The id serves twice, as the key and, cast, as the kind of parameter; the cast does not
        // test that such a kind exists.
        foreach (TableRow row in rows("scatterParam", "scatterParam", "param"))
            row.add(table, row.integer("id"), new ScatterParamData
            {
                mParamType = (ScatterParamType)row.integer("id"),
                mParamValue = row.number("value"),
            });
    }

    public static void ParserWeatherConfig(OrderedDictionary<WeatherType, Weather> table)
    {
        table.Clear();
        // The kind of weather is the key, so each can be described once. Its effects go into a
        // list in file order, and their ids are not tested for repeats.
        foreach (TableRow row in translatedRows("weather", "weathers", "weather"))
        {
            Weather weather = new()
            {
                weatherType = (WeatherType)row.integer("ID"),
                mName = row.text("des"),
                mPrefab = row.text("prefabPath"),
                mIcon = row.text("icon"),
                alarmTurn = row.integer("alarmTurn"),
                alarmDesc = row.text("alarmDesc"),
                planeProtectAI = row.integer("planeProtectAI"),
            };
            foreach (TableRow effect in row.children("effect"))
                weather.mWeatherEffects.Add(new WeatherEffect
                {
                    mId = effect.integer("id"),
                    mWeatherEffectType = (WeatherEffectType)effect.integer("type"),
                    mPieceType = effect.integer("paramPieceType"),
                    mValue = effect.integer("paramValue"),
                    mDes = effect.text("des"),
                });
            row.add(table, weather.weatherType, weather);
        }
    }

    public static void ParserAttributeBuffData(OrderedDictionary<int, AttributeBuffData> table)
    {
        table.Clear();
        // An empty valueUp means 0, though the attribute must be there. canRemove is true only for
        // exactly "1".
        foreach (TableRow row in rows("AttributeBuff", "Buff", "Info"))
            row.add(table, row.integer("id"), new AttributeBuffData
            {
                id = row.integer("id"),
                buffName = row.text("name"),
                maxStack = row.integer("maxStack"),
                canRemove = row.text("canRemove") == "1",
                attributeType = (EAttribute)row.integer("attributeType"),
                valueType = (valueType)row.integer("valueType"),
                valueNum = row.integer("valueNum"),
                valueUp = row.integer("valueUp", whenEmpty: 0),
            });
    }

    /// <summary>
    /// The group id comes from the enclosing element, as the row does not carry it. An entry
    /// without needTechnology gets -1 as its predecessor.
    /// </summary>
    private static ScienceData readScience(TableRow row, int groupId)
    {
        ScienceData science = new()
        {
            m_id = row.integer("ID"),
            m_name = row.text("name"),
            m_describ = row.text("describe"),
            m_icon = row.text("icon"),
            m_campType = (CampType)row.integer("camp"),
            m_type = (ScienceType)row.integer("type"),
            m_relatedID = row.integers("relatedID"),
            m_needPoint = row.integer("needPoint"),
            m_preId = row.optionalInteger("needTechnology", otherwise: -1),
            m_groupId = groupId,
        };
        // The type decides which attributes are read: a base technology needs attribute and value,
        // any other needs unitType.
        if (science.m_type == ScienceType.type_base)
        {
            science.m_attributeType = (Effect_Attribut)row.integer("attribute");
            science.m_Value = row.number("value");
        }
        else
        {
            science.m_unitType = row.integer("unitType");
            // This is only a starting value, which a positive point cost below replaces.
            science.m_page = ScienceBasePage.page_none;
        }
        List<int> points = row.integers("technologyPoint");
        // The position of the first number above zero is the page, and the number is its cost:
        // "0,3,0" gives page 1 and 3 points. If none is positive, FindIndex returns -1 and the
        // page and points stay as they were.
        int page = points.FindIndex(point => point > 0);
        if (page >= 0) (science.m_page, science.m_techlogyPoint) = ((ScienceBasePage)page, points[page]);
        // Cash comes first, then medals: "500,20" costs 500 and 20. A single number fails, so a
        // free part must be written as 0.
        string[] cost = row.parts("cost", row.text("cost"), ',', 2);
        science.m_costCash = row.toInteger("cost", cost[0]);
        science.m_costMedal = row.toInteger("cost", cost[1]);
        return science;
    }
}
