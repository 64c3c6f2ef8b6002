namespace Sandtable.Game.Tests;

/// <summary>What the board tells a player about things that he would notice too late.</summary>
public sealed class AdviceTests
{
    [Fact]
    public void Every_refusal_has_a_sentence_of_its_own()
    {
        using TestBattle battle = TestBattle.level("Level_Ger_101");
        string[] sentences = [.. Enum.GetValues<Refusal>().Select(RefusalWords.of)];
        Assert.DoesNotContain(sentences, sentence => sentence.StartsWith("key_"));
        Assert.Distinct(sentences);
    }

    [Fact]
    public void Dwindling_ammunition_is_told_at_the_unit_and_explained_once_it_is_chosen()
    {
        var show = new AdvisedShow();
        using TestBattle battle = TestBattle.level("Level_Ger_101", show: show, watched: false);
        static bool standsAlone(PiecesLogic unit) => unit.mBoardTileLogic!.PiecesCount == 1;
        PiecesLogic[] companies = [.. PieceManager.mInstance!.getPiecesByPlayerId(1).Where(unit => unit.PiecesIdx == 1101 && standsAlone(unit))];
        PiecesLogic unit = companies[0], other = companies[1];
        battle.board.setCurSelectTile(unit.mBoardTileLogic);
        Assert.Empty(show.messages);
        while (unit.getCurBullet() > 0) unit.useButtle();
        Assert.Equal(["Little ammunition", "Out of ammunition"], show.toasts);

        other.mPiecesData.m_curBullet = 3;
        battle.board.setCurSelectTile(null);
        battle.board.setCurSelectTile(other.mBoardTileLogic);
        battle.board.setCurSelectTile(null);
        battle.board.setCurSelectTile(unit.mBoardTileLogic);
        Assert.Contains("supply trucks", Assert.Single(show.messages));
        Assert.StartsWith("Out of ammunition", UnitNotes.supply(unit));

        PiecesLogic enemy = PieceManager.mInstance.getPiecesByPlayerId(2).First(one => one.canBattleAble());
        enemy.mPiecesData.m_curBullet = 0;
        Assert.Null(UnitNotes.supply(enemy));
    }

    /// <summary>The promise is kept: beside the town, not in it.</summary>
    [Fact]
    public void Whoever_has_suffered_hears_where_he_recovers()
    {
        using var battle = new TestBoard(8, 6);
        PiecesLogic town = battle.add(TestBoard.Town, TestBoard.User, 2002), inside = battle.add(TestBoard.Rifle, TestBoard.User, 2002),
            beside = battle.add(TestBoard.Rifle, TestBoard.User, 2003), whole = battle.add(TestBoard.Rifle, TestBoard.User, 4002);
        Assert.Null(UnitNotes.recovery(whole));
        inside.setHp(30);
        beside.setHp(30);
        town.newTurnStart(TestBoard.User, true);
        float gained = beside.getCurHp() - 30;
        Assert.Equal((true, 30f), (gained > 0, inside.getCurHp()));
        Assert.Equal(Msg.getMsgByKey("key_recoversTown", (int)gained), UnitNotes.recovery(beside));
    }

    [Fact]
    public void Factories_that_could_make_something_are_found()
    {
        using TestBattle battle = TestBattle.level("Level_Ger_101");
        BoardLogic board = battle.board;
        PiecesLogic factory = board.readyFactories().Single(building => building.PiecesIdx == 611);
        PiecesLogic barracks = board.readyFactories().Single(building => building.PiecesIdx == 610);
        Assert.NotNull(board.BuildPieces(1101, 11, 1, barracks.mBoardTileLogic!, false));
        Assert.Equal([factory], board.readyFactories());
        board.addMaterial(materials.materials_qian, -board.getMaterialNum(materials.materials_qian));
        Assert.Empty(board.readyFactories());
    }

    [Fact]
    public void A_place_to_be_held_may_be_retaken_until_the_round_after_and_the_star_says_so_at_once()
    {
        using TestBattle battle = TestBattle.level("Level_Ger_101");
        BoardLogic board = battle.board;
        int star = BoardLogic.levelData()!.mTaskIds[1];
        PiecesLogic village = battle.board.mBoardData.getBranchTaskData(0).m_objList![0]!;
        string hold = MissionWords.star(board, star), retake = Msg.getMsgByKey("key_retake", PlaceNames.of(village), 7);
        village.PieceCampId = 2;
        Assert.Equal([retake, retake, hold], new[] { 2, 7, 8 }.Select(round =>
        {
            board.mBoardData.CurTurnData.m_RoundCount = round;
            return MissionWords.star(board, star);
        }));
        Assert.True(board.isTaskLost(star));
    }

    /// <summary>One can walk into the town; the others count for as much as they could shoot down of its walls.</summary>
    [Theory]
    [InlineData(0, 2006, 2012, true)]
    [InlineData(0, 2012, 2013, false)] // too far away
    [InlineData(20, 2006, 2007, true)]
    [InlineData(20, 2006, 2012, false)] // nobody opens the walls for him
    [InlineData(100, 2006, 2007, false)]
    public void An_empty_town_of_the_orders_is_in_danger_when_enemies_in_sight_could_take_it(float walls, int first, int second, bool isInDanger)
    {
        using var battle = new TestBoard(16, 5);
        PiecesLogic town = battle.add(TestBoard.Town, TestBoard.User, 2004);
        var hold = new GameTaskData { m_taskType = (int)GameMianTask.GameMianTask_protectedTargets, m_TurnNum = -1, m_objList = [town] };
        battle.board.mBoardData.m_GameTask![0] = hold;
        PiecesLogic[] foes = [battle.add(TestBoard.Rifle, TestBoard.Enemy, first), battle.add(TestBoard.Rifle, TestBoard.Enemy, second)];
        town.setHp(walls);
        Assert.Equal(isInDanger ? [town] : [], battle.board.placesInDanger());
        Assert.Equal(walls == 0 ? [town] : [], battle.board.placesLeftOpen());
        foes[0].mPiecesData.mInStealth = true;
        foes[0].hide();
        if (second > 2007) Assert.Empty(battle.board.placesInDanger());
        battle.add(TestBoard.Rifle, TestBoard.User, 2004);
        Assert.Empty(battle.board.placesInDanger());
    }

    [Fact]
    public void Countries_call_their_arms_by_their_own_names()
    {
        using TestBattle battle = TestBattle.level("Level_Ger_101");
        string nameOf(int type) => UnitNames.of(PieceManager.mInstance!.getPiecesByPlayerId(2).First(unit => unit.PiecesIdx == type));
        Assert.Equal(("75 mm field gun", "Rifle company"), (nameOf(2310), nameOf(2101)));
        Assert.Equal("25-pounder", UnitNames.of(22, GameConfigData.mPiecesConfig[2310]));
    }
}
