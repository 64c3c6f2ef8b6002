using System.Numerics;
using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>The cards, sheets and buttons that lie over the board.</summary>
public sealed class BattlePanelTests : BattleScreenFixture
{
    [Fact]
    public void A_pointer_that_rests_on_a_sign_hears_its_name()
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_102");
        PiecesLogic unit = battle.own(one => one.getMoveDistance() > 0 && one.getAttackAbleList(true).Count > 0);
        see(unit, new(640, 300));
        tap(unit.mBoardTileLogic!);
        m_game.run(1);
        Node hint = battle.screen.mViewRoot.Find("hint")!;
        foreach (var (sign, name) in new[] { ("unit/values/defend", "key_defend"), ("UI_TopPart/about Oil", "key_aboutOil") })
        {
            Touches.Pointer = Interface.MiddleOf(battle.screen.mViewRoot.Find(sign)!);
            m_game.run(0.1f);
            Assert.False(hint.Active);
            m_game.run(1);
            Assert.Equal((true, Msg.getMsgByKey(name)), (hint.Active, hint.Find<Text>("txt").Content.Split('\n')[0])); // what changes the value follows
        }

        GameShow show = GameShow.mCurrent!;
        show.arrived(unit);
        m_game.run(0.5f);
        BoardEye.look();
        Vector2 at = camera.selfCamera!.TouchAt(unit.Node.Position);
        IEnumerable<Vector2> around = Enumerable.Range(0, 600).Select(i => at + new Vector2(i % 20 * 4 - 40, i / 20 * 4 - 60));
        Touches.Pointer = around.First(place => show.mView!.textAt(place) == "key_signNew");
        m_game.run(1);
        Assert.Equal((true, Msg.getMsgByKey("key_signNew")), (hint.Active, hint.Find<Text>("txt").Content));

        GameEventManager.Instance!.HandlePiecesAnimationEvent([unit.m_guid], true, "Prefabs/sceneEffect/missiontarget", "", false);
        BoardEye.look();
        Assert.Contains(around, place => show.mView!.textAt(place) == "key_signStrike");
    }

    /// <summary>What changes while a unit stays selected.</summary>
    [Fact]
    public void The_card_tells_of_a_capture_and_a_rise()
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_SU_309");
        PiecesLogic unit = battle.own(one => one.occupyAble()), town = battle.board.getTileDataByIdx(13004)!.mPiecesLogic.Find(one => one.canOccupied())!;
        unit.addGeneral(GameConfigData.mGeneralDatas.Values.First(one => one.m_campCfgId == (int)CampType.campType_Ussr).m_idx);
        battle.tap(unit.mBoardTileLogic!);
        unit.setRank(1);
        town.occupied(unit);
        Assert.NotEqual(ConstantData.MORALE_INIT, unit.getShiqi());
        Assert.Equal((unit.getShiqi().ToString(), true), (battle.screen.mViewRoot.Find<Text>("UI_LiftTop/general/txt_morale").Content,
            battle.screen.mViewRoot.Find("unit/img_level")!.Active));
    }

    [Fact]
    public void The_card_of_a_casemate_tells_the_strength_of_who_has_just_gone_in()
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_SU_302");
        BoardTileLogic tile = battle.board.getTileDataByIdx(7014)!;
        PiecesLogic casemate = tile.getTopPieces()!, rifles = battle.own(one => one.getTileId() == 6015);
        battle.tap(rifles.mBoardTileLogic!);
        battle.tap(tile);
        battle.tap(tile);
        m_game.runUntil(() => casemate.mLoaded.Contains(rifles));
        m_game.run(1);
        Assert.Equal(strengthOf(casemate), shownStrength(battle));
    }

    [Fact]
    public void The_card_of_a_carrier_counts_the_general_who_gets_off()
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_SU_304");
        PiecesLogic carrier = battle.own(one => one.mLoaded.Exists(cargo => UnloadOrder.places(one, cargo).Count > 0)), cargo = carrier.mLoaded[0];
        int arm = Global.armLed(Global.getMainPieceType(carrier.getPieceType()));
        cargo.addGeneral(GameConfigData.mGeneralDatas.Values.MaxBy(one => one.getAbilityVal(arm, 0))!.m_idx);
        battle.tap(carrier.mBoardTileLogic!);
        (string, string) alone = shownStrength(battle);
        UnloadOrder.carryOut(carrier, UnloadOrder.places(carrier, cargo)[0], cargo);
        Assert.NotEqual(alone, shownStrength(battle));
        Assert.Equal(strengthOf(carrier), shownStrength(battle));
    }

    private static (string, string) strengthOf(PiecesLogic unit) => (unit.shownStrength.attack.ToString(), unit.shownStrength.defence.ToString());

    private static (string, string) shownStrength(BattleClicks battle) => (battle.screen.mViewRoot.Find<Text>("unit/values/attack/txt").Content,
        battle.screen.mViewRoot.Find<Text>("unit/values/defend/txt").Content);

    [Theory]
    [InlineData(340, 165, "btn_back")]
    [InlineData(250, 70, "unit")]
    [InlineData(681, 60, "UI_UnderPart")]
    [InlineData(100, 640, "UI_LiftTop/general")]
    [InlineData(1235, 130, "skillPanel")]
    public void Cards_and_orders_make_way_for_the_chosen_unit_and_the_board_stays(float x, float y, string above)
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_101");
        PiecesLogic unit = battle.own(one => one.getMoveDistance() > 0 && one.getTileId() / 1000 is > 4 and < 10);
        unit.GeneralIdx = GameConfigData.mGeneralDatas.Keys.First(general =>
        {
            (unit.GeneralIdx, unit.GeneralLevel) = (general, ConstantData.m_generalMaxLv);
            return SkillManager.getMainSkillList(unit).Count > 0;
        });
        Node part = battle.screen.mViewRoot.Find(above)!;
        see(unit, new(640, 400));
        tap(camera.selfCamera!.TouchAt(unit.Node.Position));
        m_game.run(1);
        Vector2 usual = Interface.MiddleOf(part);
        battle.board.clearSelected();
        see(unit, new(x, y));
        Vector3 place = camera.Node.Position;
        Vector2 at = camera.selfCamera.TouchAt(unit.Node.Position);
        tap(at);
        m_game.run(1);
        Assert.Equal((unit.mBoardTileLogic, place), (battle.board.mCurSelectedTile, camera.Node.Position));
        Assert.True(battle.screen.mBottom.Active);
        Assert.False(Touches.OverInterface(at));
        Assert.NotEqual(usual, Interface.MiddleOf(part));

        battle.board.clearSelected();
        see(unit, new(640, 400));
        tap(camera.selfCamera.TouchAt(unit.Node.Position));
        m_game.run(1);
        Assert.Equal(usual, Interface.MiddleOf(part)); // the hand knows it there
    }

    [Fact]
    public void The_orders_unfold_below_their_heading_and_fold_up_at_the_first_touch_of_the_board()
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_101");
        bool[] opened = [.. Enumerable.Range(0, 3).Select(_ =>
        {
            m_game.click(BattleClicks.Screen + "UI_LiftTop/btn_mission");
            m_game.run(0.7f);
            return battle.screen.m_missionPanelOpen;
        })];
        Assert.Equal([true, false, true], opened);
        drag(new(300, 300), new Vector2(340, 300));
        m_game.run(0.7f);
        Assert.False(battle.screen.m_missionPanelOpen);
    }

    [Fact]
    public void What_cannot_be_paid_for_has_no_golden_button()
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_SU_309");
        BoardLogic board = battle.board;
        PiecesLogic factory = board.readyFactories()[0];
        string state()
        {
            battle.tap(factory.mBoardTileLogic!);
            battle.screen.showProductView(true);
            m_game.run(1);
            string now = battle.screen.mBuildPanel.Find<Panel>("bg/btn_recuit").State;
            m_game.click(BattleClicks.Screen + "builePanel/bg/btn_close");
            m_game.run(1);
            return now;
        }
        Assert.Equal("", state());
        board.addMaterial(materials.materials_qian, -board.getMaterialNum(materials.materials_qian));
        Assert.Equal("disabled", state());
    }
}
