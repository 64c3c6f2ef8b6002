/*
 * Loads the configuration tables and texts of one language in two phases, so that a failed read
 * leaves the tables in use as they were. ParserConfig takes the player's language and calls the
 * public readTables, which has the private overload parse into fresh dictionaries, then reads the
 * texts, and only then runs the returned steps that refill the tables in GameConfigData. What is
 * not held back this way, such as the language code and the level counts, is remembered beforehand
 * and put back on an exception.
 */
namespace Sandtable.Game;

public static partial class GameLoader
{
    /// <summary>Reads texts and tables in the player's language.</summary>
    public static void ParserConfig()
    {
        string languageCode = Language.getLanguageCode();
        Words.IsChinese = languageCode == "zh_CN";
        // The texts go in as a callback, so that they are read once the tables have parsed but
        // before one is replaced; for zh_CN the path is xmlData/msg_zh_CN.
        try { readTables(languageCode, () => Msg.init("xmlData/msg_" + languageCode)); }
        catch (Exception problem)
        {
            // By now readTables has put back what it remembered; the rethrow keeps the caller from
            // going on as if loading had worked.
            StartProblem.show(problem);
            throw;
        }
        Words.IsChinese = languageCode == "zh_CN";
        Words.Flush();
    }

    /// <summary>
    /// Reads every table of a language, at the start and whenever the player chooses another.
    /// All or nothing: when a table or the texts are broken, what was there before stays.
    /// </summary>
    public static void readTables(string languageCode, Action readTexts)
    {
        (string language, int[] maxLevel, int[] levelCount) = (GameXmlLoader.m_languageCode, Global.m_maxLevel, Global.m_levelCount);
        // The entries are copied because the rollback refills this same list object. The two level
        // arrays above are held by reference only, so putting them back works as long as readers
        // assign new arrays instead of writing into the old ones.
        SevenDayTaskConfig[] milestones = [.. GameConfigData.mSevenDayRewards];
        try
        {
            GameXmlLoader.m_languageCode = languageCode;
            List<Action> takeOver = readTables();
            readTexts();
            // Nothing is parsed from here on: the steps only clear and add records already read,
            // so a broken table has thrown before the first live one is emptied.
            foreach (Action table in takeOver) table();
        }
        catch
        {
            (GameXmlLoader.m_languageCode, Global.m_maxLevel, Global.m_levelCount) = (language, maxLevel, levelCount);
            GameConfigData.mSevenDayRewards.Clear();
            GameConfigData.mSevenDayRewards.AddRange(milestones);
            throw;
        }
    }

    /// <summary>Reads every table beside the one in use; the steps returned put them in its place.</summary>
    private static List<Action> readTables()
    {
        // A reader that looks into another of these tables during this pass still finds its old
        // contents, since the steps run only after the last reader.
        List<Action> takeOver = [];
        read(GameConfigData.mPiecesConfig, GameXmlLoader.paserPiecesConfig);
        read(GameConfigData.mLevelDatas, GameXmlLoader.ParserLevelData);
        read(GameConfigData.mLevelTasks, GameXmlLoader.ParserLevelTask);
        read(GameConfigData.mGeneralDatas, GameXmlLoader.ParserGeneralData);
        read(GameConfigData.mCiname, GameXmlLoader.ParserCinemaData);
        read(GameConfigData.mCampConfig, GameXmlLoader.ParserCampConfigData);
        read(GameConfigData.mProductConfig, GameXmlLoader.ParserProductConfig);
        read(GameConfigData.mMedalData, GameXmlLoader.ParserMedalData);
        List<int> locked = [];
        readBoth(GameConfigData.mScienceData, GameConfigData.mScienceGroup, (sciences, groups) => GameXmlLoader.ParserScienceData(sciences, groups, locked));
        // The locked pieces are a plain list, which read cannot take, so they get a step of their
        // own, queued behind the refills of the two science tables.
        takeOver.Add(() =>
        {
            GameConfigData.mLockPiecesList.Clear();
            GameConfigData.mLockPiecesList.AddRange(locked);
        });
        read(GameConfigData.mHelpData, GameXmlLoader.ParserHelpData);
        read(GameConfigData.mShopData, GameXmlLoader.ParserShopData);
        read(GameConfigData.mDailyReward, GameXmlLoader.ParserDailyRewardData);
        read(GameConfigData.mMonthlyCardConfig, GameXmlLoader.ParserMonthlyCardRewardData);
        readBoth(GameConfigData.mGeneralExpData, GameConfigData.mTroopExpData, GameXmlLoader.ParserExpData);
        read(GameConfigData.mTerrainAffect, GameXmlLoader.ParserTerrainAffectData);
        read(GameConfigData.mSkillConfig, GameXmlLoader.ParserSkillConfigData);
        read(GameConfigData.mStarGiftConfig, GameXmlLoader.ParserStarGift);
        read(GameConfigData.mDailyTaskConfig, GameXmlLoader.ParserDailyTask);
        read(GameConfigData.mSevenDayConfig, GameXmlLoader.ParserSevenDayTask);
        read(GameConfigData.mAiScienceConfig, GameXmlLoader.ParserAiScienceConfig);
        read(GameConfigData.mScatterParamConfig, GameXmlLoader.ParserScatterParamConfig);
        read(GameConfigData.mWeatherConfig, GameXmlLoader.ParserWeatherConfig);
        read(GameConfigData.mVictoryeventConfig, GameXmlLoader.VictoryeventConfig);
        read(GameConfigData.levelBackgroundInformation, GameXmlLoader.ParserLevelBackgroundInformation);
        read(GameConfigData.mNewPlayerTask, GameXmlLoader.ParserNewPlayerTask);
        read(GameConfigData.mActivityConfig, GameXmlLoader.ParserActivityConfig);
        read(GameConfigData.mHonorConfig, GameXmlLoader.ParserHonorConfig);
        read(GameConfigData.mMedalPackChest, GameXmlLoader.ParserMedalPackChest);
        read(GameConfigData.mEventLevel, GameXmlLoader.ParserEventLevelConfig);
        read(GameConfigData.mGiftCodeData, GameXmlLoader.ParserGiftCodeData);
        read(GameConfigData.rechargeActivityDatas, GameXmlLoader.ParserRechargeActivityData);
        read(GameConfigData.attributeBuffDatas, GameXmlLoader.ParserAttributeBuffData);
        read(GameConfigData.mBattlePassConfig, GameXmlLoader.ParserBattlePassConfig);
        read(GameConfigData.mBattlePassMissionConfig, GameXmlLoader.ParserBattlePassMissionConfig);
        read(GameConfigData.TipsDatas, GameXmlLoader.ParserTipsData);
        read(GameConfigData.ChapterDatas, GameXmlLoader.ParserChapterData);
        return takeOver;

        void read<K, V>(OrderedDictionary<K, V> table, Action<OrderedDictionary<K, V>> reader) where K : notnull
        {
            OrderedDictionary<K, V> fresh = [];
            // The reader runs at once, and its exception ends the whole pass; only the refill
            // waits.
            reader(fresh);
            takeOver.Add(() => refill(table, fresh));
        }

        void readBoth<V, W>(OrderedDictionary<int, V> one, OrderedDictionary<int, W> other, Action<OrderedDictionary<int, V>, OrderedDictionary<int, W>> reader)
        {
            OrderedDictionary<int, V> freshOne = [];
            OrderedDictionary<int, W> freshOther = [];
            reader(freshOne, freshOther);
            takeOver.Add(() => refill(one, freshOne));
            takeOver.Add(() => refill(other, freshOther));
        }
    }

    /// <summary>The table object stays the same: others hold on to it.</summary>
    private static void refill<K, V>(OrderedDictionary<K, V> table, OrderedDictionary<K, V> fresh) where K : notnull
    {
        table.Clear();
        // Records pass over by reference and in the order they were read. Add throws on a repeated
        // key, but fresh holds each key once.
        foreach ((K key, V record) in fresh) table.Add(key, record);
    }
}
