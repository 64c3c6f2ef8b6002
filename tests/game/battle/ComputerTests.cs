/*
 * Checks how the computer's side decides and plays its turn. Some tests ask for a single decision:
 * chechAIState with conditions or filters, isWorthAttacking, or ProductAI.isDue. Others place
 * units, let setNextPlayerTurn hand the turn to the enemy and battle.run play it out, then look at
 * positions, strength and the order of events. Pieces, their graphs and the mission's targets must
 * therefore stand before the turn is handed over. Where graphs or factories of a real level are
 * needed, TestBattle takes the place of TestBoard.
 */
using static Sandtable.Game.Tests.TestBoard;

namespace Sandtable.Game.Tests;

public class ComputerTests
{
    /// <summary>
    /// Packs the conditions of one node, with the kind that says how they are joined; each pair is
    /// a condition and its parameter.
    /// </summary>
    private static AiStateData State(ai_stateType kind, params (ai_state, int)[] tests) => new()
    {
        mStateType = (int)kind, m_curState = [.. tests.Select(test => new AiCondition { mCondition = (int)test.Item1, mParam = test.Item2 })],
    };

    /// <summary>
    /// The order of the arguments is kept in the node, so a filter that gathers can be put before
    /// one that narrows.
    /// </summary>
    private static AiFilterData Filter(params ai_filter[] filters) =>
        new() { m_curFilter = [.. filters.Select(filter => new AiFilter { mFilter = (int)filter })] };

    [Fact] public void Nodes_test_the_unit_and_narrow_its_targets()
    {
        using var battle = new TestBoard(9, 5);
        PiecesLogic tank = battle.add(Tank, Enemy, 2002), weak = battle.add(Rifle, User, 2004), strong = battle.add(Tank, User, 3005);
        tank.IsMoved = tank.IsAttack = false;
        weak.setHp(5);
        Assert.True(tank.chechAIState(State(ai_stateType.ai_stateType_and, (ai_state.ai_state_hph, 100), (ai_state.ai_state_shiqil, 50))));
        Assert.False(tank.chechAIState(State(ai_stateType.ai_stateType_and, (ai_state.ai_state_hpl, 99), (ai_state.ai_state_shiqil, 50))));
        // The same hpl 99 that makes the and node above fail holds in an or node, so the two kinds
        // do not read a condition alike.
        Assert.True(tank.chechAIState(State(ai_stateType.ai_stateType_or, (ai_state.ai_state_hpl, 99))));
        Assert.False(tank.chechAIState(State(ai_stateType.ai_stateType_or, (ai_state.ai_state_canMoveAfterAtk, 0))));

        Assert.True(tank.chechAIState(Filter(ai_filter.ai_filter_enemyInMovePath)));
        // The filter leaves its finds in mAiTmpList; they are sorted because their order is not
        // what is tested.
        Assert.Equal([weak, strong], tank.mAiTmpList.OrderBy(unit => unit.m_guid));
        tank.chechAIState(Filter(ai_filter.ai_filter_enemyInMovePath, ai_filter.ai_filter_killedEnemyInKillList));
        Assert.Equal([weak], tank.mAiTmpList);
        tank.chechAIState(Filter(ai_filter.ai_filter_enemyInMovePath, ai_filter.ai_filter_targetTypeHasGeneral)); // nobody passes: no filter
        Assert.Equal(2, tank.mAiTmpList.Count);
        // A later filter that nobody passes is skipped, but when the first one finds nobody there
        // is no list to fall back on and the node fails.
        Assert.False(tank.chechAIState(Filter(ai_filter.ai_filter_curAttackAbleEnemy)));
    }

    [Fact] public void Its_turn_goes_on_when_a_unit_dies_on_its_own_go()
    {
        using var battle = new TestBoard(9, 5);
        PiecesLogic[] own = [battle.add(Tank, Enemy, 2002), battle.add(Tank, Enemy, 1002), battle.add(Tank, Enemy, 3002)];
        battle.board.mBoardData.m_GameTask![0].m_objList = [battle.add(Tank, User, 2003)]; // worth any price
        // Half a point is less than an answer takes off, so this tank falls in its own attack; the
        // turn must still pass back to the user.
        own[1].setHp(0.5f);
        battle.board.setNextPlayerTurn();
        battle.run(2);
        Assert.Equal((User, 2), (battle.board.CurRoundPlayerId, battle.board.RoundCount));
        Assert.True(own[1].isDead());
        // Lost strength shows that both others attacked and were answered, while the 10 rounds
        // left show that the computer pays no ammunition.
        Assert.All([own[0], own[2]], unit => Assert.True(unit.getCurBullet() == 10 && unit.getCurHp() < 100));
    }

    [Fact] public void Nobody_attacks_to_his_own_loss_without_a_reason()
    {
        using var battle = new TestBoard(9, 5);
        PiecesLogic tank = battle.add(Tank, Enemy, 2002), gun = battle.add(Gun, Enemy, 2005), strong = battle.add(Tank, User, 2003);
        Assert.True(tank.isWorthAttacking(strong));
        // At 200 the target outlives the tank's strike and answers, and the 15 set below are too
        // few to bear that answer.
        strong.mPiecesData.m_allHp = strong.mPiecesData.m_curHp = 200;
        tank.setHp(15);
        Assert.False(tank.isWorthAttacking(strong)); // the answer kills
        Assert.True(gun.isWorthAttacking(strong)); // no answer reaches so far
        List<PiecesLogic> attackers = [];
        PiecesEventManager.addListener(PEvent.PEvent_readyAttack, (_, bundle) => attackers.Add(bundle!.getValue<PiecesLogic>("attacker", null!)));
        battle.board.setNextPlayerTurn();
        battle.run(1);
        Assert.Equal([gun], attackers);

        strong.setHp(10);
        Assert.True(tank.isWorthAttacking(strong)); // dies first
        strong.setHp(200);
        battle.board.mBoardData.m_GameTask![0].m_objList = [strong];
        Assert.True(tank.isWorthAttacking(strong)); // what the mission is about
    }

    [Fact] public void Who_is_to_strike_weaker_strikes_no_less_often()
    {
        using var battle = new TestBoard(9, 5);
        PiecesLogic rifles = battle.add(Rifle, Enemy, 2002), other = battle.add(Rifle, User, 2003);
        Assert.True(rifles.isWorthAttacking(other));
        // The handicap shows in what foreseeDamage returns but must not weigh in the verdict, or a
        // weakened computer would also attack less often.
        battle.board.mBoardData.mEnemyAtkPecent = 0.4f;
        Assert.True(other.foreseeDamage(rifles) > 2 * rifles.foreseeDamage(other));
        Assert.True(rifles.isWorthAttacking(other));
    }

    [Fact] public void Who_holds_a_post_fires_where_others_think_of_themselves()
    {
        using var battle = new TestBoard(9, 5);
        // A copy with double damage replaces the type before the tank is added, so that the answer
        // costs the rifles too much without killing them.
        GameConfigData.mPiecesConfig[Tank] = GameConfigData.mPiecesConfig[Tank] with { mDamage = 2 * GameConfigData.mPiecesConfig[Tank].mDamage };
        PiecesLogic rifles = battle.add(Rifle, Enemy, 2002), tank = battle.add(Tank, User, 2003);
        rifles.mPiecesData.m_allHp = rifles.mPiecesData.m_curHp = 1000; // the answer does not kill
        Assert.False(rifles.isWorthAttacking(tank));
        // Guarding the tile it stands on lifts the objection to a costly exchange but not, as the
        // last assert shows, to one that ends in its death.
        rifles.setDefendTileId(2002);
        Assert.True(rifles.isWorthAttacking(tank));
        rifles.setHp(5);
        Assert.False(rifles.isWorthAttacking(tank));
    }

    [Fact] public void Who_is_hemmed_in_has_nobody_in_reach_of_a_march_but_those_in_range()
    {
        using var battle = new TestBoard(9, 5);
        // Tiles 1 and 1000 are the corner's only neighbours. The user comes to hold both, so the
        // rifles cannot take a step.
        PiecesLogic rifles = battle.add(Rifle, Enemy, 0), weak = battle.add(Rifle, User, 1);
        rifles.IsMoved = rifles.IsAttack = false;
        weak.setHp(5);
        battle.add(Tank, User, 1000);
        Assert.False(rifles.chechAIState(Filter(ai_filter.ai_filter_killedEnemyInMovePath)));
        Assert.True(rifles.chechAIState(Filter(ai_filter.ai_filter_enemyInMovePath, ai_filter.ai_filter_curAttackAbleEnemy)));
        Assert.Contains(weak, rifles.mAiTmpList);
    }

    [Fact] public void It_acts_place_by_place()
    {
        using var battle = new TestBoard(25, 5);
        // Even places in the array lie on the left, odd ones on the right, so the parity of the
        // index tells the side.
        PiecesLogic[] own = [.. ((int[])[2001, 2022, 1002, 1021, 3001, 3022]).Select(tile => battle.add(Rifle, Enemy, tile))];
        battle.add(Rifle, User, 2012);
        List<PiecesLogic> order = [];
        PiecesEventManager.addListener(PEvent.PEvent_readyMove, (_, bundle) => order.Add(bundle!.getValue<PiecesLogic>("Pieces", null!)));
        battle.board.setNextPlayerTurn();
        battle.run(1);
        Assert.Equal(own.Length, order.Count);
        // Exactly one change of side among the five neighbouring pairs means that one group was
        // finished before the other began; left, right, left would already give two.
        Assert.Single(order.Zip(order.Skip(1)), pair => Array.IndexOf(own, pair.First) % 2 != Array.IndexOf(own, pair.Second) % 2);
    }

    /// <summary>
    /// A set named by the level, here 13, wins over the difficulty; with 0 named, easy gets none,
    /// normal 22 and hard 23.
    /// </summary>
    [Theory]
    [InlineData(game_DiffcultMode.game_DiffcultMode_easy, 0, 0)]
    [InlineData(game_DiffcultMode.game_DiffcultMode_normal, 0, 22)]
    [InlineData(game_DiffcultMode.game_DiffcultMode_hard, 0, 23)]
    [InlineData(game_DiffcultMode.game_DiffcultMode_easy, 13, 13)]
    public void Camp_and_difficulty_choose_technologies_where_the_level_names_none(game_DiffcultMode difficulty, int named, int set)
    {
        using var battle = new TestBoard(5, 5);
        battle.begin();
        Global.m_diffMode = difficulty;
        battle.board.mBoardData.getPlayerById(Enemy)!.mAiScienceDadaId = named;
        int known = GameConfigData.mAiScienceConfig.GetValueOrDefault(set)?.mScienceIdList.Count ?? 0;
        // Guards the next assert: were the expected set empty, 0 would equal 0 and prove nothing.
        Assert.Equal(set != 0, known > 0);
        Assert.Equal(known, battle.board.getAiPlayerBaseScienceId(Enemy)!.Length + battle.board.getAiPlayerReformSkillIdForScience(Enemy)!.Length);
    }

    [Fact] public void A_unit_goes_round_the_water()
    {
        TestBoard prepared = new(11, 9);
        // The sea fills column 5 from row 0 to row 7 and leaves row 8 as the one gap, so a tank
        // that only headed straight for the town would stay on the near bank.
        for (int row = 0; row < 8; row++) prepared.ground(row * 1000 + 5, Sea);
        using TestBoard battle = prepared;
        PiecesLogic tank = battle.add(Tank, Enemy, 1003);
        battle.add(Town, User, 1008);
        // The remainder by 1000 is the column; 7 is beyond the water and next to the town's 8.
        for (int round = 0; round < 8 && tank.mBoardTileLogic!.mTile.mIdx % 1000 < 7; round++)
        {
            battle.board.setNextPlayerTurn();
            battle.run(1);
        }
        Assert.True(tank.mBoardTileLogic!.mTile.mIdx % 1000 >= 7);
    }

    [Fact] public void Who_cannot_capture_has_a_graph_that_leaves_the_towns_to_others()
    {
        using TestBattle battle = TestBattle.level("Level_Ger_101");
        bool captures(string? graph) => AIManager.getAiByName(graph ?? "")?.mAiDatas.Values.Any(node => node.Curaction == (int)ai_action.ai_action_attack_zhanling) == true;
        PiecesConfig[] sent = [.. GameConfigData.mPiecesConfig.Values.Where(type => captures(type.mAtkAIName) || captures(type.mDefAiName))];
        // Without this, an empty list would let the next assert pass unseen.
        Assert.NotEmpty(sent);
        // The shift binds tighter than &, so this reads the single bit at position
        // Pfunction_occupy.
        Assert.All(sent, type => Assert.True((type.mFunction >> (int)Pfunction.Pfunction_occupy & 1) == 1, $"{type.mIdx}"));
    }

    [Fact] public void Who_holds_a_town_stays_there_and_a_comrade_takes_his_place()
    {
        using var battle = new TestBoard(13, 5);
        PiecesLogic town = battle.add(Town, Enemy, 2004), first = battle.add(Rifle, Enemy, 2004), second = battle.add(Rifle, Enemy, 2003);
        PiecesLogic prey = battle.add(Rifle, User, 2006);
        // Bait: so weak a target left alive shows that the order to hold the tile comes first.
        prey.setHp(5);
        AI graph = new() { mName = "hold" };
        graph.addData(new AiData { mId = 1, isFirst = true, m_curaction = (int)ai_action.ai_action_moveToDefendTile });
        AIManager.mAI.Add(graph.mName, graph);
        foreach (PiecesLogic unit in (PiecesLogic[])[first, second])
        {
            unit.setDefendTileId(2004);
            unit.AIName = graph.mName;
        }
        battle.board.setNextPlayerTurn();
        battle.run(1);
        Assert.Equal((2004, 2003), (first.getTileId(), second.getTileId()));
        Assert.False(prey.isDead());

        first.setHp(0);
        first.piecesDie(null);
        battle.board.setNextPlayerTurn();
        battle.run(1);
        Assert.Equal((2004, Enemy), (second.getTileId(), town.PlayerId));
    }

    /// <summary>
    /// A factory is due when the go divides by the pause: 2 gives 2, 4, 6. With -1 it works at each
    /// go as with 1, and 0, which cannot divide, means never.
    /// </summary>
    [Theory]
    [InlineData(2, new[] { 2, 4, 6 })]
    [InlineData(1, new[] { 1, 2, 3, 4, 5, 6 })]
    [InlineData(-1, new[] { 1, 2, 3, 4, 5, 6 })]
    [InlineData(0, new int[0])]
    public void Factories_rest_between_two_units(int pause, int[] goes) => Assert.Equal(goes, Enumerable.Range(1, 6).Where(go => ProductAI.isDue(go, pause)));

    [Fact] public void A_factory_that_is_shot_to_pieces_works_on()
    {
        using TestBattle battle = TestBattle.level("Level_Ger_103");
        // The factory must itself be the top piece at the start, since the last assert takes a
        // different top piece as proof that a unit was built.
        PiecesLogic factory = PieceManager.mInstance!.getEnemy(battle.board.getUserPlayerId())
            .First(unit => unit.canProductAble() && unit.mBoardTileLogic!.getTopPieces() == unit);
        factory.setHp(0);
        battle.board.mBoardData.CurTurnData.m_RoundCount = 10;
        for (int go = 0; go < 5; go++) factory.Node.Get<ProductAI>()!.excuteProduct();
        Assert.NotSame(factory, factory.mBoardTileLogic!.getTopPieces());
    }

    [Fact] public void Two_ambushers_strike_one_after_the_other()
    {
        using var battle = new TestBoard(9, 5);
        PiecesLogic mover = battle.add(Tank, User, 2003);
        PiecesLogic[] hidden = [battle.add(Tank, Enemy, 1003), battle.add(Tank, Enemy, 2002), battle.add(Gun, Enemy, 3002)];
        foreach (PiecesLogic unit in hidden)
        {
            unit.mPiecesData.mInStealth = true;
            unit.hide();
        }
        List<PiecesLogic> order = [];
        PiecesEventManager.addListener(PEvent.PEvent_readyAttack, (_, bundle) => order.Add(bundle!.getValue<PiecesLogic>("attacker", null!)));
        battle.board.cheackZaoYuZhan(mover);
        // One call plays the whole ambush: the second strike follows from the first, and the mover
        // ends with its attack spent.
        battle.board.excuteZaoYuZhanAtk(battle.board.getTopZaoyuzhanAttacker()!, mover.mBoardTileLogic!, true);
        Assert.Equal([hidden[1], hidden[0]], order); // guns do not fire at what stands beside them
        Assert.True(mover.IsAttack && !battle.board.InZaoyuzhan);
    }

    /// <summary>That a fortification shows through the fog is no protection from it.</summary>
    [Theory, InlineData(Pillbox, 0, true), InlineData(Tank, 0, true), InlineData(Town, 0, false), InlineData(Pillbox, 1, false)]
    public void Whoever_is_armed_lies_in_ambush_in_the_fog(int type, int observers, bool surprises)
    {
        using var battle = new TestBoard(9, 5);
        PiecesLogic mover = battle.add(Tank, User, 2003);
        battle.add(type, Enemy, 2004);
        mover.IsAttack = false;
        // A count of 0 means that nobody sees the tile, so what stands there is hidden; at 1 even
        // the pillbox surprises nobody.
        battle.tile(2004).MiWuCount = observers;
        battle.board.cheackZaoYuZhan(mover);
        if (battle.board.getTopZaoyuzhanAttacker() is { } hidden) battle.board.excuteZaoYuZhanAtk(hidden, mover.mBoardTileLogic!, true);
        Assert.Equal((surprises, surprises, false), (mover.getCurHp() < mover.getMaxHp(), mover.IsAttack, battle.board.InZaoyuzhan));
    }

    [Fact] public void Planes_come_out_when_the_weather_lets_them_fly()
    {
        using var battle = new TestBoard(9, 5);
        PiecesLogic field = battle.add(Airfield, Enemy, 2003), plane = battle.add(Plane, Enemy, 2004);
        battle.add(Tank, User, 2);
        WeatherManager.mInstance!.curState = WAiState.State_LastBack;
        battle.board.setNextPlayerTurn();
        battle.run(1);
        // In bad weather the plane must sit in the airfield's mLoaded. The same board then gets
        // another turn under State_Idle, after which the plane has to be back on a tile.
        Assert.Equal(plane, Assert.Single(field.mLoaded));
        WeatherManager.mInstance.curState = WAiState.State_Idle;
        battle.board.setNextPlayerTurn();
        battle.run(1);
        Assert.Empty(field.mLoaded);
        Assert.NotNull(plane.mBoardTileLogic);
    }
}
