using System.Numerics;
using Sandtable.Engine;
using SkiaSharp;
using Kind = Sandtable.Game.GameEventEx.GameEventType;

namespace Sandtable.Game.Tests;

/// <summary>What a level's story shows reaches the eye: the camera stands where it should, and pixels change.</summary>
public sealed class StoryShowTests
{
    private const int Quiet = 11010; // open ground with nobody on it or beside it, in the fog
    private const string Effects = "Prefabs/sceneEffect/";

    [Fact]
    public void The_story_is_seen_on_the_board()
    {
        using var game = new TestGame();
        BoardLogic board = BoardViewTests.enter(game, "Level_Ger_103");
        game.runUntil(() => board.mCurrentState == gameState.gameState_runing && board.isTouchEnable());
        GameShow.mCurrent!.screen!.Node.Destroy(); // the turn banner covers the board
        BoardTileLogic tile = board.getTileDataByIdx(Quiet)!;
        PiecesLogic unit = PieceManager.mInstance!.getPiecesByPlayerId(1).First(one => one.getMoveDistance() > 0 && !one.isPlane());
        Assert.True(tile.isInFog() && tile.PiecesCount == 0);

        tell(Kind.GameEventType_MoveCamera, ("targetTileId", Quiet));
        game.run(1);
        Vector2 place = BoardEye.at(tile.Node);
        Assert.True(Vector2.Distance(place, new(640, 360)) < 150, $"the camera shows the tile at {place}");

        (string what, Node where, Action show, Action? end)[] cases =
        [
            ("an animation plays once", tile.Node,
                () => tell(Kind.GameEventType_Animation, ("targetTileId", Quiet), ("animaPrefab", Effects + "shellfire")), null),
            ("one that is kept", tile.Node, () =>
                tell(Kind.GameEventType_Animation, ("targetTileId", Quiet), ("animaPrefab", Effects + "fire"), ("notDestroy", true)),
                () => tell(Kind.GameEventType_remove_effect, ("targetTileId", Quiet))),
            ("a marked unit", unit.Node, () =>
                tell(Kind.GameEventType_PiecesAnimation, ("target_pieces", new[] { unit.m_guid }), ("animaPrefab", Effects + "missiontarget"),
                ("notDestroy", true)),
                () => tell(Kind.GameEventType_RemovePiecesAnimation, ("target_pieces", new[] { unit.m_guid }))),
            ("a marked tag", unit.Node, () =>
                {
                    unit.PiecesTag = "marked";
                    tell(Kind.GameEventType_TagAnimation, ("ptag", "marked"), ("animaPrefab", Effects + "missiontarget"), ("notDestroy", true));
                }, () => tell(Kind.GameEventType_RemovePiecesAnimation, ("target_pieces", new[] { unit.m_guid }))),
            ("a pointed-out tile", tile.Node, () => tell(Kind.GameEventType_showTileTips, ("tileIdxs", new[] { Quiet }), ("tip_prefab", Effects + "tile_tip")),
                () => tell(Kind.GameEventType_playAudio)), // the next action, whichever it is
            ("other ground", tile.Node, () => tell(Kind.GameEventType_ChangeTileData, ("target_tiles", new[] { Quiet }), ("target_configId", 17)), null),
            ("snow", tile.Node, () => tell(Kind.GameEventType_ChangeTilemap, ("openLayerName", "snow"), ("tileChangeTime", 0.2f)), null),
        ];
        foreach (var (what, where, show, end) in cases)
        {
            GameShow.mCurrent!.setCameraPos(where.Position);
            game.run(0.5f);
            SKColor[] before = BoardEye.around(where);
            show();
            game.run(0.3f);
            TestGame.waitFor(() => GameShow.mCurrent.mView!.isReady);
            int soon = BoardEye.differing(before, BoardEye.around(where));
            game.run(0.7f);
            int later = BoardEye.differing(before, BoardEye.around(where));
            Assert.True(Math.Max(soon, later) > 60, $"{what} is not seen: {soon}, {later}");
            if (end == null) continue;
            end();
            game.run(0.2f);
            Assert.True(BoardEye.differing(before, BoardEye.around(where)) < 60, $"{what} does not go");
        }

        tell(Kind.GameEventType_showTileTips, ("tileIdxs", new[] { Quiet }), ("tip_prefab", Effects + "tile_tip"));
        tell(Kind.GameEventType_Cinema, ("cinemaIdx", 10302));
        game.run(1);
        Assert.True(tile.Node.GetBelow<BoardEffect>() != null, "the talk is about a place that is no longer marked");
    }

    [Fact]
    public void What_the_story_left_is_there_again_after_a_restart()
    {
        var action = StoryTests.act(Kind.GameEventType_Animation, 0, ("targetTileId", 5005), ("animaPrefab", Effects + "fire"), ("notDestroy", true));
        var show = new GameShow();
        TestBattle.readTables();
        using TestBattle battle = TestBattle.level("Level_Ger_103", show: show);
        GameEventManager.Instance!.handlerEvent(action);
        GameEventManager.Instance.handlerEvent(StoryTests.act(Kind.GameEventType_ChangeTilemap, 0, ("openLayerName", "snow")));
        show.mLayers.Clear();
        battle.saveAndResume();
        battle.step(10);
        Assert.Equal(["snow"], show.mLayers);
        Assert.NotNull(battle.board.TmpTurnEffect.Find("TmpEffect5005")?.GetBelow<BoardEffect>());
    }

    /// <summary>Whoever has come is there with it, unless he is too far away.</summary>
    [Theory, InlineData(0, false), InlineData(8018, false), InlineData(11012, true)]
    public void After_a_talk_the_player_sees_again_what_he_was_at(int arrival, bool isNear)
    {
        using var game = new TestGame();
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_101");
        MianCamera camera = Stage.Current.Find<MianCamera>()!;
        camera.setCameraPos(battle.board.getTileDataByIdx(12008)!.Node.Position);
        Vector3 place = camera.Node.Position;
        GameEventData come = StoryTests.act(Kind.GameEventType_AddTroop, 0, ("targetTileId", arrival), ("PiecesId", 1220), ("playerId", 1));
        GameEventManager.tell([StoryTests.act(Kind.GameEventType_MoveCamera, 0.1f, ("targetTileId", 8018)), .. arrival > 0 ? new[] { come } : []]);
        game.run(0.5f);
        Assert.NotEqual(place, camera.Node.Position);
        game.run(1.5f);
        Assert.Equal(isNear, Vector3.Distance(place, camera.Node.Position) > 0.01f);
        foreach (int tile in isNear ? new[] { 12008, arrival } : [12008])
            Assert.False(battle.screen.covers(camera.selfCamera!.TouchAt(battle.board.getTileDataByIdx(tile)!.Node.Position)));
    }

    /// <summary>Wherever the player has left the camera.</summary>
    [Theory, InlineData(7001), InlineData(7019), InlineData(11012)]
    public void A_speaker_does_not_hide_the_place_of_which_he_speaks(int from)
    {
        using var game = new TestGame();
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_105");
        MianCamera camera = Stage.Current.Find<MianCamera>()!;
        camera.setCameraPos(battle.board.getTileDataByIdx(from)!.Node.Position);
        battle.board.mShow.cinema(10504, () => { }); // "If Maleme stays in their hands"
        game.run(1.5f);
        Vector2 at = camera.selfCamera!.TouchAt(battle.board.getTileDataByIdx(5004)!.Node.Position), size = Stage.Current.CanvasSize;
        Assert.InRange(at.X, 50, size.X - 50);
        Assert.InRange(at.Y, 50, size.Y - 120);
        var story = (CinemaView)game.dialog!;
        Node plate = story.mUpRoot.Active ? story.mUpRoot : story.mDownRoot;
        Assert.False(Interface.AreaOf(plate).Contains(at.X, size.Y - at.Y));
    }

    private static void tell(Kind kind, params (string, object)[] values) => GameEventManager.Instance!.handlerEvent(StoryTests.act(kind, 0, values));
}
