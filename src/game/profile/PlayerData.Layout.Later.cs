namespace Sandtable.Game;

/// <summary>Groups behind the account. What an older save lacks here goes back to its start value.</summary>
public static partial class PlayerData
{
    private static void laterGroups(ProfileStream s)
    {
        if (s.hasMore) s.item(ref mUserSetingSystemLanguage);
        if (s.isReading) hasClickDownIA = false;
        if (s.hasMore) s.item(ref hasClickDownIA);
        if (s.isReading) mGiftCodeReceivedCountDic.Clear();
        if (s.hasMore) s.map(mGiftCodeReceivedCountDic);
        if (s.isReading) mIsGetMig9Compensate = false;
        if (s.hasMore) s.item(ref mIsGetMig9Compensate);
        managers(s);
        if (s.isReading) mHonorGiftBoughtCount = m_honor = 0;
        if (s.hasMore)
        {
            s.item(ref mHonorGiftBoughtCount);
            s.item(ref mLastResetHonorGiftTime);
        }
        if (s.hasMore) s.item(ref m_honor);
        if (s.isReading) giftEggDic.Clear();
        if (s.hasMore) s.map(giftEggDic);
        if (s.isReading) mSpeedUpNum = 10;
        if (s.hasMore) s.item(ref mSpeedUpNum);
        if (s.isReading) BattlePassGiftManager.Instance.ResetData();
        if (s.hasMore) s.block(BattlePassGiftManager.Instance.SaveData, BattlePassGiftManager.Instance.ReadData, new BattlePassGiftManager().ReadData);
        if (s.isReading) (hasGetAdjustPermission, allowAdPersonalization, allowAdUserData) = (false, true, true);
        if (s.hasMore)
        {
            s.item(ref hasGetAdjustPermission);
            s.item(ref allowAdPersonalization);
            s.item(ref allowAdUserData);
        }
        if (s.isReading) moreGamesReward = new bool[4];
        if (s.hasMore) s.fixedList(moreGamesReward);
        if (s.hasMore) troops(s, mRecycledTroopList);
        if (s.hasMore)
        {
            s.map(SelectDiffModeDic, camp => (CampType)camp, mode => (game_DiffcultMode)Math.Clamp(mode, 0, 2));
            s.map(SelectChapterIdDic, camp => (CampType)camp, id => id);
        }
        if (s.isReading) chooseFirstChapters();
        if (s.isReading) gp_deStar = gp_meStar = -1;
        if (s.hasMore)
        {
            s.item(ref gp_deStar);
            s.item(ref gp_meStar);
        }
        if (s.isReading) HasEnterChapterIdList.Clear();
        if (s.hasMore) s.list(HasEnterChapterIdList);
        if (s.hasMore) s.item(ref hadDeleteLevelData);
        if (s.hasMore) s.item(ref useAutoSort);
        if (s.hasMore) s.block(LevelSaveManager.Instance.writeWithBinary, LevelSaveManager.Instance.readWithBinary, new LevelSaveManager().readWithBinary);
        if (s.hasMore) s.item(ref hadTransformLevelData);
        ownGeneral(s);
        battleProgress(s);
        troopCosts(s);
        lateRewards(s);
    }

    /// <summary>
    /// Left out until the player has shaped him, so it begins with a mark: what else follows belongs to a newer version.
    /// </summary>
    private static void ownGeneral(ProfileStream s)
    {
        const int Mark = 0x4e574f47; // "GOWN"
        var own = mGeneralDatas.GetValueOrDefault(CustomGeneral.TableId) as CustomGeneral;
        if (s.isWriting ? own?.isShaped != true : !s.reader.NextIs(Mark)) return;
        int mark = Mark;
        s.item(ref mark);
        s.block(writer => own!.saveShape(writer), reader => (own ?? new()).loadShape(reader), new CustomGeneral().loadShape);
    }

    /// <summary>Left out while there is nothing to tell; it has a mark for the same reason.</summary>
    private static void battleProgress(ProfileStream s)
    {
        const int Mark = 0x4c544142; // "BATL"
        LevelSaveManager battles = LevelSaveManager.Instance;
        if (s.isWriting ? !battles.hasProgress : !s.reader.NextIs(Mark)) return;
        int mark = Mark;
        s.item(ref mark);
        s.block(battles.writeProgress, battles.readProgress, new LevelSaveManager().readProgress);
    }

    /// <summary>What was paid for troops, where it is not what one would suppose. Marked for the same reason.</summary>
    private static void troopCosts(ProfileStream s)
    {
        const int Mark = 0x54534f43; // "COST"
        OrderedDictionary<int, int> levels = [];
        List<int> promotedFree = [];
        IEnumerable<SpecialTroop> troops = mTroopDatas.Concat(mRecycledTroopList);
        foreach (SpecialTroop troop in troops)
        {
            int supposed = troop.supposedPaid();
            if (s.isReading) troop.m_levelsPaid = supposed;
            else if (troop.m_levelsPaid != supposed) levels[troop.m_idx] = troop.m_levelsPaid;
            if (troop.m_isPromotedFree) promotedFree.Add(troop.m_idx);
        }
        if (s.isWriting ? levels.Count + promotedFree.Count == 0 : !s.reader.NextIs(Mark)) return;
        int mark = Mark;
        s.item(ref mark);
        s.map(levels);
        s.list(promotedFree);
        if (!s.isReading) return;
        foreach (SpecialTroop troop in troops)
        {
            troop.m_levelsPaid = levels.GetValueOrDefault(troop.m_idx, troop.m_levelsPaid);
            troop.m_isPromotedFree = promotedFree.Contains(troop.m_idx);
        }
    }

    /// <summary>What was paid for by itself and not told yet. Marked for the same reason.</summary>
    private static void lateRewards(ProfileStream s)
    {
        const int Mark = 0x4554414c; // "LATE"
        if (s.isWriting ? !LateRewards.isWaiting : !s.reader.NextIs(Mark)) return;
        int mark = Mark;
        s.item(ref mark);
        s.block(LateRewards.write, reader => LateRewards.read(reader, keep: true), reader => LateRewards.read(reader, keep: false));
        LateRewards.passSources(s);
    }

    private static void managers(ProfileStream s)
    {
        if (s.isReading) RechargeActivityManager.Instance.ClearData();
        if (s.hasMore) s.block(RechargeActivityManager.Instance.SaveData, RechargeActivityManager.Instance.LoadData, new RechargeActivityManager().LoadData);
        if (s.isReading) DailyGiftManager.Instance.ClearData();
        if (s.hasMore) s.block(DailyGiftManager.Instance.SaveData, DailyGiftManager.Instance.ReadData, new DailyGiftManager().ReadData);
        else if (s.isReading) DailyGiftManager.Instance.RandomDailyGift();
        if (s.isReading) gp_deLevel = gp_meLevel = gp_money = gp_medal = -1;
        if (s.hasMore)
        {
            s.item(ref gp_deLevel);
            s.item(ref gp_meLevel);
            s.item(ref gp_money);
            s.item(ref gp_medal);
        }
        if (s.isReading) AwakeningManager.Instance.ResetData();
        if (s.hasMore) s.block(AwakeningManager.Instance.SaveData, AwakeningManager.Instance.ReadData, new AwakeningManager().ReadData);
    }
}
