namespace Sandtable.Game;

/// <summary>Names that others rely on; the game itself goes other ways.</summary>
public sealed partial class AILogic
{
    public void toNextAi(float delay) => mBoardLogic.after(delay, toNextAi);

    public void AIControlEnd()
    {
        m_curPiecesAiIdx = -1;
        m_curPiecesAiIsEnding = true;
    }

    public bool CurrentPiecesAiIsEnding => m_curPiecesAiIsEnding;
    public int CurPiecesAiIdx => m_curPiecesAiIdx;
}
