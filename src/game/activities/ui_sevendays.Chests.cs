namespace Sandtable.Game;

/// <summary>A chest for each quarter of the week's tasks, and the troop for all of them.</summary>
public enum TotalProgress { Progress_25 = 1, Progress_50, Progress_75, Progress_100, Progress_101 }

public partial class ui_sevendays
{
    private const int m_prizeEmblem = 18;

    private static float claimedShare =>
        Math.Min(1, (float)SevenDayActivityManager.ReceivedCount / Math.Max(1, GameConfigData.mSevenDayConfig.Count));

    private static ref bool isTaken(TotalProgress chest)
    {
        switch (chest)
        {
            case TotalProgress.Progress_25: return ref PlayerData.IsGet25Reward;
            case TotalProgress.Progress_50: return ref PlayerData.IsGet50Reward;
            case TotalProgress.Progress_75: return ref PlayerData.IsGet75Reward;
            case TotalProgress.Progress_100: return ref PlayerData.IsGet100Reward;
            default: return ref PlayerData.IsGetTotalBigReward;
        }
    }

    private static SevenDayTaskConfig? rewardOf(TotalProgress chest) => SevenDayActivityManager.getCompleteRewardByIndex((int)chest - 1);

    private Node chestNode(TotalProgress chest) => m_week.Find($"Task_Progress/img_{25 * (int)chest}%")!;

    private void initPrize()
    {
        if (rewardOf(TotalProgress.Progress_101) is not { } prize || !GameConfigData.mPiecesConfig.TryGetValue(prize.mRewardId, out PiecesConfig unit)) return;
        Node card = m_week.Find("img_bigReward")!;
        card.Find<Image>("picture").Picture = unit.mIcon;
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
        m_week.Find<Panel>("Task_Progress/ProgressSlider").Share = claimedShare;
        for (TotalProgress chest = TotalProgress.Progress_25; chest <= TotalProgress.Progress_100; chest++)
        {
            Node node = chestNode(chest);
            bool isReached = claimedShare >= 0.25f * (int)chest, isOver = isTaken(chest);
            node.Get<Button>()!.Interactable = isReached && !isOver;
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
        if (isTaken(chest) || rewardOf(chest) is not { } row) return;
        AudioManager.playAudio("openbox");
        isTaken(chest) = true;
        showChests();
        Gift.give([(row.mRewardType, row.mRewardId.ToString(), row.RewardNum)]);
    }

    /// <summary>The last claim of the week brings the troop with it. The caller saves.</summary>
    private static void givePrize()
    {
        if (claimedShare < 1 || PlayerData.IsGetTotalBigReward || rewardOf(TotalProgress.Progress_101) is not { } prize) return;
        PlayerData.addSpecialTroop(CampType.campType_Axis, GameConfigData.mPiecesConfig[prize.mRewardId].mName, prize.mRewardId, m_prizeEmblem);
        PlayerData.IsGetTotalBigReward = true;
        RewardShow.popup([new RewardItemData(RewardType.TYPE_TROOP, prize.mRewardId.ToString(), 1)]);
    }
}
