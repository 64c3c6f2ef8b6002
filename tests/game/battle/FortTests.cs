namespace Sandtable.Game.Tests;

/// <summary>Works that need more than a tile, or somebody in them.</summary>
public sealed class FortTests
{
    [Fact]
    public void A_citadel_is_hit_on_all_its_tiles_and_leaves_ruins()
    {
        TestBattle.readTables();
        using TestBattle battle = TestBattle.level("Level_Ger_111");
        PiecesLogic top(int tile) => battle.board.getTileDataByIdx(tile)!.getTopPieces()!;
        int[] around = HexRules.around(6008);
        for (int run = 0; run < 2; run++)
        {
            PiecesLogic citadel = top(6008);
            Assert.All(around, tile => Assert.Same(citadel, top(tile).mCoverAreaMainPl));
            float before = citadel.getCurHp();
            PieceManager.mInstance!.excuteDamage(top(around[run]), 50, null, true);
            Assert.Equal(before - 50, citadel.getCurHp(), 0.01f);
            if (run == 0) battle.saveAndResume();
        }
        top(6008).piecesDie(null);
        battle.step(10);
        Assert.All(around, tile => Assert.Equal(0, battle.board.getTileDataByIdx(tile)!.PiecesCount));
        Assert.Equal(646, top(6008).PiecesIdx);
    }

    [Fact]
    public void A_casemate_fights_through_the_infantry_in_it()
    {
        TestBattle.readTables();
        using TestBattle battle = TestBattle.level("Level_SU_302");
        PiecesLogic casemate = battle.board.getTileDataByIdx(7014)!.getTopPieces()!, crew = battle.board.getTileDataByIdx(7015)!.getTopPieces()!;
        Assert.False(casemate.canBattleAble());
        Assert.True(BattleOrders.load.carryOut(casemate, crew.mBoardTileLogic!, crew));
        Assert.True(casemate.canBattleAble());
        Assert.Equal(crew.getAttack(true, null), casemate.getAttack(true, null));
    }
}
