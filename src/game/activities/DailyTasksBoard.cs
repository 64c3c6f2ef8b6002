namespace Sandtable.Game;

/// <summary>The tasks of the day with the big reward for five of them, on a tab and on a dialog of its own.</summary>
internal sealed class DailyTasksBoard
{
    private readonly Node m_root;
    private readonly BaseUI m_screen;
    private readonly Button m_big;

    /// <summary>Whether a reward waits may have changed.</summary>
    public Action? changed;
    /// <summary>Runs after a claim, before the profile is saved.</summary>
    public Action? claimed;
    /// <summary>Where the open task to visit the maker's pages leads, if anywhere.</summary>
    public Action? toPages;

    public DailyTasksBoard(Node root, BaseUI screen)
    {
        (m_root, m_screen) = (root, screen);
        m_big = root.Find<Button>("img_bgLeft/btn_get");
        m_big.onTap(keyBig);
        DailyTaskConfig big = PlayerData.bigDailyReward!;
        Node left = root.Find("img_bgLeft")!;
        left.Find<Text>("txt_des2").Content = big.m_des;
        left.Find<Text>("img_medal/Text").Content = RewardShow.words(RewardType.TYPE_MEDAL, "-1", big.m_rewardMedal);
        left.Find<Text>("img_honorbadge/Text").Content = RewardShow.words(RewardType.TYPE_Honor, "-1", big.m_rewardHonor);
    }

    /// <summary>Done in battles and with the army, not by films, purchases or pages.</summary>
    private static bool isPlay(DailyTaskData task) => GameConfigData.mDailyTaskConfig.GetValueOrDefault(task.m_id)?.m_tasktype
        is not (TaskType.type_Ads or TaskType.type_Chongzhi or TaskType.type_turnToFacebook);

    /// <summary>What waits comes first, then what is played; what is paid out stands last. The profile keeps this order.</summary>
    public void build()
    {
        foreach (DailyTaskData task in PlayerData.dailytaskdata) task.m_Sort = rankOf(task);
        PlayerData.dailytaskdata.Sort((one, other) => other.m_Sort.CompareTo(one.m_Sort));
        Node list = m_root.Find("RightPanel/Content")!;
        list.DestroyChildren();
        foreach (DailyTaskData task in PlayerData.dailytaskdata)
        {
            if (!GameConfigData.mDailyTaskConfig.TryGetValue(task.m_id, out DailyTaskConfig? config)) continue;
            if (config.m_tasktype == TaskType.type_turnToFacebook && stateOf(task) == TaskState.open && !mobileMethd.hasPage("page")) continue;
            addRow(list, task, config);
        }
        showBig();
        tell();
    }

    /// <summary>Until the next midnight of this machine.</summary>
    public void showTimeLeft() =>
        m_root.Find<Text>("img_bgLeft/txt_freshtask").Content = Global.TimeFormat((float)(Clock.Now.Date.AddDays(1) - Clock.Now).TotalSeconds);

    private static TaskState stateOf(DailyTaskData task) => task.m_hasget ? TaskState.claimed : task.m_isCanget ? TaskState.done : TaskState.open;

    private static int rankOf(DailyTaskData task) => stateOf(task) switch
    {
        TaskState.done => 3,
        TaskState.claimed => -1,
        _ when task.m_Curval > 0 => 2,
        _ => isPlay(task) ? 1 : 0,
    };

    private void tell() => changed?.Invoke();

    private void addRow(Node list, DailyTaskData task, DailyTaskConfig config)
    {
        TaskRow row = new(list, "Prefabs/Item/SedaysItem", config.m_des, tapped => keyClaim(task, config, tapped));
        (RewardType type, _, int count) = PlayerData.rewardOf(config);
        row.showReward(type, "-1", count);
        row.showProgress(task.m_Curval, config.m_needValue, stateOf(task));
    }

    private void keyClaim(DailyTaskData task, DailyTaskConfig config, TaskRow row)
    {
        if (stateOf(task) == TaskState.claimed) return;
        AudioManager.playAudio("click_button");
        if (stateOf(task) == TaskState.open)
        {
            if (config.m_tasktype == TaskType.type_turnToFacebook && toPages != null) toPages();
            else m_screen.tell("key_NotCompleteTask");
            return;
        }
        task.m_hasget = true;
        claimed?.Invoke();
        row.showProgress(task.m_Curval, config.m_needValue, TaskState.claimed);
        tell();
        Gift.give(PlayerData.rewardOf(config));
    }

    private void showBig()
    {
        Node left = m_root.Find("img_bgLeft")!;
        left.Find<Text>("txt_progress").Content = Figures.outOf(PlayerData.doneDailyTasks, PlayerData.bigDailyReward!.m_needValue);
        bool isTaken = PlayerData.m_getDailyTask;
        left.Find<Image>("chest").Picture = isTaken ? "rewards/chest-open" : "rewards/chest";
        Panel button = m_big.Get<Panel>()!;
        button.Key = isTaken ? "key_Completed" : "key_GetTask";
        button.Style = !isTaken && PlayerData.isBigDailyRewardReached ? "primary" : "quiet";
        button.Icon = !isTaken && !PlayerData.isBigDailyRewardReached ? "padlock" : "";
        m_big.Interactable = !isTaken;
    }

    private void keyBig()
    {
        if (!PlayerData.isBigDailyRewardReached)
        {
            m_screen.tell("key_NotCompleteFiveTask");
            return;
        }
        if (PlayerData.m_getDailyTask) return;
        IEnumerable<(RewardType, string, int)> rewards = PlayerData.takeBigDailyReward();
        showBig();
        tell();
        Gift.give(rewards);
    }
}
