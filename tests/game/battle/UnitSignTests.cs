using Sandtable.Engine;
using SkiaSharp;

namespace Sandtable.Game.Tests;

/// <summary>Whatever matters about a unit is seen on the board.</summary>
public sealed class UnitSignTests
{
    [Fact]
    public void The_name_of_a_town_is_read_over_those_who_stand_below_it()
    {
        using var game = new TestGame();
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_101");
        BoardTileLogic town = battle.board.getTileDataByIdx(12008)!;
        GameShow.mCurrent!.setCameraPos(town.Node.Position);
        game.run(0.2f);
        SKColor[] before = BoardEye.around(town.Node, lower: 30);
        BoardTileLogic[] below = [town.mAround[2]!, town.mAround[3]!];
        Assert.All(below, tile => Assert.NotNull(battle.board.BuildPieces(1101, 11, TestBoard.User, tile, false)));
        game.run(1);
        SKColor[] after = BoardEye.around(town.Node, lower: 30);
        int[] letters = [.. Enumerable.Range(0, before.Length).Where(i => before[i] is { Red: > 240, Green: > 225, Blue: > 170 })];
        Assert.True(letters.Length > 60);
        Assert.True(letters.Count(i => after[i] == before[i]) > letters.Length * 0.9f);
    }

    /// <param name="view">The camera's angle; 74.7 is five notches of the wheel out.</param>
    /// <param name="sides">Where led units stand around the goal, clockwise from the upper right.</param>
    [Theory]
    [InlineData(74.7f, "2")]
    [InlineData(77, "012345")]
    [InlineData(64, "23")]
    [InlineData(77, "231", true)]
    [InlineData(52, "012345")]
    public void No_portrait_covers_the_name_of_the_goal_and_no_sign_another(float view, string sides, bool isChosenInNeed = false)
    {
        using var game = new TestGame();
        BoardLogic board = BattleClicks.open(game, "Level_Ger_101").board;
        BoardTileLogic kutno = board.getTileDataByIdx(3005)!;
        List<PiecesLogic> crowd = [];
        foreach (BoardTileLogic tile in sides.Select(side => kutno.mAround[side - '0']!))
        {
            if (tile.getTopPieces() is { } enemy && !enemy.isBuildPiece()) enemy.removeWithoutDie("");
            crowd.Add(board.BuildPieces(1101, 11, TestBoard.User, tile, false)!);
            board.updateMiWu(tile, null);
        }
        if (isChosenInNeed)
        {
            (crowd[0].mLowOilFlag, crowd[0].mLowBulletFlag, crowd[0].mPiecesData.mLimitMoveTurn) = (true, true, 1);
            board.mCurSelectedTile = crowd[0].mBoardTileLogic;
        }
        GameShow.mCurrent!.screen!.Node.Destroy();
        Stage.Current.Find<MianCamera>()!.selfCamera!.FieldOfView = view;
        GameShow.mCurrent.setCameraPos(kutno.Node.Position);
        game.run(2);
        SKColor[] before = BoardEye.around(kutno.Node, lower: 15);
        IReadOnlyList<SKRect> areas = board.Node.Get<BoardView>()!.signAreas;
        int signs = areas.Count;

        foreach (PiecesLogic unit in crowd) unit.GeneralIdx = GameConfigData.mGeneralDatas.Keys.First();
        SKColor[] after = BoardEye.around(kutno.Node, lower: 15);

        static bool isCream(SKColor pixel) => pixel is { Red: > 215, Green: > 200, Blue: > 160 } && pixel.Blue < pixel.Red - 25; // signs are white
        int[] letters = [.. Enumerable.Range(0, before.Length).Where(i => i > before.Length * 0.6f && isCream(before[i]))];
        Assert.True(letters.Length > 60);
        Assert.All(letters, i => Assert.Equal(before[i], after[i]));
        Assert.Equal(signs + crowd.Count, areas.Count);
        Assert.All(areas, area => Assert.Single(areas, other => other.IntersectsWith(area)));
    }

    [Theory]
    [InlineData("Level_Ger_102")] // snow
    [InlineData("Level_Ger_103")] // grass
    [InlineData("Level_Ger_106")] // sand
    public void A_tile_for_deployment_stands_out_from_its_ground(string level)
    {
        using var game = new TestGame();
        BoardLogic board = BoardViewTests.enter(game, level);
        game.runUntil(() => board.mPlayerDeployTile.Count > 0 && GameShow.mCurrent!.screen != null);
        BoardTileLogic tile = board.getTileDataByIdx(board.mPlayerDeployTile[0])!;
        GameShow.mCurrent!.screen!.Node.Destroy();
        board.disDeployEft();
        game.run(1);
        GameShow.mCurrent.setCameraPos(tile.Node.Position);
        SKColor[] bare = BoardEye.around(tile.Node);

        board.showDeployEft(one => one == tile);

        Assert.InRange(BoardEye.differing(bare, BoardEye.around(tile.Node), least: 150), 900, int.MaxValue);
    }

    [Fact]
    public void Every_state_and_event_of_a_unit_shows()
    {
        using var game = new TestGame();
        BoardLogic board = BoardViewTests.enter(game, "Level_Ger_106");
        game.runUntil(() => board.mCurrentState == gameState.gameState_runing && board.isTouchEnable());
        GameShow show = GameShow.mCurrent!;
        show.screen!.Node.Destroy();
        PiecesLogic unit = PieceManager.mInstance!.getPiecesByPlayerId(1).First(one => one.getMoveDistance() > 0 && !one.isPlane() && one.Rank == 0);
        PiecesLogic ally = PieceManager.mInstance.getPiecesByPlayerId(4).First(one => one.getMoveDistance() > 0 && !one.isPlane());
        Assert.True(ally.IsPlayerAi());
        show.setCameraPos(unit.Node.Position);

        seen("rank 7", () => unit.mPiecesData.m_rank = 7);
        seen("rank 15 beside 7", () => unit.mPiecesData.m_rank = 15);
        WorldCamera eye = Stage.Current.Find<MianCamera>()!.selfCamera!;
        float near = eye.FieldOfView;
        eye.FieldOfView = near + 25;
        look("a rank from far above", () => unit.mPiecesData.m_rank = 0, -1, most: 0);
        look("damage from far above", () => unit.setHp(unit.getMaxHp() * 0.5f), 12);
        unit.setHp(unit.getMaxHp());
        unit.mPiecesData.m_rank = 15;
        eye.FieldOfView = near;
        seen("low morale", () => unit.setShiqi(5));
        seen("a general", () => unit.GeneralIdx = GameConfigData.mGeneralDatas.Keys.First());
        seen("high morale", () => unit.setShiqi(90));
        SpecialTroop troop = PlayerData.addSpecialTroop(CampType.campType_Axis, "", unit.PiecesIdx, GameConfigData.mMedalData.Keys.First());
        seen("a special troop's emblem", () => unit.TroopId = troop.m_idx);
        seen("another country", () => unit.CountryIdx = GameConfigData.mCampConfig[2].mCountrys[0].mId);
        seen("a building site's builder", () => unit.mPiecesData.mBuildData = new BuildData { mBuilderId = unit.m_guid });
        seen("the site itself", () => unit.mPiecesData.mBuildData = new BuildData { mBuildId = unit.m_guid });
        unit.mPiecesData.mBuildData = null;
        seen("an allied computer's unit", () => unit.PlayerId = 4);
        unit.PlayerId = 1;
        look("who has acted", () => { unit.IsMoved = true; unit.setMoveFlagVisible(false); }, 300);
        unit.IsMoved = false;
        happens("healing", () => unit.showToastText(" +20", 0, 1, 0, 1, 0, 1, "UI/common/battle/battle_supply_hp"));
        happens("a medal", () => show.commandMedal(unit, pieces_type.pieces_type_armor));
        happens("a mine", () => show.mineWarning(unit));
        happens("a mine found", () => show.mineFound(unit));
        happens("a mine cleared", () => show.mineCleared(unit));
        Assert.Subset(SoundDevice.Current.Played.ToHashSet(), new HashSet<string> { "radio", "build_dis", "medal_get" });
        happens("a cross", () => show.crossed(unit));
        happens("a grave", () => show.showDieMark([unit.mBoardTileLogic!]));
        seen("damage", () => unit.setHp(unit.getMaxHp() * 0.2f));
        SKColor[] smoke = BoardEye.around(unit.Node);
        unit.setLighting(0, false);
        game.run(0.3f);
        Assert.True(BoardEye.differing(smoke, BoardEye.around(unit.Node)) > 300, "Fire looks like smoke");

        void seen(string what, Action change) => look(what, change, 12);
        void happens(string what, Action change)
        {
            look(what, change, 100);
            game.run(4); // until it is over
        }
        void look(string what, Action change, int least, int most = int.MaxValue)
        {
            game.run(0.6f);
            SKColor[] before = BoardEye.around(unit.Node);
            change();
            game.run(0.5f);
            int changed = BoardEye.differing(before, BoardEye.around(unit.Node));
            Assert.True(changed > least && changed <= most, $"{what}: {changed} differ");
        }
    }
}
