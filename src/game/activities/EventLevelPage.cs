namespace Sandtable.Game;

/// <summary>
/// The page of an event: one battle for each of the two camps, with three star tasks. Each star that was earned pays a
/// reward once, by itself, when the page opens.
/// </summary>
public abstract class EventLevelPage(View_Id view) : BaseUI
{
    /// <summary>For the first star, the second and the third; the third brings a troop, too.</summary>
    private static readonly int[] m_rewards = [50, 100, 100];

    private readonly EventBattle m_battle = EventBattle.ofPage((int)view)!;
    private Node m_root = null!;
    /// <summary>The difficulty of the map: event battles are easy ones.</summary>
    private game_DiffcultMode gameMode;

    private static bool isAxis => Global.m_curSelectCamp == CampType.campType_Axis;
    private static string side => isAxis ? "axis" : "ussr";
    private EventLevelConfig entrance => m_battle.entranceOf(Global.m_curSelectCamp);
    private int levelId => m_battle.levelOf(Global.m_curSelectCamp);
    private int troopId => entrance.mTroopId;
    private bool hasTroop => troopId != Global.invalid;
    private int m_curLevelIndex => Math.Max(0,
        GameConfigData.mLevelDatas[Global.m_curSelectCamp].FindLastIndex(level => level.isEvent && level.mId == levelId));

    private bool isClaimed(int star) => PlayerData.isEventRewardTaken(Global.m_curSelectCamp, levelId, star);

    protected override void Start()
    {
        base.Start();
        (gameMode, Global.m_diffMode) = (Global.m_diffMode, game_DiffcultMode.game_DiffcultMode_easy);
        m_root = Node.Find("Canvas/Panel/bg")!;
        Global.OnEventTDU(side + "_open_eventpage", "eventId," + entrance.mReportedAs);
        wireClose(m_root, "btn_close", () => Global.m_diffMode = gameMode);
        m_root.onTap("btn_EnterLevel", () => UIManager.LoadDialg(View_Id.ui_MissionDetail, new uiParam().PutIntValue("selectLevel", m_curLevelIndex)));
        LevelData level = GameConfigData.mLevelDatas[Global.m_curSelectCamp][m_curLevelIndex];
        m_root.Get<Panel>()!.Caption = level.mName;
        m_root.Find<Image>("Left/picture").Picture = level.mIcon;
        m_root.Find<Text>("Left/txt_goal").Content = MissionGoal.of(level, Global.m_diffMode);
        m_root.Find<Panel>("Left/side").Caption = Msg.getMsgByKey("key_eventSide", EventBattle.sidesOf(Global.m_curSelectCamp).own);
        showTasks(level);
        giveRewards();
        showRewards();
        fadeIn(0.2f);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        BroadcastCenter.BoradCast(ConstantData.REFRESH_REDDOT);
    }

    private void showTasks(LevelData level)
    {
        int earned = PlayerData.GetStarCountByLevelId(levelId);
        for (int star = 0; star < 3; star++)
        {
            Node row = m_root.Find("Right/list")!.Children[star];
            bool isEarned = (earned & 1 << star) != 0;
            int task = level.mTaskIds.ElementAtOrDefault(star + 3 * (int)Global.m_diffMode);
            row.Find<Text>("txt_mission").Content = GameConfigData.mLevelTasks.TryGetValue(task, out levelStarTast found) ? found.mDescrib : "";
            row.Find<Image>("star").Picture = isEarned ? "badges/star" : "badges/star-empty";
            row.Find("done")!.Active = isEarned;
        }
    }

    private void giveRewards()
    {
        int stars = m_battle.starsOf(Global.m_curSelectCamp);
        List<(RewardType, string, int)> rewards = [];
        for (int star = 0; star < stars; star++)
        {
            if (isClaimed(star)) continue;
            rewards.Add((RewardType.TYPE_MEDAL, "-1", m_rewards[star]));
            if (star == 2 && hasTroop) rewards.Add((RewardType.TYPE_TROOP, $"{troopId}|{troopId}", 1));
            Global.OnEventTDU($"{side}_reward_event_{entrance.mReportedAs}_{star + 1}", "reward," + (star + 1));
        }
        PlayerData.takeEventRewards(Global.m_curSelectCamp, levelId, stars);
        Gift.give(rewards);
    }

    private void showRewards()
    {
        Node row = m_root.Find("Right/rewards")!;
        for (int star = 0; star < 3; star++)
        {
            Node cell = row.Children[star];
            RewardShow.fill(cell.Find("reward")!, RewardType.TYPE_MEDAL, "-1", m_rewards[star]);
            cell.Find<Text>("Tex_num").Content = m_rewards[star].ToString();
            cell.Find<Panel>("stars").Count = star + 1;
            RewardShow.grey(cell.Find("reward")!, isClaimed(star));
            cell.Find("img_over")!.Active = isClaimed(star);
        }
        Node troop = row.Find("troop")!;
        troop.Active = hasTroop;
        if (!hasTroop) return;
        RewardShow.fill(troop.Find("reward")!, RewardType.TYPE_TROOP, troopId.ToString(), 1);
        RewardShow.grey(troop.Find("reward")!, isClaimed(2));
        troop.Find("img_over")!.Active = isClaimed(2);
        troop.Find<Text>("txt_troop").Content = GameConfigData.mPiecesConfig[troopId].mName;
        troop.Find<Button>("reward").OnClick(() =>
        {
            AudioManager.playAudio("click_button");
            UIManager.LoadDialg(View_Id.ui_troopDetail, new uiParam().PutIntValue("rewardId", troopId));
        });
    }
}

public sealed class ui_Anniversary() : EventLevelPage(View_Id.ui_Anniversary);

public sealed class ui_ChristmasActivity2022() : EventLevelPage(View_Id.ui_ChristmasActivity2022);

public sealed class ui_KurskayaActivity2023() : EventLevelPage(View_Id.ui_KurskayaActivity2023);

public sealed class UI_KollaaActivity2024() : EventLevelPage(View_Id.ui_KollaaActivity2024);
