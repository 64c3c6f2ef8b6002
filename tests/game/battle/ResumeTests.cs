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
        Assert.Empty(Resume.Differences(level, difficulty - 1, seed: 3, rounds, out int compared));
        Assert.True(compared >= 4);
    }

    [Theory]
    [InlineData("Level_Ger_903", 3)] // planes take off from the user's airfield
    [InlineData("Level_SU_906", 11)] // a general rises and learns a skill that waits for his neighbours' attacks; another asks for a tile
    public void What_only_some_battles_bring_about_is_the_same_too(string level, int rounds)
    {
        TestBattle.readTables();
        Assert.Empty(Resume.Differences(level, difficulty: 0, seed: 1, rounds, out int compared));
        Assert.Equal(rounds - 1, compared);
    }

    /// <summary>A death at the very start of the turn may call a relief column that is still on its way when the battle is saved.</summary>
    [Fact]
    public void The_story_tells_what_it_had_begun()
    {
        using TestBattle battle = TestBattle.level("Level_Ger_104");
        battle.board.IsFast = false;
        foreach (string name in (string[])["called", "arrived"]) BoardData.SetGlobalVariable(name, 0);
        battle.board.BoardData.mGameEvents = [StoryTests.tell(gameEventTrigger_type.gameEventTrigger_type_roundNum, ("turn", 1))
            .with(StoryTests.add("called", 5), StoryTests.add("arrived", 0))];
        GameEventManager.Instance!.mEventList = battle.board.BoardData.mGameEvents;
        GameEventManager.triggerEvent(gameEventTrigger_type.gameEventTrigger_type_roundNum, 1, null, null);
        Assert.Equal((1, 0), (BoardData.GetGlobalVariablle("called"), BoardData.GetGlobalVariablle("arrived")));
        battle.saveAndResume();
        battle.step(60);
        Assert.Equal((1, 1), (BoardData.GetGlobalVariablle("called"), BoardData.GetGlobalVariablle("arrived")));
        Assert.Equal(gameState.gameState_runing, battle.board.CurrentGameState);
    }

    /// <summary>Who holds out has won as soon as no enemy is left.</summary>
    [Fact]
    public void A_pontoon_does_not_become_an_enemy()
    {
        const int pontoon = 660;
        using TestBattle battle = TestBattle.level("Level_SU_902");
        int user = battle.board.getUserPlayerId();
        BoardTileLogic free = battle.board.mDicBoard.Values.First(tile => tile.PiecesCount == 0);
        Assert.NotNull(battle.board.BuildPieces(pontoon, battle.board.userCountry, user, free, false));
        battle.saveAndResume();
        PieceManager.mInstance!.getEnemy(user).FindAll(enemy => enemy.PlayerId >= 0).ForEach(enemy => enemy.removeWithoutDie(""));
        Assert.Equal(BoardLogic.Done, battle.board.checkGameEnd());
    }

    /// <summary>Without the block at the end, units stand in the order of their tiles and factories begin anew.</summary>
    [Fact]
    public void An_older_save_goes_on_as_well()
    {
        using TestBattle battle = TestBattle.level("Level_Ger_104");
        battle.playUntil(3);
        List<PiecesLogic> own = PieceManager.mInstance!.getPiecesByPlayerId(battle.board.getUserPlayerId());
        PiecesLogic unit = own.First(one => one.getMoveDistance() > 0 && one.getAllBullet() > 0);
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
