using static Sandtable.Game.Tests.TestBoard;

namespace Sandtable.Game.Tests;

/// <summary>Rules of a turn that a player feels only after some rounds.</summary>
public class UnitRulesTests
{
    [Fact] public void A_town_pays_only_its_owner()
    {
        using var battle = new TestBoard(6, 4);
        GameConfigData.mPiecesConfig[Town] = GameConfigData.mPiecesConfig[Town] with { m_materials = [0, 2], m_materialsNum = [10, 3] };
        PiecesLogic own = battle.add(Town, User, 1001), theirs = battle.add(Town, Enemy, 1003);
        theirs.newTurnStart(Enemy, true);
        Assert.Equal([100, 50, 25], battle.board.getUserMaterials()[..3]);
        own.newTurnStart(User, false); // a resumed battle has been paid
        own.newTurnStart(User, true);
        Assert.Equal([110, 50, 28], battle.board.getUserMaterials()[..3]);
    }

    [Fact] public void Who_is_held_comes_free_again()
    {
        using var battle = new TestBoard(6, 4);
        PiecesLogic tank = battle.add(Tank, User, 1001);
        (tank.mPiecesData.mLimitMoveTurn, tank.mPiecesData.mLimitAtkTurn) = (1, 2);
        List<(bool, bool)> can = [];
        for (int turn = 0; turn < 3; turn++)
        {
            can.Add((tank.getMoveDistance() > 0, tank.canBattleAble()));
            tank.onTurnEnd(User);
        }
        Assert.Equal([(false, false), (true, false), (true, true)], can);
    }

    [Fact] public void Answers_within_a_turn_grow_weaker()
    {
        using var battle = new TestBoard(6, 4);
        PiecesLogic target = battle.add(Tank, Enemy, 1001), attacker = battle.add(Tank, User, 1002);
        target.setShiqi(0); // no luck
        float[] answers = [.. Enumerable.Range(0, 3).Select(_ => target.getFightBackDamage(attacker))];
        Assert.Equal([1, 0.8f, 0.6f], answers.Select(damage => MathF.Round(damage / answers[0], 3)));
        target.newTurnStart(Enemy, true);
        target.setShiqi(0);
        Assert.Equal(answers[0], target.getFightBackDamage(attacker));
    }

    [Fact] public void Only_the_users_units_burn_fuel()
    {
        using var battle = new TestBoard(6, 4);
        PiecesLogic own = battle.add(Tank, User, 1001), theirs = battle.add(Tank, Enemy, 3001);
        own.IsMoved = theirs.IsMoved = false;
        battle.move(own, 1002);
        battle.move(theirs, 3002);
        Assert.Equal((45, 50), (own.getCurOil(), theirs.getCurOil()));
    }

    [Fact] public void A_port_tends_ships_and_no_troops()
    {
        using var battle = new TestBoard(6, 4);
        GameConfigData.mPiecesConfig[Town] = GameConfigData.mPiecesConfig[Town] with { mType = pieces_type.pieces_type_seaport };
        GameConfigData.mPiecesConfig[Truck] = GameConfigData.mPiecesConfig[Truck] with { mType = pieces_type.pieces_type_navy };
        GameConfigData.mScatterParamConfig[(int)ScatterParamType.healrange_port].mParamValue = 1;
        GameConfigData.mScatterParamConfig[(int)ScatterParamType.healnum_port].mParamValue = 20;
        PiecesLogic port = battle.add(Town, User, 1002), ship = battle.add(Truck, User, 1001), rifle = battle.add(Rifle, User, 1003);
        ship.setHp(50);
        rifle.setHp(50);
        port.newTurnStart(User, true);
        Assert.Equal((70f, 50f), (ship.getCurHp(), rifle.getCurHp()));
    }

    [Fact] public void Nobody_mends_himself_under_an_enemys_eyes()
    {
        using var battle = new TestBoard(6, 4);
        PiecesConfig config = GameConfigData.mPiecesConfig[Tank];
        GameConfigData.mPiecesConfig[Tank] = config with { mFunction = config.mFunction | 1 << (int)Pfunction.Pfunction_supplyAuto };
        PiecesLogic tank = battle.add(Tank, User, 1001), foe = battle.add(Rifle, Enemy, 1002);
        tank.setHp(50);
        tank.newTurnStart(User, true);
        Assert.Equal(50, tank.getCurHp());
        foe.piecesDie(null);
        tank.newTurnStart(User, true);
        Assert.Equal(75, tank.getCurHp());
    }
}
