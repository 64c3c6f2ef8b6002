namespace Sandtable.Game;

/// <summary>What the player should know while a march is only planned: afterwards it would be too late.</summary>
public sealed partial class Adviser
{
    /// <summary>At the beginning of a battle, until somebody has marched, he may wonder why his unit doesn't go.</summary>
    public static bool explainsSecondTap(BoardLogic board) => board.RoundCount <= 1 && !TeachManager.isActive()
        && !PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).Exists(unit => unit.PreTileId >= 0);

    /// <summary>Nobody loses a plane by a quick second click.</summary>
    public static void confirmMarch(PiecesLogic unit, Action go)
    {
        if (unit.mDecisionMoveTarget is { } stop && unit.wouldBeLostAt(stop) && !TeachManager.isActive())
            MsgDialog.askToLose(Msg.getMsgByKey("key_noWayBack"), Msg.getMsgByKey("key_flyOn"), go, "key_keepPlane");
        else go();
    }

    /// <summary>A mine on the way and a flight without return leave no room for lesser things.</summary>
    private void weighMarch(PiecesLogic unit, BoardTileLogic destination)
    {
        if (unit.mineAhead != null)
        {
            warnOfMine(unit);
            return;
        }
        if (TeachManager.isActive()) return;
        if (unit.isPlane()) tellOfRefuelling(unit, destination);
        if (unit.wouldBeLostAt(destination))
        {
            say("key_noWayBack");
            return;
        }
        tellWhoNeedsThePlace(unit, destination);
        tellWhoOccupies(unit, destination);
        tellOfParkedTransport(unit, destination);
        if (losesShotByMarching(unit)) say(Refusal.MovesOrFires);
        else tellOfWalls(unit);
    }

    private void warnOfMine(PiecesLogic unit)
    {
        string warning = Msg.getMsgByKey("key_mineAhead");
        voice.showMessage(unit.hasFunction(Pfunction.Pfunction_clearMine) ? $"{warning} {Msg.getMsgByKey("key_clearFromBeside")}" : warning);
    }

    private void tellOfRefuelling(PiecesLogic plane, BoardTileLogic destination)
    {
        if (plane.needBuji() && plane.isSuppliedOn(destination)) say("key_refuelsOver");
        else if (plane.needBuji() && destination.mPiecesLogic.Exists(isOwnBuilding)) say("key_refillAirfield"); // a village looks like a town

        bool isOwnBuilding(PiecesLogic below) => below.isBuildPiece() && !below.isMapData() && below.PieceCampId == plane.PieceCampId;
    }

    private void tellWhoNeedsThePlace(PiecesLogic unit, BoardTileLogic destination)
    {
        PiecesLogic? needy = Array.Find(TurnWarnings.planesInDanger(unit.mBoardLogic), plane => plane != unit && plane.needsForItself(destination));
        if (needy != null) say("key_refuelsThere", needy.properName);
    }

    private void tellWhoOccupies(PiecesLogic unit, BoardTileLogic destination)
    {
        if (unit.isPlane() || unit.occupyAble()) return;
        bool isToBeTaken = destination.mPiecesLogic.Exists(other => other.canOccupied() && other.PieceCampId != unit.PieceCampId);
        if (isToBeTaken && isNew(Hint.WhoOccupies)) say(Refusal.CannotOccupy);
    }

    private void tellOfParkedTransport(PiecesLogic unit, BoardTileLogic destination)
    {
        if (unit.typeOf(pieces_type.pieces_type_land) && destination.mPiecesLogic.Exists(field => LoadOrder.transportIn(field, unit) != null))
            say(Refusal.BoardsInAir);
    }

    private static bool losesShotByMarching(PiecesLogic unit) => unit.hasFunction(Pfunction.Pfunction_attack) && !unit.IsAttack && !unit.canAttackAfterMove();
}
