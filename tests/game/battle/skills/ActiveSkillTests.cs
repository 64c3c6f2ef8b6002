using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>Skills that the player releases, and the one strategy of a battle.</summary>
public class ActiveSkillTests
{
    private static SkillConfig active(int use, MainSkillActionType action, SkillFramConfig frame, int coolDown = 0, int turns = 0)
    {
        frame.m_turn = [turns];
        SkillConfig skill = SkillFixture.skill(frame);
        (skill.m_useCondition, skill.mActionType, skill.m_coolDown) = (use, (int)action, coolDown);
        return skill;
    }

    [Fact] public void A_skill_comes_back_when_its_rounds_are_over()
    {
        using var fixture = new SkillFixture();
        SkillConfig heal = active(2, MainSkillActionType.MainSkillActionType_recovery, SkillFixture.frame(EffectType.EffectType_attribute, 103, "valueNum=20"),
            coolDown: 3);
        SkillConfig once = active(1, MainSkillActionType.MainSkillActionType_recovery, SkillFixture.frame(EffectType.EffectType_attribute, 103, "valueNum=20"));
        PiecesLogic unit = fixture.led(TestBoard.Rifle, TestBoard.User, 3003, heal, once);
        TurnData turn = fixture.test.board.mBoardData.CurTurnData;
        turn.m_RoundCount = 5;
        unit.setHp(10);
        Assert.Equal(0, (int)SkillManager.handlerMainSkillSelected(unit, heal, 0));
        Assert.Equal(0, (int)SkillManager.handlerMainSkillSelected(unit, once, 0));
        Assert.Equal(50, unit.getCurHp());
        Assert.Equal([heal], SkillManager.getMainSkillList(unit));
        Assert.Equal(1, (int)SkillManager.readyUseMainSkill(unit, once));
        for (int round = 6; round <= 8; round++)
        {
            turn.m_RoundCount = round;
            Assert.Equal(round < 8 ? 10 : 0, (int)SkillManager.readyUseMainSkill(unit, heal));
        }
    }

    [Theory, InlineData(0), InlineData(2)]
    public void An_order_or_a_strategy_in_force_counts_once_in_what_a_unit_would_be_worth_elsewhere(int use)
    {
        using var fixture = new SkillFixture();
        SkillFramConfig frame = SkillFixture.frame(EffectType.EffectType_attribute, 101, "valueNum=9");
        (frame.m_performerType, frame.m_performerCamp) = ([-1], 1);
        SkillConfig bolder = active(use, MainSkillActionType.MainSkillActionType_changeAttribute, frame, turns: 2);
        PiecesLogic unit = fixture.led(TestBoard.Rifle, TestBoard.User, 3003, bolder), carrier = fixture.test.add(TestBoard.Truck, TestBoard.User, 3004);
        (int attack, int defence) = unit.shownStrengthBeside(carrier);
        SkillManager.handlerMainSkillSelected(unit, bolder, 0);
        Assert.Equal((attack + 9, defence), unit.shownStrengthBeside(carrier));
    }

    [Fact] public void A_strategy_serves_the_whole_side_for_its_rounds_and_outlives_a_save()
    {
        using var fixture = new SkillFixture();
        SkillFramConfig frame = SkillFixture.frame(EffectType.EffectType_attribute, 101, "valueNum=9", "valueNum=1");
        (frame.m_performerType, frame.m_performerCamp) = ([-1], 1);
        SkillConfig strategy = active(0, MainSkillActionType.MainSkillActionType_changeAttribute, frame, turns: 2);
        PiecesLogic user = fixture.led(TestBoard.Rifle, TestBoard.User, 3003, strategy), friend = fixture.test.add(TestBoard.Rifle, TestBoard.User, 8008);
        PiecesLogic enemy = fixture.led(TestBoard.Rifle, TestBoard.Enemy, 3005, strategy);
        float attack(PiecesLogic unit) => unit.getFormulaChainValue(FormulaType.Formula_atkValue, null, null);
        Assert.Equal(0, attack(friend));
        Assert.Equal(0, (int)SkillManager.handlerMainSkillSelected(user, strategy, 1));
        Assert.Equal((10, 0), (attack(friend), attack(enemy)));
        Assert.Equal(7, (int)SkillManager.readyUseMainSkill(enemy, strategy));

        var writer = new ByteWriter();
        SkillManager.saveData(writer);
        SkillManager.OnDestroy();
        SkillManager.init(fixture.test.board);
        SkillManager.loadData(new ByteReader(writer.ToArray()));
        SkillManager.onGameStart();
        Assert.Equal((user, strategy, true), (fixture.engine.mCurStrategyPieces, fixture.engine.mCurUsedStrategySkill, SkillManager.IsStrategySkillUsed));
        fixture.test.board.mBoardData.CurTurnData.m_RoundCount += 3;
        Assert.Equal(0, fixture.engine.getSkillVal(friend, Effect_Attribut.Attribut_addAtk, valueType.valueType_num, null));
    }

    [Fact] public void An_attack_all_around_passes_over_the_dead_and_gives_the_shots_back()
    {
        using var fixture = new SkillFixture();
        SkillFramConfig frame = SkillFixture.frame(EffectType.EffectType_triggerAction, 17, "damageRate=50");
        frame.m_targetCamp = 2;
        SkillConfig skill = active(2, MainSkillActionType.MainSkillActionType_attack, frame, coolDown: 2);
        PiecesLogic unit = fixture.led(TestBoard.Tank, TestBoard.User, 3003, skill);
        PiecesLogic[] enemies = [.. HexRules.around(3003)[..4].Select(tile => fixture.test.add(TestBoard.Rifle, TestBoard.Enemy, tile))];
        unit.selected(unit.mBoardTileLogic!);
        Assert.Equal(0, (int)SkillManager.handlerMainSkillSelected(unit, skill, 0));
        Assert.Equal(4, unit.mFlagList.Count);
        List<PiecesLogic?> struck = [];
        PiecesEventManager.addListener(PEvent.PEvent_readyAttackTaregt, (_, bundle) =>
        {
            struck.Add(bundle!.getValue<PiecesLogic?>("target", null));
            if (struck.Count == 1) enemies[3].piecesDie(null);
        });
        int bullets = unit.getCurBullet();
        unit.flagTileSelected(enemies[1].mBoardTileLogic!);
        Assert.Equal(3, struck.Count);
        Assert.Equal(enemies[1], struck[0]);
        Assert.Equal((bullets - 1, false), (unit.getCurBullet(), AILogic.Instance!.pause));
    }

    [Fact] public void A_longer_move_can_be_called_off()
    {
        using var fixture = new SkillFixture();
        SkillConfig skill = active(2, MainSkillActionType.MainSkillActionType_extraMove,
            SkillFixture.frame(EffectType.EffectType_attribute, 104, "valueNum=50"), coolDown: 2);
        PiecesLogic unit = fixture.led(TestBoard.Rifle, TestBoard.User, 3003, skill);
        Assert.Equal(0, (int)SkillManager.handlerMainSkillSelected(unit, skill, 0));
        Assert.Equal(125, unit.getMoveDistance());
        SkillManager.MainSkillUnSelect();
        Assert.Equal((75, true), (unit.getMoveDistance(), SkillManager.mCurReadyMainSkill == null));

        SkillManager.handlerMainSkillSelected(unit, skill, 0);
        fixture.test.move(unit, 3007);
        Assert.Equal((true, 75), (unit.IsAttack, unit.getMoveDistance()));
        Assert.Equal(10, (int)SkillManager.readyUseMainSkill(unit, skill));
        unit.IsMoved = true;
        unit.mPiecesData.clearUsedMianSkill();
        Assert.Equal(12, (int)SkillManager.readyUseMainSkill(unit, skill));
    }

    [Fact] public void Whoever_goes_further_by_order_cannot_plan_an_attack_with_it()
    {
        using var fixture = new SkillFixture();
        SkillConfig skill = GameConfigData.mSkillConfig[2001];
        PiecesLogic unit = fixture.led(TestBoard.Tank, TestBoard.User, 3003, skill), enemy = fixture.test.add(TestBoard.Truck, TestBoard.Enemy, 3008);
        fixture.test.board.setCurSelectTile(unit.mBoardTileLogic);
        SkillManager.handlerMainSkillSelected(unit, skill, 0);
        fixture.test.board.setCurSelectTile(fixture.test.tile(3007));
        Assert.Equal((fixture.test.tile(3007), TapStrike.None), (unit.mDecisionMoveTarget, unit.strikeByTap(enemy.mBoardTileLogic!)));
        fixture.test.board.setCurSelectTile(enemy.mBoardTileLogic);
        fixture.test.run(0.5f);
        Assert.Equal((enemy.getMaxHp(), 3003), (enemy.getCurHp(), unit.getTileId()));
    }

    [Theory, InlineData(2005), InlineData(2008)] // one asks for a tile, one attacks
    public void Who_strikes_takes_no_other_order_before_his_shot_has_hit(int order)
    {
        using var fixture = new SkillFixture();
        SkillConfig skill = GameConfigData.mSkillConfig[order];
        PiecesLogic unit = fixture.led(TestBoard.Tank, TestBoard.User, 3003, skill), enemy = fixture.test.add(TestBoard.Truck, TestBoard.Enemy, 3004);
        List<(Refusal?, MianSkillCheckResult)> answers = [];
        PiecesEventManager.addListener(PEvent.PEvent_readyAttack, (_, _) =>
            answers.Add((BattleOrders.standby.refusal(unit), SkillManager.readyUseMainSkill(unit, skill))));
        SkillFixture.attack(unit, enemy);
        Assert.Equal([(Refusal.HasActed, MianSkillCheckResult.MianSkillCheckResult_Attacked)], answers);
    }

    /// <summary>Whatever a skill waits for, stepping out of it costs nothing, and an attack of another kind does not use it up.</summary>
    [Theory]
    [InlineData(2001, "back")]
    [InlineData(2001, "elsewhere")]
    [InlineData(2001, "attack")]
    [InlineData(2002, "back")]
    [InlineData(2002, "elsewhere")]
    [InlineData(2002, "stand by")]
    [InlineData(2008, "back")]
    [InlineData(2008, "back after a tap beside its marks")]
    [InlineData(2008, "back and attack")]
    public void A_prepared_skill_can_be_called_off_and_prepared_again(int id, string way)
    {
        using var fixture = new SkillFixture();
        SkillConfig skill = GameConfigData.mSkillConfig[id];
        BoardLogic board = fixture.test.board;
        PiecesLogic unit = fixture.led(TestBoard.Tank, TestBoard.User, 3003, skill), enemy = fixture.test.add(TestBoard.Truck, TestBoard.Enemy, 3004);
        board.setCurSelectTile(unit.mBoardTileLogic);
        (int, int, int, float) state() => (unit.getMoveDistance(), unit.getCurBullet(), unit.mPiecesData.getMianSkillUsedTurn(id), attack(unit, enemy));
        var before = state();
        for (int time = 0; time < 3; time++)
        {
            Assert.Equal(0, (int)SkillManager.handlerMainSkillSelected(unit, skill, 0));
            Assert.Equal((skill, id == 2001 ? before.Item1 + 50 : before.Item1), (SkillManager.preparedBy(unit), unit.getMoveDistance()));
            if (way.EndsWith("beside its marks"))
            {
                board.keySelectByTouch(fixture.test.tile(10010));
                Assert.Equal((unit.mBoardTileLogic, skill), (board.mCurSelectedTile, SkillManager.preparedBy(unit)));
            }
            if (way.StartsWith("back"))
            {
                board.cmdBack();
                Assert.Equal((unit.mBoardTileLogic, (int)pieces_state.selected), (board.mCurSelectedTile, unit.mState));
            }
            if (way == "elsewhere")
            {
                board.setCurSelectTile(fixture.test.tile(10010));
                Assert.Equal(fixture.test.tile(10010), board.mCurSelectedTile);
            }
            if (way == "stand by") board.setCurSelectedTileStandby();
            if (way.EndsWith("attack")) unit.triggerAttack(enemy, null, false, AttackMode.Attack_Normal);
            Assert.Null(SkillManager.preparedBy(unit));
            Assert.Equal(-1, unit.mPiecesData.getMianSkillUsedTurn(id));
            if (way.EndsWith("attack")) return;
            unit.IsMoved = unit.IsAttack = false;
            Assert.Equal(before, state());
            board.setCurSelectTile(unit.mBoardTileLogic);
        }

        static float attack(PiecesLogic unit, PiecesLogic enemy) => unit.getFormulaChainValue(FormulaType.Formula_damageAddPecent, enemy, null);
    }

    [Fact] public void Concentrated_fire_outlasts_a_march_and_serves_until_the_next_turn()
    {
        using var fixture = new SkillFixture();
        SkillConfig skill = GameConfigData.mSkillConfig[2002];
        PiecesLogic unit = fixture.led(TestBoard.Tank, TestBoard.User, 3003, skill), enemy = fixture.test.add(TestBoard.Truck, TestBoard.Enemy, 3004);
        List<float> more = [];
        float addedDamage() => unit.getFormulaChainValue(FormulaType.Formula_damageAddPecent, enemy, null);
        PiecesEventManager.addListener(PEvent.PEvent_readyAttackTaregt, (_, _) => more.Add(addedDamage()));
        fixture.test.board.setCurSelectTile(unit.mBoardTileLogic);
        SkillManager.handlerMainSkillSelected(unit, skill, 0);
        fixture.test.move(unit, 4003);
        Assert.Equal(skill, SkillManager.preparedBy(unit));
        for (int time = 0; time < 3; time++)
        {
            if (time == 2)
            {
                fixture.test.board.mBoardData.CurTurnData.m_RoundCount++;
                fixture.engine.onNewTurnStart();
            }
            unit.IsAttack = false;
            enemy.setHp(100);
            unit.triggerAttack(enemy, null, false, AttackMode.Attack_Normal);
        }
        Assert.Equal([0.3f, 0.3f, 0], more);
        Assert.Equal(1, unit.mPiecesData.getMianSkillUsedTurn(2002));
    }
}
