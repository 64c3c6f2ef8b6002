namespace Sandtable.Game;

/// <summary>Shows a new player where to go next.</summary>
public sealed partial class bigMap
{
    private GuidView? mTeachPanel;
    /// <summary>Nothing is pointed at any more.</summary>
    private bool isTeachHandler;

    /// <summary>A pointer covers everything but its target.</summary>
    private bool isShutByPointer => mTeachPanel.IsAlive() && !mTeachPanel.isFree;

    private void handleTeach()
    {
        if (isTeachHandler) return;
        isTeachHandler = true;
        if (!PlayerData.mIsTeachTroopView && progress == 1 && PlayerData.getAllTroopCount(true) > 0 && UIManager.hasView((int)View_Id.ui_troop))
        {
            PlayerData.m_isfirstClickAdd = true;
            PlayerData.saveToFile();
            mTeachPanel = GuidView.create(m_Canvas!.Node);
            mTeachPanel.setTargetObject(m_bottomPanel.Find("btn2")!);
        }
        else if (!hasAnyProgress && nodeOf(0) is { Active: true } first)
        {
            mTeachPanel = GuidView.create(m_Canvas!.Node);
            mTeachPanel.pointFreely(first);
        }
    }

    private void endPointer()
    {
        if (mTeachPanel.IsAlive()) mTeachPanel.Node.Destroy();
    }
}
