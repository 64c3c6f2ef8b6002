using static Sandtable.Game.Tests.TestBoard;

namespace Sandtable.Game.Tests;

public class UnitTurnTests
{
    /// <summary>The town's own turn may begin after that of the unit in it, which must not wait for its fuel until then.</summary>
    [Theory, InlineData(0), InlineData(3)]
    public void Who_ran_dry_in_a_town_drives_on_in_the_turn_that_refuels_him(int rest)
    {
        using var battle = new TestBoard(8, 5);
        PiecesConfig town = GameConfigData.mPiecesConfig[Town];
        GameConfigData.mPiecesConfig[Town] = town with { mFunction = town.mFunction | 1 << (int)Pfunction.Pfunction_supplyAuto };
        battle.add(Town, User, 2003);
        PiecesLogic tank = battle.add(Tank, User, 2003);
        tank.setCurOil(rest);
        battle.board.setNextPlayerTurn();
        battle.run(1);
        Assert.Equal((tank.getAllOil(), false), (tank.getCurOil(), tank.IsMoved));
    }

    [Fact] public void A_site_is_finished_by_work_of_its_rounds()
    {
        using var battle = new TestBoard(6, 4);
        GameConfigData.mPiecesConfig[Pillbox] = GameConfigData.mPiecesConfig[Pillbox] with { mBuildRound = 4, mCoastMoney = 30, mFunction = 65 };
        PiecesLogic builder = battle.add(Rifle, User, 1001);
        Assert.True(builder.showBuildAblePath(Pillbox));
        builder.buildDuilding(battle.tile(1002));
        PiecesLogic site = battle.tile(1002).getTopPieces()!;
        Assert.Equal((0f, 70, false), (site.getCurHp(), battle.board.getMaterialNum(materials.materials_qian), site.canBattleAble()));
        Assert.Same(site.mPiecesData.mBuildData, builder.mPiecesData.mBuildData);
        for (int turn = 1; turn <= 4; turn++)
        {
            Assert.NotNull(builder.mPiecesData.mBuildData);
            site.newTurnStart(User, true);
        }
        Assert.Null(site.mPiecesData.mBuildData);
        Assert.Null(builder.mPiecesData.mBuildData);
        Assert.Equal(100, site.getCurHp());
    }

    [Fact] public void Nothing_is_built_on_credit()
    {
        using var battle = new TestBoard(6, 4);
        GameConfigData.mPiecesConfig[Pillbox] = GameConfigData.mPiecesConfig[Pillbox] with { mCoastMoney = 101 };
        PiecesLogic builder = battle.add(Rifle, User, 1001);
        builder.showBuildAblePath(Pillbox);
        builder.buildDuilding(battle.tile(1002));
        Assert.Null(battle.tile(1002).getTopPieces());
        Assert.Equal(100, battle.board.getMaterialNum(materials.materials_qian));
    }

    [Fact] public void Fire_burns_at_the_start_of_a_turn_and_kills()
    {
        using var battle = new TestBoard(6, 4);
        PiecesLogic tank = battle.add(Tank, User, 1001);
        tank.setLighting(0, true);
        tank.newTurnStart(User, false);
        Assert.Equal(100, tank.getCurHp()); // a resumed battle has burnt already
        tank.newTurnStart(User, true);
        Assert.Equal(90, tank.getCurHp());
        tank.setHp(5);
        int starts = 0;
        PiecesEventManager.addListener(PEvent.PEvent_TurnStart, (_, _) => starts++);
        tank.newTurnStart(User, true);
        Assert.True(tank.isDead());
        Assert.Equal(0, starts);
    }

    [Fact] public void A_town_tends_the_troops_around_it()
    {
        using var battle = new TestBoard(6, 4);
        PiecesLogic town = battle.add(Town, User, 1002), near = battle.add(Rifle, User, 1001), far = battle.add(Rifle, User, 1004),
            foe = battle.add(Rifle, Enemy, 1003);
        foreach (PiecesLogic unit in (PiecesLogic[])[near, far, foe]) unit.setHp(50);
        town.newTurnStart(User, true);
        Assert.Equal((60f, 50f, 50f), (near.getCurHp(), far.getCurHp(), foe.getCurHp()));
    }

    [Fact] public void Being_caught_between_two_enemies_frightens_once()
    {
        using var battle = new TestBoard(6, 4);
        PiecesLogic rifle = battle.add(Rifle, User, 1002), left = battle.add(Tank, Enemy, 1001);
        battle.add(Tank, Enemy, 1003);
        battle.board.calcuCrossMorale(rifle.mBoardTileLogic);
        battle.board.calcuCrossMorale(rifle.mBoardTileLogic);
        Assert.Equal((45, true), (rifle.getShiqi(), rifle.CrossState[1]));
        left.piecesDie(null);
        Assert.Equal((45, false), (rifle.getShiqi(), rifle.CrossState[1]));
    }

    [Fact] public void Ranks_come_with_experience()
    {
        using var battle = new TestBoard(6, 4);
        PiecesLogic tank = battle.add(Tank, User, 1002);
        tank.addExp(tank, 199, false);
        Assert.Equal(1, tank.Rank);
        tank.addExp(tank, 1, false);
        Assert.Equal(2, tank.Rank);
        tank.setRank(48);
        tank.setRank(1);
        Assert.Equal((50, 5000), (tank.Rank, tank.Exp));
    }

    [Fact] public void Who_hides_stays_hidden_until_somebody_with_an_eye_for_him_comes()
    {
        TestBoard prepared = new(9, 4);
        prepared.ground(1003, Forest);
        using TestBoard battle = prepared;
        PiecesLogic scout = battle.add(Scout, User, 1003), foe = battle.add(Tank, Enemy, 1004);
        scout.checkSelfStealth();
        Assert.False(scout.mPiecesData.mInStealth); // nobody slips away under an enemy's eyes
        foe.piecesDie(null);
        scout.checkSelfStealth();
        Assert.Equal((true, 0.8f), (scout.mPiecesData.mInStealth, scout.mAlpha));
        foe = battle.add(Tank, Enemy, 1004);
        scout.checkSelfStealth();
        Assert.True(scout.mPiecesData.mInStealth && !scout.hasAntiStealthSurround());
        foe.addDynamicAntiStealth((int)pieces_type.pieces_type_infantry);
        Assert.True(scout.hasAntiStealthSurround());
    }
}
