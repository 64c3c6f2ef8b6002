namespace Sandtable.Game;

/// <summary>
/// What a battle brings: stars, the next level, money, medals, people. All of it is in the profile before the first screen
/// tells of it, so that whoever leaves early loses nothing.
/// </summary>
public sealed class BattleOutcome
{
    public readonly bool isWin;

    /// <summary>The level had no star at this difficulty before.</summary>
    public readonly bool isFirstVictory;

    /// <summary>The star tasks that are done, and the medals that each has brought.</summary>
    public readonly bool[] mlevelTaskComplete = new bool[3];
    public readonly int[] starMedals = new int[3];

    public int mStarNum;

    /// <summary>As the table names them.</summary>
    public int tempaddmoney, tempaddmedal;

    /// <summary>Granted, with the passes' factors.</summary>
    public int AddMoney, AddMedal;

    /// <summary>Found by the first victories of a day.</summary>
    public int eggs;

    /// <summary>The unit type of the troop that the first won battle of a profile brings, and a level's general; -1 for none.</summary>
    public int freeTroop = ConstantData.invalid, general = ConstantData.invalid;

    private readonly BoardLogic m_board;
    private readonly LevelData m_level;
    private readonly CampType m_camp = Global.m_curSelectCamp;
    private readonly game_DiffcultMode m_mode = Global.m_diffMode;
    private readonly int m_index;

    /// <summary>Grants everything. The profile is yet to be saved.</summary>
    public BattleOutcome(BoardLogic board, LevelData level, bool win)
    {
        (m_board, m_level, isWin) = (board, level, win);
        m_index = GameConfigData.mLevelDatas[m_camp].IndexOf(level);
        Global.mLastFinishLevelWinState = isWin;
        PlayerData.CurWeatherType = WeatherType.wt_none;
        if (m_camp == CampType.campType_teach)
        {
            endTraining();
            return;
        }
        Global.LastFinishLevelId = level.mId;
        Global.mBeforeLevelFlushHighLevelId = PlayerData.getOpenLevel(m_camp);
        isFirstVictory = isWin && !Global.IsLevelPass(m_camp, level.mId, m_mode);
        if (isWin)
        {
            grantFirstTroop();
            grantGeneral();
        }
        gradeStars();
        if (isWin)
        {
            unlock();
            grantRewards();
            tellActivities();
        }
        if (Clock.Now > PlayerData.lastFirstFigthTime) PlayerData.lastFirstFigthTime = Clock.Now;
    }

    private void endTraining()
    {
        BattleReport.trained();
        SevenDayActivityManager.onPassTutorial();
        if (!isWin || PlayerData.mCompleteTeachLevel) return;
        PlayerData.mCompleteTeachLevel = true;
        new Price(medals: AddMedal = m_level.Xunzhang).payOut();
    }

    private void grantFirstTroop()
    {
        if (PlayerData.mIsTeachConscript) return;
        PlayerData.mIsTeachConscript = true;
        freeTroop = (int)Global.GetScatterParamValue(m_camp == CampType.campType_Axis ? ScatterParamType.free_unit_axis : ScatterParamType.free_unit_soviet);
        PlayerData.addSpecialTroop(m_camp, GameConfigData.mPiecesConfig[freeTroop].mName, freeTroop, 0);
        SevenDayActivityManager.onAddTroop();
        NewPlalyerTaskManager.onAddTroop();
    }

    /// <summary>Some levels bring a general when they are won while nothing beyond them is open.</summary>
    private void grantGeneral()
    {
        if (m_index != PlayerData.getOpenLevel(m_camp) || m_level.mGiftGeneral == ConstantData.invalid) return;
        general = m_level.mGiftGeneral;
        PlayerData.addGeneral(general);
        NewPlalyerTaskManager.onAddGeneral();
    }

    private void gradeStars()
    {
        int held = PlayerData.GetCurLevelStarNum(m_camp, m_level.mId, m_mode);
        for (int i = 0; i < 3; i++)
        {
            int place = (int)m_mode * 3 + i, taskId = m_level.mTaskIds[place];
            levelStarTast task = GameConfigData.mLevelTasks.GetValueOrDefault(taskId);
            mlevelTaskComplete[i] = m_board.checkTaskCompt(taskId, true) && (isWin || task.mType != (int)level_task.level_task_round);
            if (!isWin || !mlevelTaskComplete[i]) continue;
            mStarNum++;
            tempaddmedal += starMedals[i] = m_level.isEvent ? earnEventStar(i) : earnStar(i, place);
        }
        int now = PlayerData.GetCurLevelStarNum(m_camp, m_level.mId, m_mode);
        if (isWin && !m_level.isEvent && now > held) BattleReport.stars(now);
    }

    /// <summary>The medals for a star that was not held before.</summary>
    private int earnStar(int star, int place)
    {
        if (!PlayerData.UpdateStarNum(m_camp, m_index, star, m_mode)) return 0;
        SevenDayActivityManager.OnGetLevelStar(m_level.mId, m_mode, m_camp);
        return m_level.XunzhangBonus[place];
    }

    private int earnEventStar(int star)
    {
        bool isNew = (PlayerData.GetStarCountByLevelId(m_level.mId) & 1 << star) == 0;
        if (EventBattle.ofLevel(m_level.mId) is { } battle) PlayerData.SetStarCount(m_camp, star, battle.axis, battle.ussr);
        if (!isNew) return 0;
        BattleReport.eventStar(star + 1);
        return m_level.XunzhangBonus[star];
    }

    private void unlock()
    {
        if (m_index == PlayerData.getOpenLevel(m_camp) && Global.isInRealLevel())
        {
            Global.mIsFirstFlushLevel = true;
            PlayerData.addOpenLevel(m_camp);
            PlayerData.finishLevel(m_camp, m_index);
            BattleReport.opened(m_index);
        }
        if (PlayerData.getOpenMode(m_camp)[m_index] == (int)m_mode) PlayerData.addOpenMode(m_camp, m_index);
    }

    private void grantRewards()
    {
        tempaddmoney = m_level.getMoney(m_mode);
        (AddMoney, AddMedal) = (withPasses(tempaddmoney), withPasses(tempaddmedal));
        new Price(AddMedal, AddMoney).payOut();
    }

    /// <summary>Each factor cuts the fraction off before the next.</summary>
    private static int withPasses(int amount)
    {
        if (PlayerData.isBuyMonthlyCard()) amount = (int)(amount * 2f);
        return PlayerData.m_isVip ? (int)(amount * 1.5f) : amount;
    }

    private void tellActivities()
    {
        bool isSecond = m_level.mId == 102 && m_mode == game_DiffcultMode.game_DiffcultMode_easy;
        if (isSecond && !PlayerData.m_hasClickCommentNow && !PlayerData.m_hasClickNeverCom && !Global.mIsSecondLevelVictory)
            Global.mIsSecondLevelClickSettlement = true;
        SevenDayActivityManager.OnPassLevel(m_level.mId, m_mode, m_camp, m_board.mBoardData);
        NewPlalyerTaskManager.onPassLevel(m_board.mBoardData);
        Dictionary<int, int> kills = [], towns = [];
        count(0, m_board.CurKillNum);
        countOf(pieces_type.pieces_type_infantry, m_board.mCurKillBubingNum);
        countOf(pieces_type.pieces_type_armor, m_board.mCurKillZhanCheNum);
        countOf(pieces_type.pieces_type_Artillery, m_board.mCurKillHuoPaoNum);
        countOf(pieces_type.pieces_type_air, m_board.mCurKillAirNum);
        if (m_board.mCurOccpuyTownNum > 0) towns[600] = m_board.mCurOccpuyTownNum;
        PlayerData.UpdateTaskProgress(mStarNum == 3 ? [1] : [], kills, towns.Count > 0 ? towns : null);
        if (PlayerData.WinCanGetEggCount > 1 || !Global.IsEasterActivityStart) return;
        new Price(eggs: eggs = 50).payOut();
        PlayerData.WinCanGetEggCount++;

        void count(int key, int number)
        {
            if (number != 0) kills[key] = number;
        }
        void countOf(pieces_type type, int number) => count((int)Global.getMainPieceType(type), number);
    }
}
