using Sandtable.Content;

namespace Sandtable.Game.Tests;

/// <summary>A battle that is left and resumed is the same battle.</summary>
public sealed class ResumeTests
{
    /// <summary>
    /// With generals, special troops and their skills on the user's side; the levels have allies, cargo, carriers, mines, a
    /// unit on several tiles, weather and factories. The command "content resume" does the same with every level.
    /// </summary>
    [Theory]
    [InlineData("Level_Ger_104", 3, 8)]
    [InlineData("Level_Ger_106", 1, 7)]
    [InlineData("Level_Ger_111", 3, 5)]
    [InlineData("Level_Ger_903", 2, 6)]
    [InlineData("Level_SU_302", 2, 8)]
    [InlineData("Level_SU_304", 1, 6)]
    [InlineData("Level_SU_310", 3, 7)]
    public void Left_at_every_turn_it_takes_the_same_course(string level, int difficulty, int rounds)
    {
        TestBattle.readTables();
        try
        {
            Assert.Empty(Resume.Differences(level, difficulty - 1, seed: 3, rounds, out int compared));
            Assert.True(compared >= 4);
        }
        finally { GameStart.reset(); }
    }

    /// <summary>Without the block at the end, units stand in the order of their tiles and factories begin anew.</summary>
    [Fact]
    public void An_older_save_goes_on_as_well()
    {
        using TestBattle battle = TestBattle.level("Level_Ger_104");
        battle.playUntil(3);
        PiecesLogic unit = PieceManager.mInstance!.getPiecesByPlayerId(battle.board.getUserPlayerId()).First(one => one.getMoveDistance() > 0 && one.getAllBullet() > 0);
        unit.setHp(unit.getMaxHp() / 5);
        unit.PiecesData.CurBullet = 0;
        int kills = battle.board.CurKillNum;
        battle.saveAndResume(save =>
        {
            BoardData data = BoardData.fromBytes(save, null, saveMode: true);
            data.mCourse = null;
            byte[] older = data.toBytes();
            Assert.True(older.Length < save.Length);
            return older;
        });
        battle.step(5);
        PiecesLogic back = battle.unitOf(unit.m_guid);
        Assert.Equal((kills, true, true), (battle.board.CurKillNum, back.mHurtEffect, back.mLowBulletFlag));
        battle.playUntil(5);
    }
}
