using Sandtable.Engine;

namespace Sandtable.Game.Tests;

public sealed class BriefingTests
{
    private const string Ask = "MsgDialog/Canvas/Bg/";

    [Fact]
    public void Chosen_troops_go_into_the_battle_in_the_order_of_their_places()
    {
        using var game = new TestGame();
        game.run(0.3f);
        int[] troops = [.. new[] { 1221, 1101, 1110, 1102 }.Select(unit => addTroop(unit).m_idx)];
        ui_missionDetail briefing = open(game);
        Node rows = briefing.Node.Find("Canvas/root/panel_leftPart/ScrollView/Content")!;
        briefing.troopPanelAnime(true);
        game.run(1);
        foreach (int row in new[] { 0, 1, 2 }) game.doubleClick(rows.Children[row]); // which doesn't take it back
        Assert.Equal(3, briefing.getEmptySlotNum());
        rows.Children[3].Get<Button>()!.Click(); // no place is left, and that is said
        game.run(0.1f);
        Assert.Equal(Msg.getMsgByKey("key_placesTaken"), briefing.Node.Tree().Last(node => node.Name == "toastText").Get<Text>()!.Content);
        rows.Children[0].Get<Button>()!.Click(); // out again: the others keep their places
        Assert.False(rows.Children[0].Find("img_order")!.Active);
        Assert.Equal((0, 1), (briefing.getEmptySlotPosIdx(), briefing.getTroopPosIdInSlot(troops[1])));
        game.click(Clicks.Launch + "btn_start");
        Assert.Equal(troops[1..3], Global.m_troopIdxInGame);
        Assert.False(Global.mIsRemuseGame);
    }

    [Fact]
    public void The_places_begin_empty_each_time()
    {
        using var game = new TestGame();
        game.run(0.3f);
        addTroop(1101);
        ui_missionDetail briefing = open(game);
        briefing.troopPanelAnime(true);
        game.run(1);
        briefing.Node.Find("Canvas/root/panel_leftPart/ScrollView/Content")!.Children[0].Get<Button>()!.Click();
        Assert.Equal(1, briefing.getEmptySlotNum());
        UIManager.DestoryView(briefing);
        game.run(1);
        Assert.Equal(0, open(game).getEmptySlotNum());
    }

    [Theory, InlineData(ConstantData.BUY_SUCCESS), InlineData(ConstantData.REFRESH_REFRESH_MONEY)]
    public void A_troop_that_came_over_the_briefing_can_join(string news)
    {
        using var game = new TestGame();
        game.run(0.3f);
        ui_missionDetail briefing = open(game);
        briefing.troopPanelAnime(true);
        game.run(1);
        SpecialTroop troop = addTroop(1101);
        BroadcastCenter.BoradCast(news);
        game.run(0.1f);
        briefing.Node.Find("Canvas/root/panel_leftPart/ScrollView/Content")!.Children[0].Get<Button>()!.Click();
        Assert.Equal(0, briefing.getTroopPosIdInSlot(troop.m_idx));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_tap_on_a_place_opens_the_list_or_closes_it_and_nothing_else(bool hasTroop)
    {
        using var game = new TestGame();
        game.run(0.3f);
        for (int star = 0; star < 21; star++) PlayerData.UpdateStarNum(CampType.campType_Axis, star / 3, star % 3, game_DiffcultMode.game_DiffcultMode_easy);
        if (hasTroop) addTroop(1101);
        ui_missionDetail briefing = open(game);
        Node list = briefing.Node.Find("Canvas/root/panel_leftPart")!;
        foreach (bool isOpen in new[] { true, false, true })
        {
            game.click(Clicks.Launch + "bg/troopList/slot0");
            game.run(1);
            Assert.Equal((isOpen, briefing), (list.Active, game.dialog));
            if (hasTroop && briefing.getEmptySlotNum() == 0) list.Find("ScrollView/Content")!.Children[0].Get<Button>()!.Click();
        }
        Assert.Equal(hasTroop ? 1 : 0, briefing.getEmptySlotNum());
    }

    [Theory, InlineData(0.1f), InlineData(1)]
    public void The_story_comes_back_to_its_place_however_early_the_list_was_opened(float wait)
    {
        using var game = new TestGame();
        game.run(0.3f);
        ui_missionDetail calm = open(game);
        float place = storyOf(calm);
        UIManager.DestoryView(calm);
        game.run(1);
        ui_missionDetail briefing = open(game, wait);
        briefing.troopPanelAnime(true);
        game.run(1);
        briefing.troopPanelAnime(false);
        game.run(1);
        Assert.Equal(place, storyOf(briefing), 0.01f);

        static float storyOf(ui_missionDetail briefing) => briefing.Node.Find("Canvas/root/backGroundInfomation")!.UseBox().Position.X;
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_beaten_or_recovering_troop_is_restored_for_medals_before_it_can_join(bool isRecovering)
    {
        using var game = new TestGame();
        game.run(0.3f);
        SpecialTroop troop = addTroop(1221);
        troop.setHpPercent(0);
        if (isRecovering) (troop.m_RecoverTime, troop.m_IsReCoverState, troop.m_OnPressReCoverTime) = (5400, true, GameDate.toText(Clock.Now));
        PlayerData.Medal = 7;
        ui_missionDetail briefing = open(game);
        briefing.troopPanelAnime(true);
        game.run(1);
        briefing.Node.Find("Canvas/root/panel_leftPart/ScrollView/Content")!.Children[0].Get<Button>()!.Click();
        game.run(0.5f);
        Assert.Equal(0, briefing.getEmptySlotNum());
        game.click("BuyDialog/Canvas/Panel/Bg/btn_buy");
        game.run(1);
        Assert.Equal((1, 2, false), (troop.getHpPercent(), PlayerData.Medal, troop.m_IsReCoverState));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_recovery_that_ends_while_the_list_or_the_question_is_open_costs_nothing(bool isAsked)
    {
        using var game = new TestGame();
        game.run(0.3f);
        PlayerData.Medal = 7;
        SpecialTroop troop = addTroop(1221);
        (troop.m_RecoverTime, troop.m_IsReCoverState, troop.m_OnPressReCoverTime) = (20, true, GameDate.toText(Clock.Now));
        ui_missionDetail briefing = open(game);
        briefing.troopPanelAnime(true);
        game.run(1);
        if (!isAsked) game.wait(TimeSpan.FromSeconds(25));
        briefing.Node.Find("Canvas/root/panel_leftPart/ScrollView/Content")!.Children[0].Get<Button>()!.Click();
        game.run(0.5f);
        if (isAsked)
        {
            game.wait(TimeSpan.FromSeconds(25));
            BroadcastCenter.BoradCast(ConstantData.REFRESH_REFRESH_MONEY); // the list is filled anew below the question
            game.click("BuyDialog/Canvas/Panel/Bg/btn_buy");
            game.run(0.5f);
        }
        Assert.Equal((false, 7, briefing), (troop.m_IsReCoverState, PlayerData.Medal, game.dialog));
    }

    [Fact]
    public void A_saved_battle_can_be_continued_or_given_up()
    {
        using var game = new TestGame();
        game.run(0.3f);
        SpecialTroop troop = addTroop(1221);
        save(0, troop);
        ui_missionDetail briefing = open(game);
        string file = briefing.GetLevelRecodeFilePath();
        Assert.Throws<InvalidOperationException>(() => game.click(Clicks.Launch + "btn_start"));
        game.click(Clicks.Launch + "btn_restart");
        game.run(0.5f);
        game.click(Ask + "btncancle");
        game.run(0.5f);
        Assert.True(File.Exists(file) && PlayerData.isTroopUsed(troop.m_idx));
        game.click(Clicks.Launch + "btn_restart");
        game.run(0.5f);
        game.click(Ask + "btnok");
        game.run(0.5f);
        Assert.False(File.Exists(file) || PlayerData.isTroopUsed(troop.m_idx) || LevelSaveManager.Instance.hasSave);

        UIManager.DestoryView(briefing);
        save(0, troop);
        open(game);
        game.click(Clicks.Launch + "btn_continue");
        Assert.True(Global.mIsLoadLevelRecord && Global.mIsRemuseGame);
    }

    [Fact]
    public void Starting_another_battle_asks_first_and_then_frees_everybody()
    {
        using var game = new TestGame();
        game.run(0.3f);
        SpecialTroop troop = addTroop(1221);
        save(1, troop);
        BoardData battle = BoardData.loadFromFile(Path.Combine(Files.Content, "Level_Ger_102_1.assets"), null, saveMode: false);
        battle.m_trunData!.m_RoundCount = 4;
        battle.saveToFile(SavedBattle.recent());
        open(game);
        string hint = game.dialog!.Node.Find<Text>("Canvas/root/panel_rightPart/panel_unitSlot/bg/otherBattle").Content;
        game.click(Clicks.Launch + "btn_start");
        game.run(0.5f);
        game.click(Ask + "btnok"); // without troops
        game.run(0.5f);
        Assert.True(PlayerData.isTroopUsed(troop.m_idx));
        var question = (MsgDialog)game.dialog!;
        foreach (string named in new[] { "Narvik", "Round 4" }) Assert.True(hint.Contains(named) && question.m_Text.Content.Contains(named));
        Assert.Contains(troop.m_name, question.m_Text.Content);
        Assert.Equal("Give up Narvik", question.m_btnOk.Get<Panel>()!.Caption);
        game.click(Ask + "btnok");
        game.run(0.5f);
        Assert.False(PlayerData.isTroopUsed(troop.m_idx));
        Assert.Equal("", SavedBattle.recent());
        game.runUntil(() => Stage.Current.Scene == "LoadingScene");
    }

    [Theory]
    [InlineData("../other.assets")]
    [InlineData("save.txt")]
    [InlineData("sub/one.assets")]
    public void Only_battle_saves_of_this_player_are_ever_deleted(string name)
    {
        using var game = new TestGame();
        string path = Path.Combine(Files.Own, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, "mine");
        Preferences.Set(ConstantData.recentRecodeFileSaveKey, path);
        SavedBattle.giveUpRecent();
        Assert.True(File.Exists(path));
        File.Delete(path);
    }

    [Fact]
    public void A_battle_without_a_level_leads_back_to_the_map()
    {
        using var game = new TestGame();
        game.expect("has no level");
        Global.curFightLevelId = 12345;
        Stage.Current.LoadScene("LoadingScene");
        game.runUntil(() => Stage.Current.Scene == "UIScene" && UIManager.GetCurrView() is bigMap);
    }

    [Fact]
    public void A_damaged_battle_is_set_aside_and_the_player_is_told()
    {
        using var game = new TestGame();
        game.expect("cannot be read");
        game.run(0.3f);
        SpecialTroop troop = addTroop(1221);
        save(0, troop); // no battle at all
        string file = open(game).GetLevelRecodeFilePath();
        game.click(Clicks.Launch + "btn_continue");
        game.runUntil(() => Stage.Current.Scene == "GameScene");
        game.run(1);
        game.click(Ask + "btnok");
        game.runUntil(() => Stage.Current.Scene == "UIScene" && UIManager.GetCurrView() is bigMap);
        Assert.True(File.Exists(file + ".damaged"));
        Assert.False(File.Exists(file) || PlayerData.isTroopUsed(troop.m_idx) || LevelSaveManager.Instance.hasSave);
    }

    [Fact]
    public void Escape_closes_the_weather_before_the_briefing()
    {
        using var game = new TestGame();
        game.run(0.3f);
        ui_missionDetail briefing = open(game);
        Node weather = briefing.Node.Find("Canvas/root/panel_rightPart/panel_weatherInfo/weatherDesList")!;
        game.click("ui_MissionDetail/Canvas/root/panel_rightPart/panel_weatherInfo/weatherIcon");
        Assert.True(weather.Active);
        escape();
        Assert.False(weather.Active);
        Assert.Same(briefing, game.dialog);
        escape();
        Assert.False(briefing.IsAlive());

        void escape()
        {
            Touches.Back = true;
            game.run(1);
        }
    }

    [Fact]
    public void A_troop_that_may_not_join_says_who_may()
    {
        using var game = new TestGame();
        game.run(0.3f);
        int plane = GameConfigData.mPiecesConfig.First(one => GameConfigData.isPieceTypeOf(pieces_type.pieces_type_air, one.Value)).Key;
        addTroop(plane);
        ui_missionDetail briefing = open(game);
        briefing.troopPanelAnime(true);
        game.run(1);
        briefing.Node.Find("Canvas/root/panel_leftPart/ScrollView/Content")!.Children[0].Get<Button>()!.Click();
        game.run(0.1f);
        const string Reason = "This battle takes: Infantry with light guns, Armour, Artillery";
        Assert.Equal(Reason, briefing.Node.Tree().Last(node => node.Name == "toastText").Get<Text>()!.Content);
        Assert.Equal(Reason, briefing.Node.Find<Text>("Canvas/root/panel_rightPart/panel_unitSlot/bg/hint").Content);
    }

    private static SpecialTroop addTroop(int unit) =>
        PlayerData.addSpecialTroop(CampType.campType_Axis, "Troop " + unit, unit, GameConfigData.mMedalData.Keys.First());

    [Fact]
    public void A_recommended_unit_leads_to_its_technology_while_it_can_be_researched_and_else_to_its_page()
    {
        using var game = new TestGame();
        game.run(0.3f);
        const CampType Axis = CampType.campType_Axis;
        PlayerData.setOpenLevel(Axis, 30);
        int index = GameConfigData.mLevelDatas[Axis].FindIndex(level => TechnologyRules.bringing(unitOf(level), Axis) != null);
        (_, ScienceData science) = TechnologyRules.bringing(unitOf(GameConfigData.mLevelDatas[Axis][index]), Axis)!.Value;
        BaseUI briefing = game.openDialog(View_Id.ui_MissionDetail, new uiParam().PutIntValue("selectLevel", index));
        game.run(1);
        Assert.Equal(View_Id.ui_technology, leadsTo());
        PlayerData.addScienceByCamp(science.m_id, Axis);
        UIManager.DestoryView(game.dialog);
        game.run(1);
        Assert.Equal(View_Id.ui_troopDetail, leadsTo());

        static int unitOf(LevelData level) => int.TryParse(level.m_RecommendUnit?.Split(',')[0], out int unit) ? unit : -1;
        View_Id leadsTo()
        {
            Node units = briefing.Node.Find("Canvas/root/img_RecommendBg")!;
            string side = new[] { "left", "middle" }.First(one => units.Find("icon_" + one)!.Active);
            units.Find<Button>($"icon_{side}/btn_{side}").Click();
            game.run(1);
            return (View_Id)game.dialog!.m_uiId;
        }
    }

    private static ui_missionDetail open(TestGame game, float wait = 1)
    {
        var briefing = (ui_missionDetail)game.openDialog(View_Id.ui_MissionDetail, new uiParam().PutIntValue("selectLevel", 0));
        game.run(wait);
        return briefing;
    }

    /// <summary>As a battle leaves it when its first save is written.</summary>
    private static void save(int levelIndex, SpecialTroop troop)
    {
        LevelData level = GameConfigData.mLevelDatas[CampType.campType_Axis][levelIndex];
        string path = LevelSaveManager.savePath(level, game_DiffcultMode.game_DiffcultMode_easy);
        File.WriteAllText(path, "a battle");
        Preferences.Set(ConstantData.recentRecodeFileSaveKey, path);
        Global.curFightLevelId = level.mId;
        PlayerData.addUsedTroop(troop.m_idx);
        LevelSaveManager.Instance.SaveLevelIndex(CampType.campType_Axis, levelIndex, game_DiffcultMode.game_DiffcultMode_easy);
    }
}
