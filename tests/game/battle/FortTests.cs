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

    [Theory, InlineData(false), InlineData(true)]
    public void A_citadel_answers_wherever_it_is_struck_unless_it_is_surprised(bool isSurprised)
    {
        TestBattle.readTables();
        using TestBattle battle = TestBattle.level("Level_Ger_111");
        PiecesLogic citadel = battle.board.getTileDataByIdx(6008)!.getTopPieces()!, part = citadel.mCoverAreaSlavePl![0];
        BoardTileLogic beside = battle.board.mDicBoard.Values.First(tile => tile.PiecesCount == 0 && HexRules.distance(tile.mTile.mIdx, 6008) == 2
            && HexRules.distance(tile.mTile.mIdx, part.getTileId()) == 1);
        PiecesLogic attacker = battle.board.BuildPieces(1101, 11, battle.board.mBoardData.m_UserPlayerId, beside, false)!;
        float before = attacker.getCurHp(), whole = citadel.getCurHp();
        SkillManager.Instance!.handleSkillData(0, GameConfigData.mSkillConfig[1112].m_frameList[0], 0, attacker, [part]);
        Assert.Equal(whole * 0.92f, citadel.getCurHp(), 0.01f);
        part.mFightBackLimit = isSurprised;
        attacker.triggerAttack(part, null, false, AttackMode.Attack_Normal);
        battle.step(5);
        Assert.Equal((isSurprised, false), (attacker.getCurHp() == before, part.mFightBackLimit));
        Assert.Equal((int)pieces_state.free, part.mState);
    }

    [Fact]
    public void A_casemate_fights_through_the_infantry_in_it()
    {
        const int general = 308;
        TestBattle.readTables();
        using TestBattle battle = TestBattle.level("Level_SU_302", prepare: () => PlayerData.addGeneral(general));
        PlayerData.getGeneralById(general)!.addCommandKillNum(pieces_type.pieces_type_infantry, 500);
        PiecesLogic casemate = battle.board.getTileDataByIdx(7014)!.getTopPieces()!, crew = battle.board.getTileDataByIdx(7015)!.getTopPieces()!;
        crew.addGeneral(general);
        Assert.False(casemate.canBattleAble());
        Assert.True(BattleOrders.load.carryOut(casemate, crew.mBoardTileLogic!, crew));
        Assert.True(casemate.canBattleAble());
        Assert.Equal(crew.getAttack(true, null), casemate.getAttack(true, null));
        Assert.Equal(0.1f, GeneralManager.mInstance!.getAbilityRangeValue(FormulaType.Formula_atkPecent, crew, null, 0)); // a medal goes with him
    }
}
