namespace Sandtable.Game;

/// <summary>What the user would lose or leave undone if he ended his turn now.</summary>
public static class TurnWarnings
{
    /// <summary>They are lost unless they fly to a place to refuel this turn, or one of his units leaves it to them.</summary>
    public static PiecesLogic[] planesInDanger(BoardLogic board) =>
        [.. PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).Where(static unit => unit.mustFlyHome || unit.isShutOut)];

    /// <summary>One line for all that can help themselves, and one for each of the others.</summary>
    public static IEnumerable<string> planesToLand(BoardLogic board)
    {
        PiecesLogic[] planes = planesInDanger(board), free = Array.FindAll(planes, static plane => plane.mustFlyHome);
        if (free.Length > 0) yield return Msg.getMsgByKey("key_planesToLand", Figures.list(free.Select(plane => plane.properName)));
        foreach (PiecesLogic plane in planes.Except(free)) yield return $"{plane.properName}: {UnitNotes.flight(plane)}";
    }

    /// <summary>The question before a turn ends with units that can act.</summary>
    public static string beforeEnd(BoardLogic board)
    {
        PiecesLogic[] inDanger = board.placesInDanger(), open = [.. board.placesLeftOpen().Except(inDanger)];
        int near = board.mPlayerUnUsedPieces.Count(static unit => unit.canStillStrike());
        List<string> lines = [.. planesToLand(board)];
        if (inDanger.Length > 0) lines.Add(Msg.getMsgByKey("key_placeInDanger", Figures.list(inDanger.Select(PlaceNames.of))));
        if (open.Length > 0) lines.Add(Msg.getMsgByKey("key_goalOpen", Figures.list(open.Select(PlaceNames.of))));
        lines.Add(Msg.getMsgByKey("key_exitTurnTips", board.getPlayerUnControlNum()));
        if (near > 0) lines.Add(Msg.getMsgByKey("key_nearEnemy", near));
        return string.Join('\n', lines);
    }
}
