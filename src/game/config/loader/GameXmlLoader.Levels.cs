namespace Sandtable.Game;

public static partial class GameXmlLoader
{
    /// <summary>
    /// The player's progress is stored by position in these lists, and the lengths that this reader sets
    /// decide how much of it is read back. A table without levels would wipe it, so it counts as broken.
    /// </summary>
    public static void ParserLevelData(OrderedDictionary<CampType, List<LevelData>> table)
    {
        table.Clear();
        int[] mainLine = new int[3], all = new int[3];
        foreach (TableRow row in translatedRows("level", "Levels", "Item"))
        {
            LevelData level = readLevel(row);
            if (!table.TryGetValue(level.mCampType, out List<LevelData>? camp)) table.Add(level.mCampType, camp = []);
            camp.Add(level);
            if (level.mCampType is < CampType.campType_Axis or > CampType.campType_Ussr) continue;
            all[(int)level.mCampType - 1]++;
            if (level.m_lastId < 0) mainLine[(int)level.mCampType - 1]++;
        }
        if (table.Count == 0) throw new TableException($"xmlData/{m_languageCode}/level.xml: error: there are no levels");
        GameConfigData.mMaxLevel = mainLine;
        GameConfigData.mLevelCount = all;
    }

    public static void ParserLevelTask(OrderedDictionary<int, levelStarTast> table)
    {
        table.Clear();
        foreach (TableRow row in translatedRows("levelTask", "Tasks", "Item"))
            row.add(table, row.integer("id"), new levelStarTast
            {
                mId = row.integer("id"),
                mDescrib = row.text("describ"),
                mType = row.integer("type"),
                mValue = [.. row.integers("value")],
            });
    }

    public static void ParserChapterData(OrderedDictionary<int, ChapterData> table)
    {
        table.Clear();
        foreach (TableRow camp in translatedRows("Chapter", "Chapter", "Info"))
            foreach (TableRow row in camp.children("Item"))
                row.add(table, row.integer("idChapter"), new ChapterData
                {
                    Id = camp.integer("id"),
                    CampId = camp.integer("camp"),
                    ChapterId = row.integer("idChapter"),
                    Weight = row.integer("weight"),
                    ShowNum = row.text("showNum"),
                    Name = row.text("name"),
                    UnlockCondition = row.integer("unlockCondition"),
                    Available = row.integer("available"),
                    PicLabel = row.text("picLabel"),
                    PicMap = row.text("picMap"),
                    Bgm = row.text("bgm"),
                });
    }

    public static void ParserEventLevelConfig(OrderedDictionary<int, EventLevelConfig> table)
    {
        table.Clear();
        foreach (TableRow row in translatedRows("EventLevel", "EventLevel", "Item"))
        {
            EventLevelConfig entrance = new()
            {
                mId = row.integer("id"),
                mTitleName = row.text("titleName"),
                mCoverPath = row.text("coverPath"),
                mLockCoverPath = row.text("lockCoverPath"),
                mViewId = row.integer("viewId"),
                mCamp = row.integer("camp"),
                mLevelId = row.optionalInteger("level", -1),
                mTroopId = row.optionalInteger("troop", -1),
                mReportedAs = row.optionalInteger("reportedAs", 0),
                mCanUnlock = row.integer("canUnlock"),
            };
            foreach (string piece in row.texts("unlockCondition"))
            {
                string[] pair = row.parts("unlockCondition", piece, '=', 2);
                entrance.mUnlockConditions.Add(new EventLevelCondition { conditionKey = pair[0], conditionValue = pair[1] });
            }
            row.add(table, entrance.mId, entrance);
        }
    }

    private static LevelData readLevel(TableRow row)
    {
        LevelData level = new()
        {
            mId = row.integer("id"),
            mCampType = (CampType)row.integer("camp"),
            mName = row.text("name"),
            mMoney = row.integers("gold"),
            XunzhangBonus = row.integers("diamond"),
            m_maxUnit = row.integer("maxunit"),
            mEndCinema = row.integer("endCinema"),
            mTaskIds = row.integers("taskIds"),
            mIcon = row.text("icon"),
            mDescrib = row.text("describ"),
            mPrefab = row.text("prefab"),
            m_RecommendUnit = row.text("recommendUnit") is { Length: > 0 } units ? units : null,
            mMusic = row.text("bgmusic"),
            m_lastId = row.integer("lastId"),
            m_realLevel = row.integer("realLevel"),
            mAddTroopType = row.integers("AddType"),
            mOpenCountry = row.integer("openCountry"),
            m_startInsetIdx = row.integer("startInsetIdx"),
            m_endInsetIdx = row.integer("endInsetIdx"),
            m_GameTeachTask = row.optionalIntegers("gameTeachTask"),
            mWeatherType = (WeatherType)row.integer("Weather"),
            mTroopNum = row.integer("TroopNum"),
            mGiftGeneral = row.integer("giftGeneral"),
            mIconType = row.integer("iconType"),
            isEvent = row.integer("isEvent") == 1,
            ChapterId = row.integer("chapter"),
            ShowNum = row.text("showNum"),
            place = row.optional("place") ?? "",
            UnlockCondition = row.integer("unlockCondition"),
            IndexInChapter = row.integer("idinchapter"),
        };
        level.Xunzhang = level.XunzhangBonus[^1];
        if (level.mMoney!.Count > 3) throw row.fail("gold", "has more than three values");
        List<int> population = row.integers("population");
        if (population.Count > 3) throw row.fail("population", "has more than three values");
        population.CopyTo(level.m_population);
        string[] facing = row.parts("flipx", row.text("flipx"), ',', 2);
        level.mPlayerUnitInitDir = row.toInteger("flipx", facing[0]);
        level.mEnemyUnitInitDir = row.toInteger("flipx", facing[1]);
        if (row.text("iconPosition").Split(',') is [string x, string y, ..])
            (level.mIconPosX, level.mIconPosY) = (row.toInteger("iconPosition", x), row.toInteger("iconPosition", y));
        readWeatherPlan(row, level);
        return level;
    }

    /// <summary>Pieces such as "weather=11,turn=2|4", between semicolons.</summary>
    private static void readWeatherPlan(TableRow row, LevelData level)
    {
        const string name = "weatherControl";
        if (row.text(name) == "") return;
        foreach (string piece in row.text(name).Split(';'))
        {
            string[] parts = row.parts(name, piece, ',', 2);
            string[] turns = row.parts(name, parts[1].Replace("turn=", ""), '|', 2);
            level.mWeatherList.Add((WeatherType)row.toInteger(name, parts[0].Replace("weather=", "")));
            level.mTurnMin.Add(row.toInteger(name, turns[0]));
            level.mTurnMax.Add(row.toInteger(name, turns[1]));
        }
    }
}
