using System.Numerics;
using Theme = Sandtable.Engine.Kit.Theme;

namespace Sandtable.Game;

public partial class ui_BattlePassGift
{
    private const float mRewardItemWidth = 120, MoveTime = 0.5f;

    private readonly List<Node> m_columns = [];
    private int m_headline = -1;

    private Node scroll => m_gifts.Find("scroll")!;
    private Node content => scroll.Find("Content")!;
    private float mScrollWidth => scroll.UseBox().Actual.X;

    /// <summary>A column for each level: the free reward, the level, the advanced reward.</summary>
    private void buildTrack(BattlePassData season)
    {
        m_gifts.Find<Text>("txt_name_rankFree").Content = season.mBpGiftList[0].mGiftName.InCapitals();
        m_gifts.Find<Text>("txt_name_rankPay").Content = season.mBpGiftList[1].mGiftName.InCapitals();
        for (int i = 0; i < model.GetBattlePassMaxLeve(); i++)
        {
            Node column = Templates.Make("Prefabs/Item/item_bpLevel", content)!;
            column.UseBox().Position = new Vector2(mRewardItemWidth * i, 0);
            column.Find<Text>("txt_level").Content = (i + 1).ToString();
            fill(column.Find("free")!, model.mCommonBPGiftItemDataList[i], isAdvanced: false);
            fill(column.Find("advanced")!, model.mAdvancedBPGiftItemDataList[i], isAdvanced: true);
            m_columns.Add(column);
        }
        m_columns[0].Find("img_left")!.Active = false;
        content.UseBox().Size = content.UseBox().Size with { X = mRewardItemWidth * m_columns.Count };
        scroll.Get<ScrollView>()!.Moved += showHeadline;
    }

    private void fill(Node cell, BattlePassGiftItemData item, bool isAdvanced)
    {
        int parts = Math.Min(item.mRewardType.Count, isAdvanced ? 2 : 1);
        for (int part = 0; cell.Find("img_icon_" + (part + 1)) is { } slot; part++)
        {
            slot.Active = part < parts;
            if (!slot.Active) continue;
            RewardShow.fill(slot, (RewardType)item.mRewardType[part], item.mRewardId[part].ToString(), item.mRewardNum[part]);
            if (isAdvanced) slot.UseBox().Position = new Vector2(0, parts == 1 ? 0 : part == 0 ? 54 : -54);
        }
        cell.Get<Button>()!.OnClick(() => keyCell(item, isAdvanced));
    }

    private static TaskState? stateOf(BattlePassGiftItemData item, bool isAdvanced)
    {
        if (item.mRewardType.Count == 0 || model.GetCurLeve() < item.mLevel || isAdvanced && !hasPack) return null;
        return (isAdvanced ? model.HasGetAdvanceGift(item.mId) : model.HasGetCommonGift(item.mId)) ? TaskState.claimed : TaskState.done;
    }

    private void keyCell(BattlePassGiftItemData item, bool isAdvanced)
    {
        if (stateOf(item, isAdvanced) == TaskState.done)
        {
            AudioManager.playAudio("click_button");
            if (isAdvanced) model.GetAdvanceReward(item.mId);
            else model.GetCommonReward(item.mId);
            refresh();
            BroadcastCenter.BoradCast(ConstantData.REFRESH_REDDOT);
        }
        else if (stateOf(item, isAdvanced) == null && item.mRewardType.Count > 0 && !explain(item)) tellLock(item);
    }

    /// <summary>Money and medals have nothing to explain: false.</summary>
    private static bool explain(BattlePassGiftItemData item)
    {
        if ((RewardType)item.mRewardType[0] != RewardType.TYPE_Honor)
            return RewardShow.showDetail((RewardType)item.mRewardType[0], item.mRewardId[0].ToString());
        RewardShow.explainHonour();
        return true;
    }

    /// <summary>What is still missing until the reward can be taken.</summary>
    private void tellLock(BattlePassGiftItemData item)
    {
        if (model.GetCurLeve() < item.mLevel) tell("key_seasonUnlockTip", item.mLevel);
        else tell("key_advancedRowFirst");
    }

    private void showTrack()
    {
        for (int i = 0; i < m_columns.Count; i++)
        {
            bool isReached = i < model.GetCurLeve();
            m_columns[i].Find<Panel>("mark").State = isReached ? "selected" : "";
            m_columns[i].Find<Text>("txt_level").Color = isReached ? Theme.DarkOnAmber : Theme.Text;
            m_columns[i].Find<Image>("img_left").Color = m_columns[i].Find<Image>("img_middle").Color = isReached ? Theme.Amber : Theme.Mute.WithAlpha(90);
            if (i + 1 == model.GetCurLeve()) m_columns[i].Find<Image>("img_middle").Color = Theme.Mute.WithAlpha(90);
            show(m_columns[i].Find("free")!, model.mCommonBPGiftItemDataList[i], isAdvanced: false);
            show(m_columns[i].Find("advanced")!, model.mAdvancedBPGiftItemDataList[i], isAdvanced: true);
        }
    }

    private static void show(Node cell, BattlePassGiftItemData item, bool isAdvanced)
    {
        TaskState? state = stateOf(item, isAdvanced);
        Panel card = cell.Find<Panel>("card");
        card.State = state switch { TaskState.claimed => "disabled", TaskState.done => "selected", _ => "" };
        card.Alpha = item.mRewardType.Count == 0 ? 0.4f : 1;
        cell.Find("img_lock")!.Active = state == null && item.mRewardType.Count > 0;
        cell.Find("img_mask")!.Active = state == TaskState.claimed;
        for (int part = 1; cell.Find("img_icon_" + part) is { } slot; part++) RewardShow.grey(slot, state == TaskState.claimed);
    }

    /// <summary>The next great reward to the right of what is seen.</summary>
    private void showHeadline()
    {
        float seenUntil = mScrollWidth - content.UseBox().Position.X;
        OrderedDictionary<int, BattlePassGiftItemData> free = model.GetAllImportantReward(1), advanced = model.GetAllImportantReward(2);
        int level = free.Keys.FirstOrDefault(one => mRewardItemWidth * (one - 1) > seenUntil, model.GetBattlePassMaxLeve());
        if (level == m_headline || !free.ContainsKey(level) || !advanced.ContainsKey(level)) return;
        m_headline = level;
        Node side = m_gifts.Find("img_right")!;
        side.Find<Text>("txt_level").Content = Msg.getMsgByKey("key_levelNumber", level).InCapitals();
        headline(side.Find("commonReward")!, free[level]);
        headline(side.Find("advancedReward")!, advanced[level]);
    }

    private static void headline(Node slot, BattlePassGiftItemData item)
    {
        RewardShow.fill(slot, (RewardType)item.mRewardType[0], item.mRewardId[0].ToString(), item.mRewardNum[0]);
        if (slot.Find("more") is { } more)
        {
            more.Active = item.mRewardType.Count > 1;
            more.Get<Text>()!.Content = string.Join(" + ", item.mRewardType.Skip(1)
                .Select((type, i) => RewardShow.words((RewardType)type, item.mRewardId[i + 1].ToString(), item.mRewardNum[i + 1])));
        }
        slot.Get<Button>()!.RemoveListeners();
        slot.Get<Button>()!.OnClick(() => explain(item));
    }

    private IEnumerator<Wait> moveToLevelSoon()
    {
        yield return Wait.Frame; // sizes are known from then on
        showHeadline();
        moveToLevel();
    }

    private void moveToLevel()
    {
        float target = Math.Min(mRewardItemWidth * (model.GetCurLeve() - 1), content.UseBox().Actual.X - mScrollWidth);
        content.SlideTo(new Vector2(-target, content.UseBox().Position.Y), MoveTime);
    }
}
