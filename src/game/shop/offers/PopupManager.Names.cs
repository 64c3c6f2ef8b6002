namespace Sandtable.Game;

/// <summary>Names that others rely on; the game itself goes other ways: its rules ask on the map how the last mission went.</summary>
public sealed partial class PopupManager
{
    public static void onMissionWin(int levelId) => tell(popup_trigger.popup_trigger_onMissionWin, levelId);
    public static void onMissionFailed(int levelId) => tell(popup_trigger.popup_trigger_omMissionFailed, levelId);
    public static void onMissionFinish(int levelId, bool win) => tell(popup_trigger.popup_trigger_finishMission, levelId, win);

    private static void tell(popup_trigger trigger, int levelId, bool win = false)
    {
        DataBundle bundle = DataBundle.getDefaultBundle().setValue("missionId", levelId).setValue("win", win ? 1 : 0);
        onTrigger(trigger, bundle);
        bundle.recovery();
    }
}
