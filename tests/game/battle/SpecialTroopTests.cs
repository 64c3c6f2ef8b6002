namespace Sandtable.Game.Tests;

/// <summary>The user's special troops go into a battle, learn there, and come home.</summary>
public class SpecialTroopTests
{
    [Fact] public void A_troop_fights_and_brings_home_what_it_has_become()
    {
        using TestBattle battle = TestBattle.level("Level_Ger_103", prepare: () =>
            Global.m_troopIdxInGame = [PlayerData.addSpecialTroop(CampType.campType_Axis, "Fox", 1101, 1).m_idx]);
        SpecialTroop troop = PlayerData.getTroopData(Global.m_troopIdxInGame![0])!;
        PiecesLogic unit = Assert.Single(battle.board.mTroopInBoard.Values);
        Assert.Contains(unit.getTileId(), battle.board.mPlayerDeployTile);
        Assert.False(unit.IsMoved || unit.mBoardTileLogic!.isInFog());
        Assert.True(PlayerData.isTroopUsed(troop.m_idx));

        unit.addExp(unit, 5000, false);
        unit.setHp(unit.getMaxHp() / 2);
        Assert.NotEqual(unit.Rank, troop.getLevel());
        battle.playUntil(2, () => unit.mPiecesData.m_curHp = Math.Max(unit.mPiecesData.m_curHp, 1));
        Assert.Equal(battle.board.troopTmpDic[troop.m_idx].m_level, troop.getLevel());
        int level = troop.getLevel();
        battle.resume();
        unit = Assert.Single(battle.board.mTroopInBoard.Values);
        Assert.Equal((level, troop.m_idx), (unit.Rank, unit.TroopId));

        battle.board.GameOver(true);
        Assert.Equal(1, troop.m_battleNum);
        Assert.False(PlayerData.isTroopUsed(troop.m_idx));
        Assert.False(File.Exists(Global.mWritePath + BoardLogic.GetSaveFileName()));
    }
}
