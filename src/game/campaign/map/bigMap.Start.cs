namespace Sandtable.Game;

/// <summary>The big button: it goes on with the saved battle, or leads to the newest level.</summary>
public sealed partial class bigMap
{
    private static LevelSaveManager saved => LevelSaveManager.Instance;

    private static LevelData? savedLevel => GameConfigData.mLevelDatas.GetValueOrDefault(saved.campType)?.ElementAtOrDefault(saved.saveLevel);

    public void keyStartGame()
    {
        if (saved.hasSave && (savedLevel == null || !Global.HasMissionFile(saved.saveLevel, saved.saveDiffcult, saved.campType))) saved.ClearSave();
        if (saved.hasSave) offerSaved(savedLevel!);
        else offerNewest();
    }

    private void offerSaved(LevelData level)
    {
        bool isEvent = level.ChapterId == -1;
        tellStart(level, isEvent ? null : saved.saveDiffcult, "key_continue");
        onStart(() =>
        {
            if (mCurCampType != saved.campType)
            {
                if (isEvent) OpenActivityLevelDelay(level);
                else OpenLevelDelay(level);
            }
            else if (isEvent) openEvent(level);
            else
            {
                if (mCurDiffMode != saved.saveDiffcult) changeDiffMode(saved.saveDiffcult, false);
                openOnMap(level, level.ChapterId);
            }
        });
    }

    /// <summary>The last open level of the last open chapter, whichever chapter is on show.</summary>
    private void offerNewest()
    {
        int chapter = Global.GetLastChapterIdx(mCurDiffMode), newest = Global.FindNewestLevel(mCurCampType, chapter, mCurDiffMode);
        LevelData? level = Global.GetLevelListByChapter(mCurCampType, chapter).ElementAtOrDefault(newest);
        m_root.Find("btn_StartGame")!.Active = level != null;
        if (level == null)
        {
            Log.Info("There is no such level");
            return;
        }
        tellStart(level, mCurDiffMode, "key_PrepareForBattle");
        if (whatIsLeft() is { } words) m_root.Find<Text>("btn_StartGame/text_Bg/txt_goal").Content += "\n" + words;
        onStart(() => openOnMap(level, chapter));
    }

    /// <summary>Stands below the orders once the difficulty is won: they can only repeat a mission.</summary>
    private string? whatIsLeft()
    {
        int most = PlayerData.getMostStars(mCurCampType);
        if (PlayerData.getAllStarNum(mCurCampType) >= most) return Msg.getMsgByKey("key_allStars", most);
        if (mCurDiffMode == game_DiffcultMode.game_DiffcultMode_hard || !Global.isCampaignWon(mCurCampType, mCurDiffMode)) return null;
        game_DiffcultMode harder = mCurDiffMode + 1;
        if (Global.isCampaignWon(mCurCampType, harder)) return null;
        return Msg.getMsgByKey("key_goOnHarder", Msg.getMsgByKey(getModeStr(mCurDiffMode)), Msg.getMsgByKey(getModeStr(harder)));
    }

    private void onStart(Action action)
    {
        Button button = m_root.Find<Button>("btn_StartGame");
        button.RemoveListeners();
        button.OnClick(() =>
        {
            if (!m_isAnimaEnd) return;
            AudioManager.playAudio("click_button");
            action();
        });
    }

    private void tellStart(LevelData level, game_DiffcultMode? mode, string action)
    {
        Node card = m_root.Find("btn_StartGame")!, texts = card.Find("text_Bg")!;
        card.Active = true;
        texts.Find<Text>("Text").Content = level.ShowNum; // an event has only its name
        Panel stamp = texts.Find<Panel>("diffText");
        stamp.Node.Active = mode != null;
        if (mode is { } shown) stamp.Key = getModeStr(shown);
        texts.Find<Image>("img_camp").Picture = level.mCampType == CampType.campType_Axis
            ? "UI/common/flag/battle_camp_Axis_g_01" : "UI/common/flag/battle_camp_USSR_01";
        texts.Find<Text>("txt_name").Content = level.mName;
        texts.Find<Text>("txt_goal").Content = MissionGoal.of(level, mode ?? game_DiffcultMode.game_DiffcultMode_easy);
        texts.Find<Image>("img_level").Picture = level.mIcon;
        card.Find<Panel>("action").Key = action;
        for (int i = 0; i < 3; i++) tellTask(texts.Find("tasks/task" + i)!, level, i, mode ?? game_DiffcultMode.game_DiffcultMode_easy);
    }

    private static void tellTask(Node line, LevelData level, int task, game_DiffcultMode mode)
    {
        line.Find<Text>("text").Content = GameConfigData.mLevelTasks.GetValueOrDefault(level.mTaskIds.ElementAtOrDefault(task + 3 * (int)mode)).mDescrib ?? "";
        line.Find<Image>("star").Picture = PlayerData.hasStar(level, task, mode) ? mUnlockStarImgRes : mLockedStarImgRes;
    }

    /// <summary>Turns to the level's chapter and opens the briefing through its sign.</summary>
    private void openOnMap(LevelData level, int chapter)
    {
        if (Global.ChapterId != chapter || mCurChapterId != chapter)
        {
            Global.ChapterId = chapter;
            RefreshCurChapter();
        }
        FlushMissionPanel(null);
        targetMission = null;
        Node? node = nodeOf(level.IndexInChapter - 1);
        if (node != null)
        {
            node.StopTweens();
            node.UseBox().Position = placeOf(level);
        }
        KeyShowMissionDetail(node, level);
    }
}
