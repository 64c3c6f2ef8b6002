using System.Numerics;
using Theme = Sandtable.Engine.Kit.Theme;

namespace Sandtable.Game;

/// <summary>A card for each day of the sign-in cycle, in a strip that moves to today.</summary>
internal sealed class SignInStrip(Node scroll)
{
    private const float CELL_WIDTH = 140, Margin = 6;
    /// <summary>Cards that stay in sight to the left of today's.</summary>
    private const int Before = 3;

    private readonly Node m_content = scroll.Find("Content")!;

    public static List<DailyRewardItemData> items => GameConfigData.mDailyReward[PlayerData.DailySignNum].m_itemList;

    public void build()
    {
        m_content.DestroyChildren();
        for (int i = 0; i < items.Count; i++)
        {
            Node cell = Templates.Make("Prefabs/Item/dailyRewardItem", m_content)!;
            cell.UseBox().Position = new Vector2(Margin + CELL_WIDTH * (i + 0.5f), 0);
            show(cell, i);
        }
        m_content.UseBox().Size = m_content.UseBox().Size with { X = CELL_WIDTH * items.Count + 2 * Margin };
    }

    /// <summary>Takes today's reward, once.</summary>
    public void take()
    {
        if (PlayerData.isGetDailySignRew) return;
        DailyRewardItemData item = items[PlayerData.CurDailySignDay];
        PlayerData.takeSignIn();
        show(m_content.Children[PlayerData.CurDailySignDay], PlayerData.CurDailySignDay);
        Gift.give((item.m_rewardType, item.m_rewardId, item.m_rewardNum));
    }

    /// <summary>Returns the seconds that it takes.</summary>
    public float moveToToday()
    {
        int day = PlayerData.CurDailySignDay;
        float time = day < 2 ? 0.45f : 0.15f * day;
        float furthest = Math.Max(0, CELL_WIDTH * items.Count + 2 * Margin - scroll.UseBox().Actual.X);
        m_content.UseBox().Position = Vector2.Zero;
        m_content.SlideTo(new Vector2(-Math.Clamp(CELL_WIDTH * (day - Before), 0, furthest), 0), time);
        m_content.Children[day].ScaleTo(1.06f, time);
        return time;
    }

    private static void show(Node cell, int day)
    {
        DailyRewardItemData item = items[day];
        int today = PlayerData.CurDailySignDay;
        bool isTaken = day < today || day == today && PlayerData.isGetDailySignRew, isSpecial = item.m_quality >= 2;
        cell.Find<Panel>("bg").State = isTaken ? "disabled" : day == today ? "selected" : "";
        Text number = cell.Find<Text>("txt_day"), name = cell.Find<Text>("txt_name");
        number.Content = Msg.getMsgByKey("key_dayNumber", day + 1);
        number.Color = isTaken ? Theme.Mute : isSpecial ? Theme.Gold : Theme.Text;
        RewardShow.fill(cell.Find("reward")!, item.m_rewardType, item.m_rewardId, item.m_rewardNum);
        RewardShow.grey(cell.Find("reward")!, isTaken);
        name.Content = RewardShow.words(item.m_rewardType, item.m_rewardId, item.m_rewardNum);
        name.Color = isTaken ? Theme.Mute : Theme.Text;
        cell.Find("img_receive")!.Active = isTaken;
    }
}
