namespace Sandtable.Game.Tests;

/// <summary>A special troop and its general on the screen of a battle: the cure, and what is told when they are beaten.</summary>
public sealed class TroopInBattleTests : BattleScreenFixture
{
    private const string Cure = BattleClicks.Screen + "btn_medalCure";

    private readonly BattleClicks m_battle;
    private readonly SpecialTroop m_troop;
    private readonly PiecesLogic m_unit;

    public TroopInBattleTests()
    {
        m_battle = BattleClicks.open(m_game, "Level_SU_309");
        m_troop = PlayerData.addSpecialTroop(CampType.campType_Ussr, "Bear", 3230, 1);
        board.mBoardData.addSpecialTroop(0, m_troop.m_idx);
        m_unit = board.deployTroop(m_troop, 0, 0, 0)!;
        m_battle.screen.setMedalCureBtnVisible(m_battle.screen.isShowMedalCureBtn());
        PlayerData.Medal = 500;
        m_game.run(0.5f);
    }

    private BoardLogic board => m_battle.board;

    private IEnumerable<string> toasts =>
        m_battle.screen.Node.Tree().Where(node => node.Name == "toastText").Select(node => node.Get<Text>()!.Content);

    [Fact] public void A_cure_can_be_bought_ahead_and_serves_special_troops_only()
    {
        m_game.click(Cure);
        m_game.run(0.6f);
        m_game.click("MsgDialog/Canvas/Bg/btnok");
        m_game.run(0.6f);
        Assert.Equal((1, false), (TroopCure.held(board), board.mIsPrepareMedalCure));
        m_unit.setHp(10);
        m_game.click(Cure);
        m_battle.tap(m_battle.own(one => one != m_unit && !one.isBuildPiece() && one.mBoardTileLogic != null).mBoardTileLogic!);
        Assert.Contains(Msg.getMsgByKey("key_cureOnlyTroops", "Bear"), toasts);
        m_battle.tap(m_unit.mBoardTileLogic!);
        Assert.Equal((m_unit.getMaxHp(), 0), (m_unit.getCurHp(), TroopCure.held(board)));
    }

    [Fact] public void Who_lacks_medals_for_a_cure_is_told_so_until_he_has_them()
    {
        PlayerData.Medal = 3;
        m_game.click(Cure);
        m_game.run(0.6f);
        m_game.click("MsgDialog/Canvas/Bg/btnok");
        m_game.run(0.6f);
        Text words = m_game.dialog!.Node.Find<Text>("Canvas/Panel/bg/txt_des");
        Assert.StartsWith("7 medals missing", words.Content);
        PurchaseHelper.mInstance!.LastPauches("order,1," + GameConfigData.mShopData[104].m_sku);
        m_game.run(0.1f);
        Assert.Equal("", words.Content);
    }

    [Theory, InlineData("back"), InlineData("end of the turn, and no"), InlineData("next unit")]
    public void A_cure_that_waits_for_its_patient_is_put_away_unused(string way)
    {
        Assert.True(TroopDeals.cure().close());
        m_unit.setHp(10);
        m_battle.tap(m_unit.mBoardTileLogic!);
        m_game.click(Cure);
        Assert.True(board.mIsPrepareMedalCure);
        switch (way)
        {
            case "back":
                m_game.click(BattleClicks.Screen + "btn_back");
                break;
            case "next unit":
                board.selectAndShow(m_unit);
                break;
            default:
                m_game.click(BattleClicks.Screen + "btn_next");
                m_game.run(0.6f);
                m_game.click("MsgDialog/Canvas/Bg/btncancle");
                Assert.True(m_battle.screen.getCmdObj(GameCmd.CMD_TAG_INFO)!.Node.ActiveInTree); // the cure had hidden the orders
                break;
        }
        Assert.Equal((false, 10, 1), (board.mIsPrepareMedalCure, m_unit.getCurHp(), TroopCure.held(board)));
    }

    [Fact] public void A_cure_that_was_begun_while_the_patient_strikes_still_reaches_him()
    {
        Assert.True(TroopDeals.cure().close());
        PiecesLogic foe = PieceManager.mInstance!.getEnemy(board.getUserPlayerId()).Find(one => one.typeOf(pieces_type.pieces_type_infantry))!;
        BoardTileLogic beside = m_unit.mBoardTileLogic!.mAround.First(tile => tile?.canBulidByEvent(foe.ConfigData) == true)!;
        board.BuildPieces(foe.PiecesIdx, foe.CountryIdx, foe.PlayerId, beside, false);
        m_unit.IsMoved = m_unit.IsAttack = false;
        m_unit.setHp(10);
        m_battle.tap(m_unit.mBoardTileLogic!);
        m_battle.tap(beside);
        Assert.True(m_unit.isStriking);
        m_game.click(Cure);
        m_game.runUntil(() => m_unit.IsAttack);
        m_game.run(3);
        m_battle.tap(m_unit.mBoardTileLogic!);
        Assert.Equal((m_unit.getMaxHp(), false), (m_unit.getCurHp(), board.mIsPrepareMedalCure));
    }

    [Fact] public void A_beaten_troop_and_its_general_come_back()
    {
        int general = GameConfigData.mGeneralDatas.Values.First(one => one.m_campCfgId == (int)CampType.campType_Ussr).m_idx;
        PlayerData.addGeneral(general);
        BattleOrders.appoint.carryOut(m_unit, general);
        m_unit.piecesDie(null);
        m_game.run(1);
        string time = SpecialTroopRecover.words(SpecialTroopRecover.timeFromNothing(m_troop, m_troop.getLevel()));
        string name = PlayerData.getGeneralById(general)!.getGeneralName();
        Assert.Contains(Msg.getMsgByKey("key_troopBeaten", "Bear", time), toasts);
        Assert.Contains(Msg.getMsgByKey("key_generalOut", name), toasts);
        board.GameOver(true);
        m_battle.readStory();
        m_game.run(3);
        string report = ((ui_settlement)m_game.dialog!).mCurSettle.Find<Text>("bg_record/returning").Content;
        Assert.Equal($"{Msg.getMsgByKey("key_reportRecovers", $"Bear ({time})")}\n{Msg.getMsgByKey("key_reportSafe", name)}", report);
    }
}
