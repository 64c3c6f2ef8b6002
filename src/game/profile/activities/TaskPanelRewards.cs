namespace Sandtable.Game;

/// <summary>What can be collected behind the map's task button. The button and the panel's tabs take their dots from here.</summary>
internal static class TaskPanelRewards
{
    public static bool tasks => SevenDayActivityManager.mOpenDay < 7 ? SevenDayActivityManager.isRewardWaiting : PlayerData.isDailyTaskRewardWaiting;
    public static bool code => DecodeGift.canSpin || DecodeGift.isComplete;
    public static bool any => !SevenDayActivityManager.mIsBan && (tasks || code);
}
