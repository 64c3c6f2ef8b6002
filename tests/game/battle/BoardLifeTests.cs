using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>Battles begin from files, go on from saves and leave nothing behind.</summary>
public class BoardLifeTests
{
    [Fact] public void Fifty_battles_leave_nothing_over()
    {
        // Each battle is watched by itself: the memory of the whole process also holds what earlier tests still finish.
        var left = new List<WeakReference>();
        for (int i = 0; i < 50; i++) left.AddRange(playAndLeave(i % 2 == 0 ? "Level_Ger_105" : "Level_SU_301"));
        for (int i = 0; i < 2; i++)
        {
            GC.Collect();
            GC.WaitForPendingFinalizers();
        }
        GC.Collect();
        Assert.Equal(0, left.Count(one => one.IsAlive));
    }

    [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
    private static WeakReference[] playAndLeave(string level)
    {
        WeakReference[] parts;
        using (TestBattle battle = TestBattle.level(level))
        {
            battle.board.addMaterial(1, 1, 1);
            parts = [new(battle.board), new(battle.board.mBoardData), new(battle.board.Node), new(PieceManager.mInstance),
                new(PieceManager.mInstance!.getPiecesByPlayerId(1)[0])];
        }
        Assert.Null(GameEventManager.Instance);
        Assert.Equal((0, 0, 0), (PiecesLogic.m_maxpGuid, PiecesData.mBuildList.Count, AIManager.mAI.Count));
        return parts;
    }

    [Fact] public void A_saved_battle_goes_on_where_it_stood()
    {
        using TestBattle battle = TestBattle.level("Level_SU_301");
        PiecesLogic unit = PieceManager.mInstance!.getPiecesByPlayerId(1).First(one => one.getMoveDistance() > 0);
        unit.addHp(-5);
        battle.board.addMaterial(11, 0, 0);
        (int guid, float hp, int gold, int next) = (unit.GUID, unit.getCurHp(), battle.board.getMaterialNum(materials.materials_qian), PiecesLogic.m_maxpGuid);
        battle.saveAndResume();
        Assert.Equal(hp, battle.unitOf(guid).getCurHp());
        Assert.Equal((gold, 1, next), (battle.board.getMaterialNum(materials.materials_qian), battle.board.RoundCount, PiecesLogic.m_maxpGuid));
    }

    [Fact] public void A_damaged_save_ends_in_a_message_not_in_a_fault()
    {
        using TestBattle battle = TestBattle.level("Level_Ger_101");
        battle.expect("cannot be read");
        battle.saveAndResume(bytes => bytes[..(bytes.Length / 2)]);
        Assert.Equal(gameState.gameState_exited, battle.board.CurrentGameState);
    }

    [Fact] public void Cargo_of_a_level_waits_aboard()
    {
        using TestBattle battle = TestBattle.level("Level_SU_304");
        PiecesLogic[] carriers = [.. PieceManager.mInstance!.getPiecesByPlayerId(1).Where(unit => unit.mLoaded.Count > 0)];
        Assert.Equal(3, carriers.Length);
        Assert.All(carriers.SelectMany(unit => unit.mLoaded), cargo =>
        {
            Assert.Null(cargo.CurBoardTileLogic);
            Assert.False(cargo.Node.Active);
            Assert.True(cargo.getCurHp() > 0);
            Assert.Contains(cargo, PieceManager.mInstance!.mLoadedPieces);
        });
    }

    [Fact] public void Tiles_count_exactly_the_units_that_see_them()
    {
        using TestBattle battle = TestBattle.level("Level_Ger_104");
        BoardLogic board = battle.board;
        PiecesLogic[] own = [.. PieceManager.mInstance!.getPieceDatasByCamp(board.getUserCamp())];
        foreach (BoardTileLogic tile in board.mDicBoard.Values) Assert.Equal(observers(tile), tile.MiWuCount);
        Assert.All(PieceManager.mInstance.getPieceDatasByMismatchCamp(board.getUserCamp())
            .Where(unit => !unit.isBuildPiece() && unit.mBoardTileLogic!.isInFog()),
            unit => Assert.False(unit.isShow()));

        // Asking for the sight again, as stealth and weather do, must not change what is taken back later.
        PiecesLogic scout = own.First(unit => unit.getMoveDistance() > 0);
        board.UpdateDieMiWu(scout.mBoardTileLogic, scout);
        board.UpdateDieMiWu(scout.mBoardTileLogic, scout);
        own = [.. own.Where(unit => unit != scout)];
        foreach (BoardTileLogic tile in board.mDicBoard.Values) Assert.Equal(observers(tile), tile.MiWuCount);

        int observers(BoardTileLogic tile) => own.Count(unit => board.getDistanceByTile(unit.mBoardTileLogic!.Tile, tile.Tile) <= unit.getShiyeVal());
    }
}
