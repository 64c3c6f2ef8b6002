namespace Sandtable.Game;

/// <summary>Takes own troops next to a carrier aboard. Airfields and ports take in who comes to them the same way.</summary>
public sealed class LoadOrder() : TargetOrder(GameCmd.CMD_TAG_ZHUANGZAI, "key_Load", "load", 4, ConstantData.m_loadFlag)
{
    private const int Near = 2; // tiles within which somebody may be meant to come aboard

    public override List<PiecesLogic> targets(PiecesLogic carrier) => waiting(carrier).FindAll(carrier.checkLoadCapacity);

    /// <summary>Whether the unit waits beside the carrier and may travel on it, if there is room.</summary>
    public bool isBeside(PiecesLogic carrier, PiecesLogic cargo) => waiting(carrier).Contains(cargo);

    /// <summary>False, and nothing has changed, when the carrier does not take this unit or has no room left.</summary>
    public bool carryOut(PiecesLogic carrier, BoardTileLogic tile, PiecesLogic cargo)
    {
        if (!tile.existPiecesLogic(cargo) || !carrier.loadAble(cargo)) return false;
        if (cargo.PieceCampId == cargo.mBoardLogic.getUserCamp()) cargo.mBoardLogic.updateZhuangzaiMiwu(tile, cargo);
        carrier.withdraw(tile);
        carrier.Zhuangzai(cargo);
        tile.removePieces(cargo);
        cargo.Node.Active = false;
        cargo.recheckStealthAround(tile);
        cargo.mPiecesData.mInStealth = false;
        cargo.CurBoardTileLogic = null; // whoever hears of it counts no ground for him any more
        PiecesEventManager.onPiecesEvent(PEvent_PiecesLoad, DataBundle.getDefaultBundle()
            .setValue("pieces", cargo).setValue("loader", carrier).setValue("tileId", tile.mTile.mIdx));
        return true;
    }

    protected override void use(PiecesLogic carrier, PiecesLogic cargo)
    {
        if (carryOut(carrier, cargo.mBoardTileLogic!, cargo)) carrier.mBoardLogic.mShow.sound("vehicle_on");
        else carrier.mBoardLogic.mShow.tell(new BattleNews.Refused(Refusal.NoRoom));
    }

    protected override bool canFollow(PiecesLogic carrier, PiecesLogic other) => carrier.loadAble(other);

    protected override bool knows(PiecesLogic unit) => unit.loadAble();

    protected override Refusal? idle(PiecesLogic unit)
    {
        if (unit.IsAttack) return Refusal.HasActed;
        return unit.getSurroundFriend(Near, false).Exists(cargo => mayBoard(cargo) && (unit.loadAbleType(cargo) || transportIn(unit, cargo) != null))
            ? null : Refusal.NobodyToLoad;
    }

    protected override Refusal? hindrance(PiecesLogic unit)
    {
        if (targets(unit).Count > 0) return null;
        if (waiting(unit).Count > 0) return Refusal.NoRoom;
        if (unit.mLoaded.Exists(parked => parked.isPlane() && parked.loadAble())) return Refusal.BoardsInAir;
        return unit.getCurLoadedCapacity() >= unit.getLoadCapacity() ? Refusal.NoRoom : Refusal.NobodyToLoad;
    }

    /// <summary>A plane in the user's hangar that could carry the troops, but not from there.</summary>
    public static PiecesLogic? transportIn(PiecesLogic hangar, PiecesLogic troops) =>
        hangar.PlayerId == troops.PlayerId ? hangar.mLoaded.Find(parked => parked.isPlane() && parked.loadAble(troops)) : null;

    private static List<PiecesLogic> waiting(PiecesLogic carrier) =>
        carrier.getSurroundFriend(1, false).FindAll(unit => mayBoard(unit) && carrier.loadAbleType(unit));

    private static bool mayBoard(PiecesLogic unit) =>
        !unit.IsAi() && !unit.isStriking && unit.mPiecesData.mBuildData == null && unit.CanLoaded && isLand(unit);

    /// <summary>Planes land by an order of their own.</summary>
    private static bool isLand(PiecesLogic unit) => unit.typeOf(pieces_type.pieces_type_land);
}
