/*
 * Plays single frames made by SkillFixture and checks what they do to damage, turn flags, morale,
 * targets and health. The first three tests let a real attack set off the frame through its
 * trigger; the last two call SkillManager directly with chosen arguments. Where a test takes fast,
 * both modes must end alike, but the slow one needs the board to run for some seconds before the
 * results are in.
 */
namespace Sandtable.Game.Tests;

/// <summary>What skills do when their moment comes.</summary>
public class SkillEffectTests
{
    private const EffectType Attribute = EffectType.EffectType_attribute, Function = EffectType.EffectType_function,
        Action = EffectType.EffectType_triggerAction;

    [Theory, InlineData(true), InlineData(false)]
    public void A_second_strike_follows_the_first_and_is_not_answered(bool fast)
    {
        using var fixture = new SkillFixture(fast);
        SkillFramConfig frame = SkillFixture.frame(Action, 18, "damageRate=50");
        frame.m_effectTrigger = effectTrigger.effectTrigger_AttackerEventComplete;
        PiecesLogic attacker = fixture.led(TestBoard.Rifle, TestBoard.User, 3003, SkillFixture.skill(frame)),
            target = fixture.test.add(TestBoard.Tank, TestBoard.Enemy, 3004);
        List<(float damage, bool answered)> exchanges = [];
        // Called at the end of each exchange, so the list holds the first strike and then the
        // second, in order.
        void hear(PEvent what, DataBundle? bundle)
        {
            atkInfo info = bundle!.getValue("info", atkInfo.getDefault());
            exchanges.Add((info.atkDamage, info.fightbackSuccess));
        }
        PiecesEventManager.addListener(PEvent.PEvent_attackEnd, hear);
        target.mPiecesData.m_shiqi = attacker.mPiecesData.m_shiqi = 0; // no critical hits
        int bullets = attacker.getCurBullet();
        SkillFixture.attack(attacker, target);
        fixture.test.run(fast ? 0 : 10);
        Assert.Equal([true, false], exchanges.Select(one => one.answered));
        Assert.InRange(exchanges[1].damage / exchanges[0].damage, 0.4f, 0.5f); // half, and a little less for the wounds
        // Each strike costs a bullet, and what was changed for the second one must be back to
        // normal: damage scale, the ban on answering and the pause of the AI.
        Assert.Equal((bullets - 2, 1f, false, false), (attacker.getCurBullet(), attacker.mExtraDamageScale, target.mFightBackLimit, AILogic.Instance!.pause));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Friends_join_an_attack_without_losing_their_turn_and_call_nobody_else(bool fast)
    {
        using var fixture = new SkillFixture(fast);
        SkillFramConfig frame = SkillFixture.frame(Action, 21, "damageRate=30");
        (frame.m_targetCamp, frame.m_effectTrigger, frame.m_effectTriggerParam) =
            (4, effectTrigger.effectTrigger_surroundFriendTriggerAtk, SkillFixture.values("friendType=[-1]"));
        SkillConfig help = SkillFixture.skill(frame);
        PiecesLogic attacker = fixture.test.add(TestBoard.Rifle, TestBoard.User, 3003), target = fixture.test.add(TestBoard.Tank, TestBoard.Enemy, 3004);
        // These tiles border both units, so each helper stands next to the attacker and within
        // reach of the target.
        int[] between = [.. HexRules.around(3003).Intersect(HexRules.around(3004))];
        PiecesLogic[] helpers = [.. between.Select(tile => fixture.led(TestBoard.Rifle, TestBoard.User, tile, help))];
        List<object?> strikes = [];
        PiecesEventManager.addListener(PEvent.PEvent_readyAttackTaregt, (_, bundle) => strikes.Add(bundle!.getValue<PiecesLogic?>("attacker", null)));
        SkillFixture.attack(attacker, target);
        fixture.test.run(fast ? 0 : 15);
        // The helpers all know the skill, so if a helper's strike could call for help, extra
        // entries would appear here. The order matters too: the attacker comes first.
        Assert.Equal([attacker, .. helpers], strikes);
        Assert.All(helpers, one => Assert.Equal((false, false, 1f), (one.IsAttack, one.IsMoved, one.mExtraDamageScale)));
    }

    [Fact] public void Whoever_kills_may_move_again_in_his_own_turn()
    {
        using var fixture = new SkillFixture();
        SkillFramConfig again = SkillFixture.frame(Function, 7), worth = SkillFixture.frame(Attribute, 105, "valueNum=8");
        // Both frames wait for the same kill, whatever the kind of the victim.
        foreach (SkillFramConfig frame in (SkillFramConfig[])[again, worth])
            (frame.m_effectTrigger, frame.m_effectTriggerParam) = (effectTrigger.effectTrigger_killTaregtType, SkillFixture.values("unitType=[-1]"));
        SkillConfig skill = SkillFixture.skill(again, worth);
        PiecesLogic unit = fixture.led(TestBoard.Rifle, TestBoard.User, 3003, skill), weak = fixture.test.add(TestBoard.Rifle, TestBoard.Enemy, 3004);
        // With one point of health left, the single attack is sure to kill if it does damage.
        weak.setHp(1);
        int morale = unit.getShiqi();
        SkillFixture.attack(unit, weak);
        // The right to move comes back only while the board runs, so straight after the kill the
        // unit still counts as moved.
        Assert.True(weak.isDead() && unit.IsMoved);
        fixture.test.run(0.2f);
        Assert.Equal((false, true), (unit.IsMoved, unit.IsAttack));
        // At least 8, since the fight may raise morale by itself.
        Assert.True(unit.getShiqi() >= morale + 8);
    }

    /// <summary>
    /// The same condition reads differently by camp: -1000 finds the whole own side for camp 1,
    /// nobody for camp 2 and the given enemy for camp 4. Condition 1 includes the unit at the
    /// centre and 5 leaves it out; for camp 4 the centre is the enemy, so only the tank behind it
    /// is found.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 1, "user,friend,led")] // friends within one step
    [InlineData(1, 5, 1, "friend,led")]
    [InlineData(1, 4, 1, "led")]
    [InlineData(1, -1000, 0, "user,friend,led,distant")]
    [InlineData(2, 1, 1, "enemy")]
    [InlineData(2, -1, 0, "enemy,behind")]
    [InlineData(2, 0, 0, "enemy")]
    [InlineData(2, -1000, 0, "")]
    [InlineData(4, -1000, 0, "enemy")]
    [InlineData(4, 5, 1, "behind")]
    [InlineData(0, -1, 0, "user")]
    [InlineData(3, -1, 0, "")]
    public void Frames_reach_whom_they_name(int camp, int condition, float range, string expected)
    {
        using var fixture = new SkillFixture();
        // The friend, the led tank and the enemy all border the user on 3003; the unit behind
        // borders only the enemy, and the distant one is far from all.
        Dictionary<string, PiecesLogic> units = new()
        {
            ["user"] = fixture.test.add(TestBoard.Rifle, TestBoard.User, 3003), ["friend"] = fixture.test.add(TestBoard.Rifle, TestBoard.User, 3002),
            ["led"] = fixture.led(TestBoard.Tank, TestBoard.User, 4003), ["distant"] = fixture.test.add(TestBoard.Rifle, TestBoard.User, 8008),
            ["enemy"] = fixture.test.add(TestBoard.Rifle, TestBoard.Enemy, 3004), ["behind"] = fixture.test.add(TestBoard.Tank, TestBoard.Enemy, 3005),
        };
        SkillFramConfig frame = SkillFixture.frame(Attribute, 103);
        (frame.m_targetCamp, frame.m_targetCondition, frame.m_targetConditionValue) = (camp, condition, range);
        List<PiecesLogic> found = SkillManager.getSkillTarget(units["user"], frame, units["enemy"]);
        // Sets ignore order but also hide repeats, so the next check makes sure that nobody is
        // found twice.
        Assert.Equal(expected.Split(',', StringSplitOptions.RemoveEmptyEntries).ToHashSet(),
            found.Select(unit => units.First(pair => pair.Value == unit).Key).ToHashSet());
        Assert.Equal(found.Distinct().Count(), found.Count);
    }

    /// <summary>
    /// With hpType=0 the share is taken from the current 50: 11 percent is 5.5, giving 55.5. Effect
    /// 203 subtracts, so 50 - 11 is 39, while 50 - 60 stops at 0 and leaves the unit dead.
    /// </summary>
    [Theory]
    [InlineData(103, "valueType=1|valueNum=10", 1, 50, 61)] // a tenth of 100 and a hundredth for the level
    [InlineData(103, "valueType=1|valueNum=10|hpType=0", 1, 50, 55.5f)]
    [InlineData(103, "valueNum=10|ConditionCount=2", 0, 50, 70)] // holds five times, counts twice
    [InlineData(203, "valueNum=10", 1, 50, 39)]
    [InlineData(203, "valueNum=60", 0, 50, 0)]
    public void Hit_points_change_by_number_or_share(int effect, string param, int level, float before, float after)
    {
        using var fixture = new SkillFixture();
        SkillFramConfig frame = SkillFixture.frame(Attribute, effect, param, "valueNum=1");
        // Called for its side effect: it sets the frame's m_parent and registers the skill.
        SkillFixture.skill(frame);
        PiecesLogic unit = fixture.test.add(TestBoard.Rifle, TestBoard.User, 3003);
        unit.setHp(before);
        fixture.engine.handleSkillData(4, frame, level, unit, [unit]);
        Assert.Equal(after, unit.getCurHp(), 3);
        Assert.Equal(after == 0, unit.isDead());
    }
}
