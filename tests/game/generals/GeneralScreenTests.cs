namespace Sandtable.Game.Tests;

/// <summary>The general screen with the game's own tables. What happens on it must be there after a restart.</summary>
public sealed class GeneralScreenTests : IDisposable
{
    private const int Junior = 101, Senior = 112, ForHire = 104;
    private const string Root = "ui_general/Canvas/root", List = Root + "/panel_generalList/ScrollView/Content",
        Detail = Root + "/panel_generalDetail", Left = Detail + "/body/left_part";

    private readonly TestGame m_game = new();

    public GeneralScreenTests()
    {
        Global.m_curSelectCamp = CampType.campType_Axis;
        PlayerData.addGeneral(Junior);
        PlayerData.addGeneral(Senior);
        (PlayerData.Money, PlayerData.Medal, PlayerData.Honor) = (1000, 1000, 1000);
    }

    public void Dispose() => m_game.Dispose();

    private General general => PlayerData.getGeneralById(Senior)!;

    private void openGeneral(int id)
    {
        PlayerData.mIsTeachGeneralView = true;
        if (m_game.view is not ui_general) m_game.open(View_Id.ui_general);
        m_game.run(0.7f);
        ScrollList list = m_game.view.Node.Find<ScrollList>("Canvas/root/panel_generalList/ScrollView");
        Node? cell = null;
        for (int line = 0; cell == null; line++)
        {
            list.setOffSet(line * list.mCellItemSize.Y);
            cell = list.shown.FirstOrDefault(one => one.Find<Text>("bg/txt_name").Content == GameConfigData.mGeneralDatas[id].m_name);
        }
        cell.Get<Button>()!.Click();
        m_game.run(0.7f);
    }

    private Node find(string path) => m_game.view.Node.Find(path["ui_general/".Length..])!;

    /// <summary>A finger comes down there, whether or not anything hears it.</summary>
    private void tap(string path)
    {
        System.Numerics.Vector2 place = Interface.MiddleOf(find(path));
        Touches.Tell(0, TouchPhase.Began, place);
        Touches.Tell(0, TouchPhase.Ended, place);
        m_game.run(0.05f);
    }

    [Fact]
    public void A_level_costs_what_is_missing_and_stays()
    {
        general.addExp(5);
        int level = general.Level, price = GeneralDeals.level(general).price.medals;
        PlayerData.Medal = price;
        openGeneral(Senior);
        m_game.click(Left + "/stateList/btn_generalUpgrade");
        Assert.Equal((level + 1, 0, 0), (general.Level, general.Exp, PlayerData.Medal));
        m_game.click(Left + "/stateList/btn_generalUpgrade"); // nothing left to pay with
        Assert.Equal(level + 1, general.Level);
        m_game.restart();
        Assert.Equal((level + 1, 0), (general.Level, PlayerData.Medal));
    }

    [Fact]
    public void A_double_click_spends_the_last_money_without_a_word_about_more_and_goes_back_one_step()
    {
        openGeneral(Senior);
        m_game.click(Left + "/ui_generalSkill/img_skillPart/0");
        m_game.run(0.5f);
        PlayerData.Money = GeneralDeals.skill(general, general.m_skillDataId[0]).price.money;
        m_game.doubleClick(find(Detail + "/panel_skillInfo/bg/btn_upgrade"));
        m_game.run(0.5f);
        Assert.Equal((1, 0, null), (general.m_skillDataLv[0], PlayerData.Money, m_game.dialog));
        BackKey.press();
        m_game.run(0.5f);
        m_game.doubleClick(find(Root + "/Box_base/ui_topComp/btn_close"));
        m_game.run(1);
        Assert.Equal(((int)View_Id.ui_general, false), (m_game.view.m_uiId, find(Detail).Active));
    }

    [Fact]
    public void A_general_bought_over_the_list_stands_among_the_own_ones()
    {
        const int Pack = 4, Bought = 102;
        PlayerData.mIsTeachGeneralView = true;
        m_game.open(View_Id.ui_general);
        m_game.run(0.7f);
        PurchaseHelper.mInstance!.LastPauches("order,1," + GameConfigData.mShopData[Pack].m_sku);
        m_game.run(0.1f);
        ScrollList list = m_game.view.Node.Find<ScrollList>("Canvas/root/panel_generalList/ScrollView");
        IEnumerable<Node> own = list.shown.Where(card => card.Find("bg/level")!.Active);
        Assert.Contains(GeneralShow.nameOf(Bought), own.Select(card => card.Find<Text>("bg/txt_name").Content));
    }

    [Fact]
    public void A_general_given_over_the_list_or_over_his_own_page_is_no_longer_for_hire()
    {
        const int Other = 103;
        PlayerData.mIsTeachGeneralView = true;
        m_game.open(View_Id.ui_general);
        m_game.run(0.7f);
        Text count = find("ui_general/Canvas/root/panel_filter/txt_count").Get<Text>()!;
        string before = count.Content;
        Gift.grant((RewardType.TYPE_GENERAL, Other.ToString(), 1));
        Assert.NotEqual(before, count.Content);
        openGeneral(ForHire);
        Assert.True(find(Left + "/buyBtnList").Active);
        Gift.grant((RewardType.TYPE_GENERAL, ForHire.ToString(), 1));
        Assert.False(find(Left + "/buyBtnList").Active);
    }

    [Theory]
    [InlineData(16, pieces_type.pieces_type_air)]
    [InlineData(32, pieces_type.pieces_type_navy)]
    public void A_card_shows_the_ability_by_which_the_list_is_sorted(int sortIndex, pieces_type arm)
    {
        openGeneral(Senior);
        Node card = m_game.view.Node.Find<ScrollList>("Canvas/root/panel_generalList/ScrollView").shown.First();
        int other = GameConfigData.mGeneralDatas.Keys.First(id => GeneralShow.commandOf(id, 3) != GeneralShow.commandOf(id, 4));
        GeneralShow.strengths(card, other, sortIndex);
        Assert.Equal(Figures.change((double)GeneralShow.commandOf(other, Array.IndexOf(ConstantData.PIECES_TYPE, arm))), card.Find<Text>("bg/command").Content);
        Assert.Equal(arm == pieces_type.pieces_type_air ? "biplane" : "anchor", card.Find<Panel>("bg/arm").Icon);
    }

    [Fact]
    public void Quick_taps_leave_the_true_numbers()
    {
        general.Level = 5; // no skill on the way
        openGeneral(Senior);
        for (int tap = 0; tap < 4; tap++)
        {
            m_game.click(Left + "/stateList/btn_generalUpgrade");
            m_game.run(0.3f);
        }
        m_game.run(1.5f);
        string shown = m_game.view.Node.Find<Text>(Left["ui_general/".Length..] + "/ui_generalAbility/part_abilityWords/1/txt_bonus/txt_num").Content;
        Assert.Equal(Figures.change((double)general.getCoeByType(pieces_type.pieces_type_armor)), shown);
        Assert.Equal(general.Level.ToString(), m_game.view.Node.Find<Text>(Left["ui_general/".Length..] + "/level/txt_level/Text").Content);
    }

    /// <summary>The number that runs up belongs to the one who has risen, though the next one stands where he stood.</summary>
    [Fact]
    public void The_next_general_keeps_his_own_level()
    {
        foreach (General one in PlayerData.mGeneralDatas.Values) one.Level = 5;
        openGeneral(Senior);
        m_game.click(Left + "/stateList/btn_generalUpgrade");
        m_game.click(Detail + "/body/btn_arrow_r");
        m_game.run(2);
        Assert.Equal("5", find(Left + "/level/txt_level/Text").Get<Text>()!.Content);
    }

    [Fact]
    public void A_skill_that_a_level_opens_is_shown_at_once()
    {
        general.Level = 4;
        openGeneral(Senior);
        m_game.click(Left + "/stateList/btn_generalUpgrade");
        m_game.run(0.7f);
        Node info = m_game.view.Node.Find(Detail["ui_general/".Length..] + "/panel_skillInfo/bg")!;
        Assert.True(info.ActiveInTree);
        SkillConfig learnt = GameConfigData.mSkillConfig[general.getSkillIdxBySortIdx(1)];
        Assert.Equal(("key_newSkill", learnt.m_name), (info.Get<Panel>()!.Key, info.Find<Text>("skill_name").Content));
    }

    [Fact]
    public void Who_is_for_hire_shows_what_he_will_bring()
    {
        const int LateComer = 374; // joins at level 3
        GeneralData data = GameConfigData.mGeneralDatas[LateComer];
        var detail = ((ui_general)m_game.open(View_Id.ui_general)).Node.Find<GeneralDetail>("Canvas/root/panel_generalDetail");
        detail.Node.Active = true;
        detail.updateDeatailPanel(LateComer);
        string offered = detail.Node.Find<Text>("body/left_part/ui_generalAbility/part_abilityWords/4/txt_bonus/txt_num").Content;
        PlayerData.addGeneral(LateComer);
        Assert.Equal(Figures.change((double)PlayerData.getGeneralById(LateComer)!.getCoeByType(pieces_type.pieces_type_air)), offered);
        Assert.Equal(3, data.minLevel);
    }

    [Fact]
    public void A_skill_is_improved_for_money()
    {
        openGeneral(Senior);
        int skill = general.getSkillIdxBySortIdx(0), price = (int)GameConfigData.mSkillConfig[skill].getUpgradePrice(0);
        PlayerData.Money = price;
        m_game.click(Left + "/ui_generalSkill/img_skillPart/0");
        m_game.run(0.7f);
        m_game.click(Detail + "/panel_skillInfo/bg/btn_upgrade");
        m_game.restart();
        Assert.Equal((1, 0), (general.getSkillLevelBySkillId(skill), PlayerData.Money));
    }

    /// <summary>His skill would open over the next general, who has not got it.</summary>
    [Theory, InlineData("btn_arrow_l"), InlineData("btn_arrow_r")]
    public void A_page_that_turns_takes_no_tap(string arrow)
    {
        openGeneral(Senior);
        m_game.click($"{Detail}/body/{arrow}");
        tap(Left + "/ui_generalSkill/img_skillPart/0");
        m_game.run(0.7f);
        Assert.False(find(Detail + "/panel_skillInfo").Active);
        m_game.click(Left + "/ui_generalSkill/img_skillPart/0");
        Assert.True(find(Detail + "/panel_skillInfo").Active);
    }

    [Fact]
    public void What_is_closing_takes_no_tap()
    {
        const string Deputies = Detail + "/panel_addDeputy/bg", Remove = Detail + "/panel_skillInfo/bg/btn_removeSkill";
        AwakeningManager.Instance.AddAwakeningGeneral(Senior);
        AwakeningManager.Instance.AddSupportingGeneral(Senior, Junior);
        openGeneral(Senior);
        m_game.click(Detail + "/body/ui_generalMedal/btn_deputy");
        m_game.run(0.7f);
        m_game.click(Deputies + "/btn_exit");
        tap(Deputies + "/sv_generalItem/Viewport/Content/Item_DeputyGeneral(Clone)/btn_remove");
        m_game.run(0.7f);
        Assert.Null(m_game.dialog);

        m_game.click(Left + "/ui_generalSkill/img_awakening");
        m_game.run(0.7f);
        m_game.click(Remove);
        m_game.run(0.5f);
        m_game.click("MsgDialog/Canvas/Bg/btnok");
        m_game.runUntil(() => m_game.dialog == null);
        tap(Remove); // he has gone already
        m_game.run(0.7f);
        Assert.Equal((null, ConstantData.invalid), (m_game.dialog, AwakeningManager.Instance.GetSupportingGeneralId(Senior)));
    }

    [Fact]
    public void A_skill_of_a_general_for_hire_is_only_explained()
    {
        openGeneral(ForHire);
        m_game.click(Left + "/ui_generalSkill/img_skillPart/0");
        m_game.run(0.7f);
        Node info = m_game.view.Node.Find(Detail["ui_general/".Length..] + "/panel_skillInfo")!;
        Assert.True(info.Active);
        Assert.False(info.Find("bg/btn_upgrade")!.Active);
    }

    [Fact]
    public void A_general_is_hired_for_medals_and_then_stands_among_the_own()
    {
        openGeneral(ForHire);
        m_game.click(Left + "/buyBtnList/img_buyGeneral");
        m_game.run(0.5f);
        m_game.click("BuyDialog/Canvas/Panel/Bg/btn_buy");
        Assert.Equal(1000 - GameConfigData.mGeneralDatas[ForHire].Price, PlayerData.Medal);
        m_game.run(1);
        Assert.IsType<ui_itemGet>(m_game.dialog).keyBack(); // he is presented
        m_game.run(2);
        m_game.click(Root + "/Box_base/ui_topComp/btn_close");
        Assert.False(m_game.view.Node.Find("Canvas/root/panel_generalList/ScrollView/Content")!.Children[2].Find("bg/hire")!.Active);
        m_game.restart();
        Assert.True(PlayerData.hasGeneral(ForHire));
    }

    [Fact]
    public void At_level_25_he_is_promoted_first_and_may_have_a_deputy()
    {
        general.Level = 25;
        openGeneral(Senior);
        Assert.Equal(Msg.getMsgByKey("key_max"),
            m_game.view.Node.Find<Text>("Canvas/root/panel_generalDetail/body/left_part/level/img_EXP_bg/txt_EXP_bar").Content);
        m_game.click(Left + "/stateList/btn_generalAwakening");
        m_game.run(0.7f);
        m_game.click(Detail + "/panel_awakeningTip/Bg/btnok");
        m_game.run(0.7f);
        Assert.Equal(1000, PlayerData.Honor); // the first is free
        m_game.click(Detail + "/body/ui_generalMedal/btn_deputy");
        m_game.run(0.7f);
        m_game.click(Detail + "/panel_addDeputy/bg/sv_generalItem/Viewport/Content/Item_DeputyGeneral(Clone)/btn_deploy");
        m_game.click(Detail + "/panel_addDeputy/bg/btn_exit");
        m_game.restart();
        Assert.Equal(Junior, AwakeningManager.Instance.GetSupportingGeneralId(Senior));
        Assert.False(AwakeningManager.Instance.IsGeneralFirstPromote);
    }

    [Fact]
    public void Without_a_candidate_for_deputy_the_general_s_page_only_says_so()
    {
        AwakeningManager.Instance.AddAwakeningGeneral(Senior);
        PlayerData.mGeneralDatas.Remove(Junior);
        openGeneral(Senior);
        m_game.click(Detail + "/body/ui_generalMedal/btn_deputy");
        m_game.run(0.1f);
        Assert.Equal((null, false), (m_game.dialog, find(Detail + "/panel_addDeputy").Active));
        Assert.Equal(Msg.getMsgByKey("key_nogeneraltodeputy"), m_game.view.Node.Tree().Last(node => node.Name == "toastText").Get<Text>()!.Content);
    }

    [Fact]
    public void Escape_leads_from_the_general_to_the_list_to_the_map()
    {
        openGeneral(Senior);
        m_game.view.keyBack();
        Assert.IsType<ui_general>(m_game.view);
        m_game.view.keyBack();
        m_game.run(1);
        Assert.IsType<bigMap>(m_game.view);
    }
}
