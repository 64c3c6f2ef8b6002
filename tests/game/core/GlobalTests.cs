using System.Text;
using Sandtable.Engine;

namespace Sandtable.Game.Tests;

public sealed class GlobalTests
{
    [Fact]
    public void A_new_day_begins_with_the_servers_date()
    {
        using var game = new TestGame();
        game.run(0.1f);
        (PlayerData.isGetDailySignRew, PlayerData.CurDailySignDay, PlayerData.m_isVip) = (true, 3, true);
        PlayerData.mTroopFreeRecoverNumByWeekly = 0;

        Global.timeCallBack(true, "2024,4,6");
        Assert.Equal(3, PlayerData.CurDailySignDay); // the same day
        Global.timeCallBack(true, "2024,4,7");
        Assert.Equal((4, false, 1), (PlayerData.CurDailySignDay, PlayerData.isGetDailySignRew, (int)PlayerData.mTroopFreeRecoverNumByWeekly));
        Global.timeCallBack(true, "2024,4,8");
        Assert.Equal(4, PlayerData.CurDailySignDay); // its reward was not taken

        (PlayerData.isGetDailySignRew, PlayerData.CurDailySignDay) = (true, 14);
        Global.timeCallBack(true, "2024,4,9");
        Assert.Equal((0, 1), (PlayerData.CurDailySignDay, PlayerData.DailySignNum));
    }

    [Fact]
    public void A_date_that_is_none_changes_nothing_and_no_reply_means_no_date()
    {
        using var game = new TestGame();
        Global.timeCallBack(true, "2024,11,31");
        Assert.Equal(new DateTime(2024, 12, 31), Global.m_serverTime);
        game.expect("none to count days by");
        foreach (string wrong in new[] { "9999,11,31", "2024,12,1", "2024,1,30", "", "<html>" })
        {
            Global.timeCallBack(true, wrong);
            Assert.Equal(new DateTime(2024, 12, 31), Global.m_serverTime);
        }
        Global.timeCallBack(false, "no connection");
        Assert.Equal(2000, Global.m_serverTime.Year);
    }

    [Theory]
    [InlineData(0, 0, 0, 59, "", "00m")]
    [InlineData(0, 0, 5, 0, "0h 5m", "05m")]
    [InlineData(0, 3, 0, 0, "3h 0m", "03h:00m")]
    [InlineData(12, 3, 4, 0, "12d 3h 4m", "12d:03h:04m")]
    public void Time_spans_as_text(int days, int hours, int minutes, int seconds, string shown, string flushed)
    {
        TimeSpan time = new(days, hours, minutes, seconds);
        Assert.Equal(shown, Global.timeFormat(time));
        Assert.Equal(flushed, Global.flushTime(time, new StringBuilder("old")).ToString());
    }

    [Theory]
    [InlineData(9.9f, "00:09", "00:00:09")]
    [InlineData(3723, "01:02:03", "01:02:03")]
    [InlineData(90000, "01:00:00", "25:00:00")]
    public void Seconds_as_text(float seconds, string countdown, string whole) =>
        Assert.Equal((countdown, whole), (Global.TimeFormat(seconds), Global.GetTime(seconds)));

    [Fact]
    public void Speed_has_to_be_earned()
    {
        using var game = new TestGame();
        Global.OpenSpeedUp(21);
        Assert.Equal((1f, 10), (Stage.Current.TimeScale, PlayerData.mSpeedUpNum));
        PlayerData.setOpenLevel(CampType.campType_Axis, 10);
        Global.OpenSpeedUp(21);
        Assert.Equal((1.4f, 14), (Stage.Current.TimeScale, PlayerData.mSpeedUpNum));
        PlayerData.m_isVip = true;
        Global.OpenSpeedUp(21);
        Assert.Equal((2.1f, 14), (Stage.Current.TimeScale, PlayerData.mSpeedUpNum));
    }

    [Fact]
    public void Rewards_go_where_they_belong()
    {
        using var game = new TestGame();
        int money = PlayerData.Money, medals = PlayerData.Medal, troops = PlayerData.mTroopDatas.Count;
        Global.addItemByData(RewardType.TYPE_MONEY, "", 5);
        Assert.Equal(money + 5, PlayerData.Money);

        int owned = PlayerData.mGeneralDatas.Keys.First();
        Global.addItemByData(RewardType.TYPE_GENERAL, owned + "|", 1);
        Assert.Equal(medals + GameConfigData.mGeneralDatas[owned].Price, PlayerData.Medal);

        int unit = (int)Global.GetScatterParamValue(ScatterParamType.free_unit_axis);
        Global.addItemByData(RewardType.TYPE_TROOP, unit + "|-1|-1", 1);
        Assert.Equal(troops + 1, PlayerData.mTroopDatas.Count);
        Assert.Contains(PlayerData.mTroopDatas[^1].m_iconId, Global.m_medalIdList);
        Global.addItemByData(RewardType.TYPE_ShopId, "1", 1);
    }

    [Fact]
    public void Levels_open_one_after_the_other_and_step_by_step()
    {
        using var game = new TestGame();
        List<LevelData> levels = GameConfigData.mLevelDatas[CampType.campType_Axis];
        LevelData second = levels.First(one => levels.Exists(other => other.mId == one.UnlockCondition));
        LevelData first = levels.Find(one => one.mId == second.UnlockCondition)!;
        const game_DiffcultMode easy = game_DiffcultMode.game_DiffcultMode_easy, normal = game_DiffcultMode.game_DiffcultMode_normal;
        Assert.True(Global.IsLevelOpen(CampType.campType_Axis, first.mId, easy));
        Assert.False(Global.IsLevelOpen(CampType.campType_Axis, first.mId, normal));
        Assert.False(Global.IsLevelOpen(CampType.campType_Axis, second.mId, easy));

        PlayerData.UpdateStarNum(CampType.campType_Axis, levels.IndexOf(first), 0, easy);
        Assert.True(Global.IsLevelOpen(CampType.campType_Axis, first.mId, normal));
        Assert.True(Global.IsLevelOpen(CampType.campType_Axis, second.mId, easy));
        Assert.False(Global.IsLevelOpen(CampType.campType_Axis, 99999, easy));
    }

    [Fact]
    public void Every_fifth_troop_level_is_reported()
    {
        using var game = new TestGame();
        var events = TalkingDataUtils.m_Instance!.m_events;
        events.Clear();
        Global.markTroopUpgrade(3, 20, 7);
        Assert.Equal(["tro_level_5", "tro_level_10", "tro_level_15", "tro_level_20"], events.Select(one => one.name));
        Assert.Equal("7", events[0].values["id"]);
    }

    [Fact]
    public void The_other_side_opens_the_same_screen()
    {
        using var game = new TestGame();
        Global.m_curSelectCamp = CampType.campType_teach;
        Global.SwitchCamp(game.view);
        game.run(1);
        Assert.Equal(CampType.campType_Axis, Global.m_curSelectCamp);
        Global.SwitchCamp(game.view);
        Assert.Equal(((int)CampType.campType_Ussr, CampType.campType_Ussr), (Preferences.Int("preSelectCamp"), Global.m_curSelectCamp));
        game.run(1);
        Assert.Equal((int)View_Id.ui_campSelect, game.view.m_uiId);
    }

    [Fact]
    public void Back_leads_to_the_map_of_the_side_that_is_chosen_now()
    {
        using var game = new TestGame();
        game.open(View_Id.bigMap);
        game.open(View_Id.ui_technology);
        Global.SwitchCamp(game.view);
        game.run(1);
        Assert.IsType<ui_technology>(game.view).keyBack();
        game.run(1);
        Assert.Equal(((int)View_Id.bigMap, CampType.campType_Ussr), (game.view.m_uiId, Global.m_curSelectCamp));
    }
}
