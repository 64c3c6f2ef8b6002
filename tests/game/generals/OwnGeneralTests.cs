namespace Sandtable.Game.Tests;

/// <summary>The general whom the player shapes. His skills are marked in the table for the slots that may hold them.</summary>
public sealed class OwnGeneralTests : IDisposable
{
    private const string Skills = "ui_selectSkill/Canvas/Panel/bg/rightPanel/";

    private readonly TestGame m_game = new();
    private readonly CustomGeneral m_own;

    public OwnGeneralTests()
    {
        Global.m_curSelectCamp = CampType.campType_Axis;
        m_own = new CustomGeneral(GameConfigData.mGeneralDatas[0]);
        PlayerData.addGeneral(0);
        (PlayerData.Money, PlayerData.Medal) = (5000, 200);
        foreach (SkillConfig skill in GameConfigData.mSkillConfig.Values) skill.m_customSkillSlot = null;
        offer(1004, CustomSkillUnlockType.type_init);
        offer(1011, CustomSkillUnlockType.type_costMedal, 0, 200);
        offer(1015, CustomSkillUnlockType.type_customeLevel, 30);
    }

    public void Dispose()
    {
        foreach (int id in new[] { 1004, 1011, 1015 }) GameConfigData.mSkillConfig[id].m_customSkillSlot = null;
        m_game.Dispose();
    }

    private static void offer(int id, CustomSkillUnlockType type, params int[] values)
    {
        SkillConfig skill = GameConfigData.mSkillConfig[id];
        (skill.m_customSkillSlot, skill.m_customSkillType) = ([2], [1]);
        (skill.m_customSkillUnlockType, skill.m_customSkillUnlockValue) = (type, [.. values]);
    }

    [Fact]
    public void A_skill_is_bought_once_put_in_and_keeps_its_level_when_taken_out()
    {
        m_own.resetSkill(1011);
        ui_selectSkill.showDialog(m_own, new uiParam().PutIntValue("slot", 2));
        m_game.run(0.3f);
        Node cells = m_game.dialog!.Node.Find("Canvas/Panel/bg/leftPanel/selectSkillPanel/Content")!;
        cells.Children[1].Get<Button>()!.Click();
        m_game.run(0.1f);
        m_game.click(Skills + "btn_unlock");
        m_game.run(0.5f);
        m_game.click("BuyDialog/Canvas/Panel/Bg/btn_buy");
        m_game.run(1);
        m_game.click(Skills + "btn_use");
        m_game.click(Skills + "btn_upgrade");
        Assert.Equal((1011, 1, 0), (m_own.getSkillIdxBySortIdx(1), m_own.getSkillLevelBySkillId(1011), PlayerData.Medal));
        m_game.click(Skills + "btn_unuse");
        Assert.False(m_own.hasSkill(1011));
        m_game.click(Skills + "btn_use");
        Assert.Equal(1, m_own.getSkillLevelBySkillId(1011));
    }

    [Fact]
    public void A_closed_skill_tells_what_opens_it()
    {
        Assert.Equal((false, Msg.getMsgByKey("key_unlockWithCustomeLevel", 30)),
            (CustomSkillRules.canUse(GameConfigData.mSkillConfig[1015]), CustomSkillRules.reason(GameConfigData.mSkillConfig[1015])));
        PlayerData.getGeneralById(0)!.Level = 30;
        Assert.True(CustomSkillRules.canUse(GameConfigData.mSkillConfig[1015]));

        offer(1015, CustomSkillUnlockType.type_generalLevel, 101, 12);
        PlayerData.addGeneral(101);
        PlayerData.getGeneralById(101)!.Level = 11;
        Assert.False(CustomSkillRules.canUse(GameConfigData.mSkillConfig[1015]));
        PlayerData.getGeneralById(101)!.Level = 12;
        Assert.True(CustomSkillRules.canUse(GameConfigData.mSkillConfig[1015]));
    }

    [Fact]
    public void Name_face_and_ability_point_are_his_own()
    {
        ui_generalChangeInfo.showDialog(m_own, null);
        m_game.run(0.3f);
        m_game.dialog!.Node.Find<InputField>("Canvas/Panel/bg/InputField").Content = "Karla";
        m_game.click("ui_generalChangeInfo/Canvas/Panel/bg/iconPanel/face2");
        m_game.click("ui_generalChangeInfo/Canvas/Panel/bg/btn_save");
        m_game.run(0.7f);
        m_own.Level = 5;
        ui_generalAddPoint.showDialog(m_own, 2);
        m_game.run(0.3f);
        m_game.click("ui_generalAddPoint/Canvas/Panel/bg/btnok");
        Assert.Equal(("Karla", 2, 1), (m_own.getGeneralName(), m_own.mIconIdx1, m_own.getPointByAbilityIdx(2)));
    }

    [Fact]
    public void On_the_general_screen_he_is_shaped_and_stays_so()
    {
        const string Detail = "ui_general/Canvas/root/panel_generalDetail/body/", Ability = Detail + "left_part/ui_generalAbility/";
        PlayerData.mIsTeachGeneralView = true;
        own.Level = 46;
        own.m_abilityPoint[1] = 40;
        openHim();
        float before = own.getCoeByType(pieces_type.pieces_type_armor);
        m_game.click(Ability + "part_abilityWords/1/btn_add");
        m_game.run(0.5f);
        m_game.click("ui_generalAddPoint/Canvas/Panel/bg/btnok");
        m_game.run(0.7f);
        Assert.Equal((before + 1, 4), (own.getCoeByType(pieces_type.pieces_type_armor), own.getRemainPoint()));

        m_game.click(Detail + "left_part/ui_generalSkill/img_skillPart/1");
        m_game.run(0.5f);
        m_game.click("ui_selectSkill/Canvas/Panel/bg/btn_close");
        m_game.run(0.5f);
        m_game.click(Detail + "ui_generalPhoto/btn_changeInfo");
        m_game.run(0.5f);
        m_game.dialog!.Node.Find<InputField>("Canvas/Panel/bg/InputField").Content = "Karla";
        m_game.click("ui_generalChangeInfo/Canvas/Panel/bg/btn_save");
        m_game.restart();
        Assert.Equal(("Karla", 41), (own.getGeneralName(), own.getPointByAbilityIdx(1)));

        openHim();
        m_game.click(Ability + "btn_reset");
        m_game.run(0.5f);
        Assert.Equal(200, PlayerData.Medal); // asks first
        m_game.click("MsgDialog/Canvas/Bg/btnok");
        m_game.run(0.5f);
        Assert.Equal((45, 150), (own.getRemainPoint(), PlayerData.Medal));
    }

    private void openHim()
    {
        m_game.open(View_Id.ui_general);
        m_game.run(0.7f);
        m_game.view.Node.Find("Canvas/root/panel_generalList/ScrollView/Content")!.Children
            .First(one => one.Find<Text>("bg/txt_name").Content == own.getGeneralName()).Get<Button>()!.Click();
        m_game.run(0.7f);
    }

    private static CustomGeneral own => (CustomGeneral)PlayerData.getGeneralById(CustomGeneral.TableId)!;
}
