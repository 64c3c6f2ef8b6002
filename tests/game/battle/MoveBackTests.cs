namespace Sandtable.Game.Tests;

/// <summary>A march that is taken back never was: neither for the unit nor for anybody else.</summary>
public class MoveBackTests
{
    [Theory]
    [InlineData("Level_Ger_103")]
    [InlineData("Level_Ger_105")]
    [InlineData("Level_Ger_111")]
    [InlineData("Level_SU_311")]
    public void The_board_is_the_same_after_a_march_and_its_taking_back(string level)
    {
        using TestBattle battle = TestBattle.level(level);
        BoardLogic board = battle.board;
        battle.playUntil(3);
        board.IsSelfPlaying = false;
        battle.step(100, 0.05f); // newcomers have come into view
        Assert.False(board.isPlayedByComputer);
        foreach (BoardTileLogic tile in board.mDicBoard.Values) tile.MiWuCount++; // what a march discovers cannot be taken back
        int marches = 0;
        List<string> changed = [];
        foreach (PiecesLogic unit in PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).ToArray())
        {
            if (unit.mBoardTileLogic is not { } home || unit.isDead() || !unit.hasFunction(Pfunction.Pfunction_move)) continue;
            unit.IsMoved = unit.IsAttack = false;
            unit.fullOil();
            board.clearSelected();
            board.setCurSelectTile(home);
            foreach (BoardTileLogic goal in unit.moveAblePath.ToArray())
            {
                if (board.mCurSelectedTile != home || !unit.supportMoveTo(goal)) continue;
                Dictionary<string, string> before = state(board);
                unit.findAndShowAlonePath(goal);
                unit.moveToTarget();
                battle.step(2);
                if (board.unitToMoveBack != unit) break; // something was found, taken or struck
                unit.moveBack();
                battle.step(2);
                marches++;
                foreach ((string what, string now) in state(board))
                    if (before[what] != now) changed.Add($"{home.mTile.mIdx} to {goal.mTile.mIdx}: {what} was {before[what]}, is {now}");
            }
        }
        Assert.True(changed.Count == 0, string.Join("\n", changed.Take(10)));
        Assert.True(marches > 50, $"only {marches} marches could be taken back");
    }

    private static Dictionary<string, string> state(BoardLogic board)
    {
        Dictionary<string, string> state = new()
        {
            ["save"] = Convert.ToHexString(System.Security.Cryptography.SHA256.HashData(board.BoardData.toBytes())),
            ["can act"] = string.Join(' ', board.mPlayerUnUsedPieces.Select(unit => unit.GUID)),
            ["selected"] = $"{board.mCurSelectedTile?.mTile.mIdx}",
            ["fog"] = string.Concat(board.mDicBoard.Values.Select(tile => tile.MiWuCount + " ")),
        };
        foreach (PiecesLogic unit in PieceManager.mInstance!.mPieces.Values.SelectMany(units => units))
            state[$"unit {unit.GUID}"] = string.Join(' ', unit.getTileId(), unit.getCurOil(), unit.getShiqi(), unit.isShow(), unit.mPiecesData.mInStealth, unit.mAlpha,
                unit.mMoveFlagVisible, unit.mLowOilFlag, unit.mLowBulletFlag, Math.Max(unit.mState, 0), unit.CurDirection, string.Join(',', unit.CrossState), unit.IsMoved,
                unit.IsAttack, unit.PreTileId, unit.m_movedDistance, unit.mMoveFlag.Count, unit.mAttackFlag.Count, unit.mSightTiles.Count,
                unit.getAttack(true, null), unit.getDefense(true, null, true));
        return state;
    }
}
