namespace Sandtable.Game.Tests;

public sealed class TechnologyTests : IDisposable
{
    private const string Root = "ui_technology/Canvas/Panel/bg", First = "groupItem0/cells/groupItem2-0";

    private readonly TestGame m_game = new();

    public void Dispose() => m_game.Dispose();

    private static ScienceData tech(int id, int previous, bool isUnit = false) =>
        new() { m_id = id, m_preId = previous, m_type = isUnit ? ScienceType.type_unlock : ScienceType.type_base };

    [Fact]
    public void The_main_line_runs_right_and_units_hang_below_it()
    {
        Dictionary<int, (int, int)> places =
            TechnologyRules.places([tech(3, 2), tech(1, -1), tech(2, 1), tech(4, 2, true), tech(5, 4, true), tech(6, 2, true)]);
        Assert.Equal([(1, 0), (2, 0), (3, 0), (2, 1), (2, 2), (2, 3)], new[] { 1, 2, 3, 4, 5, 6 }.Select(id => places[id]));
    }

    [Fact]
    public void A_circle_or_a_missing_predecessor_still_finds_a_place()
    {
        m_game.expect("builds on");
        Dictionary<int, (int, int)> places = TechnologyRules.places([tech(1, 2), tech(2, 1), tech(3, 99)]);
        Assert.Equal(3, places.Values.Distinct().Count());
    }

    [Fact]
    public void The_briefing_leads_to_the_unit_that_it_names()
    {
        const int Howitzer = 1520;
        Global.m_curSelectCamp = CampType.campType_Axis;
        PlayerData.setOpenLevel(CampType.campType_Axis, 12);
        PlayerData.mIsteachScienceView = true;
        BaseUI dialog = m_game.openDialog(View_Id.ui_technology, new uiParam().PutIntValue("unit", Howitzer));
        m_game.run(1);
        string chosen = dialog.Node.Find<Text>("Canvas/Panel/bg/techContent/txt_name").Content;
        Assert.Equal(GameConfigData.mPiecesConfig[Howitzer].mName.InCapitals(), chosen.InCapitals());
        dialog.keyBack();
        m_game.run(1);
        Assert.Null(m_game.dialog);
    }

    [Theory]
    [InlineData("groupItem1/cells/groupItem2-1", 11406, "Heavy tanks, siege gun carriers, rocket and self-propelled artillery may enter swamps.")]
    [InlineData("groupItem1/cells/groupItem2-1", 11408, "Land units and aircraft: fuel use -1.")]
    [InlineData("groupItem2/cells/groupItem2-0", 11505, "Artillery: ammunition +1.")]
    [InlineData(First, 11101, "Infantry: attack +3")]
    public void A_technology_says_what_it_does(string group, int id, string words)
    {
        Global.m_curSelectCamp = CampType.campType_Axis;
        PlayerData.setOpenLevel(CampType.campType_Axis, 12);
        PlayerData.mIsteachScienceView = true;
        m_game.open(View_Id.ui_technology);
        m_game.run(2);
        Node page = m_game.view.Node.Find("Canvas/Panel/bg")!;
        page.Find<Button>($"groups/Content/{group}").Click();
        m_game.run(2.5f);
        page.Find<Button>($"techs/ScrollView/Content/{id}").Click();
        Assert.Equal(words, page.Find<Text>("techContent/txt_des").Content);
    }

    private void tap(System.Numerics.Vector2 place)
    {
        Touches.Tell(0, TouchPhase.Began, place);
        Touches.Tell(0, TouchPhase.Ended, place);
        m_game.run(0.1f);
    }

    private void openAnew(CampType camp)
    {
        Global.m_curSelectCamp = camp;
        PlayerData.setOpenLevel(camp, 2);
        m_game.open(View_Id.ui_technology);
        m_game.run(2);
    }

    private void follow(string path)
    {
        m_game.click($"{Root}/{path}");
        m_game.run(2.5f);
    }

    [Theory, InlineData(CampType.campType_Axis, 11101), InlineData(CampType.campType_Ussr, 31101)]
    public void The_lesson_leads_to_the_first_technology_which_is_a_present_and_the_next_costs_money(CampType camp, int first)
    {
        int price = PlayerData.Money = GameConfigData.mScienceData[first + 1].m_costCash;
        openAnew(camp);
        follow("groups/Content/" + First);
        Assert.Equal([first], m_game.view.Node.Find("Canvas/Panel/bg/techs/ScrollView/Content")!.Children
            .Where(item => item.Find("LockState") is { Active: false }).Select(item => int.Parse(item.Name)));
        Assert.False(m_game.view.Node.Find("Canvas/Panel/bg/techContent")!.Active); // the choice is the player's
        follow("techs/ScrollView/Content/" + first);
        follow("techContent/btn_unlock");
        Assert.Equal((true, price), (PlayerData.IsPlayerHasScience(first, camp), PlayerData.Money));
        tap(new(200, 400)); // anywhere
        follow("techs/ScrollView/Content/" + (first + 1));
        follow("techContent/btn_unlock");
        m_game.restart();
        Assert.Equal([first, first + 1], PlayerData.getPlayerScienceByCamp(camp));
        Assert.Equal((0, true), (PlayerData.Money, PlayerData.mIsteachScienceView));
    }

    [Theory, InlineData(0), InlineData(1), InlineData(2)]
    public void Whoever_leaves_the_lesson_at_any_step_finds_it_again_and_its_present(int stepsBefore)
    {
        string[] steps = ["groups/Content/" + First, "techs/ScrollView/Content/11101", "techContent/btn_unlock"];
        PlayerData.Money = 0;
        openAnew(CampType.campType_Axis);
        foreach (string step in steps.Take(stepsBefore)) follow(step);
        BackKey.press();
        m_game.run(1);
        Assert.IsType<bigMap>(m_game.view);
        PlayerData.saveToFile();
        m_game.restart();
        openAnew(CampType.campType_Axis);
        foreach (string step in steps) follow(step);
        Assert.True(PlayerData.IsPlayerHasScience(11101, CampType.campType_Axis));
        BackKey.press(); // the last words end like with a tap
        m_game.run(1);
        Assert.IsType<ui_technology>(m_game.view);
        openAnew(CampType.campType_Ussr);
        Assert.Null(m_game.view.Node.GetBelow<GuidView>());
    }

    [Fact]
    public void Money_that_comes_while_the_tree_is_open_pays_for_what_is_chosen()
    {
        Global.m_curSelectCamp = CampType.campType_Axis;
        PlayerData.setOpenLevel(CampType.campType_Axis, 5);
        PlayerData.mIsteachScienceView = true;
        PlayerData.Money = 0;
        m_game.open(View_Id.ui_technology);
        m_game.run(1);
        follow("groups/Content/" + First);
        Gift.grant((RewardType.TYPE_MONEY, "-1", 5000));
        m_game.run(0.1f);
        follow("techContent/btn_unlock");
        Assert.True(PlayerData.IsPlayerHasScience(11101, CampType.campType_Axis));
    }

    [Fact]
    public void Who_has_the_first_technology_already_gets_no_lesson()
    {
        PlayerData.addScienceByCamp(11101, CampType.campType_Axis);
        openAnew(CampType.campType_Axis);
        Assert.Null(m_game.view.Node.GetBelow<GuidView>());
    }

    [Fact]
    public void Opened_from_the_briefing_it_closes_back_onto_it()
    {
        Global.m_curSelectCamp = CampType.campType_Axis;
        PlayerData.mIsteachScienceView = true;
        BaseUI below = m_game.view;
        m_game.openDialog(View_Id.ui_technology).keyBack();
        m_game.run(1);
        Assert.Same(below, m_game.view);
        Assert.Null(m_game.dialog);
    }
}
