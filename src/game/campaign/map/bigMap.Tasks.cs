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
        if (!strip.Active) return;
        bool isFinished = NewPlalyerTaskManager.isTaskFinish(task!.mId), isPayable = isFinished || NewPlalyerTaskManager.CheckCurTaskFinished(task);
        strip.Find("npt_finish")!.Active = isPayable;
        strip.Find("reward")!.Active = !isPayable;
        Text text = strip.Find<Text>("text_npt");
        text.Content = $"{task.mDescrib} ({NewPlalyerTaskManager.getTaskShowValue(task.mId)}/{task.TargetValue})";
        text.Color = isPayable ? SKColors.White : m_openTask;
        Button button = strip.Find<Button>("btn_npt");
        button.RemoveListeners();
        button.OnClick(() =>
        {
            AudioManager.playAudio("click_button");
            if (isPayable) GetTaskReward(task);
            else
            {
                Global.OnEventTDU("NewTask_tabto_" + task.mId, "param,1");
                NewPlayerTaskClickJump(task.mType);
            }
        });
    }

    public void GetTaskReward(NewPlayerTask task)
    {
        NewPlalyerTaskManager.onTaskRewardReceived(task.mId);
        FrushNewPlayerTask();
        Gift.give(task.mRewardTypes.Select((type, i) => (type, task.mRewardIds[i], task.mRewardNums[i])));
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
                m_root.Find<Button>("btn_StartGame").Click();
                break;
            case NewPlayerTaskType.useGeneralSkill:
                toast(Msg.getMsgByKey("key_useGeneralInLevelTip"));
                break;
            case NewPlayerTaskType.upGradeGeneral or NewPlayerTaskType.ownGeneralCount or NewPlayerTaskType.ownGeneralToTheLevel
                or NewPlayerTaskType.upGradeGeneralScience:
                m_root.Find<Button>("bottomPanel/btn1").Click();
                break;
        }
    }
}
