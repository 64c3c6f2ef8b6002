namespace Sandtable.Game.Tests;

/// <summary>
/// Battle and profile are saved at one moment. A turn that is thrown away has taught, killed and cost nothing, and what the
/// saved battle holds is in the profile too, however the game ended.
/// </summary>
public sealed class CheckpointTests : IDisposable
{
    private const int Axis = (int)CampType.campType_Axis;

    private readonly TestBattle m_battle = TestBattle.level("Level_Ger_103", prepare: () =>
    {
        PlayerData.initData();
        foreach (string name in new[] { "Fox", "Bear" }) PlayerData.addSpecialTroop(CampType.campType_Axis, name, 1101, 1);
        PlayerData.addGeneral(General);
        PlayerData.getSevenDayTimes = 1; // as every start sets it
        PlayerData.Medal = 100;
        PlayerData.MedalToCureTroopPropCount = 2;
        Global.m_troopIdxInGame = [0, 1];
    });

    private static int General => GameConfigData.mGeneralDatas.Values.Last(one => one.m_campCfgId == Axis && one.minLevel < 10).m_idx;

    private BoardLogic board => m_battle.board;
    private PiecesLogic fox => board.mTroopInBoard[0];
    private string savePath => Global.mWritePath + BoardLogic.GetSaveFileName();

    public void Dispose() => m_battle.Dispose();

    /// <summary>Everything that a turn can do to the profile.</summary>
    private void fight()
    {
        PiecesLogic leader = PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId())
            .Find(unit => unit.GeneralIdx == General || unit.TroopId < 0 && unit.GeneralIdx < 0 && unit.getMoveDistance() > 0)!;
        if (leader.GeneralIdx < 0) BattleOrders.appoint.carryOut(leader, General);
        PiecesLogic[] enemies = [.. PieceManager.mInstance.mPieces.Where(one => one.Key != board.getUserPlayerId()).SelectMany(one => one.Value)
            .Where(unit => unit.PieceCampId != board.getUserCamp() && unit.getMoveDistance() > 0).Take(2)];
        enemies[0].piecesDie(leader);
        enemies[1].piecesDie(fox);
        fox.addExp(fox, 5000, false);
        leader.addExp(leader, 5000, false);
        SkillManager.addUsedMainSkill(leader, GameConfigData.mSkillConfig.Values.First());
        fox.setHp(fox.getMaxHp() / 2);
        TroopCure.carryOut(fox);
        if (!board.mTroopInBoard.TryGetValue(1, out PiecesLogic? bear) || bear.isDead()) return;
        bear.setHp(0);
        bear.piecesDie(null);
    }

    private void endTurn()
    {
        board.setPlayerTurn(board.mBoardData.mCampData.SelectMany(camp => camp.mControllers).First(one => one.mId != board.getUserPlayerId()).mId);
        board.setPlayerTurn(board.getUserPlayerId());
    }

    /// <summary>Also one that asks whom it is for, or waits for a march.</summary>
    [Theory]
    [InlineData(2001, true)]
    [InlineData(2005, false)]
    public void Every_skill_of_a_general_counts_for_the_tasks_that_ask_for_one(int skill, bool marches)
    {
        int task = GameConfigData.mNewPlayerTask.Values.First(one => one.mType == NewPlayerTaskType.useGeneralSkill).mId;
        PiecesLogic leader = PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId())
            .Find(unit => unit.getMoveDistance() > 0 && !unit.isPlane() && unit.GeneralIdx < 0)!;
        BattleOrders.appoint.carryOut(leader, General);
        leader.IsMoved = leader.IsAttack = false;
        leader.selected(leader.mBoardTileLogic!);
        Assert.Equal(0, (int)SkillManager.handlerMainSkillSelected(leader, GameConfigData.mSkillConfig[skill], 0));
        if (!marches) leader.flagTileSelected(leader.mFlagList[0]);
        else
        {
            leader.findAndShowAlonePath(leader.mMoveFlag.First(tile => tile != leader.mBoardTileLogic));
            leader.moveToTarget();
        }
        Assert.Equal(0, NewPlalyerTaskManager.mTaskValues.GetValueOrDefault(task));
        endTurn();
        Assert.Equal(1, NewPlalyerTaskManager.mTaskValues.GetValueOrDefault(task));
    }

    private static string profile() => Convert.ToHexString(PlayerData.toBytes());

    [Theory]
    [InlineData("menu", false)]
    [InlineData("window", false)]
    [InlineData("window", true)]
    public void A_turn_that_is_thrown_away_leaves_only_purchases(string way, bool inEnemysTurn)
    {
        endTurn();
        string before = profile();
        for (int i = 0; i < 3; i++)
        {
            fight();
            Assert.Equal(1, TroopCure.held(board));
            Assert.True(TroopDeals.cure().close()); // saves the profile in the middle of the turn
            if (inEnemysTurn) board.setPlayerTurn(board.mBoardData.mCampData.SelectMany(camp => camp.mControllers).Last().mId);
            if (way == "menu") m_battle.resume();
            else m_battle.killAndResume();
            Assert.Equal((90, 3, 3), (PlayerData.Medal, PlayerData.MedalToCureTroopPropCount, TroopCure.held(board)));
            PlayerData.MedalToCureTroopPropCount--;
            PlayerData.Medal += 10;
            Assert.Equal(before, profile());
            Assert.Equal(2, board.mTroopInBoard.Count);
        }
    }

    [Fact]
    public void What_the_saved_battle_holds_is_in_the_profile()
    {
        endTurn();
        string before = profile();
        fight();
        endTurn();
        string after = profile();
        Assert.NotEqual(before, after);
        (KeyValuePair<int, int>[] taught, KeyValuePair<int, int>[] risen) = ([.. board.mTaught], [.. board.mRisen]);
        Assert.Equal((General, General), (Assert.Single(taught).Key, Assert.Single(risen).Key));
        m_battle.killAndResume();
        Assert.Equal(taught, board.mTaught); // for the report at the end
        Assert.Equal(risen, board.mRisen);
        Assert.Equal(after, profile());
        Assert.Equal((1, 0f), (PlayerData.MedalToCureTroopPropCount, PlayerData.getTroopData(1)!.getHpPercent()));
        Assert.Equal(fox.Rank, PlayerData.getTroopData(0)!.getLevel());
        Assert.True(PlayerData.getGeneralById(General)!.getAllKillNum() > 0);
    }

    /// <summary>Death between the two files, a disk with room for one of them, or a damaged battle that goes on from the turn before.</summary>
    [Fact]
    public void A_battle_behind_its_profile_brings_nothing_twice()
    {
        endTurn();
        byte[] battle = File.ReadAllBytes(savePath);
        fight();
        endTurn();
        string once = profile();
        File.WriteAllBytes(savePath, battle);
        m_battle.killAndResume();
        Assert.Equal((2, 1f, 2), (board.RoundCount, PlayerData.getTroopData(1)!.getHpPercent(), TroopCure.held(board)));
        fight();
        endTurn();
        Assert.Equal(once, profile());
        fight();
        endTurn();
        Assert.NotEqual(once, profile());
    }

    [Theory, InlineData(2, WeatherType.wt_rain), InlineData(3, WeatherType.wt_none)]
    public void A_battle_behind_its_profile_has_the_weather_of_its_own_round(int rainFrom, WeatherType expected)
    {
        (PlayerData.CurGameWeather, PlayerData.CurGameWeatherTurn) = ([WeatherType.wt_rain], [rainFrom]);
        endTurn();
        byte[] battle = File.ReadAllBytes(savePath);
        endTurn();
        Assert.Equal(WeatherType.wt_rain, PlayerData.CurWeatherType);
        File.WriteAllBytes(savePath, battle);
        m_battle.killAndResume();
        Assert.Equal((2, expected), (board.RoundCount, PlayerData.CurWeatherType));
    }

    [Fact]
    public void A_won_battle_is_not_offered_again()
    {
        m_battle.expect("could not be saved");
        endTurn();
        Directory.CreateDirectory(PlayerData.savePath + ".new"); // nothing can be written there
        board.GameOver(true);
        Assert.True(File.Exists(savePath)); // all that a new start would find
        Assert.False(LevelSaveManager.exists(savePath));
        Assert.Equal("", SavedBattle.recent());
        Directory.Delete(PlayerData.savePath + ".new");
        PlayerData.saveToFile();
        GameStart.reset();
        TestBattle.readTables();
        PlayerData.loadFromFile();
        Assert.False(File.Exists(savePath));
    }
}
