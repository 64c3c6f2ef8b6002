namespace Sandtable.Game;

public sealed partial class PiecesLogic
{
    private const float BackSeconds = 0.6f;

    private (int oil, bool hasAttacked, int preTileId, int direction) mBeforeMove;

    /// <summary>Takes the last move back, with its fuel; the board knows when that is allowed.</summary>
    public void moveBack()
    {
        if (mBoardLogic.unitToMoveBack != this) return;
        mCanMoveBack = false;
        unSelected();
        BoardTileLogic left = mBoardTileLogic!;
        mBoardLogic.onPiecesMoveBack(this);
        (mPiecesData.m_curOil, IsAttack, PreTileId, int direction) = mBeforeMove;
        mLowOilFlag = hasTank && needShowOil();
        IsMoved = false;
        m_movedDistance = 0;
        mPiecesData.mTileId = getTileId();
        left.flushRender();
        mBoardLogic.setTouchFuntion(false);
        LookAt(mBoardTileLogic!.Node.Position);
        Node.MoveTo(mBoardTileLogic.Node.Position, BackSeconds);
        mBoardLogic.after(BackSeconds, () =>
        {
            CurDirection = direction;
            mBoardLogic.onMovedBack(this, left);
        });
    }

    private void rememberBeforeMove()
    {
        mBeforeMove = (mPiecesData.m_curOil, IsAttack, PreTileId, CurDirection);
        mCanMoveBack = mSkillMoveDistance == 0 && !isCoverAreaMain(); // a skill is used up by its move
    }
}
