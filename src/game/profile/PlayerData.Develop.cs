namespace Sandtable.Game;

/// <summary>Short cuts for those who build the game.</summary>
public static partial class PlayerData
{
    /// <summary>Opens everything and gives every star. The caller saves.</summary>
    public static void openAll()
    {
        openScreensAndModes();
        Log.Info($"{getOpenMode(CampType.campType_Axis).Length} {getOpenMode(CampType.campType_Allies).Length}");
        foreach (CampType camp in new[] { CampType.campType_Axis, CampType.campType_Ussr })
            for (int level = 0; level < Global.m_maxLevel[(int)camp - 1]; level++) giveAllStars(camp, level);
        Global.m_levelCount.CopyTo(m_curOpenLevelIdx, 0);
        m_curOpenedCountry[1] = m_curOpenedCountry[2] = true;
    }

    private static void openScreensAndModes()
    {
        mIsteachCustomGeneral = mIsTeachConscript = mIsTeachTroopView = mIsTeachGeneralView = mIsteachScienceView = true;
        foreach (int[] modes in m_curOpenedMode) Array.Fill(modes, 3);
    }

    private static void giveAllStars(CampType camp, int level)
    {
        for (int task = 0; task < 3; task++)
            for (int mode = 0; mode < 3; mode++) UpdateStarNum(camp, level, task, (game_DiffcultMode)mode);
    }
}
