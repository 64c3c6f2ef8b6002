using System.Collections;
using System.Reflection;

namespace Sandtable.Game.Tests;

/// <summary>A new run in a folder of its own, with small tables and a clock that stands still until it is moved.</summary>
public abstract class ProfileTest : IDisposable
{
    protected const CampType Axis = CampType.campType_Axis, Ussr = CampType.campType_Ussr;
    protected const game_DiffcultMode Easy = game_DiffcultMode.game_DiffcultMode_easy, Hard = game_DiffcultMode.game_DiffcultMode_hard;
    protected const int Rifles = 10, Tank = 11;

    protected readonly string Folder = Directory.CreateTempSubdirectory("profile").FullName;
    protected DateTime Now = new(2025, 3, 5, 9, 0, 0);

    protected ProfileTest()
    {
        Files.Own = Folder;
        Clock.Use(() => Now);
        Dice.Reset(1);
        newRun();
        Tables();
    }

    public void Dispose()
    {
        Files.Finish();
        newRun();
        clearTables();
        TestBattle.forgetTables();
        Files.Reset();
        Clock.Reset();
        Directory.Delete(Folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    /// <summary>What a new process would find: the disk as it is, and nothing in memory but the tables.</summary>
    protected static void newRun()
    {
        Files.Finish();
        (int[] count, int[] max) = (Global.m_levelCount, Global.m_maxLevel);
        Global.reset();
        (Global.m_levelCount, Global.m_maxLevel) = (count, max);
        Preferences.Reset();
        PlayerData.reset();
        SevenDayActivityManager.reset();
        NewPlalyerTaskManager.reset();
        BattlePassGiftManager.reset();
        RechargeActivityManager.reset();
        DailyGiftManager.reset();
        LateRewards.reset();
        LevelSaveManager.reset();
        AwakeningManager.Instance.ResetData();
    }

    private static void clearTables()
    {
        foreach (FieldInfo table in typeof(GameConfigData).GetFields())
            if (table.GetValue(null) is IDictionary map) map.Clear();
            else if (table.GetValue(null) is IList list) list.Clear();
        Global.m_levelCount = new int[3];
        Global.m_maxLevel = new int[3];
    }

    internal static void Tables()
    {
        clearTables();
        levels(Axis, main: [101, 102, 103], events: [901]);
        levels(CampType.campType_Allies, main: [201], events: []);
        levels(Ussr, main: [301, 302], events: [902]);
        for (int id = 0; id < 5; id++)
            GameConfigData.mGeneralDatas[id] = new GeneralData
            {
                m_idx = id, m_name = "General " + id, m_campCfgId = id % 2 == 0 ? 3 : 1, m_countryId = id, minLevel = 1, Price = 100,
                m_skillIds = [100, 101, 102], m_skillUnlockLevel = [1, 3, 5], mDeputySkillId = 200 + id, m_Ability_coe = [1, 1, 1, 1, 1],
            };
        foreach (int id in new[] { 100, 101, 102 })
            GameConfigData.mSkillConfig[id] = new SkillConfig { m_id = id, m_maxLv = 5, m_upgradePrice = [10, 20, 30, 40, 50] };
        for (int level = 0; level <= 50; level++)
        {
            GameConfigData.mGeneralExpData[level] = new GeneralExpInfo { m_id = level, m_nextExp = 100, m_totalExp = level * 100 };
            GameConfigData.mTroopExpData[level] =
                new TroopExpInfo { m_id = level, m_nextExp = level < 50 ? 50 : 99999, m_totalExp = level * 50, troopRecover = 1 };
        }
        kind(pieces_type.pieces_type_land, pieces_type.pieces_type_none, 1);
        kind(pieces_type.pieces_type_infantry, pieces_type.pieces_type_land, 0.5f);
        kind(pieces_type.pieces_type_armor, pieces_type.pieces_type_land, 0.5f);
        unit(Rifles, pieces_type.pieces_type_infantry, 3);
        unit(Tank, pieces_type.pieces_type_armor, 0);
        tuning(ScatterParamType.troop_level_factor, 0.01f);
        tuning(ScatterParamType.start_general_axis, 1);
        tuning(ScatterParamType.start_general_soviet, 2);
        tuning(ScatterParamType.awaken_attribute_add_general, 10);
        tuning(ScatterParamType.awaken_attribute_add_troop, 10);
        dailyTasks();
        GameConfigData.mNewPlayerTask[1] = new NewPlayerTask { mId = 1, mType = NewPlayerTaskType.ownGeneralCount, TargetValue = 3, mIsCanReview = true };
        GameConfigData.mNewPlayerTask[2] = new NewPlayerTask { mId = 2, mType = NewPlayerTaskType.upGradeTroop, TargetValue = 2 };
        GameConfigData.mSevenDayConfig[101] =
            new SevenDayTaskConfig { mId = 101, mDay = 1, mType = SevenDayTaskType.SevenDayTaskType_generalNum, TargetValue = 2 };
        GameConfigData.mSevenDayConfig[201] =
            new SevenDayTaskConfig { mId = 201, mDay = 2, mType = SevenDayTaskType.SevenDayTaskType_generalNum, TargetValue = 2 };
        foreach (int id in new[] { 50, 51, 52 }) GameConfigData.mShopData[id] = new ShopData { m_id = id, mIsDailyGift = true };
        GameConfigData.mShopData[120] = new ShopData { m_id = 120, m_kind = OfferKind.honour };
    }

    private static void dailyTasks()
    {
        daily(1, TaskType.type_Ads, 0, 1);
        daily(2, TaskType.type_Chongzhi, 0, 1);
        daily(6, TaskType.type_turnToFacebook, 0, 1);
        for (int level = 1; level <= 3; level++)
            for (int i = 0; i < 5; i++) daily(level * 10 + i, TaskType.type_KillPieces, level, 20);
    }

    protected static void daily(int id, TaskType type, int level, int need, int unit = 0) =>
        GameConfigData.mDailyTaskConfig[id] =
            new DailyTaskConfig { m_id = id, m_tasktype = type, m_level = [level], m_needValue = need, m_needUnitType = unit };

    private static void levels(CampType camp, int[] main, int[] events)
    {
        GameConfigData.mLevelDatas[camp] = [.. main.Concat(events).Select((id, i) => new LevelData
        {
            mId = id, mCampType = camp, ChapterId = id / 100 * 100 + 1, mPrefab = $"Levels/Level_{(camp == Axis ? "Ger" : "SU")}_{id}",
            m_lastId = i < main.Length ? -1 : 1, m_realLevel = i,
        })];
        Global.m_levelCount[(int)camp - 1] = main.Length + events.Length;
        Global.m_maxLevel[(int)camp - 1] = main.Length;
    }

    private static void kind(pieces_type type, pieces_type above, float recover) =>
        GameConfigData.mTypechian[type] = new PTypechian { type = type, previous = above, RecoverType = recover };

    private static void unit(int id, pieces_type type, int level) => GameConfigData.mPiecesConfig[id] = new PiecesConfig
    {
        mIdx = id, mType = type, mName = "Unit " + id, mHp = 100, mDamage = 50, mDefense = 20, troopMinLevel = level,
        m_campCfgId = 1, m_upgradeMoneyBase = 2, extraSpecialSkill = -1,
    };

    private static void tuning(ScatterParamType id, float value) =>
        GameConfigData.mScatterParamConfig[(int)id] = new ScatterParamData { mParamType = id, mParamValue = value };
}
