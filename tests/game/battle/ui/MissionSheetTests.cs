/*
 * Checks that the mission sheet and the unit's card keep up with the battle: kill counts, the
 * state of each place, and the way to a goal. Most tests change the board directly, through
 * deaths, damage or occupation, and then read the text that the screen shows. The resumed battle
 * is different: it uses a TestBattle and compares the words that MissionWords makes from the board
 * before and after saving. The rows of the star list are reached through starGoal.
 */
using System.Numerics;
using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>The sheet of orders and stars follows the battle.</summary>
public sealed class MissionSheetTests
{
    /// <summary>
    /// A path below mViewRoot. It ends in a slash so that the rest can be added directly.
    /// </summary>
    private const string Sheet = "UI_leftPart/UI_missionWindows/";

    [Fact]
    public void Who_dies_in_his_own_attack_leaves_no_card_and_the_orders_count_kills_and_places()
    {
        using var game = new TestGame();
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_101");
        PiecesLogic unit = battle.own(one => one.getMoveDistance() > 0);
        Text goal = starGoal(battle, 2);
        Assert.Contains(Figures.tiedOutOf(0, 16), goal.Content);
        battle.tap(unit.mBoardTileLogic!);
        Assert.True(battle.screen.mViewRoot.Find("unit")!.Active);
        PiecesLogic foe = PieceManager.mInstance!.getEnemy(battle.board.getUserPlayerId()).First(one => one.getMoveDistance() > 0);
        // The argument names the killer. The chosen unit falls to the foe, then the foe dies with
        // no killer named, as when an attack costs both sides.
        unit.piecesDie(foe);
        foe.piecesDie(null);
        game.run(0.5f);
        Assert.Null(battle.board.mCurSelectedTile);
        Assert.False(battle.screen.mViewRoot.Find("unit")!.Active || battle.screen.mBottom.Active);
        // The foe's death counts as one of the 16 even though no killer was given.
        Assert.Contains(Figures.tiedOutOf(1, 16), goal.Content);

        Text hold = starGoal(battle, 1);
        string all = hold.Content;
        // Hands the first place of the task to the foe's camp. The text follows only when the task
        // is counted again, hence the call after it.
        battle.board.mBoardData.getBranchTaskData(0).m_objList![0]!.PieceCampId = foe.PieceCampId;
        battle.board.updateBranchTask();
        Assert.NotEqual(all, hold.Content);
    }

    /// <summary>As soon as it changes, also back again, and at last on the page of the defeat.</summary>
    [Fact]
    public void The_orders_tell_how_each_of_their_places_stands()
    {
        using var game = new TestGame();
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_111");
        PiecesLogic fort = battle.board.getTileDataByIdx(6008)!.getTopPieces()!;
        PiecesLogic city = battle.board.getTileDataByIdx(11005)!.mPiecesLogic.Find(one => one.canOccupied())!;
        PiecesLogic own = battle.own(one => one.occupyAble());
        PiecesLogic foe = PieceManager.mInstance!.getEnemy(battle.board.getUserPlayerId()).First(one => one.occupyAble());
        // Reads the text anew at each call and drops its first line, so that entry 0 is the fort
        // and entry 1 the city.
        string[] told() => battle.screen.mViewRoot.Find<Text>(Sheet + "UI_MissionGoal/txt_MissionGoalDetail").Content.Split('\n')[1..];
        string state(string key, string place) => Msg.getMsgByKey(key, place);
        Assert.Equal([state("key_goalStands", "Northern fort"), state("key_goalWalled", "Sevastopol")], told());
        // The city outlasts this damage as a piece, since it is occupied in the next step; only
        // its line changes, from walled to one that can be taken.
        city.excuteDamage(10000, null, true);
        Assert.Equal(state("key_goalToTake", "Sevastopol"), told()[1]);
        city.occupied(own);
        Assert.Equal(state("key_goalHeld", "Sevastopol"), told()[1]);
        city.mBoardTileLogic!.getTopPieces()!.piecesDie(null);
        Assert.Equal(state("key_goalGuarded", "Sevastopol"), told()[1]);
        // After setHp the task is updated by hand, while the steps before expect the line to
        // change without such a call.
        city.setHp(0);
        battle.board.updateBranchTask();
        Assert.Equal(state("key_goalOpen", "Sevastopol"), told()[1]);
        city.occupied(foe);
        Assert.Equal(state("key_goalWalled", "Sevastopol"), told()[1]);
        fort.piecesDie(null);
        string[] last = [state("key_goalDestroyed", "Northern fort"), state("key_goalWalled", "Sevastopol")];
        Assert.Equal(last, told());
        battle.board.GameOver(false);
        battle.listen();
        game.runUntil(() => game.dialog is ui_settlement);
        game.run(1);
        // Other words may come first on the page of defeat, but it must close with both lines as
        // the sheet last told them.
        Assert.EndsWith(string.Join('\n', last), ((ui_settlement)game.dialog!).mCurSettle.Find<Text>("reason").Content);
    }

    [Fact]
    public void A_resumed_battle_still_names_what_was_destroyed()
    {
        TestBattle.readTables();
        using TestBattle battle = TestBattle.level("Level_Ger_111");
        battle.board.getTileDataByIdx(6008)!.getTopPieces()!.piecesDie(null);
        battle.step(10);
        string before = MissionWords.orders(battle.board);
        // Without this check the comparison after resuming could pass with the destroyed fort
        // missing from both texts.
        Assert.Contains(Msg.getMsgByKey("key_goalDestroyed", "Northern fort"), before);
        battle.saveAndResume();
        Assert.Equal(before, MissionWords.orders(battle.board));
    }

    /// <summary>The goal lies in the fog, and the camera goes there all the same.</summary>
    [Fact]
    public void The_orders_lead_to_a_goal_that_bears_its_name()
    {
        using var game = new TestGame();
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_102");
        BoardTileLogic station = battle.board.getTileDataByIdx(7016)!;
        Assert.True(station.isInFog());
        // Hides the piece on top of this tile; the tap near the end must then show the name of the
        // place itself.
        battle.board.getTileDataByIdx(2012)!.getTopPieces()!.hide();
        Assert.Contains("Narvik", battle.screen.mViewRoot.Find<Text>(Sheet + "UI_MissionGoal/txt_MissionGoalDetail").Content);
        MianCamera camera = Stage.Current.Find<MianCamera>()!;
        // In view means at least a margin inside the screen: the bounds are excluded, so a point
        // at x 100 does not count while one at 101 does.
        bool sees()
        {
            Vector2 place = camera.selfCamera!.TouchAt(station.Node.Position);
            return place.X is > 100 and < 1180 && place.Y is > 100 and < 640;
        }
        // Moves the view to where the goal is out of sight, so that seeing it later can only come
        // from the button.
        camera.setCameraPos(battle.board.getTileDataByIdx(7000)!.Node.Position);
        Assert.False(sees());
        game.click(BattleClicks.Screen + "UI_LiftTop/btn_mission");
        game.run(0.7f);
        starGoal(battle, 1).Node.Parent!.Find<Button>("btn_check").Click();
        // The tour has up to 8 to reach the goal. Six more must be enough for it to leave again.
        game.runUntil(sees, longest: 8);
        game.run(6);
        Assert.False(sees()); // and back
        battle.tap(battle.board.getTileDataByIdx(2012)!); // its garrison is none of the player's business
        Assert.Equal("Elvegårdsmoen", battle.screen.mViewRoot.Find<Text>("unit/txt_name").Content);
        battle.tap(station);
        Assert.Equal("Railway station", battle.screen.mViewRoot.Find<Text>("unit/txt_name").Content);
        battle.command(GameCmd.CMD_TAG_INFO);
        Assert.Contains(Msg.getMsgByKey("key_takeByInfantry"), battle.screen.mBuildingInfoPanel.Find<Text>("bg/txt_des").Content);
    }

    /// <summary>
    /// The star is the row's index from zero, so 1 means the second row, and a list with fewer rows
    /// fails here.
    /// </summary>
    private static Text starGoal(BattleClicks battle, int star) =>
        battle.screen.mViewRoot.Find(Sheet + "UI_SubGoalWindows/list_branchTask/Content")!.Children[star].Find<Text>("txt_detail");
}
