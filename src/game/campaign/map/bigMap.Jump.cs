namespace Sandtable.Game;

/// <summary>Going straight to a level, also one of the other camp.</summary>
public sealed partial class bigMap
{
    private static readonly int[] m_eventPages = [81, 82, 89, 96];

    /// <summary>Whoever opened the map may have asked for a level.</summary>
    private void OpenLevel()
    {
        if (m_paramSession is not { } asked || !asked.haskey("jumplevel")) return;
        m_paramSession = null; // asked once, even when the map is shown again
        int index = asked.GetIntValue("jumplevel", 0), page = asked.GetIntValue("jumpViewId", 0);
        if (campLevels.ElementAtOrDefault(index) is not { } level)
        {
            JumpCanvas.remove();
            return;
        }
        if (page != -1)
        {
            openPage(page);
            showBriefing(index);
            return;
        }
        LeftMainModelClick = false;
        if (isOpen(level)) KeyShowMissionDetail(nodeOf(chapterLevels.IndexOf(level)), level);
        else
        {
            JumpCanvas.remove();
            tell("key_levellock");
        }
    }

    private void openEvent(LevelData level)
    {
        openPage(PlayerData.getEventLevelViewid(level.mName));
        showBriefing(campLevels.IndexOf(level));
    }

    private static void openPage(int page)
    {
        if (m_eventPages.Contains(page)) UIManager.LoadDialg(page);
    }

    private static void showBriefing(int index) =>
        ui_missionDetail.showDialog(new uiParam().PutIntValue("selectLevel", index), (int)View_Id.ui_MissionDetail);

    private void OpenLevelDelay(LevelData level)
    {
        Global.chooseCamp(level.mCampType);
        Global.m_diffMode = saved.saveDiffcult;
        if (level.ChapterId != -1) PlayerData.SelectChapterIdDic[level.mCampType] = Global.ChapterId = level.ChapterId;
        reload(-1);
    }

    private void OpenActivityLevelDelay(LevelData level)
    {
        Global.chooseCamp(saved.campType);
        Global.ChapterId = PlayerData.SelectChapterIdDic[level.mCampType];
        reload(PlayerData.getEventLevelViewid(level.mName));
    }

    private void reload(int page)
    {
        if (page == -1) PlayerData.SelectDiffModeDic[Global.m_curSelectCamp] = saved.saveDiffcult; // an event doesn't change the player's choice
        PlayerData.saveToFile();
        JumpCanvas.show();
        UIManager.loadViewWithFade((int)View_Id.bigMap, (int)View_Id.ui_general, this, 0.3f,
            new uiParam().PutIntValue("jumpViewId", page).PutIntValue("jumplevel", saved.saveLevel));
    }
}
