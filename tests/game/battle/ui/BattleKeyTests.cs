using Sandtable.Engine;
using SkiaSharp;

namespace Sandtable.Game.Tests;

/// <summary>Escape and the space bar.</summary>
public sealed class BattleKeyTests : BattleScreenFixture
{
    [Fact]
    public void Escape_leaves_what_lies_on_top_and_the_report_of_the_round_waits_for_the_menu()
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_101");
        GameUI screen = battle.screen;
        m_game.click(BattleClicks.Screen + "UI_LiftTop/btn_weather");
        m_game.run(0.7f);
        escape();
        Assert.Equal((false, false), (screen.mWeatherPanelOpen, screen.mPausePanel.Active));
        m_game.click(BattleClicks.Screen + "UI_LiftTop/btn_mission");
        m_game.run(0.2f); // still unfolding
        escape();
        Assert.Equal((false, false), (screen.m_missionPanelOpen, screen.mPausePanel.Active));

        battle.board.setNextPlayerTurn();
        m_game.run(1);
        escape();
        Assert.True(screen.mPausePanel.Active);
        m_game.runUntil(() => battle.board.RoundCount == 2 && !battle.board.isAiContral(), 600);
        m_game.run(1);
        Assert.False(screen.mTrunPanel.Active);
        escape();
        Assert.Equal((false, true), (screen.mPausePanel.Active, screen.mTrunPanel.Active));
        escape();
        Assert.False(screen.mTrunPanel.Active);
    }

    [Fact]
    public void Escape_closes_what_was_received_before_a_dialog_that_opened_below_it()
    {
        m_game.open(View_Id.bigMap);
        ui_itemGet received = ui_itemGet.showDialog(new uiParam().PutObjectValue("rewardItems",
            new List<RewardItemData> { new(RewardType.TYPE_MONEY, "", 5) }))!;
        m_game.run(1);
        MsgDialog message = MsgDialog.showDialog();
        (message.m_showMessage, message.m_dialogType) = ("Really?", DialogType.Check);
        m_game.run(1);
        escape();
        m_game.run(2);
        Assert.Equal((false, true), (received.IsAlive(), message.IsAlive()));
        escape();
        Assert.False(message.IsAlive());
    }

    [Fact]
    public void The_space_bar_leads_past_everyone_who_can_act_and_standing_by_lasts_one_turn()
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_101");
        int count = battle.board.getPlayerUnControlNum();
        HashSet<BoardTileLogic?> seen = [];
        for (int i = 0; i < count; i++) seen.Add(next());
        Assert.Equal(count, seen.Count);

        PiecesLogic[] mine() => [.. PieceManager.mInstance!.getPiecesByPlayerId(battle.board.getUserPlayerId()).Where(one => one.getMoveDistance() > 0)];
        foreach (PiecesLogic unit in mine()) BattleOrders.standby.carryOut(unit);
        Assert.Empty(battle.board.mPlayerUnUsedPieces);
        battle.screen.showSelectTips();
        SKRect arrow = Interface.AreaOf(battle.screen.mTipSelectHand), button = Interface.AreaOf(battle.screen.mExitTurnBtn.Node);
        Assert.True(SKRect.Create(Stage.Current.CanvasSize.X, Stage.Current.CanvasSize.Y).Contains(arrow) && arrow.IntersectsWith(button));
        battle.endTurn();
        Assert.All(mine(), unit => Assert.Equal((true, false), (battle.board.mPlayerUnUsedPieces.Contains(unit), unit.IsMoved)));

        BoardTileLogic? next()
        {
            Touches.Next = true;
            m_game.run(0.7f);
            return battle.board.mCurSelectedTile;
        }
    }

    private void escape()
    {
        Touches.Back = true;
        m_game.run(0.7f);
    }
}
