namespace Sandtable.Game;

public static partial class SevenDayActivityManager
{
    public static void OnPassLevel(int levelId, game_DiffcultMode mode, CampType camp, BoardData board)
    {
        // An event's battle stands behind the missions in the list and is none of them.
        int position = Global.levelsOf(camp).FindIndex(level => level.mId == levelId && !level.isEvent) + 1;
        if (position > 0) raiseTo(SevenDayTaskType.SevenDayTaskType_passTargetLevel, position, task => isBattle(task, mode, camp));
        if (board.UsedGeneralCount > 0)
            raise(SevenDayTaskType.SevenDayTaskType_passLevelNumWithGeneral,
                task => param(task, "generalId") is not { } id || id < 0 || board.isGeneralIsUsing(id));
        if (board.HasSpecialTroop) raise(SevenDayTaskType.SevenDayTaskType_passLevelWithTroopNum);
    }
}
