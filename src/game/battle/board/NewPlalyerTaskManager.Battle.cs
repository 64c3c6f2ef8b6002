namespace Sandtable.Game;

public static partial class NewPlalyerTaskManager
{
    public static void onPassLevel(BoardData board)
    {
        if (!board.HasSpecialTroop) return;
        if (board.UsedGeneralCount > 0) add(NewPlayerTaskType.useGeneralPassLevel);
        add(NewPlayerTaskType.useTroopPassLevel);
    }
}
