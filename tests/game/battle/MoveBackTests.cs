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
                if (board.unitToMoveBack != unit) // something was found, taken or struck
                {
                    battle.step(100, 0.05f); // which may have brought others
                    break;
                }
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

    /// <summary>Else the helper would be fresh again, and the site would still have its help.</summary>
    [Fact]
    public void Nothing_can_be_taken_back_once_somebody_else_has_acted()
    {
        using TestBattle battle = TestBattle.level("Level_Ger_103");
        BoardLogic board = battle.board;
        battle.step(60);
        PiecesLogic[] units = Array.FindAll([.. PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId())],
            unit => unit.mBoardTileLogic != null && unit.getMoveDistance() > 0 && !unit.isPlane());
        foreach (Action<PiecesLogic> deed in new Action<PiecesLogic>[]
        {
            other => BattleOrders.helpBuild.carryOut(other, other),
            other => BattleOrders.appoint.carryOut(other, GameConfigData.mGeneralDatas.Keys.First(id => id > 0)),
            other => board.BuildPieces(other.PiecesIdx, other.CountryIdx, other.PlayerId, board.mDicBoard.Values.First(tile => tile.canAddTopPieces(other)), false),
        })
        {
            PiecesLogic marcher = units.First(unit => march(battle, unit));
            deed(units.First(unit => unit != marcher));
            battle.step(2);
            Assert.Null(board.unitToMoveBack);
        }
    }

    /// <summary>False where the march has shown or met something.</summary>
    private static bool march(TestBattle battle, PiecesLogic unit)
    {
        BoardLogic board = battle.board;
        unit.IsMoved = unit.IsAttack = false;
        board.clearSelected();
        board.setCurSelectTile(unit.mBoardTileLogic);
        if (unit.moveAblePath.Find(tile => !tile.isInFog() && unit.supportMoveTo(tile)) is not { } goal) return false;
        unit.findAndShowAlonePath(goal);
        unit.moveToTarget();
        battle.step(2);
        return board.unitToMoveBack == unit;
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
