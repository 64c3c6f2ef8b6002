namespace Sandtable.Game.Tests;

/// <summary>Numbers that skills, buffs, auras and strategies give to units.</summary>
public class SkillValueTests
{
    private const EffectType Attribute = EffectType.EffectType_attribute, Function = EffectType.EffectType_function;

    [Theory]
    [InlineData("valueType=0|valueNum=10", 0, 10)]
    [InlineData("valueType=0|valueNum=10", 3, 16)]
    [InlineData("valueNum=10|ConditionCount=3", 3, 48)] // five friends stand by, three count
    [InlineData("valueType=1|valueNum=10", 3, 0)] // a share is no number
    public void A_frame_counts_by_level_and_by_how_often_it_holds(string param, int level, float expected)
    {
        using var fixture = new SkillFixture();
        SkillFramConfig frame = SkillFixture.frame(Attribute, 101, param, "valueNum=2");
        (frame.m_effectCondition, frame.m_conditionValue) = (SkillTrigger.skillTrigger_frientType, SkillFixture.values("friendType=[-1]"));
        SkillFixture.skill(frame);
        PiecesLogic unit = fixture.test.add(TestBoard.Rifle, TestBoard.User, 3003);
        foreach (int around in HexRules.around(3003)[..5]) fixture.test.add(TestBoard.Rifle, TestBoard.User, around);
        Assert.Equal(expected, fixture.engine.getSkillValByData(unit, unit, Effect_Attribut.Attribut_addAtk, valueType.valueType_num, frame, level, null));
    }

    [Fact] public void An_aura_serves_those_around_its_holder_but_not_himself()
    {
        using var fixture = new SkillFixture();
        SkillFramConfig friends = SkillFixture.frame(Attribute, 101, "Aura=1|valueNum=7"), enemies = SkillFixture.frame(Attribute, 202, "Aura=1|valueNum=4");
        foreach (SkillFramConfig frame in (SkillFramConfig[])[friends, enemies])
            (frame.m_performerType, frame.m_performerCondition, frame.m_performerConditionValue, frame.m_performerCamp) =
                ([-1], 1, 2, frame == friends ? 1 : 2);
        PiecesLogic holder = fixture.led(TestBoard.Rifle, TestBoard.User, 3003, SkillFixture.skill(friends, enemies));
        PiecesLogic near = fixture.test.add(TestBoard.Rifle, TestBoard.User, 3005), far = fixture.test.add(TestBoard.Rifle, TestBoard.User, 3006);
        PiecesLogic enemy = fixture.test.add(TestBoard.Rifle, TestBoard.Enemy, 3002);
        float attack(PiecesLogic unit) => unit.getFormulaChainValue(FormulaType.Formula_atkValue, null, null);
        Assert.Equal((0, 7, 0, 0), (attack(holder), attack(near), attack(far), attack(enemy)));
        Assert.Equal((0, -4), (near.getFormulaChainValue(FormulaType.Formula_defValue, null, null),
            enemy.getFormulaChainValue(FormulaType.Formula_defValue, null, null)));
        holder.piecesDie(null);
        Assert.Equal((0, 0), (attack(near), enemy.getFormulaChainValue(FormulaType.Formula_defValue, null, null)));
    }

    [Fact] public void The_general_of_a_reinforcement_brings_its_hit_points()
    {
        using var fixture = new SkillFixture();
        int general = fixture.led(TestBoard.Rifle, TestBoard.User, 3003, SkillFixture.skill(SkillFixture.frame(Attribute, 115, "valueNum=50"))).GeneralIdx;
        GameEventManager.Instance!.handlerEvent(StoryTests.act(GameEventEx.GameEventType.GameEventType_AddTroop, 0,
            ("PiecesId", TestBoard.Rifle), ("playerId", TestBoard.User), ("targetTileId", 5005), ("generalIdx", general)));
        PiecesLogic unit = fixture.test.tile(5005).getTopPieces()!;
        Assert.Equal((150, 150), (unit.getCurHp(), unit.getMaxHp()));
    }

    [Fact] public void A_unit_may_be_proof_against_critical_hits_or_certain_to_land_them()
    {
        using var fixture = new SkillFixture();
        PiecesLogic sure = fixture.led(TestBoard.Rifle, TestBoard.User, 3003, SkillFixture.skill(SkillFixture.frame(Function, 2)));
        PiecesLogic plain = fixture.test.add(TestBoard.Rifle, TestBoard.Enemy, 3004);
        PiecesLogic proof = fixture.led(TestBoard.Rifle, TestBoard.Enemy, 3002, SkillFixture.skill(SkillFixture.frame(Function, 3)));
        Assert.True(sure.getCriticalRate(plain) >= 100);
        Assert.True(sure.getCriticalRate(proof) < 0);
        Assert.True(plain.getCriticalRate(sure) is >= 0 and < 100);
    }

    [Fact] public void A_buff_works_for_its_turns()
    {
        using var fixture = new SkillFixture();
        GameConfigData.attributeBuffDatas.Remove(77);
        GameConfigData.attributeBuffDatas.Add(77,
            new AttributeBuffData { id = 77, maxStack = 4, canRemove = true, attributeType = EAttribute.Atk, valueType = valueType.valueType_pecent,
            valueNum = 5, valueUp = 1 });
        try
        {
            SkillFramConfig frame = SkillFixture.frame(Function, 37, "buffId=77|turn=2|stack=1");
            SkillFixture.skill(frame);
            PiecesLogic unit = fixture.test.add(TestBoard.Rifle, TestBoard.User, 3003);
            fixture.engine.handleSkillDataByEvent(0, frame, 2, unit, null);
            float share() => unit.getFormulaChainValue(FormulaType.Formula_atkPecent, null, null);
            Assert.Equal(0.07f, share(), 4);
            unit.onTurnEnd(0);
            Assert.Equal(0.07f, share(), 4);
            unit.onTurnEnd(0);
            Assert.Equal(0, share());
        }
        finally { GameConfigData.attributeBuffDatas.Remove(77); }
    }

    [Fact] public void A_march_counts_until_the_unit_may_move_again()
    {
        using var fixture = new SkillFixture();
        SkillFramConfig still = SkillFixture.frame(EffectType.EffectType_attribute, 102, "valueNum=5");
        SkillFramConfig marched = SkillFixture.frame(EffectType.EffectType_attribute, 101, "valueNum=7");
        (still.m_effectCondition, marched.m_effectCondition) = (SkillTrigger.skillTrigger_unMoveInTurn, SkillTrigger.skillTrigger_moveInTurn);
        PiecesLogic unit = fixture.led(TestBoard.Tank, TestBoard.User, 3003, SkillFixture.skill(still, marched));
        float added(FormulaType kind) => unit.getFormulaChainValue(kind, null, null);
        (float, float) values() => (added(FormulaType.Formula_defValue), added(FormulaType.Formula_atkValue));
        Assert.Equal((5, 0), values());
        unit.IsMoved = true; // stands by
        Assert.Equal((5, 0), values());
        unit.IsMoved = false;
        fixture.test.move(unit, 3004);
        Assert.Equal((0, 7), values());
        fixture.test.board.mBoardData.CurTurnData.m_curRoundPlayerId = TestBoard.Enemy;
        Assert.Equal((0, 7), values());
        unit.IsMoved = false;
        Assert.Equal((5, 0), values());
    }
}
