namespace Sandtable.Game;

internal static class DayEnd
{
    /// <summary>For a screen that shows tasks of the day or the season: at midnight they are others.</summary>
    public static void closeAtMidnight(this BaseUI view, Action close)
    {
        BroadcastCenter.addListener(ConstantData.NEW_DAY, hear);
        view.addExitListener(_ => BroadcastCenter.removeListener(ConstantData.NEW_DAY, hear));

        void hear(string name, DataBundle? bundle) => close();
    }
}
