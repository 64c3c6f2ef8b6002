namespace Sandtable.Game.Tests;

/// <summary>The troop page with the game's own tables. What happens on it must be there after a restart.</summary>
public sealed class TroopPageTests : IDisposable
{
    private const int Tank = 1220, Rifles = 1101, MountainRifles = 1110;
    private const string Root = "ui_troop/Canvas/root", Mid = Root + "/panel_midPart", Right = Root + "/panel_rightPart",
        Cell = Root + "/panel_leftPart/ScrollView/Content/ui_troopCell(Clone)";

    private readonly TestGame m_game = new();

    public TroopPageTests()
    {
        PlayerData.mIsTeachTroopView = true;
        Global.m_curSelectCamp = CampType.campType_Axis;
        PlayerData.mTroopDatas.Clear();
        PlayerData.addSpecialTroop(CampType.campType_Axis, "Tanks", Tank, 0);
        PlayerData.addSpecialTroop(CampType.campType_Axis, "Rifles", Rifles, 0);
        (PlayerData.Money, PlayerData.Medal, PlayerData.Honor) = (5000, 100, 100);
        PlayerData.setOpenLevel(CampType.campType_Axis, 6);
    }

    public void Dispose() => m_game.Dispose();

    private SpecialTroop troop => PlayerData.getAllTroopList(false).First(one => one.m_piecesId == Tank);

    private TroopFilter filter => m_game.view.Node.Find<TroopFilter>("Canvas/root/panel_filter");

    private void open()
    {
        m_game.open(View_Id.ui_troop);
        m_game.run(0.7f);
    }

    private void beginRecovery(int seconds)
    {
        troop.setHpPercent(0);
        (troop.m_RecoverTime, troop.m_IsReCoverState, troop.m_OnPressReCoverTime) = (seconds, true, GameDate.toText(Clock.Now));
    }

    /// <summary>Planes are on offer before any mission takes them.</summary>
    [Theory, InlineData(1410, 0, "1-3"), InlineData(1410, 2, null), InlineData(Tank, 0, null)]
    public void A_unit_tells_which_mission_first_takes_it_until_the_player_is_there(int type, int open, string? mission)
    {
        PlayerData.setOpenLevel(CampType.campType_Axis, open);
        Assert.Equal(mission, TroopRules.waitsFor(GameConfigData.mPiecesConfig[type])?.ShowNum);
    }

    /// <summary>To the last digit: pages show whole numbers, and 129.99999 would read as another value than 130.</summary>
    [Fact]
    public void A_unit_is_worth_the_same_whichever_the_troop_drives()
    {
        SpecialTroop tank = troop;
        PiecesConfig[] units = [.. ui_changeTroop.candidates(tank)];
        foreach (PiecesConfig unit in units.Where(one => one.mIdx != Tank)) tank.addTroopItem(unit.mIdx);
        for (int level = 0; level <= ConstantData.m_troopMaxLv; level++)
        {
            tank.setLevel(level);
            foreach (PiecesConfig unit in units)
                Assert.Single(units.Select(driven =>
                {
                    tank.m_piecesId = driven.mIdx;
                    return TroopValues.of(tank, unit, level, ConstantData.invalid);
                }).Distinct());
        }
    }

    [Fact]
    public void An_empty_place_names_the_next_troop_of_the_star_track()
    {
        PlayerData.mIsTeachConscript = true;
        PlayerData.setOpenLevel(CampType.campType_Axis, 1);
        Assert.Equal(Msg.getMsgByKey("key_keepForMedals"), MapDoors.nextTroop); // the track is not on the map yet
        PlayerData.setOpenLevel(CampType.campType_Axis, 2);
        List<StarGiftConfig> track = StarTrack.entriesOf(CampType.campType_Axis);
        int[] troops = [.. Enumerable.Range(0, track.Count).Where(i => track[i].m_freeType == RewardType.TYPE_TROOP)];
        Assert.EndsWith(Msg.getMsgByKey("key_troopForStars", Figures.outOf(0, track[troops[0]].m_needStarNum)), MapDoors.nextTroop);
        int levels = GameConfigData.mLevelDatas[CampType.campType_Axis].Count(level => !level.isEvent);
        for (int star = 0; star < track[troops[0]].m_needStarNum; star++) PlayerData.UpdateStarNum(CampType.campType_Axis, star % levels, star / levels, 0);
        Assert.EndsWith(Msg.getMsgByKey("key_troopWaits"), MapDoors.nextTroop);
        foreach (int column in troops) StarTrack.of(CampType.campType_Axis)[0].claim(column);
        Assert.Equal(Msg.getMsgByKey("key_keepForMedals"), MapDoors.nextTroop);
    }

    [Fact]
    public void The_only_troop_cannot_be_disbanded_and_its_button_says_so()
    {
        PlayerData.mTroopDatas.RemoveAll(one => one.m_piecesId == Rifles);
        open();
        Panel button = m_game.view.Node.Find<Panel>("Canvas/root/panel_midPart/btn_recycle");
        Assert.Equal(("key_onlyTroop", "disabled"), (button.Key, button.State));
        m_game.click(Mid + "/btn_recycle");
        m_game.run(0.3f);
        Assert.False(m_game.view.Node.Find("Canvas/root/recoverPanel")!.Active);
    }

    /// <summary>The level belongs to the troop: nobody is to change equipment only to pay less for it.</summary>
    [Theory, InlineData(Tank), InlineData(Rifles), InlineData(1300), InlineData(1400), InlineData(1500)]
    public void All_equipment_of_a_troop_asks_the_same_for_a_level(int type)
    {
        SpecialTroop one = PlayerData.addSpecialTroop(CampType.campType_Axis, "", type, 0);
        Assert.Single(ui_changeTroop.candidates(one).Select(unit => unit.m_upgradeMoneyBase).Distinct());
    }

    [Fact]
    public void The_level_that_opens_a_place_lets_choose_a_skill()
    {
        TroopExpInfo row = GameConfigData.mTroopExpData[3];
        troop.setLevel(3);
        troop.setExp(row.m_totalExp);
        PlayerData.Money = troop.nextLevelPrice();
        open();
        m_game.click(Right + "/btn_upgrade");
        Assert.Equal((4, 0), (troop.getLevel(), PlayerData.Money));
        m_game.run(0.3f);
        m_game.click("ui_troopSkillSwitch/Canvas/Panel/bg/box_list/1");
        m_game.click("ui_troopSkillSwitch/Canvas/Panel/bg/btn_save");
        m_game.restart();
        Assert.Equal(3016, troop.getExtraSkillId()[0]);
    }

    [Fact]
    public void The_page_reopens_by_level_and_downwards_and_keeps_only_that_it_sorts()
    {
        open();
        m_game.click(Root + "/panel_leftPart/btn_filter");
        m_game.click(Root + "/panel_filter/rank_content_ability/2");
        m_game.click(Root + "/panel_filter/sortGroup/Asc");
        Assert.Equal((true, 2, true), (filter.useAutoSort, filter.sortCondition, filter.isAsc));
        open();
        Assert.Equal((true, 0, false), (filter.useAutoSort, filter.sortCondition, filter.isAsc));
        m_game.restart();
        Assert.True(PlayerData.useAutoSort);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void The_filter_opens_by_itself_once_when_there_are_four_troops_but_not_over_the_lesson(bool isFirstVisit)
    {
        PlayerData.mIsTeachTroopView = !isFirstVisit;
        if (isFirstVisit) PlayerData.addSpecialTroop(CampType.campType_Axis, "The third", Rifles, 0);
        foreach (bool opens in new[] { false, true, false })
        {
            PlayerData.addSpecialTroop(CampType.campType_Axis, "One more", Rifles, 0);
            open();
            Assert.Equal(opens, filter.Node.Active);
        }
    }

    [Fact]
    public void Recovery_goes_on_by_the_clock_and_can_be_paid()
    {
        troop.setHpPercent(0.5f);
        troop.m_RecoverTime = 62;
        open();
        m_game.click(Mid + "/btn_restore");
        m_game.run(0.5f);
        m_game.click("MsgDialog/Canvas/Bg/btnok");
        m_game.run(58);
        Assert.Equal((0.5f, true), (troop.getHpPercent(), troop.m_IsReCoverState));
        m_game.run(6);
        Assert.Equal(1, troop.getHpPercent());

        beginRecovery(9000);
        open();
        m_game.click(Mid + "/btn_SpeedUp");
        m_game.run(0.3f);
        m_game.click("ui_troopRecoveryCost/Canvas/Panel/bg/btn_buy");
        m_game.restart();
        Assert.Equal((1, 95), (troop.getHpPercent(), PlayerData.Medal));
    }

    [Fact]
    public void A_troop_from_the_star_track_stands_in_the_list_behind_it()
    {
        open();
        m_game.openDialog(View_Id.ui_starGift);
        Gift.grant((RewardType.TYPE_TROOP, "1201", 1));
        string name = PlayerData.mTroopDatas[^1].m_name;
        Assert.Contains(m_game.view.Node.AllBelow<Text>(alsoInactive: false), text => text.Node.Name == "txt_unitName" && text.Content.Contains(name));
    }

    [Fact]
    public void A_pass_bought_over_the_price_of_a_recovery_pays_it()
    {
        beginRecovery(9000);
        open();
        m_game.click(Mid + "/btn_SpeedUp");
        m_game.run(0.3f);
        Panel restore = m_game.dialog!.Node.Find<Panel>("Canvas/Panel/bg/btn_buy");
        Assert.NotEqual("", restore.Price);
        PurchaseHelper.mInstance!.LastPauches("order,1," + Offers.the(OfferKind.weeklyPass).m_sku);
        m_game.run(1.1f);
        Assert.Equal("", restore.Price);
    }

    [Fact]
    public void A_recovery_that_ends_while_its_price_is_shown_costs_nothing()
    {
        beginRecovery(3);
        open();
        m_game.click(Mid + "/btn_SpeedUp");
        m_game.run(0.5f);
        m_game.wait(TimeSpan.FromSeconds(3)); // nobody has looked at the clock since
        m_game.click("ui_troopRecoveryCost/Canvas/Panel/bg/btn_buy");
        m_game.run(1);
        Assert.Equal((1, 100, null), (troop.getHpPercent(), PlayerData.Medal, m_game.dialog));
    }

    /// <summary>The number that runs up belongs to the one that has risen, though the next one stands where it stood.</summary>
    [Fact]
    public void The_next_troop_keeps_its_own_level()
    {
        foreach (SpecialTroop one in PlayerData.mTroopDatas) one.setLevel(2);
        open();
        select("Tanks");
        m_game.click(Right + "/btn_upgrade");
        select("Rifles");
        m_game.run(2);
        Assert.Equal("3", m_game.view.Node.Find<Text>("Canvas/root/panel_midPart/exp_bar/txt_levelValue").Content);

        void select(string name) => m_game.view.Node.Find<ScrollList>("Canvas/root/panel_leftPart/ScrollView").shown
            .First(row => row.Find<Text>("txt_unitName").Content.Contains(name)).Get<Button>()!.Click();
    }

    [Fact]
    public void A_double_click_promotes_once_and_offers_no_honour()
    {
        troop.setLevel(20);
        open();
        m_game.click(Right + "/btn_awakening");
        m_game.run(0.5f);
        m_game.doubleClick(m_game.view.Node.Find("Canvas/root/panel_AwakeningExplain/bg/btn_confirm")!);
        Assert.Equal((true, null), (AwakeningManager.Instance.IsTroopAwakening(troop.m_idx), m_game.dialog));
    }

    [Fact]
    public void A_double_click_raises_a_level_with_the_last_money_and_offers_none()
    {
        open();
        PlayerData.Money = TroopDeals.level(troop).price.money;
        m_game.doubleClick(m_game.view.Node.Find("Canvas/root/panel_rightPart/btn_upgrade")!);
        m_game.run(0.5f);
        Assert.Equal((1, 0, null), (troop.getLevel(), PlayerData.Money, m_game.dialog));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_supporter_who_recovers_while_he_is_being_chosen_costs_nothing(bool isAsked)
    {
        const string Choose = Root + "/panel_selectFollowTroop/bg/ScrollView/Content/selectFollowTroopItem(Clone)/Button";
        SpecialTroop other = PlayerData.addSpecialTroop(CampType.campType_Axis, "More tanks", Tank, 0);
        AwakeningManager.Instance.AddAwakengingTroop(other.m_idx);
        beginRecovery(3);
        open();
        ((ui_troopPage)m_game.view).updateInfoData(other.m_idx, false);
        m_game.click(Mid + "/btn_followTroop");
        if (isAsked)
        {
            m_game.run(0.5f);
            m_game.click(Choose);
            m_game.run(0.5f);
            m_game.wait(TimeSpan.FromSeconds(3)); // nobody has looked at the clock since
            m_game.click("BuyDialog/Canvas/Panel/Bg/btn_buy");
            m_game.run(0.5f);
        }
        else m_game.run(4);
        m_game.click(Choose);
        m_game.run(0.5f);
        Assert.Equal((troop.m_idx, 100, null), (AwakeningManager.Instance.GetSupportingTroop(other.m_idx), PlayerData.Medal, m_game.dialog));
    }

    [Fact]
    public void The_values_count_skills_and_the_general_and_the_button_tells_the_next_ones()
    {
        const int Tuned = 3012, Drums = 3017, TankMan = 102;
        PiecesConfig unit = TroopValues.unitOf(troop);
        TroopValues plain = TroopValues.of(troop);
        Assert.Equal((troop.getBaseAtk(), unit.mMoveDistance, unit.m_oilCap, unit.m_bulletCap), (plain.attack, plain.movement, plain.fuel, plain.ammunition));
        troop.addExtraSkillId(0, Tuned);
        troop.addExtraSkillId(1, Drums);
        PlayerData.addGeneral(TankMan);
        TroopShow.bindGeneral(troop, TankMan);
        TroopValues better = TroopValues.of(troop);
        Assert.Equal((unit.mMoveDistance + ConstantData.mDefaultMoveCost, (int)(1.4f * unit.m_oilCap), unit.m_bulletCap + 2),
            (better.movement, better.fuel, better.ammunition));
        Assert.Equal(plain.attack * (1 + PlayerData.getGeneralById(TankMan)!.getCoeByType(unit.mType) / 100), better.attack, 3);

        open();
        Node page = m_game.view.Node.Find("Canvas/root/panel_rightPart")!;
        string promised = page.Find<Text>("btn_upgrade/gain/attack/to").Content;
        m_game.click(Right + "/btn_upgrade");
        m_game.run(2);
        Assert.Equal(promised, page.Find<Text>("panel_troopAbility/panel_ability/txt_attackValue/value").Content);
    }

    [Fact]
    public void A_film_takes_an_hour_off()
    {
        beginRecovery(5000);
        open();
        for (int film = 0; film < 2; film++)
        {
            m_game.click(Mid + "/btn_SpeedUp");
            m_game.run(0.5f);
            m_game.click("ui_troopRecoveryCost/Canvas/Panel/bg/btn_ads");
            m_game.run(5.5f);
            m_game.dialog!.keyBack();
            m_game.run(1);
            if (film == 0) Assert.Equal((1400, 0), (troop.m_RecoverTime, troop.getHpPercent()));
        }
        Assert.Equal(1, troop.getHpPercent());
    }

    [Fact]
    public void A_disbanded_troop_can_be_called_back_with_all_it_was()
    {
        troop.setLevel(6);
        beginRecovery(600);
        Price price = TroopDeals.worth(troop), refund = TroopDeals.refund(troop);
        open();
        m_game.click(Mid + "/btn_recycle");
        m_game.run(0.3f);
        m_game.click(Root + "/recoverPanel/bg/btn_confirm");
        Assert.Equal((5000 + refund.money, 100 + refund.medals, 1), (PlayerData.Money, PlayerData.Medal, PlayerData.getAllTroopCount(false)));
        m_game.restart();

        open();
        m_game.click(Root + "/panel_leftPart/btn_filter");
        m_game.click(Root + "/panel_filter/recycled/rank_title_recycled");
        m_game.click(Root + "/panel_filter/btn_close_filter");
        m_game.click(Right + "/btn_buyBack");
        m_game.run(0.3f);
        m_game.click(Root + "/recoverPanel/bg/btn_confirm");
        Assert.Equal(("Tanks", Msg.getMsgByKey("key_youTroop")), (m_game.view.Node.Find<Text>("Canvas/root/panel_midPart/txt_type").Content,
            m_game.view.Node.Find<Panel>("Canvas/root/panel_leftPart/plate").Caption));
        m_game.wait(TimeSpan.FromSeconds(600));
        m_game.run(1.5f);
        Assert.Equal(1, troop.getHpPercent());
        m_game.restart();
        Assert.Equal((6, 5000 + refund.money - price.money), (troop.getLevel(), PlayerData.Money));
    }

    [Fact]
    public void Troops_keep_their_name_and_the_order_given_by_hand()
    {
        open();
        m_game.click(Cell + "/order/btn_down");
        m_game.click(Mid + "/btn_edit");
        m_game.run(0.3f);
        m_game.view.Node.Find<InputField>("Canvas/root/mChangeTroopInfo/bg/InputField").Content = "Hedgehogs";
        m_game.click(Root + "/mChangeTroopInfo/bg/btn_save");
        m_game.restart();
        Assert.Equal("Hedgehogs", troop.m_name);
        open();
        Assert.Contains("Rifles", m_game.view.Node.Find<Text>("Canvas/root/panel_leftPart/ScrollView/Content/ui_troopCell(Clone)/txt_unitName").Content);
    }

    [Fact]
    public void Only_troops_of_the_same_kind_support_a_promoted_one()
    {
        SpecialTroop other = PlayerData.addSpecialTroop(CampType.campType_Axis, "More tanks", Tank, 0);
        troop.setLevel(20);
        troop.setExp(GameConfigData.mTroopExpData[20].m_totalExp);
        float alone = troop.getBaseAtk();
        open();
        m_game.click(Right + "/btn_awakening");
        m_game.run(0.3f);
        string whoSupports = m_game.view.Node.Find<Text>("Canvas/root/panel_AwakeningExplain/bg/txt_kind").Content;
        Assert.Contains(TroopValues.unitOf(other).mName, whoSupports); // before it is paid
        m_game.click(Root + "/panel_AwakeningExplain/bg/btn_confirm");
        m_game.run(0.3f);
        m_game.click(Mid + "/btn_followTroop");
        m_game.run(0.3f);
        Assert.Equal([other], TroopRules.followers(troop));
        m_game.click(Root + "/panel_selectFollowTroop/bg/ScrollView/Content/selectFollowTroopItem(Clone)/Button");
        open();
        IReadOnlyList<Node> rows = m_game.view.Node.Find("Canvas/root/panel_leftPart/ScrollView/Content")!.Children;
        rows[PlayerData.getAllTroopList(false).IndexOf(other)].Get<Button>()!.Click(); // whoever supports stands for the one he serves
        Assert.Equal([true, false, false], rows.Take(3).Select(row => row.Find("select")!.Active));
        m_game.restart();
        Assert.Equal((100, true), (PlayerData.Honor, troop.getBaseAtk() > alone));
    }

    [Fact]
    public void A_right_to_another_vehicle_is_bought_and_then_used()
    {
        troop.setLevel(12);
        open();
        m_game.click(Mid + "/btn_change");
        m_game.run(0.3f);
        PiecesConfig other = ui_changeTroop.candidates(troop).First(one => one.mIdx != Tank && !GameConfigData.mLockPiecesList.Contains(one.mIdx));
        string item = $"ui_changeTroop/Canvas/Panel/bg/troop_type_list/Content/unit{other.mIdx}/bg/";
        m_game.click(item + "btn_unlock");
        m_game.run(0.5f);
        m_game.click("BuyDialog/Canvas/Panel/Bg/btn_buy");
        m_game.run(1);
        m_game.click(item + "btn_change");
        m_game.restart();
        SpecialTroop changed = PlayerData.mTroopDatas[0];
        Assert.Equal((other.mIdx, 12, 100 - other.ConscriptionPrice), (changed.m_piecesId, changed.getLevel(), PlayerData.Medal));
    }

    /// <summary>Reading a save raises it to that level: a troop isn't to be better after a restart than it was when the player left.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_better_vehicle_brings_its_least_level_at_once(bool isTrained)
    {
        const int Better = 1221;
        foreach (ScienceData one in GameConfigData.mScienceData.Values) PlayerData.addScienceByCamp(one.m_id, one.m_campType);
        ui_changeTroop.showDialog(new uiParam().PutIntValue("troopId", troop.m_idx));
        m_game.run(0.5f);
        m_game.click($"ui_changeTroop/Canvas/Panel/bg/troop_type_list/Content/unit{Better}/bg/btn_unlock");
        m_game.run(0.5f);
        m_game.click("BuyDialog/Canvas/Panel/Bg/btn_buy");
        m_game.run(1);
        if (isTrained) Assert.True(TroopDeals.level(troop).close());
        troop.m_piecesId = Better;
        (int, int) now() => (PlayerData.mTroopDatas[0].getLevel(), PlayerData.mTroopDatas[0].getExp());
        (int level, int) before = now();
        Assert.Equal(GameConfigData.mPiecesConfig[Better].troopMinLevel, before.level);
        PlayerData.saveToFile();
        m_game.restart();
        Assert.Equal(before, now());
    }

    [Fact]
    public void What_a_change_back_brings_is_what_its_card_has_promised()
    {
        const string List = "ui_changeTroop/Canvas/Panel/bg/troop_type_list/Content/unit";
        const int Better = 1221;
        foreach (ScienceData one in GameConfigData.mScienceData.Values) PlayerData.addScienceByCamp(one.m_id, one.m_campType);
        ui_changeTroop.showDialog(new uiParam().PutIntValue("troopId", troop.m_idx));
        m_game.run(0.5f);
        m_game.click(List + Better + "/bg/btn_unlock");
        m_game.run(0.5f);
        m_game.click("BuyDialog/Canvas/Panel/Bg/btn_buy");
        m_game.run(1);
        m_game.click(List + Better + "/bg/btn_change");
        m_game.run(0.5f);
        string promised = life();
        m_game.click(List + Tank + "/bg/btn_change");
        m_game.run(0.5f);
        Assert.StartsWith(life(), promised); // behind it the card told the change

        string life() => m_game.dialog!.Node.Find<Text>($"Canvas/Panel/bg/troop_type_list/Content/unit{Tank}/bg/panel_ability/txt_hpValue/value").Content;
    }

    /// <summary>Nobody pays for less than he has without a word, and the signs have names.</summary>
    [Fact] public void What_would_only_weaken_a_troop_says_so_and_comes_last()
    {
        SpecialTroop rifles = PlayerData.getAllTroopList(false).First(one => one.m_piecesId == Rifles);
        rifles.addTroopItem(MountainRifles);
        rifles.m_piecesId = MountainRifles;
        ui_changeTroop dialog = ui_changeTroop.showDialog(new uiParam().PutIntValue("troopId", rifles.m_idx))!;
        m_game.run(0.5f);
        IReadOnlyList<Node> cards = dialog.Node.Find("Canvas/Panel/bg/troop_type_list/Content")!.Children;
        bool[] isWeaker = [.. cards.Select(card => card.Find("bg/weaker")!.Active)];
        Assert.Equal(isWeaker.Order(), isWeaker);
        Assert.Contains(true, isWeaker);
        Node own = cards.First(card => card.Name == "unit" + MountainRifles);
        Assert.False(own.Find("bg/weaker")!.Active);
        Touches.Pointer = Interface.MiddleOf(own.Find("bg/panel_ability/txt_defendValue")!);
        m_game.run(1);
        Assert.Equal((true, "Defence"), (dialog.Node.Find("Canvas/hint(Clone)")!.Active, dialog.Node.Find<Text>("Canvas/hint(Clone)/txt").Content));
    }

    /// <summary>What it drives is never barred, and its own side's research counts, whichever side the map shows.</summary>
    [Theory, InlineData(CampType.campType_Axis), InlineData(CampType.campType_Ussr)]
    public void Padlocks_on_vehicles_do_not_depend_on_the_side_that_is_shown(CampType side)
    {
        int[] barred = [.. ui_changeTroop.candidates(troop).Select(one => one.mIdx).Where(GameConfigData.mLockPiecesList.Contains)];
        int used = barred[0], researched = barred[1];
        troop.addTroopItem(used);
        SpecialTroop changed = troop;
        changed.m_piecesId = used;
        PlayerData.addScienceByCamp(TechnologyRules.bringing(researched, CampType.campType_Axis)!.Value.science.m_id, CampType.campType_Axis);
        Global.m_curSelectCamp = side;
        BaseUI dialog = ui_changeTroop.showDialog(new uiParam().PutIntValue("troopId", changed.m_idx))!;
        m_game.run(0.5f);
        Assert.Equal([.. barred.Skip(2)], barred.Where(id => dialog.Node.Find($"Canvas/Panel/bg/troop_type_list/Content/unit{id}/bg/img_lock")!.Active));
    }

    [Fact]
    public void The_first_victory_opens_the_page_even_if_a_troop_was_there_before()
    {
        PlayerData.setOpenLevel(CampType.campType_Axis, 0);
        Assert.Contains("1-2", MapDoors.lockOf(View_Id.ui_troop));
        PlayerData.setOpenLevel(CampType.campType_Axis, 1);
        Assert.Null(MapDoors.lockOf(View_Id.ui_troop));
    }
}
