namespace Sandtable.Game;

public sealed partial class PiecesLogic
{
    private const float BackSeconds = 0.6f;

    /// <summary>Takes the last move back, with all that it has brought; the board knows when that is allowed.</summary>
    public void moveBack()
    {
        if (mBoardLogic.unitToMoveBack != this) return;
        mCanMoveBack = false;
        BoardTileLogic left = mBoardTileLogic!;
        mBoardLogic.onPiecesMoveBack(this);
        left.flushRender();
        mBoardLogic.setTouchFuntion(false);
        LookAt(mBoardTileLogic!.Node.Position);
        glide(mBoardTileLogic.Node.Position, BackSeconds);
        mBoardLogic.after(BackSeconds, () => mBoardLogic.onMovedBack(this, left));
    }

    private void rememberBeforeMove()
    {
        if (mBoardLogic.isAiContral()) return;
        mBoardLogic.rememberUnits();
        mCanMoveBack = mSkillMoveDistance == 0 && !isCoverAreaMain(); // a skill is used up by its move
    }
}
