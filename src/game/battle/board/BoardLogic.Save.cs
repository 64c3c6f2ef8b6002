namespace Sandtable.Game;

/// <summary>From the second round on, the battle is saved whenever the user's turn begins.</summary>
public sealed partial class BoardLogic
{
    /// <summary>Name of the battle save of the level and difficulty that are played.</summary>
    public static string GetSaveFileName() => GetSaveFileName(levelData()!, Global.m_diffMode);

    public static string GetSaveFileName(LevelData level, game_DiffcultMode difficulty) => LevelSaveManager.saveName(level, difficulty);

    public void SaveToFile()
    {
        if (RoundCount < 2 || Global.m_curSelectCamp == CampType.campType_teach || levelData() is not { } level) return;
        if (!mGameFirstSaved)
        {
            mGameFirstSaved = true;
            holdTroops();
            BattleReport.begun(level);
        }
        for (int i = 0; i < mBoardData.UsedGeneralCount; i++)
        {
            int general = mBoardData.getUserGeneral(i);
            if (PlayerData.isGeneralInFighting(general)) continue;
            PlayerData.AddUsedGeneral(general, Global.m_curSelectCamp, level.mId, Global.m_diffMode);
        }
        handOver(RoundCount);
        LevelSaveManager waiting = LevelSaveManager.Instance;
        waiting.SaveLevel(Global.m_curSelectCamp, level.mId, Global.m_diffMode);
        waiting.handedOver = mHandedOver;
        // The profile first: it may know more than the battle, never less. What the disk refuses, the next turn tries again
        string path = Global.mWritePath + GetSaveFileName();
        if (!PlayerData.trySave() || !mBoardData.saveToFile(path)) return;
        waiting.curesInSave = mCuresUsed;
        if (Preferences.Text(ConstantData.recentRecodeFileSaveKey) == path) return;
        Preferences.Set(ConstantData.recentRecodeFileSaveKey, path);
        Preferences.Save();
    }

    /// <summary>The battle is decided: its save goes, and whoever was held for it is free.</summary>
    public void DeleteRecord()
    {
        if (Global.mCurGameMode != GameMode.GAME_MODE_MISSION || levelData() is not { } level) return;
        holdTroops(); // or a battle that ends before its first save would send the wounded home without their time
        PlayerData.RemoveUsedTroopInLevel(level.mId, Global.m_diffMode, Global.m_curSelectCamp);
        PlayerData.RemoveUsedGeneral(level.mId, Global.m_diffMode, Global.m_curSelectCamp);
        LevelSaveManager waiting = LevelSaveManager.Instance;
        waiting.forget(Global.m_curSelectCamp, PlayerData.levelIndexInCamp(Global.m_curSelectCamp, level.mId), Global.m_diffMode);
        // While the outcome has not reached the disk, the battle's last turn is all that a new start would find
        waiting.decide(GetSaveFileName());
        if (PlayerData.trySave()) waiting.deleteDecided();
    }

    private void holdTroops()
    {
        for (int slot = 0; slot < mBoardData.SpecialTroopNum; slot++)
            if (mBoardData.getSpecialTroopId(slot) is >= 0 and var troop) holdTroop(troop);
    }

    /// <summary>A special troop that fights here fights nowhere else.</summary>
    private void holdTroop(int troopId)
    {
        if (!PlayerData.isTroopUsed(troopId)) PlayerData.addUsedTroop(troopId);
    }
}
