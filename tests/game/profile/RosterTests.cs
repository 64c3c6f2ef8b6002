namespace Sandtable.Game.Tests;

public sealed class RosterTests : ProfileTest
{
    private static AwakeningManager Awakening => AwakeningManager.Instance;

    [Fact]
    public void Generals_start_with_the_skills_of_their_level_and_gain_one_level_at_a_time()
    {
        GameConfigData.mGeneralDatas[1].minLevel = 3;
        PlayerData.addGeneral(1);
        General general = PlayerData.getGeneralById(1)!;
        Assert.Equal([100, 101, -1, -1, -1], general.getSkillIndex());
        general.addExp(250);
        Assert.Equal((4, 150), (general.Level, general.Exp));
        general.addExp(0);
        Assert.Equal((5, 50, 102), (general.Level, general.Exp, general.getSkillIdxBySortIdx(2)));
    }

    [Theory]
    [InlineData(3, 25, false, 25)]
    [InlineData(3, 25, true, 26)]
    [InlineData(0, 25, false, 26)] // the first general never needs awakening
    [InlineData(3, 50, false, 50)]
    public void Only_the_awakened_pass_level_25_and_nobody_passes_50(int id, int level, bool awakened, int then)
    {
        PlayerData.addGeneral(id);
        General general = PlayerData.getGeneralById(id)!;
        general.Level = level;
        if (awakened) Awakening.AddAwakeningGeneral(id);
        general.addExp(100);
        Assert.Equal(then, general.Level);
    }

    [Theory]
    [InlineData(29, 0, 0)]
    [InlineData(30, 1, 2)]
    [InlineData(500, 4, 10)]
    public void Command_medals_follow_the_kills(int kills, int medal, int percent)
    {
        var general = new General(1);
        general.addCommandKillNum(pieces_type.pieces_type_armor, kills);
        Assert.Equal((medal, percent), (general.getCommandAddLevel(pieces_type.pieces_type_armor), general.getCommandAddPer(pieces_type.pieces_type_armor)));
    }

    [Fact]
    public void A_skill_level_is_capped_where_it_counts_and_an_empty_slot_has_no_price()
    {
        var general = new General(1);
        general.setSkillLevel(100, 7);
        Assert.Equal((4, 7), (general.getSkillLevelBySkillId(100), general.getSkillLevelBySortIdxDirectly(0)));
        Assert.Equal(int.MaxValue, general.getSkillPriceBySortIdx(1));
    }

    [Fact]
    public void A_supporter_adds_a_share_of_its_ability()
    {
        PlayerData.addGeneral(1);
        PlayerData.addGeneral(2);
        PlayerData.getGeneralById(2)!.Level = 15;
        GeneralData config = GameConfigData.mGeneralDatas[1];
        Assert.Equal(10, config.getCoeByPieceType(pieces_type.pieces_type_infantry, 10));
        Awakening.AddAwakeningGeneral(1);
        Awakening.AddSupportingGeneral(1, 2);
        Assert.Equal(12, config.getCoeByPieceType(pieces_type.pieces_type_infantry, 10)); // a tenth of 15, rounded up
        for (int i = 0; i < 3; i++) Awakening.AddAwakeningSkillLevel(1);
        Assert.Equal((202, 2), (Awakening.GetAwakeningSkillId(1), Awakening.GetAwakeningSkillLevel(1)));
        Awakening.AddAwakeningGeneral(1);
        Assert.Equal(-1, Awakening.GetSupportingGeneralId(1));
    }

    [Fact]
    public void Troops_start_at_the_level_of_their_kind_and_keep_it_as_another_kind()
    {
        SpecialTroop troop = newTroop();
        Assert.Equal((3, 150, 1), (troop.getLevel(), troop.getExp(), PlayerData.getAllTroopCount(false)));
        troop.setHpPercent(0.4f);
        troop.addExtraSkillId(1, 3001);
        troop.addTroopItem(Tank);
        troop.PiecesId = Tank;
        Assert.Equal((3, 0.4f, 3001), (troop.getLevel(), troop.getHpPercent(), troop.getExtraSkillId()[1]));
        PlayerData.RecycleTroop(troop);
        Assert.Equal(1, newTroop().m_idx);
    }

    [Fact]
    public void Only_awakened_troops_gain_experience_at_level_20()
    {
        SpecialTroop troop = newTroop();
        troop.setLevel(20);
        troop.setExp(5);
        troop.addExp(100);
        Assert.Equal(1000, troop.getExp());
        Awakening.AddAwakengingTroop(troop.m_idx);
        troop.addExp(100);
        Assert.Equal(1100, troop.getExp());
    }

    [Fact]
    public void Troops_that_follow_each_other_in_a_circle_are_refused()
    {
        for (int i = 0; i < 3; i++) Awakening.AddAwakengingTroop(newTroop().m_idx);
        Awakening.AddFollowToAwakening(0, 1);
        float alone = PlayerData.getTroopData(1)!.getBaseAtk();
        Assert.Equal(alone + MathF.Ceiling(alone / 10), PlayerData.getTroopData(0)!.getBaseAtk());
        Awakening.AddFollowToAwakening(1, 2);
        Awakening.AddFollowToAwakening(2, 0);
        Assert.Equal((1, 2, -1), (Awakening.GetSupportingTroop(0), Awakening.GetSupportingTroop(1), Awakening.GetSupportingTroop(2)));
        Awakening.RemoveAwakeningTroopInfollowTroopId(5);
        Assert.Equal(1, Awakening.GetSupportingTroop(0));
    }

    [Theory]
    [InlineData(0.95f, false, 1440)]
    [InlineData(0.95f, true, 1008)]
    [InlineData(0.5f, false, 8640)]
    [InlineData(0.895f, false, 0)] // between two stretches
    [InlineData(0f, false, 7200)] // by its own kind, not its parent's
    public void Recovery_takes_its_time(float hp, bool monthlyCard, int seconds)
    {
        SpecialTroopRecover.InitReCoverConfig();
        SpecialTroop troop = newTroop();
        if (monthlyCard) PlayerData.CurMonthlyCardSignDay = 3;
        troop.setHpPercent(hp);
        SpecialTroopRecover.UpdateReCoverTime(troop);
        Assert.Equal((seconds, hp == 0), (troop.m_RecoverTime, troop.m_IsReCoverState));
        Assert.Equal(hp == 0 ? "3/5/2025 9:00:00 AM" : "1", troop.m_OnPressReCoverTime);
    }

    [Fact]
    public void The_end_of_a_battle_frees_everybody_it_held()
    {
        PlayerData.initData();
        newTroop();
        newTroop();
        Global.curFightLevelId = 102;
        PlayerData.addUsedTroop(0);
        Global.curFightLevelId = 103;
        PlayerData.addUsedTroop(1);
        foreach (int id in new[] { 1, 2 }) PlayerData.AddUsedGeneral(id, Axis, 102, Easy);
        string save = LevelSaveManager.savePath(GameConfigData.mLevelDatas[Axis][1], Easy);
        Assert.EndsWith("/Level_Ger_102_game_DiffcultMode_easy.assets", save);
        File.WriteAllText(save, "");
        Assert.True(PlayerData.isGeneralInFighting(1));
        PlayerData.RemoveUsedTroopInLevel(102, Easy, Axis);
        Assert.Equal((false, true), (PlayerData.isTroopUsed(0), PlayerData.isTroopUsed(1)));
        File.Delete(save);
        Assert.False(PlayerData.isGeneralInFighting(1));
        Assert.Empty(PlayerData.mUseGeneralDatas);
    }

    [Fact]
    public void Unbinding_depends_on_the_camp_that_is_selected()
    {
        SpecialTroop troop = newTroop();
        (troop.m_IsBindingGeneral, troop.m_IsBindingInUssrUi, troop.m_BindingUssrId) = (true, true, 2);
        Assert.False(PlayerData.isGeneralBoundTroop(2));
        PlayerData.removeGeneralBoundTroop(2);
        Assert.Equal(2, troop.m_BindingUssrId);
        PlayerData.RemoveGeneralInTroop(2);
        Assert.Equal((-1, true), (troop.m_BindingUssrId, troop.m_IsBindingGeneral));
    }

    [Fact]
    public void The_own_officer_is_released_in_the_campaign_that_is_selected()
    {
        SpecialTroop troop = newTroop();
        (troop.m_IsBindingInGerUi, troop.m_BindingGerId, troop.m_IsBindingInUssrUi, troop.m_BindingUssrId) = (true, 0, true, 0);
        Global.m_curSelectCamp = CampType.campType_Ussr;
        PlayerData.removeGeneralBoundTroop(0);
        Assert.Equal((true, false), (troop.m_IsBindingInGerUi, troop.m_IsBindingInUssrUi));
    }

    [Fact]
    public void A_general_owned_already_is_paid_out_and_troop_rewards_carry_their_kinds()
    {
        Global.addItemByData(RewardType.TYPE_GENERAL, "3|x", 1);
        Global.addItemByData(RewardType.TYPE_GENERAL, "3", 1);
        Global.addItemByData(RewardType.TYPE_TROOP, "10|11--1|7", 1);
        SpecialTroop troop = Assert.Single(PlayerData.mTroopDatas);
        Assert.Equal((100, 7, 2), (PlayerData.Medal, troop.m_iconId, troop.m_useablePiecesData.Count));
    }

    private static SpecialTroop newTroop() => PlayerData.addSpecialTroop(Axis, "Fox", Rifles, 0);
}
