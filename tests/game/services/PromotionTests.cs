using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>The maker's other games: a code for one, and medals for a look at each.</summary>
public sealed class PromotionTests : IDisposable
{
    private const string Codes = "ui_pushQM/Canvas/Panel/Panel/";
    private readonly TestGame m_game = new();

    public PromotionTests()
    {
        PlayerData.setOpenLevel(CampType.campType_Axis, 12);
        PlayerData.m_payCount = 499;
        File.WriteAllText(Path.Combine(Files.Own, "servers.json"), """{"store": "https://store.invalid"}""");
        ServerHosts.reset();
    }

    public void Dispose() => m_game.Dispose();

    private void click(string path)
    {
        m_game.click(path);
        m_game.run(1);
    }

    [Theory]
    [InlineData(5000, 16, rewardLevel.fourthLevel, 1f)]
    [InlineData(5000, 15, rewardLevel.thirdLevel, 0.984375f)]
    [InlineData(4999, 16, rewardLevel.thirdLevel, 1f)]
    [InlineData(999, 15, rewardLevel.secondLevel, 0.75f)]
    [InlineData(500, 22, rewardLevel.secondLevel, 0.62513f)]
    [InlineData(166, 21, rewardLevel.firstLevel, 0.29154f)]
    [InlineData(0, 9, rewardLevel.nono, 0f)]
    public void A_code_is_worth_what_was_reached(int spent, int levels, rewardLevel level, float progress)
    {
        Assert.Equal(level, RewardLevels.of(spent, levels));
        Assert.Equal(progress, RewardLevels.progress(spent, levels), 4);
    }

    [Fact] public void A_code_needs_an_account_and_its_entry_leaves_the_map_when_it_is_used()
    {
        m_game.open(View_Id.bigMap);
        m_game.run(1);
        click("bigMap/Canvas/Panel/bg/otherGames/btn_PushQM");
        click(Codes + "content/btn_get");
        click("MsgDialog/Canvas/Bg/btnok");
        Assert.IsType<ui_backupView>(m_game.dialog);
        click("ui_backupView/Canvas/Panel/bg/btn_gp");
        click("ui_backupView/Canvas/Panel/bg/btnClose");
        click("bigMap/Canvas/Panel/bg/otherGames/btn_PushQM");
        click(Codes + "content/btn_get");
        click("MsgDialog/Canvas/Bg/btnok");
        click(Codes + "haveGetCDKEYContent/btn_get");
        Assert.Equal((8, ui_pushQM.code), (ui_pushQM.code.Length, Host.Current.Clipboard));
        m_game.restart();
        m_game.open(View_Id.bigMap);
        m_game.run(1);
        Assert.False(m_game.view.Node.Find("Canvas/Panel/bg/otherGames/btn_PushQM")!.Active);
    }

    [Fact] public void The_state_of_a_code_is_asked_from_the_host_that_gives_them_out()
    {
        File.WriteAllText(Path.Combine(Files.Own, "servers.json"), """{"codes": "https://codes.invalid", "promotion": "https://promotion.invalid"}""");
        ServerHosts.reset();
        Assert.StartsWith("https://promotion.invalid/", Global.getMutualPushRewarCodeState());
    }

    [Fact] public void A_look_at_a_games_page_pays_once_on_all_screens()
    {
        m_game.open(View_Id.bigMap);
        m_game.openDialog(View_Id.ui_PushLevel);
        m_game.run(1);
        click("ui_PushLevel/Canvas/Panel/bg/poster/btn_go");
        Assert.Equal(10, PlayerData.Medal);
        m_game.open(View_Id.bigMap);
        m_game.openDialog(View_Id.ui_MoreGames);
        m_game.run(1);
        click("ui_MoreGames/Canvas/Panel/bg/shelf/game 1/btn");
        Assert.Equal(20, PlayerData.Medal);
        m_game.open(View_Id.bigMap);
        Assert.True(m_game.view.Node.Find("Canvas/Panel/bg/otherGames/MoreGamesBtn/img_redpoint")!.Active); // the others still pay
        m_game.openDialog(View_Id.ui_sevendays);
        m_game.run(1);
        click("ui_sevendays/Canvas/Panel/bg/img_title/btn_pushGame");
        click("ui_sevendays/Canvas/Panel/bg/PushGame/shelf/game 1/btn");
        Assert.Equal(20, PlayerData.Medal);
        Assert.Contains(TalkingDataUtils.m_Instance!.m_events, one => one.name == "moregame_qs");
    }

    [Fact] public void The_task_panel_has_poster_and_shelf_and_marks_the_shelf_while_a_game_pays()
    {
        const string Tasks = "ui_sevendays/Canvas/Panel/bg/";
        Array.Fill(PlayerData.moreGamesReward, true, 1, 3);
        m_game.open(View_Id.bigMap);
        Panel tab = m_game.openDialog(View_Id.ui_sevendays).Node.Find<Panel>("Canvas/Panel/bg/img_title/btn_pushGame");
        m_game.run(1);
        click(Tasks + "img_title/btn_pushLeve");
        click(Tasks + "img_title/btn_pushGame");
        Assert.True(tab.Marked);
        click(Tasks + "PushGame/shelf/game 0/btn");
        Assert.Equal(("https://store.invalid/app/id8261730459", 10, false), (Host.Current.LastPage, PlayerData.Medal, tab.Marked));
    }

    [Fact] public void Testers_can_let_a_code_be_refused()
    {
        Host.Current = new SampleHost { IsForTesters = true };
        m_game.open(View_Id.bigMap);
        m_game.openDialog(View_Id.ui_socialentrance);
        m_game.run(1);
        ((ui_socialentrance)m_game.dialog!).getGift("UNKNOWN");
        m_game.run(1);
        click("ui_testService/Canvas/Panel/bg/btn_fail");
        click("ui_testService/Canvas/Panel/bg/btn_close");
        Assert.IsType<ui_socialentrance>(m_game.dialog);
        Assert.False(mobileMethd.isBusy);
    }
}
