namespace Sandtable.Game;

/// <summary>Gives the neighbours ammunition for money and fuel for oil. One supplier serves all around it in one turn.</summary>
public sealed class SupplyOrder() : BattleOrder(GameCmd.CMD_TAG_BUJI, "key_Supply", "supply", 2)
{
    public override string marker => ConstantData.m_bujiFlag;

    /// <summary>Asks whether a unit is made to move, not how far it gets now: with an empty tank that is nowhere.</summary>
    public List<PiecesLogic> needy(PiecesLogic supplier) => supplier.getSurroundFriend(1, false).FindAll(unit => unit.needBuji()
        && unit.CountryIdx == supplier.CountryIdx && !unit.isPlane() && (unit.hasFunction(Pfunction.Pfunction_move) || unit.canBattleAble()));

    /// <summary>Hands out as much as the stock allows; see <see cref="SupplyRules"/>.</summary>
    public (int rounds, int fuel) carryOut(PiecesLogic supplier, PiecesLogic unit)
    {
        BoardLogic board = supplier.mBoardLogic;
        (int rounds, int money) = SupplyRules.ammunition(unit.getBulletBujiNum(), board.getMaterialNum(materials.materials_qian), ConstantData.mGoldPerBullet);
        (int fuel, int oil) = SupplyRules.fuel(unit.ConfigData.m_oilCap > 0 ? unit.getOilBujiNum() : 0,
            board.getMaterialNum(materials.materials_oil), ConstantData.mSuppyOilRate);
        unit.addBullet(rounds);
        unit.addOil(fuel);
        board.addMaterial(materials.materials_qian, -money);
        board.addMaterial(materials.materials_oil, -oil);
        spend(supplier);
        PiecesEventManager.onPiecesEvent(PEvent_Supply, DataBundle.getDefaultBundle()
            .setValue("pieces", supplier).setValue("target", unit).setValue("param", (rounds > 0 ? 1 : 0) + (fuel > 0 ? 2 : 0)));
        return (rounds, fuel);
    }

    public override bool begin(PiecesLogic unit)
    {
        if (refuses(unit)) return true;
        unit.mBoardLogic.visiableBujiTiles(true);
        unit.mBoardLogic.mShow.showCmd(null);
        return true;
    }

    protected override bool knows(PiecesLogic unit) => unit.supplyAble() && unit.hasFunction(Pfunction.Pfunction_move);

    protected override Refusal? idle(PiecesLogic unit) =>
        unit.getSurroundFriend(1, false).Exists(friend => !friend.IsPlayerAi() && friend.needBuji()) ? null : Refusal.NothingToSupply;

    protected override Refusal? hindrance(PiecesLogic unit) => needy(unit).Count == 0 ? Refusal.NothingToSupply : null;
}
