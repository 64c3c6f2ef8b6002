namespace Sandtable.Game;

public partial class ui_sevendays
{
    private static SevenDayTaskConfig? rewardOf(TotalProgress chest) => SevenDayActivityManager.getCompleteRewardByIndex((int)chest - 1);

    private Node chestNode(TotalProgress chest) => m_week.Find($"Task_Progress/img_{25 * (int)chest}%")!;

    private void initPrize()
    {
        if (rewardOf(TotalProgress.Progress_101) is not { } prize || !GameConfigData.mPiecesConfig.TryGetValue(prize.mRewardId, out PiecesConfig unit)) return;
        Node card = m_week.Find("img_bigReward")!;
        card.Find("picture")!.GetOrAdd<FiringPicture>().show(unit);
        card.Find<Text>("txt_name").Content = unit.mName.InCapitals();
        card.Find<Text>("txt_type").Content = unit.m_typeName;
    }

    private void initChests()
    {
        for (TotalProgress chest = TotalProgress.Progress_25; chest <= TotalProgress.Progress_100; chest++)
        {
            TotalProgress which = chest;
            chestNode(chest).Find<Text>("txt_share").Content = Figures.percent(25 * (int)chest);
            chestNode(chest).Get<Button>()!.OnClick(() => keyChest(which));
        }
        showChests();
    }

    private void showChests()
    {
        int all = GameConfigData.mSevenDayConfig.Count;
        m_week.Find<Text>("Task_Progress/txt_count").Content = Msg.getMsgByKey("key_countOf", Math.Min(SevenDayActivityManager.ReceivedCount, all), all);
        m_week.Find<Panel>("Task_Progress/ProgressSlider").Share = SevenDayActivityManager.claimedShare;
        for (TotalProgress chest = TotalProgress.Progress_25; chest <= TotalProgress.Progress_100; chest++)
        {
            Node node = chestNode(chest);
            bool isReached = SevenDayActivityManager.isReached(chest), isOver = SevenDayActivityManager.isTaken(chest);
            node.Get<Button>()!.Interactable = !isOver;
            node.Find<Image>("picture").Grey = isOver;
            node.Find("img_over")!.Active = isOver;
            node.Find("glow")!.Active = isReached && !isOver;
            Text text = node.Find<Text>("txt_reward");
            if (isOver) text.Key = "key_Completed";
            else if (isReached) text.Key = "key_GetTask";
            else if (rewardOf(chest) is { } row) text.Content = RewardShow.words(row.mRewardType, row.mRewardId.ToString(), row.RewardNum);
        }
    }

    private void keyChest(TotalProgress chest)
    {
        if (!SevenDayActivityManager.isReached(chest))
        {
            tell("key_chestUnlockTip", Figures.percent(25 * (int)chest));
            return;
        }
        if (SevenDayActivityManager.take(chest).ToArray() is not [var reward]) return;
        AudioManager.playAudio("openbox");
        showChests();
        markFirstTab();
        Gift.give(reward);
    }

    /// <summary>The last claim of the week brings the troop with it.</summary>
    private static void givePrize()
    {
        if (SevenDayActivityManager.take(TotalProgress.Progress_101).ToArray() is [var prize]) Gift.give(prize);
    }
}
