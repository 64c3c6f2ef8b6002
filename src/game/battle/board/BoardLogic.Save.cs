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
            mGameFirstSaved = needSavePlayerData = true; // the profile knows which battle can be continued
            for (int slot = 0; slot < mBoardData.SpecialTroopNum; slot++)
                if (mBoardData.getSpecialTroopId(slot) is >= 0 and var troop) holdTroop(troop);
            BattleReport.begun(level);
        }
        for (int i = 0; i < mBoardData.UsedGeneralCount; i++)
        {
            int general = mBoardData.getUserGeneral(i);
            if (PlayerData.isGeneralInFighting(general)) continue;
            PlayerData.AddUsedGeneral(general, Global.m_curSelectCamp, level.mId, Global.m_diffMode);
            needSavePlayerData = true;
        }
        LevelSaveManager.Instance.SaveLevel(Global.m_curSelectCamp, level.mId, Global.m_diffMode);
        string path = Global.mWritePath + GetSaveFileName();
        if (mBoardData.saveToFile(path) // else the next turn tries again
            && Preferences.Text(ConstantData.recentRecodeFileSaveKey) != path)
        {
            Preferences.Set(ConstantData.recentRecodeFileSaveKey, path);
            Preferences.Save();
        }
        if (!needSavePlayerData) return;
        needSavePlayerData = false;
        PlayerData.saveToFile();
    }

    /// <summary>The battle is decided: its save goes, and whoever was held for it is free.</summary>
    public void DeleteRecord()
    {
        if (Global.mCurGameMode != GameMode.GAME_MODE_MISSION || levelData() is not { } level) return;
        PlayerData.RemoveUsedTroopInLevel(level.mId, Global.m_diffMode, Global.m_curSelectCamp);
        PlayerData.RemoveUsedGeneral(level.mId, Global.m_diffMode, Global.m_curSelectCamp);
        LevelSaveManager.Instance.forget(Global.m_curSelectCamp, PlayerData.levelIndexInCamp(Global.m_curSelectCamp, level.mId), Global.m_diffMode);
        PlayerData.saveToFile();
        // While the outcome has not reached the disk, the battle's last turn is all that a new start would find
        if (Files.IsSaved(PlayerData.savePath)) LevelSaveManager.deleteSave(Global.mWritePath + GetSaveFileName());
    }

    /// <summary>A special troop that fights here fights nowhere else.</summary>
    private void holdTroop(int troopId)
    {
        if (PlayerData.isTroopUsed(troopId)) return;
        PlayerData.addUsedTroop(troopId);
        needSavePlayerData = true;
    }
}
