namespace Sandtable.Game;

/// <summary>Shows a new player where to go next.</summary>
public sealed partial class bigMap
{
    private const int EventsAreNew = 4; // won missions

    private GuidView? mTeachPanel;
    /// <summary>Nothing is pointed at any more.</summary>
    private bool isTeachHandler;

    /// <summary>A pointer covers everything but its target.</summary>
    private bool isShutByPointer => mTeachPanel.IsAlive() && !mTeachPanel.isFree;

    private void handleTeach()
    {
        if (isTeachHandler) return;
        isTeachHandler = true;
        if (!PlayerData.mIsTeachTroopView && progress == 1 && PlayerData.getAllTroopCount(true) > 0)
        {
            PlayerData.m_isfirstClickAdd = true;
            PlayerData.saveToFile();
            mTeachPanel = GuidView.create(m_Canvas!.Node);
            mTeachPanel.setTargetObject(m_bottomPanel.Find("btn2")!);
            mTeachPanel.insist();
        }
        else if (!hasAnyProgress && nodeOf(0) is { Active: true } first)
        {
            mTeachPanel = GuidView.create(m_Canvas!.Node);
            mTeachPanel.pointFreely(first);
        }
        pointOnce(); // the strip's own arrow gives way
    }

    /// <summary>
    /// One arrow at most, in the first missions: at the first task that is paid until one has been collected, else at the events, when they are
    /// new, until they have been opened.
    /// </summary>
    private void pointOnce()
    {
        Node strip = m_leftPanel.Find("newPlayerTask")!;
        int won = PlayerData.getOpenLevel(CampType.campType_Axis);
        bool mayPointAtStrip = strip.Active && isTeachHandler && !isShutByPointer && won <= EventsAreNew;
        bool isPaid = mayPointAtStrip && !NewPlalyerTaskManager.isHadReceivedReward()
            && NewPlalyerTaskManager.findCurrentTask() is { } task && NewPlalyerTaskManager.isPayable(task);
        strip.Find("teachEff")!.Active = isPaid;
        m_root.Find("btn_EventLevel/teacheff")!.Active = !isPaid && won is > 2 and <= EventsAreNew
            && !Array.Exists([CampType.campType_Axis, CampType.campType_Ussr], camp => Preferences.Int("hasClickELPage" + camp) != 0);
    }

    private void endPointer()
    {
        if (mTeachPanel.IsAlive()) mTeachPanel.Node.Destroy();
    }
}
