namespace Sandtable.Game;

/// <summary>Shows what the battle has brought.</summary>
public sealed partial class ui_settlement
{
    private const float NotKept = 0.35f; // how far a star shines then

    private static void showReward(RewardType type, int id) =>
        ui_itemGet.showDialog(new uiParam().PutObjectValue("rewardItems", new List<RewardItemData> { new(type, id.ToString(), 1) }));

    /// <summary>What was reached in a lost battle earns no star: it does not shine, and the heading says why.</summary>
    private void showStars()
    {
        Node list = mCurSettle.Find("bg_levelStar/content")!;
        if (!isWin && m_outcome.mlevelTaskComplete.Contains(true)) mCurSettle.Find<Panel>("bg_levelStar/title").Key = "key_starsNeedVictory";
        int counted = 0;
        for (int i = 0; i < 3; i++)
        {
            Node row = list.Children[i];
            row.Find<Text>("txt_level").Content = GameConfigData.mLevelTasks.GetValueOrDefault(level.mTaskIds[(int)mCurDiffMode * 3 + i]).mDescrib ?? "";
            Image star = row.Find<Image>("star");
            star.Picture = "UI/common/settle/set_ratingstar_0" + (m_outcome.mlevelTaskComplete[i] ? 1 : 2);
            if (!m_outcome.mlevelTaskComplete[i]) continue;
            if (!isWin)
            {
                star.Alpha = NotKept;
                continue;
            }
            // With the factors of the passes: the three add up to the medals below.
            int before = paidFor(counted), bonus = paidFor(counted += m_outcome.starMedals[i]) - before;
            row.Find("bonus")!.Active = bonus > 0;
            row.Find<Text>("bonus/num").Content = "+" + Figures.number(bonus);
        }
    }

    private int paidFor(int medals) => m_outcome.tempaddmedal == 0 ? 0 : medals * m_outcome.AddMedal / m_outcome.tempaddmedal;

    private void showRewards()
    {
        reward("bg_money", m_outcome.AddMoney, Figures.times(m_outcome.AddMoney));
        reward("bg_medal", m_outcome.AddMedal, Figures.times(m_outcome.AddMedal));
        reward("bg_egg", m_outcome.eggs, RewardShow.words(RewardType.TYPE_Egg, "-1", m_outcome.eggs));
        BroadcastCenter.BoradCast(ConstantData.REFRESH_REFRESH_MONEY);
        offerDouble();
        Text eggs = mCurSettle.Find<Text>("bg_reward/content/eggs");
        eggs.Node.Active = m_outcome.eggs > 0 && !m_double.Node.Active;
        eggs.Content = Msg.getMsgByKey(PlayerData.hasExtras ? "key_eggsBuy" : "key_eggsLater");

        void reward(string cell, int amount, string text)
        {
            mCurSettle.Find("bg_reward/content/" + cell)!.Active = amount > 0;
            mCurSettle.Find<Text>($"bg_reward/content/{cell}/num").Content = text;
        }
    }
}
