namespace Sandtable.Game;

public partial class ui_BattlePassGift
{
    private void buildMissions()
    {
        bool isFull = model.CurIsMaxLevel(), isEmpty = model.mDailyTaskList.Count == 0 || model.mWeeklyTaskList.Count == 0;
        Text none = m_missions.Find<Text>("txt_noMission");
        none.Node.Active = isFull || isEmpty;
        none.Key = isFull ? "key_missiongiftmaxleveltip" : "key_missiongiftnomission";
        m_missions.Find("lists")!.Active = !isFull && !isEmpty;
        if (isFull) return;
        build("lists/daily", isDaily: true);
        build("lists/weekly", isDaily: false);
    }

    private void showTimeLeft()
    {
        DateTime now = Clock.Now, monday = now.Date.AddDays(now.DayOfWeek == DayOfWeek.Sunday ? 1 : 8 - (int)now.DayOfWeek);
        m_missions.Find<Text>("lists/txt_day").Content = Msg.getMsgByKey("key_newMissionsIn", Figures.span(now.Date.AddDays(1) - now));
        m_missions.Find<Text>("lists/txt_week").Content = Msg.getMsgByKey("key_newMissionsIn", Figures.span(monday - now));
    }

    /// <summary>Missions that are paid out stand last.</summary>
    private void build(string path, bool isDaily)
    {
        Node list = m_missions.Find(path)!;
        list.DestroyChildren();
        foreach ((int id, BattlePassMissionItemData mission) in model.drawnMissions(isDaily).OrderBy(one => stateOf(one.id, isDaily) == TaskState.claimed))
        {
            TaskRow row = new(list, "Prefabs/Item/item_bpMission", mission.mDes, tapped => keyMission(id, mission, isDaily, tapped))
            {
                answersWhileOpen = false,
            };
            row.node.Find<Text>("txt_reward").Content = "+" + Figures.number(mission.mReward);
            show(row, id, mission, isDaily);
        }
    }

    private static TaskState stateOf(int id, bool isDaily) => !model.CheckTaskCompleted(id, isDaily) ? TaskState.open
        : (isDaily ? model.HasGotDailyTask(id) : model.HasGotWeeklyTask(id)) ? TaskState.claimed : TaskState.done;

    private static void show(TaskRow row, int id, BattlePassMissionItemData mission, bool isDaily)
    {
        row.showProgress(isDaily ? model.GetDailyTaskProgress(id) : model.GetWeeklyTaskProgress(id), mission.mCompleteCount, stateOf(id, isDaily));
    }

    private void keyMission(int id, BattlePassMissionItemData mission, bool isDaily, TaskRow row)
    {
        if (stateOf(id, isDaily) != TaskState.done || model.CurIsMaxLevel()) return;
        AudioManager.playAudio("click_button");
        if (isDaily) model.SetDailyTaskGotState(id);
        else model.SetWeeklyTaskGotState(id);
        model.AddExp(mission.mReward); // a new level refreshes the panel, and the last one takes this row away
        PlayerData.saveToFile();
        if (row.node.IsAlive()) show(row, id, mission, isDaily);
        showExperience();
        showDots();
        BroadcastCenter.BoradCast(ConstantData.REFRESH_REDDOT);
    }
}
