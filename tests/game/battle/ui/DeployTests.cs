using System.Numerics;
using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>Placing special troops before the first turn, with one finger.</summary>
public sealed class DeployTests
{
    private const string Dialog = "ui_deployTroop/Canvas/Panel/bg/";

    /// <summary>Two troops wait in the row, and nobody stands on the tiles yet.</summary>
    private static (BoardLogic board, BoardTileLogic[] tiles, Node row, SpecialTroop tank, SpecialTroop rifles) begin(
        TestGame game, string level = "Level_Ger_101")
    {
        SpecialTroop tank = PlayerData.addSpecialTroop(CampType.campType_Axis, "Iron Boar", 1220, 3);
        SpecialTroop rifles = PlayerData.addSpecialTroop(CampType.campType_Axis, "Grey Wolves", 1101, 2);
        Global.m_troopIdxInGame = [tank.m_idx, rifles.m_idx];
        BoardLogic board = BattleClicks.load(game, level);
        game.run(0.3f);
        BoardTileLogic[] tiles = [.. board.mPlayerDeployTile.Select(id => board.getTileDataByIdx(id)!)];
        return (board, tiles, Stage.Current.Find("ui_deployTroop(Clone)/Canvas/Panel/bg/ScrollView/Content")!, tank, rifles);
    }

    [Theory, InlineData(1280, 720), InlineData(1280, 800), InlineData(1024, 768)]
    public void Nothing_lies_over_the_marked_tiles(int width, int height)
    {
        using var game = new TestGame();
        Interface.Resize(width, height);
        BoardTileLogic[] tiles = begin(game, "Level_Ger_111").tiles;
        Assert.All(tiles, tile => Assert.False(Touches.OverInterface(placeOf(tile))));
    }

    [Fact]
    public void Troops_are_dragged_to_their_tiles_moved_and_taken_back()
    {
        using var game = new TestGame();
        var (board, tiles, row, tank, rifles) = begin(game);
        Assert.Equal(gameState.gameState_deploy, board.mCurrentState);

        Vector2 second = Interface.MiddleOf(row.Children[1]);
        drag(Interface.MiddleOf(row.Children[0]), placeOf(tiles[1]));
        Assert.Equal(tank.m_idx, tiles[1].getTopPieces()?.TroopId);
        Assert.Equal(second, Interface.MiddleOf(Assert.Single(row.Children))); // the hand still finds it

        drag(placeOf(tiles[1]), placeOf(tiles[0]));
        Assert.Equal(tank.m_idx, tiles[0].getTopPieces()?.TroopId);
        Assert.False(tiles[1].getTopPieces()?.TroopId >= 0);

        game.click(Dialog + "autoBtn");
        game.run(0.1f);
        Assert.Equal(rifles.m_idx, tiles[1].getTopPieces()?.TroopId);
        drag(placeOf(tiles[0]), placeOf(tiles[1]));
        Assert.Equal((rifles.m_idx, tank.m_idx), (tiles[0].getTopPieces()!.TroopId, tiles[1].getTopPieces()!.TroopId));

        drag(placeOf(tiles[1]), new Vector2(640, 60));
        Assert.Single(row.Children);
        Assert.False(Stage.Current.Find("ui_deployTroop(Clone)/Canvas/Panel/bg/confirmBtn")!.Active);

        game.click(Dialog + "autoBtn");
        game.run(0.1f);
        game.click(Dialog + "confirmBtn");
        var battle = new BattleClicks(game);
        battle.waitForTurn();
        Assert.Equal(1, board.RoundCount);
        Assert.Equal(2, board.mTroopInBoard.Count);

        void drag(Vector2 from, Vector2 to) => touch(game, from, to);
    }

    [Theory, InlineData("heading"), InlineData("teach")]
    public void A_troop_let_go_over_a_plate_stands_where_it_stood(string plate)
    {
        using var game = new TestGame();
        var (board, tiles, row, tank, _) = begin(game);
        touch(game, Interface.MiddleOf(row.Children[0]), placeOf(tiles[1]));
        Vector2 over = Interface.MiddleOf(Stage.Current.Find("ui_deployTroop(Clone)/Canvas/Panel/" + plate)!);
        MianCamera camera = Stage.Current.Find<MianCamera>()!;
        Vector2 below = camera.selfCamera!.GroundBelow(over);
        camera.Node.Position += tiles[0].Node.Position - new Vector3(below.X, 0, below.Y);
        game.run(0.1f);
        Assert.Equal(tiles[0], board.tileBelow(over, out _)); // a marked tile lies below the plate
        touch(game, placeOf(tiles[1]), new Vector2(640, 500), over);
        PiecesLogic unit = tiles[1].getTopPieces()!;
        Assert.Equal((tank.m_idx, true), (unit.TroopId, unit.Node.Active));
        touch(game, Interface.MiddleOf(row.Children[0]), new Vector2(640, 500), over);
        Assert.False(tiles[0].getTopPieces()?.TroopId >= 0); // nor does a card from the row go where nobody sees it
        game.click(Dialog + "autoBtn"); // the row takes taps again
    }

    [Fact]
    public void A_tap_takes_a_troop_in_hand_and_the_next_says_where_it_goes()
    {
        using var game = new TestGame();
        var (board, tiles, row, tank, rifles) = begin(game);
        BoardTileLogic other = board.mDicBoard.Values.First(tile => !tiles.Contains(tile) && !Touches.OverInterface(placeOf(tile))
            && placeOf(tile) is { X: > 100 and < 1180, Y: > 250 and < 500 });

        for (int i = 0; i < 2; i++) tap(Interface.MiddleOf(row.Children[0])); // a double click takes it, too
        Assert.Equal((true, false), (row.Children[0].Find("chosen")!.Active, row.Children[1].Find("chosen")!.Active));
        tap(placeOf(other));
        Assert.Equal(2, row.Children.Count);
        tap(placeOf(tiles[1]));
        Assert.Equal(tank.m_idx, tiles[1].getTopPieces()?.TroopId);

        tap(placeOf(tiles[0])); // with an empty hand
        Assert.Single(row.Children);
        tap(placeOf(tiles[1]));
        tap(placeOf(tiles[0]));
        Assert.Equal((tank.m_idx, false), (tiles[0].getTopPieces()?.TroopId, tiles[1].getTopPieces()?.TroopId >= 0));

        tap(Interface.MiddleOf(row.Children[0]));
        Touches.Back = true; // lays it down again
        game.run(0.2f);
        Assert.False(row.Children[0].Find("chosen")!.Active);
        Assert.Null(game.dialog as MsgDialog);

        tap(placeOf(tiles[0]));
        tap(Interface.MiddleOf(Stage.Current.Find("ui_deployTroop(Clone)/Canvas/Panel/bg/back")!));
        Assert.Equal((2, false), (row.Children.Count, tiles[0].getTopPieces()?.TroopId >= 0));

        void tap(Vector2 place) => touch(game, place, place + new Vector2(3, 2));
    }

    [Fact]
    public void Escape_begins_no_battle_but_leads_back_to_the_map()
    {
        using var game = new TestGame();
        Global.m_troopIdxInGame = [PlayerData.addSpecialTroop(CampType.campType_Axis, "Iron Boar", 1220, 3).m_idx];
        BoardLogic board = BattleClicks.load(game, "Level_Ger_101");
        game.run(0.3f);
        game.click(Dialog + "autoBtn");
        game.run(0.1f);
        Touches.Back = true;
        game.run(0.7f);
        Assert.Equal(gameState.gameState_deploy, board.mCurrentState);
        Assert.IsType<MsgDialog>(game.dialog).m_lefttext.Node.Get<Button>()!.Click();
        game.runUntil(() => Stage.Current.Find<bigMap>() != null, longest: 20);
    }

    /// <summary>At Narvik ships may begin on the sea, and a tank can't.</summary>
    [Fact]
    public void Only_ground_that_bears_the_troop_is_marked()
    {
        using var game = new TestGame();
        Global.m_troopIdxInGame = [PlayerData.addSpecialTroop(CampType.campType_Axis, "Iron Boar", 1220, 3).m_idx];
        BoardLogic board = BattleClicks.load(game, "Level_Ger_102");
        game.run(0.3f);
        BoardTileLogic[] tiles = [.. board.mPlayerDeployTile.Select(id => board.getTileDataByIdx(id)!)];
        PiecesConfig tank = GameConfigData.mPiecesConfig[1220];
        Assert.Contains(tiles, tile => !tile.mTile.admits(tank));
        Assert.All(tiles, tile => Assert.Equal(tile.mTile.admits(tank), tile.mBufFlagName != ""));
        bool isCovered(BoardTileLogic tile, float above) => Touches.OverInterface(placeOf(tile) + new Vector2(0, above));
        Assert.All(tiles, tile => Assert.Equal((false, false), (isCovered(tile, 30), isCovered(tile, -30))));
    }

    /// <summary>Before Kerch the first marked tiles lie in the surf.</summary>
    [Fact]
    public void Infantry_is_placed_ashore_and_hears_what_a_raft_is_good_for()
    {
        using var game = new TestGame();
        Global.m_troopIdxInGame = [PlayerData.addSpecialTroop(CampType.campType_Ussr, "Grey Wolves", 3101, 2).m_idx];
        BoardLogic board = BattleClicks.load(game, "Level_SU_304");
        game.run(0.3f);
        game.click(Dialog + "autoBtn");
        game.run(0.1f);
        BoardTileLogic[] tiles = [.. board.mPlayerDeployTile.Select(id => board.getTileDataByIdx(id)!)];
        BoardTileLogic ashore = tiles.Single(tile => tile.getTopPieces()?.TroopId >= 0);
        BoardTileLogic surf = tiles.First(tile => tile.mTile.isWater && tile.mTile.admits(GameConfigData.mPiecesConfig[3101]));
        Assert.False(ashore.mTile.isWater);
        touch(game, placeOf(ashore), placeOf(surf));
        Assert.True(surf.getTopPieces()!.isAfloat);
        Assert.Contains(Stage.Current.Roots.SelectMany(root => root.AllBelow<Text>()), text => text.Content == Msg.getMsgByKey("key_onRaft"));
    }

    private static Vector2 placeOf(BoardTileLogic tile) => Stage.Current.Find<MianCamera>()!.selfCamera!.TouchAt(tile.Node.Position);

    private static void touch(TestGame game, Vector2 from, params Vector2[] way)
    {
        foreach ((TouchPhase phase, Vector2 place) in
            (IEnumerable<(TouchPhase, Vector2)>)[(TouchPhase.Began, from), .. way.Select(to => (TouchPhase.Moved, to)), (TouchPhase.Ended, way[^1])])
        {
            Touches.Tell(0, phase, place);
            game.run(0.05f);
        }
    }
}
