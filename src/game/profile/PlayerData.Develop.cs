namespace Sandtable.Game;

/// <summary>Short cuts for those who build the game.</summary>
public static partial class PlayerData
{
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
