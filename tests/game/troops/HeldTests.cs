namespace Sandtable.Game.Tests;

/// <summary>A saved battle holds a troop and a general until it is over or given up.</summary>
public sealed class HeldTests : IDisposable
{
    private const int General = 112, Level = 0;
    private const string Troops = "ui_troop/Canvas/root/panel_rightPart/usingBtnList/",
        Generals = "ui_general/Canvas/root/panel_generalDetail/body/left_part/usingBtnList/";

    private readonly TestGame m_game = new();
    private readonly SpecialTroop m_troop;
    private readonly string m_save;

    public HeldTests()
    {
        Global.m_curSelectCamp = CampType.campType_Axis;
        PlayerData.mIsTeachTroopView = PlayerData.mIsTeachGeneralView = true;
        PlayerData.mTroopDatas.Clear();
        m_troop = PlayerData.addSpecialTroop(CampType.campType_Axis, "Tanks", 1220, 0);
        PlayerData.addGeneral(General);
        LevelData level = GameConfigData.mLevelDatas[CampType.campType_Axis][Level];
        m_save = LevelSaveManager.savePath(level, game_DiffcultMode.game_DiffcultMode_easy);
        File.WriteAllText(m_save, "a battle");
        PlayerData.mUseTroopDatas.Add(new UseTroop(m_troop.m_idx, CampType.campType_Axis, level.mId, game_DiffcultMode.game_DiffcultMode_easy));
        PlayerData.AddUsedGeneral(General, CampType.campType_Axis, level.mId, game_DiffcultMode.game_DiffcultMode_easy);
    }

    public void Dispose() => m_game.Dispose();

    private void openGeneral()
    {
        ui_general screen = (ui_general)m_game.open(View_Id.ui_general);
        m_game.run(0.5f);
        screen.Node.Find("Canvas/root/panel_generalList/ScrollView/Content")!.Children[0].Get<Button>()!.Click();
        m_game.run(0.5f);
    }

    [Fact]
    public void Taking_the_troop_out_frees_the_general_too_and_begins_its_recovery()
    {
        m_troop.setHpPercent(0);
        m_game.open(View_Id.ui_troop);
        m_game.run(0.7f);
        m_game.click(Troops + "bt_out");
        m_game.run(0.5f);
        m_game.click("ui_cancelFight/Canvas/Panel/bg/btn_confirm");
        m_game.run(0.7f);
        Assert.False(File.Exists(m_save) || PlayerData.isTroopUsed(m_troop.m_idx) || PlayerData.isGeneralInFighting(General));
        Assert.True(m_game.view.Node.Find("Canvas/root/panel_rightPart/btn_upgrade")!.Active);
        m_game.wait(TimeSpan.FromSeconds(m_troop.m_RecoverTime));
        m_game.run(1.5f);
        Assert.Equal((1, false), (m_troop.getHpPercent(), m_game.view.Node.Find("Canvas/root/panel_midPart/btn_SpeedUp")!.Active));
    }

    [Fact]
    public void The_general_can_be_taken_out_as_well()
    {
        openGeneral();
        m_game.click(Generals + "bt_out");
        m_game.run(0.5f);
        m_game.click("ui_cancelFight/Canvas/Panel/bg/btn_confirm");
        m_game.run(0.7f);
        Assert.False(File.Exists(m_save) || PlayerData.isTroopUsed(m_troop.m_idx));
        Assert.True(m_game.view.Node.Find("Canvas/root/panel_generalDetail/body/left_part/stateList")!.Active);
    }

    [Fact] public void Giving_up_one_battle_leaves_another_on_offer()
    {
        LevelSaveManager.Instance.SaveLevelIndex(CampType.campType_Axis, Level + 1, game_DiffcultMode.game_DiffcultMode_easy);
        SavedBattle.giveUp(CampType.campType_Axis, Level, game_DiffcultMode.game_DiffcultMode_easy);
        Assert.True(LevelSaveManager.Instance.hasSave);
        SavedBattle.giveUp(CampType.campType_Axis, Level + 1, game_DiffcultMode.game_DiffcultMode_easy);
        Assert.False(LevelSaveManager.Instance.hasSave);
    }

    [Fact] public void A_new_battle_frees_only_those_of_the_one_given_up_for_it()
    {
        LevelData other = GameConfigData.mLevelDatas[CampType.campType_Axis][Level + 1];
        SpecialTroop stranger = PlayerData.addSpecialTroop(CampType.campType_Axis, "Guns", 1220, 0);
        PlayerData.mUseTroopDatas.Add(new UseTroop(stranger.m_idx, CampType.campType_Axis, other.mId, game_DiffcultMode.game_DiffcultMode_hard));
        File.WriteAllText(LevelSaveManager.savePath(other, game_DiffcultMode.game_DiffcultMode_hard), "another battle");
        Preferences.Set(ConstantData.recentRecodeFileSaveKey, m_save);
        SavedBattle.giveUpRecent();
        Assert.Equal((false, true), (PlayerData.isTroopUsed(m_troop.m_idx), PlayerData.isTroopUsed(stranger.m_idx)));
        Assert.False(File.Exists(m_save) || PlayerData.isGeneralInFighting(General));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_way_to_the_battle_leads_over_the_map_to_its_briefing(bool fromTroop)
    {
        Global.m_curSelectCamp = CampType.campType_Axis;
        if (fromTroop)
        {
            m_game.open(View_Id.ui_troop);
            m_game.run(0.7f);
        }
        else openGeneral();
        m_game.click((fromTroop ? Troops : Generals) + "bt_go");
        m_game.run(0.5f);
        m_game.click("MsgDialog/Canvas/Bg/btnok");
        m_game.runUntil(() =>
        {
            Touches.Back = m_game.dialog is not ui_missionDetail; // Escape on the way changes nothing
            return !Touches.Back;
        });
        m_game.run(1);
        Assert.Null(Stage.Current.Find("JumpCanvas(Clone)"));
    }
}
