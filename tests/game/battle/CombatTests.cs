/*
 * Pins down the arithmetic of a strike and the course of an exchange. The first tests call the
 * static DamageRules with plain numbers; the others set units on a TestBoard, give an order and
 * read the outcome from the units and from the events heard through PiecesEventManager. Tiles are
 * numbered row times 1000 plus column, so 1001 and 1002 lie side by side in row 1. Orders given
 * here run to their end within the call, which is why the asserts can follow directly.
 */
using static Sandtable.Game.Tests.TestBoard;

namespace Sandtable.Game.Tests;

public class CombatTests
{
    /// <summary>
    /// The rows lie on one curve: with s = morale / (200 - morale), defence is 0.8 + 0.4 s and
    /// critical is 25 s. Morale 50 gives s = 1/3, hence 0.9333 and 8.333.
    /// </summary>
    [Theory]
    [InlineData(0, 0.8f, 0)]
    [InlineData(50, 0.9333f, 8.333f)]
    [InlineData(75, 1.04f, 15)]
    [InlineData(100, 1.2f, 25)]
    public void Morale_changes_defence_and_luck(int morale, float defence, float critical)
    {
        Assert.Equal(defence, DamageRules.moraleDefence(morale), 3);
        Assert.Equal(critical, DamageRules.moraleCritical(morale), 3);
    }

    [Fact] public void A_strike_adds_up()
    {
        Assert.Equal(30.25f, DamageRules.throughDefence(48, 56), 2);
        Assert.Equal(100, DamageRules.dealt(100, 0, 0, 0, 0, 0, 0, 1));
        Assert.Equal(70, DamageRules.dealt(100, 0, 0, reduce: 0.3f, 0, 0, 0, 1), 3);
        Assert.Equal(70, DamageRules.dealt(100, 0, 0, reduce: -0.3f, 0, 0, 0, 1), 3);
        Assert.Equal(70, DamageRules.dealt(100, 0, 0, 0, 0, guard: 0.3f, 0, 1), 3); // takes less, however the share is written
        Assert.Equal(70, DamageRules.dealt(100, 0, 0, 0, 0, guard: -0.3f, 0, 1), 3);
        Assert.Equal(130, DamageRules.dealt(100, 0, 0, 0, harmed: 0.3f, 0, 0, 1), 3);
        // A reduction above 1 stops at nothing and does not go below it: 100 * (1 - 1.5) counts as
        // 0, and the flat 5 still lands.
        Assert.Equal(5, DamageRules.dealt(100, flat: 5, 0, reduce: 1.5f, 0, 0, 0, 1));
        Assert.Equal(45, DamageRules.criticalRate(99, 45, 0));
        // A first argument of 100 makes the critical certain; at 99 it adds nothing to the 45.
        Assert.Equal(100, DamageRules.criticalRate(100, 45, 0));
    }

    /// <summary>
    /// From the second answer on, 0.2 is lost per answer, down to the floor of 0.5: the fourth
    /// would stand at 0.4 and is lifted to 50.
    /// </summary>
    [Fact] public void Answers_grow_weaker() =>
        Assert.Equal([100, 80, 60, 50, 50], new[] { 1, 2, 3, 4, 5 }.Select(answers => (int)MathF.Round(DamageRules.dampedAnswer(100, answers, 2, 0.2f, 0.5f))));

    [Theory]
    [InlineData(7, 2, 20, 24)]
    [InlineData(2, 7, 20, 20)]
    [InlineData(0, 0, 20, 20)]
    public void Stronger_victims_teach_more(int victim, int killer, int dropped, int exp) => Assert.Equal(exp, DamageRules.killExp(victim, killer, dropped));

    [Fact] public void An_exchange_tells_its_events_in_order()
    {
        using var battle = new TestBoard(5, 3);
        PiecesLogic tank = battle.add(Tank, User, 1001), foe = battle.add(Tank, Enemy, 1002);
        tank.IsMoved = tank.IsAttack = false;
        List<PEvent> told = [];
        // Whether a critical falls is left to the dice, so its event is kept out of the list
        // compared below.
        PiecesEventManager.addListener((what, _) => { if (what != PEvent.PEvent_PiecesCritical) told.Add(what); });
        bool done = false;
        // The callback must come after the answer but before PEvent_attackEnd: done holds only if
        // the answer's end is the latest event told at that moment.
        tank.triggerAttack(battle.tile(1002), () => done = told[^1] == PEvent.PEvent_attackFightBackEnd, false);
        Assert.True(done);
        Assert.Equal([PEvent.PEvent_readyAttack, PEvent.PEvent_readyAttackTaregt, PEvent.PEvent_hurt, PEvent.PEvent_AttackTaregtEnd,
            PEvent.PEvent_attackReadyFightBack, PEvent.PEvent_hurt, PEvent.PEvent_attackFightBackEnd, PEvent.PEvent_attackEnd], told);
        Assert.True(foe.getCurHp() < 100 && tank.getCurHp() < 100);
        Assert.Equal((9, 10), (tank.getCurBullet(), foe.getCurBullet())); // only the user pays
        Assert.True(tank.IsMoved && tank.IsAttack);
    }

    [Fact] public void Whoever_dies_does_not_answer_and_dies_once()
    {
        using var battle = new TestBoard(5, 3);
        PiecesLogic tank = battle.add(Tank, User, 1001), foe = battle.add(Truck, Enemy, 1002), cargo = battle.add(Rifle, Enemy, 1);
        Assert.True(foe.excuteZhuangzai(battle.tile(1), cargo));
        int deaths = 0;
        PiecesEventManager.addListener(PEvent.PEvent_piecesDie, (_, _) => deaths++);
        foe.setHp(1);
        tank.IsAttack = false;
        tank.triggerAttack(battle.tile(1002), null, false);
        Assert.True(foe.isDead() && cargo.isDead());
        Assert.Equal(0, foe.excuteDamage(50, tank, false));
        // Two deaths, the truck and the rifle it carries, but one kill for the tank; if the blow
        // at the dead truck told its death again, the count would be three.
        Assert.Equal((2, 1, 100f), (deaths, tank.getKillNum(), tank.getCurHp()));
        Assert.Null(battle.tile(1002).getTopPieces());
    }

    [Fact] public void Thinking_ahead_changes_nothing()
    {
        using var battle = new TestBoard(5, 3);
        PiecesLogic tank = battle.add(Tank, User, 1001), foe = battle.add(Tank, Enemy, 1002);
        PiecesEventManager.addListener((what, _) => battle.problems.Add("told " + what));
        Engine.Dice.Reset(5);
        tank.canBeKilledAtFigtbackImmediately(foe);
        foe.canBeKilledImmediately(tank);
        // The draw after both forecasts must equal the first draw from the same seed; a forecast
        // that rolled the shared dice would have moved the sequence on.
        int next = Engine.Dice.Rules.Between(1, 1000);
        Engine.Dice.Reset(5);
        Assert.Equal(Engine.Dice.Rules.Between(1, 1000), next);
        Assert.Equal(100, foe.getCurHp());
    }

    [Fact] public void Guns_fire_from_afar_and_never_answer()
    {
        using var battle = new TestBoard(7, 3);
        PiecesLogic gun = battle.add(Gun, User, 1001), near = battle.add(Tank, Enemy, 1002), far = battle.add(Tank, Enemy, 1004);
        battle.add(Tank, Enemy, 1003); // at the least distance
        gun.IsAttack = false;
        Assert.Equal([battle.tile(1003), battle.tile(1004)], gun.getAttackAbleList(true));
        Assert.False(gun.fightBackAble(near, battle.tile(1002), battle.tile(1001), false));
        // Tile 1004 is within the gun's range, as the list above shows, so it is not distance that
        // forbids this answer.
        Assert.False(gun.fightBackAble(far, battle.tile(1004), battle.tile(1001), false));
    }

    [Fact] public void A_town_stands_at_nothing_until_somebody_takes_it()
    {
        using var battle = new TestBoard(5, 3);
        PiecesLogic town = battle.add(Town, Enemy, 1002), rifle = battle.add(Rifle, User, 1001);
        PieceManager.mInstance!.excuteDamage(town, 500, rifle, true);
        Assert.False(town.isDead());
        rifle.IsMoved = false;
        battle.move(rifle, 1002);
        Assert.Equal((User, 100f), (town.PlayerId, town.getCurHp()));
        Assert.Contains(town, PieceManager.mInstance.getPiecesByPlayerId(User));
    }
}
