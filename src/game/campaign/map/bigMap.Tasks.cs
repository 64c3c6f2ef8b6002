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
            if (isPayable) takeTaskReward(task);
            else if (!Touches.Twice) // the first tap has taken the pay for the task before
            {
                Global.OnEventTDU("NewTask_tabto_" + task.mId, "param,1");
                NewPlayerTaskClickJump(task.mType);
            }
        });
    }

    private void takeTaskReward(NewPlayerTask task)
    {
        NewPlalyerTaskManager.onTaskRewardReceived(task.mId);
        FrushNewPlayerTask();
        Gift.give(task.mRewardTypes.Select((type, i) => (type, task.mRewardIds[i], task.mRewardNums[i])));
    }

    /// <summary>The briefing of the level to be played next in the chapter on show.</summary>
    private void openRecommended()
    {
        if (chapterLevels.ElementAtOrDefault(FindRecommendLevel()) is not { } level) return;
        if (isOpen(level)) openOnMap(level, mCurChapterId);
        else ShowToast(lockText(level));
    }

    public void NewPlayerTaskClickJump(NewPlayerTaskType type)
    {
        switch (type)
        {
            case NewPlayerTaskType.upGradeTroop or NewPlayerTaskType.ownTroopCount or NewPlayerTaskType.ownTroopToTheLevel:
                m_root.Find<Button>("bottomPanel/btn2").Click();
                break;
            case NewPlayerTaskType.upGradeScience:
                m_root.Find<Button>("bottomPanel/btn3").Click();
                break;
            case NewPlayerTaskType.finishSevenOrDailyTask:
                m_root.Find<Button>("bottomPanel/btn6").Click();
                break;
            case NewPlayerTaskType.useGeneralPassLevel or NewPlayerTaskType.useTroopPassLevel:
                openRecommended();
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
