using SkiaSharp;

namespace Sandtable.Game;

/// <summary>The strip with the beginners' task of the moment: it pays what is done, and leads to where the rest is done.</summary>
public sealed partial class bigMap
{
    private static readonly SKColor m_openTask = new(237, 214, 150);

    public void FrushNewPlayerTask()
    {
        Node strip = m_leftPanel.Find("newPlayerTask")!;
        NewPlayerTask? task = NewPlalyerTaskManager.findCurrentTask();
        strip.Active = task != null && PlayerData.getOpenLevel(CampType.campType_Axis) > 0;
        pointOnce();
        if (task == null || !strip.Active) return;
        bool isPayable = NewPlalyerTaskManager.isPayable(task);
        strip.Find("npt_finish")!.Active = isPayable;
        strip.Find<Panel>("icon").Icon = isPayable ? "check-mark" : "calendar";
        strip.Find("reward")!.Active = !isPayable;
        Text text = strip.Find<Text>("text_npt");
        text.Content = isPayable ? Msg.getMsgByKey("key_taskPays")
            : $"{task.mDescrib} ({Figures.tiedOutOf(NewPlalyerTaskManager.getTaskShowValue(task.mId), task.TargetValue)})";
        text.Color = isPayable ? SKColors.White : m_openTask;
        strip.setTap("btn_npt", () =>
        {
            if (isPayable) takeTaskRewards();
            else
            {
                Global.OnEventTDU("NewTask_tabto_" + task.mId, "param,1");
                NewPlayerTaskClickJump(task.mType);
            }
        });
    }

    /// <summary>All that are done in a row pay at once.</summary>
    private void takeTaskRewards()
    {
        List<(RewardType type, string id, int count)> rewards = [];
        while (NewPlalyerTaskManager.findCurrentTask() is { } task && NewPlalyerTaskManager.isPayable(task))
        {
            NewPlalyerTaskManager.onTaskRewardReceived(task.mId);
            rewards.AddRange(task.mRewardTypes.Select((type, i) => (type, task.mRewardIds[i], task.mRewardNums[i])));
        }
        FrushNewPlayerTask();
        Gift.give(rewards.GroupBy(one => (one.type, one.id), (kind, all) => (kind.type, kind.id, all.Sum(one => one.count))));
    }

    /// <summary>The briefing of the level to be played next in the chapter on show.</summary>
    private void openRecommended()
    {
        (int chapter, LevelData? level) = nextLevel;
        if (level != null) openOnMap(level, chapter);
    }

    /// <summary>The same, unless it takes none of the player's troops: then the latest battle that does.</summary>
    private void openForTroops()
    {
        if (nextLevel.level is { } next && !ui_missionDetail.hasTroopFor(next)
            && campLevels.FindLast(level => !level.isEvent && isOpen(level) && ui_missionDetail.hasTroopFor(level)) is { } other) openOnMap(other, other.ChapterId);
        else openRecommended();
    }

    /// <summary>The nearest source: a troop that the stars have earned, else the next battle.</summary>
    private void leadToTroops()
    {
        if (StarTrack.isTroopWaiting(mCurCampType)) openOffer(View_Id.ui_starGift);
        else openRecommended();
    }

    /// <summary>A task that asks for another difficulty turns the map to it.</summary>
    private bool turnTo(game_DiffcultMode[] modes)
    {
        if (modes.Length == 0 || modes.Contains(mCurDiffMode)) return true;
        game_DiffcultMode[] open = [.. modes.Where(mode => Global.isModeOpen(mCurCampType, mode))];
        if (open.Length > 0) changeDiffMode(open[0], false);
        else ShowToast(MapDoors.lockOf(modes), showInTop: true);
        return open.Length > 0;
    }

    /// <summary>Most tasks ask for new victories: whatever was looked at last does not count.</summary>
    private void openUnwon()
    {
        if (campLevels.Find(level => !level.isEvent && isOpen(level) && !isPassed(level)) is { } next) openOnMap(next, next.ChapterId);
        else openRecommended();
    }

    private void leaveToCard(ui_campSelect.campItem card) => leaveToCampaigns(new uiParam().PutIntValue(ui_campSelect.ToCard, (int)card));

    /// <summary>Task lists lead here: the map opens what its own buttons open.</summary>
    private void goTo(View_Id view, game_DiffcultMode[] modes)
    {
        string button = view switch
        {
            View_Id.ui_general => "bottomPanel/btn1",
            View_Id.ui_troop => "bottomPanel/btn2",
            View_Id.ui_technology => "bottomPanel/btn3",
            View_Id.ui_shop => "bottomPanel/btn4",
            _ => "",
        };
        if (button != "") m_root.Find<Button>(button).Click();
        else if (view == View_Id.ui_campSelect) leaveToCard(ui_campSelect.campItem.campItem_train); // the only task there
        else if (view != View_Id.bigMap) openErrand(view);
        else if (TaskWays.errand?.camp is { } camp && camp != mCurCampType) leaveToCard((ui_campSelect.campItem)camp);
        else if (turnTo(modes)) openUnwon();
    }

    /// <summary>A dialog for a task leads back to the task's list.</summary>
    private void openErrand(View_Id view)
    {
        Action? back = TaskWays.errand?.back;
        openDialog(view)?.addExitListener(_ =>
        {
            if (this.IsAlive()) back?.Invoke();
        });
    }

    public void NewPlayerTaskClickJump(NewPlayerTaskType type)
    {
        switch (type)
        {
            case NewPlayerTaskType.ownTroopCount:
                leadToTroops();
                break;
            case NewPlayerTaskType.upGradeTroop or NewPlayerTaskType.ownTroopToTheLevel:
                m_root.Find<Button>("bottomPanel/btn2").Click();
                break;
            case NewPlayerTaskType.upGradeScience:
                m_root.Find<Button>("bottomPanel/btn3").Click();
                break;
            case NewPlayerTaskType.finishSevenOrDailyTask:
                m_root.Find<Button>("bottomPanel/btn6").Click();
                break;
            case NewPlayerTaskType.useGeneralPassLevel or NewPlayerTaskType.useTroopPassLevel:
                openForTroops();
                break;
            case NewPlayerTaskType.useGeneralSkill:
                tell("key_useGeneralInLevelTip");
                break;
            case NewPlayerTaskType.upGradeGeneral or NewPlayerTaskType.ownGeneralCount or NewPlayerTaskType.ownGeneralToTheLevel
                or NewPlayerTaskType.upGradeGeneralScience:
                m_root.Find<Button>("bottomPanel/btn1").Click();
                break;
        }
    }
}
