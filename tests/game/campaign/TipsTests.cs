using System.Numerics;
using Sandtable.Engine;

namespace Sandtable.Game.Tests;

public sealed class TipsTests
{
    /// <summary>
    /// Whoever taps on, or presses the space bar, sees every tip of a screen, readable and with its thing in the light, and
    /// then the screen again.
    /// </summary>
    [Theory]
    [InlineData(View_Id.bigMap, "Canvas/Panel/bg/ui_topComp", 5)]
    [InlineData(View_Id.ui_troop, "Canvas/root/Box_base/ui_topComp", 6)]
    [InlineData(View_Id.ui_general, "Canvas/root/Box_base/ui_topComp", 5)]
    [InlineData(View_Id.ui_technology, "Canvas/Box_base/ui_topComp", 7)]
    [InlineData(View_Id.ui_EasterActicity, "Canvas/Panel/bg/btn_tips", 4)]
    public void The_help_button_leads_over_the_screen(View_Id view, string bar, int count)
    {
        using var game = new TestGame();
        Global.m_curSelectCamp = CampType.campType_Axis;
        (PlayerData.mIsTeachTroopView, PlayerData.mIsTeachGeneralView, PlayerData.mIsteachScienceView) = (true, true, true);
        PlayerData.setOpenLevel(CampType.campType_Axis, 6);
        PlayerData.addSpecialTroop(CampType.campType_Axis, "Tanks", 1220, 0);
        BaseUI screen = game.open(view);
        game.run(2);
        if (screen is ui_general)
        {
            Interface.Click(screen.Node.Find("Canvas/root/panel_generalList/ScrollView/Content")!.Children[0].Path);
            game.run(0.5f);
        }
        string path = screen.Node.Name.Replace("(Clone)", "") + "/";
        game.click(path + (bar.EndsWith("btn_tips") ? bar : bar + "/txt_title/btn_help"));
        game.run(1.5f);
        ui_tipsView tips = screen.Node.Find("Canvas/ui_tipsView(Clone)")!.Get<ui_tipsView>()!;
        int seen = 1;
        tips.mStepInCallback += (_, _) => seen++;
        for (int step = 1; tips.IsAlive(); step++)
        {
            Assert.Equal(step, seen);
            if (tips.mTxtPanel.Active)
            {
                Vector2 half = tips.mTxtPanel.UseBox().Actual / 2, middle = tips.mTxtPanel.UseBox().Position;
                Assert.True(Vector2.Abs(middle) + half is { X: <= 640, Y: <= 360 });
                Assert.NotEqual("", tips.mDescrib.Content);
                Vector2 arrow = Interface.MiddleOf(tips.mPointer.mArrow.Find("hand")!);
                Assert.False(Interface.AreaOf(tips.mTxtPanel).Contains(arrow.X, Stage.Current.CanvasSize.Y - arrow.Y), "The words hide the arrow");
            }
            if (seen % 2 == 0) Touches.Next = true;
            else game.click(path + "Canvas/ui_tipsView(Clone)/root");
            game.run(1.5f);
        }
        Assert.Equal(count, seen);
        Assert.Same(screen, game.view);
    }

    [Fact] public void The_words_stay_beside_their_thing_when_the_window_changes_its_shape()
    {
        using var game = new TestGame();
        BaseUI screen = game.open(View_Id.bigMap);
        ui_tipsView tips = TipsManager.showDialog((int)View_Id.bigMap, screen.Node);
        game.run(1.5f);
        Vector2 way() => Interface.MiddleOf(tips.mTxtPanel) - Interface.MiddleOf(screen.Node.Find("Canvas/Panel/bg/bottomPanel/btn1")!);
        Vector2 before = way();
        Interface.Resize(1024, 768);
        game.run(1.5f);
        Assert.True(Vector2.Distance(before, way()) < 1);
    }

    [Fact] public void The_space_bar_reads_no_tips_below_a_dialog()
    {
        using var game = new TestGame();
        BaseUI screen = game.open(View_Id.bigMap);
        game.run(1);
        ui_tipsView tips = TipsManager.showDialog((int)View_Id.bigMap, screen.Node);
        game.run(0.1f);
        string first = tips.mDescrib.Content;
        MsgDialog.inform("Read this first");
        press();
        Assert.Equal(first, tips.mDescrib.Content);
        game.dialog!.keyBack();
        game.run(1);
        press();
        Assert.NotEqual(first, tips.mDescrib.Content);

        void press()
        {
            Touches.Next = true;
            game.run(0.1f);
        }
    }

    /// <summary>Price and button are gone once it is researched, and so are their steps.</summary>
    [Theory, InlineData(false, 5), InlineData(true, 3)]
    public void The_help_in_a_tree_points_only_at_what_is_there(bool isResearched, int steps)
    {
        using var game = new TestGame();
        Global.m_curSelectCamp = CampType.campType_Axis;
        PlayerData.mIsteachScienceView = true;
        if (isResearched)
            foreach (ScienceData one in GameConfigData.mScienceGroup[101].m_sicienceDatas) PlayerData.addScienceByCamp(one.m_id, CampType.campType_Axis);
        BaseUI screen = game.open(View_Id.ui_technology);
        game.run(1);
        game.click("ui_technology/Canvas/Panel/bg/groups/Content/groupItem0/cells/groupItem2-0");
        game.run(1);
        game.click("ui_technology/Canvas/Box_base/ui_topComp/txt_title/btn_help");
        game.run(1);
        Assert.Equal(steps, tapThrough(game, screen));
    }

    /// <summary>However the tips are ended, the lesson goes on to its end, and it undoes nothing that the player has arranged.</summary>
    [Theory]
    [InlineData(CampType.campType_Axis, "led by the map", 101)]
    [InlineData(CampType.campType_Ussr, "led by the map", 301)]
    [InlineData(CampType.campType_Axis, "escapes", 101)]
    [InlineData(CampType.campType_Axis, "came by himself", ConstantData.invalid)]
    [InlineData(CampType.campType_Axis, "has a general", 103)]
    [InlineData(CampType.campType_Axis, "needs him elsewhere", ConstantData.invalid)]
    public void The_first_visit_to_the_troops_ends_with_the_first_general_in_command(CampType camp, string player, int commander)
    {
        using var game = new TestGame();
        (Global.m_curSelectCamp, PlayerData.mIsTeachTroopView, PlayerData.m_isfirstClickAdd) = (camp, false, player != "came by himself");
        SpecialTroop first = PlayerData.addSpecialTroop(camp, "Tanks", 1220, 0), second = PlayerData.addSpecialTroop(camp, "Rifles", 1101, 0);
        PlayerData.addGeneral(103);
        if (player == "has a general") TroopShow.bindGeneral(first, 103);
        if (player == "needs him elsewhere") TroopShow.bindGeneral(second, 101);
        read(game.open(View_Id.ui_troop), tips: player == "has a general" ? 5 : 6);
        game.runUntil(() => game.dialog is ui_troopBindgeneral);
        read(game.dialog!, tips: 1);
        game.run(1);
        Assert.Equal((null, typeof(ui_troopPage)), (game.dialog, game.view.GetType()));

        game.restart();
        Global.m_curSelectCamp = camp;
        (bool isBound, int general) = PlayerData.getTroopData(first.m_idx)!.boundGeneral;
        Assert.Equal(commander, isBound ? general : ConstantData.invalid);
        Assert.Equal(0, tapThrough(game, game.open(View_Id.ui_troop)));

        void read(BaseUI screen, int tips)
        {
            game.run(1);
            if (player == "escapes") BackKey.press();
            else Assert.Equal(tips, tapThrough(game, screen));
        }
    }

    [Fact]
    public void Whoever_aims_at_the_way_back_has_had_enough_of_the_tips()
    {
        using var game = new TestGame();
        (Global.m_curSelectCamp, PlayerData.mIsTeachTroopView) = (CampType.campType_Axis, true);
        PlayerData.addSpecialTroop(CampType.campType_Axis, "Tanks", 1220, 0);
        BaseUI screen = game.open(View_Id.ui_troop);
        TipsManager.showDialog((int)View_Id.ui_troop, screen.Node);
        game.run(1);
        Vector2 wayBack = Interface.MiddleOf(screen.Node.GetBelow<ui_topComp>()!.mBtnQuit.Node);
        Touches.Tell(0, TouchPhase.Began, wayBack);
        Touches.Tell(0, TouchPhase.Ended, wayBack);
        game.run(1.5f);
        Assert.Equal((screen, 0), (game.view, tapThrough(game, screen)));
    }

    private static int tapThrough(TestGame game, BaseUI screen)
    {
        int taps = 0;
        while (screen.IsAlive() && screen.Node.Find("Canvas/ui_tipsView(Clone)/root") is { } tips)
        {
            Interface.Click(tips.Path);
            taps++;
            game.run(0.7f);
        }
        return taps;
    }
}
