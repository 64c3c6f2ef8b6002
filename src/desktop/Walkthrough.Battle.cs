using System.Numerics;

namespace Sandtable.Game;

/// <summary>Fights the battle as a hasty player would: whoever can shoot shoots, all others go for the nearest enemy.</summary>
public sealed partial class Walkthrough
{
    private const string Screen = "GameUI/Canvas/Panel/";
    private const int LongestBattle = 40;

    private static BoardLogic Board => Stage.Current.Find<BoardLogic>() ?? throw new InvalidOperationException("There is no board");

    private IEnumerable<Wait> Fight()
    {
        BoardLogic board = Board;
        while (!board.isOver)
        {
            foreach (Wait step in TakeCommand(board)) yield return step;
            if (board.isOver) yield break;
            if (board.RoundCount > LongestBattle) throw new TimeoutException("The battle has no end");
            if (board.RoundCount <= 2) look(board.RoundCount == 1 ? "6-battle" : "8-round-2");
            foreach (Wait step in Produce(board).Concat(Command(board))) yield return step;
            if (board.isOver) yield break;
            foreach (Wait step in EndTurn(board)) yield return step;
        }
    }

    /// <summary>Waits through the enemy's turn and the story, until the own units can be led.</summary>
    private IEnumerable<Wait> TakeCommand(BoardLogic board) =>
        TapUntil(() => board.isOver || IsOurs(board) && CanTap(Screen + "btn_next"), "the next turn", 400,
            Screen + "turnpanel/btn_close", "CinemaView/Canvas/touch", "GameUI/Canvas/btnskip");

    /// <summary>Spends the money in the factories that are in sight.</summary>
    private IEnumerable<Wait> Produce(BoardLogic board)
    {
        foreach (PiecesLogic factory in PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).FindAll(unit => unit.canProductAble()))
        {
            if (factory.mBoardTileLogic is not { } tile || tile.getTopPieces() != factory || !CanTouch(tile)) continue;
            TapTile(tile);
            yield return Wait.Seconds(0.5f);
            if (!CanTap(Screen + "UI_UnderPart/" + GameCmd.CMD_TAG_PRODUCT)) continue;
            foreach (Wait step in Tap(Screen + "UI_UnderPart/" + GameCmd.CMD_TAG_PRODUCT)) yield return step;
            yield return Wait.Seconds(0.8f);
            if (board.RoundCount == 1) look("7-produce");
            foreach (Wait step in TapIfThere(Screen + "builePanel/bg/btn_recuit")) yield return step;
            yield return Wait.Seconds(0.8f);
            foreach (Wait step in TapIfThere(Screen + "builePanel/bg/btn_close")) yield return step;
        }
    }

    private IEnumerable<Wait> Command(BoardLogic board)
    {
        for (int tries = 0; tries < 40 && !board.isOver && board.getPlayerUnControlNum() > 0; tries++)
        {
            foreach (Wait step in Tap(Screen + "btn_selectUncontrol")) yield return step;
            yield return Wait.Seconds(0.8f);
            if (board.CurSelectedTile?.getTopPieces() is not { } unit) continue;
            if (tries == 1 && board.RoundCount == 1) look("7-unit");

            if (Target(unit) is { } target)
            {
                TapTile(target);
                yield return Wait.Seconds(3);
            }
            else if (Way(unit) is { } way)
            {
                TapTile(way); // shows the path
                yield return Wait.Seconds(0.3f);
                TapTile(way);
                yield return Wait.Seconds(2);
                if (unit.IsAlive() && Target(unit) is { } met)
                {
                    TapTile(met);
                    yield return Wait.Seconds(3);
                }
            }
            if (!board.isOver && unit.IsAlive() && !(unit.IsMoved && unit.IsAttack) && CanTap(Screen + "UI_UnderPart/" + GameCmd.CMD_TAG_STANDBY))
                foreach (Wait step in Tap(Screen + "UI_UnderPart/" + GameCmd.CMD_TAG_STANDBY)) yield return step;
            foreach (Wait step in TapUntil(() => board.isOver || !GameEventManager.isEventActive(), "the end of the story", 60, "CinemaView/Canvas/touch"))
                yield return step;
        }
    }

    private IEnumerable<Wait> EndTurn(BoardLogic board)
    {
        int round = board.RoundCount;
        return TapUntil(() => board.isOver || !IsOurs(board) || board.RoundCount > round, "the end of the turn", Longest,
            "MsgDialog/Canvas/Bg/btnok", Screen + "btn_next");
    }

    private static bool IsOurs(BoardLogic board) => board.BoardData.m_trunData != null && !board.isAiContral() && !GameEventManager.isEventActive();

    private static BoardTileLogic? Target(PiecesLogic unit) =>
        unit.mAttackFlag.Where(CanTouch).MinBy(tile => tile.getTopPieces()?.getCurHp() ?? float.MaxValue);

    private static BoardTileLogic? Way(PiecesLogic unit)
    {
        if (unit.mBoardTileLogic is not { } here) return null;
        BoardLogic board = Board;
        BoardTileLogic[] goals = [.. Goals(board).Select(goal => goal.mBoardTileLogic).OfType<BoardTileLogic>()];
        if (goals.Length == 0) return null;
        // Only infantry takes a place: all others would stand in its way.
        int nearest = unit.occupyAble() ? 0 : 1;
        int Distance(BoardTileLogic tile) => goals.Min(goal => board.getDistanceByTile(tile.mTile, goal.mTile)) is var far && far < nearest ? 3 : far;
        BoardTileLogic? best = unit.moveAblePath.Concat(unit.mOccupyFlag).Where(CanTouch).MinBy(Distance);
        return best != null && Distance(best) < Distance(here) ? best : null;
    }

    /// <summary>What the orders ask for once the first attacks are over, before that the enemies in sight.</summary>
    private static IEnumerable<PiecesLogic> Goals(BoardLogic board)
    {
        PiecesLogic[] ordered = [.. (board.BoardData.m_GameTask ?? []).Where(task => task.m_taskType == (int)GameMianTask.GameMianTask_occupyTargets)
            .SelectMany(task => task.m_objList ?? []).OfType<PiecesLogic>().Where(goal => goal.PieceCampId != board.getUserCamp())];
        return board.RoundCount > 5 && ordered.Length > 0 ? ordered
            : PieceManager.mInstance!.getEnemy(board.getUserPlayerId()).Where(enemy => enemy.isShow() && !enemy.isInMiwu());
    }

    private static Vector2 PlaceOf(BoardTileLogic tile) => Stage.Current.Find<WorldCamera>()!.TouchAt(tile.Node.Position);

    private static bool CanTouch(BoardTileLogic tile)
    {
        Vector2 place = PlaceOf(tile), size = Stage.Current.CanvasSize;
        return place.X > 0 && place.Y > 0 && place.X < size.X && place.Y < size.Y && Interface.At(place) == null;
    }

    private void TapTile(BoardTileLogic tile) => tap(PlaceOf(tile));

    private IEnumerable<Wait> TapIfThere(string path) => CanTap(path) ? Tap(path) : [];

    private static bool CanTap(string path) => Find(path) is { ActiveInTree: true } node && Reaches(node);
}
