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
    public void An_airfield_that_could_only_send_troops_out_waits_until_ground_is_free()
    {
        const int airfield = 601, forTroops = 100; // planes cost more
        using TestBattle battle = TestBattle.level("Level_Ger_110");
        BoardLogic board = battle.board;
        PiecesLogic field = board.readyFactories().Single(building => building.PiecesIdx == airfield);
        board.addMaterial(materials.materials_qian, forTroops - board.getMaterialNum(materials.materials_qian));
        Assert.Contains(field, board.readyFactories());
        foreach (BoardTileLogic place in BattleOrders.produce.dropPlaces(field)) place.MiWuCount = 0;
        Assert.DoesNotContain(field, board.readyFactories());
    }

    [Theory]
    [InlineData(6, true)]
    [InlineData(7, false)]
    public void A_place_to_be_held_may_be_retaken_until_its_last_round_ends_and_the_star_says_so_at_once(int retakenIn, bool isEarned)
    {
        using TestBattle battle = TestBattle.level("Level_Ger_101");
        BoardLogic board = battle.board;
        int star = BoardLogic.levelData()!.mTaskIds[1];
        PiecesLogic village = battle.board.mBoardData.getBranchTaskData(0).m_objList![0]!;
        string hold = MissionWords.star(board, star), retake = Msg.getMsgByKey("key_retake", PlaceNames.of(village), 6);
        int ours = village.PieceCampId;
        village.PieceCampId = 2;
        foreach (int round in new[] { 2, 6, 7, 8 })
        {
            board.mBoardData.CurTurnData.m_RoundCount = round;
            board.updateBranchTask();
            Assert.Equal(round <= 6 ? retake : hold, MissionWords.star(board, star));
            if (round != retakenIn) continue;
            village.PieceCampId = ours;
            board.updateBranchTask();
        }
        Assert.Equal((isEarned, !isEarned), (board.checkTaskCompt(star, false), board.isTaskLost(star)));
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
        Assert.Equal(isInDanger, TurnWarnings.beforeEnd(battle.board).Contains(Msg.getMsgByKey("key_placeInDanger", PlaceNames.of(town))));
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

    /// <summary>Whoever can strike the enemies needs no word, nor does anybody who marches on after a strike or whom they leave most of his way.</summary>
    [Theory]
    [InlineData(TestBoard.Truck, false, 1, 3002, 1001, 5001)]
    [InlineData(TestBoard.Rifle, false, 0, 3002, 1001, 5001)]
    [InlineData(TestBoard.Rifle, true, 0, 3002, 1001, 5001)]
    [InlineData(TestBoard.Truck, false, 0, 7006)]
    public void Who_is_held_up_by_enemies_hears_of_it_once(int type, bool hasStruck, int times, params int[] enemies)
    {
        var told = new AdvisedShow();
        using var battle = new TestBoard(12, 8);
        battle.begin(show: told);
        battle.add(type, TestBoard.User, 3001).IsAttack = hasStruck;
        foreach (int tile in enemies) battle.add(TestBoard.Rifle, TestBoard.Enemy, tile);
        for (int i = 0; i < 2; i++)
        {
            battle.board.setCurSelectTile(battle.tile(3001));
            battle.board.setCurSelectTile(null);
        }
        Assert.Equal(Enumerable.Repeat(Msg.getMsgByKey("key_marchEndsBeside"), times), told.messages);
    }

    [Theory]
    [InlineData(TestBoard.Rifle, TestBoard.Enemy)]
    [InlineData(TestBoard.Tank, TestBoard.Enemy, "key_occupyTips")]
    [InlineData(TestBoard.Tank, TestBoard.User)]
    [InlineData(TestBoard.Plane, TestBoard.Enemy)]
    public void Who_is_sent_to_a_town_that_he_cannot_take_says_so_before_he_marches(int type, int owner, params string[] answers)
    {
        var told = new AdvisedShow();
        using var battle = new TestBoard(8, 5);
        battle.begin(show: told);
        PiecesLogic unit = battle.add(type, TestBoard.User, 2002);
        battle.add(TestBoard.Town, owner, 2003).setHp(0);
        battle.board.keySelectByTouch(battle.tile(2002));
        battle.board.keySelectByTouch(battle.tile(2003));
        Assert.Equal(2002, unit.getTileId());
        Assert.Equal(answers.Select(key => Msg.getMsgByKey(key)), told.messages);
    }

    /// <summary>Before the infantry that is to march in has spent its attack, and once.</summary>
    [Fact]
    public void The_first_unit_near_a_walled_town_learns_how_to_take_it()
    {
        var told = new AdvisedShow();
        using var battle = new TestBoard(8, 5);
        battle.begin(show: told);
        battle.add(TestBoard.Rifle, TestBoard.User, 2002);
        PiecesLogic other = battle.add(TestBoard.Tank, TestBoard.User, 2004);
        battle.add(TestBoard.Town, TestBoard.Enemy, 2003).setHp(115);
        battle.board.setCurSelectTile(battle.tile(2002));
        Assert.EndsWith(Msg.getMsgByKey("key_takeShootFirst"), Assert.Single(told.messages));
        battle.board.clearSelected();
        battle.board.setCurSelectTile(other.mBoardTileLogic);
        Assert.Single(told.messages);
    }

    [Fact]
    public void A_town_shot_down_to_0_is_said_to_lie_open()
    {
        var told = new AdvisedShow();
        using var battle = new TestBoard(8, 5);
        battle.begin(show: told);
        PiecesLogic tank = battle.add(TestBoard.Tank, TestBoard.User, 2002), town = battle.add(TestBoard.Town, TestBoard.Enemy, 2003);
        town.setHp(1);
        battle.board.setCurSelectTile(battle.tile(2002));
        told.messages.Clear();
        battle.board.setCurSelectTile(battle.tile(2003));
        battle.run(0.2f);
        Assert.Equal((0, false), (town.getCurHp(), town.isDead()));
        Assert.Contains(Msg.getMsgByKey("key_liesOpen", PlaceNames.of(town)), told.messages);
    }

    /// <summary>Afterwards its shot would be gone.</summary>
    [Theory]
    [InlineData(TestBoard.Gun, true)]
    [InlineData(TestBoard.Tank, false)]
    public void Who_moves_or_fires_hears_it_while_the_march_is_only_planned(int type, bool isTold)
    {
        var told = new AdvisedShow();
        using var test = new TestBoard(10, 8);
        test.begin(show: told);
        PiecesLogic unit = test.add(type, TestBoard.User, 3002);
        test.board.keySelectByTouch(test.tile(3002));
        test.board.keySelectByTouch(test.tile(3003));
        Assert.Equal(((int)pieces_state.decisionMove, isTold), (unit.mState, told.messages.Contains(Msg.getMsgByKey("key_movesOrFires"))));
    }

    /// <summary>Before the march, with no attack to follow; what the player can't know stays unsaid.</summary>
    [Theory]
    [InlineData(true, 1003)]
    [InlineData(true, 1004)]
    [InlineData(false, 1003)]
    public void A_known_mine_on_the_way_is_told_while_the_march_is_only_planned(bool isKnown, int destination)
    {
        var told = new AdvisedShow();
        using var test = new TestBoard(7, 3);
        test.begin(show: told);
        PiecesLogic tank = test.add(TestBoard.Tank, TestBoard.User, 1002), mine = test.add(TestBoard.Mine, TestBoard.Enemy, 1003);
        test.add(TestBoard.Truck, TestBoard.Enemy, destination + 1);
        if (!isKnown) mine.hide();
        test.board.keySelectByTouch(test.tile(1002));
        test.board.keySelectByTouch(test.tile(destination));
        Assert.Equal(destination == 1003, tank.m_aloneMovePath.Contains(test.tile(1003))); // else there is a way around
        bool warns = isKnown && destination == 1003;
        Assert.Equal((warns, !warns), (told.messages.Contains(Msg.getMsgByKey("key_mineAhead")), tank.mAttackFlag.Count > 0));
        Assert.Equal(warns ? test.tile(1003) : null, tank.mineAhead);
    }
}
