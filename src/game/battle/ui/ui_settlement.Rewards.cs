namespace Sandtable.Game;

/// <summary>What a battle brings: stars, the next level, money, medals, people.</summary>
public sealed partial class ui_settlement
{
    /// <summary>Granted, with the passes' factors.</summary>
    public int AddMoney, AddMedal;

    /// <summary>As the reward row names them.</summary>
    public int tempaddmoney, tempaddmedal;

    /// <summary>The first won battle of a profile brings a troop for nothing.</summary>
    private void grantFirstTroop()
    {
        if (PlayerData.mIsTeachConscript) return;
        PlayerData.mIsTeachConscript = teachTroop = true;
        PlayerData.addSpecialTroop(mCurCampType, GameConfigData.mPiecesConfig[freeTroop].mName, freeTroop, 0);
        SevenDayActivityManager.onAddTroop();
        NewPlalyerTaskManager.onAddTroop();
        PlayerData.saveToFile();
    }

    private int freeTroop => (int)Global.GetScatterParamValue(mCurCampType == CampType.campType_Axis ? ScatterParamType.free_unit_axis : ScatterParamType.free_unit_soviet);

    /// <summary>Some levels bring a general when they are won while nothing beyond them is open.</summary>
    private void grantGeneral()
    {
        int general = level.mGiftGeneral;
        if (levelIndex != PlayerData.getOpenLevel(mCurCampType) || general == ConstantData.invalid) return;
        showReward(RewardType.TYPE_GENERAL, general);
        PlayerData.addGeneral(general);
        NewPlalyerTaskManager.onAddGeneral();
        PlayerData.saveToFile();
    }

    private static void showReward(RewardType type, int id) =>
        ui_itemGet.showDialog(new uiParam().PutObjectValue("rewardItems", new List<RewardItemData> { new(type, id.ToString(), 1) }));

    private void gradeStars()
    {
        int difficulty = (int)mCurDiffMode, held = PlayerData.GetCurLevelStarNum(mCurCampType, curFightLevelId, mCurDiffMode);
        for (int i = 0; i < 3; i++)
        {
            int place = difficulty * 3 + i, taskId = level.mTaskIds[place];
            levelStarTast task = GameConfigData.mLevelTasks.GetValueOrDefault(taskId);
            bool done = mBoardLogic.checkTaskCompt(taskId, true) && (isWin || task.mType != (int)level_task.level_task_round);
            mlevelTaskComplete[i] = done;
            Node row = mCurSettle.Find("bg_levelStar/content")!.Children[i];
            row.Find<Text>("txt_level").Content = task.mDescrib ?? "";
            row.Find<Image>("star").Picture = "UI/common/settle/set_ratingstar_0" + (done ? 1 : 2);
            if (!isWin || !done) continue;
            mStarNum++;
            int bonus = level.isEvent ? earnEventStar(i) : earnStar(i, place);
            tempaddmedal += bonus;
            row.Find("bonus")!.Active = bonus > 0;
            row.Find<Text>("bonus/num").Content = "+" + bonus;
        }
        int now = PlayerData.GetCurLevelStarNum(mCurCampType, curFightLevelId, mCurDiffMode);
        if (isWin && !level.isEvent && now > held) BattleReport.stars(now);
    }

    /// <summary>The medals for a star that was not held before.</summary>
    private int earnStar(int star, int place)
    {
        if (!PlayerData.UpdateStarNum(mCurCampType, levelIndex, star, mCurDiffMode)) return 0;
        SevenDayActivityManager.OnGetLevelStar(curFightLevelId, mCurDiffMode, mCurCampType);
        return level.XunzhangBonus[place];
    }

    private int earnEventStar(int star)
    {
        bool isNew = (PlayerData.GetStarCountByLevelId(curFightLevelId) & 1 << star) == 0;
        (int axis, int ussr) = curFightLevelId switch
        {
            Global.de_annLevelID or Global.su_annLevelID => (Global.de_annLevelID, Global.su_annLevelID),
            Global.de_chriLevelID or Global.su_chriLevelID => (Global.de_chriLevelID, Global.su_chriLevelID),
            Global.de_kurskLevelID or Global.su_kurskLevelID => (Global.de_kurskLevelID, Global.su_kurskLevelID),
            Global.de_kollaaLevelID or Global.su_kollaaLevelID => (Global.de_kollaaLevelID, Global.su_kollaaLevelID),
            _ => (-1, -1),
        };
        if (axis >= 0) PlayerData.SetStarCount(mCurCampType, star, axis, ussr);
        PlayerData.saveToFile();
        if (!isNew) return 0;
        BattleReport.eventStar(star + 1);
        return level.XunzhangBonus[star];
    }

    private void unlock()
    {
        int index = levelIndex, difficulty = (int)mCurDiffMode;
        if (index == PlayerData.getOpenLevel(mCurCampType) && Global.isInRealLevel())
        {
            Global.mIsFirstFlushLevel = true;
            PlayerData.addOpenLevel(mCurCampType);
            PlayerData.finishLevel(mCurCampType, index);
            BattleReport.opened(index);
        }
        if (PlayerData.getOpenMode(mCurCampType)[index] == difficulty) PlayerData.addOpenMode(mCurCampType, index);
    }

    private void grantRewards()
    {
        tempaddmoney = level.getMoney(mCurDiffMode);
        AddMoney = withPasses(tempaddmoney);
        AddMedal = withPasses(tempaddmedal);
        PlayerData.Medal += AddMedal;
        PlayerData.Money += AddMoney;
        mCurSettle.Find<Text>("bg_reward/content/bg_money/num").Content = "x" + tempaddmoney;
        mCurSettle.Find<Text>("bg_reward/content/bg_medal/num").Content = "x" + tempaddmedal;
        PlayerData.saveToFile();
        BroadcastCenter.BoradCast(ConstantData.REFRESH_REFRESH_MONEY);
        offerDouble();
    }

    /// <summary>Each factor cuts the fraction off before the next.</summary>
    private static int withPasses(int amount)
    {
        if (PlayerData.isBuyMonthlyCard()) amount = (int)(amount * 2f);
        return PlayerData.m_isVip ? (int)(amount * 1.5f) : amount;
    }

    private void tellActivities()
    {
        bool isSecond = curFightLevelId == 102 && mCurDiffMode == game_DiffcultMode.game_DiffcultMode_easy;
        if (isSecond && !PlayerData.m_hasClickCommentNow && !PlayerData.m_hasClickNeverCom && !Global.mIsSecondLevelVictory)
            Global.mIsSecondLevelClickSettlement = true;
        SevenDayActivityManager.OnPassLevel(curFightLevelId, mCurDiffMode, mCurCampType, mBoardLogic.mBoardData);
        NewPlalyerTaskManager.onPassLevel(mBoardLogic.mBoardData);
        Dictionary<int, int> kills = [], towns = [];
        count(0, mBoardLogic.CurKillNum);
        countOf(pieces_type.pieces_type_infantry, mBoardLogic.mCurKillBubingNum);
        countOf(pieces_type.pieces_type_armor, mBoardLogic.mCurKillZhanCheNum);
        countOf(pieces_type.pieces_type_Artillery, mBoardLogic.mCurKillHuoPaoNum);
        countOf(pieces_type.pieces_type_air, mBoardLogic.mCurKillAirNum);
        if (mBoardLogic.mCurOccpuyTownNum > 0) towns[600] = mBoardLogic.mCurOccpuyTownNum;
        PlayerData.UpdateTaskProgress(mStarNum == 3 ? [1] : [], kills, towns.Count > 0 ? towns : null);
        if (PlayerData.WinCanGetEggCount <= 1 && Global.IsEasterActivityStart)
        {
            PlayerData.OwnEggCount += 50;
            PlayerData.WinCanGetEggCount++;
        }
        PlayerData.saveToFile();

        void count(int key, int number)
        {
            if (number != 0) kills[key] = number;
        }
        void countOf(pieces_type type, int number) => count((int)Global.getMainPieceType(type), number);
    }

    private static void noteBattleTime()
    {
        if (Clock.Now <= PlayerData.lastFirstFigthTime) return;
        PlayerData.lastFirstFigthTime = Clock.Now;
        PlayerData.saveToFile();
    }
}
