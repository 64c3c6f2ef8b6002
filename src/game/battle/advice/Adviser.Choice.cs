namespace Sandtable.Game;

/// <summary>What is worth a word when a unit is chosen.</summary>
public sealed partial class Adviser
{
    private void weighChoice(PiecesLogic unit, PiecesLogic? before)
    {
        bool isOwn = !unit.IsAi();
        if (TeachManager.isActive())
        {
            if (isOwn) tellOfBridge(unit);
            return;
        }
        if (isOwn)
        {
            tellOfNeeds(unit);
            tellOfWalls(unit);
            tellOfBridge(unit);
            tellOfHold(unit);
        }
        if (before != null) tellOfBoarding(unit, before);
    }

    /// <summary>A plane in danger says so every time; ammunition, fuel and, in the first battles, losses are explained once each.</summary>
    private void tellOfNeeds(PiecesLogic unit)
    {
        if (unit.mustFlyHome || unit.isPlane() && !unit.hasFuelToMove) voice.showMessage(UnitNotes.flight(unit)!);
        else if (UnitNotes.supply(unit) is { } supply) tellOfSupply(unit, supply);
        else if (isFirstBattles && UnitNotes.recovery(unit) is { } recovery && isNew(Hint.Recovery)) voice.showMessage(recovery);
    }

    private void tellOfSupply(PiecesLogic unit, string note)
    {
        if (!isNew(unit.isShortOfBullets ? Hint.Ammunition : Hint.Fuel)) return;
        bool answersCost = unit.isShortOfBullets && !unit.isPao(); // guns never answer
        voice.showMessage(answersCost ? Msg.getMsgByKey("key_answersCost", note) : note);
    }

    /// <summary>
    /// In the first battles, as soon as a unit could strike a walled town: the infantry that is to march in must not
    /// shoot, and afterwards it is too late to say so.
    /// </summary>
    private void tellOfWalls(PiecesLogic unit)
    {
        if (unit.IsAttack || !isFirstBattles) return;
        PiecesLogic? town = unit.mAttackFlag.Select(tile => tile.getTopPieces()).FirstOrDefault(target => target?.isWalled == true);
        if (town != null && isNew(Hint.Walls)) voice.showMessage($"{PlaceNames.of(town)}: {UnitNotes.howToTake(town)}");
    }

    /// <summary>Whoever drives a bridge to the river wants to lay it at once.</summary>
    private void tellOfBridge(PiecesLogic unit)
    {
        bool isSpentByMarch = unit.PreTileId >= 0 && unit.IsAttack && !unit.canBattleAble();
        if (isSpentByMarch && BuildOrder.putsUpFieldworks(unit) && BuildOrder.fieldwork(unit) != null) say(Refusal.BuildsBeforeMarch);
    }

    /// <summary>
    /// Whoever has nobody to strike is to march, and nothing on the board says why he gets no farther. One who has struck
    /// already marches on from his success, and may strike again.
    /// </summary>
    private void tellOfHold(PiecesLogic unit)
    {
        if (m_told.Contains(Hint.HeldUp) || unit.IsMoved || unit.IsAttack || unit.isPlane()) return; // spares the searches below
        if (!unit.canStillStrike() && unit.mBoardLogic.isHeldUp(unit) && isNew(Hint.HeldUp)) say("key_marchEndsBeside");
    }

    /// <summary>Whoever turns from a unit to the carrier beside it may want to bring it aboard.</summary>
    private void tellOfBoarding(PiecesLogic carrier, PiecesLogic cargo)
    {
        if (!BattleOrders.load.isOffered(carrier) || !BattleOrders.load.isBeside(carrier, cargo)) return;
        if (carrier.checkLoadCapacity(cargo)) say("key_canBoard", cargo.properName, Msg.getMsgByKey("key_Load"));
        else say(Refusal.NoRoom);
    }

    /// <summary>Whoever taps his unit again may want the building under it.</summary>
    private void tellWhatStandsBelow(BoardTileLogic tile)
    {
        if (tile.getTopPieces() is not { } unit || unit.isBuildPiece() || unit.mState != (int)pieces_state.selected) return;
        if (tile.mPiecesLogic.Find(one => one != unit && hasWork(one)) is { } below) say("key_buildingBelow", PlaceNames.of(below));

        static bool hasWork(PiecesLogic building) => BattleOrders.all.Any(order => order is ProduceOrder or UnloadOrder && order.isOffered(building));
    }
}
