namespace Sandtable.Game;

/// <summary>Battles that wait to be continued, and how one is given up.</summary>
public static class SavedBattle
{
    /// <summary>Deletes the save of a battle and frees everybody whom it holds.</summary>
    public static void giveUp(CampType camp, int levelIndex, game_DiffcultMode mode)
    {
        if (GameConfigData.mLevelDatas.GetValueOrDefault(camp)?.ElementAtOrDefault(levelIndex) is not { } level) return;
        LevelSaveManager.deleteSave(LevelSaveManager.savePath(level, mode));
        PlayerData.RemoveUsedTroopInLevel(level.mId, mode, camp);
        PlayerData.RemoveUsedGeneral(level.mId, mode, camp);
        LevelSaveManager.Instance.forget(camp, levelIndex, mode);
    }

    /// <summary>
    /// Keeps the damaged save of the battle just opened under another name. True when the battle can go on from the turn
    /// before; else everybody whom it held is free.
    /// </summary>
    public static bool setAside()
    {
        int index = PlayerData.levelIndexInCamp(Global.m_curSelectCamp, Global.curFightLevelId);
        if (GameConfigData.mLevelDatas.GetValueOrDefault(Global.m_curSelectCamp)?.ElementAtOrDefault(index) is not { } level) return false;
        if (LevelSaveManager.takeTurnBefore(LevelSaveManager.savePath(level, Global.m_diffMode))) return true;
        giveUp(Global.m_curSelectCamp, index, Global.m_diffMode);
        PlayerData.saveToFile();
        return false;
    }

    /// <summary>From a battle or on the way to one, back to where it was chosen.</summary>
    public static void toMap()
    {
        UIManager.next_PrefabView = (int)(Global.m_curSelectCamp == CampType.campType_teach ? View_Id.ui_campSelect : View_Id.bigMap);
        Stage.Current.LoadScene("UIScene");
    }

    /// <summary>The save of the battle that waits; "" if there is none any more.</summary>
    public static string recent()
    {
        string path = Preferences.Text(ConstantData.recentRecodeFileSaveKey);
        return isSave(path) && LevelSaveManager.exists(path) ? path : LevelSaveManager.Instance.waiting;
    }

    /// <summary>Gives up the battle that waits.</summary>
    public static void giveUpRecent()
    {
        string path = recent();
        if (path == "") return;
        Global.markDelLevelData();
        LevelSaveManager.deleteSave(path); // also one with a name that no level has today
        if (battleOf(path) is var (camp, index, mode)) giveUp(camp, index, mode);
        PlayerData.saveToFile();
        Preferences.Set(ConstantData.recentRecodeFileSaveKey, "");
        Preferences.Save();
    }

    /// <summary>Which battle a save belongs to.</summary>
    public static (CampType camp, int index, game_DiffcultMode mode)? battleOf(string path)
    {
        foreach ((CampType camp, List<LevelData> levels) in GameConfigData.mLevelDatas)
            for (int index = 0; index < levels.Count; index++)
                for (var mode = game_DiffcultMode.game_DiffcultMode_easy; mode <= game_DiffcultMode.game_DiffcultMode_hard; mode++)
                    if (LevelSaveManager.saveName(levels[index], mode) == Path.GetFileName(path)) return (camp, index, mode);
        return null;
    }

    /// <summary>The path comes from a file that anybody may have edited: only battle saves of this player are deleted.</summary>
    private static bool isSave(string path) => path.EndsWith(".assets", StringComparison.Ordinal)
        && Path.GetDirectoryName(Path.GetFullPath(path)) == Path.TrimEndingDirectorySeparator(Path.GetFullPath(Files.Own));
}
